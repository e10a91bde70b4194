using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// On the way somewhere: straight, or round the reach of enemy towers where the straight way leads through it.
/// The hero defends itself on the way.
/// </summary>
public abstract class StateWalking(StateMachineContext context) : ContextState(context)
{
    const float STOPPING_DISTANCE = 1.414f;

    /// <summary>A goal that has moved less is worth no new search.</summary>
    const float sameGoal = 6;

    /// <summary>Beside its goal.</summary>
    const float there = 3;

    double walkTime;
    Vector3 _target, searchedFor;
    PathAnswer? answer;
    Path<Vector3>? path;

    protected virtual bool IsDynamicTarget => false;

    /// <summary>Who has come to wait stands still there.</summary>
    protected virtual bool Waits => false;
    protected abstract Vector3 GetTargetPosition();

    public override void EntryAction()
    {
        walkTime = Clock.Now;
        (answer, path) = (null, null);
        UpdateTarget(GetTargetPosition());
        Context.Walk = this;
    }

    public override void Action()
    {
        if (Clock.Now < walkTime)
            return;
        UseDefensiveAbilities();
        if (IsDynamicTarget)
            UpdateTarget(GetTargetPosition());
        if (path is not null || Waits && Vector3.Distance(Input.Position, _target) < there)
            return;
        Context.WalkToRandomizedPoint(_target);
        var data = Context.BotData;
        walkTime = Clock.Now + data.WalkTimeInterval + Chance.Range(-data.WalkTimeVariation, data.WalkTimeVariation);
    }

    public override void ExitAction() => Context.Walk = null;

    public void UpdateTarget(Vector3 target)
    {
        _target = target;
        if ((path is not null || answer is not null) && Vector3.Distance(target, searchedFor) < sameGoal)
            return;
        answer = null;
        path = null;
        searchedFor = target;
        if (!Context.IsPathSafeFromTowers(target))
            answer = PathFindingManager.GetPathAsync(Input.Position, target, Input.GetTeam());
    }

    /// <summary>In every step: on to the next stop of the way that was found.</summary>
    public void Follow()
    {
        if (Input.GetInfo().dead)
            return;
        if (answer is { IsDue: true })
            (path, answer) = (answer.Path, null);
        if (path is null)
            return;
        if (Vector3.Distance(path.Item, Input.Position) <= STOPPING_DISTANCE)
            path = path.Next;
        else
            Output.WalkToPoint(path.Item);
    }

    // ---- self-defence

    /// <summary>Where the bot flees to when it is hurt, if this walk leads there.</summary>
    protected virtual Vector3? Refuge => null;

    void UseDefensiveAbilities()
    {
        if (Input.CanUseWeapon(WeaponType.Lobbypower) && TryToUseLobbyPowerInDefence() is { } place)
            Context.UseWeapon(WeaponType.Lobbypower, place);
        else
            Context.UsePowerupOnTheWay();
    }

    /// <summary>The other lobby powers serve in a fight.</summary>
    BotTarget? TryToUseLobbyPowerInDefence() => Input.GetWeaponTypeOfCategory(WeaponType.Lobbypower) switch
    {
        GameVars.TypeOfCategory.lobby_healing when Context.ShouldHeal() => new(Input.Position),
        GameVars.TypeOfCategory.lobby_flash => IsLeapGood() ? new(Input.Position) : Refuge is { } refuge ? LeapFromWeakFoe(refuge) : null,
        _ => null,
    };

    bool IsLeapGood() => !IsDynamicTarget && path is null && Context.IsNearDeath()
        && (Context.AmIFacingTarget(_target) || Context.GetAllTargets().Find(actor => actor.IsBuilding()) is { } building
            && Context.IsTargetBehindMe(building.meshTransform.Position));

    /// <summary>A hurt bot leaves a fight in time, though the other hero is about to fall.</summary>
    BotTarget? LeapFromWeakFoe(Vector3 refuge) =>
        Context.ShouldHeal() && Context.MapTargets()[TargetType.NearDeathHero].Count > 0 && Vector3.Distance(refuge, Input.Position) > 1
            ? new(AIUtil.GetRandomWalkPoint(Input.Position + Vector3.Normalize(refuge - Input.Position) * Input.GetWeaponRange(WeaponType.Lobbypower), 1, 3))
            : null;
}
