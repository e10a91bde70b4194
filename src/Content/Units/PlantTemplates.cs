using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What heroes buy with gold and plant at their feet, by the name of its kind.</summary>
public static class PlantTemplates
{
    public static IEnumerable<Template> All =>
    [
        new(nameof(PlantFactory.PlantType.Range), Range),
        new(nameof(PlantFactory.PlantType.Heal), () => Make(new PlantHeal(), PlantFactory.PlantType.Heal, GameVars.TypeOfCategory.plant_health).Object),
        new(nameof(PlantFactory.PlantType.Tank), () => Make(new PlantTank(), PlantFactory.PlantType.Tank, GameVars.TypeOfCategory.plant_tank).Object),
        new(nameof(PlantFactory.PlantType.Destroyer), Destroyer),
        new(nameof(PlantFactory.PlantType.Vulcano), () =>
            Make(new PlantVulcano { lavaTemplate = Effects.Get("Effect.Lava") }, PlantFactory.PlantType.Vulcano, GameVars.TypeOfCategory.plant_vulcano).Object),
        new(nameof(PlantFactory.PlantType.Catapult), Trap),
        new(nameof(PlantFactory.PlantType.CatapultRange), () =>
            Make(new PlantRangeCatapult { _cannonball = Effects.Get("Effect.Plant.Cannonball") }, PlantFactory.PlantType.CatapultRange,
                GameVars.TypeOfCategory.plant_catapult_range).Object),
    ];

    static T Make<T>(T plant, PlantFactory.PlantType type, GameVars.TypeOfCategory category) where T : Plant
    {
        const float radius = 0.7f;
        var model = Figures.Get(category.ToString());
        var root = new SceneObject(type.ToString());
        root.Add<NetworkView>();
        var body = root.Child("mesh");
        body.Tag = Tags.ACTOR;
        body.Add(new CapsuleCollider { Radius = radius, Height = MathF.Max(model.Height, 2 * radius), Centre = new(0, model.Height / 2, 0) });
        plant.animator = body.Add(new Animator { Machine = model.Machine });
        body.Prop(model.Name);

        var eyes = root.Child("sensor");
        var reach = eyes.Add(new SphereCollider { IsSensor = true, Notices = Making.Units });
        plant.plantCollisionDetector = eyes.Add(new PlantCollisionDetector
        {
            rangeCollider = reach, plantColliderSettings = new()
            {
                WithNPCs = type is PlantFactory.PlantType.Range or PlantFactory.PlantType.Heal or PlantFactory.PlantType.Vulcano
                    or PlantFactory.PlantType.Destroyer or PlantFactory.PlantType.none
            },
        });

        plant.mesh = body;
        plant.type = GameVars.TypeOfActor.plant;
        plant.typeCategory = category;
        plant.plantType = type;
        plant.infoPosition = body.Child("info", new(0, (model.Height + 0.3f) / 0.7f, 0)).Transform;
        plant.targetPoint = body.Child("aim", new(0, model.Height * 0.7f, 0)).Transform;
        (plant.healthBarNewPrefab, plant.healthBarSizeFactor) = (() => new HealthBarController(), 0.7f);
        plant.icon4MiniMap = () => new SimpleIconOnMiniMap(5);
        plant.destoyEffect = root.Child("withers");
        plant.destoyEffect.SetActive(false);
        plant.destoyEffect.Add(new Particles
        {
            Form = ParticleForm.Flake, Burst = 26, Duration = 0.1f, Room = new(0.4f, 0.8f, 0.4f), Colour = 0x6CC95A, ColourAtEnd = 0x8A6A3A,
            Size = 0.4f, Outward = 3, Way = new(0, 3, 0), Gravity = 6, Spin = 180
        });
        plant.destoyEffect.Heard("plant_withers");
        root.Add(plant);
        root.Add(new PlantAppearance
        {
            plant = plant, reach = GroundMarks.Hidden(root, new() { Form = MarkForm.Ring, Line = 0.06f, Opacity = 0.3f }).Get<GroundMark>()!
        });
        return plant;
    }

    /// <summary>No shop sells it.</summary>
    public static readonly Template MimiTower = new("mimiTower",
        () => Shooting(new MimiTower(), PlantFactory.PlantType.none, GameVars.TypeOfCategory.mimiTower));

    static SceneObject Range() => Shooting(new PlantRange(), PlantFactory.PlantType.Range, GameVars.TypeOfCategory.plant_range);

    static SceneObject Shooting(PlantRange plant, PlantFactory.PlantType type, GameVars.TypeOfCategory category)
    {
        Make(plant, type, category);
        plant.plantAnimatorController = plant.mesh.Add<PlantAnimationController>();
        var mouth = plant.mesh.Child("mouth", new(0, 1.6f, 0.6f));
        var weapon = HeroKit.Thrown(mouth, "Projectile.Range.Plant", "Effect.Plant.Range");
        weapon.mySounds = mouth.Add(new WeaponSounds { clip = "plant_shoots" });
        weapon._parameters.Stats.damageType = DamageType.Magic;
        plant.weapons = [weapon];
        return plant.Object;
    }

    static SceneObject Destroyer()
    {
        var plant = new PlantDestroyer();
        Make(plant, PlantFactory.PlantType.Destroyer, GameVars.TypeOfCategory.plant_destroyer);
        plant.animationContollerIdle = plant.mesh.Add<PlantAnimationController>();
        plant.placeRestrictionType = PlantPlaceRestrictionType.RestrictStaticObject;
        plant._idlePlant = plant.mesh.Transform.Children.First(child => child.Object.Get<Figure>() is not null).Object;
        plant._destroyPlant = plant.Object.Child("burst");
        Effects.Blast(plant._destroyPlant);
        plant._destroyPlant.SetActive(false);
        plant._ring = GroundMarks.Ripple(plant._destroyPlant, 0xB06CE0, 0.5f, 6, 0.6f, line: 0.3f);
        plant._ring.SetActive(true);
        return plant.Object;
    }

    static SceneObject Trap()
    {
        var plant = new PlantCatapultTrap();
        Make(plant, PlantFactory.PlantType.Catapult, GameVars.TypeOfCategory.plant_catapult_trap);
        plant.activateParticle = plant.Object.Child("spring");
        plant.activateParticle.SetActive(false);
        plant.activateParticle.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 20, Duration = 0.1f, FromRing = true, Room = new(0.7f, 0.1f, 0.7f), Colour = 0xE8DCC6, Size = 0.8f,
            Grows = 1.5f, Outward = 4, Way = new(0, 4, 0), Drag = 0.8f
        });
        plant.activateParticle.Heard("trap_springs");
        return plant.Object;
    }
}
