/*
 * Turns a press or drag into a value between Min and Max and paints it as a knob on a groove. Hear
 * converts the pointer's place to Share, which sets Value, which limits it in SetQuietly and then
 * tells Changed. Paint goes the other way, from Share to the place of the knob.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A value that the player drags.</summary>
public class Slider : Control
{
    const float knob = 30, groove = 14;
    float value, max = 1;

    public float Min { get; set; }
    public float Max { get => max; set => max = value; }
    public bool IsWhole { get; set; }

    /// <summary>Setting it tells <see cref="Changed"/> when it changes.</summary>
    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetQuietly(value);
            // Compared after limiting and rounding, so a drag within the same whole step tells
            // nothing.
            if (before != this.value)
                Tell(Changed, this.value);
        }
    }

    /// <summary>The value on a scale from 0 to 1.</summary>
    public float Share { get => max == Min ? 0 : (value - Min) / (max - Min); set => Value = Min + value * (max - Min); }

    public Action<float>? Changed { get; set; }

    public void SetQuietly(float value)
    {
        // Min may lie above Max, which makes the slider run backwards; Math.Clamp throws unless
        // its bounds are in order.
        value = Math.Clamp(value, Math.Min(Min, max), Math.Max(Min, max));
        this.value = IsWhole ? MathF.Round(value) : value;
    }

    public Colour Colour { get; set; } = Theme.Gold;

    internal override bool Hears(Heard what) => what is Heard.BeginDrag or Heard.Drag or Heard.EndDrag || base.Hears(what);

    internal override void Hear(Heard what, Pointer pointer)
    {
        base.Hear(what, pointer);
        // The knob's middle travels the width less one knob. At a width of 220, a pointer 110 from
        // the left gives (110 - 15) / 190 = 0.5.
        if (what is Heard.Press or Heard.Drag && pointer.Id >= 0 && IsReady)
            Share = Math.Clamp((FromScreen(pointer.Position).X - Area.X - knob / 2) / Math.Max(1, Area.Width - knob), 0, 1);
        if (what == Heard.EndDrag && IsReady)
            Sounds();
    }

    private protected override Vector2 Measure(float room) => new(Math.Min(220, room), knob);

    protected internal override void Paint(Brush brush)
    {
        var area = Area;
        var at = area.X + Share * (area.Width - knob);
        var track = new Area(area.X + 4, area.Centre.Y - groove / 2, area.Width - 8, groove);
        brush.Surface(track, Theme.Track, Theme.TrackOff * Shade);
        if (Share > 0)
            brush.Surface(track with { Width = at + knob / 2 - track.X }, Theme.BarFill, Colour * Light);
        brush.Surface(new(at, area.Centre.Y - knob / 2, knob, knob), Theme.Knob, Light);
    }
}
