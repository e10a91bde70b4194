using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's chosen hero hops with joy on a step of his own. His place is that of the step.</summary>
sealed class Cheerer : Element
{
    const float size = 470, feet = 0.098f, high = 26, joy = 7;

    readonly Image hero;

    public Cheerer()
    {
        PassesPointer = true;
        Children = [new Image { Size = new(size), Pivot = new(0.5f, feet) }.As(out hero)];
        EachFrame(() => hero.Position = new(0, high * Math.Max(0, MathF.Sin((float)Clock.Real * joy))));
    }

    public void Refresh() => hero.Sprite = Pictures.Find($"cheers_{HeroShopPanel.Chosen}_skin_{PrefManager.GetSelectedSkin(HeroShopPanel.Chosen)}");

    protected override void Paint(Brush brush)
    {
        brush.Oval(new(0, -10), new(104, 29), 0x9A5A14);
        brush.Oval(default, new(104, 29), 0xE9B44C);
        brush.Oval(new(0, 1), new(91, 23), 0xFFF3D6);
        brush.Oval(default, new Vector2(66, 13) * (1 - hero.Position.Y / 160), new(0.1f, 0.1f, 0.25f, 0.3f));
    }
}
