using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The hero's basic attack heals it.</summary>
public sealed class LifeSteal : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(0, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        ExecuteModification(new ActorAttributeAddEffect(_hero.Health, parameters.Params[0]));
}

public sealed class SpeedBonus : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(1, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        ExecuteModification(new LentEffect(_hero, _hero.Speed, parameters.Params[0], parameters.Duration));
}

public sealed class IncreaseSpeedDecreaseArmor : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(2, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        ExecuteModification(new LentEffect(_hero, _hero.Armor, parameters.Params[1], parameters.Duration, ended));
        ExecuteModification(new LentEffect(_hero, _hero.Speed, parameters.Params[0], parameters.Duration));
    }
}

/// <summary>Heals the hero and its friends around it over a second.</summary>
public sealed class HealActorAndAllies : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(2, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) =>
        [.. _hero.ActorsAround.Where(actor => actor != null && actor != _hero && actor.gameTeam == _hero.gameTeam
            && (actor.IsHero() || actor.IsMinion())), _hero];

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        ExecuteModification(new ActorAttributeMultipleModificationEffect(
            [.. actors.Select(actor => new ActorAttributeAddInterpolateEffect(actor.Health, parameters.Params[0], time: 1))]));
        ended();
    }
}

/// <summary>Trades health for a stronger basic attack.</summary>
public sealed class DecreaseHealthIncreaseDamage : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(2, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        if (parameters.Duration is not { } seconds)
            return;
        ExecuteModification(WeakenFor(seconds, _hero, parameters.Params[0]));
        ExecuteModification(new LentEffect(_hero, _hero.weapons[0]!.Damage, parameters.Params[1], seconds, ended));
    }
}

public sealed class GoInvisible : PassiveWeaponEffectBase
{
    readonly List<OwedChanges.Entry> hidings = [];

    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(2, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        if (parameters.Duration is not { } seconds)
            return;
        var hiding = _hero.Owed.Hide();
        hidings.Add(hiding);
        _hero.After(MathF.Ceiling(seconds), () => End(hiding));
    }

    public override void Abort()
    {
        foreach (var hiding in hidings.ToArray())
            End(hiding);
    }

    void End(OwedChanges.Entry hiding)
    {
        if (!hidings.Remove(hiding) || hiding.IsReturned)
            return;
        hiding.Return();
        RaiseEnded();
    }
}

/// <summary>All abilities are ready again.</summary>
public sealed class RestartCooldowns : PassiveWeaponEffectBase
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(2, dependencies, parameters);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        foreach (var weapon in _hero.weapons)
            if (weapon != null && weapon is { GUIicon: > 0, isPowerUp: false })
                weapon.ResetCooldown();
        ended();
    }
}
