using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A weapon's state for a player who comes back to a running match.</summary>
public sealed class WeaponMemento
{
    public bool available, activated;
    public float activationTime, currentCooldownTime;
    public int weaponLevel;
    public float damage, cooldown;
    public WeaponStateEnum CurrentState;

    public static void WriteItem(Packet packet, WeaponMemento value)
    {
        packet.Write(value.available);
        packet.Write(value.activated);
        packet.Write(value.activationTime);
        packet.Write(value.currentCooldownTime);
        packet.Write(value.weaponLevel);
        packet.Write(value.damage);
        packet.Write(value.cooldown);
        packet.Write(value.CurrentState);
    }

    public static WeaponMemento ReadItem(Packet packet) => new()
    {
        available = packet.Read<bool>(),
        activated = packet.Read<bool>(),
        activationTime = packet.Read<float>(),
        currentCooldownTime = packet.Read<float>(),
        weaponLevel = packet.Read<int>(),
        damage = packet.Read<float>(),
        cooldown = packet.Read<float>(),
        CurrentState = packet.Read<WeaponStateEnum>(),
    };
}
