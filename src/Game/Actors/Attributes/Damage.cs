using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What one hit of a weapon does: the unit's power times the weapon's own scale, plus items.</summary>
public sealed class Damage(Weapon weapon) : ActorAttributeBase(null)
{
    string tag = "";
    float scale, scaleMultiplier, initScale;

    public DamageType damageType;
    public override string Tag => tag;
    public int WeaponLevel => damageType == DamageType.Physical ? (int)LevelValue : weapon.weaponLevel;
    public void SetLevel(Level newLevel) => level = newLevel;

    /// <summary>The unit's own with what mastery and items add, before the weapon's scale.</summary>
    public float Power => FullValue;

    /// <summary>What items add at level 0.</summary>
    public float FromCards => itemsBonusPerLevel;

    /// <summary>Listeners hear of each step: power, scale, items.</summary>
    public override void setValues()
    {
        Value = level is null ? 1 : initialValue + valueMultiplier * LevelValue;
        if (level is not null)
            scale = initScale + scaleMultiplier * WeaponLevel;
        Value *= scale;
        Reset(Value + CaluclateItemValue());
    }

    public override void initializeValues(Json json)
    {
        ReadPair(json, "damage");
        setValues();
    }

    public void initializeValuesForDamageTypeWithCorrection(Json json, DamageType type, ObjectActor owner, int weaponIndex, float multiplier)
    {
        damageType = type;
        tag = type == DamageType.Physical ? "physicalpower" : "spellpower";
        ReadPair(json, tag);
        (initialValue, valueMultiplier) = (initialValue * multiplier, valueMultiplier * multiplier);
        if (type == DamageType.Physical)
            SetWeponScaleForPhysicalPower();
        else
            SetWeaponScale(owner, weaponIndex);
        setValues();
    }

    /// <summary>Takes the weapon's scale from its unit's balance entry.</summary>
    public void SetWeaponScale(ObjectActor owner, int weaponIndex)
    {
        if (owner.typeCategory == GameVars.TypeOfCategory.undefined || GameVars.actorVars?.GetValueOrDefault(owner.typeCategory.ToString()) is not { } entry)
            return;
        var pair = entry[$"weapon{weaponIndex}"]["scale"];
        scale = initScale = pair[0].Float;
        scaleMultiplier = pair[1].Float;
    }

    public void SetWeponScaleForPhysicalPower() => (scale, initScale, scaleMultiplier) = (1, 1, 0);

    /// <summary>With hero and weapon both at this level; items left out.</summary>
    public float getWeaponDamageForLevel(int level) => (initialValue + valueMultiplier * level) * (initScale + scaleMultiplier * level);
}
