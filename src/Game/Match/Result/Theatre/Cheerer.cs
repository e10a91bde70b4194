using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's chosen hero hops with joy on a step of his own. His place is that of the step.</summary>
sealed class Cheerer : Element
{
    const float size = 470, feet = 0.098f, high = 34, lifted = 5, joy = 7;

    readonly Image stands, cheers;

    public Cheerer()
    {
        PassesPointer = true;
        Children = [new Image { Size = new(size), Pivot = new(0.5f, feet) }.As(out stands), new Image { Size = new(size), Pivot = new(0.5f, feet) }.As(out cheers)];
        EachFrame(Hop);
    }

    /// <summary>Stands there and waits.</summary>
    public bool IsCalm { get; set; }

    public void Refresh()
    {
        var figure = $"{HeroShopPanel.Chosen}_skin_{PrefManager.GetSelectedSkin(HeroShopPanel.Chosen)}";
        (stands.Sprite, cheers.Sprite) = (Pictures.Find($"stands_{figure}"), Pictures.Find($"cheers_{figure}"));
    }

    /// <summary>Up with his arms, and down with both feet on the step.</summary>
    void Hop()
    {
        var now = IsCalm ? 0 : high * Math.Max(0, MathF.Sin((float)Clock.Real * joy));
        stands.Position = cheers.Position = new(0, now);
        (stands.Alpha, cheers.Alpha) = now > lifted ? (0, 1) : (1, 0);
    }

    protected override void Paint(Brush brush)
    {
        brush.Oval(new(0, -10), new(104, 29), 0x9A5A14);
        brush.Oval(default, new(104, 29), 0xE9B44C);
        brush.Oval(new(0, 1), new(91, 23), 0xFFF3D6);
        brush.Oval(default, new Vector2(66, 13) * (1 - cheers.Position.Y / 160), new(0.1f, 0.1f, 0.25f, 0.3f));
    }
}
