using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is left in the machine's battery: green, orange or red. Machines without one show nothing.</summary>
public sealed class BatterySign : Element
{
    const float good = 0.667f, bearable = 0.334f, pause = 4.5f, edge = 2, knob = 2;

    static readonly Surface shell = new() { Fill = Theme.Ground.With(0.6f), Corner = 3, Edge = Colour.White.With(0.7f), EdgeWidth = 1 }, piece = new() { Corner = 1 };

    double next;

    public BatterySign() => (Size, OwnAlign, PassesPointer, IsActive) = (new(24, 12), Align.Centre, true, false);

    public float Level { get; private set; }

    public static Colour ColourOf(float level) => level > good ? 0xCDF050 : level > bearable ? 0xF08C1E : 0xF00F32;

    /// <summary>Once for each picture.</summary>
    public void Refresh()
    {
        if (Clock.Real < next)
            return;
        next = Clock.Real + pause;
        Show(Application.Battery());
    }

    public void Show(float level)
    {
        Level = level;
        this.SetActive(Level > 0);
    }

    protected override void Paint(Brush brush)
    {
        var body = new Area(Area.X, Area.Y, Area.Width - knob, Area.Height);
        brush.Surface(body, shell, Tint);
        brush.Surface(new(body.Max.X, Area.Y + Area.Height / 3, knob, Area.Height / 3), piece, Colour.White.With(0.7f));
        brush.Surface(new(body.X + edge, body.Y + edge, (body.Width - 2 * edge) * Level, body.Height - 2 * edge), piece, ColourOf(Level));
    }
}
