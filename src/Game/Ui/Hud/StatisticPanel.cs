using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All players of a match with what they have done, a column for each side, the own one on the left. The figures go on while it is open.</summary>
public sealed class StatisticPanel : Column
{
    readonly Row columns, own;
    readonly MyHeroUI myHeroUI;
    readonly MyHeroStatsUI myHeroStatsUI;
    readonly List<PlayerStats> playerStatsUIList = [];
    (int A, int B) score;

    public StatisticPanel()
    {
        (Gap, Align) = (12, Align.Centre);
        Children =
        [
            new Row { Gap = 18 }.As(out columns),
            new Row
            {
                Gap = 30, Padding = (14, 7, 24, 7), Back = Theme.Well,
                Children = [new MyHeroUI().As(out myHeroUI), new MyHeroStatsUI { OwnAlign = Align.Centre }.As(out myHeroStatsUI)],
            }.As(out own),
        ];
    }

    [Page] static Element Example() => With(hasDeeds: true);
    [Page("Statistic panel at the beginning")] static Element AtTheBeginning() => With(hasDeeds: false);

    static Element With(bool hasDeeds)
    {
        Statistics.Instance.Invent(hasDeeds: hasDeeds);
        var panel = new StatisticPanel();
        panel.Fill();
        return new Element { Back = Theme.Panel, Padding = (20, 14), Children = [panel] };
    }

    /// <summary>Makes the lines anew, in the order in which the players came into the match.</summary>
    public void Fill()
    {
        playerStatsUIList.Clear();
        score = PlayerStats.Score;
        var left = GameVars.spectateMode || GameVars.gameTeam != GameVars.GameTeam.TeamB ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        columns.Children = [.. Statistics.Instance.playerStats.GroupBy(row => row.gameTeam).OrderBy(side => side.Key != left).Select(Side)];
        Refresh(null);
    }

    Column Side(IGrouping<GameVars.GameTeam, StatsData> side) => new()
    {
        Gap = 4,
        Children =
        [
            PlayerStats.Headings(side.Key),
            .. side.OrderBy(row => GameVars.playersList.FindIndex(player => player.playerID == row.playerID)).Select((row, index) =>
            {
                var line = new PlayerStats(row, isMarked: index % 2 == 1);
                playerStatsUIList.Add(line);
                return line;
            }),
        ],
    };

    /// <param name="hero">Whose values are shown below; none after the match.</param>
    public void Refresh(HeroInfo? hero)
    {
        if (playerStatsUIList.Count != Statistics.Instance.playerStats.Count || score != PlayerStats.Score)
            Fill();
        playerStatsUIList.ForEach(line => line.Refresh(hero));
        own.SetActive(hero is not null);
        if (hero is null)
            return;
        myHeroUI.setData(hero);
        myHeroStatsUI.setData(hero);
    }
}
