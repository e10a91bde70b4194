using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is being fetched, and dots that come one by one beside it.</summary>
public sealed class LoadingAssetsPanel : Row
{
    const float step = 0.2f;

    readonly Label loadingText, dotsText;
    double begun;

    public LoadingAssetsPanel()
    {
        (Name, Dock, Height, Padding, Gap, Back, IsActive) = ("older loading", Dock.Centre, 54, (22, 0, 18, 0), 2, Theme.Plate, false);
        Children =
        [
            new Label("LOADING") { Overflow = Overflow.Run, Style = Theme.Heading }.As(out loadingText),
            new Label { Width = 30, Overflow = Overflow.Run, Style = Theme.Heading }.As(out dotsText),
        ];
        WhileSeen(() => begun = Clock.Real, () => { });
        EachFrame(() => dotsText.Text = "..."[..((int)((Clock.Real - begun) / step) % 4)]);
    }

    [Page("Older loading")]
    static LoadingAssetsPanel Example()
    {
        var panel = new LoadingAssetsPanel();
        panel.SetMessage("Connecting to room");
        return panel;
    }

    public void SetMessage(string text)
    {
        loadingText.Text = text;
        this.SetActive(true);
    }
}
