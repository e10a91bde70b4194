using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The networked hero pools of a match, so that they are released together.</summary>
public sealed class PoolHandler : Component, IDisposable
{
    readonly List<IDisposable> disposableList = [];

    public static PoolHandler? instance => World.Only<PoolHandler>();

    public void Register(IDisposable item)
    {
        disposableList.Add(item);
        Log.Info($"Registered: {string.Join(", ", disposableList)}");
    }

    public void Dispose()
    {
        Log.Info("DISPOSE");
        foreach (var item in disposableList)
        {
            Log.Info($"Dispose: {item}");
            item.Dispose();
        }
        disposableList.Clear();
        if (Object != null)
            Object.Destroy();
    }
}
