using System.Numerics;
using System.Text;

namespace Ruckus.Engine;

/// <summary>
/// How to find again what was pressed. Panels make their lists anew while people press in them, and whoever pressed meant what he saw, wherever it is by now.
/// </summary>
sealed class Trace
{
    readonly List<(Element Element, string Name)> way = [];

    /// <summary>What the pressed element shows, and the next one around it that says more: a row, a card.</summary>
    readonly string look, around;

    readonly int context;
    readonly Vector2 spot, pressedAt;

    internal Trace(Element pressed, Vector2 at)
    {
        for (var one = pressed; one is not null; one = one.Parent)
            way.Add((one, one.Name));
        (spot, pressedAt) = (pressed.FromScreen(at), at);
        around = look = Look(pressed);
        while (around == look && ++context < way.Count)
            around = Look(way[context].Element);
    }

    internal Element Pressed => way[0].Element;

    /// <summary>The same element, or the one that has taken its place; null if there is none, or if nobody could tell which.</summary>
    internal Element? Find()
    {
        var last = way.FindIndex(one => one.Element != null);
        if (last <= 0)
            return last == 0 ? way[0].Element : null;
        List<Element> found = [way[last].Element];
        for (var i = last - 1; i >= 0; i--)
            found = [.. found.SelectMany(one => one.Elements).Where(one => IsLike(one, i))];
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>The place in the window where the finger would be if the element had taken it along.</summary>
    internal Vector2 Follow(Element pressed, Vector2 finger) => pressed.ToScreen(spot) + finger - pressedAt;

    bool IsLike(Element one, int i) => one.IsActive && one.GetType() == way[i].Element.GetType() && one.Name == way[i].Name
        && (i > 0 || Look(one) == look) && (i != context || Look(one) == around);

    static string Look(Element element)
    {
        var seen = new StringBuilder();
        Read(element);
        return $"{seen}";

        void Read(Element one)
        {
            if (one is Label label)
                seen.Append(label.Text).Append('\n');
            else if (one is Image { Sprite: { } sprite })
                seen.Append(sprite.GetHashCode()).Append('\n');
            foreach (var child in one.Elements)
                if (child.IsActive)
                    Read(child);
        }
    }
}
