using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps copies of one template ready for what the room creates. When they are used up, new ones are made.</summary>
public sealed class TidalInstantiatePool : NetworkBehaviour
{
    readonly Stack<NetworkView> pool = [];
    ReadyCopies? parent;

    public required Template prefab { get; init; }
    public int minSize { get; init; } = 50;

    /// <summary>Seconds until the copies are made, one in each step.</summary>
    public float delay { get; init; }

    public int Count => pool.Count;

    protected override void Started()
    {
        base.Started();
        Run(Fill());
    }

    protected override void Disabled()
    {
        Network.ForgetPool(prefab.Name);
        pool.Clear();
        parent?.Destroy();
        parent = null;
        base.Disabled();
    }

    IEnumerator<Wait> Fill()
    {
        yield return Wait.Seconds(delay);
        parent = new($"{Object.Name}-Pool", Transform);
        for (var made = 0; made < minSize; made++)
        {
            if (parent.Make(prefab) is not { } copy)
                yield break;
            pool.Push(copy);
            yield return Wait.Next;
        }
        if (!GameVars.spectateMode)
            Network.UsePool(prefab.Name, Creator, Destroyer);
    }

    SceneObject Creator() => ReadyCopies.Give(pool.TryPop(out var copy) ? copy : parent!.Make(prefab)!);

    void Destroyer(SceneObject item)
    {
        parent!.TakeBack(item);
        pool.Push(item.Get<NetworkView>()!);
    }
}
