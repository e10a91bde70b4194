using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bursts where it comes down. Buildings take more of it, plants nothing.</summary>
public sealed class PlantCannon : ThrownEffect
{
    const int touchesAfter = 4;
    const float trailAfter = 0.1f;

    // ---- set on the template
    public SceneObject hitVFX = null!;
    public Particles trail = null!;

    public float bonusTowerDamage = 1;

    public static void Throw(Template template, Vector3 goal, Plant plant, float damage, float bonusTowerDamage) =>
        Throw<PlantCannon>(template, goal, plant, damage, ball => ball.bonusTowerDamage = bonusTowerDamage);

    /// <summary>The trail and the burst say whose cannon it is.</summary>
    public override void OnReused()
    {
        base.OnReused();
        var side = SideColours.Of(gameTeam);
        foreach (var particles in hitVFX.GetAll<Particles>(alsoInactive: true).Append(trail))
            particles.Colour = side;
        trail.IsEmitting = false;
        After(trailAfter, () => trail.IsEmitting = true);
    }

    protected override bool Concerns(ObjectActor actor) => actor.IsAttackable() && !actor.IsPlant() && actor.gameTeam != gameTeam;

    protected override void Land()
    {
        hitVFX.SetActive(true);
        AtEnd(() => hitVFX.SetActive(false)); // it may be thrown again
        if (NetworkUtils.IsServerOrDebug)
            Run(DoDamage());
    }

    IEnumerator<Wait> DoDamage()
    {
        yield return Wait.Steps(touchesAfter);
        foreach (var actor in GetObjectActorsAround())
            if (actor != null && !actor.dead)
                actor.hit(actor.IsBuilding() ? damage * bonusTowerDamage : damage, Thrower, hitEffectNr, 0, DamageType.Magic);
        EndAfter(1, die: true);
    }
}
