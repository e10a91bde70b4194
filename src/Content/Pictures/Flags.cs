using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>Little paper flags, simple enough to be known at a glance.</summary>
static class Flags
{
    const double left = 2, right = 62, low = 11, high = 53;
    const uint white = 0xF4F0E6, red = 0xD8404A, blue = 0x3A5FA8, green = 0x3F9A54, yellow = 0xF6CE3A, black = 0x3A3440;

    static readonly Dictionary<string, Icon> flags = new()
    {
        ["AT"] = Lying(red, white, red), ["DE"] = Lying(black, red, yellow), ["ES"] = Lying(red, yellow, yellow, red),
        ["HR"] = Lying(red, white, blue), ["HU"] = Lying(red, white, green),
        ["NL"] = Lying(0xB83A44, white, 0x2F5FA8), ["PL"] = Lying(white, red), ["RS"] = Lying(red, blue, white),
        ["RU"] = Lying(white, blue, red), ["SI"] = Lying(white, blue, red), ["UA"] = Lying(0x3F7FD0, yellow),
        ["GR"] = Lying(blue, white, blue, white, blue, white, blue),
        ["BE"] = Standing(black, yellow, red), ["FR"] = Standing(blue, white, red), ["IE"] = Standing(green, white, 0xF08A3C),
        ["IT"] = Standing(green, white, red), ["RO"] = Standing(blue, yellow, red),
        ["PT"] = Standing(green, green, red, red, red),
        ["DK"] = Crossed(red, white), ["FI"] = Crossed(white, blue), ["NO"] = Crossed(red, white, blue), ["SE"] = Crossed(0x3A78B8, yellow),
        ["CH"] = Flag(new(red, Paper), new(white, Box(28, 20, 36, 44).Add(Box(20, 28, 44, 36)), IsShaded: false)),
        ["CZ"] = Flag(new(white, Paper), new(red, Box(left, low, right, 32).Within(Paper), IsShaded: false),
            new(blue, Poly(0, left, low, 30, 32, left, high).Within(Paper), IsShaded: false)),
        ["BA"] = Flag(new(blue, Paper), new(yellow, Poly(0, 22, high, 50, high, 50, low).Within(Paper), IsShaded: false)),
        ["GB"] = Flag(new(blue, Paper), new(white, Stroke(9, left, low, right, high)
            .Add(Stroke(9, left, high, right, low), Box(25, low, 39, high), Box(left, 25, right, 39)).Within(Paper), IsShaded: false),
            new(red, Box(28, low, 36, high).Add(Box(left, 28, right, 36)), IsShaded: false)),
    };

    static Clipper2Lib.PathsD Paper => Box(left, low, right, high, 5);

    public static Icon? Of(string country) => flags.GetValueOrDefault(country);

    /// <summary>From top to bottom.</summary>
    static Icon Lying(params uint[] stripes) => Striped(stripes, (from, to) => Box(left, high - (high - low) * to, right, high - (high - low) * from));

    static Icon Standing(params uint[] stripes) => Striped(stripes, (from, to) => Box(left + (right - left) * from, low, left + (right - left) * to, high));

    static Icon Striped(uint[] stripes, Func<double, double, Clipper2Lib.PathsD> stripe) =>
        Flag([.. stripes.Select((colour, number) => new Icon.Layer(colour,
            stripe((double)number / stripes.Length, (number + 1.0) / stripes.Length).Within(Paper), IsShaded: false))]);

    static Icon Crossed(uint ground, uint cross, uint? inner = null)
    {
        List<Icon.Layer> layers = [new(ground, Paper), new(cross, Box(15, low, 27, high).Add(Box(left, 26, right, 38)), IsShaded: false)];
        if (inner is { } colour)
            layers.Add(new(colour, Box(18, low, 24, high).Add(Box(left, 29, right, 35)), IsShaded: false));
        return Flag([.. layers]);
    }

    static Icon Flag(params Icon.Layer[] layers) => new([new Icon.Layer(0x2B2440, Paper.Grow(2.6), IsShaded: false), .. layers]);
}
