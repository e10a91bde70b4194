/*
 * Dashes the hero along a short path and hits, pushes and slows enemies met on the way. OnReused
 * takes the hero over and starts Execute, which asks FindWay for the corners and dashes through
 * them while Follow keeps the area on the hero. ActorEntered does its work only until the entry in
 * free is returned, so that entry marks the dash as still going on.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Fifteen units ahead, whoever stands there, and round what stands in the way.</summary>
public sealed class Nitro : AreaEffect
{
    const float range = 15, speed = 80, slowDownPercent = 0.3f, mostDetour = 3;

    readonly HashSet<ObjectActor> pushedEnemies = [];
    PushBack pushBackEffect = null!;
    OwedChanges.Entry free = null!;

    public override void OnReused()
    {
        pushedEnemies.Clear();
        pushBackEffect = Helpless(new PushBack(new() { PushForce = 4, PushSpeed = 40 }));
        base.OnReused();
        free = TakeOver(Hero);
        Follow();
        Run(Execute());
    }

    void Follow() => Transform.Place(Hero.meshTransform.Position, Hero.meshTransform.Rotation);

    IEnumerator<Wait> Execute()
    {
        // The way needs at least one corner, because its last one is read as the landing place.
        var way = FindWay();
        Hero.LeapTo(way[^1]);
        foreach (var corner in way)
            yield return Dash(Hero, corner, speed, Follow);
        // Touches at the last corner still count, as control is given back only after this
        // collision step.
        yield return Wait.CollisionStep;
        free.Return();
        // The effect stays one second longer than the slowness it has caused.
        EndAfter(1 + OwnerWeapon(1).GetSpecialParameters("slowDownDuration"));
    }

    /// <summary>Along the path as long as that keeps near the straight line; otherwise straight on, to the first thing in the way.</summary>
    List<Vector3> FindWay()
    {
        var (from, ahead) = (Hero.meshTransform.Position, Hero.meshTransform.Forward);
        var goal = from + ahead * range;
        NavigationUtils.ValidateTeleport(from, ref goal);
        List<Vector3> corners = [];
        // Each corner is held against the point equally far along the straight line. One 10 ahead
        // and 2 aside is about 2 off and passes; 5 aside is about 5 off, and the whole path is
        // dropped.
        if (Walking.FindPath(from, goal, corners) && corners.TrueForAll(corner =>
            Vector3.Distance(corner, from + ahead * Vector3.Distance(corner, from)) < mostDetour))
            return corners;
        NavigationUtils.ValidateMove(from, ref goal);
        return [goal];
    }

    protected override void ActorEntered(ObjectActor victim)
    {
        // Add fails for an enemy already met, so each is struck once in a dash.
        if (free.IsReturned || !pushedEnemies.Add(victim))
            return;
        if (NetworkUtils.IsServerOrDebug)
        {
            victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
            Flash(victim);
            if (!victim.dead)
                pushBackEffect.Execute(owner!.meshTransform.Position, victim.meshTransform);
        }
        Slow(victim, slowDownPercent, OwnerWeapon(1).GetSpecialParameters("slowDownDuration"));
    }
}
