using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Places with rules of their own: homes, fountains, hot ground, thickets, gifts, and the names of all regions.</summary>
static class Places
{
    public static void Build(SceneObject arena, ArenaMap map)
    {
        BuildRegions(arena);
        BuildThickets(arena);
        foreach (var spot in Fair.Halves(Site.Home))
            BuildHome(arena, map, spot.Place, Site.TeamOf(spot.Quarter == 0 ? -1 : 1));
        foreach (var spot in Fair.Halves(Site.Fountain))
            map.fountains.Add(Fountain(arena, spot.Place));
        foreach (var spot in Fair.Halves(Site.HotGround))
            BuildLava(arena, spot.Place);
        foreach (var spot in Fair.Quarters(Site.Pond, 90))
            if (spot.IsPark)
                BuildPond(arena, spot.Place);
            else
                BuildGraveyard(arena, spot);
        BuildLandings(arena);
        BuildGifts(arena, map);
    }

    /// <summary>Two in each park, and one at each market.</summary>
    static void BuildGifts(SceneObject arena, ArenaMap map)
    {
        Spot[] near = [.. Fair.Quarters(Site.NearGift).Where(spot => spot.IsPark)], far = [.. Fair.Quarters(Site.FarGift).Where(spot => spot.IsPark)];
        Spot[] markets = [.. Fair.Halves(Site.Market)];
        (map.PowerupParkATop, map.PowerupParkBBot) = (Gift(near[0]), Gift(near[1]));
        (map.PowerupParkABot, map.PowerupParkBTop) = (Gift(far[1]), Gift(far[0]));
        (map.PowerupMarketA, map.PowerupMarketB) = (Gift(markets[0]), Gift(markets[1]));

        PowerUpsRespown Gift(Spot spot) => PowerUps.Place(arena, spot.Place);
    }

    /// <summary>A well on the way between the lanes that heals whoever holds it.</summary>
    public static HealthFountain Fountain(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("fountain", place);
        var basin = root.Acting("fountain");
        Ground.Block(root, 2);
        Particles[] water = [root.Add(Air.Hearts(Site.FountainReach, 2)), root.Child("spray", new(0, 2.6f, 0)).Add(Air.Spray())];
        root.Add(new SphereCollider { IsSensor = true, Radius = Site.FountainReach, Notices = Layers.Mask("TeamA", "TeamB") });
        Making.SeenByAll(root);
        return root.Add(new HealthFountain { infoPos = root.Child("info", new(0, 4, 0)).Transform, basin = basin, water = water }.Tuned());
    }

    /// <summary>Where a team starts and heals, and where nobody else should be.</summary>
    static void BuildHome(SceneObject arena, ArenaMap map, Vector3 place, GameVars.GameTeam team)
    {
        var home = arena.Child($"home {team}", place);
        home.Add(Air.Hearts(Site.HomeReach, 3));
        home.Add(new SphereCollider { IsSensor = true, Radius = Site.HomeReach, Notices = Layers.Mask("TeamA", "TeamB") });
        home.Add(new HealCenter { gameTeam = team, owner = team == GameVars.GameTeam.TeamA ? map.BaseA : map.BaseB }.Tuned());
    }

    static void BuildLava(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("hot ground", place);
        root.Add(new SphereCollider { IsSensor = true, Radius = 3.4f, Notices = Layers.Mask("TeamA", "TeamB") });
        root.Add(new WalkableArea { Area = Walking.AreaOf(vkf_base.LavaMask), Outline = GroundPiece.Circle(3.4f) });
        var lava = root.Prop("lava_field");
        lava.Get<Figure>()!.Look = Look.Lava;
        lava.Add(new TextureAnimation { ySpeed = 0.12f, animateYAxis = true });
        var embers = root.Child("embers");
        embers.Add(Air.Embers());
        embers.Child("smoke").Add(Air.Smoke());
        root.Add(new AreaDamage { graphics = [lava, root.Prop("lava_crust"), embers] });
    }

    /// <summary>Shallow enough to wade through.</summary>
    static void BuildPond(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("pond", place);
        root.Prop("pond").Get<Figure>()!.Look = Look.Water;
        root.Prop("pond_shore").Get<Figure>()!.IsStill = true;
        Adorn(arena, "petals", place * 2.4f + new Vector3(0, 4.5f, 0), Air.Petals());
        if (!Animation.IsSeen)
            return;
        for (var duck = 0; duck < 2; duck++)
        {
            var swimmer = root.Child("swimmer");
            swimmer.Add(new AmbientLevel { Level = 1 });
            swimmer.Add(new Rounds { Middle = place, Half = 1.5f, Bend = 1.2f, Speed = 0.5f, Start = duck * 0.16f });
            swimmer.Prop("duck", scale: 0.62f).Add(new WavingAnimation { amplitude = 0.09f, noiseSpeed = 1.1f + duck * 0.2f, rollFactor = 22 });
        }
    }

    /// <summary>Mist drifts over the graves.</summary>
    static void BuildGraveyard(SceneObject arena, Spot spot)
    {
        var graves = arena.Prop("graveyard", spot.Place, 1, spot.Heading);
        graves.Get<Figure>()!.IsStill = true;
        if (Animation.IsSeen)
            Town.LightCandles(graves, spot.Quarter);
        Ground.Block(graves);
        foreach (var away in (float[])[1.7f, 2.9f])
            Adorn(arena, "mist", spot.Place * away + new Vector3(0, 1.9f, 0), Air.Mist());
    }

    /// <summary>Seen with the best picture alone.</summary>
    static void Adorn(SceneObject arena, string name, Vector3 place, Particles air)
    {
        if (!Animation.IsSeen)
            return;
        var root = arena.Child(name, place);
        root.Add(new AmbientLevel { Level = 3 });
        root.Add(air);
    }

    // ---- hiding

    static void BuildThickets(SceneObject arena)
    {
        InvisibilityPlace.TypeOfInvisiblePlace[] lanes = [InvisibilityPlace.TypeOfInvisiblePlace.TopLaneA,
            InvisibilityPlace.TypeOfInvisiblePlace.BottomLaneA, InvisibilityPlace.TypeOfInvisiblePlace.BottomLaneB,
            InvisibilityPlace.TypeOfInvisiblePlace.TopLaneB];
        foreach (var spot in Fair.Quarters(TownPlan.LaneThicket))
            Thicket(arena, spot.Place, lanes[spot.Quarter]);

        string[] names = ["BorderTOP", "CemeteryBOT", "BorderBOT", "CemeteryTOP"];
        for (var index = 0; index < TownPlan.Thickets.Length; index++)
            foreach (var spot in Fair.Quarters(TownPlan.Thickets[index]))
                Thicket(arena, spot.Place, Enum.Parse<InvisibilityPlace.TypeOfInvisiblePlace>(names[spot.Quarter] + (index + 1)), spot.Quarter);

        foreach (var spot in Fair.Halves(Site.Bend))
            Thicket(arena, spot.Place, spot.Quarter == 0 ? InvisibilityPlace.TypeOfInvisiblePlace.TopLane : InvisibilityPlace.TypeOfInvisiblePlace.BottomLane);
        foreach (var spot in Fair.Halves(Site.MarketIsland))
            Thicket(arena, spot.Place, spot.Quarter == 0 ? InvisibilityPlace.TypeOfInvisiblePlace.TopMarket
                : InvisibilityPlace.TypeOfInvisiblePlace.BottomMarket);
    }

    static void Thicket(SceneObject arena, Vector3 place, InvisibilityPlace.TypeOfInvisiblePlace name, int quarter = 0)
    {
        var root = arena.Child($"thicket {name}", place);
        var leaves = root.Prop("bush_large");
        leaves.Add<Leaves>();
        leaves.Get<Figure>()!.Tint = Quarter.All[quarter].Leaves;
        var inside = root.Child("inside");
        inside.Child("part").Add(new SphereCollider { IsSensor = true, Radius = 2.6f, Notices = Layers.Mask("TeamA", "TeamB") });
        Making.SeenByAll(root);
        root.Add(new InvisibilityPlace { invisiblePlace = name, _hideObject = leaves, _MultipleCollidersSystem = inside.Add<MultipleCollidersSystem>() });
    }

    // ---- names of places

    /// <summary>No two overlap, for a unit is where it last stepped in.</summary>
    static void BuildRegions(SceneObject arena)
    {
        ArenaRegion[] upper = [ArenaRegion.LaneTop_b, ArenaRegion.LaneBot_b, ArenaRegion.LaneBot_t, ArenaRegion.LaneTop_t];
        ArenaRegion[] between = [ArenaRegion.ParkTop, ArenaRegion.BaseSideBetweenLines, ArenaRegion.ParkBot, ArenaRegion.BaseSideBetweenLines];

        float[] ends = [52, .. Lanes.AlongUpper[..3], -45.5f], middleEnds = [-7, .. Lanes.AlongMiddle[..3], -45.5f];
        for (var index = 0; index < 4; index++)
        {
            var (far, near) = (ends[index], ends[index + 1]);
            foreach (var spot in Fair.Quarters(Lanes.Middle, (far + near) / 2))
                Region(arena, spot, new(13.5f, far - near), upper[spot.Quarter], index);
            var (outer, inner) = (middleEnds[index], middleEnds[index + 1]);
            foreach (var spot in Fair.Halves((outer + inner) / 2, (outer + inner) / 2, 45))
                Region(arena, spot, new(14, (outer - inner) * 1.4142f), spot.Quarter == 0 ? ArenaRegion.LaneMid_b : ArenaRegion.LaneMid_t, index);
        }
        Region(arena, new(Vector3.Zero, 45, true, 0), new(14, 19), ArenaRegion.LaneMid_M, 0);
        foreach (var spot in Fair.Quarters(-44.5f, 1))
            Region(arena, spot, new(20, 38), between[spot.Quarter], 0);
        foreach (var spot in Fair.Quarters(-28, 2))
            Region(arena, spot, new(12, 16), between[spot.Quarter], 0);

        Both(new(-Site.Corner, -Site.Corner), 0, new(23, 23), ArenaRegion.BaseBot, ArenaRegion.BaseTop);
        Both(new(-Site.Turning, Site.Turning), 0, new(16, 16), ArenaRegion.LaneTop_M, ArenaRegion.LaneBot_M);
        Both(Site.Market, 45, new(13, 13), ArenaRegion.MarkTop, ArenaRegion.MarkBot);
        Both(Site.Plinth, 0, new(8, 8), ArenaRegion.FlagA, ArenaRegion.FlagB);
        Both(Site.Fountain, 45, new(11, 11), ArenaRegion.FountainA, ArenaRegion.FountainB);
        Both(Site.HotGround, 45, new(9, 13), ArenaRegion.StreetOfHeroes, ArenaRegion.StreetOfHeroes);

        void Both(Vector2 place, float heading, Vector2 size, ArenaRegion first, ArenaRegion second)
        {
            foreach (var spot in Fair.Halves(place, heading))
                Region(arena, spot, size, spot.Quarter == 0 ? first : second, 0);
        }
    }

    static void Region(SceneObject arena, Spot spot, Vector2 size, ArenaRegion region, int index)
    {
        var place = arena.Child(region.ToString(), spot.Place);
        place.Transform.Rotation = Turn.Heading(spot.Heading);
        place.Add(new BoxCollider { IsSensor = true, Size = new(size.X, 12, size.Y), Notices = Layers.Mask("TeamA", "TeamB", "waves") });
        place.Add(new RegionMapping
        {
            region = region, positionIndex = index, TeamSide = spot.Place.X + spot.Place.Z < 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB
        });
    }

    /// <summary>
    /// The first one that a place lies in counts, so the small ones come first. Who stands at a camp is in its park, also in the shadow of a tower.
    /// </summary>
    public static void BuildAreas(SceneObject arena, ArenaMap map)
    {
        const float reach = 10, campReach = 8;
        string[] parks = ["Park1", "Park4", "Park2", "Park3"];
        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
        static AreaDetectable Square(string name, AreaEnums kind, Vector2 middle, float reach) =>
            Area(name, kind, middle + new Vector2(-reach, -reach), middle + new Vector2(reach, -reach),
                middle + new Vector2(reach, reach), middle + new Vector2(-reach, reach));

        List<AreaDetectable> areas = [.. map.npc_Manager!.GetAllCreatures().Select(creature => Flat(creature.Info.Transform.Position))
                .Select(camp => Square(parks[MathF.Abs(camp.X) > MathF.Abs(camp.Y) ? camp.X < 0 ? 0 : 2 : camp.Y < 0 ? 1 : 3], AreaEnums.Park, camp, campReach)),
            .. Fair.Halves(Site.HotGround).Select(spot => Square("Lava", AreaEnums.Lava, Flat(spot.Place), 3.4f)),
            .. Fair.Halves(Site.Pond).Select(spot => Square("Pond", AreaEnums.Water, Flat(spot.Place), Site.PondReach * 0.8f)),
            .. map.Towers.Select((tower, index) => Square($"Tower{index}", AreaEnums.Tower, Flat(tower.Transform.Position), reach)),
            .. Fair.Halves(-Site.Corner, -Site.Corner).Select(spot =>
                Square(spot.Quarter == 0 ? "AB" : "BB", spot.Quarter == 0 ? AreaEnums.TeamA_Base_Area : AreaEnums.TeamB_Base_Area, Flat(spot.Place), 12))];
        Fourfold(["AT1", "AB1", "BB1", "BT1"], AreaEnums.Lane, new(-69, -45), new(-54, -45), new(-54, 54), new(-69, 69));
        Fourfold(["AM1", "AM1", "BM1", "BM1"], AreaEnums.Lane, new(0, 0), new(-45, -45), new(-50, -40), new(-5, 5));
        Fourfold(parks, AreaEnums.Park, new(-54, -44), new(-9, 1), new(-7, 7), new(-54, 54));
        arena.Add(new AreaDetector { areas = [.. areas] });

        void Fourfold(string[] names, AreaEnums kind, params Vector2[] outline)
        {
            for (var quarter = 0; quarter < 4; quarter++)
                areas.Add(Area(names[quarter], kind, [.. outline.Select(corner => Flat(Fair.Quarters(corner).ElementAt(quarter).Place))]));
        }
    }

    static AreaDetectable Area(string name, AreaEnums kind, params Vector2[] outline) => new()
    {
        name = name, areaZ = kind, vertexs = [.. outline.Select(corner => new Vector3(corner.X, 0, corner.Y))],
        indices = [.. Enumerable.Range(1, outline.Length - 2).SelectMany(corner => (int[])[0, corner, corner + 1])],
    };

    // ---- where bots land

    static void BuildLandings(SceneObject arena)
    {
        List<GliderWayPointInfo> points = [];
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var lane in (Lane[])[Lane.Top, Lane.Mid, Lane.Bot])
                Landing(Lanes.SafePlace(lane, side, 0), GliderWayPoints.Groups.Line, 150, 3, Site.TeamOf(side));
            Landing(new(side * 48, 0, side * 48), GliderWayPoints.Groups.HomeBase, 0, 4, Site.TeamOf(side));
        }
        arena.Add(new GliderWayPoints { waypoints = points });

        void Landing(Vector3 place, GliderWayPoints.Groups group, int weight, float spread, GameVars.GameTeam owner) =>
            points.Add(arena.Child("landing", place).Add(new GliderWayPointInfo
            {
                group = group, weight = weight, randomSphereRadius = spread, owner = owner
            }));
    }
}
