using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class Arena3Lanes
{
    const float marketPlace = 38, cornerPlace = 61;

    static void BuildPlaces(SceneObject arena, ArenaMap map)
    {
        BuildRegions(arena);
        BuildThickets(arena);
        BuildAreas(arena, map);
        foreach (var side in (int[])[-1, 1])
        {
            BuildHome(arena, side);
        }
        foreach (var spot in Fair.Halves(Site.Fountain))
            map.fountains.Add(Fountain(arena, spot.Place));
        foreach (var spot in Fair.Halves(Site.HotGround))
            BuildLava(arena, spot.Place);
        BuildLandings(arena);
    }

    /// <summary>A well on the way between the lanes that heals whoever holds it.</summary>
    static HealthFountain Fountain(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("fountain", place);
        root.Prop("fountain");
        Ground.Block(root, 2);
        root.Child("spray", new(0, 2.6f, 0)).Add(new Particles { Form = ParticleForm.Drop, Rate = 14, Life = 0.9f, Size = 0.16f, Colour = 0xC8F4FF, Room = new(0.15f), Way = new(0, 2.4f, 0), Outward = 1.2f, Gravity = 6 });
        root.Add(new Particles { Form = ParticleForm.Heart, Rate = 2, Life = 2, Size = 0.32f, Colour = 0x8CF0B0, Room = new(3.4f, 0.1f, 3.4f), Way = new(0, 1.1f, 0), Strays = 0.3f });
        root.Add(new SphereCollider { IsSensor = true, Radius = Site.FountainReach, Notices = Layers.Mask("TeamA", "TeamB") });
        Making.SeenByAll(root);
        return root.Add(new HealthFountain { infoPos = root.Child("info", new(0, 4, 0)).Transform });
    }

    /// <summary>Where a team starts and heals, and where nobody else should be.</summary>
    static void BuildHome(SceneObject arena, int side)
    {
        var home = arena.Child($"home {TeamOf(side)}", new(-side * Site.Home.X, 0, -side * Site.Home.Y));
        home.Add(new Particles { Form = ParticleForm.Heart, Rate = 3, Life = 2.2f, Size = 0.4f, Colour = 0x8CF0B0, Room = new(Site.HomeReach * 0.7f, 0.1f, Site.HomeReach * 0.7f), Way = new(0, 1.3f, 0), Strays = 0.3f });
        home.Add(new SphereCollider { IsSensor = true, Radius = Site.HomeReach, Notices = Layers.Mask("TeamA", "TeamB") });
        home.Add(new HealCenter { gameTeam = TeamOf(side) });
    }

    static void BuildLava(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("hot ground", place);
        root.Add(new SphereCollider { IsSensor = true, Radius = 3.4f, Notices = Layers.Mask("TeamA", "TeamB") });
        root.Add(new WalkableArea { Area = Walking.AreaOf(vkf_base.LavaMask), Outline = GroundPiece.Circle(3.4f) });
        var lava = root.Prop("lava", new(0, 0.03f, 0), 3.6f);
        lava.Get<Figure>()!.Look = Look.Lava;
        var embers = root.Child("embers");
        embers.Add(new Particles { Rate = 16, Life = 1.3f, Size = 0.2f, Colour = 0xFFD060, ColourAtEnd = 0xFF5A20, Glows = true, Room = new(2.4f, 0.05f, 2.4f), Way = new(0, 2.2f, 0), Strays = 0.8f });
        embers.Child("smoke").Add(new Particles { Form = ParticleForm.Puff, Rate = 4, Life = 2.4f, Size = 0.7f, Grows = 2.4f, Colour = 0x5A4A50, Opacity = 0.35f, Room = new(2, 0.05f, 2), Way = new(0.3f, 1.6f, 0), Strays = 0.3f });
        root.Add(new AreaDamage { graphics = [lava, embers] });
    }

    // ---- hiding

    static void BuildThickets(SceneObject arena)
    {
        InvisibilityPlace.TypeOfInvisiblePlace[] lanes = [InvisibilityPlace.TypeOfInvisiblePlace.TopLaneA, InvisibilityPlace.TypeOfInvisiblePlace.BottomLaneA, InvisibilityPlace.TypeOfInvisiblePlace.BottomLaneB, InvisibilityPlace.TypeOfInvisiblePlace.TopLaneB];
        foreach (var spot in Fair.Quarters(TownPlan.LaneThicket))
            Thicket(arena, spot.Place, lanes[spot.Quarter]);

        string[] names = ["BorderTOP", "CemeteryBOT", "BorderBOT", "CemeteryTOP"];
        for (var index = 0; index < TownPlan.Thickets.Length; index++)
            foreach (var spot in Fair.Quarters(TownPlan.Thickets[index]))
                Thicket(arena, spot.Place, Enum.Parse<InvisibilityPlace.TypeOfInvisiblePlace>(names[spot.Quarter] + (index + 1)));

        foreach (var spot in Fair.Halves(Site.Bend))
            Thicket(arena, spot.Place, spot.Quarter == 0 ? InvisibilityPlace.TypeOfInvisiblePlace.TopLane : InvisibilityPlace.TypeOfInvisiblePlace.BottomLane);
        foreach (var spot in Fair.Halves(Site.MarketIsland))
            Thicket(arena, spot.Place, spot.Quarter == 0 ? InvisibilityPlace.TypeOfInvisiblePlace.TopMarket : InvisibilityPlace.TypeOfInvisiblePlace.BottomMarket);
    }

    static void Thicket(SceneObject arena, Vector3 place, InvisibilityPlace.TypeOfInvisiblePlace name)
    {
        var root = arena.Child($"thicket {name}", place);
        var leaves = root.Prop("bush_large");
        var inside = root.Child("inside");
        inside.Child("part").Add(new SphereCollider { IsSensor = true, Radius = 2.6f, Notices = Layers.Mask("TeamA", "TeamB") });
        Making.SeenByAll(root);
        root.Add(new InvisibilityPlace { invisiblePlace = name, _hideObject = leaves, _MultipleCollidersSystem = inside.Add<MultipleCollidersSystem>() });
    }

    // ---- names of places

    static void BuildRegions(SceneObject arena)
    {
        ArenaRegion[] upper = [ArenaRegion.LaneTop_b, ArenaRegion.LaneBot_b, ArenaRegion.LaneBot_t, ArenaRegion.LaneTop_t];
        ArenaRegion[] between = [ArenaRegion.ParkTop, ArenaRegion.StreetOfHeroes, ArenaRegion.ParkBot, ArenaRegion.StreetOfHeroes];

        float[] ends = [52, alongUpperLane[0], alongUpperLane[1], alongUpperLane[2], -44], middleEnds = [-4, alongMiddle[0], alongMiddle[1], alongMiddle[2], -46];
        for (var index = 0; index < 4; index++)
        {
            var (far, near) = (ends[index], ends[index + 1]);
            foreach (var spot in Fair.Quarters(midLane, (far + near) / 2))
                Region(arena, spot, new(14, far - near), upper[spot.Quarter], index);
            var (outer, inner) = (middleEnds[index], middleEnds[index + 1]);
            foreach (var spot in Fair.Halves((outer + inner) / 2, (outer + inner) / 2, 45))
                Region(arena, spot, new(16, (outer - inner) * 1.4142f), spot.Quarter == 0 ? ArenaRegion.LaneMid_b : ArenaRegion.LaneMid_t, index);
        }
        foreach (var spot in Fair.Quarters(-36, -2))
            Region(arena, spot, new(24, 40), between[spot.Quarter], 0);
        foreach (var spot in Fair.Halves(-cornerOfBase, -cornerOfBase))
            Region(arena, spot, new(28, 28), spot.Quarter == 0 ? ArenaRegion.BaseBot : ArenaRegion.BaseTop, 0);
        foreach (var spot in Fair.Halves(-cornerPlace, cornerPlace))
            Region(arena, spot, new(16, 16), spot.Quarter == 0 ? ArenaRegion.LaneTop_M : ArenaRegion.LaneBot_M, 0);
        foreach (var spot in Fair.Halves(-marketPlace, marketPlace, 135))
            Region(arena, spot, new(18, 12), spot.Quarter == 0 ? ArenaRegion.MarkTop : ArenaRegion.MarkBot, 0);
        Region(arena, new(Vector3.Zero, 45, true, 0), new(16, 10), ArenaRegion.LaneMid_M, 0);
    }

    static void Region(SceneObject arena, Spot spot, Vector2 size, ArenaRegion region, int index)
    {
        var place = arena.Child(region.ToString(), spot.Place);
        place.Transform.Rotation = Turn.Heading(spot.Heading);
        place.Add(new BoxCollider { IsSensor = true, Size = new(size.X, 12, size.Y), Notices = Layers.Mask("TeamA", "TeamB", "waves") });
        place.Add(new RegionMapping { region = region, positionIndex = index, TeamSide = spot.Place.X + spot.Place.Z < 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB });
    }

    static void BuildAreas(SceneObject arena, ArenaMap map)
    {
        const float reach = 11;
        List<AreaDetectable> areas = [.. map.Towers.Select((tower, index) => Square($"Tower{index}", AreaEnums.Tower, tower.Transform.Position, reach))];
        foreach (var side in (int[])[-1, 1])
        {
            areas.Add(Square(side < 0 ? "AB" : "BB", side < 0 ? AreaEnums.TeamA_Base_Area : AreaEnums.TeamB_Base_Area, new(side * cornerOfBase, 0, side * cornerOfBase), 14));
        }
        foreach (var spot in Fair.Halves(Site.HotGround))
            areas.Add(Square("Lava", AreaEnums.Lava, spot.Place, 3.4f));
        string[] parks = ["Park1", "Park2", "Park3", "Park4"];
        foreach (var spot in Fair.Quarters(-36, 0))
            areas.Add(Square(parks[spot.Quarter], AreaEnums.Park, spot.Place, 13));
        string[] halves = ["AT1", "AB1", "BB1", "BT1"];
        foreach (var spot in Fair.Quarters(midLane, 0))
            areas.Add(Square(halves[spot.Quarter], AreaEnums.Lane, spot.Place, 45));
        arena.Add(new AreaDetector { areas = [.. areas] });
    }

    static AreaDetectable Square(string name, AreaEnums kind, Vector3 middle, float reach) => new()
    {
        name = name, areaZ = kind, indices = [0, 1, 2, 0, 2, 3],
        vertexs = [middle + new Vector3(-reach, 0, -reach), middle + new Vector3(reach, 0, -reach), middle + new Vector3(reach, 0, reach), middle + new Vector3(-reach, 0, reach)],
    };

    // ---- where bots land

    static void BuildLandings(SceneObject arena)
    {
        List<GliderWayPointInfo> points = [];
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var lane in (Lane[])[Lane.Top, Lane.Mid, Lane.Bot])
                Landing(SafePlace(lane, side, 0), GliderWayPoints.Groups.Line, 50, 3, TeamOf(side));
            Landing(new(side * 48, 0, side * 48), GliderWayPoints.Groups.HomeBase, 0, 4, TeamOf(side));
        }
        arena.Add(new GliderWayPoints { waypoints = points });

        void Landing(Vector3 place, GliderWayPoints.Groups group, int weight, float spread, GameVars.GameTeam owner) =>
            points.Add(arena.Child("landing", place).Add(new GliderWayPointInfo { group = group, weight = weight, randomSphereRadius = spread, owner = owner }));
    }
}
