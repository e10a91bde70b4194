using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The power-up in slot 4, the plant carried for placing, and the projectiles that clients see.</summary>
public abstract partial class ObjectActor
{
    public const int PowerUpSlot = 4;

    public PowerupBox.PowerupType powerupType;
    public PlantActivator plantActivator = new();
    public float currentPlantRange = 3;
    public Shop? _shop;
    public float BonusPercentagePerGold;
    public ItemElixirManager? elixirManager;
    public PlantHeal? HealedByPlant { get; set; }

    public event Action<Weapon>? OnPowerUpRecieved, OnPowerUpUsed;
    public event Action<PlantFactory.PlantType>? OnItemReceived;

    [Remote(From.Server)]
    public void powerupReceived(PowerupBox.PowerupType type)
    {
        if (type == PowerupBox.PowerupType.none || Prefabs.Instance.OrNull()?.PowerUps.Any() is not true)
            return;
        powerupType = type;
        (this as HeroInfo)?.rewardStats.PowerupReceived(type);
        RemovePowerUp();
        if (Prefabs.Instance.OrNull()?.PowerUps[type.ToString()].Make(meshTransform).Get<Weapon>() is { } weapon)
        {
            weapon.owner = this;
            weapons[PowerUpSlot] = weapon;
            OnPowerUpRecieved?.Invoke(weapon);
            if (NetworkUtils.IsServerOrDebug)
            {
                weapon.WeaponUsedEvent += powerUpUsed;
                GetVKF()?.setWeaponAction(PowerUpSlot);
            }
        }
        TellOwner(nameof(powerupReceived), type);
        TellSpectators(nameof(powerupReceived), type);
    }

    [Remote(From.Server)]
    public void powerUpUsed()
    {
        var weapon = weapons[PowerUpSlot];
        var isAimingNext = currentWeapon != weapon && currentWeapon is { GUIicon: > 0 }; // his player was quicker than the room's word
        if (!isAimingNext)
            (this as HeroInfo)?.turnOffRanges();
        if (weapon != null)
        {
            OnPowerUpUsed?.Invoke(weapon);
            weapon.WeaponUsedEvent -= powerUpUsed;
            if (NetworkUtils.IsClient)
                weapon.Object.Destroy(); // the room's own one goes with its shot
        }
        (this as HeroInfo)?.rewardStats.PowerupUsed(powerupType);
        weapons[PowerUpSlot] = null;
        GetVKF()?.setWeaponAction(PowerUpSlot);
        powerupType = PowerupBox.PowerupType.none;
        if (!isAimingNext)
            currentWeapon = weapons[0];
        TellOwner(nameof(powerUpUsed));
        TellSpectators(nameof(powerUpUsed));
    }

    /// <summary>Drops a power-up that another one, or the bomb, takes the place of.</summary>
    protected void RemovePowerUp()
    {
        if (weapons.Length <= PowerUpSlot || weapons[PowerUpSlot] is not { } old || old == null)
            return;
        old.WeaponUsedEvent -= powerUpUsed;
        if (isMyHero() && !NetworkUtils.IsServer)
            old.setRangeIndicatorVisibility(false); // the player may be aiming it
        weapons[PowerUpSlot] = null;
        GetVKF()?.setWeaponAction(PowerUpSlot);
        if (currentWeapon == old && this is HeroInfo hero)
        {
            hero.turnOffRanges();
            hero.weaponActivate(0);
        }
        old.Object.Destroy();
    }

    [Remote(From.Server)]
    public void itemReceived(PlantFactory.PlantType plantType)
    {
        if (Prefabs.Instance is { } prefabs)
            plantActivator.AddPlantToActivator(prefabs.Plants[plantType.ToString()]);
        OnItemReceived?.Invoke(plantType);
        TellOwner(nameof(itemReceived), plantType);
    }

    /// <summary>Shows a projectile that the server has fired.</summary>
    [Remote(From.Server)]
    public void fireProjectile(int projectileIndex, Vector3 position, Quaternion rotation, Vector3 hitPosition, int weaponIndex, GameVars.GameTeam team,
        int networkID, int targetViewID, float duration, float range, string projectileId, string effectId)
    {
        if (weaponIndex < 0 || weaponIndex >= weapons.Length || weapons[weaponIndex] is not { } weapon)
            return;
        var made = GameObjectPoolManager.Instance.AcquireOrCreate(projectileId, () => Prefabs.Instance!.WeaponProjectiles[projectileId].Make(), item =>
        {
            item.Transform.Place(weapon.Transform.Position, rotation);
            var projectile = item.Get<ProjectileWeapon>()!;
            var target = NetworkView.Find(targetViewID);
            projectile.target = target?.Get<ObjectActor>() is { } actor ? actor.meshTransform : target?.Get<WeaponEffect>()?.Transform;
            projectile.owner = this;
            projectile.hitPosition = hitPosition;
            projectile.weaponIndex = weaponIndex;
            projectile.gameTeam = team;
            projectile.groundable = targetViewID == 0;
            projectile.networkID = networkID;
            projectile.targetNetworkID = targetViewID;
            projectile.EffectId = effectId;
            projectile.Parameters = new() { Stats = { Duration = duration, Range = range } };
        });
        var shot = made.Get<ProjectileWeapon>()!;
        shot.OnReused();
        if (shot.target.OrNull()?.Parent?.Get<ObjectActor>() is { } struck)
            SeenShootingAt(struck);
    }

    /// <summary>On clients: the room has shot at this one.</summary>
    protected virtual void SeenShootingAt(ObjectActor target) { }

    /// <summary>Shows an effect that the server has cast without a projectile.</summary>
    [Remote(From.Server)]
    public void castEffect(int weaponIndex, string effectId, Vector3 aim, int targetViewID)
    {
        if (weaponIndex < 0 || weaponIndex >= weapons.Length || weapons[weaponIndex] is not { } weapon)
            return;
        var goal = WeaponEffect.FindTarget(targetViewID, aim);
        var made = GameObjectPoolManager.Instance.AcquireOrCreate(effectId, () => Prefabs.Instance!.WeaponEffects[effectId].Make(), item =>
        {
            item.Transform.Position = weapon.Transform.Position;
            var effect = item.Get<WeaponEffect>()!;
            effect.owner = this;
            effect.target = goal;
            effect.gameTeam = gameTeam;
            effect.ownerNetworkID = networkID;
            effect.Parameters = new() { Stats = weapon.weaponStats };
        });
        made.Get<WeaponEffect>()!.OnReused();
    }
}
