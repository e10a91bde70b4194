using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one way from scene to scene.</summary>
public sealed class SceneSwitcher : Component
{
    static bool applicationIsQuitting;

    /// <summary>Made when first asked for; null once the program ends.</summary>
    public static SceneSwitcher? Instance =>
        applicationIsQuitting ? null : World.Only<SceneSwitcher>() ?? new SceneObject("SceneSwitcher") { Survives = true }.Add(new SceneSwitcher());

    protected override void Created()
    {
        base.Created();
        Application.Quitting += End;
    }

    protected override void Destroyed()
    {
        Application.Quitting -= End;
        base.Destroyed();
    }

    static void End() => applicationIsQuitting = true;

    /// <param name="withInterscene">By way of the light scene in between, for what takes long to build.</param>
    public void SwitchScene(string scene, bool withInterscene = false, bool activation = true, Action? OnLoaded = null) => Scenes.Load(scene, OnLoaded);

    public void SwitchSceneSync(string scene, bool withInterscene = false, bool activation = true, Action? OnLoaded = null) => Scenes.Load(scene, OnLoaded);

    /// <summary>Where the switch under way leads.</summary>
    public string GetSceneName() => Scenes.Current;
}
