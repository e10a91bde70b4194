using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All players of a match, side by side with what they have done. The own side stands above.</summary>
public sealed class StatisticPanel : Column
{
    const float number = 64;

    static readonly Surface line = new() { Fill = Colour.White.With(0.06f), Corner = 9 }, own = new() { Fill = Theme.Gold.With(0.22f), Edge = Theme.Gold, EdgeWidth = 2, Corner = 9 };

    public StatisticPanel() => (Width, Gap) = (620, 4);

    [Page]
    static Element Example()
    {
        Statistics.Instance.Init();
        for (var seat = 1; seat <= 10; seat++)
        {
            var hero = GameVars.GetHeroByID(seat);
            var player = new PlayerInfo { playerID = seat, heroType = hero, heroName = $"{hero}", gameTeam = seat % 2 == 0 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA };
            Statistics.Instance.playerStats.Add(new(player) { Level = 11, Kills = seat * 3, Deaths = 12 - seat, Assists = 24 });
        }
        var panel = new StatisticPanel();
        panel.Fill();
        return new Element { Back = Theme.Panel, Padding = (20, 14), Children = [panel] };
    }

    /// <summary>Reads the figures as they are now.</summary>
    public void Fill()
    {
        Clear();
        Put(Line(null, new Label(), "", [Heading("stat_level"), Heading("stat_kills"), Heading("stat_deaths"), Heading("stat_assists")]));
        var left = GameVars.spectateMode || GameVars.gameTeam != GameVars.GameTeam.TeamB ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        foreach (var team in Statistics.Instance.playerStats.GroupBy(row => row.gameTeam).OrderBy(group => group.Key != left))
        {
            foreach (var row in team.OrderByDescending(row => row.Kills).ThenBy(row => row.Deaths))
                Put(Line(row, new Image(Pictures.Hero(row.playerInfo.heroType)) { Corner = 8, Padding = 2, Back = new() { Fill = TeamColours.Of(row.gameTeam), Corner = 9 } },
                    InGameUtils.NameOf(row.playerInfo.heroName, row.playerInfo.heroType, row.playerInfo == GameVars.playerInfo), [Number(row.Level), Number(row.Kills), Number(row.Deaths), Number(row.Assists)]));
            if (team.Key == left)
                Put(new Element { Height = 6 });
        }
    }

    static Row Line(StatsData? row, Element picture, string name, Element[] figures)
    {
        picture.Size = new(30, row is null ? 18 : 30);
        return new Row
        {
            Padding = (8, 2), Gap = 10, Back = row is null ? null : row.playerInfo == GameVars.playerInfo ? own : line,
            Children = [picture, new Label(name) { Grow = 1, Overflow = Overflow.Shorten, Style = Theme.Body with { Size = 17 } }, .. figures],
        };
    }

    static Label Heading(string key) => new() { Key = key, Width = number, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Size = 13 } };
    static Label Number(int value) => new(value.ToString()) { Width = number, Align = Align.Centre, Style = Theme.Number with { Size = 18, Outline = 0 } };
}
