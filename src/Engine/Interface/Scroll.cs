using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A view on content that is larger than itself; moved by dragging, by the wheel, by its bar and by code.</summary>
public class Scroll : Element
{
    const float wheelStep = 90, stops = 4, shade = 18;

    readonly Thumb bar;
    Element content;
    bool isVertical = true, isHorizontal;
    Vector2 toGo, told, held, grabbed, began;
    Pointer? holder;

    public Scroll()
    {
        Clips = true;
        content = PutPart(new Element());
        bar = PutPart(new Thumb(this));
        EachFrame(() => Run(Clock.RealDelta));
        Settle(content);
    }

    /// <summary>Code may place and size it; its y grows while scrolling down.</summary>
    public Element Content
    {
        get => content;
        set
        {
            content.DestroyNow();
            content = PutPart(value);
            content.SendToBack();
            Settle(value);
        }
    }

    public bool IsVertical { get => isVertical; set { isVertical = value; Settle(content); } }
    public bool IsHorizontal { get => isHorizontal; set { isHorizontal = value; Settle(content); } }

    /// <summary>False takes it from the player; code can still move the content.</summary>
    public bool IsUsable { get; set; } = true;
    public bool HasInertia { get; set; } = true;
    public bool HasBar { get; set; } = true;

    /// <summary>Darkens the ends beyond which there is more.</summary>
    public bool HasShade { get; set; } = true;

    /// <summary>How far a notch of the wheel goes, compared with the usual.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>Where the view is, from (0, 0) at the left and bottom to (1, 1) at the right and top.</summary>
    public Vector2 Place
    {
        get
        {
            var (at, most) = (Offset, Range);
            return new(most.X > 0 ? at.X / most.X : 0, most.Y > 0 ? 1 - at.Y / most.Y : 1);
        }
        set
        {
            var most = Range;
            (Velocity, toGo) = (Vector2.Zero, Vector2.Zero);
            Offset = new(Math.Clamp(value.X, 0, 1) * most.X, (1 - Math.Clamp(value.Y, 0, 1)) * most.Y);
            Report();
        }
    }

    /// <summary>Takes the place of an older view of the same things: whoever has scrolled there stays where he was.</summary>
    public void GoOnFrom(Scroll older)
    {
        Offset = Vector2.Clamp(older.Offset, Vector2.Zero, Range);
        Report();
    }

    /// <summary>Something new comes at the upper or the lower end. Whoever is there sees it; whoever reads further back isn't disturbed.</summary>
    public void Lengthen(Action add, bool atTop, bool follows = false)
    {
        const float near = 30;
        var (at, most, height) = (Offset.Y, Range.Y, content.Height);
        add();
        if (follows || (atTop ? at : most - at) < near)
            Place = new(Place.X, atTop ? 1 : 0);
        else if (atTop)
            content.Position += new Vector2(0, content.Height - height);
    }

    /// <summary>How fast the content moves, in units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>The content moved, by whomever; with <see cref="Place"/>.</summary>
    public Action<Vector2>? Changed { get; set; }

    /// <summary>Moves as little as needed to show an element of the content.</summary>
    public void Show(Element element, bool atOnce = false)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        element.Corners(corners);
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        foreach (var corner in corners)
            (min, max) = (Vector2.Min(min, FromScreen(corner)), Vector2.Max(max, FromScreen(corner)));
        var view = Inside;
        var by = Vector2.Zero;
        if (isVertical)
            by.Y = max.Y > view.Max.Y ? view.Max.Y - max.Y : min.Y < view.Y ? view.Y - min.Y : 0;
        if (isHorizontal)
            by.X = min.X < view.X ? min.X - view.X : max.X > view.Max.X ? max.X - view.Max.X : 0;
        toGo = atOnce ? Vector2.Zero : by;
        if (atOnce)
            Offset += by;
    }

    /// <summary>How far the view has gone from the upper left, right and down.</summary>
    Vector2 Offset
    {
        get
        {
            // The content's place brings the view's own up to date, so it is asked first.
            var (area, place, view) = (content.Area, content.Transform.LocalPosition, Inside);
            return new(view.X + content.Margin.Left - place.X - area.X * content.Scale.X,
                place.Y + area.Max.Y * content.Scale.Y + content.Margin.Top - view.Max.Y);
        }
        set
        {
            var by = value - Offset;
            content.Position += new Vector2(isHorizontal ? -by.X : 0, isVertical ? by.Y : 0);
        }
    }

    Vector2 Range => Vector2.Max(Vector2.Zero, content.Size * content.Scale + content.Margin.Total - Inside.Size);

    /// <summary>Content that nobody placed hangs from the top, or from the left.</summary>
    void Settle(Element content)
    {
        if (content.Dock == Dock.Centre || content.Dock == Dock.TopStrip || content.Dock == Dock.LeftStrip || content.Dock == Dock.TopLeft)
            content.Dock = !isHorizontal ? Dock.TopStrip : !isVertical ? Dock.LeftStrip : Dock.TopLeft;
    }

    private protected override Vector2 Measure(float room) => content.Preferred(room - content.Margin.Width) + content.Margin.Total;
    private protected override bool IsSolid => true;

    // ---- the player

    /// <summary>What can't be moved leaves wheel and drag to a view around it.</summary>
    internal override bool Hears(Heard what) =>
        IsUsable && what is Heard.BeginDrag or Heard.Drag or Heard.EndDrag or Heard.Wheel && (isVertical && Range.Y > 1 || isHorizontal && Range.X > 1)
        || base.Hears(what);

    internal override void Hear(Heard what, Pointer pointer)
    {
        base.Hear(what, pointer);
        if (!IsUsable)
            return;
        var at = FromScreen(pointer.Position);
        switch (what)
        {
            case Heard.BeginDrag:
                var way = pointer.Position - pointer.PressedAt;
                if (isVertical != isHorizontal && MathF.Abs(way.Y) > MathF.Abs(way.X) != isVertical && Outer() is { } outer)
                {
                    Pointers.HandOver(pointer, outer);
                    return;
                }
                holder = pointer;
                grabbed = FromScreen(pointer.PressedAt);
                began = Offset;
                held = Offset;
                (Velocity, toGo) = (Vector2.Zero, Vector2.Zero);
                break;
            case Heard.Drag when holder == pointer:
                var most = Range;
                var to = began + (at - grabbed) * new Vector2(-1, 1);
                Offset = new(Stretched(to.X, most.X, Inside.Width), Stretched(to.Y, most.Y, Inside.Height));
                Report();
                break;
            case Heard.EndDrag when holder == pointer:
                holder = null;
                if (!HasInertia)
                    Velocity = Vector2.Zero;
                break;
            case Heard.Wheel:
                if (!isVertical && pointer.Wheel.X == 0 && Outer() is { } around)
                {
                    around.Hear(what, pointer);
                    return;
                }
                var turned = isVertical ? new Vector2(pointer.Wheel.X, -pointer.Wheel.Y) : new(pointer.Wheel.X - pointer.Wheel.Y, 0);
                Velocity = Vector2.Zero;
                toGo = Vector2.Clamp(Offset + toGo + turned * wheelStep * Sensitivity, Vector2.Zero, Range) - Offset;
                break;
        }
    }

    Scroll? Outer()
    {
        var outer = Parent?.Above<Scroll>();
        while (outer is not null && (!outer.IsUsable || outer.isVertical == isVertical && outer.isHorizontal == isHorizontal))
            outer = outer.Parent?.Above<Scroll>();
        return outer;
    }

    /// <summary>Beyond the ends the content follows less and less.</summary>
    static float Stretched(float at, float most, float view)
    {
        var over = at < 0 ? -at : at - most;
        if (over <= 0)
            return at;
        over = view * (1 - 1 / (over * 0.55f / Math.Max(1, view) + 1));
        return at < 0 ? -over : most + over;
    }

    // ---- each frame

    void Run(float seconds)
    {
        if (seconds <= 0)
            return;
        var (at, most) = (Offset, Range);
        if (holder is not null)
        {
            // What the hand did last counts most.
            Velocity = Vector2.Lerp(Velocity, (at - held) * new Vector2(-1, 1) / seconds, Math.Min(1, seconds * 14));
            held = at;
            return;
        }
        if (Pointers.Hold(this))
        {
            Velocity = Vector2.Zero;
            return;
        }
        if (toGo == Vector2.Zero && Velocity == Vector2.Zero && at == Vector2.Clamp(at, Vector2.Zero, most))
        {
            Report();
            return;
        }
        if (toGo != Vector2.Zero)
        {
            var step = toGo * (1 - MathF.Exp(-14 * seconds));
            toGo -= step;
            if (toGo.LengthSquared() < 0.1f)
                (step, toGo) = (step + toGo, Vector2.Zero);
            Offset = at + step;
        }
        else
            Offset = new(Coast(at.X, most.X, -Velocity.X, seconds), Coast(at.Y, most.Y, Velocity.Y, seconds));
        Velocity = Velocity.LengthSquared() < 16 ? Vector2.Zero
            : Velocity * MathF.Exp(-stops * seconds) * new Vector2(at.X < 0 || at.X > most.X ? 0.6f : 1,
            at.Y < 0 || at.Y > most.Y ? 0.6f : 1);
        Report();
    }

    /// <summary>Runs out, and comes back from beyond an end.</summary>
    static float Coast(float at, float most, float speed, float seconds)
    {
        at += speed * seconds;
        var end = Math.Clamp(at, 0, most);
        return MathF.Abs(at - end) < 0.3f ? end : end + (at - end) * MathF.Exp(-12 * seconds);
    }

    void Report()
    {
        var at = Offset;
        if (Vector2.DistanceSquared(at, told) < 1e-4f)
            return;
        told = at;
        Tell(Changed, Place);
    }

    /// <summary>A shade at each end beyond which there is more.</summary>
    protected internal override void PaintOver(Brush brush)
    {
        if (!HasShade)
            return;
        var (area, at, most) = (Area, Offset, Range);
        if (isVertical)
        {
            // Only where there are rows, not on the wall beside them.
            var (left, wide) = (area.X + content.Padding.Left, area.Width - content.Padding.Width);
            Shade(at.Y, new(left, area.Max.Y - shade, wide, shade), Theme.ShadeDown);
            Shade(most.Y - at.Y, new(left, area.Y, wide, shade), Theme.ShadeUp);
        }
        if (isHorizontal)
        {
            Shade(at.X, area with { Width = shade }, Theme.ShadeRight);
            Shade(most.X - at.X, new(area.Max.X - shade, area.Y, shade, area.Height), Theme.ShadeLeft);
        }

        void Shade(float hidden, Area strip, Surface surface)
        {
            if (hidden > 1)
                brush.Surface(strip, surface, Colour.White.With(Math.Min(1, hidden / 30)));
        }
    }

    /// <summary>The bar at the side: shows where the view is, and can be dragged.</summary>
    sealed class Thumb : Element
    {
        const float thickness = 6;
        readonly Scroll scroll;
        Vector2 grabbed;

        internal Thumb(Scroll scroll)
        {
            this.scroll = scroll;
            (Dock, Width) = (Dock.RightStrip, 14);
            DragBegan = pointer => grabbed = new(FromScreen(pointer.Position).Y, scroll.Place.Y);
            Dragged = pointer => scroll.Place = new(scroll.Place.X,
                Math.Clamp(grabbed.Y + (FromScreen(pointer.Position).Y - grabbed.X) / Math.Max(1, Area.Height - Length), 0, 1));
        }

        bool IsNeeded => scroll is { HasBar: true, isVertical: true, IsUsable: true } && scroll.Range.Y > 1;
        float Length => Math.Max(36, Area.Height * scroll.Inside.Height / Math.Max(1, scroll.content.Height));

        internal override bool Hears(Heard what) => IsNeeded && base.Hears(what);

        protected internal override void Paint(Brush brush)
        {
            if (!IsNeeded)
                return;
            var (area, length) = (Area, Length);
            var at = area.Y + Math.Clamp(scroll.Place.Y, 0, 1) * (area.Height - length);
            brush.Surface(new(area.Max.X - thickness - 2, at, thickness, length), Theme.Thumb, Shade);
        }
    }
}
