using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Who won, in what time, and what everybody did. The team stands behind it on the square.</summary>
sealed class ResultScreen : Element
{
    const float edge = 16;

    public ResultScreen(MatchResult result)
    {
        var (own, enemy) = GameVars.gameTeam == GameVars.GameTeam.TeamB
            ? (Statistics.Instance.getNumberOfHeroKillsB, Statistics.Instance.getNumberOfHeroKillsA)
            : (Statistics.Instance.getNumberOfHeroKillsA, Statistics.Instance.getNumberOfHeroKillsB);
        var row = Statistics.Instance.playerStats.Find(row => row.playerID == GameVars.playerID);
        Dock = Dock.Fill;
        Children =
        [
            new Letters(Localization.Localize(result.IsWon ? "VICTORY" : "DEFEAT"), 76, result.IsWon ? 0xFFD36E : 0xFF9A86, leans: !result.IsWon) { Name = "outcome", Dock = Dock.TopCentre, Position = new(0, -10) },
            new Button { Name = "table", Key = "all_players", Icon = Icons.Friends, Dock = Dock.TopLeft, Position = new(edge, -edge), Size = new(262, 62), Style = Theme.Cool with { IconSize = 30 }, Clicked = ShowTable }.As(out var table),
            new Column
            {
                Dock = Dock.TopRight, Position = new(-edge, -edge), Width = 250, Gap = 10,
                Children = [Figure(Icons.Clock, "match_time", GameInfo.calculateFormatTime(result.Seconds)), Figure(Icons.Sword, "stat_kills", $"{own} : {enemy}"), Figure(Icons.Shield, "match_towers", $"{result.OwnTowers} : {result.EnemyTowers}")],
            }.As(out var figures),
            new Gains { Dock = Dock.Right, Position = new(-edge, 0) },
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 20), Back = Theme.Plate, Padding = (22, 8), Gap = 18, IsActive = row is not null,
                Children =
                [
                    new Label { Key = $"hero_{row?.playerInfo.heroType}", Overflow = Overflow.Run, Style = Theme.Title with { Size = 28, LineHeight = 1.05f } },
                    Deed(Icons.Sword, row?.Kills), Deed(Icons.Skull, row?.Deaths), Deed(Icons.Friends, row?.Assists),
                ],
            }.As(out var hero),
            new Button { Name = "leave", Key = "leave", Style = Theme.Quiet, Dock = Dock.BottomRight, Position = new(-edge, 114), Size = new(254, 46), Clicked = Title.GoHome }.As(out var leave),
            new Button
            {
                Name = "play again", Key = "play_again", Dock = Dock.BottomRight, Position = new(-edge, 14), Size = new(254, 92), Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = () => Title.Play(),
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 30 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out var again),
        ];
        foreach (var (index, part) in ((Element[])[hero, .. figures.Children, table, leave, again]).Index())
            part.PopIn(0.3f + index * 0.15f);
    }

    [Page]
    static ResultScreen Example() => new(new(IsWon: true, 754, 3, 1));

    /// <summary>What all ten did, until the player has seen enough.</summary>
    void ShowTable()
    {
        var page = Put(new Pane("players") { Dock = Dock.Fill, Back = new() { Fill = Theme.Ground.With(0.8f), Corner = 0 } });
        page.Children =
        [
            new Column
            {
                Gap = 18, Align = Align.Centre,
                Children =
                [
                    new Element { Back = Theme.Panel, Padding = (20, 14), Children = [new StatisticPanel().As(out var table)] },
                    new Button { Name = "back", Key = "continue", Style = Theme.Quiet, Size = new(220, 56), Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => page.Destroy() },
                ],
            }.As(out var all),
        ];
        table.Fill();
        all.RiseIn();
    }

    static Row Figure(Icon sign, string key, string value) => new()
    {
        Back = Theme.Plate, Padding = (12, 8, 18, 8), Gap = 12, Height = 66,
        Children =
        [
            new Image(sign) { Size = new(40) }, new Label { Key = key, Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Colour = Theme.Paper, Size = 17 } },
            new Label(value) { Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } },
        ],
    };

    /// <summary>What the match has brought, as soon as the services have said it.</summary>
    sealed class Gains : Column
    {
        bool isFull;

        public Gains()
        {
            (Width, Gap) = (250, 10);
            Add<Waiting>();
        }

        void Fill(Json gains)
        {
            isFull = true;
            if (gains["soft_sum"].Int is > 0 and var gold)
                Put(Figure(Icons.Coin, "gain_gold", $"+{gold}"));
            if (gains["league_points"].Int is not 0 and var points)
                Put(Figure(Icons.Trophy, "gain_points", $"{points:+0;-0}"));
            if (gains["deck_info"]["cards_won"].Int is > 0 and var cards)
                Put(Figure(Icons.Cards, "gain_cards", $"+{cards}"));
            foreach (var (index, part) in Children.Index())
                part.PopIn(index * 0.2f);
        }

        sealed class Waiting : ElementComponent
        {
            protected override void Frame()
            {
                base.Frame();
                if (Element is Gains { isFull: false } gains && MatchRewards.Last is { } told)
                    gains.Fill(told);
            }
        }
    }

    static Row Deed(Icon sign, int? count) => new() { Gap = 6, Children = [new Image(sign) { Size = new(28) }, new Label($"{count ?? 0}") { Style = Theme.Number with { Size = 24 } }] };
}
