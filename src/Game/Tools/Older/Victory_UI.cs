/*
 * Puts badges, coins and up to four players on one page under a black sheet. showHide fades the
 * sheet, and step2 shows the badges and then the coins, which start when the badges call back.
 * With three badges that is 1.35 seconds after step2: 0.6 of delay and three times 0.25. The
 * players are read from Statistics once, in the constructor, so the statistics must be filled
 * before the page is made.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first page of the older result: badges, coins and players come out of the dark, and go back there.</summary>
public sealed class Victory_UI : BasePanel
{
    const float fades = 0.6f;

    readonly Element overlay;
    readonly VictoryAchievements victoryAchievements;
    readonly VictoryCoins coins;
    /// <summary>
    /// Kept apart from the element's own state, since the page remains active even when it is dark.
    /// </summary>
    bool isShown;

    public Victory_UI() : base("older victory")
    {
        Dock = Dock.Fill;
        Children =
        [
            new VictoryAchievements(
                new VictoryAchievement().setAchievement(Pictures.Find("toy_tower1"), Localization.Localize("reward_towers")),
                new VictoryAchievement().setAchievement(Pictures.Find("notice_bomb"), Localization.Localize("reward_bombs")),
                new VictoryAchievement().setAchievement(Pictures.Find("power_shield"), Localization.Localize("reward_rescues")))
            {
                Dock = Dock.TopCentre, Position = new(0, -60)
            }.As(out victoryAchievements),
            new VictoryCoins { Dock = Dock.Centre, Position = new(0, 60) }.As(out coins),
            new Row { Dock = Dock.BottomCentre, Position = new(0, 90), Gap = 40, Align = Align.End, Children = [.. Statistics.Instance.playerStats.Take(4).Select(Player)] },
            new Element { Dock = Dock.Fill, Back = new() { Fill = Colour.Black, Corner = 0 }, PassesPointer = true }.As(out overlay),
        ];
    }

    public override bool isDisplayed => isShown;

    [Page]
    static Element Example()
    {
        // Has to come before the panel, whose constructor reads these statistics.
        Statistics.Instance.Invent();
        var panel = new Victory_UI();
        panel.showHide(true);
        return new Element
        {
            Dock = Dock.Fill,
            Children =
            [
                panel,
                new Row
                {
                    Dock = Dock.BottomRight, Position = new(-20, 20), Gap = 10,
                    Children =
                    [
                        new Button { Name = "step 2", Icon = Icons.Star, Size = new(60), Clicked = panel.step2 },
                        new Button { Name = "show or hide", Icon = Icons.Eye, Size = new(60), Clicked = () => panel.showHide(!panel.isDisplayed) },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Makes a filled row for one player. setMyHero must follow setPlayer, which would otherwise
    /// bring back the friend button on the own row.
    /// </summary>
    static VictoryStats_Player_UI Player(StatsData stats)
    {
        var row = new VictoryStats_Player_UI();
        row.setPlayer(stats.playerID, stats.playerInfo.heroName, Pictures.Hero(stats.playerInfo.heroType), stats.gameTeam);
        row.setInfo(stats);
        if (stats.playerID == GameVars.playerID)
            row.setMyHero();
        row.addFriend += asked => FriendsManager.AddFriend(asked.playerID);
        return row;
    }

    /// <summary>The page itself stays: the dark lies over it.</summary>
    public override void showHide(bool show)
    {
        isShown = show;
        SetActive(true);
        // The sheet lets the pointer through, so it never blocks a press, whether dark or clear.
        overlay.AlphaTo(show ? 0 : 1, fades);
    }

    /// <summary>Everybody has seen who has won.</summary>
    public void step2() => victoryAchievements.showAchievements(fades, () => coins.showCoins(0));
}
