using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Lashes out and back again, to the left of the line from the hero to his hand. So a whip in the right hand goes ahead.
/// It hits buildings too.
/// </summary>
public sealed class ChimneyWhipEffect : AreaEffect
{
    const float whipHitDuration = 0.4f, whipLength = 7;

    Vector3 origin, destination;

    // ---- set on the template: one unit long and centred, it grows along its own X
    public Transform myCollider = null!;
    public Beam visualEffect = null!;

    protected override bool Concerns(ObjectActor actor) => actor.gameTeam != gameTeam && !actor.IsPlant();

    public override void OnReused()
    {
        base.OnReused();
        origin = owner!.meshTransform.Position with { Y = Transform.Position.Y };
        Transform.Rotation = Turn.Heading(Turn.HeadingOf(Transform.Position - origin));
        destination = origin + Vector3.Transform(-Vector3.UnitX, Transform.Rotation) * whipLength;
        owner.addToCancelableWeapons(this);
        AtEnd(() => owner.removeFromCancelableWeapons(this));
        Run(Lash());
    }

    IEnumerator<Wait> Lash()
    {
        HashSet<ObjectActor> struck = [];
        for (var time = 0f; time < whipHitDuration; time += Clock.Delta)
        {
            var factor = 1 - MathF.Abs(2 * time / whipHitDuration - 1);
            myCollider.Position = Vector3.Lerp(origin, destination, factor / 2);
            myCollider.LocalScale = new(1 + factor * (whipLength - 1), 1, 1);
            (visualEffect.From, visualEffect.To) = (origin, Vector3.Lerp(origin, destination, factor));
            foreach (var victim in GetObjectActorsAround())
                if (struck.Add(victim))
                    Strike(victim);
            yield return Wait.Next;
        }
        EndAfter(0, die: true);
    }

    void Strike(ObjectActor victim)
    {
        victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
        Flash(victim);
    }

    public override void stop() => EndAfter(0, die: true);
}
