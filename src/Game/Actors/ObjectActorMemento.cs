using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One unit's state in a running match. Both ends read and write the fields in this order.</summary>
public sealed class ObjectActorMemento
{
    public Vector3 position;
    public bool IsHeroOnGlider;
    public HeroInfo.GliderState gliderState;
    public float health, maxHealth, armor, armorPenetration, magicPenetration, magicResistance, lifeSteal,
        criticalStrike, attackSpeed, cooldownReduction, spellPower;
    public int XP, level;
    public float healthRegenrationValue;
    public bool IsSilenced, IsDisabled, IsDisabledAttack, IsRooted, IsDisabledNavigationMovement;
    public int gold, UnusedWeaponLevels;
    public readonly WeaponMemento[] weapons = new WeaponMemento[4];
    public bool weaponLocked;
    public PowerupBox.PowerupType powerupType;
    public readonly ShopItemMemento[] shopItems = new ShopItemMemento[3];

    /// <summary>Neither friend nor enemy sees what somebody could buy.</summary>
    internal void HidePurse()
    {
        gold = 0;
        for (var place = 0; place < shopItems.Length; place++)
            shopItems[place] = new();
    }

    public static void WriteItem(Packet packet, ObjectActorMemento value)
    {
        packet.Write(value.position).Write(value.IsHeroOnGlider).Write(value.gliderState);
        packet.Write(value.health).Write(value.maxHealth).Write(value.armor).Write(value.armorPenetration)
            .Write(value.magicPenetration).Write(value.magicResistance);
        packet.Write(value.lifeSteal).Write(value.criticalStrike).Write(value.attackSpeed).Write(value.cooldownReduction).Write(value.spellPower);
        packet.Write(value.XP).Write(value.level).Write(value.healthRegenrationValue);
        packet.Write(value.IsSilenced).Write(value.IsDisabled).Write(value.IsDisabledAttack).Write(value.IsRooted).Write(value.IsDisabledNavigationMovement);
        packet.Write(value.gold).Write(value.UnusedWeaponLevels);
        foreach (var weapon in value.weapons)
            WeaponMemento.WriteItem(packet, weapon);
        packet.Write(value.weaponLocked).Write(value.powerupType);
        foreach (var item in value.shopItems)
            ShopItemMemento.WriteItem(packet, item);
    }

    public static ObjectActorMemento ReadItem(Packet packet)
    {
        var value = new ObjectActorMemento
        {
            position = packet.Read<Vector3>(), IsHeroOnGlider = packet.Read<bool>(), gliderState = packet.Read<HeroInfo.GliderState>(),
            health = packet.Read<float>(), maxHealth = packet.Read<float>(), armor = packet.Read<float>(), armorPenetration = packet.Read<float>(),
            magicPenetration = packet.Read<float>(), magicResistance = packet.Read<float>(),
            lifeSteal = packet.Read<float>(), criticalStrike = packet.Read<float>(),
            attackSpeed = packet.Read<float>(), cooldownReduction = packet.Read<float>(), spellPower = packet.Read<float>(),
            XP = packet.Read<int>(), level = packet.Read<int>(), healthRegenrationValue = packet.Read<float>(),
            IsSilenced = packet.Read<bool>(), IsDisabled = packet.Read<bool>(), IsDisabledAttack = packet.Read<bool>(), IsRooted = packet.Read<bool>(),
            IsDisabledNavigationMovement = packet.Read<bool>(), gold = packet.Read<int>(), UnusedWeaponLevels = packet.Read<int>(),
        };
        for (var slot = 0; slot < value.weapons.Length; slot++)
            value.weapons[slot] = WeaponMemento.ReadItem(packet);
        (value.weaponLocked, value.powerupType) = (packet.Read<bool>(), packet.Read<PowerupBox.PowerupType>());
        for (var place = 0; place < value.shopItems.Length; place++)
            value.shopItems[place] = ShopItemMemento.ReadItem(packet);
        return value;
    }
}
