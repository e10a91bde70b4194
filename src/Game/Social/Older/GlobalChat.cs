using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's window for talk with everybody and with the clan. A line begins with its writer's name, which the lobby replaces by the account's.</summary>
public sealed class GlobalChat : Column
{
    const int most = 60, longest = 80;

    readonly Dictionary<LobbyChatUI.TypeOfOpenChat, Column> channels = new()
    {
        [LobbyChatUI.TypeOfOpenChat.Global] = new() { Gap = 3, Padding = (10, 6), Align = Align.Start },
        [LobbyChatUI.TypeOfOpenChat.Clan] = new() { Gap = 3, Padding = (10, 6), Align = Align.Start },
    };
    readonly Label clanNameLabel;
    readonly Scroll view;
    LobbyChatUI.TypeOfOpenChat typeOfOpenChat;

    public GlobalChat()
    {
        Size = new(460, 520);
        Dock = Dock.Centre;
        Back = Theme.Panel;
        Padding = 16;
        Gap = 10;
        Align = Align.Stretch;
        Children =
        [
            new Tabs { HasKeys = true, Options = ["chat_everybody", "clan"], Height = 46, Changed = number => Open((LobbyChatUI.TypeOfOpenChat)number) },
            new Label { HasTags = false, Height = 24, Overflow = Overflow.Shorten, Style = Theme.Small }.As(out clanNameLabel),
            new Scroll { Name = "older talk", Grow = 1, Back = Theme.Well }.As(out view),
            new InputField { Name = "older line", HintKey = "write", Height = 46, Limit = longest }.As(out var inputMessage),
        ];
        inputMessage.Submitted = text =>
        {
            inputMessage.SetQuietly("");
            if (text.Trim() != "")
                OnSubmit(text);
            inputMessage.Focus();
        };
        Open(LobbyChatUI.TypeOfOpenChat.Global);
        Add<Ear>();
    }

    [Page("Older talk")]
    static GlobalChat Example()
    {
        var chat = new GlobalChat();
        chat.Put(LobbyChatUI.TypeOfOpenChat.Global, "Nana Knuckles: I bake, you push.");
        chat.Put(LobbyChatUI.TypeOfOpenChat.Global, "Zed: <b>Geese</b> left!");
        return chat;
    }

    static string OwnClan => AccountUserLoginData.IfAny?._clanID ?? "";

    void Open(LobbyChatUI.TypeOfOpenChat channel)
    {
        typeOfOpenChat = channel;
        view.Content = channels[channel];
        clanNameLabel.SetActive(channel == LobbyChatUI.TypeOfOpenChat.Clan);
        clanNameLabel.Text = OwnClan == "" ? Localization.Localize("no_clan") : OwnClan;
    }

    void OnSubmit(string text)
    {
        if (text.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase))
            Put(LobbyChatUI.TypeOfOpenChat.Global, CommandLine.Answer(text));
        else if (typeOfOpenChat == LobbyChatUI.TypeOfOpenChat.Clan && OwnClan == "")
            Put(typeOfOpenChat, Localization.Localize("board_no_clan"));
        else
            sendGlobalChat(text);
    }

    /// <summary>What is said in the clan is stored by this window itself, in the store's own code.</summary>
    void sendGlobalChat(string text)
    {
        if (typeOfOpenChat == LobbyChatUI.TypeOfOpenChat.Clan)
            PHPCommunicator.SendForm("storeChatMessage", new()
            {
                ["clan_ID"] = OwnClan,
                ["message"] = string.Concat(text.Where(letter => !"^_{}%".Contains(letter))).Replace('[', '^').Replace(']', '_').Replace(',', ' ')
                    .Replace('"', ' ').Replace(':', '%'),
            }, _ => { });
        ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.Tell(lobby =>
            lobby.resendChatToAll($"{typeOfOpenChat}", OwnClan == "" ? "no_clan" : OwnClan,
            $"<color=white>{GameVars.heroName} </color> {RestrictParameters.prepareString(text)}"));
    }

    void Put(LobbyChatUI.TypeOfOpenChat channel, string line)
    {
        if (line == "")
            return;
        var all = channels[channel];
        all.Put(new Label(line) { HasTags = false, Width = 390, Style = Theme.Small with { Colour = Theme.Paper, Size = 16 } });
        if (all.Children.Count > most)
            all.Children[0].DestroyNow();
        view.Place = default;
    }

    sealed class Ear : ElementComponent
    {
        readonly ClientNetworkManagerNew? client = ClientNetworkManagerNew.Instance;

        protected override void Created()
        {
            base.Created();
            if (client != null)
                client.OnGlobalMessage += Hear;
        }

        protected override void Destroyed()
        {
            if (client != null)
                client.OnGlobalMessage -= Hear;
            base.Destroyed();
        }

        void Hear(string tab, string clan, string line, int sender, string name)
        {
            if (Enum.TryParse<LobbyChatUI.TypeOfOpenChat>(tab, out var channel) && (channel == LobbyChatUI.TypeOfOpenChat.Global || clan == OwnClan))
                ((GlobalChat)Element).Put(channel, sender == 0 ? Localization.Localize(line) : $"{DateTime.Now:t} {name}: {line}");
        }
    }
}
