using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a hero's plain attack is: a blow, or something thrown.</summary>
sealed record BasicAttack(EffectTypes.Type Hit, string Throws = "", string Lands = "", int Swings = 1);

/// <summary>The weapons of each hero.</summary>
static class HeroKit
{
    static readonly Dictionary<GameVars.TypeOfHero, BasicAttack> basics = new()
    {
        [GameVars.TypeOfHero.butcher] = new(EffectTypes.Type.shotButcher0, Swings: 2),
        [GameVars.TypeOfHero.joffrey] = new(EffectTypes.Type.shotJoffrey0, "Projectile.Joffrey.Apple", "Effect.Joffrey.Apple"),
        [GameVars.TypeOfHero.grandma] = new(EffectTypes.Type.shotGrandma0, "Projectile.Grandma.Meatloaf", "Effect.Grandma.Meatloaf"),
        [GameVars.TypeOfHero.hipster] = new(EffectTypes.Type.shotUmbrella, Swings: 2),
        [GameVars.TypeOfHero.chimney] = new(EffectTypes.Type.shotChimney, Swings: 2),
        [GameVars.TypeOfHero.invalidos] = new(EffectTypes.Type.shotStrike, "Projectile.Invalidos.Tomato", "Effect.Invalidos.Tomato"),
        [GameVars.TypeOfHero.fisherman] = new(EffectTypes.Type.shotBlue, "Projectile.RubberDuck", "Effect.RubberDuck"),
        [GameVars.TypeOfHero.thief] = new(EffectTypes.Type.shotStunt, Swings: 2),
        [GameVars.TypeOfHero.mimi] = new(EffectTypes.Type.shotPurple, "Projectile.Mimmy.Basic", "Effect.Mimmy.Basic"),
        [GameVars.TypeOfHero.bo_ban] = new(EffectTypes.Type.shotYellow, "Projectile.Boban.rocket", "Effect.Boban.rocket"),
        [GameVars.TypeOfHero.amy] = new(EffectTypes.Type.shotYellow, "Projectile.Amy.MagnifyingGlass", "Effect.Default.Direct"),
        [GameVars.TypeOfHero.cop] = new(EffectTypes.Type.shotStrike, "Projectile.Cop.Ring", "Effect.Cop.Ring"),
        [GameVars.TypeOfHero.ninja] = new(EffectTypes.Type.shotGreen, "Projectile.Ninja.Basic", "Effect.Ninja.Basic"),
        [GameVars.TypeOfHero.foodini] = new(EffectTypes.Type.shotPurple, "Projectile.Foodini.Basic", "Effect.Foodini.Basic"),
        [GameVars.TypeOfHero.zedu] = new(EffectTypes.Type.shotGreen, "Projectile.Zedu.Basic", "Effect.Zedu.Basic"),
    };

    /// <summary>
    /// Plain attacks come as often as the attack speed says: strike and cooldown together take one interval.
    /// The blow lands in the third tenth of it, where the arm comes down.
    /// </summary>
    public static AnimationFireController Rhythm => Beat(fire: 15, unlock: 10);

    /// <summary>A weapon that looks round first counts the steps to its shot twice, so there are half as many.</summary>
    public static AnimationFireController RhythmOf(GameVars.TypeOfHero hero) => hero == GameVars.TypeOfHero.joffrey ? Beat(fire: 7, unlock: 5) : Rhythm;

    static AnimationFireController Beat(int fire, int unlock) => new()
    {
        isManualEventsEnabled = true, manualAnimationType = AnimationFireController.ManualAnimationType.RegulateSpeed,
        weaponEvents = [new() { fireOnFrame = fire, unlockOnFrame = unlock }],
    };

    public static BasicAttack BasicOf(GameVars.TypeOfHero hero) => basics[hero];

    public static Weapon Basic(SceneObject hand, GameVars.TypeOfHero hero)
    {
        var basic = basics[hero];
        var weapon = basic.Throws == "" ? hand.Add<Weapon>(new StrikeWeapon { hitEffectNr = basic.Hit })
            : Thrown(hand, basic.Throws, basic.Lands, hero == GameVars.TypeOfHero.joffrey ? new SingleTrippleWeapon() : null);
        weapon._info.Name = "";
        weapon._info.WeaponImage = $"weapon_{hero}_0";
        weapon._info.CategoryType = CategoryOf(hero);
        (weapon._info.NameLocalizationKey, weapon._info.DescriptionLocalizationKey) = ("basic_shot_label", "basic_shot_text");
        weapon.mySounds = hand.Add(new WeaponSounds { clip = basic.Throws == "" ? $"strike_{hero}" : $"throw_{hero}" });
        return weapon;
    }

    /// <summary>The abilities of slots 1 and 2.</summary>
    public static Weapon?[] Abilities(SceneObject body, GameVars.TypeOfHero hero) => Practice.OtherAbilities ? Others(body, hero) : InMatches(body, hero);

    /// <summary>Ready, but not in the game yet: the practice yard lets you try them.</summary>
    static Weapon?[] Others(SceneObject body, GameVars.TypeOfHero hero) => hero switch
    {
        GameVars.TypeOfHero.butcher =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Butcher.Vortex", new() { IsImmediate = true }), "_other"),
            Ability(body, hero, 2, hand => Cast(hand, "Effect.Butcher.Sensitivity", new() { IsImmediate = true }), "_other"),
        ],
        GameVars.TypeOfHero.bo_ban =>
        [
            Ability(body, hero, 1, Cracker, "_other"),
            Ability(body, hero, 2, hand => Aimed(Cast(hand, "Effect.Boban.firework", new() { IsGroundable = true }), WeaponRangeIndicator.Types.RangedArea, 4)),
        ],
        GameVars.TypeOfHero.thief =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Thief.Grab", new()), "_other"),
            Ability(body, hero, 2, hand => Cast(hand, "Effect.Thief.Sack", new()), "_other"),
        ],
        GameVars.TypeOfHero.hipster =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Hipster.Kick", new()), "_other"),
            Ability(body, hero, 2, hand => Thrown(hand, "Projectile.Hipster.Umbrella", "Effect.Hipster.Umbrella"), "_other"),
        ],
        GameVars.TypeOfHero.chimney =>
        [
            Ability(body, hero, 1, Whip, "_other"),
            Ability(body, hero, 2, hand => Ahead(hand, "Effect.Chimney.Direction")),
        ],
        GameVars.TypeOfHero.foodini =>
        [
            Ability(body, hero, 1, hand => OnEffect<FoodiniCandy>(Thrown(hand, "Projectile.Foodini.PigMagic", "Effect.Foodini.Pig"))),
            Ability(body, hero, 2, hand => OnGround(hand, "Projectile.Foodini.Duck", "Effect.Foodini.Duck", 4), "_other"),
        ],
        GameVars.TypeOfHero.zedu =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Fiona.HealthAndDamage", new() { IsImmediate = true }), "_other"),
            Ability(body, hero, 2, hand => Ahead(hand, "Effect.Fiona.RainbowFire"), "_other"),
        ],
        _ => InMatches(body, hero),
    };

    static Weapon?[] InMatches(SceneObject body, GameVars.TypeOfHero hero) => hero switch
    {
        GameVars.TypeOfHero.cop =>
        [
            Pair(body, hero, 1,
                hand => Cast(hand, "Effect.Cop.ElectroShock", new()),
                hand => Harmless(Cast(hand, "Effect.Cop.GlobalShield", new() { IsImmediate = true }))),
            Pair(body, hero, 2,
                hand => Harmless(Cast(hand, "Effect.Cop.YellowTape", new() { IsImmediate = true })),
                hand => Harmless(OnGround(hand, "Projectile.Cop.DmgAndReduceDmg", "Effect.Cop.DmgAndReduceDmg", 4))),
        ],
        GameVars.TypeOfHero.grandma =>
        [
            Ability(body, hero, 1, hand => Thrown(hand, "Projectile.Grandma.Cake", "Effect.Grandma.Cake")),
            Ability(body, hero, 2, hand => OnGround(hand, "Projectile.Grandma.Dentures", "Effect.Grandma.Dentures", 3)),
        ],
        GameVars.TypeOfHero.butcher =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Butcher.6PI", new() { IsImmediate = true })),
            Ability(body, hero, 2, hand => Aimed(Cast(hand, "Effect.Butcher.Jump", new() { IsGroundable = true }), WeaponRangeIndicator.Types.RangedArea, 8)),
        ],
        GameVars.TypeOfHero.ninja =>
        [
            Ability(body, hero, 1, hand => Hurts(Thrown(hand, "Projectile.Ninja.Donut", "Effect.Ninja.Donut"),
                donut => donut.GetSpecialParameters("ofBlow") * donut.owner.weapons[0]!.damage)),
            Ability(body, hero, 2, hand => Harmless(Cast(hand, "Effect.Ninja.T_500", new() { IsImmediate = true }))),
        ],
        GameVars.TypeOfHero.thief =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Thief.FastAttack", new())),
            WithoutStrike(Ability(body, hero, 2, hand => Cast(hand, "Effect.Thief.Wheel", new() { IsImmediate = true }))),
        ],
        GameVars.TypeOfHero.foodini =>
        [
            Ability(body, hero, 1, hand => OnEffect<FoodiniCandy>(Thrown(hand, "Projectile.Foodini.PigMagic", "Effect.Foodini.Pig"))),
            Ability(body, hero, 2, hand => OnGround(hand, "Projectile.Foodini.Candy", "Effect.Foodini.Candy", 3.5f)),
        ],
        GameVars.TypeOfHero.joffrey =>
        [
            Ability(body, hero, 1, hand => Ahead(hand, "Effect.PaperPlane", flight: PaperPlane.range)),
            Ability(body, hero, 2, hand => OnGround(hand, "Projectile.Joffrey.Jar", "Effect.Joffrey.Jar", 1.3f)),
        ],
        GameVars.TypeOfHero.chimney =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Chimney.DamageAndBleed", new())),
            Ability(body, hero, 2, hand => Ahead(hand, "Effect.Chimney.Direction")),
        ],
        GameVars.TypeOfHero.hipster =>
        [
            WithoutStrike(Ability(body, hero, 1, hand => Hurts(Cast(hand, "Effect.Hipster.DebuffSlow", new() { IsImmediate = true, IgnoreDisabled = true }),
                look => look.GetSpecialParameters("burstDamage")))),
            Ability(body, hero, 2, hand => Cast(hand, "Effect.Hipster.Lightning", new() { IsImmediate = true }, twoPresses: true)),
        ],
        GameVars.TypeOfHero.amy =>
        [
            Ability(body, hero, 1, hand => OnGround(hand, "Projectile.Amy.tar", "Effect.Amy.tar", 3.5f)),
            Ability(body, hero, 2, BurningGlass),
        ],
        GameVars.TypeOfHero.mimi =>
        [
            Ability(body, hero, 1, hand => OnGround(hand, "Projectile.Mimmy.Hanmmer", "Effect.Mimmy.Hammer", 3.5f)),
            ToyBlocks(body, hero),
        ],
        GameVars.TypeOfHero.bo_ban =>
        [
            Ability(body, hero, 1, hand => Ahead(hand, "Effect.Boban.rocketX3", flight: RocketX1.range)),
            Ability(body, hero, 2, hand => Aimed(Cast(hand, "Effect.Boban.firework", new() { IsGroundable = true }), WeaponRangeIndicator.Types.RangedArea, 4)),
        ],
        GameVars.TypeOfHero.zedu =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Zedu.Paint", new() { IsImmediate = true }, twoPresses: true)),
            Ability(body, hero, 2, hand => Harmless(Ahead(hand, "Effect.Zedu.Rainbow"))),
        ],
        GameVars.TypeOfHero.invalidos =>
        [
            Ability(body, hero, 1, hand => Cast(hand, "Effect.Nitro", new() { IsImmediate = true })),
            WithoutStrike(Ability(body, hero, 2, Spots)),
        ],
        GameVars.TypeOfHero.fisherman =>
        [
            Ability(body, hero, 1, Hook),
            Ability(body, hero, 2, hand => OnGround(hand, "Projectile.Octopus", "Effect.Octopus", 3.5f)),
        ],
        _ => [null, null],
    };

    /// <summary>What a weapon fires again and again is kept ready, unless it is made over the network.</summary>
    public static IEnumerable<PoolHeroElement> PoolsOf(Weapon? weapon)
    {
        const int ready = 2, most = 6;
        return weapon switch
        {
            RangeWeapon thrown => [new(thrown.ProjectileId, PoolHeroType.Projectile, ready, most), .. Effect(thrown.EffectId)],
            DirectWeapon cast => Effect(cast.EffectId),
            CompositeWeapon both => both.weapons.SelectMany(PoolsOf),
            _ => [],
        };

        static IEnumerable<PoolHeroElement> Effect(string id) => id == "" || Effects.IsForAll(id) ? [] : [new(id, PoolHeroType.WeaponEffect, ready, most)];
    }

    static GameVars.TypeOfCategory CategoryOf(GameVars.TypeOfHero hero) => Enum.Parse<GameVars.TypeOfCategory>(hero.ToString());

    static Weapon Ability(SceneObject body, GameVars.TypeOfHero hero, int slot, Func<SceneObject, Weapon> make, string form = "") =>
        Named(make(body.Child($"weapon{slot}", new(0, 1.2f, 0.4f))), hero, slot, form);

    /// <summary>Two abilities that share a slot.</summary>
    static Weapon Pair(SceneObject body, GameVars.TypeOfHero hero, int slot, Func<SceneObject, Weapon> first, Func<SceneObject, Weapon> second)
    {
        var slotObject = body.Child($"weapon{slot}", new(0, 1.2f, 0.4f));
        var both = slotObject.Add(new CompositeWeapon());
        both.weapons = [Named(first(slotObject.Child("first")), hero, slot, ""), Named(second(slotObject.Child("second")), hero, slot, "_2")];
        both.weapons[1]._info.reserveWeapon = true;
        return Named(both, hero, slot, "");
    }

    /// <summary>Where she stands decides what she builds.</summary>
    static Weapon ToyBlocks(SceneObject body, GameVars.TypeOfHero hero)
    {
        const int slot = 2;
        var slotObject = body.Child($"weapon{slot}", new(0, 1.2f, 0.4f));
        var both = slotObject.Add(new MimiCompositeWeapon());
        both.weapons =
        [
            Named(OnGround(slotObject.Child("tower"), "Projectile.Mimmy.Wall", "Effect.Mimmy.Tower", 1), hero, slot, "_tower"),
            Named(OnGround(slotObject.Child("wall"), "Projectile.Mimmy.Wall", "Effect.Mimmy.Wall", 3.75f), hero, slot, ""),
        ];
        both.weapons[1]._info.reserveWeapon = true;
        return Named(both, hero, slot, "");
    }

    static Weapon Named(Weapon weapon, GameVars.TypeOfHero hero, int slot, string form)
    {
        var info = weapon._info;
        info.Index = slot;
        info.CategoryType = CategoryOf(hero);
        info.AnimationIndex = slot;
        info.NameLocalizationKey = $"{hero}_{slot}{form}";
        info.DescriptionLocalizationKey = $"{hero}_{slot}{form}_text";
        info.WeaponImage = $"weapon_{hero}_{slot}{form}";
        info.WeaponImageForTriggeredWeapon = weapon.ActivationType == WeaponActivationType.OnButtonTrigger ? info.WeaponImage + "_again" : info.WeaponImage;
        weapon.mySounds ??= weapon.Object.Add(new WeaponSounds { clip = $"ability_{hero}_{slot}" });
        return weapon is { IsTargetable: true, rangeIndicator: null } and not CompositeWeapon ? Aimed(weapon, WeaponRangeIndicator.Types.Circle, 0) : weapon;
    }

    /// <summary>An ability whose effect appears at once where the hero is.</summary>
    public static Weapon Cast(SceneObject hand, string effect, WeaponParameters manner, bool twoPresses = false)
    {
        var weapon = hand.Add(Effects.IsForAll(effect) ? new DirectWeaponSynced() : new DirectWeapon());
        (weapon.EffectId, weapon._parameters) = (effect, manner);
        weapon.ActivationType = twoPresses ? WeaponActivationType.OnButtonTrigger : WeaponActivationType.Classic;
        weapon._info.WeaponEffect = Effects.Get(effect);
        return weapon;
    }

    /// <summary>Flies to a unit.</summary>
    public static Weapon Thrown(SceneObject hand, string projectile, string effect, RangeWeapon? kind = null)
    {
        var weapon = hand.Add(kind ?? new RangeWeapon());
        weapon.ProjectileId = projectile;
        weapon.EffectId = effect;
        weapon.projectile = Projectiles.Get(projectile);
        weapon._info.WeaponEffect = Effects.Get(effect);
        return weapon;
    }

    /// <summary>Goes the way that the hero is pointed, at once: how far away the player has pressed doesn't matter.</summary>
    static Weapon Ahead(SceneObject hand, string effect, bool twoPresses = false, float flight = 0)
    {
        var weapon = Aimed(Cast(hand, effect, new() { IsGroundable = true, ShouldWaitToBeInRange = false }, twoPresses), WeaponRangeIndicator.Types.Directional, 0);
        weapon.rangeIndicator!.flight = flight;
        return weapon;
    }

    static Weapon Cracker(SceneObject hand)
    {
        var weapon = Thrown(hand, "Projectile.Boban.Forward", "Effect.Hipster.Kick");
        (weapon._parameters.IsGroundable, weapon._parameters.ShouldWaitToBeInRange) = (true, false);
        return Aimed(weapon, WeaponRangeIndicator.Types.Directional, 0);
    }

    static Weapon Whip(SceneObject hand)
    {
        hand.Transform.LocalPosition = new(0.5f, 1.2f, 0); // the right one: it lashes to the left of it
        return Ahead(hand, "Effect.Chimney.Whip");
    }

    /// <summary>What it does each half second, and twice that in tar.</summary>
    static Weapon BurningGlass(SceneObject hand) => Hurts(Ahead(hand, "Effect.Amy.magnifyngGlass", twoPresses: true), glass => glass.damage / 2);

    static Weapon Hook(SceneObject hand)
    {
        var weapon = Harmless(Ahead(hand, "Effect.HookUp", flight: HookUpEffect.range));
        weapon._parameters.Stats.Buff = 28; // the hook's speed
        return weapon;
    }

    /// <summary>The ring stays with its hero; while it is there, each press moves it.</summary>
    static Weapon Spots(SceneObject hand) =>
        Thrown(hand, "Projectile.JackMass.Spot", "Effect.JackMass.Spots", new WeaponWithDedicatedEffect
        {
            _parameters = new() { IsImmediate = true, CustomGoToCooldown = true }
        });

    static Weapon WithoutStrike(Weapon weapon)
    {
        weapon._info.AnimationIndex = GameVars.noAnimationIndex;
        return weapon;
    }

    /// <summary>Not with the damage of its level, but with this one.</summary>
    static Weapon Hurts(Weapon weapon, Func<Weapon, float> damage)
    {
        weapon._info.Tells = one => [("ability_damage", MathF.Round(damage(one)))];
        return weapon;
    }

    /// <summary>The damage of its level reaches nobody. What else it does, its description says.</summary>
    static Weapon Harmless(Weapon weapon)
    {
        weapon._info.IsHarmless = true;
        return weapon;
    }

    /// <summary>Flies to a place.</summary>
    static Weapon OnGround(SceneObject hand, string projectile, string effect, float radius)
    {
        var weapon = Thrown(hand, projectile, effect);
        weapon._parameters.IsGroundable = true;
        return Aimed(weapon, WeaponRangeIndicator.Types.RangedArea, radius);
    }

    /// <summary>May also be sent to an effect of this kind that lies in the arena.</summary>
    static Weapon OnEffect<T>(Weapon weapon) where T : WeaponEffect
    {
        weapon._parameters.CanCastOnWeapon = true;
        weapon._info.CanCastOnWeaponEffectType = typeof(T);
        return weapon;
    }

    public static Weapon Aimed(Weapon weapon, WeaponRangeIndicator.Types type, float radius)
    {
        weapon.rangeIndicator = weapon.Object.Add(new WeaponRangeIndicator { type = type, areaEffectRange = 2 * radius });
        return weapon;
    }
}
