using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A text whose dots come and go, so that one sees that something goes on.</summary>
public sealed class LoadingDots : Label
{
    const float step = 0.2f;

    public LoadingDots(string key)
    {
        (Style, Width, Align) = (Theme.Heading, 620, Align.Centre);
        Add(new Dots { Key = key });
    }

    sealed class Dots : ElementComponent
    {
        internal required string Key { get; init; }

        protected override void Frame()
        {
            base.Frame();
            ((Label)Element).Text = Localization.Localize(Key) + new string('.', (int)(Clock.Real / step) % 4);
        }
    }
}
