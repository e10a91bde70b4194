using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Heroes as they enter a match, one template for each skin.</summary>
static class HeroTemplates
{
    const float sensorRadius = 20;

    static readonly Dictionary<GameVars.TypeOfHero, int> skins = new()
    {
        [GameVars.TypeOfHero.butcher] = 3, [GameVars.TypeOfHero.joffrey] = 3, [GameVars.TypeOfHero.grandma] = 4, [GameVars.TypeOfHero.hipster] = 3,
        [GameVars.TypeOfHero.chimney] = 3, [GameVars.TypeOfHero.invalidos] = 2, [GameVars.TypeOfHero.fisherman] = 2, [GameVars.TypeOfHero.thief] = 2,
        [GameVars.TypeOfHero.mimi] = 2, [GameVars.TypeOfHero.bo_ban] = 2, [GameVars.TypeOfHero.amy] = 3, [GameVars.TypeOfHero.cop] = 3,
        [GameVars.TypeOfHero.ninja] = 2, [GameVars.TypeOfHero.foodini] = 3, [GameVars.TypeOfHero.zedu] = 2,
    };

    /// <summary>Shows for as long as a hero has a shield.</summary>
    static readonly Template shield = new("shield", () =>
    {
        var item = new SceneObject("shield");
        var bubble = item.Prop("bubble");
        bubble.Tag = Tags.VFX;
        (bubble.Get<Figure>()!.Tint, bubble.Get<Figure>()!.CastsShadow) = (new(1, 1, 1, 0.3f), false);
        bubble.Add<RenderingQueueTweak>();
        return item.Heard("shield");
    });

    public static IEnumerable<Template> All => As<HeroInfo>();

    /// <summary>The same for another kind of match.</summary>
    public static IEnumerable<Template> As<T>() where T : HeroInfo, new() =>
        skins.SelectMany(hero => Enumerable.Range(0, hero.Value).Select(skin => new Template($"{hero.Key}_skin_{skin}", () => Make<T>(hero.Key, skin))));

    public static SceneObject Make<T>(GameVars.TypeOfHero type, int skin) where T : HeroInfo, new()
    {
        var model = Figures.Get($"{type}_skin_{skin}");
        var root = new SceneObject(model.Name);
        var body = Body(root, model, radius: 0.75f);
        body.Add<HeroProxy>();
        if (Animation.IsSeen)
            Moments.Steps(body);

        // The marks don't walk with the body, and what they lie under isn't a unit.
        var aids = root.Child("aids");
        var marker = aids.Child("walk marker");
        var pointer = aids.Child("pointer");
        pointer.Add(new PointerIndicator { animation = GroundMarks.Sent(pointer) });
        var controller = body.Add(new viking_control_follow
        {
            iceHallEffect = body.Add<IceHallEffect>(),
            TargetObj = marker.Transform, maxDefaultAttacks = HeroKit.BasicOf(type).Swings,
            vfx = Moments.Casts(body, model.Height, type), vfxHit = Moments.Strikes(body, model.Height, HeroKit.BasicOf(type).Throws != ""),
        });

        var hand = body.Child("weapon0", new(0, model.Height * 0.55f, 0.5f));
        var hero = new T
        {
            mesh = body, sensor = body.Senses(sensorRadius), type = GameVars.TypeOfActor.hero, heroType = type, skin = skin,
            typeCategory = Enum.Parse<GameVars.TypeOfCategory>(type.ToString()),
            target = marker.Add(new ActionIndicator { indicator = GroundMarks.Goal(marker) }),
            groundTarget = aids.Child("ground target").Transform,
            infoPosition = body.Child("info", new(0, (model.Height + 0.35f) / 0.7f, 0)).Transform,
            targetPoint = body.Child("aim", new(0, model.Height * 0.55f, 0)).Transform,
            weapons = [HeroKit.Basic(hand, type), .. HeroKit.Abilities(body, type), null, null],
            healthBarNewPrefab = () => new HealthBarController(), icon4MiniMap = () => new HeroIconOnMiniMap(), healthBarSizeFactor = 1.15f,
            hitAlertImageEffect = HitEdge.Hit,
            levelUpEffectPrefab = Moments.LevelUp, respawnEffectPrefab = Moments.Return, deadParticle = Moments.Fall(aids),
            paprikaControllerPrefab = Moments.Peppers,
            animationFireController = HeroKit.RhythmOf(type), RangeMarks = GroundMarks.Make(aids), shieldEffectPrefab = shield,
            pepperManager = root.Add<PepperManager>(), myVoice = root.Add(new HeroVoice { Voice = type.ToString() }),
        };
        hero.poolHero = root.Add(new ActorWeaponPool { PoolElements = [.. hero.weapons.SelectMany(HeroKit.PoolsOf)] });
        if (type == GameVars.TypeOfHero.fisherman && Animation.IsSeen)
            hero._pet = Parrot(root);
        root.Add<NetworkView>();
        root.Add<PassivesManager>();
        root.Add<WeaponNetworkProxy>();
        root.Add(hero);
        root.Add(new ActorAgentHandler { actor = hero, agent = body.Get<Agent>()! });
        root.Add<AttackOnStay>();
        GroundMarks.Shadow(root, hero, 1.1f);
        GroundMarks.UnderHero(root, aids, hero);
        root.Add(new Struck { sparks = Moments.Sparks(aids) });
        root.Add<ActorSounds>();
        root.Child("brain").Add(new BasicHeroBot { IsOn = false });
        return root;
    }

    /// <summary>The fisherman has one. It doesn't hang on the body, but flies after it.</summary>
    static ParrotPet Parrot(SceneObject root)
    {
        var item = root.Child("parrot");
        var wings = item.Acting("parrot");
        return item.Add(new ParrotPet { _mesh = wings.Object, _parrotAnimator = wings });
    }

    /// <summary>The part of a walking unit that walks: what others touch, aim at and see.</summary>
    public static SceneObject Body(SceneObject root, Model model, float radius, string name = "mesh")
    {
        var body = root.Child(name);
        body.Tag = Tags.ACTOR;
        body.Add(new CapsuleCollider { Radius = radius, Height = MathF.Max(model.Height, 2 * radius), Centre = new(0, model.Height / 2, 0) });
        body.Add(new Agent { Radius = radius * 0.6f, StoppingDistance = 0.5f, IsOn = false });
        body.Add(new Animator { Machine = model.Machine });
        body.Prop(model.Name);
        return body;
    }
}
