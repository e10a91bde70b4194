/*
 * Fills a page with the players' statistics in two columns, under a strip with the way back, the
 * length of the match and the towers. The constructor reads Statistics.Instance once, so the
 * statistics must be complete before the page is made. It slides in from the left, and
 * OnCloseStats sends it out the same way and then destroys it.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What all of them did, the own team at the left. The best carry a crown, the own line is on paper.</summary>
sealed class VictoryStats_UI : Pane
{
    /// <summary>
    /// The strip and the columns share edge and widest, so their sides stay in line in a broad
    /// window.
    /// </summary>
    const float edge = 16, slides = 0.35f, widest = 1500;

    public VictoryStats_UI(MatchResult result, int mvpPlayerID, int mvpPlayer2ID) : base("players")
    {
        Dock = Dock.Fill;
        var rows = Statistics.Instance.playerStats;
        Children =
        [
            new PageGround(Game.Quarter.Contests),
            new Row
            {
                Dock = Dock.TopStrip, Margin = (edge, 14, edge, 0), MaxSize = new(widest, 56), Height = 56, Gap = 16,
                Children =
                [
                    new Button
                    {
                        Name = "back", Icon = Icons.Back, Style = Theme.Quiet.ForIcon with { IconSize = 28 }, Size = new(60, 54),
                        Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = OnCloseStats
                    }.As(out var back),
                    new Label { Key = "all_players", Grow = 1, Height = 54, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 36 } },
                    Fact(Icons.Clock, "match_time", GameInfo.calculateFormatTime(result.Seconds)),
                    Fact(Pictures.AttackTower, "match_towers", $"{result.OwnTowers} : {result.EnemyTowers}"),
                ],
            },
            new Row
            {
                Dock = Dock.Fill, Margin = (edge, 84, edge, 20), MaxSize = new(widest, 620), Gap = 16, Align = Align.Start,
                Children = [Team(isOwn: true), Team(isOwn: false)],
            },
        ];
        back.Add<PressedByEscape>();
        // The share runs from 0 to 1, and the page from a full width at the left to its place.
        // Width is read at each step and not once beforehand.
        Transform.After(0, () => this.Animate(slides, share => Position = new(-Width * (1 - share), 0)));

        // The first comparison tells whether a row is of the own team, the second whether that is
        // the side wanted. Each row thus lands in exactly one column, in the order of the
        // statistics.
        Column Team(bool isOwn) => new()
        {
            Grow = 1, Gap = 8,
            Children =
            [
                VictoryStatsPlayerTemplate.Headings(isOwn),
                .. from row in rows
                   where row.gameTeam == GameVars.gameTeam == isOwn
                   select new VictoryStatsPlayerTemplate(row, isMvp: row.playerID == mvpPlayerID || row.playerID == mvpPlayer2ID),
            ],
        };
    }

    [Page("All players")] static VictoryStats_UI Example() => With(10, hasDeeds: true);
    [Page("All players of a match without deeds")] static VictoryStats_UI WithoutDeeds() => With(2, hasDeeds: false);

    static VictoryStats_UI With(int players, bool hasDeeds)
    {
        // Has to come before the constructor, which reads these rows. It works on the shared
        // statistics, not on a copy for the example.
        Statistics.Instance.Invent(players, hasDeeds);
        return new(new(IsWon: true, hasDeeds ? 754 : 0, hasDeeds ? 3 : 0, 0), 10, 9);
    }

    /// <summary>
    /// Destroy is handed over as the last step, so the page lives until it has left the window.
    /// </summary>
    void OnCloseStats() => this.Animate(slides, share => Position = new(-Width * share, 0), Ease.In, Destroy);

    static Row Fact(Sprite? sign, string key, string value) => new Row
    {
        Back = Theme.Plate, Padding = (12, 6, 16, 6), Gap = 10, Height = 50,
        Children = [new Image(sign) { Size = new(32) }, new Label(value) { Overflow = Overflow.Run, Style = Theme.Number with { Size = 22 } }],
    }.Explained(key);
}
