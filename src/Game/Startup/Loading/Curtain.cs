using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Falls before a scene changes and rises in the new one, so that a press is answered at once, however long the change takes.</summary>
static class Curtain
{
    const float falls = 0.18f, rises = 0.5f;

    public static void Change(string scene)
    {
        var canvas = new Canvas("curtain") { Survives = true, Order = Theme.OverAll + 1 };
        var cloth = canvas.Put(new Element { Dock = Dock.Fill, Alpha = 0, Back = new() { Fill = Theme.Ground, Corner = 0 } });
        cloth.AlphaTo(1, falls, done: () => Scenes.Load(scene, () => cloth.AlphaTo(0, rises, done: canvas.Destroy)));
    }
}
