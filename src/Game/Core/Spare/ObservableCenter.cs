/*
 * Keeps a list of observers and calls them one after another on the caller's thread; an exception
 * from one ends the round.
 */
namespace Ruckus.Game;

public interface IObserver
{
    void Notify();
}

/// <summary>Tells everybody who registered, in the order they did.</summary>
public sealed class ObservableCenter
{
    readonly List<IObserver> observers = [];

    public void Register(IObserver observer)
    {
        if (!observers.Contains(observer))
            observers.Add(observer);
    }

    public void Remove(IObserver observer) => observers.Remove(observer);

    public void NotifyObservers()
    {
        // Walks a copy, so observers may register or remove themselves while being told; changes
        // count from the next round.
        foreach (var observer in observers.ToArray())
            observer.Notify();
    }
}
