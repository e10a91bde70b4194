namespace Ruckus.Engine;

/// <summary>The components that want one of the repeated hooks, in the order they came into play.</summary>
sealed class HookList(Hook hook, Action<Component> call)
{
    readonly List<Component?> items = [];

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
        // What is added during the run waits for the next one; what has left the play is dropped here.
        var count = items.Count;
        var isThinned = false;
        for (var i = 0; i < count; i++)
        {
            var component = items[i]!;
            if (!component.IsEnabled)
            {
                component.Listed &= ~hook;
                items[i] = null;
                isThinned = true;
            }
            else if (component.WasStarted)
                try
                {
                    call(component);
                }
                catch (Exception error)
                {
                    component.Report(hook, error);
                }
        }
        if (isThinned)
            items.RemoveAll(one => one is null);
    }
}
