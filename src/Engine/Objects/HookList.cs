namespace Ruckus.Engine;

/// <summary>The components that want one of the repeated hooks, in the order they came into play.</summary>
sealed class HookList(Hook hook)
{
    readonly List<Component> items = [];

    internal void Add(Component component)
    {
        if (!component.Wants(hook) || (component.Listed & hook) != 0)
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
                component.Call(hook);
            if (component.IsEnabled)
                items[kept++] = component;
            else
                component.Listed &= ~hook;
        }
        items.RemoveRange(kept, count - kept);
    }
}
