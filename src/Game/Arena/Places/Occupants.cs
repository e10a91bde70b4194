using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The units in a place, in the order they came; only where it is decided. The dead are gone at once: a body that is switched off
/// doesn't report that it leaves.
/// </summary>
public sealed class Occupants(Predicate<ObjectActor> counts, Action? changed = null)
{
    readonly List<ObjectActor> inside = [];

    /// <summary>A copy, for whoever is hit may leave.</summary>
    public ObjectActor[] Now => [.. inside];
    public bool IsEmpty => !inside.Exists(actor => actor != null);
    public ObjectActor? Find(Predicate<ObjectActor> fits) => inside.Find(actor => actor != null && fits(actor));

    public void Enter(Collider body)
    {
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(body) is not { dead: false } actor || !counts(actor) || inside.Contains(actor))
            return;
        inside.Add(actor);
        actor.OnDeath += Leave;
        changed?.Invoke();
    }

    public void Leave(Collider body)
    {
        if (TriggerUtility.GetObjectActor(body) is { } actor)
            Leave(actor);
    }

    public void Clear()
    {
        foreach (var actor in Now)
            Leave(actor);
    }

    void Leave(ObjectActor actor)
    {
        if (!inside.Remove(actor))
            return;
        actor.OnDeath -= Leave;
        changed?.Invoke();
    }
}
