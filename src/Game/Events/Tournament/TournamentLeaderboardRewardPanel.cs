using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player's place in the last tournament has brought. The services have credited it already, and tell it once.</summary>
public sealed class TournamentLeaderboardRewardPanel : FullPanel
{
    const float animDelay = 0.3f, foot = 186;
    const int steps = 3;

    static readonly Surface sky = new() { Fill = 0x2C2A78, FillBelow = 0x8A4C8E, Corner = 0 };

    readonly List<TournamentLeaderboardReward> rewards;
    readonly Row shown;

    TournamentLeaderboardRewardPanel(int place, List<TournamentLeaderboardReward> rewards) : base("tournament rewards", sky)
    {
        this.rewards = rewards;
        Children =
        [
            new Rays { Size = new(1400), Position = new(0, -20), Colour = new Colour(1, 0.85f, 0.45f, 0.4f) },
            // Who came fourth or later stands below the steps, on one of his own. The winner would reach into the lines above him.
            .. place <= steps ? HeroPodium.Build(foot, place == 1 ? 1.14f : 1.32f, own: place) : [Climber()],
            new Column
            {
                Dock = Dock.TopCentre, Position = new(0, -30), Gap = 4, Align = Align.Centre, Children =
                [
                    new Label { Key = "eventbanner_7_title", Style = Theme.Title with { Size = 46, Colour = 0xFFD36E } },
                    new Label { Key = "your_place", Values = [place], Style = Theme.Heading with { Size = 26 } },
                ],
            },
            new Row { Dock = Dock.BottomCentre, Position = new(0, 112), Gap = 16, Children = [.. rewards.Select(View)] }.As(out shown),
            new Button
            {
                Dock = Dock.BottomCentre, Position = new(0, 26), Name = "take", Key = "take", MinSize = new(260, 68),
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = ClaimRewards
            }.As(out var take),
        ];
        take.Add<PressedByEscape>();
        foreach (var (number, reward) in shown.Children.Index())
            reward.PopIn((number + 1) * animDelay);
    }

    [Page("Tournament rewards", IsWindow = true)]
    static TournamentLeaderboardRewardPanel Example() => new(1, [new() { rewardType = "xp", rewardValue = 400 }]);

    [Page("Tournament rewards of others", IsWindow = true)]
    static TournamentLeaderboardRewardPanel Later() => new(14, [new() { rewardType = "xp", rewardValue = 100 }]);

    static TournamentBase? Event => AccountUserLoginData.IfAny?.Record.events_tournament;

    static Cheerer Climber()
    {
        var hero = new Cheerer { Position = new(0, -140) };
        hero.Refresh();
        return hero;
    }

    static Row View(TournamentLeaderboardReward reward)
    {
        var kind = UICoinHandler.GetRewardType(reward.rewardType);
        var pill = new Row
        {
            Height = 60, Padding = (14, 4, 24, 4), Gap = 10, Back = Theme.Pill, Children =
            [
                new Image(Pictures.Find(UICoinHandler.PictureOf(kind, default, default))) { Size = new(48) },
                new Label($"+{Localization.Number(reward.rewardValue)}") { Style = Theme.Number with { Size = 30, Colour = 0xFFE07A } },
                new Label { Key = "xp", IsActive = kind == UICoinHandler.RewardType.xp, Style = Theme.Heading with { Size = 20 } },
            ],
        };
        return kind == UICoinHandler.RewardType.xp ? pill.Explained("xp_desc") : pill;
    }

    /// <summary>None when there is nothing to tell.</summary>
    public static BasePanel? OpenPanel()
    {
        if (Event is not { leaderboard_rewards.player_rewards.Count: > 0, leaderboard_progress: [var own, ..] } record)
            return null;
        var rewards = record.hero_leaderboard_rewards.FindAll(reward => reward.from_placeI_in_the_league == own.position);
        return rewards.Count == 0 ? null : GuiOrganize.instance.OrNull()?.Put(new TournamentLeaderboardRewardPanel(own.position, rewards));
    }

    void ClaimRewards()
    {
        SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
        foreach (var (reward, from) in rewards.Zip(shown.Children))
        {
            if (GuiOrganize.instance.OrNull()?.MainMenu.AccountUserUI is { } header)
                CoinFlight.Start("xp", from, header, reward.rewardValue);
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.TOURNAMENTCLAIMXP, $"{reward.rewardValue}");
        }
        Event?.leaderboard_rewards.player_rewards.Clear();
        AccountUserLoginData.IfAny?.See(News.Places);
        Dismiss();
    }
}
