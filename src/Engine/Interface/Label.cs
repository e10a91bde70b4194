using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A text. Understands &lt;color=#rrggbb&gt;, &lt;size=20&gt;, &lt;b&gt;, &lt;u&gt; and [rrggbb]..[-].
/// </summary>
public class Label : Element
{
    const float narrowest = 0.8f;

    static readonly Lettering ruler = new();

    readonly Lettering lettering = new();
    string text = "", shown = "";
    string? key;
    object?[]? values;
    TextStyle style = Theme.Body;
    Colour? colour;
    float? fontSize, outline;
    Align align = Align.Start, along = Align.Centre;
    Overflow overflow;
    bool fits, hasTags = true;
    float scale = 1;
    int shownIn = -1;
    (TextStyle from, float size, float outline) resized;
    TextStyle? own;

    public Label() { }
    public Label(string text) => this.text = text;

    /// <summary>What is shown, tags included. Setting it drops the key.</summary>
    public string Text
    {
        get => Shown;
        set
        {
            if (key is null && text == value)
                return;
            (text, key) = (value ?? "", null);
            Reletter();
        }
    }

    /// <summary>Shows the text of this key, in whatever language is chosen.</summary>
    public string? Key { get => key; set { key = value; Reletter(); } }

    /// <summary>Filled into the places {0}, {1} ... of the key's text.</summary>
    public object?[]? Values { get => values; set { values = value; Reletter(); } }

    public TextStyle Style { get => style; set { style = value; Reletter(); } }

    /// <summary>Size, colour and outline over those of the style.</summary>
    public float FontSize { get => fontSize ?? style.Size; set { fontSize = value; Reletter(); } }
    public Colour Colour { get => colour ?? style.Colour; set => colour = value; }
    public float Outline { get => outline ?? style.Outline; set { outline = value; Reletter(); } }

    public Align Align { get => align; set { align = value; Reletter(); } }

    /// <summary>Where the lines stand in a label that is higher than they are.</summary>
    public Align Along { get => along; set => along = value; }

    /// <summary>What happens to a line that is too long.</summary>
    public Overflow Overflow { get => overflow; set { overflow = value; Reletter(); } }

    /// <summary>
    /// Shrinks the letters until the text fits its rectangle; <see cref="ShownSize"/> tells the result. In a single line they become a little narrower
    /// first, and if it is too long even then it ends with three dots.
    /// </summary>
    public bool Fits { get => fits; set { fits = value; Reletter(); } }
    public float MinFontSize { get; set; } = 10;
    public float ShownSize { get { Settle(); return FontSize * scale; } }

    /// <summary>False shows tags as they are written, for what players type.</summary>
    public bool HasTags { get => hasTags; set { hasTags = value; Reletter(); } }

    public int Lines { get { Settle(); return lettering.Lines; } }

    /// <summary>The size of the lines as they are shown, which may be less than that of the label.</summary>
    public Vector2 TextSize { get { Settle(); return lettering.Size; } }

    /// <summary>The width of a text in one line.</summary>
    public static float WidthOf(string text, TextStyle style)
    {
        ruler.Set(text, style);
        return ruler.Size.X;
    }

    string Shown
    {
        get
        {
            if (shownIn != Texts.Language)
                (shown, shownIn) = (Compose(), Texts.Language);
            return shown;
        }
    }

    /// <summary>What is shown in the chosen language; asked again after each change.</summary>
    protected virtual string Compose() => Texts.Of(key, text, values);

    /// <summary>The style with this label's own size in it.</summary>
    TextStyle Whole
    {
        get
        {
            if (fontSize is null && outline is null)
                return style;
            if (own is null || resized != (style, FontSize, Outline))
                (own, resized) = (style with { Size = FontSize, Outline = Outline }, (style, FontSize, Outline));
            return own;
        }
    }

    void Reletter()
    {
        shownIn = -1;
        Relayout();
    }

    private protected override Vector2 Measure(float room)
    {
        ruler.Set(Shown, Whole, 1, room, Align.Start, overflow, hasTags);
        return ruler.Size;
    }

    private protected override void Arrange()
    {
        base.Arrange();
        var room = Inside.Size;
        lettering.Narrowed = scale = 1;
        Set(scale);
        if (!fits || !TooLarge())
            return;
        if (overflow == Overflow.Run)
        {
            lettering.Narrowed = Math.Clamp(room.X / lettering.Size.X, narrowest, 1);
            Set(scale);
            if (!TooLarge())
                return;
        }
        float fitting = Math.Min(1, MinFontSize / FontSize), tooLarge = 1;
        for (var tries = 0; tries < 7; tries++)
        {
            scale = (fitting + tooLarge) / 2;
            Set(scale);
            (fitting, tooLarge) = TooLarge() ? (fitting, scale) : (scale, tooLarge);
        }
        scale = fitting;
        Set(scale);
        if (overflow == Overflow.Run && lettering.Lines == 1 && lettering.Size.X > room.X + 0.5f)
            lettering.Set(Shown, Whole, scale, room.X, align, Overflow.Shorten, hasTags);

        void Set(float scale) => lettering.Set(Shown, Whole, scale, room.X, align, overflow, hasTags, cutsWords: !fits || scale <= MinFontSize / FontSize);
        bool TooLarge() => lettering.Size.X > room.X + 0.5f || lettering.Size.Y > room.Y + 0.5f;
    }

    protected internal override void Paint(Brush brush)
    {
        base.Paint(brush);
        var inside = Inside;
        var top = inside.Y + inside.Height - (inside.Height - lettering.Size.Y) * along switch { Align.Start => 0, Align.End => 1, _ => 0.5f };
        brush.Text(lettering, new(inside.X, top), Whole, Colour * Shade);
    }
}
