using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bursts where it comes down. Buildings take more of it, plants nothing.</summary>
public sealed class PlantCannon : ThrownEffect
{
    const int touchesAfter = 4;

    // ---- set on the template
    public SceneObject hitVFX = null!;

    public float bonusTowerDamage = 1;

    public static void Throw(Template template, Vector3 goal, Plant plant, float damage, float bonusTowerDamage) =>
        Throw<PlantCannon>(template, goal, plant, damage, ball => ball.bonusTowerDamage = bonusTowerDamage);

    protected override bool Concerns(ObjectActor actor) => actor.IsAttackable() && !actor.IsPlant() && actor.gameTeam != gameTeam;

    protected override void Land()
    {
        hitVFX.SetActive(false);
        hitVFX.SetActive(true);
        if (NetworkUtils.IsServerOrDebug)
            Run(DoDamage());
    }

    IEnumerator<Wait> DoDamage()
    {
        yield return Wait.Steps(touchesAfter);
        foreach (var actor in GetObjectActorsAround())
            if (actor != null && !actor.dead && owner != null)
                actor.hit(actor.IsBuilding() ? damage * bonusTowerDamage : damage, owner, hitEffectNr, 0, DamageType.Magic);
        EndAfter(1, die: true);
    }
}
