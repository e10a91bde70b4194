using Ruckus.Engine;
using static Ruckus.Game.ZQK;

namespace Ruckus.Game;

/// <summary>
/// What the day's event adds: rewards one by one, then the track of victories, from which one more may fly up to them.
/// The purse has got them with all else that the match has brought.
/// </summary>
sealed class GameEventsRewardsPanel : Pane
{
    const float animDelay = 0.3f, wide = 560;

    readonly GameEventsRewardsBase gameEventsRewards;
    readonly bool isVictory;
    readonly Row list;
    readonly Element track;

    /// <param name="closed">What comes after it.</param>
    public GameEventsRewardsPanel(GameEventsRewardsBase rewards, bool isVictory, Action closed) : base("event rewards")
    {
        (gameEventsRewards, this.isVictory) = (rewards, isVictory);
        rewards.Settle(isVictory);
        Dock = Dock.Fill;
        Back = new() { Fill = Theme.Ground.With(0.8f), Corner = 0 };
        CatchesPointer = true;
        Children =
        [
            new Column
            {
                Width = wide + 60, Padding = 30, Gap = 26, Align = Align.Centre, Back = Theme.Panel,
                Children =
                [
                    new Label { Key = GameEvents.TitleOf(rewards.eventID), Width = wide, Align = Align.Centre,
                        Height = 46, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 36 } },
                    new Row { Gap = 14, MinSize = new(0, 120) }.As(out list),
                    new Element { Size = new(wide, 96) }.As(out track),
                    new Button { Name = "go on", Key = "continue", Size = new(254, 64) }.As(out var next),
                ],
            }.As(out var all),
        ];
        next.Clicked = () =>
        {
            next.IsUsable = false; // what comes after it may take a while
            closed();
        };
        next.Add<PressedByEscape>();
        all.PopIn();
        EventReward[] sums = [.. rewards.Sums];
        foreach (var (index, reward) in sums.Index())
            Transform.After((index + 1) * animDelay, () => Show(reward.currencyType, reward.currencyAmount));
        Transform.After((sums.Length + 1) * animDelay, OnRewardsFinishedLoading);
    }

    [Page("Rewards of an event", IsWindow = true)]
    static GameEventsRewardsPanel Example() => new(new()
    {
        eventID = 3, rewardList = [new() { currencyType = 2, currencyAmount = 1 }],
        victoryRewardProgress = new()
        {
            victoryProgress = 3, maxVictory = 5,
            rewardList = [new() { victoryThreshold = 3, currencyType = 2, currencyAmount = 5 }, new() { victoryThreshold = 5, currencyType = 3, currencyAmount = 20 }],
        },
    }, isVictory: true, () => { });

    /// <param name="isBonus">The track of victories has brought it.</param>
    Image Show(int currency, int amount, bool isBonus = false)
    {
        var type = UICoinHandler.GetCurrencyTypeByIndex(currency);
        Column card = new()
        {
            Name = $"reward {type}", Width = 120, Padding = (6, 10), Gap = 4, Align = Align.Centre, Back = Theme.DarkCard,
            Children =
            [
                new Image(Pictures.Find(UICoinHandler.PictureOf(type))) { Size = new(56) }.As(out var picture),
                new Label($"x{amount}") { Overflow = Overflow.Run, Style = Theme.Number },
                new Label(Localization.Localize(UICoinHandler.GetCurrencyTypeLocalization(type)))
                {
                    Width = 108, Height = 20, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Small
                },
                .. isBonus ? (Element[])[new Ribbon("event_bonus", Ribbon.Less)] : [],
            ],
        };
        list.Put(Telling(card, type)).PopIn();
        return picture;
    }

    /// <summary>A press explains what it is good for.</summary>
    static Column Telling(Column thing, UICoinHandler.CurrencyType type)
    {
        thing.Clicked = () => Hints.Tell(thing, UICoinHandler.GetCurrencyTypeDescLocalization(type));
        return thing;
    }

    void OnRewardsFinishedLoading()
    {
        var progress = gameEventsRewards.victoryRewardProgress;
        if (progress.maxVictory > 0)
            ShowTrack(progress);
        if (gameEventsRewards.rewardList is [var first, ..])
            AnalyticsManager.SetEvent(AnalyticsManager.GAMEOVEREVENTREWARD,
                [TownDays.Find(gameEventsRewards.eventID)?.Name ?? "No events today",
                    $"{UICoinHandler.GetCurrencyTypeByIndex(first.currencyType)}", $"{first.currencyAmount}",
                    $"{progress.victoryProgress}"]);
    }

    void ShowTrack(VictoryProgress progress)
    {
        track.Height = 126;
        track.Put(new Label { Key = "wins_today", Dock = Dock.TopStrip, Height = 24, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Body });
        track.Put(new GainBar(0, progress.maxVictory) { Dock = Dock.BottomStrip, Colour = Theme.Gold }).As(out var bar);
        Dictionary<VictoryProgressReward, Image> marks = [];
        foreach (var reward in progress.rewardList ?? [])
        {
            var type = UICoinHandler.GetCurrencyTypeByIndex(reward.currencyType);
            track.Put(Telling(new()
            {
                Dock = Dock.BottomLeft, Pivot = new(0.5f, 0), Position = new(Place(reward, progress.maxVictory), 26), Gap = 0, Align = Align.Centre,
                Children = [new Image(Pictures.Find(UICoinHandler.PictureOf(type))) { Size = new(38) }.As(out var picture),
                    new Label($"x{reward.currencyAmount}") { Overflow = Overflow.Run, Style = Theme.Number with { Size = 16 } }],
            }, type));
            marks[reward] = picture;
        }
        if (!isVictory)
        {
            bar.Set(progress.victoryProgress, progress.maxVictory);
            return;
        }
        var earned = progress.GetRewardByProgress(progress.victoryProgress) is { animate: true } due ? due : null;
        bar.Gain(progress.victoryProgress, () =>
        {
            if (earned is null)
                return;
            var type = UICoinHandler.GetCurrencyTypeByIndex(earned.currencyType);
            CoinFlight.Start(UICoinHandler.PictureOf(type), marks[earned], Show(earned.currencyType, earned.currencyAmount, isBonus: true), earned.currencyAmount);
        });
    }

    /// <summary>The first and the last stand a little inside.</summary>
    static float Place(VictoryProgressReward reward, int most) =>
        reward.victoryThreshold < 1 ? 10 : wide / most * reward.victoryThreshold - (reward.victoryThreshold == most ? 35 : 0);
}
