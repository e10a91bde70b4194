using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something to be won on the way.</summary>
public sealed record TrackReward(string Picture, int Count);

/// <summary>A road of steps with a reward above each one, for everybody, and one below it, for those with a ticket.</summary>
public sealed class TournamentGlobalRewards : Scroll
{
    const float wide = 142, road = 46, box = 150, gap = 14;

    static readonly Surface
        line = new() { Fill = Theme.Ground.With(0.6f), Corner = 9 }, done = new() { Fill = 0xFFD86E, FillBelow = 0xEDA63A, Corner = 9, Shine = 0.3f },
        coming = new() { Fill = 0x554C7C, FillBelow = 0x3E3762, Corner = 18, Edge = 0x7A70AC, EdgeWidth = 2, Lip = 0x231E3C, LipHeight = 4 },
        premium = new() { Fill = 0xA868D8, FillBelow = 0x7440A8, Corner = 18, Edge = 0xD8A8FF, EdgeWidth = 2, Lip = 0x3C2060, LipHeight = 4 },
        gone = new() { Fill = Theme.Ground.With(0.35f), Corner = 18, Edge = Colour.White.With(0.16f), EdgeWidth = 2 },
        ready = new() { Fill = 0x86DE6C, FillBelow = 0x48A050, Corner = 18, Edge = 0xDCFFC8, EdgeWidth = 3, Lip = 0x2A6034, LipHeight = 4 },
        knot = new()
        {
            Fill = 0x4A4370, Corner = 19, Edge = 0x7A70AC, EdgeWidth = 3
        }, reached = new() { Fill = 0xFFD86E, FillBelow = 0xEDA63A, Corner = 19, Edge = 0xFFF0B8, EdgeWidth = 3 };

    readonly int at;

    /// <param name="at">Steps done so far.</param>
    /// <param name="claimed">Steps whose rewards have been taken, above the road and below it.</param>
    /// <param name="claim">The player takes something below the road (true) or above it (false). What was reached first comes first.</param>
    public TournamentGlobalRewards(IReadOnlyList<(TrackReward Free, TrackReward Premium)> steps, int at, (int Free, int Premium) claimed, bool hasTicket,
        Action<bool, Button> claim)
    {
        this.at = at;
        IsVertical = false;
        IsHorizontal = true;
        HasBar = false;
        HasShade = false;
        Content = new Element
        {
            Width = steps.Count * (wide + gap) + 20, Height = 2 * box + road + 30, Children =
            [
                new Road(this, steps.Count) { Dock = Dock.MiddleStrip, Height = 18, PassesPointer = true },
                .. steps.SelectMany((step, number) => (Element[])
                [
                    Box(step.Free, number, isPremium: false), Box(step.Premium, number, isPremium: true),
                    new Label($"{number + 1}")
                    {
                        Dock = Dock.Left, Pivot = new(0.5f, 0.5f), Position = new(Middle(number), 0), Size = new(38), Align = Align.Centre,
                            Back = number < at ? reached : knot,
                        Style = Theme.Number with { Size = 19, Colour = number < at ? Theme.Ink : Colour.White, Outline = 0 },
                    },
                ]),
            ],
        };

        Add(new Opening { First = Math.Max(0, Math.Min(hasTicket ? Math.Min(claimed.Free, claimed.Premium) : claimed.Free, at) - 2) });

        Element Box(TrackReward reward, int number, bool isPremium)
        {
            var (mayTake, taken) = (!isPremium || hasTicket, isPremium ? claimed.Premium : claimed.Free);
            var (isTaken, isOpen) = (mayTake && number < taken, mayTake && number < at && number >= taken);
            var tile = new Button
            {
                Dock = Dock.Left, Pivot = new(0.5f, 0.5f), Position = new(Middle(number), (isPremium ? -1 : 1) * (box + road + 8) / 2),
                    Size = new(wide, box), Back = isTaken ? gone : isOpen ? ready : isPremium ? premium : coming,
                Name = NameOf(number, isPremium),
                Children =
                [
                    new Image(Pictures.Find(reward.Picture))
                    {
                        Dock = Dock.TopCentre, Position = new(0, -8), Size = new(96), PassesPointer = true,
                        Tint = Colour.White.With(isTaken ? 0.45f : 1)
                    },
                    new Label(Localization.Number(reward.Count))
                    {
                        Dock = Dock.BottomCentre, Position = new(0, 7), Style = Theme.Number with { Size = 22 },
                        Tint = Colour.White.With(isTaken ? 0.6f : 1)
                    },
                    new Image(isTaken ? Icons.Check : Icons.Lock)
                    {
                        Dock = Dock.TopRight, Position = new(-8, -8), Size = new(24), PassesPointer = true,
                        IsActive = isTaken || isPremium && !hasTicket
                    },
                    new NewsBadge(isOpen ? -1 : 0),
                ],
            };
            if (isOpen)
                tile.Clicked = () => claim(isPremium, this.Below<Button>().First(one => one.Name == NameOf(taken, isPremium)));
            return tile;
        }
    }

    static string NameOf(int number, bool isPremium) => $"step {number + 1}{(isPremium ? " premium" : "")}";

    static float Middle(int number) => 10 + (wide + gap) * number + wide / 2;

    /// <summary>Begins where the player is, with the last rewards still in sight.</summary>
    sealed class Opening : Component
    {
        public required int First { get; init; }

        protected override void Started()
        {
            var track = (TournamentGlobalRewards)Object;
            track.Place = new((wide + gap) * First / Math.Max(1, track.Content.Width - track.Width), 1);
        }
    }

    sealed class Road(TournamentGlobalRewards track, int count) : Element
    {
        protected override void Paint(Brush brush)
        {
            var area = Area;
            brush.Surface(area with { X = area.X + Middle(0), Width = Middle(count - 1) - Middle(0) }, line, Colour.White);
            if (track.at > 0)
                brush.Surface(area with
                {
                    X = area.X + Middle(0), Width = Math.Min(Middle(count - 1), Middle(track.at - 1) + (wide + gap) * 0.4f) - Middle(0)
                }, done, Colour.White);
        }
    }
}
