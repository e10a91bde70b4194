using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Towers, books and town halls as they stand in an arena.</summary>
static class Buildings
{
    const float towerSensor = 14;

    public static TowerV2 Tower(GameVars.TypeOfCategory category, Vector3 place, GameVars.GameTeam team, Lane lane) =>
        Armed(new TowerV2(), category.ToString(), place, 0, team, lane, category, radius: 1.7f);

    public static Game.MainBase TownHall(Vector3 place, float heading, GameVars.GameTeam team)
    {
        var hall = Armed(new Game.MainBase { _detonationPriority = 10 }, "mainbase", place, heading, team,
            Lane.Mid, GameVars.TypeOfCategory.mainbase, radius: 4.6f);
        hall.door = hall.mesh;
        var rocks = hall.Object.Acting("mainbase_rocks");
        hall.Object.Add(new PortalRocks
        {
            mainBase = hall, animatorRocks = rocks, particles = [.. Enumerable.Range(0, 5).Select(heap =>
            {
                var dust = hall.Object.Child("dust", MainBase.HeapAt(heap));
                dust.Add(new Particles
                {
                    Form = ParticleForm.Puff, Burst = 16, Duration = 0.1f, Room = new(0.8f, 0.4f, 0.8f), Colour = 0xD8CDB8, Size = 0.9f, Grows = 1.6f,
                    Outward = 3, Way = new(0, 1.6f, 0), Drag = 0.8f
                });
                dust.Heard("hit_wood").SetActive(false);
                return dust;
            })],
        });
        return hall;
    }

    public static Game.Inhibitor Book(Vector3 place, float heading, GameVars.GameTeam team, Lane lane)
    {
        var building = new Game.Inhibitor();
        var body = Standing(building, "inhibitor", place, heading, team, lane, GameVars.TypeOfCategory.inhibitor, 1.7f);
        body.Add(new Animator { Machine = Figures.Get("inhibitor").Machine });
        return building;
    }

    static T Armed<T>(T building, string figure, Vector3 place, float heading, GameVars.GameTeam team, Lane lane,
        GameVars.TypeOfCategory category, float radius) where T : TowerV2
    {
        var model = Figures.Get(figure);
        var body = Standing(building, figure, place, heading, team, lane, category, radius);
        building.sensor = body.Senses(towerSensor);

        var gun = body.Prop($"{figure}_gun", model.Mount);
        var muzzle = gun.Child("muzzle", new(0, 1.2f, 1.2f));
        var weapon = HeroKit.Thrown(muzzle, "Projectile.Tower", "Effect.Default.Tower");
        weapon._info.CategoryType = category;
        weapon.mySounds = muzzle.Add(new WeaponSounds { clip = "tower_shot" });
        building.weapons = [weapon];

        gun.Add(new Animator { Machine = Figures.Get($"{figure}_gun").Machine });
        building._towerView = TowerLooks.View(building.Object, body, gun, muzzle, radius, model.Height);
        building.towerRangeIndicator = TowerLooks.Range(building.Object);
        building.destroyedEffect = building.Object.Hidden($"{figure}_ruins").Heard("building_falls");
        return building;
    }

    static SceneObject Standing(ObjectBuilding building, string figure, Vector3 place, float heading, GameVars.GameTeam team,
        Lane lane, GameVars.TypeOfCategory category, float radius)
    {
        var model = Figures.Get(figure);
        var root = new SceneObject($"{figure} {lane} {team}");
        root.Transform.Place(place, Turn.Heading(heading));
        var body = root.Child("mesh");
        body.Tag = Tags.ACTOR;
        body.Add(new CapsuleCollider { Radius = radius, Height = model.Height, Centre = new(0, model.Height / 2, 0) });
        body.Prop(figure).Get<Figure>()!.IsWall = true;
        Making.SeenByAll(root);
        root.Add(building);
        building.mesh = body;
        building.type = GameVars.TypeOfActor.building;
        building.typeCategory = category;
        building.gameTeam = team;
        (building.Lane, building.line) = (lane, lane switch { Lane.Top => ObjectBuilding.Line.Top,
            Lane.Bot => ObjectBuilding.Line.Bottom, _ => ObjectBuilding.Line.Middle });
        building.infoPosition = body.Child("info", new(0, (model.Height + 0.6f) / 0.7f, 0)).Transform;
        building.targetPoint = body.Child("aim", new(0, MathF.Min(model.Height * 0.4f, 3), 0)).Transform;
        (building.healthBarNewPrefab, building.healthBarSizeFactor) = (() => new HealthBarController(), 1.3f);
        building.touchdownIndicator = TowerLooks.TouchDown(root);
        building.icon4MiniMap = () => new TowerIconOnMiniMap(category == GameVars.TypeOfCategory.mainbase ? 16 : 9);
        return body;
    }
}
