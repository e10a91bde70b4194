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
        if (Rewards is null)
            Rewards = rewards;
        else
            Rewards.Continue(rewards);
        if (rewards.eventRewards is not { } ofEvent)
            return;
        ofEvent.Earlier = [.. ofEvents];
        ofEvents.AddRange(ofEvent.Earned(isWon));
    }
}
