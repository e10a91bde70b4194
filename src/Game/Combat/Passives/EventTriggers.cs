using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Listens to one event of the game and says when a passive acts.</summary>
public abstract class EventTrigger
{
    double silentUntil;

    public event Action? Triggered;

    /// <summary>Silent for so many seconds after each firing.</summary>
    public float? Cooldown { get; set; }

    /// <summary>What the last event told.</summary>
    public object? Parameter { get; protected set; }
    public List<ActorAttributeDependency> Dependencies { get; set; } = [];

    protected bool DependenciesHold => Dependencies.TrueForAll(condition => condition.Holds);

    protected virtual void OnTriggered()
    {
        if (Clock.Time < silentUntil || Triggered is null)
            return;
        if (Cooldown is { } seconds)
            silentUntil = Clock.Time + MathF.Ceiling(seconds);
        Triggered();
    }

    protected void Consider(object parameter)
    {
        if (!DependenciesHold)
            return;
        Parameter = parameter;
        OnTriggered();
    }
}

public static class ChanceGenerator
{
    public static bool Pass(float percent) => Engine.Chance.Range(0f, 100f) < percent;
}

public abstract class ChanceBasedEvent(float chance) : EventTrigger
{
    public float Chance { get; set; } = chance;

    protected override void OnTriggered()
    {
        if (ChanceGenerator.Pass(Chance))
            base.OnTriggered();
    }
}

public class WeaponUsedRandomizedEvent : ChanceBasedEvent
{
    public WeaponUsedRandomizedEvent(Weapon weapon, List<ActorAttributeDependency> dependencies, float chance) : base(chance)
    {
        Dependencies = dependencies;
        weapon.WeaponFired += (sender, e) =>
        {
            if (!e.IsOfSameAttack)
                WeaponFired(sender, e);
        };
    }

    protected virtual void WeaponFired(object? sender, WeaponFiredEventArgs e) => Consider(e);
}

/// <summary>Lets so many uses pass and considers the next one that strikes somebody.</summary>
public sealed class WeaponUsedStackedRandomizedEvent(Weapon weapon, int stack, List<ActorAttributeDependency> dependencies, float chance)
    : WeaponUsedRandomizedEvent(weapon, dependencies, chance)
{
    int count;

    protected override void WeaponFired(object? sender, WeaponFiredEventArgs e)
    {
        if (count++ < stack || PassiveWeaponEffectBase.Struck(e).Count == 0)
            return;
        count = 0;
        base.WeaponFired(sender, e);
    }
}

/// <summary>Fires once as the value enters the condition, and again after it has left.</summary>
public sealed class ActorAttributeChangedRandomizedEvent : ChanceBasedEvent
{
    bool canTrigger = true;

    public ActorAttributeChangedRandomizedEvent(ActorAttributeDependency dependency, List<ActorAttributeDependency> others, float chance) : base(chance)
    {
        Dependencies = others;
        dependency.Attribute.Changed += value =>
        {
            var holds = dependency.Predicate(value) && DependenciesHold;
            if (holds && canTrigger)
                OnTriggered();
            canTrigger = !holds;
        };
    }
}

public sealed class ActorDiedRandomizedEvent : ChanceBasedEvent
{
    public ActorDiedRandomizedEvent(ObjectActor actor, List<ActorAttributeDependency> dependencies, float chance) : base(chance)
    {
        Dependencies = dependencies;
        actor.OnDeath += Consider;
    }
}

public sealed class ActorGotKillRandomizedEvent : ChanceBasedEvent
{
    public ActorGotKillRandomizedEvent(ObjectActor actor, List<ActorAttributeDependency> dependencies, float chance) : base(chance)
    {
        Dependencies = dependencies;
        actor.HeroKillsChanged += kills => Consider(kills);
    }
}

public sealed class ActorRecievedDamageRandomizedEvent : ChanceBasedEvent
{
    public ActorRecievedDamageRandomizedEvent(ObjectActor actor, List<ActorAttributeDependency> dependencies, float chance) : base(chance)
    {
        Dependencies = dependencies;
        actor.DamageRecieved += (_, e) => Consider(e);
    }
}
