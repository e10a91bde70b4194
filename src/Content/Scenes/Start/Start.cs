using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The first window: light, so that it is there at once. From here the player gets into the city by himself.</summary>
public static class Start
{
    public const string Name = "start";

    /// <param name="findServices">Gives the address of the services; it may take its time.</param>
    public static void Register(Func<Task<Uri?>> findServices)
    {
        GameVars.SCENE_PREGAME = Title.Name; // until the city has its own
        Scenes.Register(Name, () => Build(findServices));
        // What lies between two scenes is covered by clouds; here is only what they need.
        Scenes.Register(GameVars.SCENE_INTERMEZZO, () => new SceneObject("eye").Add(new Camera()).Object.Add(new UnloadUnusedAssets()));
    }

    static void Build(Func<Task<Uri?>> findServices)
    {
        var screen = new Canvas("start")
        {
            Children =
            [
                new Letters("Ruckus", 118, 0xFFD36E) { Dock = Dock.TopCentre, Position = new(0, -26) }.As(out var name),
                new LoadingDots("connecting_to_server") { Dock = Dock.BottomCentre, Position = new(0, 40) }.As(out var waiting),
                new MessageBox(),
            ],
        };
        var air = new SceneObject("air");
        air.Add(new Daylight { Sun = Vector3.Normalize(new(-0.62f, 0.66f, -0.42f)), SunColour = new(1.1f, 0.92f, 0.7f), Zenith = 0x4E9CE0, Horizon = 0xE4F2EE });
        air.Child("camera", new(0, 0.4f, -7)).Add(new Camera { FieldOfView = 34 });
        // The words come first; whoever flies is made while they are read.
        var flight = air.Child("flight");
        air.Transform.After(0.1f, () =>
        {
            air.Add<SkyPuffs>();
            var hero = Toy.Add(flight, $"{HeroShopPanel.Chosen}_skin_0", default, castsShadow: false);
            hero.Fly(0);
            hero.Place = () => new(MathF.Sin((float)Clock.Now * 0.9f) * 0.35f, MathF.Sin((float)Clock.Now * 1.7f) * 0.12f - 0.75f, 0);
        });
        if (ClientNetworkManagerNew.Instance is null)
            ClientNetworkManagerNew.Make();
        new SceneObject("StartProcess") { Survives = true }.Add(new StartProcess { FindServices = findServices, Screen = screen, Asks = Clear });

        void Clear()
        {
            foreach (var part in (SceneObject[])[name, waiting, flight])
                part.SetActive(false);
        }
    }
}
