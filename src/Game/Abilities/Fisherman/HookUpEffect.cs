using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hook on a line. The first enemy it touches comes back with it, and every unit of the way costs him health.</summary>
public sealed class HookUpEffect : WeaponEffect
{
    const float range = 20, speed = 28, hookHeight = 0.9f, standsStill = 1.5f, besideOwner = 0.9f;

    HeroInfo? heroTarget;
    OwedChanges.Entry? hold;
    bool isThrown;

    // ---- set on the template
    public SceneObject _hook = null!;
    public Beam fishingString = null!;

    public override void OnReused()
    {
        base.OnReused();
        (heroTarget, hold, isThrown) = (null, null, true);
        var from = owner!.meshTransform.Position;
        Transform.Place(from, Turn.Heading(Turn.HeadingOf(target!.Position - from)));
        _hook.Transform.LocalPosition = new(0, hookHeight, 0.5f);
        _hook.Transform.Jump();
        _hook.SetActive(true);
        DrawString();
        Run(Execute(from + Transform.Forward * besideOwner + new Vector3(0, hookHeight, 0)));
    }

    protected override void Step() => DrawString();

    void DrawString() => (fishingString.From, fishingString.To) = (OwnerWeapon(1).Transform.Position, _hook.Transform.Position);

    IEnumerator<Wait> Execute(Vector3 back)
    {
        var way = new MovingParameters { Target = back + Transform.Forward * range, Speed = speed, IgnoreObstacles = true };
        yield return Run(NavigationUtils.MoveTo(_hook.Transform, way, moving: () =>
        {
            if (heroTarget != null)
                way.Target = _hook.Transform.Position; // caught: the throw ends here
        }));
        isThrown = false;
        var lastDamageStep = int.MaxValue;
        yield return Run(NavigationUtils.MoveTo(_hook.Transform, new() { Target = back, Speed = heroTarget is null ? speed : speed / 2, IgnoreObstacles = true },
            moving: () => MoveAndDamageTarget(ref lastDamageStep)));
        _hook.SetActive(false);
        hold?.Return();
        if (NetworkUtils.IsServerOrDebug && heroTarget is { dead: false })
            Root(heroTarget, standsStill);
        EndAfter(standsStill);
    }

    /// <summary>What the hook has touched.</summary>
    public void CatchTarget(Collider other)
    {
        if (!isThrown || heroTarget is not null || TriggerUtility.GetObjectActor(other) is not HeroInfo { dead: false, IsDisabledNavigationMovement: false, Vkf.Agent: { } agent } actor
            || actor.gameTeam == owner!.gameTeam || NetworkUtils.IsServerOrDebug && !agent.IsOn)
            return;
        heroTarget = actor;
        if (NetworkUtils.IsServerOrDebug)
            hold = TakeOver(actor);
    }

    void MoveAndDamageTarget(ref int lastDamageStep)
    {
        if (hold is not { IsReturned: false } || heroTarget is not { dead: false } victim)
            return;
        victim.meshTransform.Position = _hook.Transform.Position with { Y = 0 };
        var distance = (int)Vector3.Distance(owner!.meshTransform.Position, victim.meshTransform.Position);
        if (distance >= lastDamageStep)
            return;
        lastDamageStep = distance;
        victim.hit(victim.maxHealth * OwnerWeapon(1).GetSpecialParameters("damagePercentPerUnit"), owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
    }
}

/// <summary>Feels for its effect.</summary>
public sealed class FishingHook : Component
{
    public HookUpEffect effect = null!;

    protected override void TouchEntered(Collider other) => effect.CatchTarget(other);
}
