using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All that can be climbed and won, behind one door.</summary>
public sealed class ContestsPage : HubPage
{
    readonly NewsBadge waiting = new(), claimable = new();

    public ContestsPage() : base("contests", Quarter.Contests) => Body.Children =
    [
        new Grid
        {
            Dock = Dock.Centre, Columns = 4, Gap = 22, Margin = (20, 0), MaxSize = new(4 * 280 + 3 * 22, float.PositiveInfinity),
            Children =
            [
                Door("toy_league_7", "league", LeaguePanel.ShowLeaguePanel), Door("toy_trophy", "leaderboard", () => GuiOrganize.Open<LeaderBoardUICommon>()),
                Door("toy_tower0", "achievements", () => GuiOrganize.Open<AchievementPanelUI>(), waiting),
                    Door("toy_deck_box_4", "quests", DailyQuestPanel.Open),
                Door("toy_clanBuilding", "clan", () => GuiOrganize.Open<ClanPanelUI>()),
                Door("toy_butcher_skin_0", "eventbanner_7_title", () => GuiOrganize.Open<TournamentPanel>(), claimable),
                Door("toy_league_12", "cup", () => GuiOrganize.Open<ChooseTournamentPanel>()),
                Door("toy_bo_ban_skin_0", "eventbanner_6_title", () => GuiOrganize.Open<PlayerLeaderboardUI>()),
            ],
        },
    ];

    [Page] static ContestsPage Example() => Opened(new ContestsPage());

    /// <summary>All that can be taken behind its doors.</summary>
    public static int Count() => AchievementPanelUI.Count() + TournamentPanel.Claimable();

    protected override void Refresh() => (waiting.Count, claimable.Count) = (AchievementPanelUI.Count(), TournamentPanel.Claimable());

    static Button Door(string picture, string key, Action open, params Element[] extras) => new()
    {
        Name = key, Height = 250, Back = Theme.Panel, Clicked = open,
        Children =
        [
            new Image(Pictures.Find(picture)) { Dock = Dock.Fill, Margin = (10, 6, 10, 52), PassesPointer = true },
            new Label
            {
                Key = key, Dock = Dock.BottomStrip, Margin = (12, 0, 12, 10), Height = 36, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Heading
            }, .. extras,
        ],
    };
}
