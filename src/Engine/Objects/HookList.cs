namespace Ruckus.Engine;

/// <summary>The components that want one hook, in the order they came into play.</summary>
sealed class HookList(Hook hook)
{
    readonly List<Component> items = [];

    internal void Add(Component component)
    {
        if ((component.Listed & hook) != 0)
            return;
        component.Listed |= hook;
        items.Add(component);
    }

    internal void Clear() => items.Clear();

    internal void Run()
    {
        // What is added during the run waits for the next one; what left the play since is dropped here.
        int count = items.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = items[i];
            if (component.IsEnabled && component.WasStarted)
                Call(component);
            if (component.IsEnabled)
                items[kept++] = component;
            else
                component.Listed &= ~hook;
        }
        items.RemoveRange(kept, count - kept);
    }

    void Call(Component component)
    {
        try
        {
            switch (hook)
            {
                case Hook.Step: component.Step(); break;
                case Hook.LateStep: component.LateStep(); break;
                case Hook.CollisionStep: component.CollisionStep(); break;
                case Hook.Frame: component.Frame(); break;
            }
        }
        catch (Exception error)
        {
            Log.Error($"{component.Object.Name}, {component.GetType().Name}.{hook}: {error}");
        }
    }
}

[Flags]
enum Hook : byte { None = 0, Step = 1, LateStep = 2, CollisionStep = 4, Frame = 8 }

static class Hooks
{
    static readonly Dictionary<Type, Hook> known = [];

    /// <summary>Which of the repeated hooks a class overrides; the others cost nothing.</summary>
    internal static Hook Of(Type type)
    {
        if (known.TryGetValue(type, out var hooks))
            return hooks;
        foreach (var hook in Enum.GetValues<Hook>())
            if (hook != Hook.None && type.GetMethod(hook.ToString(), System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public, [])?.DeclaringType != typeof(Component))
                hooks |= hook;
        return known[type] = hooks;
    }
}
