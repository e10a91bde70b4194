using System.Runtime.InteropServices;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// Lies over everything while something is paid with real money: nobody should press anything else meanwhile. If it lasts, a press takes it away.
/// </summary>
public sealed class LoadingPanel : FullPanel
{
    const float clickableDelay = 2;

    double startDateTime;

    public LoadingPanel() : base("loading panel", new() { Fill = Theme.Ground.With(0.45f), Corner = 0 })
    {
        IsActive = false;
        Clicked = OnClicked;
        Children = [new Spinner { Dock = Dock.Centre, Scale = new(1.4f) }];
    }

    [Page]
    static LoadingPanel Example()
    {
        var panel = new LoadingPanel();
        panel.showHide(true);
        return panel;
    }

    /// <summary>The one of the town; there is none elsewhere.</summary>
    public static LoadingPanel? Instance => GuiOrganize.instance.OrNull()?.Panel<LoadingPanel>();

    public override void showHide(bool show)
    {
        if (show)
            startDateTime = Clock.Real;
        base.showHide(show);
    }

    void OnClicked()
    {
        if (Clock.Real - startDateTime < clickableDelay)
            return;
        showHide(false);
        SetEvent(ERRORIAPMASK, ["desktop", RuntimeInformation.OSDescription]);
    }
}
