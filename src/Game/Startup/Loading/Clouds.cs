using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>
/// The way from one place to another leads through clouds. They rush past, cover everything
/// for a moment, and open on the new place; what takes long happens behind them.
/// </summary>
public sealed class Clouds : Element
{
    public const float Closes = 0.45f, Opens = 0.55f;

    static readonly PathsD shape = Disc(15, 25, 13).Add(Disc(32, 34, 19), Disc(50, 27, 13), Disc(40, 20, 13), Disc(24, 18, 12));
    static readonly Icon cloud = new(new Icon.Layer(0xDCEBF8, shape),
        new Icon.Layer(0xFFFFFF, Disc(16, 28, 11).Add(Disc(32, 38, 16), Disc(49, 30, 10), Disc(36, 26, 14)), IsShaded: false));

    /// <summary>Where each one is when all are there, as shares of the window, and its size as a share of the width.</summary>
    static readonly (float X, float Y, float Size)[] all =
    [
        (0.1f, 0.2f, 0.5f), (0.45f, 0.1f, 0.55f), (0.85f, 0.15f, 0.55f), (0.25f, 0.5f, 0.6f), (0.68f, 0.45f, 0.62f),
        (1, 0.6f, 0.5f), (0, 0.75f, 0.5f), (0.4f, 0.85f, 0.58f), (0.8f, 0.9f, 0.55f),
    ];

    /// <summary>Clouds that leave above come in again below.</summary>
    const float around = 1.6f;

    readonly double begun = Clock.Real;

    /// <summary>0 clear, 1 covered, 2 clear again.</summary>
    float share;

    public Clouds() => (Dock, CatchesPointer) = (Dock.Fill, true);

    /// <summary>Comes over everything.</summary>
    public void Close(Action? covered = null) => this.Animate(Closes, passed => share = passed, Ease.In, covered);

    public void Open(Action? opened = null)
    {
        CatchesPointer = false; // what shines through can be pressed
        this.Animate(Opens, passed => share = 1 + passed, Ease.In, opened);
    }

    protected override void Paint(Brush brush)
    {
        var area = Area;
        var cover = 1 - MathF.Abs(1 - share);
        if (cover > 0.5f)
            brush.Surface(area, new() { Fill = 0xF4FAFF, FillBelow = 0xDCEBF8, Corner = 0 }, Colour.White.With(Math.Min(1, (cover - 0.5f) * 2.4f)));
        // They drift on while one waits among them.
        var drift = (float)(Clock.Real - begun) * 0.05f;
        foreach (var (number, (x, y, size)) in all.Index())
        {
            // They come from ahead, each at its own pace, and leave behind.
            var ahead = (1 - share) * (1.5f + number * 7 % 5 * 0.22f);
            var wide = area.Width * size * (0.8f + 0.25f * cover);
            var high = ((y - drift + 0.3f) % around + around) % around - 0.3f;
            brush.Sprite(new(area.X + area.Width * x - wide / 2, area.Y + area.Height * (high + ahead) - wide / 2, wide, wide),
                cloud, Colour.White, Area.Whole);
        }
    }
}
