using System.Globalization;
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A colour of floats that may leave 0..1, so fades can be steered by reading it back. Written 0xRRGGBB where one is expected.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    public static implicit operator Colour(int rgb) => FromRgb((uint)rgb);
    public static implicit operator Colour(uint rgb) => FromRgb(rgb);
    public static implicit operator Vector4(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>The same colour with another opacity.</summary>
    public Colour With(float alpha) => this with { A = alpha };

    public Colour Mix(Colour other, float share) => new(
        R + (other.R - R) * share, G + (other.G - G) * share, B + (other.B - B) * share, A + (other.A - A) * share);

    public Colour Lighter(float share) => Mix(White.With(A), share);
    public Colour Darker(float share) => Mix(Black.With(A), share);

    /// <summary>0xRRGGBB, for what has no opacity.</summary>
    public uint Rgb => Byte(R) << 16 | Byte(G) << 8 | Byte(B);

    /// <summary>Red in the lowest byte, opacity in the highest.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>"#rgb", "#rrggbb" or "#rrggbbaa", with or without the sign, or a plain English name.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out Colour colour)
    {
        text = text.Trim().Trim('\'').Trim('"').TrimStart('#');
        colour = White;
        foreach (var (name, value) in names)
            if (text.Equals(name, StringComparison.OrdinalIgnoreCase))
            {
                colour = value;
                return true;
            }
        if (text.Length is not (3 or 6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        colour = text.Length switch
        {
            3 => new((bits >> 8) / 15f, (bits >> 4 & 15) / 15f, (bits & 15) / 15f),
            6 => FromRgb(bits),
            _ => FromRgb(bits >> 8).With((bits & 255) / 255f),
        };
        return true;
    }

    static readonly (string, Colour)[] names =
    [
        ("white", White), ("black", Black), ("red", 0xFF0000), ("green", 0x008000), ("lime", 0x00FF00), ("blue", 0x0000FF),
        ("yellow", 0xFFEB04), ("orange", 0xFFA500), ("purple", 0x800080), ("magenta", 0xFF00FF), ("cyan", 0x00FFFF), ("grey", 0x808080), ("gray", 0x808080),
    ];

    static Colour FromRgb(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
