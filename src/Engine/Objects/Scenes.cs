namespace Ruckus.Engine;

/// <summary>Scenes by name. Loading one destroys all roots that don't survive, builds the new ones, then starts them.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> known = [];
    static (string name, Action? loaded)? next;

    public static string Current { get; private set; } = "";

    public static void Register(string name, Action build) => known[name] = build;

    public static IEnumerable<string> Names => known.Keys;

    /// <summary>
    /// Changes the scene at the end of this step. <paramref name="loaded"/> is called when all creation hooks of the new scene have run.
    /// It may load the next one: then this one is seen while that is built.
    /// </summary>
    public static void Load(string name, Action? loaded = null)
    {
        if (!known.ContainsKey(name))
            throw new ArgumentException($"There is no scene {name}.");
        next = (name, loaded);
    }

    internal static void Change()
    {
        if (next is not var (name, loaded))
            return;
        next = null;
        Change(name);
        try
        {
            loaded?.Invoke();
        }
        catch (Exception error)
        {
            Log.Failure($"Scene {name}, after loading", error);
        }
    }

    static void Change(string name)
    {
        // The second time it takes what last hooks have made or saved.
        for (var time = 0; time < 2; time++)
            foreach (var root in World.Roots.ToArray())
                if (!root.Survives)
                    World.DestroyNow(root);
        Walking.Forget();
        Current = name;
        Clock.SceneLoadedAt = Clock.Now;
        var survivors = World.Roots.Count;
        World.Build(() =>
        {
            try
            {
                known[name]();
            }
            catch (Exception error)
            {
                // The program goes on with what stands, so that the player finds a way out of it.
                Log.Failure($"Scene {name}", error);
            }
            NetworkView.NumberScene(survivors);
        });
        Cleaning.HasNewScene = true;
    }

    internal static void Reset() => (next, Current) = (null, "");
}
