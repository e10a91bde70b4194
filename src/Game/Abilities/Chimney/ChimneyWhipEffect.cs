using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lashes out and back again. It hits buildings too.</summary>
public sealed class ChimneyWhipEffect : AreaEffect
{
    const float whipHitDuration = 0.4f, whipLength = 7, height = 1;

    // ---- set on the template: one unit long, it grows along its own +Z
    public Transform myCollider = null!;
    public Beam visualEffect = null!;

    protected override bool Concerns(ObjectActor actor) => actor.gameTeam != gameTeam && !actor.IsPlant();

    public override void OnReused()
    {
        base.OnReused();
        var origin = owner!.meshTransform.Position;
        Transform.Place(origin, Turn.Heading(Turn.HeadingOf(target!.Position - origin)));
        Run(Lash());
    }

    IEnumerator<Wait> Lash()
    {
        HashSet<ObjectActor> struck = [];
        for (var time = 0f; time < whipHitDuration; time += Clock.Delta)
        {
            var factor = 1 - MathF.Abs(2 * time / whipHitDuration - 1);
            myCollider.LocalScale = new(1, 1, 1 + factor * (whipLength - 1));
            (visualEffect.From, visualEffect.To) = (Transform.ToWorld(new(0, height, 0)), Transform.ToWorld(new Vector3(0, height, myCollider.LocalScale.Z)));
            foreach (var victim in GetObjectActorsAround())
                if (struck.Add(victim))
                    victim.hit(damage, owner, hitEffectNr, 0, DamageType.Magic);
            yield return Wait.Next;
        }
        EndAfter(0);
    }
}
