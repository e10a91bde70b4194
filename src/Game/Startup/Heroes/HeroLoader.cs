using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Builds the templates of certain heroes and dresses, a model in each picture, so that nothing stops meanwhile, and lets go of them again.
/// A match needs ten of the forty.
/// </summary>
public sealed class HeroLoader : Component
{
    /// <summary>A hero who was asked for.</summary>
    public sealed class HeroObject(HeroSkinPair id)
    {
        public HeroSkinPair id { get; } = id;

        /// <summary>None until it is built, or if there is no such dress.</summary>
        public Template? prefab { get; private set; }
        public void SetPrefab(Template? template) => prefab = template;
        public override string ToString() => $"{id}";
    }

    readonly Dictionary<string, Template> myBundles = [];
    readonly HashSet<string> pendingBundles = [];
    List<HeroObject> heroList = [];

    /// <summary>Finds a template by its name, or none.</summary>
    public required Func<string, Template?> Open { get; init; }

    static HeroLoader? first;

    /// <summary>The first one. It outlives its scene, and later ones leave at once.</summary>
    public static HeroLoader? instance => first.OrNull();

    protected override void Created()
    {
        if (instance is null)
            first = this;
        else
            Object.Destroy();
    }

    public void LoadHeroPrefabs(List<HeroSkinPair> heroes, Action? loaded)
    {
        heroList = [.. heroes.Distinct().Select(pair => new HeroObject(pair))];
        Run(Load(heroList, loaded));
    }

    IEnumerator<Wait> Load(List<HeroObject> wanted, Action? loaded)
    {
        foreach (var hero in wanted)
        {
            var key = $"{hero}";
            while (pendingBundles.Contains(key))
                yield return Wait.Steps(1);
            if (!myBundles.TryGetValue(key, out var template))
            {
                pendingBundles.Add(key);
                yield return Wait.Steps(1);
                if (Open(key) is { } found)
                {
                    _ = found.Specimen; // the model is what takes time
                    myBundles[key] = template = found;
                }
                pendingBundles.Remove(key);
            }
            hero.SetPrefab(template);
        }
        loaded?.Invoke();
    }

    public Template? GetHeroPrefab(HeroSkinPair hero)
    {
        if (heroList.Find(one => one.id == hero) is { } known)
            return known.prefab;
        Log.Info("no hero !!!");
        return null;
    }

    /// <summary>Templates that somebody has taken stay good.</summary>
    public void UnloadAll()
    {
        myBundles.Clear();
        heroList = [];
        pendingBundles.Clear();
    }
}
