using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Small things of towers, plants and abilities that no match uses, around the hero of the practice yard.</summary>
static class PropTrials
{
    const float beside = 4;

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Dummy => GameVars.heroesList.Find(hero => hero.playerID == -1)!;

    public static void Build()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Practice.Build();
        var panel = new TrialPanel("props");
        var (told, levels, isOpen) = ("", 0, false);
        panel.With("a tower comes apart", Collapse)
            .With("a shot of its own", () => At("shot").Add(new TowerShootingSounds
            {
                mySounds = "tower_aims", mySoundObject = new("sound", () => new("sound")),
            }))
            .With("a base that is breached", () =>
            {
                var (tower, hall) = (World.FindAll<ObjectBuilding>().First(), World.FindAll<ObjectBuilding>().Last());
                var yard = At("base").Add(new BaseAttackManager { baseTowers = [tower], mainBase = hall });
                yard.After(1, () =>
                {
                    yard.laneBreached();
                    yard.baseTowerDestroyed();
                    isOpen = !hall.invulnerable;
                });
            })
            .With("whom a jump touches", () =>
            {
                var ring = Ring("jump", 3, Dummy.meshTransform.Position);
                var touched = ring.Add<ButcherJumpCollider>();
                ring.Add(new ButcherActivateGround { bGround = Disc(ring, 0xFF9A3C) }).ButcherGround();
                touched.After(0.5f, () => told = $"touched: {touched.getListOfEnemiesInCollider().Count}");
                ring.Destroy(2);
            })
            .With("a place that keeps heroes out", () =>
            {
                var ring = Ring("kept out", 6, Mine.meshTransform.Position + new Vector3(12, 0, 0));
                Disc(ring, 0xFFE04A).SetActive(true);
                var tape = ring.Add<PolicemanYellowTapeExternalCollision>();
                tape.Initialize(Dummy);
                tape.SetActive([]);
            })
            .With("a cake flies to the dummy", () =>
            {
                var burst = Thing("toaster", Dummy.meshTransform.Position + Vector3.UnitY);
                burst.SetActive(false);
                burst.Destroy(3);
                Thing("cake", Mine.meshTransform.Position + Vector3.UnitY).Add(new CakeBehaviour { target = Dummy.meshTransform, explosion = burst });
            })
            .With("an arm holds the dummy", () =>
            {
                var arm = Ring("arm", 1, Dummy.meshTransform.Position);
                var joint = arm.Child("joint", new(0, 2, 0));
                var (holding, stunned) = (Disc(arm, 0x7A5CFF), Disc(arm, 0xFF5C5C));
                arm.Add(new OctopusLimbEffect { _joint = joint.Transform, visualEffect = holding, stunnedEffect = stunned }).Action(Dummy, 2, 2);
                arm.Destroy(5);
            })
            .With("a stall in front of the hero", () =>
            {
                var stall = Thing("stall1", Mine.meshTransform.Position - new Vector3(0, 0, 2.5f));
                var behind = stall.Child("behind", new(0, 1, 2.5f));
                behind.Add(new SphereCollider { Radius = 2, IsSensor = true, Notices = Layers.Mask("TeamA", "TeamB") });
                behind.Add<HideObjectsIngame>();
            })
            .With("somebody else on my bones", () =>
            {
                var own = Mine.mesh.GetInChildren<Figure>()!;
                var other = Thing("cop_skin_0", own.Transform.Position).Add(new Retarget { target = own });
                other.Handle();
                own.IsOn = false;
            })
            .With("a box comes down", () => Thing("toaster", Mine.meshTransform.Position + new Vector3(0, 8, 3)).Add<PowerUpDrop>())
            .With("faster for five seconds", () => At("boost").Add(new Powerup { type = PowerupBox.PowerupType.speedIncrease })
                .powerupDelegate += factor => told = $"speed x {factor:0.0}")
            .With("a nodding plant", () =>
            {
                var plant = PlantTemplates.All.First().Make(Mine.meshTransform.Position + new Vector3(3, 0, 3));
                if (plant.GetInChildren<Animator>() is { } head)
                    plant.Add(new PlantAnimation { plantHeadAnimation = head, minTimeRange = 1, maxTimeRange = 3 });
            })
            .With("a volcano by itself", () =>
            {
                var plant = Planted<PlantVulcano>(-3);
                plant.Run(plant.Action4DEBUG());
            })
            .With("a plant that begins anew", () =>
            {
                var plant = Planted<PlantRange>(-5.5f);
                plant.After(5, plant.RestTimer);
            })
            .With("the next box holds mines", () =>
            {
                PowerupBox.Cheat = (PowerupBox.PowerupType.mines, IsForAll: false);
                PowerUps.Box.Make(Mine.meshTransform.Position);
            })
            .With("a glider that bumps", () =>
            {
                var glider = Prefabs.Instance!.Gliders["glider_skin_0"].Make(Mine.meshTransform.Position).Get<HangGlider>()!;
                glider.limitGLiderMovement = new LimitGliderMovementTutorial();
                Mine.RegisterGlider(glider);
                Mine.TakeOffHere();
                glider.After(1, () => glider.collided = true);
                glider.After(3, glider.ReleaseHero);
            })
            .With("a word of the audience", () =>
            {
                if (ChatGate.instance is null)
                    At("chat").Add<ChatGate>();
                foreach (var wish in (TestChatEvent[])[TestChatEvent.Green, TestChatEvent.Blue, TestChatEvent.Red])
                    wish.Action();
            })
            .With("faster with each level", () =>
            {
                var item = new DummyItem();
                item.OnItemChanged += _ =>
                {
                    levels++;
                    new DummyItemClient().ChangeStatusNotification();
                };
                item.Initialize(Mine);
                Mine.updateLevel();
            })
            .Telling(() => $"{told}{(isOpen ? "\nthe town hall can be struck" : "")}{(levels > 0 ? $"\n{levels} levels, speed {Mine.speed:0.0}" : "")}");
    }

    static void Collapse()
    {
        var tower = Thing("toaster", Mine.meshTransform.Position + new Vector3(0, 0, beside));
        var head = tower.Child("head", new(0, 1, 0));
        for (var part = 0; part < 6; part++)
            Thing("toaster", Vector3.Zero).Transform.SetParent(head.Transform, keepWorld: false);
        var view = new TowerView { head = tower.Transform };
        tower.Add(new AnimationUpdate { Animation = new TowerDeadAnimation(view, head.Transform, [], Curve.Smooth) });
        tower.Destroy(11);
    }

    static T Planted<T>(float x) where T : Plant
    {
        var plant = PlantTemplates.All.First(kind => kind.Specimen.Get<T>() is not null).Make(Mine.meshTransform.Position + new Vector3(x, 0, 1)).Get<T>()!;
        plant.SetOwner(Mine);
        return plant;
    }

    static SceneObject At(string name) => new(name) { Transform = { Position = Mine.meshTransform.Position } };

    static SceneObject Ring(string name, float reach, Vector3 place)
    {
        var ring = At(name);
        ring.Transform.Position = place;
        ring.Add(new SphereCollider { Radius = reach, IsSensor = true, Notices = Layers.Mask("TeamA", "TeamB") });
        return ring;
    }

    static SceneObject Disc(SceneObject below, uint colour)
    {
        var disc = below.Child("disc", Vector3.Zero);
        disc.Add(new GroundMark { Form = MarkForm.Disc, Reach = 3, Colour = colour, Fill = 0.3f });
        disc.SetActive(false);
        return disc;
    }

    static SceneObject Thing(string figure, Vector3 place)
    {
        var thing = At(figure);
        thing.Transform.Position = place;
        thing.Add(new Figure { Shape = Figures.Get(figure).Shape });
        return thing;
    }
}
