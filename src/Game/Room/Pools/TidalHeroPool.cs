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
        if (NetworkUtils.IsNotDebug)
            foreach (var player in GameVars.playersList)
                if (player.heroType != GameVars.TypeOfHero.undefined)
                    CreateHeroPrefab($"{player.heroType}_skin_{player.skin}");
        Finished?.Invoke(this);
    }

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

    void CreateHeroPrefab(string name)
    {
        Log.Info($"CreateHeroPrefab: {name}");
        if (!Prefabs.Instance!.Heroes.Has(name) || parent.Make(Prefabs.Instance.Heroes[name]) is not { } copy)
            return;
        copy.Object.Name = name;
        pool.Add(copy);
        if (served.Add(name))
            Network.UsePool(name, () => Creator(name), parent.TakeBack);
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
