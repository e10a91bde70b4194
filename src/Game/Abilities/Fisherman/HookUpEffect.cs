using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A hook on a line. The first enemy or power-up box that it touches comes back with it, and every unit of the way costs an enemy health.
/// Clients throw it too; what it has caught is the room's word.
/// </summary>
public sealed class HookUpEffect : WeaponEffect
{
    public const float range = 20;
    const float hookHeight = 0.9f, besideOwner = 0.5f;

    IHookTarget? caughtTarget;
    int lastDamageStep;
    bool isThrown;

    // ---- set on the template
    public SceneObject _hook = null!;
    public Beam fishingString = null!;

    Vector3 Origin => Transform.Position + new Vector3(0, hookHeight, 0);
    Vector3 End => Origin + Transform.Forward * besideOwner;
    float Speed => OwnerWeapon(1).weaponStats.Buff;

    public override void OnReused()
    {
        base.OnReused();
        caughtTarget = null;
        lastDamageStep = int.MaxValue;
        isThrown = true;
        var from = owner!.meshTransform.Position;
        Transform.Place(from, Turn.Heading(Turn.HeadingOf(target!.Position - from)));
        _hook.Transform.LocalPosition = new(0, hookHeight, 0.5f);
        _hook.Transform.Jump();
        _hook.SetActive(true);
        DrawString();
        Run(Execute());
    }

    protected override void Step() => DrawString();

    void DrawString()
    {
        if (owner != null)
            (fishingString.From, fishingString.To) = (OwnerWeapon(1).Transform.Position, _hook.Transform.Position);
    }

    IEnumerator<Wait> Execute()
    {
        var way = new MovingParameters { Target = Origin + Transform.Forward * range, Speed = Speed, IgnoreObstacles = true };
        yield return Run(NavigationUtils.MoveTo(_hook.Transform, way, moving: () =>
        {
            if (caughtTarget is not null)
                way.Target = _hook.Transform.Position; // the throw ends here
        }));
        isThrown = false;
        yield return Wait.Until(Run(ReelIn(caughtTarget is null ? Speed : Speed / 2)));
    }

    IEnumerator<Wait> ReelIn(float speed)
    {
        yield return Run(NavigationUtils.MoveTo(_hook.Transform, new() { Target = End, Speed = speed, IgnoreObstacles = true }, moving: MoveAndDamageTarget));
        _hook.SetActive(false);
        EndAfter(caughtTarget?.AfterHook() ?? 0);
    }

    /// <summary>What the hook has touched.</summary>
    public void CatchTarget(Collider other)
    {
        if (!isThrown || caughtTarget is not null || !NetworkUtils.IsServerOrDebug)
            return;
        caughtTarget = other.Get<PowerupBox>() is { } box ? Catch(box, other)
            : !other.IsSensor && TriggerUtility.GetObjectActor(other) is HeroInfo hero ? Catch(hero) : null;
        if (caughtTarget is not null && NetworkUtils.IsServer)
            Call(nameof(TargetCatched), To.Others, _hook.Transform.Position);
    }

    HookTargetHero? Catch(HeroInfo hero)
    {
        if (hero is not { dead: false, IsDisabledNavigationMovement: false, Vkf.Agent.IsOn: true } || hero.gameTeam == owner!.gameTeam)
            return null;
        if (Hero is { currentWeapon.GUIicon: 0 } and ({ isBot: true } or { Orders.Next: null or { IsOwnChoice: true } })) // his player may have something else in mind already
            Hero.StrikeBack(hero);
        hero.OnDeath += OnHeroDied;
        AtEnd(() => hero.OnDeath -= OnHeroDied);
        var hold = TakeOver(hero);
        return new(hero, hold, Lend(hero.Owed.Grip()), (victim, seconds) =>
        {
            Root(victim, seconds);
            Lend(victim.Owed.Grip(hold), seconds); // where he has arrived he may shake it off
        });
    }

    HookTargetPowerUp Catch(PowerupBox box, Collider collider)
    {
        collider.IsOn = false;
        AtEnd(() => collider.IsOn = true);
        return new(box);
    }

    void OnHeroDied(ObjectActor dead) => EndAfter(0);

    /// <summary>On clients the hook turns where the room says; the catch itself follows the stream.</summary>
    [Remote(From.Server)]
    void TargetCatched(Vector3 place)
    {
        StopRoutines();
        _hook.SetActive(true);
        _hook.Transform.Position = place;
        Run(ReelIn(Speed / 2));
    }

    /// <summary>The hook is nearer to the owner than what it has caught: now it pulls.</summary>
    bool IsPast(Vector3 caught) => Vector3.Dot((End - caught) with { Y = 0 }, (_hook.Transform.Position - caught) with { Y = 0 }) >= 0;

    void MoveAndDamageTarget()
    {
        if (caughtTarget is null || !IsPast(caughtTarget.Position))
            return;
        caughtTarget.Position = _hook.Transform.Position with { Y = 0 };
        if (caughtTarget.Actor is not { dead: false } victim)
            return;
        var distance = (int)Vector3.Distance(owner!.meshTransform.Position, victim.meshTransform.Position);
        if (distance >= lastDamageStep)
            return;
        lastDamageStep = distance;
        victim.hit(victim.maxHealth * OwnerWeapon(1).GetSpecialParameters("damagePercentPerUnit"), owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
    }
}
