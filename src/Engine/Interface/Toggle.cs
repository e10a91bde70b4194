/*
 * Flips between on and off when used and slides a knob across a track to show it. Use sets IsOn,
 * which stores the state through SetQuietly and tells Changed; SetQuietly also wakes the motion,
 * so that Live can bring slid to the new end for Paint.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A switch, with or without a text beside it.</summary>
public class Toggle : Control
{
    const float width = 60, height = 32;

    readonly Label caption;
    bool isOn;
    /// <summary>
    /// How far the knob has come, from 0 for off to 1 for on; it trails behind isOn.
    /// </summary>
    float slid;

    /// <summary>
    /// The margin leaves 60 for the track and 12 for a gap. The caption stays inactive until Text
    /// or Key is set.
    /// </summary>
    public Toggle() => caption = PutPart(new Label { Dock = Dock.Fill, Margin = (width + 12, 0, 0, 0), IsActive = false });

    /// <summary>Setting it tells <see cref="Changed"/> when it changes.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetQuietly(value);
            Tell(Changed, value);
        }
    }

    public Action<bool>? Changed { get; set; }

    public void SetQuietly(bool on)
    {
        isOn = on;
        Motion.Enliven(this);
    }

    public string Text { get => caption.Text; set { caption.Text = value; caption.IsActive = true; } }
    public string? Key { get => caption.Key; set { caption.Key = value; caption.IsActive = true; } }
    public Label Caption => caption;

    private protected override void Use(Pointer pointer) => IsOn = !IsOn;

    private protected override Vector2 Measure(float room) => Vector2.Max(base.Measure(room), new(width, height));

    internal override bool Live(float seconds)
    {
        // Out of the scene the knob jumps to its end, so it isn't seen sliding late when it
        // appears.
        slid = IsActiveInScene ? Toward(slid, isOn ? 1 : 0, seconds / Theme.Slide) : isOn ? 1 : 0;
        return base.Live(seconds) | slid != (isOn ? 1 : 0);
    }

    protected internal override void Paint(Brush brush)
    {
        var area = Area;
        var track = new Area(area.X, area.Centre.Y - height / 2, width, height);
        var way = Motion.Eased(slid, Ease.InOut);
        brush.Surface(track, Theme.Track, Theme.TrackOff.Mix(Theme.Green, way) * Light);
        // The knob is 26 wide and travels 28, from 3 to 31, which leaves a rim of 3 at either end
        // of the 60.
        brush.Surface(new(track.X + 3 + way * (width - height), track.Y + 3, height - 6, height - 6), Theme.Knob, Light);
    }
}
