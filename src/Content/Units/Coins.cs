using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The gold that falls where somebody died.</summary>
static class Coins
{
    public static readonly Template Coin = new("coin", () =>
    {
        var root = new SceneObject("coin");
        root.Layer = Layers.Of("coins");
        var coin = root.Prop("coin", new(0, 0.2f, 0));
        root.Add(new SphereCollider { Radius = 0.3f });
        var reach = root.Add(new SphereCollider { IsSensor = true, Radius = 1.4f, Notices = Layers.Mask("TeamA", "TeamB"), IsOn = false });
        var trail = root.Child("trail", new(0, 0.5f, 0)).Add(new Particles
        {
            Form = ParticleForm.Star, RateByWay = 5, Life = 0.5f, Size = 0.3f, Colour = 0xFFE27A, Glows = true, Spin = 200, IsOn = false
        });
        root.Add(new GoldObject
        {
            coinMesh = coin, _goldCollider = reach, animator = root.Add(new Animator { Machine = Figures.Get("coin").Machine }), goldTrail = trail
        }.Tuned());
        root.SetActive(false);
        return root;
    });
}
