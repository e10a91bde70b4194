using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets something flare up on a button now and then.</summary>
public sealed class ButtonFlareAnimation : ElementComponent
{
    /// <summary>Whole seconds, the upper end left out.</summary>
    const int minTimeRange = 4, maxTimeRange = 9;

    // ---- set with the button
    /// <summary>Begins anew each time it is shown.</summary>
    public Element? animator;

    /// <summary>Played when there is no <see cref="animator"/>.</summary>
    public Tween2D? animation;

    Routine? flaring;

    protected override void Enabled()
    {
        base.Enabled();
        flaring = Run(Flare());
    }

    protected override void Disabled()
    {
        Stop(flaring);
        base.Disabled();
    }

    IEnumerator<Wait> Flare()
    {
        while (true)
        {
            yield return Wait.Seconds((int)Whim.Range(minTimeRange, Math.Max(minTimeRange, maxTimeRange - 0.01f)));
            if (animator != null)
            {
                animator.SetActive(false);
                animator.SetActive(true);
            }
            else if (animation != null)
                animation.Play();
        }
    }

    /// <summary>A gleam that runs over a button.</summary>
    public static void GleamOn(Button button)
    {
        const float width = 46, lean = -18;
        var gleam = new Element
        {
            Dock = Dock.Left, Size = new(width, button.Height * 1.4f), Angle = lean,
            Back = new() { Fill = Colour.White.With(0.3f), Corner = 0 }, Position = new(-3 * width, 0),
        };
        button.Put(new Element { Dock = Dock.Fill, Clips = true, PassesPointer = true, Children = [gleam] });
        var way = gleam.Add(new TweenPosition2D
        {
            wAnchorPosition = true, time = 0.7f, from = gleam.Position, to = new(button.Width + 2 * width, 0),
        });
        button.Add(new ButtonFlareAnimation { animation = way });
    }
}
