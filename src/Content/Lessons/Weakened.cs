using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A building that falls within seconds, for those who learn, and hardly hurts anybody.</summary>
sealed class Weakened : Component
{
    const float damage = 1;

    public required float Health { get; init; }

    protected override void Started() => Run(Weaken());

    /// <summary>After it has read its own numbers.</summary>
    IEnumerator<Wait> Weaken()
    {
        yield return Wait.Steps(2);
        var building = Get<ObjectBuilding>()!;
        building.maxHealth = building.health = Health;
        if (building.weapons.FirstOrDefault() is { } weapon)
            weapon.damage = damage;
    }
}
