using System.Reflection;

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
    /// <summary>Those that come again and again, and only after <see cref="Component.Started"/>.</summary>
    internal const Hook Repeated = Hook.Step | Hook.LateStep | Hook.CollisionStep | Hook.Frame;

    static readonly Dictionary<Type, Hook> known = [];

    /// <summary>Which hooks a class overrides; the others cost nothing.</summary>
    internal static Hook Of(Type type)
    {
        if (known.TryGetValue(type, out var hooks))
            return hooks;
        foreach (var hook in Enum.GetValues<Hook>())
        {
            Type[] takes = hook >= Hook.TouchEntered ? [typeof(Collider)] : [];
            var method = type.GetMethod(hook.ToString(), BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, takes);
            if (method!.DeclaringType != typeof(Component))
                hooks |= hook;
        }
        return known[type] = hooks;
    }
}
