using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flies to its target and leaves the weapon's effect there.</summary>
public class ProjectileWeapon : NetworkBehaviour
{
    protected const float drag = -0.1f, initialSpeedFactor = 1.5f;

    ObjectActor? victim;

    // ---- set on the template
    public float speed = 25;
    public GraphicsModel? projectileModel;

    // ---- set by the weapon for each shot
    public WeaponEffectDelegate? ended;
    public Transform? target;
    public ObjectActor? owner;
    public float damage, currentSpeed;
    public Template? weaponEffect;
    public bool groundable, canCastOnWeapon;
    public int weaponIndex, networkID, targetNetworkID;
    public GameVars.GameTeam gameTeam;
    public Vector3 origin, hitPosition;
    public WeaponParameters Parameters = new();
    public string EffectId { get; set; } = "";

    public virtual void OnReused()
    {
        projectileModel.OrNull()?.SetTeam(gameTeam);
        origin = Transform.Position;
        victim = target.OrNull()?.Parent?.Get<ObjectActor>();
        if (victim != null)
            hitPosition = victim.targetPoint.Position;
        (victim as HeroInfo)?.projectilesUpcoming.AddProjectile(this);
        currentSpeed = speed * initialSpeedFactor;
    }

    protected override void Step()
    {
        if (TravelProjecrtileToTarget())
            Arrive();
    }

    protected override void Disabled()
    {
        (victim as HeroInfo)?.projectilesUpcoming.RemoveProjectile(this);
        victim = null;
        ended?.Invoke(null); // no effect has taken over to report the end
        ended = null;
        base.Disabled();
    }

    /// <summary>Flies a step further; true when it has arrived.</summary>
    public virtual bool TravelProjecrtileToTarget()
    {
        if (victim != null)
            hitPosition = victim.targetPoint.Position;
        else if (target == null && !groundable)
            return true;
        var arrived = Fly(currentSpeed * Clock.Delta);
        currentSpeed = MathF.Max(speed, currentSpeed * (1 - drag * Clock.Delta));
        return arrived;
    }

    protected bool Fly(float distance)
    {
        var way = hitPosition - Transform.Position;
        if (way.Length() <= distance)
        {
            Transform.Position = hitPosition;
            return true;
        }
        Transform.Rotation = Turn.Toward(way);
        Transform.Position += Vector3.Normalize(way) * distance;
        return false;
    }

    protected virtual void Arrive()
    {
        if (owner != null && (groundable || canCastOnWeapon || target != null && victim is not { dead: true }) && MakeEffect() is { } effect)
        {
            SetUp(effect);
            effect.OnReused();
        }
        DestroyProjectile();
    }

    protected virtual WeaponEffect? MakeEffect()
    {
        if (weaponIndex < owner!.weapons.Length && owner.weapons[weaponIndex] is WeaponWithDedicatedEffect weapon
            && weapon.GetDedicatedWeaponEffect() is { } running)
            return running;
        if (EffectId == "")
            return null;
        var template = weaponEffect ?? Prefabs.Instance!.WeaponEffects[EffectId];
        return GameObjectPoolManager.Instance.AcquireOrCreate(EffectId, () => template.Make(),
            item => item.Transform.Position = Transform.Position).Get<WeaponEffect>();
    }

    void SetUp(WeaponEffect effect)
    {
        const float groundHeight = 0.05f;
        effect.Transform.Position = groundable ? Transform.Position with { Y = groundHeight } : Transform.Position;
        // The projectile goes back to its pool, so an effect on the ground is its own target.
        effect.owner = owner;
        effect.target = target != null ? target : effect.Transform;
        effect.damage = damage;
        effect.gameTeam = gameTeam;
        effect.ownerNetworkID = networkID;
        effect.targetNetworkID = targetNetworkID;
        effect.Parameters = Parameters;
        effect.originPosition = origin;
        effect.ended = ended;
        effect.setTeam(gameTeam);
        ended = null;
    }

    public void DestroyProjectile() => GameObjectPoolManager.Instance.Release(Object);
}
