using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// An open book whose leaves can be taken by a corner. The leaf folds and follows the pointer wherever it goes; let go, it falls to the nearer side.
/// </summary>
public sealed class HeroBook : Element
{
    const float falls = 0.15f, follows = 10, turns = 0.7f;

    static readonly Vector2 page = new(HeroBookPage.Wide, HeroBookPage.Tall);

    readonly HeroBookPage leftNext, rightNext, front, back;
    readonly Stencil lying, flap;
    readonly FoldShade shade;
    HeroPageContent[] bookPages = [];
    Vector2 follow;
    FlipMode mode;
    Movement? moving;
    Pointer? hand;
    float swung;

    public HeroBook()
    {
        Size = page with { X = 2 * page.X };
        Dock = Dock.Centre;
        PassesPointer = false;
        Children =
        [
            Laid(new HeroBookPage(isLeft: true), isLeft: true).As(out leftNext), Laid(new HeroBookPage(isLeft: false), isLeft: false).As(out rightNext),
            new Stencil { Size = Size, Children = [new HeroBookPage(isLeft: false).As(out front)] }.As(out lying),
            new FoldShade { Size = Size, IsActive = false }.As(out shade),
            new Stencil { Size = Size, Children = [new HeroBookPage(isLeft: true, shadow: 18).As(out back)] }.As(out flap),
            HotSpot("left page", Dock.LeftStrip, FlipMode.LeftToRight),
            HotSpot("right page", Dock.RightStrip, FlipMode.RightToLeft),
        ];
        EachFrame(() => Run(Clock.RealDelta));
        Rest();
    }

    /// <summary>The page at the right. Its neighbour at the left is the one before it.</summary>
    public int currentPage { get; private set; } = 2;
    public int TotalPageCount => bookPages.Length;
    public bool CanFlipRight => currentPage < TotalPageCount - 2;
    public bool CanFlipLeft => currentPage > 2;

    /// <summary>No leaf is in motion.</summary>
    public bool EndOfLeafing { get; private set; } = true;

    /// <summary>A leaf is held, by the player or by code.</summary>
    public bool pageDragging { get; private set; }

    /// <summary>Whether the player can take hold of leaves.</summary>
    public bool interactable { get; set; } = true;

    /// <summary>A leaf has been taken: 1 for the right one, −1 for the left one.</summary>
    public Action<int>? PageGrab { get; set; }

    /// <summary>The leaf falls back to where it came from.</summary>
    public Action? ReleaseSamePage { get; set; }

    /// <summary>A leaf has gone over and lies still.</summary>
    public Action<int>? PageChange { get; set; }

    public void Open(HeroPageContent[] pages)
    {
        (bookPages, currentPage) = (pages, 2);
        Rest();
    }

    static HeroBookPage Laid(HeroBookPage page, bool isLeft)
    {
        (page.Pivot, page.Position) = (new(isLeft ? 1 : 0, 0.5f), default);
        return page;
    }

    Element HotSpot(string name, Dock dock, FlipMode way) => new(name)
    {
        Dock = dock, Width = page.X,
        Pressed = pointer =>
        {
            if (!interactable || !(IsInvited ? way == FlipMode.RightToLeft : EndOfLeafing && Take(way)))
                return;
            (hand, IsInvited) = (pointer, false);
            PageGrab?.Invoke(way == FlipMode.RightToLeft ? 1 : -1);
        },
        Released = pointer =>
        {
            if (hand != pointer)
                return;
            hand = null;
            ReleasePage();
        },
    };

    // ---- a leaf in motion

    /// <summary>The next leaf's corner swings a little, so that everybody sees that it can be taken.</summary>
    public bool IsInvited { get; private set; }

    public void Invite()
    {
        if (EndOfLeafing && Take(FlipMode.RightToLeft))
            (IsInvited, swung) = (true, 0);
    }

    /// <returns>There is a leaf to be taken.</returns>
    bool Take(FlipMode way)
    {
        var isOn = way == FlipMode.RightToLeft;
        if (!(isOn ? CanFlipRight : CanFlipLeft))
            return false;
        EndOfLeafing = false;
        pageDragging = true;
        mode = way;
        follow = PageFold.RestOf(page, way);
        var from = isOn ? rightNext : leftNext;
        // What lies there goes over, and what comes next is seen below it.
        front.SetPage(from.pageContent);
        back.SetPage(bookPages[currentPage + (isOn ? 1 : -2)]);
        from.SetPage(bookPages[currentPage + (isOn ? 2 : -3)]);
        Laid(front, !isOn);
        front.IsLeft = !isOn;
        back.IsLeft = isOn;
        back.Pivot = new(isOn ? 0 : 1, 0);
        foreach (var part in (Element[])[lying, flap, shade])
            part.SetActive(true);
        Fold();
        return true;
    }

    void Fold()
    {
        var fold = PageFold.Of(page, mode, follow);
        var rest = PageFold.RestOf(page, mode);
        lying.Shape = flap.Shape = Beyond(fold, rest);
        shade.Set(fold, rest, page);
        (back.Position, back.Angle) = (fold.Corner, 2 * fold.Angle - 180);
    }

    /// <summary>All that lies on the spine's side of the fold.</summary>
    static Vector2[] Beyond(PageFold fold, Vector2 rest)
    {
        const float far = 3000;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fold.Angle));
        Vector2 along = new Vector2(cos, sin) * far, aside = new Vector2(-sin, cos) * far;
        if (aside.X * rest.X > 0)
            aside = -aside;
        return [fold.Foot - along, fold.Foot + along, fold.Foot + along + aside, fold.Foot - along + aside];
    }

    public void ReleasePage()
    {
        if (!pageDragging)
            return;
        (pageDragging, IsInvited) = (false, false);
        var (rest, corner) = (PageFold.RestOf(page, mode), PageFold.Of(page, mode, follow).Corner);
        var other = rest with { X = -rest.X };
        var isBack = Vector2.Distance(corner, rest) < Vector2.Distance(corner, other);
        if (isBack)
            ReleaseSamePage?.Invoke();
        Pull(isBack ? rest : other, isBack ? Rest : Flip);
    }

    void Pull(Vector2 to, Action done)
    {
        var from = follow;
        moving = this.Animate(falls, share =>
        {
            follow = Vector2.Lerp(from, to, share);
            Fold();
        }, Ease.Linear, done);
    }

    void Flip()
    {
        var by = mode == FlipMode.RightToLeft ? 1 : -1;
        currentPage += 2 * by;
        Rest();
        SoundManager.PlaySound(SoundType.DECK_CARD_RETURN_BACK);
        PageChange?.Invoke(by);
    }

    void Rest()
    {
        leftNext.SetPage(bookPages.ElementAtOrDefault(currentPage - 1));
        rightNext.SetPage(bookPages.ElementAtOrDefault(currentPage));
        foreach (var part in (Element[])[lying, flap, shade])
            part.SetActive(false);
        EndOfLeafing = true;
        pageDragging = false;
        IsInvited = false;
        hand = null;
    }

    // ---- turned by buttons

    /// <summary>Turns a leaf by itself, and with it the book is at that page, however far away it was.</summary>
    public bool FlipToPage(int target)
    {
        if (target == currentPage || target < 2 || target > TotalPageCount - 2 || pageDragging && !IsInvited)
            return false;
        if (IsInvited)
            Rest();
        if (!EndOfLeafing)
            return false;
        var isOn = target > currentPage;
        // The pages on view stay until the leaf covers them.
        currentPage = target + (isOn ? -2 : 2);
        Take(isOn ? FlipMode.RightToLeft : FlipMode.LeftToRight);
        PageGrab?.Invoke(isOn ? 1 : -1);
        var (from, height) = (PageFold.RestOf(page, mode), page.Y * 0.45f);
        moving = this.Animate(turns, share =>
        {
            var across = 1 - 2 * share;
            follow = new(from.X * across, -page.Y / 2 + height * (1 - across * across));
            Fold();
        }, Ease.InOut, Flip);
        pageDragging = false;
        return true;
    }

    /// <summary>Closed, maybe in the middle of a turn. It lies at its first pages again.</summary>
    public void Stop()
    {
        moving?.Stop();
        currentPage = 2;
        Rest();
    }

    void Run(float seconds)
    {
        if (!pageDragging)
            return;
        swung += seconds;
        var to = IsInvited ? PageFold.RestOf(page, mode) + Swing(swung) : hand is { } pointer ? FromScreen(pointer.Position) : follow;
        follow = Vector2.Lerp(follow, to, Math.Min(1, follows * seconds));
        Fold();
    }

    /// <summary>To and fro between 50 and 100 units from the corner.</summary>
    static Vector2 Swing(float seconds) => new Vector2(-1, 0.8f) * (75 + 25 * MathF.Sin(seconds * 1.6f));

    /// <summary>The shadow of the lifted paper on the page below it.</summary>
    sealed class FoldShade : Element
    {
        const int steps = 7;
        const float wide = 64;

        PageFold fold;
        Vector2 along, aside;
        float strength;

        internal FoldShade() => PassesPointer = true;

        internal void Set(PageFold fold, Vector2 rest, Vector2 page)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fold.Angle));
            this.fold = fold;
            along = new(cos, sin);
            aside = new(-sin, cos);
            if (Vector2.Dot(rest - fold.Foot, aside) < 0)
                aside = -aside;
            // None while the leaf lies flat, on either side.
            strength = Math.Min(1, Math.Min(Vector2.Distance(fold.Corner, rest), Vector2.Distance(fold.Corner, rest with { X = -rest.X })) / 120);
        }

        protected override void Paint(Brush brush)
        {
            var area = Area;
            var cut = brush.Cut([area.Min, new(area.X, area.Max.Y), area.Max, new(area.Max.X, area.Y)]);
            Span<Vector2> strip = stackalloc Vector2[4];
            for (var step = 0; step < steps; step++)
            {
                var (near, far) = (aside * (wide * step / steps), aside * (wide * (step + 1) / steps));
                (strip[0], strip[1]) = (fold.Foot - along * 900 + near, fold.Foot + along * 900 + near);
                (strip[2], strip[3]) = (fold.Foot + along * 900 + far, fold.Foot - along * 900 + far);
                brush.Polygon(strip, new Colour(0.2f, 0.12f, 0.05f, 0.26f * strength * (1 - (float)step / steps)));
            }
            brush.Release(cut);
        }
    }
}
