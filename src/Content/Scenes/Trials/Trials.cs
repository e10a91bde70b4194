using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A scene in which one thing can be tried by hand.</summary>
public sealed record Trial(string Name, string Purpose, Action Build);

/// <summary>All scenes for developers. <c>./play help</c> lists them, <c>./play --scene NAME</c> opens one, and no way of the game leads here.</summary>
public static class Trials
{
    public static readonly IReadOnlyList<Trial> All =
    [
        new(GameVars.SCENE_SHOWCASE, "all heroes, their movements and abilities", () => _ = new Showcase()),
        new(GameVars.SCENE_TESTVFX, "effects by the dozen, and what they cost", () => _ = new EffectYard()),
        new(GameVars.SCENE_EMPTY, "nothing at all, to see what the program itself costs", InterfaceTrials.Nothing),
        new("actions", "strike, fall, plant and level up in the practice yard", YardTrials.Actions),
        new("aims", "a picture under the finger, an upright sign, a shot without a weapon, and what may be cast at whom", YardTrials.Aims),
        new("kills", "tells of kills that never happened", YardTrials.Kills),
        new("places", "fountains, bombs and towers of the arena", ArenaTrials.Places),
        new("objectives", "what no match starts: a contest for a big boss, ground that hurts, a flag for decoration, zones without plants", ArenaTrials.Objectives),
        new("props", "small things of towers, plants and abilities that no match uses", PropTrials.Build),
        new("lesson-steps", "the first training match, from one lesson to the next", ArenaTrials.Lessons),
        new("older-way", "the way to a match of an earlier time", OlderTrials.Way),
        new("older-hud", "the practice yard with the match interface of an earlier time", OlderTrials.Play),
        new("older-watch", "ten bots, watched with that interface", OlderTrials.Watch),
        new("states", "a machine of states, driven by the keys 1 to 7", InterfaceTrials.States),
        new("one-hero", "a hero alone with the keyboard", HeroTrials.OneHero),
        new(TestHeroLoader.First, "loads all heroes, and goes on to test2", HeroTrials.Load),
        new(TestHeroLoader.Next, "all heroes in a row", HeroTrials.All),
        new("battle", "an automatic battle with presents, a whole team at once, and a quick end", CrowdTrials.AutoBattle),
        new("brawl", "heroes who fight each other by themselves", HeroTrials.Brawl),
        new("figure", "a bare figure and its animations", HeroTrials.BareFigure),
        new("crowd", "minions, buildings, power-ups and a piano, as many as one likes", CrowdTrials.Crowd),
        new("growth", "how a figure grows from level to level", InterfaceTrials.Growth),
        new("bars", "health bars and their marks", InterfaceTrials.Bars),
        new("pieces", "coins that fly, buttons around a building, cards without services", InterfaceTrials.Pieces),
        new("decorations", "flames, sheets and relays that no place of the game has", DecorationTrials.Build),
        new("road", "the adventure's road, and the hero who hops on to the next quest", InterfaceTrials.Road),
        new("team-places", "places of a team that fill by themselves, and who could become one of a higher level", InterfaceTrials.Places),
        new("geometry", "areas, arcs, headings and flights", GeometryTrials.Shapes),
        new("walking", "a figure that walks where one clicks", GeometryTrials.Walk),
        new("followers", "figures that come along, each at its own pace", GeometryTrials.Follow),
        new("cameras", "a camera by sliders", CameraTrials.Sliders),
        new("camera-drag", "a camera that is dragged over the ground, and glides on", CameraTrials.Drag),
        new("camera-visits", "a camera that goes with one hero, and glides to the next", CameraTrials.Visit),
        new("camera-target", "the match camera by hand: digits, arrows and the number pad", CameraTrials.Target),
        new(GraphicsTrials.Menu, "which things a match leaves out, to see what they cost to draw", GraphicsTrials.Choose),
        new(GraphicsTrials.Arena, "the match without them", GraphicsTrials.Play),
        new("features", "a match without some of its parts, always against the same nine bots",
            () => new TrialPanel("features") { Back = new() { Fill = 0x5A4C86, Corner = 0 } }.Put(new testGameFeatures { Dock = Dock.Centre })),
        new("instancing", "five thousand copies of one thing", GraphicsTrials.Copies),
        new("direct", "straight into a room, such as that of ./play test-room", RoomTrials.Direct),
        new("door", "a connection and nothing else, between two windows", RoomTrials.Door),
        new(RoomTrials.Yard, "what a room keeps and makes for its players; ./play host --scene network opens one", RoomTrials.Network),
        new("requests", "any request to the services, and its answer", BackendTrials.Requests),
        new("device", "reminders, picture sets, single tables, and the log-in of a game store", DeviceTrials.Build),
        new("lobby", "what a player can ask of the lobby, apart from the town", LobbyTrials.Build),
        new("sample-tables", "the earlier town's tables for when there are no others", LobbyTrials.Tables),
        new("bot-accounts", "fills the store of the services that --server names with bots; they have to allow it by --take-bots", BackendTrials.Seed),
    ];

    /// <summary>Others answer there, in real time.</summary>
    public static readonly IReadOnlyCollection<string> Online = ["direct", "door", "requests", "device", "lobby", "bot-accounts"];

    public static string PurposeOf(string scene) => All.First(trial => trial.Name == scene).Purpose;

    public static void Register()
    {
        foreach (var trial in All)
            Scenes.Register(trial.Name, trial.Build);
    }
}
