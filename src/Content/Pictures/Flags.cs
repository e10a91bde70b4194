using System.Globalization;
using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>Flags as on toys: stripes, crosses, discs and stars in their colours. One line a country.</summary>
static class Flags
{
    const double left = 2, right = 62, low = 11, high = 53;

    static readonly PathsD cloth = Box(left, low, right, high, 5);

    /// <summary>
    /// Stripes from above (h) or from the left (v), perhaps with their widths; then what lies on them:
    /// a cross to the left (+) or in the middle (x), a disc (o), a star (*), a triangle (t).
    /// </summary>
    static readonly Dictionary<string, string[]> flags = """
        at h C8102E FFFFFF C8102E
        de h 1B1B1E DD0000 FFCE00
        nl h AE1C28 FFFFFF 21468B
        lu h EF3340 FFFFFF 00A3E0
        ru h FFFFFF 0039A6 D52B1E
        rs h C6363C 0C4076 FFFFFF
        sk h FFFFFF 0B4EA2 EE1C25
        si h FFFFFF 005DA4 ED1C24
        hr h FF0000 FFFFFF 171796
        hu h CD2A3E FFFFFF 436F4D
        bg h FFFFFF 00966E D62612
        lt h FDB913 006A44 C1272D
        ee h 0072CE 1B1B1E FFFFFF
        lv h212 9E3039 FFFFFF 9E3039
        es h121 AA151B F1BF00 AA151B
        co h211 FCD116 003893 CE1126
        pl h FFFFFF DC143C
        ua h 0057B7 FFD700
        id h CE1126 FFFFFF
        mc h CE1126 FFFFFF
        th h11211 A51931 F4F5F8 2D2A4A F4F5F8 A51931
        am h D90012 0033A0 F2A800
        et h 078930 FCDD09 DA121A o 0F47AF
        in h FF9933 FFFFFF 138808 o 000080
        ar h 74ACDF FFFFFF 74ACDF o F6B40E
        gh h CE1126 FCD116 006B3F * 1B1B1E
        cz h FFFFFF D7141A t 11457E
        ph h 0038A8 CE1126 t FFFFFF
        cu h 002A8F FFFFFF 002A8F FFFFFF 002A8F t CF142B
        jo h 1B1B1E FFFFFF 007A3D t CE1126
        fr v 0055A4 FFFFFF EF4135
        it v 009246 FFFFFF CE2B37
        gr h 0D5EAF FFFFFF 0D5EAF FFFFFF 0D5EAF FFFFFF 0D5EAF
        ba h 002395 t FECB00
        ie v 169B62 FFFFFF FF883E
        be v 1B1B1E FAE042 ED2939
        ro v 002B7F FCD116 CE1126
        md v 0046AE FFD200 CC092F
        mx v 006847 FFFFFF CE1126 o 8C5A2B
        pe v D91023 FFFFFF D91023
        ng v 008751 FFFFFF 008751
        ci v F77F00 FFFFFF 009E60
        sn v 00853F FDEF42 E31B23 * 00853F
        cm v 007A5E CE1126 FCD116 * FCD116
        ca v121 D80621 FFFFFF D80621 * D80621
        pt v23 006600 FF0000 o FFCC00
        se h 006AA7 + FECC00
        fi h FFFFFF + 003580
        dk h C8102E + FFFFFF
        no h BA0C2F + FFFFFF + 00205B
        is h 02529C + FFFFFF + DC1E35
        ch h DA291C x FFFFFF
        ge h FFFFFF x FF0000
        jp h FFFFFF o BC002D
        bd h 006A4E o F42A41
        cn h EE1C25 * FFFF00
        vn h DA251D * FFFF00
        ma h C1272D * 006233
        so h 4189DD * FFFFFF
        """.Split('\n').Select(line => line.Split(' ')).ToDictionary(line => line[0], line => line[1..]);

    /// <summary>Null for a country without one: its letters serve.</summary>
    public static Icon? Of(string country) => country.ToLowerInvariant() switch
    {
        "gb" => Sewn(new(Colour(0x012169), cloth), White(Stroke(9, left, low, right, high).Add(Stroke(9, left, high, right, low))),
            Red(Stroke(3.4, left, low, right, high).Add(Stroke(3.4, left, high, right, low))), White(Cross(32, 13)), Red(Cross(32, 7.5))),
        "us" => Sewn([new(Colour(0xF8F4EE), cloth), .. Enumerable.Range(0, 4).Select(stripe =>
            Red(Box(left, high - 6 - stripe * 12, right, high - stripe * 12))), new(Colour(0x3C3B6E), Box(left, 29, 32, high)),
            .. Enumerable.Range(0, 6).Select(star => White(Star(8 + star % 3 * 9, 36 + star / 3 * 10, 3.6, 1.6, 5)))]),
        "br" => Sewn(new(Colour(0x009739), cloth), new(Colour(0xFEDD00), Poly(1, 8, 32, 32, 48, 56, 32, 32, 16)), new(Colour(0x012169), Disc(32, 32, 9))),
        "tr" => Sewn(Red(cloth), White(Disc(26, 32, 12).Cut(Disc(29.5, 32, 9.6)).Add(Star(42, 32, 6, 2.5, 5, 0, -18)))),
        var code => flags.TryGetValue(code, out var recipe) ? Sewn([.. Read(recipe)]) : null,
    };

    static IEnumerable<Icon.Layer> Read(string[] recipe)
    {
        var marks = Array.FindIndex(recipe, 1, word => word.Length == 1);
        var stripes = recipe[1..(marks < 0 ? recipe.Length : marks)];
        var widths = recipe[0].Length > 1 ? recipe[0][1..].Select(digit => digit - '0').ToArray() : [.. stripes.Select(_ => 1)];
        var (whole, at) = (widths.Sum(), 0);
        foreach (var (number, colour) in stripes.Index())
        {
            double from = at / (double)whole, to = (at += widths[number]) / (double)whole;
            yield return new(Colour(colour), recipe[0][0] == 'h' ? Box(left, high - (high - low) * to, right, high - (high - low) * from)
                : Box(left + (right - left) * from, low, left + (right - left) * to, high));
        }
        for (var i = marks; i > 0 && i < recipe.Length; i += 2)
            yield return new(Colour(recipe[i + 1]), recipe[i] switch
            {
                "+" => Cross(24, i == marks ? 11 : 5), "x" => Cross(32, 9), "o" => Disc(32, 32, stripes.Length > 1 ? 6 : 12), "*" =>
                    Star(32, 32, stripes.Length > 1 ? 8 : 13, stripes.Length > 1 ? 3.2 : 5.2, 5), _ => Poly(0, left, low, 28, 32, left, high),
            });
    }

    static PathsD Cross(double x, double width) => Box(x - width / 2, low, x + width / 2, high).Add(Box(left, 32 - width / 2, right, 32 + width / 2));

    static Icon Sewn(params Icon.Layer[] layers) => new(
    [
        new Icon.Layer(Colour(0x2B2440), cloth.Grow(2.4), IsShaded: false),
        .. layers.Select(layer => layer with { Shape = layer.Shape.Within(cloth) })
    ]);

    static Icon.Layer White(PathsD shape) => new(Colour(0xF8F4EE), shape);
    static Icon.Layer Red(PathsD shape) => new(Colour(0xD02A3A), shape);
    static Colour Colour(uint rgb) => rgb;
    static Colour Colour(string rgb) => uint.Parse(rgb, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
