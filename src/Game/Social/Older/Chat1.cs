using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier chat of a match. It only sends; its rows are what the console has answered.</summary>
public sealed class Chat1 : Column
{
    const int longest = 80, mostRows = 50;

    readonly Column grid;
    readonly InputField input;

    /// <summary>Lines that have been sent: their colours take turns.</summary>
    int num;
    bool onlyTeamChat = true;

    public Chat1()
    {
        Width = 300;
        Gap = 6;
        Align = Align.Stretch;
        Children =
        [
            new Scroll { Name = "older answers", Height = 90, Content = new Column { Gap = 3, Align = Align.Start }.As(out grid) },
            new Tabs { HasKeys = true, Options = ["chat_team", "chat_everybody"], Height = 40, Changed = tab => onlyTeamChat = tab == 0 },
            new InputField { Name = "older match line", HintKey = "write", Height = 44, Limit = longest }.As(out input),
        ];
        input.Submitted = OnSubmit;
    }

    [Page("Older match talk")]
    static Chat1 Example() => new() { Dock = Dock.Centre };

    /// <summary>What isn't allowed stays in the field.</summary>
    void OnSubmit(string text)
    {
        if (text.StartsWith(CommandLine.Mark, StringComparison.Ordinal))
        {
            if (GameVars.role != "admin" && !GameVars.DEBUG || CommandLine.Answer(text) is not { Length: > 0 } reply)
                return;
            grid.Put(new Label(reply) { HasTags = false, Width = 280, Style = Theme.Small });
            if (grid.Children.Count > mostRows)
                grid.Children[0].DestroyNow();
        }
        else
        {
            text = text.TrimEnd();
            if (text == "")
                return;
            var colour = num++ % 2 == 0 ? "yellow" : "white";
            ChatGate.instance.OrNull()?.sendChatMessage(RestrictParameters.prepareString($"<color={colour}>{GameVars.heroName}:</color> {text}"),
                onlyTeamChat, GameVars.gameTeam);
        }
        input.SetQuietly("");
        input.Focus();
    }
}
