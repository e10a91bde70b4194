using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Comes out of the sky and follows one hero until it hits him or has no fuel left. The room alone decides the hit.</summary>
public sealed class TomachawkWeapon : NetworkBehaviour
{
    const float TargetingTime = 1, FastMovementSpeed = 24, FuelTankTime = 6, LerpSpeed = 8;
    const float height = 30, divesTo = 1, isNear = 20, isClose = 5, explodesFor = 1.2f;

    HeroInfo? _target, owner;
    float dedicatedDamage;
    bool _destroyng;

    // ---- set on the template
    public SceneObject model = null!, _explosionEffect = null!;

    /// <summary>Warns the one it is after, and goes with him.</summary>
    public SceneObject _targetImage = null!;

    public static void Launch(Template template, Vector3 around, int spread, HeroInfo target, HeroInfo? owner, float damage)
    {
        var start = NavigationUtils.GetRandomPointInArea(around, spread) with { Y = height };
        var made = Utils.NetworkCreate(template, start, Quaternion.Identity, target.playerID, owner?.playerID ?? 0, damage)!;
        if (NetworkUtils.IsDebug)
            made.Get<TomachawkWeapon>()!.AttackTarget(target, owner, damage);
    }

    protected override void CreatedOverNetwork(Packet values)
    {
        var (target, owner, damage) = (values.Read<int>(), values.Read<int>(), values.Read<float>());
        if (GameVars.heroesList.Find(hero => hero.playerID == target) is { } hunted)
            AttackTarget(hunted, owner == 0 ? null : GameVars.heroesList.Find(hero => hero.playerID == owner), damage);
    }

    void AttackTarget(HeroInfo target, HeroInfo? from, float damage)
    {
        _target = target;
        owner = from;
        dedicatedDamage = damage * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);
        if (target.isMyHero())
        {
            _targetImage.Transform.SetParent(target.meshTransform, keepWorld: false);
            _targetImage.SetActive(true);
        }
        target.OnDeath += LowFuel;
        Run(Targeting());
    }

    IEnumerator<Wait> Targeting()
    {
        var body = _target!.meshTransform;
        yield return Wait.Seconds(TargetingTime);
        for (var goal = Transform.Position with { Y = body.Position.Y + divesTo }; Vector3.Distance(Transform.Position, goal) > divesTo;)
        {
            MoveToward(goal, FastMovementSpeed * Clock.Delta);
            yield return Wait.Next;
        }
        while (Vector3.Distance(Transform.Position, body.Position) > isNear)
        {
            Chase(FastMovementSpeed * Clock.Delta);
            yield return Wait.Next;
        }
        After(FuelTankTime, () => LowFuel(_target!));
        while (true)
        {
            var distance = Vector3.Distance(Transform.Position, body.Position);
            Chase((distance > isClose ? distance : LerpSpeed) * Clock.Delta);
            yield return Wait.Next;
        }
    }

    void Chase(float way)
    {
        var goal = _target!.meshTransform.Position + new Vector3(0, 0.8f, 0);
        Transform.LookAt(goal);
        MoveToward(goal, way);
    }

    void MoveToward(Vector3 goal, float way)
    {
        var left = goal - Transform.Position;
        Transform.Position = left.Length() <= way ? goal : Transform.Position + Vector3.Normalize(left) * way;
    }

    protected override void TouchStayed(Collider other)
    {
        if (_destroyng || !NetworkUtils.IsServerOrDebug || _target is not { invulnerable: false } || TriggerUtility.GetObjectActor(other) != _target)
            return;
        _target.hit(dedicatedDamage, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        DestroyEffect();
    }

    [Remote(From.Server)]
    public void DestroyEffect()
    {
        if (NetworkUtils.IsServer)
            Call(nameof(DestroyEffect), To.Others);
        LowFuel(_target!);
    }

    /// <summary>The tomahawk ends where it is, and hurts nobody any more.</summary>
    void LowFuel(ObjectActor target)
    {
        if (_destroyng)
            return;
        _destroyng = true;
        StopRoutines();
        model.SetActive(false);
        _targetImage.OrNull()?.Destroy();
        _explosionEffect.SetActive(true);
        After(explodesFor, () => Utils.NetworkDestroy(Object));
    }

    protected override void Destroyed()
    {
        if (_target is { } target)
            target.OnDeath -= LowFuel;
        _targetImage.OrNull()?.Destroy();
        base.Destroyed();
    }
}
