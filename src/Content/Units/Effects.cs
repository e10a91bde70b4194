using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What weapons leave where they hit, by the name of its pool.</summary>
static partial class Effects
{
    static readonly HashSet<string> forAll = [];

    static readonly Dictionary<string, Template> known = ((Template[])
    [
        Hit("Effect.Default.Direct", EffectTypes.Type.shotStrike),
        Hit("Effect.Default.Tower", EffectTypes.Type.shotTower),
        Hit("Effect.Default.RangeMinionEffect", EffectTypes.Type.shotBlue),
        Hit("Effect.Joffrey.Apple", EffectTypes.Type.shotJoffrey0),
        Hit("Effect.Grandma.Meatloaf", EffectTypes.Type.shotGrandma0),
        Hit("Effect.Invalidos.Tomato", EffectTypes.Type.shotStrike),
        Hit("Effect.RubberDuck", EffectTypes.Type.shotBlue),
        Hit("Effect.Mimmy.Basic", EffectTypes.Type.shotPurple),
        Hit("Effect.Boban.rocket", EffectTypes.Type.shotYellow),
        Hit("Effect.Cop.Ring", EffectTypes.Type.shotStrike),
        Hit("Effect.Ninja.Basic", EffectTypes.Type.shotGreen),
        Hit("Effect.Foodini.Basic", EffectTypes.Type.shotPurple),
        Hit("Effect.Zedu.Basic", EffectTypes.Type.shotGreen),

        ForAll("Effect.Cop.ElectroShock", ElectroShock),
        new("Effect.Cop.GlobalShield", () => Alone(new PolicemanGlobalShield())),
        ForAll("Effect.Cop.YellowTape", () => Tape()),
        new("Effect.Cop.DmgAndReduceDmg", AreaStrike),
        new("Effect.Grandma.Cake", Cake),
        new("Effect.Grandma.Dentures", Dentures),
        new("Effect.Butcher.6PI", () => Area(new Butcher6PiEffect { visualEffect = "VFX.Spin", _imageEffect = "cut" }, 3.4f)),
        new("Effect.Butcher.Jump", () => Area(new ButcherJumpEffect { lifetime = 12, cancelAfterDeath = true }, 8)),
        new("Effect.Ninja.Donut", Donut),
        new("Effect.Ninja.T_500", Cloud),
        new("Effect.Thief.FastAttack", FastAttacks),
        new("Effect.Thief.Wheel", Wheel),
        new("Effect.Foodini.Pig", () => Alone(new PigMagic { _pigTemplate = Pig })),
        ForAll("Effect.Foodini.Candy", Candy),
        new("Effect.PaperPlane", Plane),
        ForAll("Effect.Joffrey.Jar", Jar),
        new("Effect.Chimney.DamageAndBleed", Scratch),
        new("Effect.Chimney.Direction", SootyDash),
        new("Effect.Hipster.DebuffSlow", () => Area(new HipsterDebufAndSlow(), 4)),
        ForAll("Effect.Hipster.Lightning", UmbrellaLightning),
        new("Effect.Amy.tar", Tar),
        new("Effect.Amy.magnifyngGlass", BurningGlass),
        new("Effect.Mimmy.Hammer", BigHammer),
        new("Effect.Mimmy.Wall", Walls), new("Effect.Mimmy.Tower", () => Alone(new MimiTowerEffect { plantRange = PlantTemplates.MimiTower })),
        ForAll("Effect.Boban.rocketX3", Rockets),
        ForAll("Effect.Boban.firework", Fireworks),
        new("Effect.Zedu.Paint", Paint),
        new("Effect.Zedu.Rainbow", Rainbow),
        new("Effect.Nitro", NitroDash),
        new("Effect.JackMass.Spots", Spots),
        ForAll("Effect.HookUp", Hook),
        new("Effect.Octopus", Octopus),

        new("Effect.Thief.Grab", Grab),
        new("Effect.Thief.Sack", Sack),
        new("Effect.Hipster.Kick", () => Alone(new HipsterKickEffect { cancelAfterDeath = true, _imageEffect = "kick" })),
        ForAll("Effect.Hipster.Umbrella", () => Umbrella()),
        ForAll("Effect.Hipster.OpenUmbrella", OpenUmbrella),
        new("Effect.Chimney.Whip", Whip),
        new("Effect.Foodini.Duck", Duck),
        new("Effect.Butcher.Vortex", Whirlwind),
        new("Effect.Butcher.Sensitivity", () => Alone(new ButcherSensitivity { visualEffect = "VFX.Sensitivity" })),
        new("Effect.Fiona.HealthAndDamage", HealingBurst),
        ForAll("Effect.Fiona.RainbowFire", RainbowFire),

        new("Effect.Lobby.HealthRegeneration", HealingRing),
        new("Effect.Lobby.Shield", () => Alone(new ShieldEffect())),
        new("Effect.Lobby.ReflectDamage", Mirror),
        new("Effect.Lobby.Regeneration", () => Alone(new HealthRegenEffect { visualEffect = "VFX.Healling" })),
        ForAll("Effect.Lobby.LongTeleport", () => Alone(new LongTeleportEffect { cancelAfterDeath = true })),
        ForAll("Effect.Lobby.QuickTeleport", () => Alone(new QuickTeleportEffect { cancelAfterDeath = true })),

        .. OfPowerUps, .. OfPlants, .. OfBattles,

        ForAll("Effect.ActionItem.HealingSalve", Salve),
        ForAll("Effect.ActionItem.Paraglyder", () => Alone(new FlyParaglyderEffect())),
        ForAll("Effect.ActionItem.Respawn", () => Alone(new RespawnEffect())),
    ]).ToDictionary(template => template.Name);

    public static IEnumerable<Template> All => known.Values;
    public static Template Get(string name) => known[name];

    /// <summary>Whether an effect is one object for all peers, because the room tells the others what happens in it.</summary>
    public static bool IsForAll(string name) => forAll.Contains(name);

    /// <summary>Made ahead by rooms and their players, as all others are by the pools of their heroes.</summary>
    public static void KeepReady(SceneObject services)
    {
        const int ready = 2, afterLoading = 3;
        if (NetworkUtils.IsNotDebug)
            foreach (var name in forAll)
                services.Add(new TidalInstantiatePool { prefab = known[name], minSize = ready, delay = afterLoading });
    }

    static Template ForAll(string name, Func<SceneObject> make)
    {
        forAll.Add(name);
        return new(name, () =>
        {
            var item = make();
            item.Add<NetworkView>();
            return item;
        });
    }

    static Template Hit(string name, EffectTypes.Type type) => new(name, () => Alone(new DirectEffect { hitEffectNr = type }));

    static SceneObject Alone(WeaponEffect effect)
    {
        var item = new SceneObject();
        item.Add(effect);
        return item;
    }

    /// <param name="isOnGround">Lies there for a while and is good or bad to stand in, so a rim tells whose it is.</param>
    static SceneObject Area(AreaEffect effect, float radius, string figure = "", bool isOnGround = false)
    {
        var item = Alone(effect);
        effect.effectRange = radius;
        if (isOnGround)
            effect.weaponEffectTeamIndicator = GroundMarks.Rims(item, radius);
        item.Add(new SphereCollider { IsSensor = true, Radius = radius, Notices = Making.Units });
        if (figure != "")
            item.Prop(figure, new(0, 0.05f, 0));
        return item;
    }

    static SceneObject ElectroShock()
    {
        var effect = new CopElectroShock { hitEffectNr = EffectTypes.Type.shotLightning };
        var item = Alone(effect);

        var friends = item.Child("donuts");
        effect.friendSupply = friends.Add(new CopElectroShockFriendlySupply
        {
            visualObjects = [friends.Prop("supply", new(-0.5f, 0, 0)), friends.Prop("supply", new(0.5f, 0, 0))],
            colliderSupply = friends.Add(new SphereCollider { IsSensor = true, Radius = 1.6f, Notices = Making.Units }),
        });

        var foes = item.Child("toaster");
        foes.Add(new SphereCollider { IsSensor = true, Radius = 5, Notices = Making.Units });
        var ring = foes.Child("ring", new(0, 0.06f, 0));
        ring.Transform.LocalRotation = Turn.Euler(new(-90, 0, 0));
        var mark = ring.Child("mark");
        mark.Transform.LocalRotation = Turn.Euler(new(90, 0, 0));
        effect.enemySupply = foes.Add(new CopElectroShockEnemySupply
        {
            visualRing = ring.Transform, mark = mark.Add(new GroundMark { Reach = 0.5f, Fill = 0.12f, Line = 0.08f, Opacity = 0.7f }),
            explode = foes.Hidden("lightning").Heard("explosion"), toaster = foes.Prop("toaster"),
        });
        friends.SetActive(false);
        foes.SetActive(false);
        return item;
    }

    /// <summary>Lies there for some seconds; its own side sees how long it still does.</summary>
    static SceneObject Lasting(AreaEffect effect, float radius)
    {
        (effect.isNeedsGuiCooldown, effect.healthBarControllerPrefab) = (true, TimeBar);
        return Area(effect, radius, isOnGround: true);
    }

    static HealthBarController TimeBar()
    {
        // Whoever stands in the middle shows through.
        var bar = new HealthBarController { color = GroundMarks.Reach, Alpha = 0.65f };
        bar.SetSize(0.6f);
        return bar;
    }

    static SceneObject HealingRing()
    {
        const float radius = 5;
        var effect = new RangedHealthRegenerationEffect { lifetime = 6 };
        var item = Area(effect, radius, isOnGround: true);
        effect.weaponEffectTeamIndicator!.teamA!.Get<GroundMark>()!.Colour = GroundMarks.Good;
        return item;
    }

    /// <summary>The floor, and whoever stands there, shows through.</summary>
    static void Thin(SceneObject puddle, float opacity)
    {
        var figure = puddle.Get<Figure>()!;
        figure.Tint = new(1, 1, 1, opacity);
        figure.CastsShadow = false;
        figure.IsSpilt = true;
    }

    /// <summary>Large enough to hide a hero, so it fades before the player's own.</summary>
    static SceneObject AsWall(SceneObject item)
    {
        foreach (var figure in item.GetAll<Figure>(alsoInactive: true))
            figure.IsWall = true;
        return item;
    }

    static SceneObject Tape()
    {
        const float radius = 7;
        const int posts = 12;
        var item = Lasting(new PolicemanYellowTape { lifetime = 10 }, radius);
        for (var post = 0; post < posts; post++)
        {
            var heading = post * 360f / posts;
            item.Prop("tape", Vector3.Transform(new(0, 0, radius), Turn.Heading(heading)), 1.75f, heading + 15);
        }
        return item;
    }

    static SceneObject AreaStrike()
    {
        var effect = new CopDamageAndDmgReduce();
        var item = Area(effect, 4);
        effect.visualEffect = item.Hidden("lightning");
        return item;
    }

    static SceneObject Cake()
    {
        var effect = new CakeEffect { cancelAfterDeath = true, _imageEffect = "cake" };
        var item = Alone(effect);
        (effect.cakeObject, effect.cakeExplosionEffect) = (item.Prop("cake", scale: 0.9f), item.Hidden("splat", scale: 2).Heard("splat"));
        Thin(effect.cakeExplosionEffect, 0.25f);
        return item;
    }

    static SceneObject Dentures()
    {
        const float radius = 3;
        var effect = new DenturesEffect { _imageEffect = "bite" };
        var item = Lasting(effect, radius);
        var spill = item.Prop("spill", new(0, 0.04f, 0), radius);
        Thin(spill, 0.45f);
        effect.spillEffect = spill.Get<Figure>()!;
        item.Prop("dentures");
        return item.Heard("dentures_bite", goesOn: true);
    }
}
