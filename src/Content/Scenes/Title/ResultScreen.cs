using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Who won, in what time, and what everybody did.</summary>
sealed class ResultScreen : Element
{
    public ResultScreen(MatchResult result)
    {
        var (own, enemy) = GameVars.gameTeam == GameVars.GameTeam.TeamB
            ? (Statistics.Instance.getNumberOfHeroKillsB, Statistics.Instance.getNumberOfHeroKillsA)
            : (Statistics.Instance.getNumberOfHeroKillsA, Statistics.Instance.getNumberOfHeroKillsB);
        (Dock, Back) = (Dock.Fill, new() { Fill = Theme.Ground.With(0.35f), Corner = 0 });
        Children =
        [
            new Column
            {
                Gap = 12, Align = Align.Centre,
                Children =
                [
                    new Label { Name = "outcome", Key = result.IsWon ? "VICTORY" : "DEFEAT", Style = Theme.Title with { Size = 66, LineHeight = 1, Colour = result.IsWon ? 0xFFD36E : 0xFF9A86 } }.As(out var title),
                    new Row
                    {
                        Gap = 40, Padding = (30, 5), Back = Theme.Pill,
                        Children = [Figure("match_time", GameInfo.calculateFormatTime(result.Seconds)), Figure("stat_kills", $"{own} : {enemy}"), Figure("match_towers", $"{result.OwnTowers} : {result.EnemyTowers}")],
                    },
                    new Element { Back = Theme.Panel, Padding = (20, 14), Children = [new StatisticPanel().As(out var table)] }.As(out var panel),
                    new Row
                    {
                        Gap = 16,
                        Children =
                        [
                            new Button { Name = "leave", Key = "leave", Style = Theme.Quiet, Size = new(200, 60), Clicked = () => Curtain.Change(Title.Name) },
                            new Button { Name = "play again", Key = "play_again", Icon = Icons.Play, Size = new(330, 60), Style = Theme.Key with { IconSize = 22 }, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = Title.Play },
                        ],
                    }.As(out var buttons),
                ],
            },
        ];
        if (result.IsWon)
            title.Put(new Sparks { Rate = 0, Speed = 420, Lift = -260, Life = 2.4f, SparkSize = 24, Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Theme.Green, Theme.Violet] }).Burst(140);
        table.Fill();
        foreach (var (index, part) in ((Element[])[title, panel, buttons]).Index())
            part.PopIn(index * 0.12f);
    }

    [Page]
    static ResultScreen Example() => new(new(IsWon: true, 754, 3, 1));

    static Column Figure(string key, string value) => new()
    {
        Align = Align.Centre, Gap = 0, Children = [new Label { Key = key, Style = Theme.Small with { Colour = Theme.Paper } }, new Label(value) { Style = Theme.Number with { Size = 26 } }],
    };
}
