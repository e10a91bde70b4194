using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The two cuts of the interface's typeface.</summary>
public enum Weight { Bold, Black }

public sealed record TextStyle
{
    public float Size { get; init; } = 18;
    public Weight Weight { get; init; } = Weight.Bold;
    public Colour Colour { get; init; } = Colour.White;

    /// <summary>Width of the dark line around the letters, as a share of the size; up to 0.12.</summary>
    public float Outline { get; init; }
    public Colour OutlineColour { get; init; } = 0x26223A;

    /// <summary>How far a copy in the outline's colour hangs below the letters, as a share of the size.</summary>
    public float Drop { get; init; }
    public bool Upper { get; init; }
    public float LineHeight { get; init; } = 1.2f;
}

/// <summary>
/// A text. Understands &lt;color=#rrggbb&gt;, &lt;size=20&gt;, &lt;b&gt;, &lt;u&gt; and [rrggbb]..[-].
/// </summary>
public class Label : Element
{
    public Label() { }
    public Label(string text) => Text = text;

    /// <summary>What is shown, tags included.</summary>
    public string Text { get; set; } = "";

    /// <summary>Shows the text of this key, in whatever language is chosen.</summary>
    public string? Key { get; set; }

    /// <summary>Filled into the places {0}, {1} ... of the key's text.</summary>
    public object?[]? Values { get; set; }

    public TextStyle Style { get; set; } = Theme.Body;

    // Single values over those of the style.
    public float FontSize { get; set; }
    public Colour Colour { get; set; }
    public float Outline { get; set; }

    public Align Align { get; set; } = Align.Start;

    /// <summary>Where the lines stand in a label that is higher than they are.</summary>
    public Align Along { get; set; } = Align.Centre;
    public bool Wraps { get; set; } = true;

    /// <summary>Shrinks the letters until the text fits its rectangle; <see cref="ShownSize"/> tells the result.</summary>
    public bool Fits { get; set; }
    public float MinFontSize { get; set; } = 9;
    public float ShownSize => throw new NotImplementedException();

    /// <summary>False shows tags as they are written, for what players type.</summary>
    public bool HasTags { get; set; } = true;

    public int Lines => throw new NotImplementedException();

    /// <summary>The width of a text in one line, in units.</summary>
    public static float WidthOf(string text, TextStyle style) => throw new NotImplementedException();
}
