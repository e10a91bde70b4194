using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What is fought over between the lanes. Parks have flags and groves, cemeteries portals, gold and bombers.</summary>
static class Camps
{
    const float smallReach = 6.5f, heartReach = 8;

    public static void Build(SceneObject arena, ArenaMap map)
    {
        List<Npc_Creature> creatures = [];
        foreach (var (site, park, cemetery) in ((Vector2, (string, string), (string, string))[])
        [
            (Site.NearCamp, ("npc_park_1", "den_nest"), ("npc_cemetery_1", "den_tomb")),
            (Site.FarCamp, ("npc_park_2", "den_bins"), ("npc_cemetery_2", "den_patch")),
            (Site.SideCamp, ("npc_park_3", "den_toadstool"), ("npc_cemetery_3", "den_coffin")),
        ])
            foreach (var spot in Fair.Quarters(site))
                creatures.Add(Camp(arena, spot, new Npc_Creature(), spot.IsPark ? park : cemetery, scale: 1.2f));
        foreach (var spot in Fair.Quarters(Site.Heart))
            creatures.Add(spot.IsPark ? Grove(arena, map, spot) : Hoard(arena, spot));
        foreach (var spot in Fair.Quarters(Site.Plinth))
            creatures.Add(spot.IsPark ? FlagOf(arena, map, spot) : PortalOf(arena, spot));
        (map.FlagA!.otherFlag, map.FlagB!.otherFlag) = (map.FlagB, map.FlagA);
        map.Towers.ForEach(tower => RuinsOf(arena, map, tower));
        foreach (var spot in Fair.Quarters(Site.NearGift).Concat(Fair.Quarters(Site.FarGift)))
            if (!spot.IsPark)
                creatures.Add(MathF.Abs(spot.Place.X) < 14
                    ? Camp(arena, spot, new Npc_MinionsGuardian { _minionTemplate = CampTemplates.Mini }, ("minionsGuardian", "den_toybox"))
                    : Camp(arena, spot, new Npc_PowerupGuardian { powerup = PowerUps.SpecialBox }, ("powerupGuardian", "den_toybox")));
        foreach (var spot in Fair.Halves(Site.Embers))
            creatures.Add(BesideOnMap(Camp(arena, spot, new Npc_PepperGuardian(), ("pepperGuardian", "den_patch"), reach: 5, away: 2.2f)));

        var rules = arena.Child("objectives");
        Making.SeenByAll(rules);
        map.npc_Manager = rules.Add(new Npc_Manager { _creatures = creatures });
        map._bigBossManager = rules.Add(new BigBossManager { flagTeamA = map.FlagA, flagTeamB = map.FlagB, miniBoss = CampTemplates.Boss });
        BuildManholes(arena, map);
        BuildBombers(arena, map);
        foreach (var spot in Fair.Quarters(-62, -39.6f).Concat(Fair.Halves(-40.6f, -40.6f, 45)))
            YellowRoadTo(arena, map, spot);
    }

    /// <summary>On whose half of the town a place lies.</summary>
    static GameVars.GameTeam SideAt(Vector3 place) => Site.TeamOf(place.X + place.Z < 0 ? -1 : 1);

    /// <summary>A creature with its den. It leaves its camp for nobody.</summary>
    public static T Camp<T>(SceneObject arena, Spot spot, T creature, (string Figure, string Den) who, float scale = 1, float reach = smallReach,
        float away = 2.8f, Vector3? house = null) where T : Npc_Creature
    {
        var root = arena.Child($"camp of {who.Figure}", spot.Place);
        Making.SeenByAll(root);
        var category = Enum.TryParse<GameVars.TypeOfCategory>(who.Figure, out var own) ? own : GameVars.TypeOfCategory.npc;
        var unit = CampTemplates.Unit(root, who.Figure, GameVars.TypeOfActor.npc, category, scale, radius: 0.7f * scale);
        (creature.Info, creature.Side) = (unit, SideAt(spot.Place));

        var back = house ?? Vector3.Transform(Vector3.Normalize(new(-0.8f, 0, 1)) * away, Turn.Heading(spot.Quarter * 90));
        var den = root.Acting(who.Den, back);
        den.Transform.Rotation = Turn.Toward(-back);
        creature.Camp = new() { Place = root.Child("home").Transform, Radius = reach, EnterPoint = root.Child("enter", -back * 1.4f).Transform };
        creature.KillWeightValue = scale > 1.2f || category == GameVars.TypeOfCategory.npc ? new(4, 2) : new(2, 1);
        root.Add(creature.Tuned());
        root.Add(new CampView
        {
            creature = creature, den = den,
            leash = root.Child("leash").Add(new GroundMark
            {
                Form = MarkForm.Dashes, Reach = reach, Colour = PlaceSign.Awake, Line = 0.16f, Fill = 0, IsOn = false
            }),
            sign = reach > smallReach ? Sign(root, back, 12, reach: 3) : Sign(root, back, 8),
        });
        return creature;
    }

    /// <summary>Where the minimap has a picture of the place itself, its guardian stands next to that.</summary>
    static Npc_Creature BesideOnMap(Npc_Creature guardian)
    {
        guardian.Get<CampView>()!.sign.Aside = 6;
        return guardian;
    }

    static PlaceSign Sign(SceneObject root, Vector3 clock, float size, string picture = "", float reach = 2) => root.Add(new PlaceSign
    {
        sizeOnMap = size, picture = picture,
        clock = root.Child("clock", clock).Add(new GroundMark { Form = MarkForm.Clock, Reach = reach, Line = 0.22f, Fill = 0.2f, IsOn = false }),
    });

    static Npc_Creature Grove(SceneObject arena, ArenaMap map, Spot spot)
    {
        var posts = Enumerable.Range(0, 3).Select(post =>
            arena.Child("post", spot.Place + Vector3.Transform(new(0, 0, 3.2f), Turn.Heading(post * 120))).Transform);
        var ground = arena.Child("grove", spot.Place);
        ground.Add(new SphereCollider { IsSensor = true, Radius = 11, Notices = Layers.Mask("TeamA", "TeamB") });
        var guardian = Camp(arena, spot, new Npc_GroveGuardian
        {
            _minionTemplate = CampTemplates.Grove,
            _groveTeam = ground.Add(new Npc_GroveTeam { _patrolPoints = [.. posts] }),
        }, ("npc_grove", "den_roots"), 1.35f, heartReach, 4.6f);
        if (guardian.Side == GameVars.GameTeam.TeamA)
            map.npcGrooveGardianTeamA = guardian;
        else
            map.npcGrooveGardianTeamB = guardian;
        return guardian;
    }

    static Npc_Creature Hoard(SceneObject arena, Spot spot)
    {
        var guardian = Camp(arena, spot, new Npc_GoldGardian(), ("goldGuardian", "den_hoard"), 1.35f, heartReach, 4.6f);
        var view = guardian.Get<CampView>()!;
        (view.gold, view.sign.height) = (guardian.Object.Add(new Npc_GoldGardianView { _creature = guardian }), 4.8f); // its seconds stand above its bar
        return guardian;
    }

    static Npc_Creature FlagOf(SceneObject arena, ArenaMap map, Spot spot)
    {
        var root = arena.Child("flag", spot.Place);
        Making.SeenByAll(root);
        root.Add(new SphereCollider { IsSensor = true, Radius = Site.PlinthReach, Notices = Layers.Mask("TeamA", "TeamB") });
        var flag = root.Add(new Game.Flag
        {
            flagLocation = SideAt(spot.Place) == GameVars.GameTeam.TeamA ? Game.Flag.FlagLocation.LeftPark : Game.Flag.FlagLocation.RightPark
        });
        var (cloth, cage) = (root.Acting("flag"), root.Acting("cage"));
        root.Add(new FlagView
        {
            flag = flag, mesh = cloth, cageAnimator = cage, cloth = cloth.Object.GetInChildren<Figure>()!,
            ground = root.Child("holder").Add(new GroundMark { Form = MarkForm.Disc, Reach = Site.PlinthReach, Fill = 0.2f, Line = 0.16f }),
            sign = root.Add(new PlaceSign { picture = "map_flag", sizeOnMap = 19 }),
        });
        if (flag.GetTeamSide == GameVars.GameTeam.TeamA)
            map.FlagA = flag;
        else
            map.FlagB = flag;

        var near = arena.Child("near flag", spot.Place);
        near.Add(new SphereCollider { IsSensor = true, Radius = Site.PlinthReach + 1, Notices = Layers.Mask("TeamA", "TeamB") });
        var away = spot.Quarter == 0 ? 1 : -1;
        return BesideOnMap(Camp(arena, spot with { Place = spot.Place + new Vector3(2.4f, 0, -2.4f) * away },
            new Npc_FlagProtector { _flag = flag, _flagProtectSensor = near.Add<FlagProtectSensor>() },
                ("flagProtector", "den_kennel"), house: new Vector3(1.8f, 0, 4.6f) * away));
    }

    static void RuinsOf(SceneObject arena, ArenaMap map, ObjectBuilding tower)
    {
        const float reach = 4.5f;
        var root = arena.Child("ruins", tower.Transform.Position);
        root.Add(new TowerCircleEffect
        {
            tower = tower, leftFlag = map.FlagA!, rightFlag = map.FlagB!,
            colider = root.Add(new SphereCollider { IsSensor = true, Radius = reach, Notices = Layers.Mask("TeamA", "TeamB"), IsOn = false }),
            ground = root.Add(new GroundMark { Form = MarkForm.Disc, Reach = reach, Fill = 0.25f, Line = 0.16f, IsOn = false }),
            _effectParticle = root.Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 10, FromRing = true, Room = new(reach, 0.1f, reach), Way = new(0, 2, 0), Size = 0.35f,
                IsEmitting = false
            }),
        });
    }

    /// <summary>The portal leads to the other cemetery's.</summary>
    static Npc_Creature PortalOf(SceneObject arena, Spot spot)
    {
        var root = arena.Child("portal", spot.Place);
        var heading = spot.Quarter == 1 ? 180 : 0;
        root.Transform.Rotation = Turn.Heading(heading);
        root.Add(new SphereCollider { IsSensor = true, Radius = 1.5f, Notices = Layers.Mask("TeamA", "TeamB") });
        root.Add(new WalkableArea { Area = Walking.AreaOf(vkf_base.Passage), Outline = GroundPiece.Circle(2.2f) });
        var ahead = Vector3.Transform(Vector3.UnitZ, Turn.Heading(heading));
        var portal = root.Add(new Portal
        {
            // Aside of the other portal: who walks straight on doesn't fall into that one.
            _destination = arena.Child("portal exit", -spot.Place + ahead * 3.2f + new Vector3(ahead.Z, 0, ahead.X) * 3.6f).Transform, _door = root.Prop("portal_door"),
            vfx = root.Acting("portal").Object.Child("light"), sign = root.Add(new PlaceSign { picture = "map_gate" }),
        });
        portal.vfx.Add(new GroundMark { Form = MarkForm.Glow, Reach = 3, Colour = 0x7A6CF0, Fill = 0.5f });
        return BesideOnMap(Camp(arena, spot with { Place = spot.Place + ahead * 3.6f }, new Npc_PortalGuardian { _portal = portal },
            ("portalGuardian", "den_tomb"), house: new Vector3(ahead.Z, 0, ahead.X) * 3.2f));
    }

    static void BuildManholes(SceneObject arena, ArenaMap map)
    {
        var both = Fair.Halves(Site.Market).Select(spot =>
        {
            var root = arena.Child("manhole", spot.Place - Vector3.Normalize(spot.Place) * 3);
            Making.SeenByAll(root);
            var opening = root.Add(new SphereCollider { IsSensor = true, Radius = 1, Notices = Layers.Mask("TeamA", "TeamB") });
            root.Add(new WalkableArea { Area = Walking.AreaOf(vkf_base.Passage), Outline = GroundPiece.Circle(1.7f) });
            var manhole = root.Add(new Manhole
            {
                opening = opening, navMeshObstacle = root.Add(new Obstacle { Outline = GroundPiece.Circle(1.1f) }),
                lid = root.Acting("manhole", scale: 1.3f), sign = Sign(root, default, 14, "map_manhole", reach: 2.2f),
                manholeOutPosition = root.Child("out", Vector3.Normalize(spot.Place) * -2.4f).Transform, // on the other side lies a gift
                particleEffetct = root.Child("splash", new(0, 0.2f, 0)).Add(Air.Splash()),
            }.Tuned());
            var light = root.Child("light").Add(new GroundMark { Form = MarkForm.Glow, Reach = 3, Colour = 0x58D0F0, Fill = 0.5f, Opacity = 0 });
            root.Add(new TeleportMaterialChanger { dedicatedTeleport = manhole, light = light });
            return manhole;
        }).ToArray();
        (both[0].manholeToTeleport, both[1].manholeToTeleport) = (both[1], both[0]);
        (map.ManholeA, map.ManholeB) = (both[0], both[1]);
    }

    /// <summary>Three regions in each cemetery, from the middle toward either town hall.</summary>
    static void BuildBombers(SceneObject arena, ArenaMap map)
    {
        (Vector2 From, Vector2 To)[][] ways =
        [
            [(new(-38.4f, -16), new(-34, -13)), (new(-40.5f, -11.8f), new(-38.4f, -16))],
            [(new(-37.2f, 16), new(-34, 19)), (new(-42, 17), new(-37.2f, 16))],
            [(new(-25, -4), new(-28, -8)), (new(-25, 8), new(-28, 13))],
        ];
        var regions = new (Transform, Transform)[6][];
        foreach (var (index, region) in ways.Index())
            foreach (var quarter in (int[])[1, 3])
                regions[index * 2 + (quarter == 1 ? 0 : 1)] = [.. region.Select(way => (Point(way.From, quarter), Point(way.To, quarter)))];

        var bombers = Enumerable.Range(0, 2).Select(index => Bomber(arena, index == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB)).ToArray();
        (map.npcDetonator, map.npcDetonator2) = (bombers[0], bombers[1]);
        (map.BombTransform, map.BombTransform2) = (bombers[0].Activator.Object, bombers[1].Activator.Object);
        var rules = arena.Child("bombs");
        Making.SeenByAll(rules);
        map.detonationManager = rules.Add(new DetonationManager
        {
            _spawnMap = new() { _regions = regions }, _buildingsList = arena.Get<ActorBuildingList>()!,
            _detonatorTeamA = bombers[0], _detonatorTeamB = bombers[1],
        });

        Transform Point(Vector2 place, int quarter) => arena.Child("bomber", Fair.Quarters(place).ElementAt(quarter).Place).Transform;
    }

    static Npc_Detonator Bomber(SceneObject arena, GameVars.GameTeam side)
    {
        var root = arena.Child($"bomber {side}");
        Making.SeenByAll(root);
        var unit = CampTemplates.Unit(root, "detonator", GameVars.TypeOfActor.detonator, GameVars.TypeOfCategory.detonator);
        unit.infoPosition.LocalPosition = new(0, 5.2f, 0); // the bomb lies on his head
        var bomb = arena.Child($"bomb {side}");
        Making.SeenByAll(bomb);
        bomb.Add(new SphereCollider { IsSensor = true, Radius = 1.4f, Notices = Layers.Mask("TeamA", "TeamB") });
        var body = bomb.Acting("bomb");
        var activator = bomb.Add(new BombActivator
        {
            _bombProjectileMotion = bomb.Add<BombProjectileMotion>(),
            _rangeIndicator = bomb.Child("pass").Add(new GroundMark { Form = MarkForm.Ring, Colour = SideColours.Own, Line = 0.16f, IsOn = false }),
        });
        var sign = Sign(bomb, default, 19, "map_bomb", reach: 1.7f);
        sign.isOverHeroes = true;
        bomb.Add(new BombActivatorView
        {
            bomb = activator, body = body, figure = body.Object.GetInChildren<Figure>()!, sign = sign,
            ray = bomb.Add(new Beam { Width = 0.3f, Opacity = 0.7f, IsOn = false }),
            free = bomb.Child("free").Add(new GroundMark
            {
                Form = MarkForm.Ring, Reach = 1.6f, Colour = PlaceSign.Free, Line = 0.18f, Fill = 0.2f, IsOn = false
            }),
            landing = arena.Child("landing").Add(new GroundMark
            {
                Form = MarkForm.Disc, Reach = 1.5f, Colour = TeamColours.Foe, Line = 0.2f, Fill = 0.3f, IsOn = false
            }),
        });
        return activator._detonator = root.Add(new Npc_Detonator { Info = unit, Activator = activator });
    }

    /// <summary>Grey once the book at its end has fallen.</summary>
    static void YellowRoadTo(SceneObject arena, ArenaMap map, Spot spot)
    {
        var road = arena.Prop("yellow_road", spot.Place, heading: spot.Heading);
        var book = map.Inhibitors.MinBy(book => Vector3.Distance(book.Transform.Position, spot.Place))!;
        road.Add(new YellowRoad { inhibitor = (Game.Inhibitor)book, animator = road.Add(new ColorAnimator()) });
    }
}
