namespace Ruckus.Game;

/// <summary>The first ability slows whom it strikes.</summary>
public class SlowPassive : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(1, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) => StruckOther(parameter);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        Slow(actors[0], parameters.Params[0], parameters);

    protected void Slow(ObjectActor struck, float amount, PassiveEffectParameters parameters) =>
        ExecuteModification(new LentEffect(struck, struck.Speed, amount, parameters.Duration));
}

public sealed class StunPassive : SlowPassive
{
    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        Slow(actors[0], float.NegativeInfinity, parameters);
}

/// <summary>Every so many basic attacks slow whom they strike.</summary>
public class SlowActive : SlowPassive
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenStacked(0, dependencies, parameters);
}

public sealed class StunActive : SlowActive
{
    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        Slow(actors[0], float.NegativeInfinity, parameters);
}

public class SilencePassive : PassiveWeaponEffectBase
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(1, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) => StruckOther(parameter);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        var silence = actors[0].Owed.Grip(actors[0].Owed.Silence());
        actors[0].After(MathF.Ceiling(parameters.Duration ?? 0), () =>
        {
            silence.Return();
            ended();
        });
    }
}

public sealed class SilenceActive : SilencePassive
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenStacked(1, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) => Struck(parameter);
}

/// <summary>Weakens armour and health together.</summary>
public sealed class DecreaseArmorAndHealth : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(1, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) => Struck(parameter);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended) =>
        ExecuteModification(new ActorAttributeMultipleModificationEffect(
        [
            new LentEffect(actors[0], actors[0].Armor, parameters.Params[0], parameters.Duration),
            WeakenFor(parameters.Duration, actors[0], parameters.Params[1]),
        ]));
}

public sealed class DecreaseArmor : AttributeModificationPassiveEffect
{
    protected override EventTrigger GetTrigger(List<ActorAttributeDependency> dependencies, PassiveEffectParameters parameters) =>
        WhenUsed(1, dependencies, parameters);

    protected override List<ObjectActor> GetAffectedActors(object? parameter) => Struck(parameter);

    protected override void GetEffect(List<ObjectActor> actors, PassiveEffectParameters parameters, Action ended)
    {
        if (parameters.Duration is { } seconds)
            ExecuteModification(new LentEffect(actors[0], actors[0].Armor, parameters.Params[0], seconds, ended));
    }
}
