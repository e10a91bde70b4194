using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The gliders that heroes come with.</summary>
static class GliderTemplates
{
    const int skins = 9;

    public static IEnumerable<Template> All =>
        Enumerable.Range(0, skins).Select(skin => new Template($"glider_skin_{skin}", () => Make($"glider_skin_{skin}", PartsOf(skin))));

    /// <summary>Butterfly, umbrella, pizza and kite move in ways of their own.</summary>
    static GliderParts PartsOf(int skin) => skin switch
    {
        3 => new GliderAnimationsDonut(),
        4 => new GliderAnimationsSpinner(),
        5 => new GliderAnimationsWhale(),
        6 => new GliderAnimationsCheese(),
        _ => new GliderAnimations(),
    };

    static SceneObject Make(string figure, GliderParts parts)
    {
        // The figure's own place is where the hero hangs, a little below and behind the glider.
        const float down = 3.5f;
        var root = new SceneObject(figure);
        var wing = root.Prop(figure, new(0, -down, 0));
        var animator = wing.Add(new Animator { Machine = Figures.Get(figure).Machine });
        (parts.modelRoot, parts.hull, parts.animator) = (root.Transform, wing.Transform, animator);
        wing.Add(parts);
        root.Add<NetworkView>();
        root.Add(new HangGlider
        {
            model = wing.Transform, iconModel = wing.Child("pilot", Figures.Get(figure).Mount).Add(new Badge()),
            hookPoint = root.Child("hook", new(0, -down, 0)).Transform, LandingVFX = Moments.Landing(root),
            trails = Animation.IsSeen ? [.. Doll.Sides.Select(side => Trail(wing, side))] : [],
        }.Tuned());
        return root;
    }

    /// <summary>Where a wing's tip cuts the air.</summary>
    static DisableEmmision Trail(SceneObject wing, int side)
    {
        var tip = wing.Child("wing tip", new(side * 1.9f, 3.6f, -0.4f));
        var air = tip.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 2.4f, Room = new(0.03f), Colour = 0xFFFFFF, Opacity = 0.42f, Size = 0.16f, Grows = 1.8f, Life = 0.8f,
            Way = default, Strays = 0.1f,
        });
        return tip.Add(new DisableEmmision { particle = air, IsOn = false });
    }
}
