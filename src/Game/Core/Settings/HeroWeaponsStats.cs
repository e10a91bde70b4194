using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the menus tell of a hero's weapons: the basic attack and the two abilities.</summary>
public sealed class HeroWeaponsStats(GameVars.TypeOfHero hero)
{
    public GameVars.TypeOfHero hero_id { get; } = hero;
    public SingleHeroWeapon[] weapons { get; } = [.. Enumerable.Range(0, 3).Select(index => new SingleHeroWeapon(index, hero))];
}

/// <summary>A row of a weapon's table: one value for each weapon level.</summary>
public sealed record TableWeaponParam(string name, HeroStatsUtils.TableParamType type, float[] paramValues);

/// <summary>One weapon in figures, for the pages that describe heroes.</summary>
public sealed class SingleHeroWeapon
{
    static readonly int[] levels = [1, 2, 3, 4];

    public List<HeroStatsUtils.WeaponTags> tags { get; } = [];
    public List<TableWeaponParam> tableParams { get; } = [];

    /// <summary>At hero level 1: of an ability for each of its levels, none if it does no damage of its own.</summary>
    public float[] damage { get; } = [];
    public float[] increment { get; } = [];

    public SingleHeroWeapon(int index, GameVars.TypeOfHero type)
    {
        var hero = HeroStatsUtils.Entry(type);
        if (index == 0)
        {
            var power = hero["physicalpower"];
            damage = [power[0].Float + power[1].Float];
            increment = [power[1].Float];
            return;
        }
        var weapon = hero[$"weapon{index}"];
        var (spell, scale) = (hero["spellpower"], weapon["scale"]);
        if (scale[1].Float != 0)
        {
            damage = [.. levels.Select(level => (spell[0].Float + spell[1].Float) * (scale[0].Float + scale[1].Float * level))];
            tableParams.Add(new("DAMAGE", HeroStatsUtils.TableParamType.FLOAT, damage));
        }
        tags.AddRange(weapon["tags"].Select(tag => EnumUtils.ParseEnum<HeroStatsUtils.WeaponTags>(tag.Text)));
        tableParams.AddRange(weapon["tableWeapon"].Select(row => new TableWeaponParam(row["name"].Text,
            EnumUtils.ParseEnum<HeroStatsUtils.TableParamType>(row["type"].Text),
                [.. levels.Select(level => HeroToolTipsParser.SplitStringFunc(type, index, row["id"].Text, heroLevel: 1, level, masteryCurrentPower: 0))])));
    }
}
