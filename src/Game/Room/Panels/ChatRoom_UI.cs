using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What people in a room say to each other, and a line for the own words.</summary>
sealed class ChatRoom_UI : Column
{
    const float tall = 220;

    readonly Column lines;
    readonly Scroll view, phrases;

    /// <summary>The newest line stands on top, not at the foot.</summary>
    internal bool IsNewestFirst { get; init; }

    internal ChatRoom_UI(Action<string> say)
    {
        (Width, Gap) = (290, 8);
        Children =
        [
            new Scroll
            {
                Name = "room talk", Height = tall, Back = Theme.Plate, IsActive = false,
                Content = new Column { Gap = 2, Align = Align.Start, Padding = (10, 6, 16, 6) }.As(out lines),
            }.As(out view),
            new Scroll
            {
                Name = "room phrases", Height = tall, IsActive = false, Back = Theme.Plate,
                Content = new Grid
                {
                    Columns = 2, Gap = 6, Padding = (8, 8, 16, 8), Cell = new(126, 36),
                    Children = [.. MessageChat.DefaultMessagesList.Select(Phrase)],
                },
            }.As(out phrases),
            new Row
            {
                Gap = 6, Align = Align.Stretch, Children =
                [
                    new InputField { Name = "say", HintKey = "room_say", Limit = Lengths.MatchLine, Height = 40, Grow = 1 }.As(out var field),
                    new Button
                    {
                        Name = "phrases", IsWeighty = true, Icon = Icons.Chat, Size = new(44, 40), Style = Theme.Quiet.ForIcon with { IconSize = 20 },
                        Clicked = () => ShowPhrases(!phrases.IsActive)
                    },
                ],
            },
        ];
        field.Submitted = text =>
        {
            if (text.Trim() == "")
                return;
            field.SetQuietly("");
            if (!text.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase))
                say(text);
            else if (CommandLine.Answer(text) is not "" and var reply)
                Add("Ruckus", reply);
            field.Focus(); // one line seldom comes alone
        };

        // Ready words travel by their names, so everybody reads them in his own language.
        Button Phrase(string key) => new()
        {
            Name = key, Key = key, Style = Theme.Quiet with { Text = Theme.Quiet.Text with { Size = 14 }, Padding = (5, 3) }, Clicked = () =>
            {
                ShowPhrases(false);
                say(key);
            },
        };
    }

    /// <summary>In place of what has been said: both together would lie on the team.</summary>
    void ShowPhrases(bool show)
    {
        phrases.SetActive(show);
        view.SetActive(!show && lines.Children.Count > 0);
    }

    /// <summary>A new room begins with silence.</summary>
    internal void clearChat()
    {
        lines.Clear();
        view.SetActive(false);
    }

    internal void Add(string name, string line)
    {
        line = name == "" || MessageChat.DefaultMessagesList.Contains(line) ? Localization.Localize(line) : line;
        var said = new Label(name == "" ? line : $"{name}: {line}")
        {
            HasTags = false, Width = 262, Style = Theme.Small with { Colour = name == "" ? 0xB86363 : Theme.Paper, Weight = name == "" ? Weight.Black : Theme.Small.Weight }
        };
        view.Lengthen(() =>
        {
            lines.Put(said, order: IsNewestFirst ? 0 : lines.Children.Count);
            if (lines.Children.Count > TalkLines.Most)
                lines.Children[IsNewestFirst ? ^1 : 0].DestroyNow();
            ShowPhrases(phrases.IsActive);
        }, atTop: IsNewestFirst);
    }
}
