using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A pool that grows and burns every enemy in it.</summary>
public sealed class PlantLava : ThrownEffect
{
    const float attacksPerSecond = 3;

    float size;

    // ---- set on the template
    public SceneObject lavaGround = null!;
    public GroundMark dedicatedTeamIndicator = null!;
    public float scaleSpeed = 0.2f;

    public static void Throw(Template template, Vector3 goal, Plant plant, float damage, float scaleSpeed, float duration) =>
        Throw<PlantLava>(template, goal, plant, damage, lava =>
        {
            lava.lifetime = duration + 1.5f;
            lava.SetScaleSpeed(scaleSpeed);
        });

    [Remote(From.Server)]
    public void SetScaleSpeed(float speed)
    {
        scaleSpeed = speed;
        if (NetworkUtils.IsServer)
            Call(nameof(SetScaleSpeed), To.Others, speed);
    }

    public override void OnReused()
    {
        size = 0;
        ((SphereCollider)attackCollider).Radius = effectRange;
        lavaGround.SetActive(false);
        base.OnReused();
    }

    protected override void Land()
    {
        size = effectRange;
        dedicatedTeamIndicator.Colour = SideColours.Of(gameTeam);
        lavaGround.SetActive(true);
        if (NetworkUtils.IsServerOrDebug)
            Run(DamageTargets());
    }

    protected override void Step()
    {
        base.Step();
        if (size <= 0)
            return;
        size += scaleSpeed * Clock.Delta;
        ((SphereCollider)attackCollider).Radius = size;
        lavaGround.Transform.LocalScale = new Vector3(size / effectRange) with { Y = 1 };
    }

    IEnumerator<Wait> DamageTargets()
    {
        while (true)
        {
            foreach (var victim in GetObjectActorsAround())
                if (victim != null && !victim.dead)
                    victim.hit(damage / attacksPerSecond, Thrower, hitEffectNr, 0, DamageType.Magic);
            yield return Wait.Seconds(1 / attacksPerSecond);
        }
    }
}
