using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The gliders that heroes come with.</summary>
static class GliderTemplates
{
    const int skins = 9;

    public static IEnumerable<Template> All =>
        Enumerable.Range(0, skins).Select(skin => new Template($"glider_skin_{skin}", () => Make($"glider_skin_{skin}")));

    static SceneObject Make(string figure)
    {
        // The figure's own place is where the hero hangs, a little below and behind the glider.
        const float down = 3.5f;
        var root = new SceneObject(figure);
        var wing = root.Prop(figure, new(0, -down, 0));
        var animator = wing.Add(new Animator { Machine = Figures.Get(figure).Machine });
        wing.Add(new GliderAnimations { modelRoot = root.Transform, hull = wing.Transform, animator = animator });
        root.Add<NetworkView>();
        root.Add(new HangGlider
        {
            model = wing.Transform, iconModel = wing.Child("pilot", Figures.Get(figure).Mount).Add(new Badge()),
            hookPoint = root.Child("hook", new(0, -down, 0)).Transform, LandingVFX = Moments.Landing(root),
        }.Tuned());
        return root;
    }
}
