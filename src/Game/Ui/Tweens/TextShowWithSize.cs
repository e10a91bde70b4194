using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a wave run through a message: each letter swells and shrinks again, a picture after the one before it.</summary>
public sealed class TextShowWithSize : ElementComponent
{
    const float before = 0.2f;

    Routine? wave;

    Label textField => (Label)Object;

    // ---- set with the label
    public int realFontSize = 40, maxFontSize = 54;

    public void SetMessageAndPlay(string message)
    {
        wave?.Stop();
        Rest(message);
        wave = Run(Swell(message));
    }

    IEnumerator<Wait> Swell(string message)
    {
        yield return Wait.Seconds(before);
        textField.HasTags = true;
        var (step, written) = (maxFontSize - realFontSize, new StringBuilder());
        for (var picture = 0; picture < message.Length + 2 * step; picture++)
        {
            written.Clear();
            for (var letter = 0; letter < message.Length; letter++)
                written.Append($"<size={realFontSize + Math.Max(0, step - Math.Abs(picture - letter - step))}>{message[letter]}</size>");
            textField.Text = written.ToString();
            yield return Wait.Next;
        }
        Rest(message);
    }

    /// <summary>Players' names are among the messages: only the wave itself writes tags.</summary>
    void Rest(string message) => (textField.Text, textField.HasTags) = (message, false);
}
