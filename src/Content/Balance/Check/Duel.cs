using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Two heroes of one level who stand and use all they have against each other, as the documents have it.</summary>
sealed class Duel(GameVars.TypeOfHero attacker, GameVars.TypeOfHero victim, int level)
{
    /// <summary>What one use of each ability does to one enemy, with what it adds to plain attacks.</summary>
    static readonly Dictionary<GameVars.TypeOfHero, (Func<Duel, float> first, Func<Duel, float> second)> abilities = new()
    {
        [GameVars.TypeOfHero.butcher] = (duel => 3 * duel.Ability(1), _ => 0),
        [GameVars.TypeOfHero.joffrey] = (duel => duel.Ability(1) + duel.Plain(2 * duel.Rate * duel.Given(1, "attackSpeedUpDuration")), duel => duel.Ability(2) + duel.Plain(6)),
        [GameVars.TypeOfHero.grandma] = (duel => duel.Ability(1), duel => duel.Ability(2) * duel.Given(2, "denturesLifetime")),
        [GameVars.TypeOfHero.hipster] = (duel => duel.Magic(100), duel => 1.5f * duel.Ability(2)),
        [GameVars.TypeOfHero.chimney] = (duel => duel.Ability(1) + duel.Magic(duel.Given(1, "bleedDamage")),
            duel => 3 * duel.Ability(2) + duel.Plain(duel.Rate * duel.Given(2, "attackSpeedUPPercent") * duel.Given(2, "attackSpeedUPDuration"))),
        [GameVars.TypeOfHero.invalidos] = (duel => duel.Ability(1), duel => 3 * duel.Ability(2)),
        [GameVars.TypeOfHero.fisherman] = (duel => duel.Ability(1) + duel.Magic(6 * duel.Given(1, "damagePercentPerUnit") * duel.Health), duel => duel.Ability(2)),
        [GameVars.TypeOfHero.thief] = (duel => duel.Ability(1), duel => duel.Ability(2)),
        [GameVars.TypeOfHero.mimi] = (duel => duel.Ability(1) + duel.Plain(2), duel => duel.Magic(duel.Given(2, "wallDamage"))),
        [GameVars.TypeOfHero.bo_ban] = (duel => duel.Ability(1), duel => duel.Ability(2)),
        [GameVars.TypeOfHero.amy] = (duel => duel.Magic(100) + duel.Plain(2 * duel.Rate * 2.5f), duel => 4 * duel.Ability(2)),
        [GameVars.TypeOfHero.cop] = (duel => duel.Ability(1) + duel.Magic(duel.Given(1, "explosionDamage")), duel => duel.Magic(duel.Given(2, "fireDamage"))),
        [GameVars.TypeOfHero.ninja] = (duel => duel.Plain(1.5f), duel => duel.Plain(1)),
        [GameVars.TypeOfHero.foodini] = (_ => 0, duel => duel.Ability(2) * duel.Given(2, "duration")),
        [GameVars.TypeOfHero.zedu] = (_ => 0, duel => duel.Plain(0.5f * duel.Rate * duel.Given(2, "Duration"))),
    };

    readonly Json mine = HeroStatsUtils.Entry(attacker), other = HeroStatsUtils.Entry(victim);

    /// <summary>Both abilities rise together.</summary>
    int AbilityLevel => Math.Clamp((level + 2) / 3, 1, 4);

    /// <summary>Plain attacks a second.</summary>
    float Rate => At(mine, "attackspeed") / 1000;

    /// <summary>What the victim has to lose, shields of its own included.</summary>
    float Health => At(other, "health") + other["weapon1"]["specialParameters"]["shieldTotal"][0].Float + other["weapon1"]["specialParameters"]["globalShieldValue"][0].Float;

    /// <summary>Seconds until the victim falls.</summary>
    public float Seconds()
    {
        var (first, second) = abilities[attacker];
        (float damage, float cooldown)[] uses = [(first(this), mine["weapon1"]["cooldown"].Float), (second(this), mine["weapon2"]["cooldown"].Float)];
        const float allIn = 5; // it takes a while to get everything off
        for (var time = 0f; time < 60; time += 0.1f)
        {
            var dealt = Plain(Rate * time) - At(other, "healthregeneration") * time;
            foreach (var (damage, cooldown) in uses)
                dealt += damage * MathF.Min(1, time / allIn) * (time > cooldown + 1 ? 2 : 1);
            if (dealt >= Health)
                return time;
        }
        return 60;
    }

    float Plain(float hits)
    {
        var critical = 1 + (At(mine, "criticalstrike") / 10 + 1) / 100;
        return hits * At(mine, "physicalpower") * critical * (1 - At(other, "armor") / 1000 * (1000 - At(mine, "armorpenetration")) / 1000);
    }

    float Ability(int slot) => Magic(HeroToolTipsParser.ValueForParam(attacker, slot, "damage", level, AbilityLevel));

    float Magic(float damage) => damage * (1 - (At(other, "magicresistance") - At(mine, "magicpenetration")) / 10 / 1000);

    float Given(int slot, string name) => HeroToolTipsParser.ValueForParam(attacker, slot, name, level, AbilityLevel);

    float At(Json entry, string name) => entry[name][0].Float + entry[name][1].Float * level;
}
