using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shields that circle a tower, one more for every hero that attacks it.</summary>
public sealed class ShieldVisualController : Component
{
    const float rotationSpeed = 60;

    // ---- set on the template: one child for each level
    public SceneObject shields = null!;
    public Particles? effects;

    protected override void Started() => ChangeShields(0);

    public void ChangeShields(int lvl)
    {
        for (var index = 0; index < shields.Transform.Children.Count; index++)
            shields.Transform.Children[index].Object.SetActive(index + 1 == lvl);
        if (effects != null)
            effects.Rate = lvl * 5;
        IsOn = lvl >= 1 && lvl <= shields.Transform.Children.Count;
    }

    protected override void Step() =>
        shields.Transform.LocalRotation *= Turn.Heading(rotationSpeed * Clock.Delta);
}
