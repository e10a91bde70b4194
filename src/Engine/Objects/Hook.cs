namespace Ruckus.Engine;

[Flags]
enum Hook : ushort
{
    Created = 1, Enabled = 2, Started = 4, Disabled = 8, Destroyed = 16,
    Step = 32, LateStep = 64, CollisionStep = 128, Frame = 256,
    TouchEntered = 512, TouchStayed = 1024, TouchLeft = 2048,
}

static class Hooks
{
    /// <summary>Hooks that come again and again, and only after <see cref="Component.Started"/>.</summary>
    internal const Hook Repeated = Hook.Step | Hook.LateStep | Hook.CollisionStep | Hook.Frame;

    static readonly Dictionary<Type, Hook> known = [];

    /// <summary>Which hooks its class overrides; the others cost nothing.</summary>
    internal static Hook Of(Component one)
    {
        if (known.TryGetValue(one.GetType(), out var hooks))
            return hooks;
        See(Hook.Created, one.Created);
        See(Hook.Enabled, one.Enabled);
        See(Hook.Started, one.Started);
        See(Hook.Disabled, one.Disabled);
        See(Hook.Destroyed, one.Destroyed);
        See(Hook.Step, one.Step);
        See(Hook.LateStep, one.LateStep);
        See(Hook.CollisionStep, one.CollisionStep);
        See(Hook.Frame, one.Frame);
        See(Hook.TouchEntered, one.TouchEntered);
        See(Hook.TouchStayed, one.TouchStayed);
        See(Hook.TouchLeft, one.TouchLeft);
        return known[one.GetType()] = hooks;

        // To look for a method by its name takes many times as long, and a match has hundreds of classes.
        void See(Hook hook, Delegate method)
        {
            if (method.Method.DeclaringType != typeof(Component))
                hooks |= hook;
        }
    }
}
