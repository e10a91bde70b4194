using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A small notice that the game is still being tried out. Whoever has read it closes it.</summary>
public sealed class BetaTestingBanner : BasePanel
{
    public BetaTestingBanner() : base("beta notice")
    {
        (Dock, IsActive) = (Dock.Centre, false);
        Children =
        [
            new Row
            {
                Back = Theme.Panel, Padding = (20, 16), Gap = 16, Children =
                [
                    new Image(Pictures.Find("toy_mayor")) { Size = new(76) },
                    new Label { Key = "beta_notice", Width = 330, Height = 76, Fits = true, Along = Align.Centre },
                    new Button
                    {
                        Name = "close notice", Icon = Icons.Close, Size = new(50, 46), Style = Theme.Quiet with { IconSize = 20 },
                        Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
                    },
                ],
            },
        ];
    }

    [Page("Beta notice")]
    static BetaTestingBanner Example()
    {
        var notice = new BetaTestingBanner();
        notice.ShopBanner();
        return notice;
    }

    public void ShopBanner() => showHide(true);
    public void Close() => showHide(false);
}
