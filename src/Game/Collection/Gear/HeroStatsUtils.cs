using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Turns heroes and cards into the lines of statistics that menus and panels show.
/// </summary>
public sealed partial class HeroStatsUtils : Component
{
    public enum HeroRole { tank, support, fighter, marksman, mage, assassin }

    public enum MinionRole { melee, ranged, fighter, undefined }

    public enum StatsClass { Defence, Offence, Utility, Secondary }

    /// <summary>Also the tags in a hero's balance entry, and the keys of the names.</summary>
    public enum Stat
    {
        health, armor, speed, criticalstrike, cdr, healthregeneration, physicalpower, attackspeed, spellpower,
        armorpenetration, magicpenetration, magicresistance, lifesteal, COUNT,
    }

    /// <summary>The signs on gear cards. Those with two names stand for two statistics at once.</summary>
    public enum StatsIconType
    {
        spellPower, magicPenetrationArmorPenetration, armorPenetration, attackSpeed, attackSpeedMagicResistance, criticalHitChance,
        armor, armorCriticalHitChance, magicResistance, physicalPower, physicalPowerSpellPower, cdReduction, health, healthLifeSteal,
        magicPenetration, hpRegeneration, hpRegenerationCdReduction, lifeSteal, COUNT,
    }

    /// <summary>How a number of an ability is written: whole, with two decimals, or a fraction as percent.</summary>
    public enum TableParamType { INT, FLOAT, PERCENTAGE }

    public enum WeaponTags { DISABLE, DAMAGE, AOE, DOT, SLOW, HEAL, ESCAPE, BUFF, SILENCE }

    /// <summary>Plain numbers of an ability's entry.</summary>
    public enum HeroWeaponStats { cooldown, range, minionReduction }

    static readonly (Stat stat, StatsClass kind, StatsIconType icon)[] stats =
    [
        (Stat.health, StatsClass.Defence, StatsIconType.health),
        (Stat.armor, StatsClass.Defence, StatsIconType.armor),
        (Stat.speed, StatsClass.Utility, StatsIconType.COUNT),
        (Stat.criticalstrike, StatsClass.Secondary, StatsIconType.criticalHitChance),
        (Stat.cdr, StatsClass.Utility, StatsIconType.cdReduction),
        (Stat.healthregeneration, StatsClass.Defence, StatsIconType.hpRegeneration),
        (Stat.physicalpower, StatsClass.Offence, StatsIconType.physicalPower),
        (Stat.attackspeed, StatsClass.Secondary, StatsIconType.attackSpeed),
        (Stat.spellpower, StatsClass.Offence, StatsIconType.spellPower),
        (Stat.armorpenetration, StatsClass.Offence, StatsIconType.armorPenetration),
        (Stat.magicpenetration, StatsClass.Offence, StatsIconType.magicPenetration),
        (Stat.magicresistance, StatsClass.Defence, StatsIconType.magicResistance),
        (Stat.lifesteal, StatsClass.Secondary, StatsIconType.lifeSteal),
    ];

    readonly List<HeroWeaponsStats> heroWeaponStats = [];

    /// <summary>The highest base value of each statistic over all heroes: the full length of a bar.</summary>
    readonly float[] maxStats = new float[(int)Stat.COUNT];

    public static HeroStatsUtils? instance => World.Only<HeroStatsUtils>();

    public static HeroRole GetHeroRole(GameVars.TypeOfHero hero) => Enum.TryParse<HeroRole>(Entry(hero)["role"].Text, ignoreCase: true, out var role) ? role : default;

    public static Sprite? GetRoleSprite(HeroRole role) => Pictures.Find($"role_{role}");

    public static MinionRole GetMinionRole(GameVars.TypeOfCategory category) => category switch
    {
        GameVars.TypeOfCategory.minion1 => MinionRole.melee,
        GameVars.TypeOfCategory.minion2 => MinionRole.ranged,
        GameVars.TypeOfCategory.minion3 => MinionRole.fighter,
        _ => MinionRole.undefined,
    };

    public static Colour GetRoleColor(HeroRole role) => role switch
    {
        HeroRole.tank => 0x8B4A04,
        HeroRole.support => 0x58BE06,
        HeroRole.fighter => 0xFF4141,
        HeroRole.mage => 0x10CAEC,
        HeroRole.marksman => 0xFF9600,
        HeroRole.assassin => 0xC944B8,
        _ => Colour.Black,
    };

    public static Colour GetTagColor(WeaponTags tag) => tag switch
    {
        WeaponTags.SLOW => 0x8B4A04,
        WeaponTags.HEAL => 0x58BE06,
        WeaponTags.DAMAGE => 0xFF4141,
        WeaponTags.BUFF => 0x10CAEC,
        WeaponTags.AOE => 0xFF9600,
        WeaponTags.DOT => 0xC944B8,
        WeaponTags.DISABLE => 0x979797,
        WeaponTags.SILENCE => 0x4F4F4F,
        WeaponTags.ESCAPE => 0x1A4AFE,
        _ => 0x808080,
    };

    public static StatsClass GetStatClass(Stat stat) => stats.FirstOrDefault(row => row.stat == stat).kind;

    public static StatsIconType GetStatsIconTypeByStat(Stat stat) => stat < Stat.COUNT ? stats[(int)stat].icon : StatsIconType.COUNT;

    /// <summary>COUNT for a sign that stands for two.</summary>
    public static Stat GetStatByStatsIconType(StatsIconType icon)
    {
        foreach (var row in stats)
            if (row.icon == icon && icon != StatsIconType.COUNT)
                return row.stat;
        return Stat.COUNT;
    }

    public static bool IsStatCombined(StatsIconType icon) => icon != StatsIconType.COUNT && GetStatByStatsIconType(icon) == Stat.COUNT;

    public static bool IsPrimaryStats(Stat stat) => stat is Stat.health or Stat.armor or Stat.physicalpower or Stat.spellpower or Stat.magicresistance;

    /// <summary>Of the bars that show it.</summary>
    public static Colour GetFillColor(Stat stat) => GetStatClass(stat) switch
    {
        StatsClass.Defence => 0x5FD04B, StatsClass.Offence => 0xF07A4C, StatsClass.Utility => 0x4CB8F0, _ => 0xF0C040,
    };

    /// <summary>Nothing before a balance document was there.</summary>
    public HeroWeaponsStats? GetHeroStats(GameVars.TypeOfHero hero) => heroWeaponStats.ElementAtOrDefault((int)hero);

    protected override void Created()
    {
        base.Created();
        if (GameVars.varsJSON is null)
            return;
        for (var hero = GameVars.TypeOfHero.butcher; hero < GameVars.TypeOfHero.undefined; hero++)
        {
            heroWeaponStats.Add(new(hero));
            for (var stat = Stat.health; stat < Stat.COUNT; stat++)
                maxStats[(int)stat] = Math.Max(maxStats[(int)stat], Entry(hero)[stat.ToString()][0].Float);
        }
    }

    /// <summary>The hero's balance entry; a missing one reads as zeros.</summary>
    public static Json Entry(GameVars.TypeOfHero hero) => GameVars.varsJSON?["Heroes"][hero.ToString()] ?? new();
}
