using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// A yard to try things out: dummies that say what hits them, a tower, a wave when asked for, and any hero at the press of a key.
/// Alone on one machine, or with others in a room.
/// </summary>
public static class Practice
{
    public const string Name = "practice";

    static readonly Vector3 start = new(0, 0, -8);

    /// <summary>Heroes come with the abilities that matches don't offer, where they have some.</summary>
    public static bool OtherAbilities { get; set; }

    /// <summary>The hero shows this ability again and again.</summary>
    public static int Cast { get; set; }

    public static void Register() => Scenes.Register(Name, Build);

    internal static void Build()
    {
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.wGlider), false).Set(nameof(GameVars.wBots), false)
            .Set(nameof(GameVars.wMinions), false).Set(nameof(GameVars.wGold), false);
        var map = Battle.Begin("yard");
        var yard = map.Object;
        map.theGround = Ground.Build();
        foreach (var (figure, place, heading) in ((string, Vector3, float)[])
            [("house2", new(-13, 0, 5), 90), ("hedge", new(-6, 0, -2), 0), ("hedge", new(-9.8f, 0, -2), 0), ("stall1", new(8, 0, 0), 200),
                ("tree1", new(12, 0, -6), 0), ("wall", new(4, 0, 9), 40), ("tree3", new(-12, 0, -8), 0)])
            Ground.Block(yard.Prop(figure, place, 1, heading));

        (map.BaseA, map.BaseB) = (Buildings.TownHall(new(-32, 0, -32), 45, GameVars.GameTeam.TeamA),
            Buildings.TownHall(new(32, 0, 32), 225, GameVars.GameTeam.TeamB));
        var tower = Buildings.Tower(GameVars.TypeOfCategory.tower0, new(14, 0, 14), GameVars.GameTeam.TeamB, Lane.Mid);
        map.Towers = [tower];
        Lanes.Block(map);
        var waves = yard.Child("waves", new(22, 0, 10));
        var gift = PowerUps.Place(yard, new(5, 0, -9));
        (gift.startTime, gift.cooldown) = (1, 3);
        map.minionCreationTeamB = [waves.Add(new MinionCreation { gameTeam = GameVars.GameTeam.TeamB, lane = Lane.Mid,
            minionTemplates = [.. MinionTemplates.All], staticTargets = [map.BaseA] })];

        var services = Battle.Services(map, reach: 14);
        services.Add<ChatGate>();
        Effects.KeepReady(services);
        services.Add(new testArenaVars { wGlider = false, wBots = false, wMinions = false, wGold = false, wUI = GameVars.wUI });

        var match = new SceneObject("match");
        var manager = match.Add(new GameManager
        {
            mapFollow = Battle.View(), heroMovementDetection = match.Add<HeroMovementDetection>(),
            spawnPositionsA = Battle.Row(yard, start, 2), spawnPositionsB = Battle.Row(yard, -start, 2),
            spawnGliderPositionsA = Battle.Row(yard, start, 2), spawnGliderPositionsB = Battle.Row(yard, -start, 2),
        });
        manager.OnGameFinished += WayToMatch.AfterMatch;
        match.Add<PracticeKeys>();
        match.Add<PracticeRoom>();
        if (Cast > 0)
            match.Add(new PracticeCast { Slot = Cast });
    }
}
