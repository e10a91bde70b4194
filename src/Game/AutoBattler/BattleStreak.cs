using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Battles fought one after the other, without going home in between.</summary>
public sealed class BattleStreak
{
    readonly List<EventReward> ofEvents = [];
    bool goesOn;

    public int Battles { get; private set; }
    public int Wins { get; private set; }

    /// <summary>What all of them have brought; nothing while no answer has come.</summary>
    public GameOverInfo? Rewards { get; private set; }

    /// <summary>Coins of earlier battles, in the box that is opened after the last one. The account has them already.</summary>
    public int CoinsInBox => Rewards?.cardsJson is not { } deck ? 0
        : Json.Parse(deck)["cards_list"].Select(Prize.Read).Sum(prize => prize is { Currency: UICoinHandler.CurrencyType.soft } ? prize.Count : 0);

    /// <summary>Each battle calls it. Only after a rematch was asked for it is the same streak.</summary>
    public void Begin()
    {
        if (!goesOn)
        {
            Battles = 0;
            Wins = 0;
            Rewards = null;
            ofEvents.Clear();
        }
        goesOn = false;
    }

    public void Continue() => goesOn = true;

    public void Count(bool isWon) => (Battles, Wins) = (Battles + 1, Wins + (isWon ? 1 : 0));

    public void Collect(GameOverInfo rewards, bool isWon)
    {
        var before = Rewards?.eventRewards;
        if (Rewards is null)
            Rewards = rewards;
        else
            Rewards.Continue(rewards);
        if (rewards.eventRewards is not { } ofEvent)
        {
            if (before is null)
                return;
            before.Settle(isVictory: false); // this battle has earned nothing on its track
            Rewards.eventRewards = new() { eventID = before.eventID, Earlier = [.. ofEvents], victoryRewardProgress = before.victoryRewardProgress };
            return;
        }
        ofEvent.Earlier = [.. ofEvents];
        ofEvents.AddRange(ofEvent.Earned(isWon));
    }
}
