using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something to be won on the way.</summary>
public sealed record TrackReward(string Picture, int Count);

/// <summary>Steps to be climbed, the first one at the foot. Each has a reward for everybody, and beside it one for those with a ticket.</summary>
public sealed class TournamentGlobalRewards : Scroll
{
    const float wide = 270, road = 60, tall = 92, gap = 10;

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

    /// <summary>Where the player has left it, if he has been here already.</summary>
    public System.Numerics.Vector2? Before { get; init; }

    /// <param name="at">Steps done so far.</param>
    /// <param name="claimed">Steps whose rewards have been taken, of everybody's and of those for a ticket.</param>
    /// <param name="claim">The player takes something that needs a ticket (true) or doesn't. What was reached first comes first.</param>
    public TournamentGlobalRewards(IReadOnlyList<(TrackReward Free, TrackReward Premium)> steps, int at, (int Free, int Premium) claimed, bool hasTicket,
        Action<bool, Button> claim)
    {
        this.at = at;
        Content = new Element
        {
            Height = steps.Count * (tall + gap) + 20, Children =
            [
                new Road(this, steps.Count) { Anchor = Anchor.Between(0.5f, 0, 0.5f, 1), Pivot = new(0.5f), Width = 18, PassesPointer = true },
                .. steps.SelectMany((step, number) => (Element[])
                [
                    Box(step.Free, number, isPremium: false), Box(step.Premium, number, isPremium: true),
                    new Label($"{number + 1}")
                    {
                        Dock = Dock.BottomCentre, Pivot = new(0.5f, 0.5f), Position = new(0, Middle(number)), Size = new(38), Align = Align.Centre,
                            Back = number < at ? reached : knot,
                        Style = Theme.Number with { Size = 19, Colour = number < at ? Theme.Ink : Colour.White, Outline = 0 },
                    },
                ]),
            ],
        };

        Add(new Opening { First = Math.Max(0, Math.Min(hasTicket ? Math.Min(claimed.Free, claimed.Premium) : claimed.Free, at) - 1) });

        Element Box(TrackReward reward, int number, bool isPremium)
        {
            var (mayTake, taken) = (!isPremium || hasTicket, isPremium ? claimed.Premium : claimed.Free);
            var (isTaken, isOpen) = (mayTake && number < taken, mayTake && number < at && number >= taken);
            var tile = new Button
            {
                Dock = Dock.BottomCentre, Pivot = new(0.5f, 0.5f), Position = new((isPremium ? 1 : -1) * (wide + road) / 2, Middle(number)),
                    Size = new(wide, tall), Back = isTaken ? gone : isOpen ? ready : isPremium ? premium : coming,
                Name = NameOf(number, isPremium),
                Children =
                [
                    new Image(Pictures.Find(reward.Picture))
                    {
                        Dock = Dock.Left, Position = new(30, 0), Size = new(84), PassesPointer = true,
                        Tint = Colour.White.With(isTaken ? 0.45f : 1)
                    },
                    new Label($"x{Localization.Number(reward.Count)}")
                    {
                        Dock = Dock.Left, Position = new(134, 0), Style = Theme.Number with { Size = 26 },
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
            else if (!mayTake)
                tile.Clicked = () =>
                {
                    tile.Refuse();
                    Hints.Tell(tile, "tournament_bonus_desc");
                };
            return tile;
        }
    }

    static string NameOf(int number, bool isPremium) => $"step {number + 1}{(isPremium ? " premium" : "")}";

    /// <summary>From the foot.</summary>
    static float Middle(int number) => 10 + (tall + gap) * number + tall / 2;

    /// <summary>Begins where the player is, with the last rewards still in sight.</summary>
    sealed class Opening : Component
    {
        public required int First { get; init; }

        protected override void Started()
        {
            var track = (TournamentGlobalRewards)Object;
            track.Place = track.Before ?? new(0, (tall + gap) * First / Math.Max(1, track.Content.Height - track.Height));
        }
    }

    sealed class Road(TournamentGlobalRewards track, int count) : Element
    {
        protected override void Paint(Brush brush)
        {
            var area = Area;
            brush.Surface(area with { Y = area.Y + Middle(0), Height = Middle(count - 1) - Middle(0) }, line, Colour.White);
            if (track.at > 0)
                brush.Surface(area with
                {
                    Y = area.Y + Middle(0), Height = Math.Min(Middle(count - 1), Middle(track.at - 1) + (tall + gap) * 0.4f) - Middle(0)
                }, done, Colour.White);
        }
    }
}
