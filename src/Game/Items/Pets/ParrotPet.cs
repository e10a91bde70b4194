using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Follows its hero, flutters about when he stands or fights, and waits at home when he falls.</summary>
public sealed class ParrotPet : ClassicPet
{
    // ---- set on the template
    public Animator _parrotAnimator = null!;

    /// <summary>Beside the head of whoever stands there: in his chest or at his feet nobody would see it.</summary>
    public static Vector3 PerchAt(Vector3 place) => place + new Vector3(0.9f, 2.2f, 0);

    public override void InitializePet(HeroInfo host)
    {
        PetState follow = new ParrotStartFollow(this), idle = new ParrotIdleState(this), home = new ParrotGotoRespawn(this), fight = new ParrotInFight(this);
        follow.ComesAfter = [idle, home, fight];
        idle.ComesAfter = [follow, home, fight];
        home.ComesAfter = [follow, idle, fight];
        fight.ComesAfter = [idle, follow];
        _states = [follow, idle, home, fight];
        base.InitializePet(host);
    }
}

public sealed class ParrotStartFollow(ParrotPet pet) : PetState(pet)
{
    const float far = 3, away = 5, lost = 12, haste = 5.5f;

    /// <summary>Also when he has been carried off, or let go by his glider, and stands or fights there.</summary>
    public override bool IsDue(HeroInfo host) => !host.dead && DistanceTo(host) > host.objectState switch
    {
        ObjectActor.ObjectState.walk => far,
        ObjectActor.ObjectState.stay or ObjectActor.ObjectState.none => away,
        _ => lost,
    };

    public override void Action(HeroInfo host)
    {
        Pet.Face(host.targetPoint.Position);
        Pet.MoveToward(ParrotPet.PerchAt(host.meshTransform.Position), host.speed * Clock.Delta * haste);
    }
}

public sealed class ParrotIdleState(ParrotPet pet) : PetState(pet)
{
    const float near = 2, haste = 2, sits = 1, above = 2.4f;
    const int about = 3, waitMin = 250, waitMax = 500;

    Vector3? _target;
    int _currentWaitFrameBetweenTargets;

    public override bool IsDue(HeroInfo host) => host.objectState is ObjectActor.ObjectState.stay or ObjectActor.ObjectState.none && DistanceTo(host) < near;
    public override void OnEnter() => _target = null;

    public override void Action(HeroInfo host)
    {
        SetNewTarget(host);
        if (_target is not { } target)
            return;
        Pet.Face(host.targetPoint.Position);
        Pet.MoveToward(target, host.speed * Clock.Delta * haste);
    }

    void SetNewTarget(HeroInfo host)
    {
        if (_target is { } target && Vector3.Distance(target, Pet.Transform.Position) >= sits)
            return;
        if (_currentWaitFrameBetweenTargets > 0)
            _currentWaitFrameBetweenTargets--;
        else
            (_target, _currentWaitFrameBetweenTargets) =
                (NavigationUtils.GetRandomPointInArea(host.meshTransform.Position, about, 1) with { Y = above }, Chance.Range(waitMin, waitMax));
    }
}

public sealed class ParrotGotoRespawn(ParrotPet pet) : PetState(pet)
{
    const float speed = 20;

    public override bool IsDue(HeroInfo host) => host.objectState is ObjectActor.ObjectState.die or ObjectActor.ObjectState.dead;

    public override void Action(HeroInfo host)
    {
        var home = ParrotPet.PerchAt(host.spawnPosition);
        Pet.Face(home);
        Pet.MoveToward(home, speed * Clock.Delta);
    }
}

public sealed class ParrotInFight(ParrotPet pet) : PetState(pet)
{
    const float speed = 5, above = 2.6f, near = 6;
    const int about = 6;

    Vector3? _target;

    public override bool IsDue(HeroInfo host) => host.objectState == ObjectActor.ObjectState.strike && DistanceTo(host) < near;
    public override void OnEnter() => pet._parrotAnimator.Speed = 2;

    public override void OnExit() => (pet._parrotAnimator.Speed, _target) = (1, null);

    public override void Action(HeroInfo host)
    {
        _target ??= NavigationUtils.GetRandomPointInArea(Pet.Transform.Position, about) with { Y = above };
        Pet.Face(host.targetPoint.Position);
        Pet.MoveToward(_target.Value, speed * Clock.Delta);
    }
}
