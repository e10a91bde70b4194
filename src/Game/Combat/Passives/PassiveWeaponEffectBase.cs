using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>When its trigger fires, a passive does something to the hero, to whom it struck or to friends nearby.</summary>
public abstract class PassiveWeaponEffectBase : IPassiveEffect
{
    protected ObjectActor _hero = null!;

    public event Action<IPassiveEffect, List<ObjectActor>>? Started;
    public event Action<IPassiveEffect>? Ended, Aborted;

    public void Setup(ObjectActor hero, PassiveEffectParameters parameters)
    {
        _hero = hero;
        var trigger = GetTrigger(Dependencies(parameters), parameters);
        trigger.Cooldown = parameters.Cooldown;
        hero.Level.Changed += level =>
        {
            trigger.Dependencies = Dependencies(parameters);
            if (trigger is ChanceBasedEvent chance)
                chance.Chance = parameters.ChanceAt((int)level);
        };
        trigger.Triggered += () =>
        {
            var actors = GetAffectedActors(trigger.Parameter);
            if (actors.Count == 0)
                return;
            Started?.Invoke(this, actors);
            GetEffect(actors, parameters, RaiseEnded);
        };
    }

    public virtual void Abort() => Aborted?.Invoke(this);

    protected virtual List<ObjectActor> GetAffectedActors(object? parameter) => [_hero];
    protected abstract EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters);
    protected abstract void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended);

    protected virtual void RaiseEnded() => Ended?.Invoke(this);

    protected EventTrigger WhenUsed(int slot, List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        new WeaponUsedRandomizedEvent(_hero.weapons[slot]!, dependencies, parameters.ChanceAt(_hero.level));

    /// <summary>Every so many uses.</summary>
    protected EventTrigger WhenStacked(int slot, List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        new WeaponUsedStackedRandomizedEvent(_hero.weapons[slot]!, parameters.Stack ?? 0, dependencies, parameters.ChanceAt(_hero.level));

    /// <summary>Whom the weapon struck, when that was a hero or a minion.</summary>
    internal static List<ObjectActor> Struck(object? parameter) =>
        parameter is WeaponFiredEventArgs { Reciever: { } struck } && (struck.IsHero() || struck.IsMinion()) ? [struck] : [];

    protected List<ObjectActor> StruckOther(object? parameter)
    {
        var struck = Struck(parameter);
        struck.Remove(_hero);
        return struck;
    }

    List<ActorAttributeDependency> Dependencies(PassiveEffectParameters parameters) => [.. parameters.Dependencies.Select(condition =>
        DependencyFactory.Create(ActorUtils.GetActorsAttribute(_hero, condition.AttributeType), condition.Operation,
            condition.CompareTo, condition.IsPercentageBased ?? false))];
}

/// <summary>Keeps the changes it makes, so that an abort can take them back.</summary>
public abstract class AttributeModificationPassiveEffect : PassiveWeaponEffectBase
{
    readonly Stack<IAttributeModificator> modificators = [];

    protected void ExecuteModification(IAttributeModificator modificator)
    {
        modificators.Push(modificator);
        modificator.Modify();
    }

    /// <summary>Takes health for a while, but nobody's last: he would stand there without any.</summary>
    protected static IAttributeModificator WeakenFor(float? seconds, ObjectActor actor, float amount) =>
        new ActorAttributeAddEffect(actor.Health, MathF.Max(amount, MathF.Min(0, 1 - actor.health)), seconds);

    public override void Abort()
    {
        while (modificators.TryPop(out var last))
            last.Abort();
        base.Abort();
    }

    protected override void RaiseEnded()
    {
        base.RaiseEnded();
        modificators.Clear();
    }
}
