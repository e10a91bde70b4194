/*
 * Turns a unit's entry in the balance into its attributes and weapon figures, and handles the
 * raising of ability levels. Notify leads: it finds the entry by typeCategory, asks PlayerFactors
 * for the player's share, fills the weapons, and then picks one of four ways to set health, armor
 * and magic resistance. Heroes end in initBaseStats, directly or through InitBotStats, which works
 * out a bot's factors first. Speed, regeneration and attack speed follow without any factor.
 * Levels run apart from this, from the owner's request through receiveWeaponLevel.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The unit's numbers from the balance.</summary>
public partial class HeroInfo
{
    public virtual void Notify()
    {
        // Without an entry for this category nothing is touched, and the unit keeps the numbers it
        // has.
        if (GameVars.actorVars?.GetValueOrDefault(typeCategory.ToString()) is not { } entry)
            return;
        var (addition, coefficient, basic, magic) = PlayerFactors();
        // Goes before the base stats, because initBaseStats visits slots 0 to 2 once more with the
        // damage factors.
        initWeaponParams(entry);
        if (GameVars.FAKE_CASUAL_MODE)
        {
            // Only the weapon factors of this call are meant to last: health, armor and magic
            // resistance are set anew just below. The addition goes into health and armor there,
            // so a coefficient of 0.9 with an addition of 0.05 gives 0.95, while the weapons get
            // none of it.
            initBaseStats(entry, 1, 1, 1, basic, magic, 0);
            Health.initializeValuesWithCorrection(entry, coefficient + addition, gameTeam == GameVars.GameTeam.TeamA, Health.Tag);
            Armor.initializeValuesForFakeCasual(entry, gameTeam, coefficient + addition);
            MagicResistance.initializeValues(entry);
        }
        else if (this.IsMinion() || this.IsNpc())
        {
            // Lane minions and camp creatures grow with the players' average account level.
            var factor = GameRoom.ArenaFactor(this.IsMinion() ? GameVars.ArenaModifier_Minions : GameVars.ArenaModifier_Guardians);
            // The factor goes into health only; armor and magic resistance stay plain. A minion's
            // basic weapon has had its own factor in InitBasicWeapon.
            Health.initializeValuesForLowTrophy(entry, factor);
            Armor.initializeValues(entry);
            MagicResistance.initializeValues(entry);
        }
        else if (this.IsHero() && isBot && !IsMinded)
            InitBotStats(entry, addition);
        else
            initBaseStats(entry, 1, 1, 1, 1, 1, addition);

        Speed.initializeValues(entry);
        HealthRegen.initializeValues(entry);
        AttackSpeed.initializeValues(entry);
        if (this.IsHero())
            initOtherStats(entry, 1);
        if (this.IsNpc())
            Get<Npc_Creature>()?.SetNPCHealKiller(entry);
        // Comes after Speed and AttackSpeed have their new values.
        Vkf.updateAnimatorSpeed();
    }

    /// <summary>A bot only plays for somebody who is away. Who comes just then meets the player's hero, and no bot's.</summary>
    bool IsMinded => NetworkUtils.IsClient && GameVars.playersList.Find(entry => entry.playerID == playerID) is { isBot: false };

    /// <summary>What the player's record adds: mastery, and the figures of a match against bots alone.</summary>
    (float addition, float coefficient, float basic, float magic) PlayerFactors()
    {
        // An addition of 0 and factors of 1 leave the balance as it is.
        if (!this.IsHero() || GameVars.TUTORIAL || GameVars.playersList.Find(entry => entry.playerID == playerID) is not { } player)
            return (0, 1, 1, 1);
        var addition = !isBot || playerID > 0 || FightsForPlayer ? player.masteryCurrentPower / 100 : 0; // what a player has learned, also while a bot minds his hero
        if (!GameVars.FAKE_CASUAL_MODE)
            return (addition, 1, 1, 1);
        var coefficient = isBot ? player.coefficient_battle2 : player.coefficient_battle1;
        // The weapon factors are for TeamA alone, with one pair for bots and another for people;
        // the other team keeps 1.
        if (gameTeam != GameVars.GameTeam.TeamA)
            return (addition, coefficient, 1, 1);
        return isBot
            ? (addition, coefficient, GameVars.coefficient_fc_bot_basic, GameVars.coefficient_fc_bot_sp)
            : (addition, coefficient, GameVars.coefficient_fc_basic, GameVars.coefficient_fc_sp);
    }

    void InitBotStats(Json entry, float addition)
    {
        var strength = DuoBotCalculator.StrongerBotsEnabled(gameTeam, isBot) ? GameVars.DUOBALANCEPOINTSFACTOR : 1;
        var points = BalanceIndexCalculator.CalculateBalanceForTeam(GameVars.playersList, gameTeam);
        // Read by position: health, armor, magic resistance, basic damage, magic damage. It needs
        // at least five numbers.
        var corrections = GameVars.BALANCEPOINTSCORRECTIONS;
        var (players, health, armor) = (GameVars.playersList, 1f, 1f);
        // Both stay 1 unless this holds. Shared then spreads the surplus over half the player
        // limit: with a limit of 6, a factor of 1.6 becomes 1 + 0.6 / 3 = 1.2, but in automatic
        // battles it stays 1.6.
        if (StrongestBotsAgainstHighLevelEnemy.IsPlayerOnHighArena(players, isBot, gameTeam))
            (health, armor) = (Shared(StrongestBotsAgainstHighLevelEnemy.CaluclateHelathMutyiplayer(players)),
                Shared(StrongestBotsAgainstHighLevelEnemy.CaluclateAmorMutyiplayer(players)));
        initBaseStats(entry, health * Factor(corrections[0]), armor * Factor(corrections[1]), Factor(corrections[2]),
            Factor(corrections[3]), Factor(corrections[4]), addition);
        XPCorrection = Factor(GameVars.BALANCEPOINTSXPCORRECTIONS);

        float Factor(float correction) => BalanceIndexCalculator.CorrectionMultiplier(points, strength * correction);

        // One hero stands against a whole team: with all of it for each of them his player would lose six matches of seven. In automatic battles he leads many.
        static float Shared(float factor) =>
            GameManager4AutoBattler.Instance != null ? factor : 1 + (factor - 1) / (GameVars.MAX_NUMBER_OF_PLAYERS / 2);
    }

    public void initBaseStats(Json parameters, float health, float armor, float magicResistance, float basicDamage, float magicDamage, float addition)
    {
        // The addition is added to each factor and not multiplied with it: 1.2 and 0.05 make 1.25.
        Health.initializeValuesWithCorrection(parameters, health + addition, Health.Tag);
        Armor.initializeValuesWithCorrection(parameters, armor + addition, Armor.Tag);
        MagicResistance.initializeValuesWithCorrection(parameters, magicResistance + addition, MagicResistance.Tag);
        // Slot 0 takes the basic factor, slots 1 and 2 the magic one; later slots keep what
        // initWeaponParams gave them. Both weapons of a pair are set, also the one that rests.
        for (var slot = 0; slot < 3 && slot < weapons.Length; slot++)
            foreach (var form in FormsOf(weapons[slot]))
                form.InitAtributeWithMultiplier(parameters, this, (slot == 0 ? basicDamage : magicDamage) + addition);
    }

    /// <summary>A slot may hold two weapons that take turns.</summary>
    static List<Weapon> FormsOf(Weapon? weapon) => weapon is CompositeWeapon pair ? pair.weapons : weapon != null ? [weapon] : [];

    public void initOtherStats(Json parameters, float multiplier)
    {
        foreach (var attribute in (ActorAttributeBase[])[CriticalStrike, CooldownReduction, ArmorPenetration, MagicPenetration, LifeStealAttribute, SpellPower])
            attribute.initializeValuesForLowTrophy(parameters, multiplier);
    }

    /// <summary>Damage, cooldowns and ranges of all slots.</summary>
    public void initWeaponParams(Json parameters)
    {
        for (var slot = 0; slot < weapons.Length; slot++)
        {
            if (weapons[slot] is not { } weapon || weapon == null)
                continue;
            // An owner that is already set stays.
            weapon.owner ??= this;
            if (slot == 0)
                InitBasicWeapon(weapon, parameters);
            else if (parameters.Has($"weapon{slot}"))
                InitAbility(weapon, slot, parameters);
        }
    }

    void InitBasicWeapon(Weapon weapon, Json parameters)
    {
        // Without this entry slot 0 and the sensor stay as they are.
        if (!parameters.Has("defaultWeapon"))
            return;
        if (this.IsMinion())
            weapon.InitAtributeWithMultiplier(parameters, this, GameRoom.ArenaFactor(GameVars.ArenaModifier_Minions));
        else
            weapon.initAttribute(parameters, this, ActorAttributes);
        // Set before the cooldown, which is told not to ignore it. The base given there is 0, so
        // the entry's own cooldown isn't used here.
        weapon.SetCooldownEffect(AttackSpeed);
        weapon.SetCooldown(0, ignoreEffect: false);
        weapon.range = parameters["defaultWeapon"]["range"].Float;
        weapon.weaponStats.MinionDamageReduction = parameters["defaultWeapon"]["minionReduction"].Float;
        // The radius can only grow: with 6 now, a range of 9 and a SENSORRANGE of 8 it becomes 9,
        // and a shorter range later doesn't shrink it.
        if (sensor.OrNull()?.Get<SphereCollider>() is { } sphere)
            sphere.Radius = MathF.Max(MathF.Max(sphere.Radius, weapon.range), GameVars.SENSORRANGE);
    }

    void InitAbility(Weapon weapon, int slot, Json parameters)
    {
        var entry = parameters[$"weapon{slot}"];
        foreach (var form in FormsOf(weapon))
        {
            form.initAttribute(parameters, this, ActorAttributes);
            form.weaponStats.MinionDamageReduction = entry["minionReduction"].Float;
        }
        weapon.SetCooldownEffect(CooldownReduction);
        if (weapon is CompositeWeapon composite)
        {
            // A pair has two cooldowns: in slot 2 they come from weapon2 and weapon2_2. It leaves
            // here, so the range below is set for single weapons only.
            composite.SetCompositeCooldown(entry["cooldown"].Float, parameters[$"weapon{slot}_{slot}"]["cooldown"].Float);
            return;
        }
        weapon.SetCooldown(entry["cooldown"].Float, ignoreEffect: false);
        weapon.range = entry["range"].Float;
    }

    // ---- ability levels: the owner asks, the server decides

    [Remote(From.Owner)]
    public void UpgradeWeaponLevelRequest(int weaponLevel, int GUIicon)
    {
        // Slot 0 can't be raised this way, and a slot that is empty or has no upgrade open is
        // passed over in silence.
        if (GUIicon is >= 1 and <= 3 && GUIicon < weapons.Length && weapons[GUIicon] is { } weapon && weapon != null && weapon.IsUpgradeAvailable)
            receiveWeaponLevel(weaponLevel, GUIicon);
    }

    [Remote(From.Server)]
    public void receiveWeaponLevel(int weaponLevel, int GUIicon)
    {
        // Runs on the server and again on the owner's machine, and each raises its own copy by
        // incrementLevel; the level named in the call is only handed on.
        weapons[GUIicon].OrNull()?.incrementLevel();
        TellOwner(nameof(receiveWeaponLevel), weaponLevel, GUIicon);
    }

    [Remote(From.Server)]
    public void NotifyWeaponUpgrade(int weaponIndex, int level)
    {
        TellOthers(nameof(NotifyWeaponUpgrade), weaponIndex, level);
        // The owner is left out, as receiveWeaponLevel has raised his copy. For the other clients
        // the level is set outright, so hearing it twice does no harm.
        if (NetworkUtils.IsClient && !View.IsMine && weapons[weaponIndex] != null)
            weapons[weaponIndex]!.weaponLevel = level;
    }
}
