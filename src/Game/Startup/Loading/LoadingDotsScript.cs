using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A few words that something is on its way, with dots that come one by one, and four lamps that take turns.</summary>
public sealed class LoadingDotsScript : Row
{
    const float step = 0.2f, lightSwitchTime = 0.5f, fadeTimeFactor = 2;

    static readonly Surface lamp = new() { Fill = Colour.White, Corner = 7 };
    static readonly TextStyle strong = Theme.Body with { Weight = Weight.Black };

    readonly Label dots;
    readonly Element[] loadingLightsOn = [.. Enumerable.Range(0, 4).Select(_ => new Element { Size = new(13), Back = lamp })];

    public LoadingDotsScript(string key)
    {
        Back = Theme.Plate;
        Padding = (18, 0, 20, 0);
        Gap = 12;
        Height = 46;
        Children =
        [
            new Row { Gap = 6, Children = [.. loadingLightsOn] },
            // The dots have their own room, so that the words stand still.
            new Row
            {
                Gap = 0,
                Children = [new Label { Key = key, Overflow = Overflow.Run, Style = strong },
                    new Label { Width = 20, Overflow = Overflow.Run, Style = strong }.As(out dots)]
            },
        ];
        Add<LoadingLightsAnimControler>();
    }

    sealed class LoadingLightsAnimControler : ElementComponent
    {
        double begun;

        protected override void Started() => begun = Clock.Real;

        protected override void Frame()
        {
            base.Frame();
            var (row, age) = ((LoadingDotsScript)Element, Clock.Real - begun);
            var text = "..."[..((int)(age / step) % 4)];
            if (row.dots.Text != text)
                row.dots.Text = text;
            var all = row.loadingLightsOn.Length * lightSwitchTime;
            foreach (var (number, light) in row.loadingLightsOn.Index())
            {
                // Each fades in while the one before fades out.
                var since = (float)((age + all - number * lightSwitchTime) % all) / lightSwitchTime;
                var share = since < 1 ? since * fadeTimeFactor : 1 - (since - 1) * fadeTimeFactor;
                light.Tint = Theme.TrackOff.Lighter(0.15f).Mix(0xFFD36E, Math.Clamp(share, 0, 1));
            }
        }
    }
}
