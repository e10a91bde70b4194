using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far and how fast an ability shoves or lifts.</summary>
public sealed class PushBackInfo
{
    public const float GRAVITY = 18;
    public float PushForce = 6, PushSpeed = 0.2f, PushRadius = 2;

    /// <summary>A victim can be moved again once its last move has ended.</summary>
    public bool ReusableForSameActor;
}

/// <summary>Moves a victim once, however often the ability touches it.</summary>
public abstract class RepositionEffectBase(PushBackInfo info)
{
    readonly HashSet<Transform> alreadyMoved = [];

    public Action<Transform>? OnRepositionStarted, OnRepositionFinished;

    protected PushBackInfo Info => info;

    public void Execute(Vector3 sourcePosition, Transform target)
    {
        if (alreadyMoved.Add(target) && target.Get<Agent>() is { IsOn: true })
            BehaviourFactory.Singleton<BehaviourFactoryMono>().Run(Move(sourcePosition, target));
    }

    IEnumerator<Wait> Move(Vector3 source, Transform target)
    {
        OnRepositionStarted?.Invoke(target);
        yield return Wait.Until(BehaviourFactory.Singleton<BehaviourFactoryMono>().Run(Reposition(source, target)));
        if (info.ReusableForSameActor)
            alreadyMoved.Remove(target);
        OnRepositionFinished?.Invoke(target);
    }

    protected abstract IEnumerator<Wait> Reposition(Vector3 source, Transform target);

    protected static Wait Carry(Transform target, MovingParameters parameters) =>
        Wait.Until(BehaviourFactory.Singleton<BehaviourFactoryMono>().Run(NavigationUtils.MoveTo(target, parameters, moving: () =>
        {
            if (IsTakenOver(target))
                (parameters.Target, parameters.EnableNavigation) = (target.Position, false);
        })));

    /// <summary>Something else carries him now, such as his own leap. Both would pull at him.</summary>
    static bool IsTakenOver(Transform target) => target.Parent?.Get<ObjectActor>() is HeroInfo { AgentEnableAlowed: false };

    protected IEnumerator<Wait> LiftAndDrop(Transform target)
    {
        var origin = target.Position;
        yield return Carry(target, new()
        {
            Target = origin + new Vector3(0, info.PushForce, 0), Speed = info.PushSpeed, IgnoreObstacles = true, EnableNavigation = false,
        });
        yield return Wait.EndOfStep;
        if (target != null && !IsTakenOver(target) && target.Get<Agent>() is not { IsOn: true })
            yield return Carry(target, new() { Target = origin, Speed = PushBackInfo.GRAVITY, IgnoreObstacles = true });
    }
}

/// <summary>Away from the blow. Whoever stands right on it is thrown on his back.</summary>
public sealed class PushBack(PushBackInfo info) : RepositionEffectBase(info)
{
    public static Vector3 GetTargetPosition(Vector3 source, Vector3 target, float force)
    {
        var way = (target - source) with { Y = 0 };
        return (target with { Y = 0 }) + (way.Length() > 1e-4f ? Vector3.Normalize(way) * force : Vector3.Zero);
    }

    protected override IEnumerator<Wait> Reposition(Vector3 source, Transform target)
    {
        const float nearest = 0.05f;
        if (Vector3.Distance(source with { Y = 0 }, target.Position with { Y = 0 }) < nearest)
            source = target.Position + target.Forward;
        yield return Carry(target, new() { Target = GetTargetPosition(source, target.Position, Info.PushForce), Speed = Info.PushSpeed });
    }
}

public sealed class PushUp(PushBackInfo info) : RepositionEffectBase(info)
{
    protected override IEnumerator<Wait> Reposition(Vector3 source, Transform target) => LiftAndDrop(target);
}

/// <summary>Lifts, drops and reports.</summary>
public sealed class KnockUp(PushBackInfo info, Action<Transform>? finished = null) : RepositionEffectBase(info)
{
    protected override IEnumerator<Wait> Reposition(Vector3 source, Transform target)
    {
        yield return Wait.Until(BehaviourFactory.Singleton<BehaviourFactoryMono>().Run(LiftAndDrop(target)));
        finished?.Invoke(target);
    }
}
