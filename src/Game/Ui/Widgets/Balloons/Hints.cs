using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A few words about one thing: while the pointer rests there, or for a moment when something can't be done.</summary>
public static class Hints
{
    const float rest = 0.35f, lasts = 2.4f;

    /// <summary>Shows this text whenever the pointer comes to the element and rests there.</summary>
    public static T Explained<T>(this T element, string key, params object?[] values) where T : Element
    {
        element.Add(new Explanation { Key = key, Values = values });
        return element;
    }

    /// <summary>Says it at once, and for a moment only.</summary>
    public static void Tell(Element by, string key, params object?[] values) => Describe(by, key, values, 0, lasts);

    static void Describe(Element by, string key, object?[] values, float after, float until)
    {
        var text = Localization.Localize(key);
        if (values.Length > 0)
            text = string.Format(Texts.Numbers, text, values);
        HoverDescriptionSystem.On(by.Canvas!).Describe(by, text, after, until);
    }

    sealed class Explanation : ElementComponent
    {
        public required string Key;
        public required object?[] Values;

        protected override void Created()
        {
            base.Created();
            Element.Entered += pointer =>
            {
                if (!pointer.RestsAfterClick)
                    Show();
            };
            Element.Left += _ => Leave();
        }

        void Show() => Describe(Element, Key, Values, rest, float.PositiveInfinity);

        /// <summary>The pointer may still rest on something around it, which is explained in its turn. If not, that is left next.</summary>
        void Leave()
        {
            HoverDescriptionSystem.instance.OrNull()?.HideDescription();
            for (var around = Element.Parent; around is not null; around = around.Parent)
                if (around.Get<Explanation>() is { } outer)
                {
                    outer.Show();
                    return;
                }
        }
    }
}
