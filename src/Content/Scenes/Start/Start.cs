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
                new Element { Dock = Dock.Fill, Back = new() { Fill = 0x4E9CE0, FillBelow = 0xBFE6EE, Corner = 0 } },
                new Column
                {
                    Gap = 30, Align = Align.Centre,
                    Children =
                    [
                        new Label("Ruckus") { Style = Theme.Title with { Size = 110, Colour = 0xFFD36E, LineHeight = 1 } }.As(out var name),
                        new LoadingDots("connecting_to_server"),
                    ],
                },
                new MessageBox(),
            ],
        };
        name.PopIn();
        if (ClientNetworkManagerNew.Instance is null)
            ClientNetworkManagerNew.Make();
        new SceneObject("StartProcess") { Survives = true }.Add(new StartProcess { FindServices = findServices, Screen = screen });
    }
}
