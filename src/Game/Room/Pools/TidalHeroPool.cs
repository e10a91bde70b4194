using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A copy of each seat's hero, made while the arena loads, when the players are known by then. Whoever comes later gets a new one:
/// a missing copy mustn't cost anybody his hero.
/// </summary>
public sealed class TidalHeroPool : NetworkBehaviour, IFinished, IDisposable
{
    readonly List<NetworkView> pool = [];
    readonly HashSet<string> served = [];
    ReadyCopies parent = null!;

    public event Action<IFinished>? Finished;

    /// <summary>Has the loader build the templates, in place of the scene's own. That pays where they come from files; ours are recipes.</summary>
    public bool fromBundle { get; init; }

    /// <summary>Copies that nobody uses.</summary>
    public int Free => pool.Count(copy => copy != null && !copy.Object.IsActive);

    protected override void Created()
    {
        base.Created();
        parent = new("heroes", Transform);
        LoadingSceneController.Instance.RegisterController(this);
        PoolHandler.instance.OrNull()?.Register(this);
    }

    protected override void Started()
    {
        base.Started();
        List<HeroSkinPair> heroes = NetworkUtils.IsNotDebug ? [.. from player in GameVars.playersList
            where player.heroType != GameVars.TypeOfHero.undefined
            select new HeroSkinPair(player.heroType, player.skin)] : [];
        if (fromBundle && heroes.Count > 0 && HeroLoader.instance is { } loader)
            loader.LoadHeroPrefabs(heroes, () =>
            {
                heroes.ForEach(hero => CreateHeroPrefab($"{hero}", loader.GetHeroPrefab(hero)));
                loader.UnloadAll();
                Finished?.Invoke(this);
            });
        else
        {
            heroes.ForEach(hero => CreateHeroPrefab($"{hero}", Registered($"{hero}")));
            Finished?.Invoke(this);
        }
    }

    static Template? Registered(string name) => Prefabs.Instance!.Heroes.Has(name) ? Prefabs.Instance.Heroes[name] : null;

    protected override void Destroyed()
    {
        Dispose();
        base.Destroyed();
    }

    public void Dispose()
    {
        foreach (var name in served)
            Network.ForgetPool(name);
        served.Clear();
        pool.Clear();
    }

    void CreateHeroPrefab(string name, Template? template)
    {
        Log.Info($"CreateHeroPrefab: {name}");
        if (template is null || parent.Make(template) is not { } copy)
            return;
        copy.Object.Name = name;
        pool.Add(copy);
        if (served.Add(name))
            Network.UsePool(name, () => Creator(name), hero => Replace(hero, name, template));
    }

    /// <summary>Who has been in a match has levels and wounds, which the next one mustn't begin with.</summary>
    void Replace(SceneObject hero, string name, Template template)
    {
        pool.RemoveAll(copy => copy == null || copy.Object == hero);
        hero.Destroy();
        CreateHeroPrefab(name, template);
    }

    SceneObject Creator(string name)
    {
        var copy = pool.Find(copy => copy != null && copy.Object.Name == name && !copy.Object.IsActive);
        if (copy is null)
        {
            Log.Info("no hero in pool instantiated");
            pool.Add(copy = parent.Make(Prefabs.Instance!.Heroes[name])!);
            copy.Object.Name = name;
        }
        return ReadyCopies.Give(copy);
    }
}
