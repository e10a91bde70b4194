/*
 * Collects messages in textList and shows the newest in a single label. Hiding just sets Alpha to
 * 0, so messages logged meanwhile are there when Show is called. The logger made last is the one
 * that the static instance gives.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lines on the screen, for what a test scene has to say. Hidden until it is shown.</summary>
public sealed class DebugLogger : Element
{
    const int lines = 18, most = 500, longest = 160;

    readonly Label text;

    public DebugLogger()
    {
        Width = 620;
        MaxSize = new(620, 520);
        Clips = true;
        Padding = 10;
        Back = Theme.Panel;
        PassesPointer = true;
        Children = [new Label { Dock = Dock.BottomLeft, Style = Theme.Small with { Colour = Theme.Paper }, PassesPointer = true }.As(out text)];
        Alpha = 0;
        instance = this;
    }

    public static DebugLogger? instance { get => field.OrNull(); private set; }

    public List<string> textList { get; } = [];

    /// <returns>The message.</returns>
    public string LogMessage(string message, bool time = false)
    {
        // Trims in blocks, not line by line: at 501 messages the oldest 250 go, and with the new
        // one 252 remain.
        if (textList.Count > most)
            textList.RemoveRange(0, most / 2);
        textList.Add((time ? $"{Clock.Utc.ToLocalTime()}=> " : "=> ") + message);
        // Long lines are cut just for the label; textList keeps them whole.
        text.Text = string.Join('\n', textList.TakeLast(lines).Select(line => line[..Math.Min(line.Length, longest)]));
        return message;
    }

    public void Show()
    {
        SetActive(true);
        Alpha = 1;
    }

    public void Hide() => Alpha = 0;
}
