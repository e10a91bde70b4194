using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A few words about one thing: while the pointer rests there, or for a moment when something can't be done.</summary>
public static class Hints
{
    const float rest = 0.35f, lasts = 2.4f, aLetter = 0.07f;

    /// <summary>Shows this text whenever the pointer comes to the element and rests there.</summary>
    public static T Explained<T>(this T element, string key, params object?[] values) where T : Element => element.Explained(() => Write(key, values));

    /// <summary>The same for what changes meanwhile. An empty text shows nothing.</summary>
    public static T Explained<T>(this T element, Func<string> text) where T : Element
    {
        element.Add(new Explanation { Text = text });
        return element;
    }

    /// <summary>What is shown there; null for an element that explains nothing.</summary>
    public static string? Of(Element element) => element.Get<Explanation>()?.Text();

    /// <summary>Says it at once, and for as long as it takes to read.</summary>
    public static void Tell(Element by, string key, params object?[] values)
    {
        var text = Write(key, values);
        HoverDescriptionSystem.On(by.Canvas!).Describe(by, text, 0, Math.Max(lasts, 1 + aLetter * text.Length));
    }

    /// <summary>The same below a title.</summary>
    public static void TellUnder(string title, Element by, string key) => Tell(by, $"<b>{Localization.Localize(title)}</b>\n{Localization.Localize(key)}");

    static string Write(string key, object?[] values)
    {
        var text = Localization.Localize(key);
        return values.Length > 0 ? string.Format(Texts.Numbers, text, values) : text;
    }

    sealed class Explanation : ElementComponent
    {
        public required Func<string> Text;

        Routine? waiting;

        protected override void Created()
        {
            base.Created();
            Element.Entered += pointer =>
            {
                if (pointer.HasMoved)
                    Show();
                else
                    waiting = Run(ShowWhenMoved(pointer));
            };
            Element.Left += _ => Leave();
            Element.Released += _ => Answer();
        }

        /// <summary>A press takes the words away. What does nothing when it is pressed says them then.</summary>
        void Answer()
        {
            if (Element is Control { IsReady: false } or Button { Clicked: null } && Text() is { Length: > 0 } text)
                Tell(Element, text);
        }

        /// <summary>What has come under a resting pointer says nothing yet: nobody has asked.</summary>
        IEnumerator<Wait> ShowWhenMoved(Pointer pointer)
        {
            yield return Wait.Until(() => pointer.HasMoved);
            Show();
        }

        void Show()
        {
            if (Text() is { Length: > 0 } text)
                HoverDescriptionSystem.On(Element.Canvas!).Describe(Element, text, rest, float.PositiveInfinity);
        }

        /// <summary>The pointer may still rest on something around it, which is explained in its turn. If not, that is left next.</summary>
        void Leave()
        {
            Stop(waiting);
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
