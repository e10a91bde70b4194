namespace Ruckus.Engine;

/// <summary>The canvases and panes in the order they are drawn.</summary>
static class Stage
{
    static readonly List<Pane> panes = [];
    static bool isKnown;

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
        Forget();
    }

    /// <summary>A canvas, a pane or something that may hold one came, went, or changed its place.</summary>
    internal static void Forget() => isKnown = false;

    internal static List<Pane> Panes()
    {
        if (isKnown)
            foreach (var pane in panes)
                (pane as Canvas)?.Settle();
        if (isKnown)
            return panes;
        isKnown = true;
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
            foreach (var child in element.Elements)
            {
                if (!child.IsActive || child is Pane { IsOn: false })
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
