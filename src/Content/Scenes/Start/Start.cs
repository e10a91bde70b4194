using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The first window. From here the player gets into the city by himself.</summary>
public static class Start
{
    public const string Name = "start";

    /// <param name="findServices">Gives the address of the services; it may take its time.</param>
    public static void Register(Func<Task<Uri?>> findServices)
    {
        GameVars.SCENE_PREGAME = Title.Name;
        Scenes.Register(Name, () => Build(findServices));
        // What lies between two scenes is covered by clouds, or stays; here is only what they need.
        Scenes.Register(GameVars.SCENE_INTERMEZZO, () =>
        {
            new SceneObject("sweeper").Add(new UnloadUnusedAssets());
            if (Camera.Running.Count == 0)
                new SceneObject("eye").Add(new Camera());
        });
    }

    static void Build(Func<Task<Uri?>> findServices)
    {
        var screen = new Canvas("start");
        Approach.Begin(screen);
        if (ClientNetworkManagerNew.Instance is null)
            ClientNetworkManagerNew.Make();
        new SceneObject("StartProcess") { Survives = true }.Add(new StartProcess { FindServices = findServices, Screen = screen });
    }
}
