using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Ready-made objects of one kind. Whatever is inactive is free: switching an object off by any means gives it back.
/// </summary>
public sealed class GameObjectPool : IDisposable
{
    readonly Func<SceneObject> make;
    readonly int maxSize;
    readonly SceneObject root = new();
    readonly List<SceneObject> pool = [];

    public GameObjectPool(Func<SceneObject> make, int size, int maxSize)
    {
        (this.make, this.maxSize) = (make, maxSize);
        for (var i = 0; i < size; i++)
            Grow();
        if (pool.Count > 0)
            root.Name = $"Pool: {pool[0].Name}";
    }

    /// <summary>
    /// A free object, or a new one while the pool may grow, or null. It is set up while it is inactive,
    /// so that its activation sees what was set.
    /// </summary>
    public SceneObject? AcquireReusable(Action<SceneObject>? setUp = null)
    {
        SceneObject? found = null;
        foreach (var item in pool)
            if (item != null && !item.IsActive)
            {
                found = item;
                break;
            }
        if (found is null)
        {
            // Objects destroyed by someone else still count.
            if (pool.Count >= maxSize)
                return null;
            found = Grow();
        }
        setUp?.Invoke(found);
        found.SetActive(true);
        return found;
    }

    public void ReleaseReusable(SceneObject item, Action<SceneObject>? release = null)
    {
        release?.Invoke(item);
        item.SetActive(false);
    }

    public void Dispose()
    {
        foreach (var item in pool)
            if (item != null)
                item.Destroy();
        pool.Clear();
        if (root != null)
            root.Destroy();
    }

    SceneObject Grow()
    {
        var item = make();
        item.SetActive(false);
        item.Transform.SetParent(root.Transform);
        pool.Add(item);
        return item;
    }
}
