using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is read and then pressed goes on with Space and Enter too, unless something lies over it.</summary>
sealed class TurnedByKeys : ElementComponent
{
    static readonly Key[] keys = [Key.Space, Key.Enter, Key.KeypadEnter];

    protected override void Frame()
    {
        base.Frame();
        if (!keys.Any(Input.WentDown))
            return;
        var top = Pointers.Top(Element.ToScreen(Element.Area.Centre));
        while (top is not null && top != Element)
            top = top.Parent;
        if (top is null)
            return;
        foreach (var key in keys)
            Input.Take(key); // or it would turn what comes next as well
        if (!Element.IsFresh)
            Element.Clicked?.Invoke();
    }
}
