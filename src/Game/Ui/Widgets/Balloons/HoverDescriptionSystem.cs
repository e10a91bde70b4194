using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The one label that describes things: it moves to whatever is held or pointed at, and is as wide as its text.
/// It goes when the player does something: with the next press, a drag, or Escape.
/// </summary>
public sealed class HoverDescriptionSystem : Pane
{
    const float sizePerCharacter = 10, widest = 340, edge = 8;

    // ---- from the place to the label, in units of the canvas
    const float XOffset = 0, YOffset = 10;

    readonly Label descrptionLabel;
    readonly Element backgroundSprite;

    /// <summary>What is described while the pointer rests on it; null for what is held.</summary>
    Element? by;
    float after, until, age;
    bool isNew;

    HoverDescriptionSystem() : base("hover description")
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll;
        PassesPointer = true;
        IsActive = false;
        Children =
        [
            new Element
            {
                Dock = Dock.BottomLeft, Pivot = new(0.5f, 0), Back = Theme.Popup, Padding = (10, 9),
                Children = [new Label { Align = Align.Centre, Style = Theme.Body with { Size = 16 } }.As(out descrptionLabel)],
            }.As(out backgroundSprite),
        ];
        EachFrame(Watch);
        newest.SetTarget(this);
    }

    /// <summary>The newest; knowing it doesn't keep its scene in memory.</summary>
    public static HoverDescriptionSystem? instance => newest.TryGetTarget(out var one) ? one : null;
    static readonly WeakReference<HoverDescriptionSystem?> newest = new(null);

    /// <summary>The scene's one, made when it is first wanted.</summary>
    public static HoverDescriptionSystem On(Canvas canvas) =>
        instance.OrNull() is { } known && known.Canvas == canvas ? known : canvas.Put(new HoverDescriptionSystem());

    /// <param name="position">In pixels of the window; the label stands above it.</param>
    public void ShowDescription(string text, Vector2 position, Vector2 additionalOffset = default) =>
        Show(text, position, additionalOffset, Canvas!.Width - 60);

    void Show(string text, Vector2 position, Vector2 additionalOffset, float widest)
    {
        by = null;
        after = 0;
        until = float.PositiveInfinity;
        age = 0;
        Alpha = 1;
        isNew = true;
        SetActive(true);
        descrptionLabel.Text = text;
        // Short words of wide letters need more than that.
        descrptionLabel.Width = Math.Min(widest, Math.Max(sizePerCharacter * text.Length, MathF.Ceiling(Label.WidthOf(text, descrptionLabel.Style))));
        var place = FromScreen(position + additionalOffset) - Area.Min + new Vector2(XOffset, YOffset);
        var half = backgroundSprite.Width / 2 + edge;
        backgroundSprite.Position = place with { X = Math.Clamp(place.X, half, Math.Max(half, Width - half)) };
    }

    public void HideDescription()
    {
        Alpha = 0;
        SetActive(false);
    }

    /// <summary>Above an element, or below it if there is no room; beside one that has others above and below. It goes with the element.</summary>
    internal void Describe(Element element, string text, float after, float until)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        element.Corners(corners);
        Vector2 low = Vector2.Min(corners[0], corners[2]), high = Vector2.Max(corners[0], corners[2]);
        // Whole sentences are broken into lines.
        Show(text, new((low.X + high.X) / 2, high.Y), default, widest);
        if (backgroundSprite.Position.Y + backgroundSprite.Height > Height - edge)
            Show(text, new((low.X + high.X) / 2, low.Y), new(0, -(backgroundSprite.Height + 2 * YOffset) * Canvas!.ScaleFactor), widest);
        if (element.Parent is Column { Children.Count: > 1 })
            MoveBeside(FromScreen(low) - Area.Min, FromScreen(high) - Area.Min);
        by = element;
        this.after = after;
        this.until = until;
        Alpha = 0;
    }

    /// <summary>Toward the nearer side of the window, so that it hides nothing in the middle; if it fits there.</summary>
    void MoveBeside(Vector2 low, Vector2 high)
    {
        var half = backgroundSprite.Width / 2 + YOffset;
        var (left, right) = (low.X - half, high.X + half);
        var x = low.X + high.X < Width ? left - half < 0 ? right : left : right + half > Width ? left : right;
        backgroundSprite.Position = new(x, (low.Y + high.Y - backgroundSprite.Height) / 2);
    }

    bool IsOver => by is not null && (by.IsDestroyed || !by.IsSeen) || age > until;

    void Watch()
    {
        // In a slow picture a press and the click that asks for the words are one.
        var wasNew = isNew;
        isNew = false;
        age += Clock.RealDelta;
        if (by is not null)
            Alpha = Math.Clamp((age - after) / Theme.Hover, 0, 1);
        if (IsOver || !wasNew && Presses.Any)
            HideDescription();
    }
}
