using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells all peers of cooldowns removed or shortened and of special activations, by weapon slot.</summary>
public sealed class WeaponNetworkProxy : NetworkBehaviour
{
    /// <summary>Whoever joins a running match may hear of a cooldown before anything starts.</summary>
    ObjectActor actor => field ??= Get<ObjectActor>()!;

    protected override void Started()
    {
        foreach (var weapon in actor.weapons)
            if (weapon != null)
                weapon.NetworkProxy = this;
    }

    [Remote(From.Server)]
    public void ResetCooldownRPC(int weaponIndex)
    {
        Find(weaponIndex)?.ResetHere();
        Tell(nameof(ResetCooldownRPC), weaponIndex);
    }

    [Remote(From.Server)]
    public void DecreastCooldownRPC(int weaponIndex, int seconds)
    {
        Find(weaponIndex)?.DecreaseHere(seconds);
        Tell(nameof(DecreastCooldownRPC), weaponIndex, seconds);
    }

    [Remote(From.Server)]
    public void OnWeaponActivateRPC(int weaponIndex)
    {
        Find(weaponIndex)?.OnActivateWeapon();
        Tell(nameof(OnWeaponActivateRPC), weaponIndex);
    }

    public void TellExpired(int weaponIndex) => Tell(nameof(Expired), weaponIndex);
    [Remote(From.Server)] public void Expired(int weaponIndex) => Find(weaponIndex)?.TriggerActivationForWeaponExpired();

    Weapon? Find(int weaponIndex) => Array.Find(actor.weapons, weapon => weapon != null && weapon.GUIicon == weaponIndex);

    void Tell(string call, params object?[] values)
    {
        if (NetworkUtils.IsServer)
            View.Call(call, To.Others, values);
    }
}
