using System.Numerics;

namespace Ruckus.Engine;

/// <summary>How <see cref="Element.Aspect"/> is held.</summary>
public enum AspectRule { None, HeightFollowsWidth, WidthFollowsHeight, FitInside, FillAround }

/// <summary>
/// Where an element stands. A change only marks what it concerns; places and sizes are worked out when they are next read or drawn,
/// so what is read here always holds, also right after a change.
/// </summary>
public partial class Element : ILayout
{
    /// <summary>For <see cref="Width"/> and <see cref="Height"/>: as large as the content, or as the anchors stretch it.</summary>
    public const float Auto = float.NaN;

    static bool isLaying;
    static int pass, changes;

    Vector2 position, size, pivot = new(0.5f, 0.5f), minSize, maxSize = new(float.PositiveInfinity);
    float width = Auto, height = Auto, aspect, grow;
    Anchor anchor = Anchor.Centre;
    Sides margin, padding;
    AspectRule aspectRule;
    Align? ownAlign;
    bool isFree;

    bool isStale = true;
    int laidIn = -1, measuredIn = -1, measuredPass, settledAt = -1;
    float measuredFor = float.NaN;
    Vector2 measured;

    // ---- what it should be

    /// <summary>Anchor and pivot in one.</summary>
    public Dock Dock { get => new(anchor, pivot); set => (Anchor, Pivot) = (value.Anchor, value.Pivot); }
    public Anchor Anchor { get => anchor; set => Change(ref anchor, value); }

    /// <summary>
    /// The point that <see cref="Position"/> places, and about which the element
    /// turns and grows. Changing it shifts the picture, not the position.
    /// </summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>The pivot's distance from the anchor, or from where a row, column or grid puts it.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            var by = value - position;
            position = value;
            Transform.Shift(new(by, 0));
        }
    }

    public Vector2 Size { get { Settle(); return size; } set => (Width, Height) = (value.X, value.Y); }
    public float Width { get { Settle(); return size.X; } set => Change(ref width, value); }
    public float Height { get { Settle(); return size.Y; } set => Change(ref height, value); }
    public Vector2 MinSize { get => minSize; set => Change(ref minSize, value); }
    public Vector2 MaxSize { get => maxSize; set => Change(ref maxSize, value); }

    /// <summary>Kept free around the element.</summary>
    public Sides Margin { get => margin; set => Change(ref margin, value); }

    /// <summary>Kept free inside, around the children.</summary>
    public Sides Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Width divided by height, held as <see cref="AspectRule"/> says.</summary>
    public float Aspect { get => aspect; set => Change(ref aspect, value); }
    public AspectRule AspectRule { get => aspectRule; set => Change(ref aspectRule, value); }

    /// <summary>Share of the room that a row or column has left over.</summary>
    public float Grow { get => grow; set => Change(ref grow, value); }

    /// <summary>Where it stands across its row or column, if not where the others do.</summary>
    public Align? OwnAlign { get => ownAlign; set => Change(ref ownAlign, value); }

    /// <summary>Placed by its anchors, also inside of a row, column or grid.</summary>
    public bool IsFree { get => isFree; set => Change(ref isFree, value); }

    public Vector2 Scale
    {
        get => new(Transform.LocalScale.X, Transform.LocalScale.Y);
        set => Transform.LocalScale = new(value, 1);
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => Transform.LocalEuler.Z;
        set => Transform.LocalRotation = Turn.Euler(0, 0, value);
    }

    // ---- where it is

    /// <summary>The size the content asks for.</summary>
    public Vector2 PreferredSize { get { Settle(); return Preferred(float.PositiveInfinity); } }

    /// <summary>The rectangle in the element's own units, around its pivot.</summary>
    public Area Area { get { Settle(); return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y); } }

    /// <summary>Where the pivot is on the screen, in pixels from the lower left corner.</summary>
    public Vector2 ScreenPosition
    {
        get => new(Transform.Position.X, Transform.Position.Y);
        set => Transform.Position = new(value, Transform.Position.Z);
    }

    /// <summary>Lower left, upper left, upper right, lower right, in pixels.</summary>
    public void Corners(Span<Vector2> corners)
    {
        var area = Area;
        corners[0] = ToScreen(area.Min);
        corners[1] = ToScreen(new(area.X, area.Y + area.Height));
        corners[2] = ToScreen(area.Max);
        corners[3] = ToScreen(new(area.X + area.Width, area.Y));
    }

    /// <summary>From a point of this element, in its units around the pivot, to the window.</summary>
    public Vector2 ToScreen(Vector2 local)
    {
        var point = Transform.ToWorld(new(local, 0));
        return Canvas is { EyeDistance: > 0 } canvas ? canvas.Project(point) : new(point.X, point.Y);
    }

    /// <summary>From a point of the window to this element's units, around its pivot.</summary>
    public Vector2 FromScreen(Vector2 pixels) => FromScreen(pixels, Canvas);

    Vector2 FromScreen(Vector2 pixels, Canvas? canvas)
    {
        var world = Transform.World;
        if (canvas is { EyeDistance: > 0 })
            return canvas.Reach(pixels, world);
        float x = pixels.X - world.M41, y = pixels.Y - world.M42, whole = world.M11 * world.M22 - world.M12 * world.M21;
        return whole == 0 ? new(float.PositiveInfinity) : new((x * world.M22 - y * world.M21) / whole, (y * world.M11 - x * world.M12) / whole);
    }

    public bool Holds(Vector2 pixels) => Holds(pixels, Canvas);
    internal bool Holds(Vector2 pixels, Canvas? canvas) => Area.Holds(FromScreen(pixels, canvas));

    // ---- working it out

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Relayout();
    }

    /// <summary>Size or content have changed: everything from here up to the canvas may have to move.</summary>
    private protected void Relayout()
    {
        changes++;
        for (var at = this; at is not null && !at.isStale; at = at.Parent)
            at.isStale = true;
    }

    bool IsStale => isStale || laidIn != Texts.Language;

    /// <summary>Whether nothing from here up to the canvas waits for its place. It is asked all the time, and mostly nothing has changed since.</summary>
    bool IsSettled()
    {
        if (IsStale)
            return false;
        if (settledAt != changes && Parent?.IsSettled() != false)
            settledAt = changes;
        return settledAt == changes;
    }

    internal void Settle()
    {
        if (isLaying || IsSettled())
            return;
        Element? stale = null;
        for (var at = this; at is not null; at = at.Parent)
            if (at.IsStale)
                stale = at;
        isLaying = true;
        pass++;
        try
        {
            // A hidden part is left alone until it is shown, or asked, as here.
            if (stale!.Parent is { } parent)
                parent.Arrange();
            else
                stale.ArrangeAsRoot();
            if (IsStale)
                ArrangeHidden(stale);
        }
        finally
        {
            isLaying = false;
        }
    }

    /// <summary>Lays out what is on the way down to this element.</summary>
    void ArrangeHidden(Element from)
    {
        if (!ReferenceEquals(this, from))
            Parent!.ArrangeHidden(from);
        if (IsStale)
            PlaceIn(Parent!.Inside);
    }

    private protected virtual void ArrangeAsRoot() => PlaceAt(Vector2.Zero, Preferred(float.PositiveInfinity));

    /// <summary>Where children may stand: on the face, not on the lip below it.</summary>
    private protected Area Inside => new(
        padding.Left - pivot.X * size.X, padding.Bottom + Lip - pivot.Y * size.Y,
        Math.Max(0, size.X - padding.Width), Math.Max(0, size.Y - padding.Height - Lip));

    float Lip => Face?.LipHeight ?? 0;

    /// <summary>Gives each active child its place.</summary>
    private protected virtual void Arrange()
    {
        var inside = Inside;
        foreach (var child in Elements)
            if (child.IsActive)
                child.PlaceIn(inside);
    }

    /// <summary>Stands in a room by its own anchors.</summary>
    internal void PlaceIn(Area room)
    {
        var (from, span) = (anchor.Min * room.Size, (anchor.Max - anchor.Min) * room.Size);
        var limit = room.Width > 0 ? room.Width - margin.Width : float.PositiveInfinity;
        var wanted = anchor.Min.X != anchor.Max.X ? Preferred(span.X - margin.Width, fills: true) : Preferred(limit);
        if (anchor.Min.Y != anchor.Max.Y && float.IsNaN(height))
            wanted = Bounded(wanted with { Y = span.Y - margin.Height });
        var inset = new Vector2(margin.Left * (1 - pivot.X) - margin.Right * pivot.X, margin.Bottom * (1 - pivot.Y) - margin.Top * pivot.Y);
        PlaceAt(room.Min + from + span * pivot + inset, wanted);
    }

    /// <summary>Takes exactly this rectangle.</summary>
    internal void Take(float x, float y, float width, float height) => PlaceAt(new Vector2(x, y) + new Vector2(width, height) * pivot, new(width, height));

    private protected void PlaceAt(Vector2 point, Vector2 size)
    {
        Transform.Put(new(point + position, Transform.LocalPosition.Z));
        if (size == this.size && !IsStale)
            return;
        this.size = size;
        (isStale, laidIn) = (false, Texts.Language);
        foreach (var child in Elements)
            child.isStale |= !child.IsActive;
        Arrange();
    }

    internal bool HasOwnWidth => !float.IsNaN(width);
    internal bool HasOwnHeight => !float.IsNaN(height);

    /// <summary>The size it takes in a room of so much width, which it <paramref name="fills"/> or not; its margin not counted.</summary>
    internal Vector2 Preferred(float room, bool fills = false)
    {
        var inner = Math.Min(Math.Max(float.IsNaN(width) ? room : width, minSize.X), maxSize.X);
        // Nothing changes during a pass, in which each line asks its children several times, and they ask theirs.
        if (isStale && measuredPass != pass || measuredFor != inner || measuredIn != Texts.Language)
            (measuredFor, measuredIn, measuredPass, measured) =
                (inner, Texts.Language, pass, Measure(inner - padding.Width) + padding.Total + new Vector2(0, Lip));
        return Bounded(new(!float.IsNaN(width) ? width : fills ? room : measured.X, float.IsNaN(height) ? measured.Y : height));
    }

    /// <summary>The size of the content in a room of so much width.</summary>
    private protected virtual Vector2 Measure(float room)
    {
        var most = Vector2.Zero;
        foreach (var child in Elements)
            if (child.IsActive)
                most = Vector2.Max(most, child.Preferred(room - child.margin.Width) + child.margin.Total);
        return most;
    }

    Vector2 Bounded(Vector2 wanted)
    {
        var size = Vector2.Max(Vector2.Zero, Vector2.Clamp(wanted, minSize, maxSize));
        if (aspect <= 0)
            return size;
        return aspectRule switch
        {
            AspectRule.HeightFollowsWidth => size with { Y = size.X / aspect },
            AspectRule.WidthFollowsHeight => size with { X = size.Y * aspect },
            AspectRule.FitInside => new(Math.Min(size.X, size.Y * aspect), Math.Min(size.Y, size.X / aspect)),
            AspectRule.FillAround => new(Math.Max(size.X, size.Y * aspect), Math.Max(size.Y, size.X / aspect)),
            _ => size,
        };
    }

    void ILayout.Settle() => Settle();
    void ILayout.Moved(Vector3 by) => position += new Vector2(by.X, by.Y);

    void ILayout.ChildrenChanged()
    {
        children = null;
        Stage.Forget();
        Relayout();
    }

    void ILayout.Shown()
    {
        isStale = true;
        changes++;
        Stage.Forget();
        Parent?.Relayout();
    }
}

/// <summary>What a transform tells and asks when a layout decides its place.</summary>
interface ILayout
{
    /// <summary>Brings places and sizes up to date before one is read.</summary>
    void Settle();

    /// <summary>Someone has set the transform's place.</summary>
    void Moved(Vector3 by);

    /// <summary>A child came, went, or changed its order.</summary>
    void ChildrenChanged();

    /// <summary>The object was switched on or off.</summary>
    void Shown();
}
