using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Strikes after a moment and takes half of everybody's health there.</summary>
public sealed class CometTwitchPlayWeapon : AreaEffect
{
    const float waits = 1, _speed = 100, height = 100, staysAfterwards = 1, shakesWithin = 20;

    // ---- set on the template
    public SceneObject _comet = null!, _visualEffect = null!;

    protected override void CreatedOverNetwork(Packet values) { }
    protected override bool Concerns(ObjectActor actor) => !actor.IsBuilding() && !actor.IsPlant();

    protected override void Started()
    {
        base.Started();
        Run(Fall());
    }

    IEnumerator<Wait> Fall()
    {
        var body = _comet.Transform;
        body.LocalPosition = new(0, height, 0);
        yield return Wait.Seconds(waits);
        while (body.LocalPosition.Y > 1)
        {
            yield return Wait.EndOfStep;
            body.LocalPosition -= new Vector3(0, MathF.Min(body.LocalPosition.Y, _speed * Clock.Delta), 0);
        }
        RichGround();
        yield return Wait.Seconds(staysAfterwards);
        Utils.NetworkDestroy(Object);
    }

    void RichGround()
    {
        if (!NetworkUtils.IsServer)
        {
            _comet.SetActive(false);
            _visualEffect.SetActive(true);
            if (GameManager.Instance?.playerHeroInfo is { } hero && hero != null
                && Vector3.Distance(hero.meshTransform.Position, Transform.Position) < shakesWithin)
                VisualEffectController.ShakeView();
        }
        if (NetworkUtils.IsServerOrDebug)
            foreach (var actor in GetObjectActorsAround())
                if (actor != null && !actor.dead)
                    actor.hit(actor.maxHealth / 2, null, hitEffectNr, 0, DamageType.Magic);
    }
}
