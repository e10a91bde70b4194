namespace Ruckus.Game;

/// <summary>One of several has to fall, whoever strikes it down. All of them are marked.</summary>
public abstract class DeathQuest(string id, float height) : GameQuest(id)
{
    List<ObjectActor> targets = [];

    protected abstract IEnumerable<ObjectActor?> Targets { get; }

    protected override void Listen()
    {
        targets = [.. from target in Targets where target != null select target];
        foreach (var target in targets)
        {
            target.OnDeath += Fallen;
            Mark(target, height);
        }
    }

    protected override void Forget() => targets.ForEach(target => target.OnDeath -= Fallen);

    void Fallen(ObjectActor target)
    {
        StopListening();
        Unmark();
        CurrentCount++;
        CompletedTimes++;
        Complete();
    }
}
