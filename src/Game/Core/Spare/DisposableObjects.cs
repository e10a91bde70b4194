using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What must be released when the scene ends, in the order it was added.</summary>
public sealed class DisposableObjects : Component, IDisposable
{
    readonly List<IDisposable> disposables = [];

    public static DisposableObjects? instance => World.Only<DisposableObjects>();
    public IReadOnlyList<IDisposable> Disposables => disposables;

    public void AddToDisposables(IDisposable item) => disposables.Add(item);

    public void DisposeAll()
    {
        foreach (var item in disposables)
            item.Dispose();
        disposables.Clear();
    }

    public void Dispose() => DisposeAll();

    protected override void Destroyed()
    {
        base.Destroyed();
        DisposeAll();
    }
}
