using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All pools of the match by id. Lives on across scenes until the match cleans up.</summary>
public sealed class GameObjectPoolManager : IDisposable
{
    static GameObjectPoolManager? instance;

    readonly Dictionary<string, GameObjectPool> pools = [];

    /// <summary>Made outside the pools: destroyed when released.</summary>
    readonly HashSet<SceneObject> created = [];

    public static GameObjectPoolManager Instance => instance ??= new();

    public bool Has(string poolId) => pools.ContainsKey(poolId);

    public void CreatePool(string poolId, Template template, int size, int maxSize) => CreatePool(poolId, template.Make, size, maxSize);

    public void CreatePool(string poolId, Func<SceneObject> make, int size, int maxSize)
    {
        if (Has(poolId))
            throw new ArgumentException($"There is a pool {poolId} already.");
        pools[poolId] = new GameObjectPool(make, size, maxSize);
    }

    /// <summary>Null when all are in use and the pool may not grow.</summary>
    public SceneObject? Acquire(string poolId, Action<SceneObject>? setUp = null) => pools[poolId].AcquireReusable(setUp);

    /// <summary>From the pool, or made outside it when there is none or it is exhausted. Set up while inactive, then activated.</summary>
    public SceneObject AcquireOrCreate(string poolId, Func<SceneObject> make, Action<SceneObject>? setUp = null)
    {
        if (pools.TryGetValue(poolId, out var pool) && pool.AcquireReusable(setUp) is { } pooled)
            return pooled;
        var item = make();
        created.Add(item);
        if (setUp is null)
        {
            Log.Info($"Not in pool, instantiated manually: {poolId}");
            return item;
        }
        item.SetActive(false);
        setUp(item);
        item.SetActive(true);
        return item;
    }

    public void Release(SceneObject item)
    {
        if (created.Remove(item))
            item.Destroy();
        else
            item.SetActive(false);
    }

    public void Release(string poolId, SceneObject item, Action<SceneObject>? release = null) => pools[poolId].ReleaseReusable(item, release);

    public void Dispose()
    {
        foreach (var pool in pools.Values)
            pool.Dispose();
        pools.Clear();
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
