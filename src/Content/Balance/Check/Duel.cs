using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Two heroes of one level who stand and use all they have against each other, as the documents have it.</summary>
sealed class Duel(GameVars.TypeOfHero attacker, GameVars.TypeOfHero victim, int level)
{
    /// <summary>What one use of each ability does to one enemy, with what it adds to plain attacks.</summary>
    static readonly Dictionary<GameVars.TypeOfHero, (Func<Duel, float> first, Func<Duel, float> second)> abilities = new()
    {
        [GameVars.TypeOfHero.butcher] = (duel => 3 * duel.Ability(1), _ => 0),
        [GameVars.TypeOfHero.joffrey] = (duel => duel.Ability(1) + duel.Plain(2 * duel.Rate * duel.Given(1, "attackSpeedUpDuration")),
            duel => duel.Ability(2) + duel.Plain(6)),
        [GameVars.TypeOfHero.grandma] = (duel => duel.Ability(1), duel => duel.Ability(2) * duel.Given(2, "denturesLifetime")),
        [GameVars.TypeOfHero.hipster] = (duel => duel.Magic(100), duel => 1.5f * duel.Ability(2)),
        [GameVars.TypeOfHero.chimney] = (duel => duel.Ability(1) + duel.Magic(duel.Given(1, "bleedDamage")),
            duel => 3 * duel.Ability(2) + duel.Plain(duel.Rate * duel.Given(2, "attackSpeedUPPercent") * duel.Given(2, "attackSpeedUPDuration"))),
        [GameVars.TypeOfHero.invalidos] = (duel => duel.Ability(1), duel => 3 * duel.Ability(2)),
        [GameVars.TypeOfHero.fisherman] = (duel => duel.Magic(6 * duel.Given(1, "damagePercentPerUnit") * duel.Health),
            duel => duel.Ability(2)),
        [GameVars.TypeOfHero.thief] = (duel => duel.Ability(1), duel => duel.Ability(2)),
        [GameVars.TypeOfHero.mimi] = (duel => duel.Ability(1) + duel.Plain(2), duel => duel.Magic(duel.Given(2, "wallDamage"))),
        [GameVars.TypeOfHero.bo_ban] = (duel => duel.Ability(1), duel => duel.Ability(2)),
        [GameVars.TypeOfHero.amy] = (duel => duel.Magic(100) + duel.Plain(2 * duel.Rate * 2.5f), duel => 4 * duel.Ability(2)),
        [GameVars.TypeOfHero.cop] = (duel => duel.Ability(1) + duel.Magic(duel.Given(1, "explosionDamage")), duel => duel.Magic(duel.Given(2, "fireDamage"))),
        [GameVars.TypeOfHero.ninja] = (duel => duel.Plain(1.5f), duel => duel.Plain(1)),
        [GameVars.TypeOfHero.foodini] = (_ => 0, duel => duel.Ability(2) * duel.Given(2, "duration")),
        [GameVars.TypeOfHero.zedu] = (_ => 0, duel => duel.Plain(0.5f * duel.Rate * duel.Given(2, "Duration"))),
    };

    readonly Side mine = new(attacker, level), other = new(victim, level);

    /// <summary>Both abilities rise together.</summary>
    int AbilityLevel => Math.Clamp((level + 2) / 3, 1, 4);

    /// <summary>Plain attacks a second.</summary>
    float Rate => mine.AttackSpeed.AttackSpeedRealValue;

    /// <summary>What the victim has to lose, shields of its own included.</summary>
    float Health => other.Health.Value + FirstOf("shieldTotal") + FirstOf("globalShieldValue");

    /// <summary>The share of the victim's health that one use of an ability takes.</summary>
    public float Share(int ability) => (ability == 1 ? abilities[attacker].first : abilities[attacker].second)(this) / Health;

    /// <summary>Seconds until the victim falls.</summary>
    public float Seconds()
    {
        (float damage, float cooldown)[] uses = [(Share(1) * Health, Given(1, "cooldown")), (Share(2) * Health, Given(2, "cooldown"))];
        const float allIn = 5; // it takes a while to get everything off
        for (var time = 0f; time < 60; time += 0.1f)
        {
            var dealt = Plain(Rate * time) - other.HealthRegen.Value * time;
            foreach (var (damage, cooldown) in uses)
                dealt += damage * MathF.Min(1, time / allIn) * (time > cooldown + 1 ? 2 : 1);
            if (dealt >= Health)
                return time;
        }
        return 60;
    }

    float Plain(float hits)
    {
        var critical = 1 + (mine.CriticalStrike.CriticalStrikeRealValue + 1) / 100 * (mine.CriticalStrike.DamageScaleFactor - 1);
        return hits * critical * Arriving(DamageType.Physical, Given(0, "damage"));
    }

    float Ability(int slot) => Magic(Given(slot, "damage"));

    float Magic(float damage) => Arriving(DamageType.Magic, damage);

    /// <summary>What is left behind the victim's resistances.</summary>
    float Arriving(DamageType type, float damage)
    {
        var hit = AttackDamageFactory.Create(type, damage, other.Armor, mine.ArmorPenetration, other.MagicResistance, mine.MagicPenetration)!;
        hit.RecalculateDamage();
        return hit.Value;
    }

    float Given(int slot, string name) => HeroToolTipsParser.ValueForParam(attacker, slot, name, level, AbilityLevel);

    float FirstOf(string name) => HeroToolTipsParser.ValueForParam(victim, 1, name, level, 1);

    /// <summary>The attributes that count in a fight.</summary>
    sealed class Side
    {
        public readonly Health Health;
        public readonly HealthRegen HealthRegen;
        public readonly Armor Armor;
        public readonly ArmorPenetration ArmorPenetration;
        public readonly MagicResistance MagicResistance;
        public readonly MagicPenetration MagicPenetration;
        public readonly AttackSpeed AttackSpeed;
        public readonly CriticalStrike CriticalStrike;

        public Side(GameVars.TypeOfHero hero, int level)
        {
            var own = new Level { Value = level };
            Health = new(own);
            HealthRegen = new(own);
            Armor = new(own);
            ArmorPenetration = new(own);
            MagicResistance = new(own);
            MagicPenetration = new(own);
            AttackSpeed = new(own);
            CriticalStrike = new(own);
            foreach (var attribute in (ActorAttributeBase[])[Health, HealthRegen, Armor, ArmorPenetration,
                MagicResistance, MagicPenetration, AttackSpeed, CriticalStrike])
                attribute.initializeValues(HeroStatsUtils.Entry(hero));
        }
    }
}
