using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A button's look: its face, its letters and the room around them.</summary>
public sealed record ButtonStyle(Surface Face, TextStyle Text)
{
    public Sides Padding { get; init; } = (22, 7);
    public float IconSize { get; init; } = 26;

    /// <summary>Shown over the face while the pointer is there, for faces that can't be seen to light up.</summary>
    public Surface? Over { get; init; }

    /// <summary>The same for a button that shows nothing but an icon.</summary>
    public ButtonStyle ForIcon => this with { Padding = (10, 7) };
}

/// <summary>Calls <see cref="Element.Clicked"/>. Shows a text, an icon, both, or whatever children it is given.</summary>
public class Button : Control
{
    readonly Row content;
    ButtonStyle style = Theme.Key;
    Label? caption;
    Image? icon;

    public Button() => content = PutPart(new Row { Dock = Dock.Fill, Gap = 8, Along = Align.Centre, IsActive = false });

    public Button(string text) : this() => Text = text;

    public string Text { get => caption?.Text ?? ""; set => Caption.Text = value; }
    public string? Key { get => caption?.Key; set => Caption.Key = value; }

    /// <summary>The label that shows <see cref="Text"/>.</summary>
    public Label Caption
    {
        get
        {
            content.IsActive = true;
            return caption ??= content.Put(new Label { Style = style.Text, Overflow = Overflow.Run, Fits = true });
        }
    }

    public Sprite? Icon
    {
        get => icon?.Sprite;
        set
        {
            content.IsActive = true;
            icon ??= content.Put(new Image { Size = new(style.IconSize) }, order: 0);
            icon.Sprite = value;
            icon.IsActive = value != null;
        }
    }

    public ButtonStyle Style
    {
        get => style;
        set
        {
            style = value;
            caption?.Style = style.Text;
            icon?.Size = new(style.IconSize);
        }
    }

    private protected override Surface Face => Back ?? style.Face;

    private protected override Vector2 Measure(float room)
    {
        var size = base.Measure(room);
        return content.IsActive ? Vector2.Max(size, content.Preferred(room - style.Padding.Width) + style.Padding.Total) : size;
    }

    /// <summary>On a small button the letters matter more than the room around them.</summary>
    private protected override void Arrange()
    {
        base.Arrange();
        var (area, padding) = (Inside, style.Padding);
        var (x, y) = (Math.Min(padding.Left, area.Width * 0.16f), Math.Min(padding.Top, area.Height * 0.16f));
        if (content.IsActive)
            content.PlaceIn(new(area.X + x, area.Y + y, area.Width - 2 * x, area.Height - 2 * y));
    }

    internal override Vector2 Sink => new(0, -Face.LipHeight * 0.75f * Math.Clamp(Held, 0, 1));

    protected internal override void Paint(Brush brush)
    {
        brush.Surface(Area, Face, Light, sunk: Math.Clamp(Held, 0, 1) * 0.75f);
        if (style.Over is { } over && Lit > 0)
            brush.Surface(Area, over, Shade.With(Lit));
    }
}
