using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A button's look: its face, its letters and the room around them.</summary>
public sealed record ButtonStyle(Surface Face, TextStyle Text)
{
    public Sides Padding { get; init; } = (22, 10);
    public float IconSize { get; init; } = 26;

    /// <summary>Shown over the face while the pointer is there, for faces that can't be seen to light up.</summary>
    public Surface? Over { get; init; }
}

/// <summary>Calls <see cref="Element.Clicked"/>. Shows a text, an icon, both, or whatever children it is given.</summary>
public class Button : Control
{
    readonly Row content;
    ButtonStyle style = Theme.Key;
    Label? caption;
    Image? icon;

    public Button() => content = PutPart(new Row { Dock = Dock.Fill, Gap = 8, Along = Align.Centre, Margin = style.Padding, IsActive = false });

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
            content.Margin = style.Padding;
            caption?.Style = style.Text;
            icon?.Size = new(style.IconSize);
        }
    }

    Surface Face => Back ?? style.Face;

    internal override Vector2 Sink => new(0, -Face.LipHeight * 0.75f * Math.Clamp(Held, 0, 1));

    protected internal override void Paint(Brush brush)
    {
        brush.Surface(Area, Face, Light, sunk: Math.Clamp(Held, 0, 1) * 0.75f);
        if (style.Over is { } over && Lit > 0)
            brush.Surface(Area, over, Shade.With(Lit));
    }
}
