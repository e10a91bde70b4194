using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A line of news that is longer than its place: once a minute it moves on for a second, a letter with each picture.</summary>
public sealed class NewsLabelTween : ElementComponent
{
    const int maxVisibleCharacters = 40, minute = 60, movesAt = 2;

    int firstCharacter;

    // ---- set with the label
    public string textInLabelInfo = "";

    protected override void Started() => Show();

    protected override void Frame()
    {
        if ((int)Clock.Now % minute != movesAt)
            return;
        Show();
        firstCharacter++;
    }

    /// <summary>At its end it begins again.</summary>
    void Show()
    {
        var line = textInLabelInfo;
        if (line.Length <= maxVisibleCharacters)
            firstCharacter = 0;
        else
            line = (line + "   " + line).Substring(firstCharacter %= line.Length + 3, maxVisibleCharacters);
        ((Label)Object).Text = line;
    }
}
