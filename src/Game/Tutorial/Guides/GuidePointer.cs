using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>Points at one thing. Only that can be pressed; a glove shows how, again and again, until it has been done.</summary>
public sealed class GuidePointer : Pane
{
    const float rests = 0.75f, moves = 0.9f, goes = 0.3f, whole = rests + moves + rests + goes;
    const float thick = 2600, corner = 24, rim = 5;

    static readonly Colour gold = 0xFFD640;
    static readonly Vector2 margin = new(15);

    /// <summary>The tip of the finger lies at the upper left.</summary>
    internal static readonly Icon Glove = Icons.Thing(
        new(0x5FA8EE, Box(30, 2, 56, 12, 3).Turn(-14)),
        new(0xFFFFFF, Stroke(13, 12, 54, 30, 28).Add(Disc(38, 24, 15), Stroke(10, 30, 14, 18, 20), Stroke(10, 40, 36, 47, 40))),
        new(0xD4DCEE, Stroke(2.2, 38, 33, 46, 20).Add(Stroke(2.2, 32, 27, 40, 16))));

    /// <summary>From the right edge of a wide button.</summary>
    const float besideWord = 66;

    readonly Func<Vector2>? to;
    readonly Element target;
    readonly Image hand;
    readonly Element[] walls;
    readonly Element spot, light;

    /// <summary>It stands still: nobody could get back what he has scrolled out of sight.</summary>
    readonly Scroll? list;

    /// <param name="to">Where the target is to be pulled, in pixels; null for something that is only pressed.</param>
    public GuidePointer(Element target, Func<Vector2>? to = null) : base("pointer")
    {
        (this.target, this.to) = (target, to);
        Dock = Dock.Fill;
        Order = 400;
        PassesPointer = false;
        walls = [.. Enumerable.Range(0, 4).Select(_ => new Element
        {
            CatchesPointer = true, Pivot = default, Anchor = Anchor.At(0, 0), Clicked = () => Beside?.Invoke(),
        })];
        Children =
        [
            .. walls,
            new Element { Name = "what the glove shows", PassesPointer = true, Pivot = default, Anchor = Anchor.At(0, 0) }.As(out light),
            new Element
            {
                Size = new(110), PassesPointer = true, IsActive = to is not null,
                Back = new() { Fill = gold.With(0.3f), Corner = 55, Edge = gold, EdgeWidth = 6 },
            }.As(out spot),
            new Image(Glove) { Size = new(74), PassesPointer = true, Pivot = new(0.16f, 0.86f) }.As(out hand),
        ];
        this.AlphaTo(1, 0.25f);
        EachFrame(Show);
        list = target.Above<Scroll>();
        WhileSeen(() => { }, () => list?.IsUsable = true);
    }

    /// <summary>The one thing that can be pressed.</summary>
    public Element Target => target;

    /// <summary>It is to be pulled somewhere.</summary>
    public bool IsPulled => to is not null;

    /// <summary>The player has pressed something else.</summary>
    public event Action? Beside;

    /// <summary>What is lit, with some room around the target, as far as the window has it.</summary>
    Area Hole => Around(this, target, margin);

    /// <summary>What stands on the target reaches over it by so much, and is lit and free too.</summary>
    public float Headroom { get; init; }

    Area Lit => new(Hole.X, Hole.Y, Hole.Width, Hole.Height + Headroom);

    static Area Around(Element page, Element target, Vector2 room)
    {
        var (min, max, edge) = (page.FromScreen(target.ToScreen(target.Area.Min)), page.FromScreen(target.ToScreen(target.Area.Max)), new Vector2(rim));
        var from = Vector2.Min(min, Vector2.Max(min - room, page.Area.Min + edge));
        var to = Vector2.Max(max, Vector2.Min(max + room, page.Area.Max - edge));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    protected override void Paint(Brush brush)
    {
        if (target.IsSeen)
            Light(brush, Lit);
    }

    internal static void Light(Brush brush, Element page, Element target) => Light(brush, Around(page, target, margin));

    /// <summary>Dark around the hole, and a golden rim that beats.</summary>
    static void Light(Brush brush, Area hole)
    {
        var beat = 0.5f + 0.5f * MathF.Sin((float)Clock.Real * 5);
        Frame(thick, thick, Theme.Ground.With(0.5f));
        Frame(rim, rim, gold);
        Frame(9 + beat * 8, 4, gold.With(0.7f * (1 - beat)));

        void Frame(float away, float width, Colour colour) => brush.Surface(
            new(hole.X - away, hole.Y - away, hole.Width + 2 * away, hole.Height + 2 * away),
            new() { Fill = Colour.Clear, Corner = corner + away, Edge = colour, EdgeWidth = width }, Colour.White);
    }

    void Show()
    {
        list?.IsUsable = false;
        // The light goes with its target, and so does the wall around it.
        foreach (var part in Children)
            part.SetActive(target.IsSeen && (part != spot || to is not null));
        if (!target.IsSeen)
            return;
        var (hole, open, area) = (Hole, Around(this, target, default), Area);
        open = new(open.X, open.Y, open.Width, open.Height + Headroom);
        Wall(0, area.X, open.Max.Y, area.Width, area.Max.Y - open.Max.Y);
        Wall(1, area.X, area.Y, area.Width, open.Y - area.Y);
        Wall(2, area.X, open.Y, open.X - area.X, open.Height);
        Wall(3, open.Max.X, open.Y, area.Max.X - open.Max.X, open.Height);
        (light.Position, light.Size) = (new Vector2(hole.X, hole.Y) - area.Min, Lit.Size);

        // Not on a face, nor on a name or a wide button's word.
        var from = hole.Centre + new Vector2(Math.Max(hole.Width * 0.42f, hole.Width / 2 - besideWord), 0);
        from.X = Math.Min(from.X, area.Max.X - hand.Width); // seen whole
        hand.Angle = from.Y - area.Y < hand.Height ? 90 : 0; // at the window's foot it comes from above
        if (to is null)
            Tap(from);
        else
            Pull(from, FromScreen(to()));

        void Wall(int number, float x, float y, float wide, float high)
        {
            walls[number].Position = new Vector2(x, y) - area.Min;
            walls[number].Size = new(Math.Max(0, wide), Math.Max(0, high));
        }
    }

    void Tap(Vector2 at) => hand.Position = at + new Vector2(8, -8) * (0.5f + 0.5f * MathF.Sin((float)Clock.Real * 6));

    /// <summary>To a ring that lies on the ground.</summary>
    void Pull(Vector2 from, Vector2 goal)
    {
        var time = (float)(Clock.Real % whole);
        spot.Position = goal;
        spot.Scale = new Vector2(1, 0.64f) * (1 + 0.07f * MathF.Sin((float)Clock.Real * 5));
        hand.Position = Vector2.Lerp(from, goal, Motion.Eased(Math.Clamp((time - rests) / moves, 0, 1), Ease.InOut));
        hand.Alpha = Math.Clamp(Math.Min(time / 0.2f, (whole - time) / goes), 0, 1);
        hand.Scale = new(time > rests * 0.6f && time < rests + moves + 0.2f ? 0.88f : 1);
    }
}
