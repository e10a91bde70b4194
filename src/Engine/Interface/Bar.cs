using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Shows how far something is.</summary>
public class Bar : Element
{
    float value;

    /// <summary>Cut to 0..1.</summary>
    public float Value { get => value; set => this.value = Math.Clamp(value, 0, 1); }
    public Colour Colour { get; set; } = Theme.Gold;

    /// <summary>A lighter strip behind the value, for what was just lost or is about to be won.</summary>
    public float Trail { get; set; }

    private protected override Vector2 Measure(float room) => Vector2.Max(base.Measure(room), new(Math.Min(160, room), 18));

    protected internal override void Paint(Brush brush)
    {
        var area = Area;
        brush.Surface(area, Back ?? Theme.Track, Back is null ? Theme.TrackOff * Shade : Shade);
        var inside = new Area(area.X + 2, area.Y + 2, area.Width - 4, area.Height - 4);
        if (Trail > value)
            Fill(Math.Min(1, Trail), Colour.Lighter(0.6f) * Shade);
        if (value > 0)
            Fill(value, Colour * Shade);

        // Less than a round end is a cut one.
        void Fill(float share, Colour colour)
        {
            var width = inside.Width * share;
            var cut = brush.Cut([inside.Min, new(inside.X, inside.Y + inside.Height),
                new(inside.X + width, inside.Y + inside.Height), new(inside.X + width, inside.Y)]);
            brush.Surface(inside with { Width = Math.Max(width, inside.Height) }, Theme.BarFill, colour);
            brush.Release(cut);
        }
    }
}
