using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The player's hero glides over an empty meadow, and each stage of loading sets up a part of the town there. In the end he lands
/// on his place. All this outlives the change of scene: the city only steps into it.
/// </summary>
sealed class Approach : Component
{
    const float lands = 0.95f, late = 0.25f;

    static readonly Shot roofs = new(new(0, 7, 14), 42, 19);

    /// <summary>
    /// What the player sees first in the city. Pictures of models take a while, so they are taken on the way there: drawn, but too small
    /// to be seen.
    /// </summary>
    static readonly string[] soon =
    [
        "toy_mainBuilding", "toy_stall1", "toy_cop_skin_0", "toy_colander_of_command", "toy_plant_health", "toy_clanBuilding", "toy_trophy",
        "toy_deck_box_0", "toy_deck_box_1", "toy_powerup_box_special", "toy_mayor", "face_grandma_skin_0", "face_butcher_skin_0", "face_joffrey_skin_0",
        "face_hipster_skin_0", "face_chimney_skin_0", "plant_Range", "plant_Heal",
    ];

    readonly List<SceneObject> all = [];
    readonly Element name, waiting;
    Unpacking town = null!;
    SquareCamera view = null!;
    Toy hero = null!;
    double landing;

    Approach(Canvas screen)
    {
        screen.Survives = true;
        screen.Children = [new Letters("Ruckus", 118, 0xFFD36E) { Dock = Dock.TopCentre, Position = new(0, -26) }.As(out name),
            new LoadingDotsScript("connecting_to_server") { Dock = Dock.BottomCentre, Position = new(0, 40) }.As(out waiting), new MessageBox(),
            new Row { Dock = Dock.BottomLeft, Alpha = 0.01f, Children = [.. soon.Select(name => new Image(Pictures.Find(name)) { Size = Vector2.One })] }];
        all.Add(screen);
    }

    /// <summary>What the first picture of a program takes, it takes before there is one: from then on nothing stands still.</summary>
    public static void Begin(Canvas screen) => new SceneObject("approach") { Survives = true, DrivesFrames = true }.Add(new Approach(screen)).Build();

    /// <summary>The city stands.</summary>
    public static void End()
    {
        if (World.Only<Approach>() is not { } approach)
            return;
        approach.all.ForEach(one => one.DestroyNow());
        approach.Object.DestroyNow();
    }

    void Build()
    {
        var before = World.Roots.ToHashSet();
        var square = TownSquare.Build();
        (town, view) = (square.Object.Add<Unpacking>(), square.View);
        town.Pack(StartProcess.stages);
        view.Begin(roofs);
        var chosen = HeroShopPanel.Chosen;
        hero = Toy.Add(new("flight"), $"{chosen}_skin_{PrefManager.GetSelectedSkin(chosen)}", default);
        hero.Fly(PrefManager.GetSelectedGliderID());
        (hero.Heading, hero.Place) = (205, Gliding);
        foreach (var root in World.Roots.Where(root => !before.Contains(root)))
        {
            root.Survives = true;
            all.Add(root);
        }
    }

    protected override void Frame()
    {
        base.Frame();
        town.RollOut();
        var (isAsking, isArriving) = (StartProcess.Instance is { IsAsking: true }, Scenes.Current == GameVars.SCENE_INTERMEZZO);
        name.SetActive(!isAsking && landing == 0);
        waiting.SetActive(!isAsking && LoadingScreenController.Screen.OrNull() is null);
        hero.Object.SetActive(!isAsking);
        town.Goal = isArriving ? StartProcess.stages : LoadingScreenController.Screen.OrNull() is null ? 0 : LoadingScreenController.currentStage;
        if (isArriving && landing == 0 && Clock.Now - Clock.SceneLoadedAt > SceneSwitcher.delay - lands - late)
            Land();
    }

    Vector3 Gliding() => At(0.5f + 0.17f * MathF.Sin((float)Clock.Now * 0.5f), 0.3f + 0.03f * MathF.Sin((float)Clock.Now * 1.3f), 13);

    Vector3 At(float x, float y, float away) => view.Get<Camera>()!.FromScreen(Canvas.Window * new Vector2(x, y), away);

    /// <summary>Seen from the camera he hardly moves: it is the town that comes up to him.</summary>
    void Land()
    {
        landing = Clock.Now;
        LoadingScreenController.Screen.OrNull()?.StepBack();
        view.Go(Shot.Hub);
        hero.Heading = 176;
        hero.Place = () =>
        {
            var share = Math.Clamp((float)(Clock.Now - landing) / lands, 0, 1);
            if (share == 1 && hero.IsFlying)
                hero.Land();
            return Vector3.Lerp(At(0.5f, 0.36f, 13 - 4 * share), TownSquare.Middle, share * share * share);
        };
    }
}
