/*
 * Clamps attribute values between zero and their maximum, and runs changes that last for a time.
 * The timed overloads make their change at once, then give Later a closure that reverses it. Later
 * returns a Running, the handle that Stop needs to end the change early. A change spread over time
 * carries no such closure, so stopping it keeps the portions already given.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Changes attributes for a time and takes back exactly what it gave.</summary>
public sealed class ActorAttributeController : BehaviourFactoryMono
{
    /// <summary>One timed change.</summary>
    public sealed class Running
    {
        internal Engine.Routine? Routine;
        internal Action? Undo;
    }

    public static ActorAttributeController Instance => BehaviourFactory.Singleton<ActorAttributeController>();

    public void SetAttribute(IActorAttribute attribute, float amount) => attribute.Value = Math.Clamp(amount, 0, attribute.MaxValue);

    /// <summary>Returns what was really added. Who has fallen gets no health back.</summary>
    public float AddAttribute(IActorAttribute attribute, float amount)
    {
        if (attribute is Health { Value: <= 0 })
            return 0;
        var before = attribute.Value;
        SetAttribute(attribute, before + amount);
        // At 90 of 100, adding 30 gives 100 and returns 10, and only those 10 are taken back by a
        // timed change.
        return attribute.Value - before;
    }

    public Running SetAttribute(IActorAttribute attribute, float amount, float duration, Action? finished)
    {
        var before = attribute.Value;
        SetAttribute(attribute, amount);
        return Later(duration, () => SetAttribute(attribute, before), finished);
    }

    public Running AddAttribute(IActorAttribute attribute, float amount, float duration, Action? finished)
    {
        var added = AddAttribute(attribute, amount);
        return Later(duration, () => AddAttribute(attribute, -added), finished);
    }

    Running Later(float seconds, Action undo, Action? finished)
    {
        var change = new Running { Undo = undo };
        change.Routine = Run(End());
        return change;

        IEnumerator<Wait> End()
        {
            yield return Wait.Seconds(seconds);
            // Cleared before it is used, so that a Stop called from within finished can't reverse
            // the change a second time.
            change.Undo = null;
            undo();
            finished?.Invoke();
        }
    }

    /// <summary>Spreads a change over a time, the same portion in each step.</summary>
    public Running AddAttributeInterpolate(IActorAttribute attribute, float amount, float time, Action? finished)
    {
        return new() { Routine = Run(Spread()) };

        IEnumerator<Wait> Spread()
        {
            // At least one portion, so a time of zero still gives the whole amount, in a single
            // step.
            var portions = Math.Max(1, (int)Math.Round(time * Clock.Rate));
            for (var given = 0; given < portions; given++)
            {
                AddAttribute(attribute, amount / portions);
                yield return Wait.Next;
            }
            finished?.Invoke();
        }
    }

    public void Stop(Running change)
    {
        // The routine goes first, so finished is not called for a change that is broken off.
        change.Routine?.Stop();
        var undo = change.Undo;
        change.Undo = null;
        undo?.Invoke();
    }
}
