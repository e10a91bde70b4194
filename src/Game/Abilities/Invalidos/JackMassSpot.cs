/*
 * Keeps one spot at a radius from its holder and hurts enemies it touches. JackMessSpots sets
 * OnHitHero, calls Initalize to lay and show the spot, turns the holder that carries it round, and
 * passes on each further press through OnAnotherActivation. That only picks a new goal, and Step
 * then moves the radius there over several frames. Touches are handled apart from this, whatever
 * the state.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the things that circle round their hero. Whoever it passes through is hurt.</summary>
public sealed class JackMassSpot : Component
{
    enum CurrentState { Normal, Extending, Extended, Decrese }

    const float firstDistance = 7, step = 8, speed = 3, height = 1;

    ObjectActor owner = null!;
    CurrentState currentState;
    float damage, bonusDamageOnHero, distance, goal;

    // ---- set on the template
    public GroundMark mark = null!;

    /// <summary>A hero or camp creature was hit.</summary>
    public Action<ObjectActor>? OnHitHero;

    public void Initalize(ObjectActor owner, float damage, float bonusDamageOnHero)
    {
        (this.owner, this.damage, this.bonusDamageOnHero) = (owner, damage, bonusDamageOnHero);
        currentState = CurrentState.Normal;
        distance = firstDistance;
        goal = firstDistance;
        Transform.Position = owner.meshTransform.Position + new Vector3(0, height, firstDistance);
        Transform.Jump();
        Object.SetActive(true);
    }

    /// <summary>Out, stop, in, and out again.</summary>
    public void OnAnotherActivation() => (currentState, goal) = currentState switch
    {
        CurrentState.Normal => (CurrentState.Extending, distance + step),
        CurrentState.Extending => (CurrentState.Extended, distance),
        _ => (CurrentState.Decrese, distance / 2),
    };

    protected override void Step()
    {
        var way = goal - distance;
        if (way == 0)
            return;
        // The clamp cuts the last step to what is left, so distance meets goal exactly and the
        // comparison below can end the move.
        distance += Math.Clamp(way, -speed * Clock.Delta, speed * Clock.Delta);
        var place = Transform.LocalPosition with { Y = 0 };
        // Only the radius changes, since the angle is read back from the present place. That place
        // must not be the centre, which has no direction to normalize.
        Transform.LocalPosition = Vector3.Normalize(place) * distance + new Vector3(0, height, 0);
        if (distance == goal)
            currentState = currentState == CurrentState.Extending ? CurrentState.Extended : CurrentState.Normal;
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is not { dead: false } actor || actor.gameTeam == owner.gameTeam)
            return;
        if (actor.IsHero() || actor.IsNpc())
        {
            // Told before the hit, so the charge counts whatever the damage does to the victim.
            OnHitHero?.Invoke(actor);
            actor.hit(damage * bonusDamageOnHero, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        }
        else if (actor.IsMinionAny())
            actor.hit(damage, owner, EffectTypes.Type.shotStrike, owner.weapons[2]!.weaponStats.Spares(actor), DamageType.Magic);
    }
}
