using Ruckus.Engine;
using Channel = Ruckus.Game.LobbyChatUI.TypeOfOpenChat;

namespace Ruckus.Game;

/// <summary>A lighter box for the same talk with everybody: one text and a field. Seven clicks on its button in a row hide or show it.</summary>
public sealed class GlobalChat_UI : Column
{
    const int clicksToHide = 7, mostLetters = 4000;
    const float patience = 3;

    readonly Label chatbox;
    readonly Scroll chatScrollRect;
    readonly InputField inputMessage;
    Routine? reset;
    int numberOfClicks;

    public GlobalChat_UI()
    {
        Width = 420;
        Dock = Dock.Centre;
        Gap = 8;
        Align = Align.Stretch;
        Children =
        [
            new Scroll
            {
                Name = "light talk lines", Height = 260, Back = Theme.Well, Content = new Column
                {
                    Padding = (10, 6), Children = [new Label { HasTags = false, Width = 370, Style = Theme.Small with { Colour = Theme.Paper, Size = 16 } }.As(out chatbox)]
                },
            }.As(out chatScrollRect),
            new InputField { Name = "light line", HintKey = "write", Height = 46, Limit = 80, Submitted = _ => OnChatClick() }.As(out inputMessage),
            new Button { Name = "light talk", Icon = Icons.Chat, Size = new(60, 46), OwnAlign = Align.End, Style = Theme.Cool.ForIcon, Clicked = OnChatClick },
        ];
        Add(new TalkEar { Heard = receiveGlobalMessage });
    }

    [Page("Older light talk")]
    static GlobalChat_UI Example()
    {
        var chat = new GlobalChat_UI();
        chat.receiveGlobalMessage(Channel.Global, "Nana Knuckles: I bake, you push.");
        chat.receiveGlobalMessage(Channel.Global, "Zed: Geese left!");
        return chat;
    }

    void OnChatClick()
    {
        reset?.Stop();
        if (++numberOfClicks == clicksToHide)
        {
            numberOfClicks = 0;
            var shows = !chatScrollRect.IsActive;
            chatScrollRect.SetActive(shows);
            inputMessage.SetActive(shows);
        }
        reset = Transform.Run(ForgetClicks());
        OnSubmit();
    }

    IEnumerator<Wait> ForgetClicks()
    {
        yield return Wait.RealSeconds(patience);
        numberOfClicks = 0;
    }

    void OnSubmit()
    {
        var text = inputMessage.Text;
        if (text.Trim() == "")
            return;
        if (text.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase))
            Write(CommandLine.Answer(text));
        else
            GlobalChat.sendGlobalChat(Channel.Global, text);
        inputMessage.SetQuietly("");
    }

    void receiveGlobalMessage(Channel channel, string line)
    {
        if (channel == Channel.Global)
            Write(line);
    }

    void Write(string line)
    {
        var all = $"{chatbox.Text}\n{line}".Trim();
        chatbox.Text = all[Math.Max(0, all.Length - mostLetters)..];
        chatScrollRect.Place = default;
    }
}
