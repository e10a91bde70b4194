using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

public enum Outcome { Unknown, Playing, Won, Lost }

/// <summary>A team in one round of a bracket; a null name is a place that is still to be won.</summary>
/// <param name="IsWaiting">Its match hasn't begun.</param>
public sealed record TournamentSchelduleTeam(string? Name, (string Face, string Name)[] Players, Outcome Outcome = Outcome.Unknown, bool IsOwn = false,
    bool IsWaiting = false);

/// <summary>The pairs of each round, and the cup at the end. The way of a winner is golden. A hint names the players of a team.</summary>
public sealed class Bracket : Element
{
    const float high = 58;

    static readonly Surface
        plain = Theme.DarkCard with { Corner = 12 }, lost = new()
        {
            Fill = Theme.Ground.With(0.45f), Corner = 12
        }, open = new() { Fill = Colour.White.With(0.08f), Corner = 12, Edge = Colour.White.With(0.25f), EdgeWidth = 2 },
        won = plain with { Edge = 0xFFD86E, EdgeWidth = 3 }, own = Theme.Card with { Corner = 12 };

    readonly TournamentSchelduleTeam[][] rounds;

    /// <param name="rounds">Each has half as many teams as the one before.</param>
    public Bracket(string[] titles, params TournamentSchelduleTeam[][] rounds)
    {
        this.rounds = rounds;
        var column = 1f / (rounds.Length + 0.62f);
        Children =
        [
            new Lines(this) { Dock = Dock.Fill, PassesPointer = true },
            .. rounds.SelectMany((teams, round) => teams.Select((team, place) => Box(team, round, place, column))),
            .. titles.Select((title, round) => new Label
            {
                Key = title, Anchor = Anchor.Between(column * round, 1, column * round + column * 0.86f, 1), Pivot = new(0.5f, 1),
                Height = 28, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Body with { Weight = Weight.Black, Outline = 0.08f }
            }),
            new Image(Pictures.Find("toy_league_12"))
            {
                Anchor = Anchor.Between(1 - column * 0.58f, 0.5f, 1, 0.5f), Pivot = new(0.5f, 0.5f), Height = 190, PassesPointer = true
            },
        ];
    }

    Element Box(TournamentSchelduleTeam team, int round, int place, float column)
    {
        var isGone = team.Outcome == Outcome.Lost;
        var box = new Row
        {
            Name = team.Name ?? "", Anchor = Anchor.Between(column * round, Share(round, place), column * round + column * 0.86f, Share(round, place)),
                Pivot = new(0.5f, 0.5f), Height = high, Padding = (10, 0, 10, 0), Gap = 8,
            Back = team.Name is null ? open : team.IsOwn ? own : team.Outcome switch { Outcome.Won => won, Outcome.Lost => lost, _ => plain }, Children =
            [
                new Column
                {
                    Grow = 1, Gap = 2, IsActive = team.Name is not null, Children =
                    [
                        new Label(team.Name ?? "")
                        {
                            HasTags = false, Height = 21, Fits = true, Overflow = Overflow.Run,
                            Style = (team.IsOwn ? Theme.OnPaper : Theme.Body) with { Size = 16, Weight = Weight.Black },
                            Tint = Colour.White.With(isGone ? 0.5f : 1)
                        },
                        new Row
                        {
                            Gap = 3,
                            Children =
                            [
                                .. team.Players.Select(player => new Image(Pictures.Find(player.Face))
                                {
                                    Size = new(27), Corner = 8, IsGrey = isGone, Tint = Colour.White.With(isGone ? 0.6f : 1)
                                })
                            ]
                        },
                    ],
                },
                team.Outcome switch
                {
                    Outcome.Won => new Image(Icons.Check) { Size = new(24), Tint = Tones.Ready },
                    Outcome.Playing => new Image(Icons.Sword) { Size = new(30), IsGrey = team.IsWaiting, Tint = Colour.White.With(team.IsWaiting ? 0.35f : 1) },
                    _ => new Element(),
                },
            ],
        };
        if (team.Name is not null)
            box.Explained(string.Join('\n', team.Players.Select(player => player.Name)));
        return box;
    }

    /// <summary>The middle of a team's box, as a share of the height; the titles stand above, and the last box ends at the foot.</summary>
    float Share(int round, int place) => 0.02f + (1 - (place + 0.5f) / rounds[round].Length) * 0.91f;

    sealed class Lines(Bracket bracket) : Element
    {
        static readonly Colour way = new(1, 1, 1, 0.3f), golden = 0xFFD86E;

        protected override void Paint(Brush brush)
        {
            var (area, column) = (Area, 1f / (bracket.rounds.Length + 0.62f));
            foreach (var isGold in (bool[])[false, true])
                for (var round = 0; round < bracket.rounds.Length; round++)
                    for (var place = 0; place < bracket.rounds[round].Length; place++)
                    {
                        if (bracket.rounds[round][place].Outcome == Outcome.Won != isGold)
                            continue;
                        var (colour, width) = (isGold ? golden : way, isGold ? 5f : 3f);
                        Vector2 from = At(column * (round + 0.86f), bracket.Share(round, place)),
                            to = At(column * (round + 1), round + 1 < bracket.rounds.Length ? bracket.Share(round + 1, place / 2) : 0.5f);
                        var turn = (from.X + to.X) / 2;
                        brush.Line(from, new(turn, from.Y), width, colour);
                        brush.Line(new(turn, from.Y), new(turn, to.Y), width, colour);
                        brush.Line(new(turn, to.Y), to, width, colour);
                    }

            Vector2 At(float x, float y) => area.Min + new Vector2(x, y) * area.Size;
        }
    }
}
