using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The dark ground at the foot of a page, from one edge of the window to the other.</summary>
public class FootBar : Row
{
    static readonly Surface ground = new() { Fill = 0x3A3468, FillBelow = 0x262048, Corner = 0, Shadow = 14 };

    public FootBar(float tall, params Element[] children)
    {
        const float beyond = 600; // no window is that much wider than its page
        (Dock, Height, Margin, Padding) = (Dock.BottomStrip, tall, (0, 0, 0, -HubPage.Foot), (0, 0, 0, HubPage.Foot / 2));
        Children = [new Element { IsFree = true, Dock = Dock.Fill, Margin = (-beyond, 0, -beyond, -HubPage.Foot / 2), Back = ground }, .. children];
    }
}
