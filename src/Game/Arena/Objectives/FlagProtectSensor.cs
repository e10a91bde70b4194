using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows the heroes near a flag, for its protector.</summary>
public sealed class FlagProtectSensor : Component
{
    public List<ObjectActor> ActorsInSensor { get; } = [];

    public void ForceClearList()
    {
        foreach (var hero in ActorsInSensor)
            hero.OnDeath -= Leave;
        ActorsInSensor.Clear();
    }

    protected override void TouchEntered(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(other) is not { dead: false } hero || !hero.IsHero() || ActorsInSensor.Contains(hero))
            return;
        ActorsInSensor.Add(hero);
        hero.OnDeath += Leave;
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } hero)
            Leave(hero);
    }

    void Leave(ObjectActor hero)
    {
        hero.OnDeath -= Leave;
        ActorsInSensor.Remove(hero);
    }
}
