namespace Ruckus.Engine;

/// <summary>The canvases and panes in the order they are drawn.</summary>
static class Stage
{
    static readonly List<Pane> panes = [];

    /// <summary>Once for each drawn frame, before the hooks.</summary>
    internal static void Frame()
    {
        Script.Frame();
        Pointers.Frame();
        Typing.Frame();
        Motion.Frame();
    }

    internal static void Reset()
    {
        Script.Reset();
        Pointers.Reset();
        Typing.Give(null);
        Motion.Reset();
    }

    internal static List<Pane> Panes()
    {
        panes.Clear();
        foreach (var root in World.Roots)
            if (root is Canvas { IsActive: true, IsOn: true } canvas)
            {
                canvas.Settle();
                Insert(canvas);
                Find(canvas);
            }
        return panes;

        static void Find(Element element)
        {
            var children = element.Transform.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Object is not Element { IsActive: true } child || child is Pane { IsOn: false })
                    continue;
                if (child is Pane { Order: not null } pane)
                    Insert(pane);
                Find(child);
            }
        }

        // Of the same order, the later one is nearer.
        static void Insert(Pane pane)
        {
            var at = panes.Count;
            while (at > 0 && panes[at - 1].Order > pane.Order)
                at--;
            panes.Insert(at, pane);
        }
    }
}
