using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A few words about one thing: while the pointer rests there, or for a moment when something can't be done.</summary>
public static class Hints
{
    const float rest = 0.35f, lasts = 2.4f;

    /// <summary>Shows this text whenever the pointer rests on the element.</summary>
    public static T Explained<T>(this T element, string key, params object?[] values) where T : Element
    {
        element.Entered += _ => Describe(element, key, values, rest, float.PositiveInfinity);
        element.Left += _ => HoverDescriptionSystem.instance.OrNull()?.HideDescription();
        return element;
    }

    /// <summary>Says it at once, and for a moment only.</summary>
    public static void Tell(Element by, string key, params object?[] values) => Describe(by, key, values, 0, lasts);

    static void Describe(Element by, string key, object?[] values, float after, float until)
    {
        var text = Localization.Localize(key);
        if (values.Length > 0)
            text = string.Format(CultureInfo.InvariantCulture, text, values);
        HoverDescriptionSystem.On(by.Canvas!).Describe(by, text, after, until);
    }
}
