using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class DocumentCheck
{
    static readonly string[] heroes = [.. Enum.GetNames<GameVars.TypeOfHero>().Where(name => name != "undefined")];

    /// <summary>Units that a match needs, by section.</summary>
    static readonly Dictionary<string, string[]> units = new()
    {
        ["Heroes"] = heroes,
        ["Minions"] = ["minion1", "minion2", "minion3", "miniBoss"],
        ["Towers"] = ["towerBase", "tower0", "tower1", "tower2", "tower3"],
        ["Buildings"] = ["mainbase", "inhibitor"],
        ["Powerups"] =
        [
            "powerup_airstrike", "powerup_healing", "powerup_invisibility", "powerup_mines",
            "powerup_slow", "powerup_speed", "powerup_swap", "powerup_tomachawk",
        ],
        ["LobbyPowers"] = ["lobby_healing", "lobby_flash", "lobby_recall", "shield", "reflectDamage"],
        ["Plants"] = ["plant_range", "plant_health", "plant_vulcano", "plant_destroyer", "plant_tank",
            "plant_catapult_trap", "plant_catapult_range", "mimiTower"],
        ["NPCs"] = ["npc", "npc_grove", "npc_park_1", "npc_park_2", "npc_park_3", "npc_cemetery_1",
            "npc_cemetery_2", "npc_cemetery_3", "minion_mini", "minion_grove"],
        ["detonator"] = ["detonator"],
    };

    /// <summary>What each ability asks for, with a value for each of its levels.</summary>
    static readonly Dictionary<string, string[]> abilities = new()
    {
        ["butcher1"] = ["armorDecrease", "armorDecreaseDuration"],
        ["butcher2"] = ["stunDuration"],
        ["joffrey1"] = ["attackSpeedUpDuration"],
        ["joffrey2"] = ["slowDownDuration", "speedReducePercent"],
        ["grandma2"] = ["denturesLifetime", "slowPercent"],
        ["hipster1"] = ["slowPercent", "slowSpeedDuration", "speedUPPercent", "speedUPDuration"],
        ["hipster2"] = ["numberOfEnemies", "damageReduction", "damageReductionDuration"],
        ["chimney1"] = ["bleedDuration", "bleedDamage"],
        ["chimney2"] = ["durationBetweenCast", "speedUPPercent", "speedUPDuration", "attackSpeedUPPercent", "attackSpeedUPDuration"],
        ["invalidos1"] = ["slowDownDuration"],
        ["invalidos2"] = ["numberOfPosts", "bonusDamageOnHero"],
        ["fisherman1"] = ["damagePercentPerUnit"],
        ["fisherman2"] = ["rootDuration"],
        ["thief2"] = ["duration"],
        ["mimi2"] = ["wallDamage"],
        ["amy1"] = ["slowDownPercent", "stunDuration"],
        ["cop1"] = ["explosionDamage", "explosionWaitTime", "supplyDuration", "supplySpeedUP",
            "supplySpeedUPDuration", "globalShieldDuration", "globalShieldValue"],
        ["cop2"] = ["slowDownPercent", "slowDownDuration", "damageReductionPercent", "damageReductionDuration", "fireDamage"],
        ["ninja1"] = ["slowDownDuration", "slowDownPercent", "shieldTotal"],
        ["ninja2"] = ["maxHealPercent"],
        ["foodini1"] = ["pigDuration"],
        ["foodini2"] = ["duration"],
        ["zedu1"] = ["Duration", "silenceDuration", "healAllyFactor"],
        ["zedu2"] = ["Duration", "slowPercent", "slowDuration", "stunDuration"],
    };

    static void Vars(Node root)
    {
        if (Apply(root, GameVars.configVarsFromJSON))
            root["GameVars"].HasOnly(Settings.Asked);
        Arena(root[ArenaNumbers.Section]);

        foreach (var (section, names) in units)
        {
            root[section].Needs(names);
            root[section].HasOnly(Enum.GetNames<GameVars.TypeOfCategory>());
        }
        foreach (var hero in root["Heroes"].Items)
            Hero(hero);
        foreach (var unit in root["Minions"].Items.Concat(root["NPCs"].Items).Concat(root["detonator"].Items))
            Walker(unit);
        foreach (var tower in root["Towers"].Items.Append(root["Buildings"]["mainbase"]))
        {
            Attributes(tower, "health", "physicalpower");
            Weapon(tower["defaultWeapon"]);
        }
        Attributes(root["Buildings"]["inhibitor"], "health");
        foreach (var power in root["Powerups"].Items)
            foreach (var number in (string[])["damage", "buff", "nerf", "duration", "cooldown", "range"])
                power[number].Number(positive: number is "duration" or "range");
        foreach (var power in root["LobbyPowers"].Items)
        {
            Weapon(power["weapon3"]);
            var soonerBy = power["weapon3"]["specialParameters"]["soonerBy"];
            soonerBy.Numbers(4);
            foreach (var (before, now) in soonerBy.Items.Zip(soonerBy.Items.Skip(1)))
                if (now.Value.Double <= before.Value.Double)
                    now.Fault("is a level that changes nothing");
        }
        foreach (var plant in root["Plants"].Items)
        {
            Attributes(plant, "health", "duration", "cooldown", "range");
            foreach (var value in plant["specialParameters"].Items)
                value.Pair(positive: true);
        }
        for (var level = 1; level <= 5; level++)
        {
            root["Tower_Shield"][$"level_{level}"]["armor"].Number(positive: true);
            var pepper = root["Peppers"][$"level_{level}"];
            pepper["physicalDamageBonus"].Number(positive: true);
            pepper["duration"].Number(positive: true);
            pepper["duration"].Whole();
        }
        foreach (var list in (string[])["Towers", "Plants", "Guarians", "Minions", "Powerups"])
            root["ArenaModifier"][list].Numbers(15, positive: true);
    }

    static void Arena(Node things)
    {
        var tuned = Instruction.All.Select(one => one.Operand).OfType<MethodInfo>().Where(method => method.Name is nameof(ArenaNumbers.Tuned) or "Camp")
            .SelectMany(method => method.GetGenericArguments()).ToLookup(type => type.Name);
        foreach (var thing in things.Items)
            if (tuned[thing.Name].FirstOrDefault() is { } type)
                foreach (var number in thing.Items)
                {
                    number.Number();
                    if (ArenaNumbers.Find(type, number.Name) is not { } field)
                        number.Fault($"is no number of {type.Name}");
                    else if (field.FieldType == typeof(int))
                        number.Whole();
                }
            else
                thing.Fault("is nothing that an arena has");
    }

    static void Hero(Node hero)
    {
        Walker(hero);
        Attributes(hero, "spellpower");
        hero["role"].One<HeroStatsUtils.HeroRole>();
        for (var stat = HeroStatsUtils.Stat.health; stat < HeroStatsUtils.Stat.COUNT; stat++)
            hero[stat.ToString()].Pair();
        for (var slot = 1; slot <= 2; slot++)
        {
            var weapon = hero[$"weapon{slot}"];
            Weapon(weapon);
            weapon["scale"].Pair();
            foreach (var value in weapon["specialParameters"].Items)
                value.Numbers(value.Name == "healValue" ? 2 : 4, positive: true);
            weapon["specialParameters"].Needs(abilities.GetValueOrDefault($"{hero.Name}{slot}", []));
            foreach (var row in weapon["tableWeapon"].Items)
            {
                row["type"].One<HeroStatsUtils.TableParamType>();
                row["name"].Exists();
                if (row["id"].Exists() && !weapon["specialParameters"].Value.Has(row["id"].Value.Text.Split('+', '-')[0]))
                    row["id"].Fault("is none of the special parameters");
            }
            foreach (var tag in weapon["tags"].Items)
                tag.One<HeroStatsUtils.WeaponTags>();
        }
    }

    static void Walker(Node unit)
    {
        Attributes(unit, "health", "attackspeed", "physicalpower", "speed");
        Weapon(unit["defaultWeapon"]);
    }

    /// <summary>Without these the unit would be dead, or harmless, or divide by 0.</summary>
    static void Attributes(Node unit, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            unit[name].Pair(positive: true);
    }

    static void Weapon(Node weapon)
    {
        weapon.Exists();
        weapon["cooldown"].Number(positive: true);
        weapon["range"].Number(positive: true);
    }
}
