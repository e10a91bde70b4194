using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What people in a room say to each other, and a line for the own words.</summary>
sealed class RoomTalk : Column
{
    const int mostLines = 7;

    readonly Column lines;

    internal RoomTalk(Action<string> say)
    {
        (Width, Gap) = (290, 8);
        Children =
        [
            new Column { Gap = 2, Align = Align.Start, Padding = (10, 6), Back = Theme.Well, PassesPointer = true, IsActive = false }.As(out lines),
            new InputField { Name = "say", HintKey = "room_say", Limit = 120, Height = 40 }.As(out var field),
        ];
        field.Submitted = text =>
        {
            if (text.Trim() == "")
                return;
            field.SetQuietly("");
            say(text);
            field.Focus(); // one line seldom comes alone
        };
    }

    /// <summary>A new room begins with silence.</summary>
    internal void clearChat()
    {
        lines.Clear();
        lines.SetActive(false);
    }

    internal void Add(string name, string line)
    {
        lines.SetActive(true);
        lines.Put(new Label(name == "" ? line : $"{name}: {line}") { HasTags = false, Width = 268, Style = Theme.Small with { Colour = Theme.Paper } });
        if (lines.Children.Count > mostLines)
            lines.Children[0].Destroy();
    }
}
