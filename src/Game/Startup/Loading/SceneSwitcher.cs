using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>The one way from scene to scene. A switch that is asked for while another one is under way comes after it.</summary>
public sealed class SceneSwitcher : Component
{
    /// <summary>Seconds in the light scene in between.</summary>
    public const float delay = 3;

    static bool applicationIsQuitting;
    readonly Queue<NextScene> asked = new();
    NextScene? operation;

    sealed record NextScene(string nextScene, bool withInterscene, Action? callback, double timeStart);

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
    public void SwitchScene(string scene, bool withInterscene = false, bool activation = true, Action? OnLoaded = null)
    {
        if (!Scenes.Names.Contains(scene))
            throw new ArgumentException($"There is no scene {scene}."); // here, where the caller is known, and before others wait behind it
        Log.Info($"SwitchScene: {scene}: {Clock.Real:0.###}");
        SetEvent(SCENELOADING, scene);
        if (asked.LastOrDefault() is { } last && (last.nextScene, last.callback) == (scene, OnLoaded))
            return; // he would arrive there again and again
        asked.Enqueue(new(scene, withInterscene, OnLoaded, Clock.Real));
        if (operation is null)
            Run(Load());
    }

    public void SwitchSceneSync(string scene, bool withInterscene = false, bool activation = true, Action? OnLoaded = null)
    {
        Log.Info($"SwitchSceneSync: {scene}: {Clock.Real:0.###}");
        Scenes.Load(scene);
        OnLoaded?.Invoke();
    }

    /// <summary>Where the switch under way leads.</summary>
    public string GetSceneName() => operation?.nextScene ?? Scenes.Current;

    IEnumerator<Wait> Load()
    {
        while (asked.TryDequeue(out var next))
        {
            operation = next;
            if (next.withInterscene && Scenes.Names.Contains(GameVars.SCENE_INTERMEZZO))
            {
                Scenes.Load(GameVars.SCENE_INTERMEZZO);
                yield return Wait.Seconds(delay);
            }
            Scenes.Load(next.nextScene, () =>
            {
                next.callback?.Invoke();
                SetEvent(SCENELOADED, [next.nextScene, $"{Clock.Real - next.timeStart:0.###}"]);
            });
            yield return Wait.Next;
            yield return Wait.Next;
        }
        operation = null;
    }
}
