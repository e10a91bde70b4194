using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells what connecting with the social network will bring.</summary>
public sealed class FacebookBanner : Button
{
    public FacebookBanner()
    {
        Name = "network banner";
        Size = new(560, 80);
        Clicked = OnClick;
        Text = "300 GOLD, 3 ITEM CARDS, 1 PLANT CARD";
    }

    [Page("Older network banner")]
    static FacebookBanner Example() => new() { Dock = Dock.Centre };

    static void OnClick() => MessageBox.Show(MessageBox.Type.Info, "Banners ", "COMMING SOON");
}
