using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Three turns with both cleavers. Whoever is struck loses armour for a while.</summary>
public sealed class Butcher6PiEffect : AreaEffect
{
    public const int numberOfCircles = 3;
    const float oneCircleDuration = 0.33f;

    readonly HashSet<ObjectActor> affectedActors = [];
    bool isTurning;

    // ---- set on the template
    public string? visualEffect;

    public override void OnReused()
    {
        affectedActors.Clear();
        isTurning = true;
        lifetime = numberOfCircles * oneCircleDuration + OwnerWeapon(1).GetSpecialParameters("armorDecreaseDuration") + 1;
        base.OnReused();
        owner!.PutOn(Transform, keepWorld: true);
        if (NetworkUtils.IsServerOrDebug)
            Run(Spin());
    }

    IEnumerator<Wait> Spin()
    {
        yield return Wait.Next;
        if (visualEffect is not null)
            VisualEffectController.InstantiateVisualEffect(owner!, visualEffect, Vector3.Zero, parented: true, unique: true);
        for (var circle = 0; circle < numberOfCircles; circle++)
        {
            foreach (var actor in GetObjectActorsAround())
            {
                if (actor.dead)
                    continue;
                Hit(actor, damage, DamageType.Magic);
                if (affectedActors.Add(actor))
                    Run(ChangeArmor(actor));
                if (circle == 0)
                    Flash(actor);
            }
            yield return Wait.Seconds(oneCircleDuration);
        }
        isTurning = false;
        TryToFinishWeapon();
    }

    IEnumerator<Wait> ChangeArmor(ObjectActor actor)
    {
        var weapon = OwnerWeapon(1);
        var loss = Lend(actor.Owed.ChangeArmor(-weapon.GetSpecialParameters("armorDecrease")));
        yield return Wait.Seconds(weapon.GetSpecialParameters("armorDecreaseDuration"));
        loss.Return();
        affectedActors.Remove(actor);
        TryToFinishWeapon();
    }

    void TryToFinishWeapon()
    {
        if (!isTurning && affectedActors.Count == 0)
            EndAfter(0, die: true);
    }
}
