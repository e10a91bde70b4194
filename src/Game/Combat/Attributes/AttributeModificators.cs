namespace Ruckus.Game;

/// <summary>One change of a unit that can be taken back while it runs.</summary>
public interface IAttributeModificator
{
    void Modify();
    void Abort();
}

/// <summary>A change of an attribute that can be broken off.</summary>
public abstract class ActorAttributeModificationEffect : IAttributeModificator
{
    protected ActorAttributeController.Running? Effect;

    public abstract void Modify();

    public void Abort()
    {
        if (Effect is not null)
            ActorAttributeController.Instance.Stop(Effect);
        Effect = null;
    }
}

/// <summary>For good without a duration.</summary>
public sealed class ActorAttributeAddEffect(IActorAttribute attribute, float modification, float? duration = null, Action? finished = null)
    : ActorAttributeModificationEffect
{
    public override void Modify()
    {
        if (duration is { } seconds)
            Effect = ActorAttributeController.Instance.AddAttribute(attribute, modification, seconds, () =>
            {
                Effect = null;
                finished?.Invoke();
            });
        else
            ActorAttributeController.Instance.AddAttribute(attribute, modification);
    }
}

/// <summary>For what other effects change as well, also past its maximum: each takes back its own.</summary>
/// <param name="amount">Of speed, minus infinity takes all that there is, also what comes back meanwhile.</param>
public sealed class LentEffect(ObjectActor actor, ActorAttributeBase attribute, float amount, float? duration, Action? finished = null) : IAttributeModificator
{
    OwedChanges.Entry? owed;

    public void Modify()
    {
        var change = MathF.Max(amount, -attribute.Value);
        if (duration is not { } seconds)
        {
            attribute.Value += change;
            return;
        }
        owed = attribute is not Speed ? actor.Owed.Change(attribute, change)
            : float.IsNegativeInfinity(amount) ? actor.Owed.StandStill() : actor.Owed.LendSpeed(change);
        if (attribute is Speed && change < 0)
            owed = actor.Owed.Grip(owed);
        actor.After(seconds, () =>
        {
            if (owed.IsReturned)
                return;
            owed.Return();
            finished?.Invoke();
        });
    }

    public void Abort() => owed?.Return();
}

public sealed class ActorAttributeAddInterpolateEffect(IActorAttribute attribute, float modification, float time, Action? finished = null)
    : ActorAttributeModificationEffect
{
    public override void Modify() => Effect = ActorAttributeController.Instance.AddAttributeInterpolate(attribute, modification, time, finished);
}

public sealed class ActorAttributeSetEffect(IActorAttribute attribute, float value) : ActorAttributeModificationEffect
{
    public override void Modify() => ActorAttributeController.Instance.SetAttribute(attribute, value);
}

public sealed class ActorAttributeMultipleModificationEffect(List<IAttributeModificator> members) : IAttributeModificator
{
    public void Modify() => members.ForEach(member => member.Modify());
    public void Abort() => members.ForEach(member => member.Abort());
}

/// <summary>A condition on the value of an attribute.</summary>
public sealed class ActorAttributeDependency(IActorAttribute attribute, Func<float, bool> predicate)
{
    public IActorAttribute Attribute => attribute;
    public Func<float, bool> Predicate => predicate;
    public bool Holds => predicate(attribute.Value);
}
