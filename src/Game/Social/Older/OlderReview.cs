using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One player or clan as the earlier town showed it, and somebody who waits until it is closed.</summary>
public abstract class OlderReview : Column
{
    protected Action? Closed;

    protected OlderReview(string close, float wide, float high)
    {
        Size = new(wide, high);
        Dock = Dock.Centre;
        Back = Theme.Panel;
        (Padding, Align) = (22, Align.Stretch);
        Children =
        [
            Page,
            new Button
            {
                Name = close, IsFree = true, Dock = Dock.TopRight, Size = new(52, 46), Icon = Icons.Close, Style = Theme.Quiet.ForIcon,
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
            },
        ];
    }

    protected Awaited Page { get; } = new() { Grow = 1 };

    protected void Close()
    {
        Destroy();
        Closed?.Invoke();
    }
}
