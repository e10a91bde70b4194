using Ruckus.Engine;
using Channel = Ruckus.Game.LobbyChatUI.TypeOfOpenChat;

namespace Ruckus.Game;

/// <summary>
/// The earlier town's window for talk with everybody and with the clan, which slides in and out. A line begins with its writer's name,
/// which the lobby replaces by the account's.
/// </summary>
public sealed class GlobalChat : Column
{
    const int most = 60, longest = 80;

    readonly Dictionary<Channel, Column> channels = new()
    {
        [Channel.Global] = new() { Gap = 3, Padding = (10, 6), Align = Align.Start },
        [Channel.Clan] = new() { Gap = 3, Padding = (10, 6), Align = Align.Start },
    };
    readonly Dictionary<Channel, int> unread = new() { [Channel.Global] = 0, [Channel.Clan] = 0 };
    readonly Column globalChatPanel;
    readonly Button buttonShowMessage;
    readonly NewsBadge unreadMessages = new(), unreadGlobalMessages = new() { Dock = Dock.TopLeft, Position = new(-8, 8) }, unreadClanMessages = new();
    readonly Tabs tabs;
    readonly Label clanNameLabel;
    readonly Scroll view;
    Channel typeOfOpenChat = Channel.NoOpen;

    /// <summary>The clan whose earlier lines have been read.</summary>
    string knownClan = "";

    public GlobalChat()
    {
        Width = 460;
        Dock = Dock.Centre;
        Gap = 8;
        Align = Align.Stretch;
        Children =
        [
            new Button
            {
                Name = "older talk", Height = 46, OwnAlign = Align.End, Width = 60, Style = Theme.Quiet.ForIcon, Clicked = showMessages, Children = [unreadMessages]
            }.As(out buttonShowMessage),
            new Column
            {
                Height = 480, Back = Theme.Panel, Padding = 16, Gap = 10, Align = Align.Stretch, IsActive = false, Children =
                [
                    new Element
                    {
                        Height = 46, Children =
                        [
                            new Tabs
                            {
                                Dock = Dock.Fill, HasKeys = true, Options = ["chat_everybody", "clan"], Changed = number => Open((Channel)number)
                            }.As(out tabs),
                            unreadGlobalMessages, unreadClanMessages,
                        ],
                    },
                    new Label { HasTags = false, Height = 24, Overflow = Overflow.Shorten, Style = Theme.Small }.As(out clanNameLabel),
                    new Scroll
                    {
                        Name = "older talk lines", Grow = 1, Back = Theme.Well, Content = new Column { Align = Align.Start, Children = [.. channels.Values] }
                    }.As(out view),
                    new InputField { Name = "older line", HintKey = "write", Height = 46, Limit = longest }.As(out var inputMessage),
                ],
            }.As(out globalChatPanel),
        ];
        inputMessage.Submitted = text =>
        {
            inputMessage.SetQuietly("");
            if (text.Trim() != "")
                OnSubmit(text);
            inputMessage.Focus();
        };
        Add(new TalkEar { Heard = receiveGlobalMessage });
        showMessages();
    }

    [Page("Older talk")]
    static GlobalChat Example()
    {
        var chat = new GlobalChat();
        chat.Put(Channel.Global, "Nana Knuckles: I bake, you push.");
        chat.Put(Channel.Global, "Zed: <b>Geese</b> left!");
        chat.receiveGlobalMessage(Channel.Clan, "Pia: Snacks at eight.");
        return chat;
    }

    internal static string OwnClan => AccountUserLoginData.IfAny?._clanID ?? "";

    /// <summary>Opens the window with what everybody says, or closes it.</summary>
    void showMessages()
    {
        var opens = !globalChatPanel.IsActive;
        buttonShowMessage.Icon = opens ? Icons.Close : Icons.Chat;
        globalChatPanel.SetActive(opens);
        tabs.SetQuietly(0);
        if (opens)
            Open(Channel.Global);
        else
            typeOfOpenChat = Channel.NoOpen;
    }

    void Open(Channel channel)
    {
        typeOfOpenChat = channel;
        unread[channel] = 0;
        CountUnread();
        foreach (var (one, lines) in channels)
            lines.SetActive(one == channel);
        view.Place = default;
        clanNameLabel.SetActive(channel == Channel.Clan);
        clanNameLabel.Text = $"CLAN: {(OwnClan == "" ? Localization.Localize("no_clan") : OwnClan)}";
        if (channel == Channel.Clan && OwnClan != "" && knownClan != OwnClan)
            getClanChatArchive();
    }

    void CountUnread() => (unreadMessages.Count, unreadGlobalMessages.Count, unreadClanMessages.Count) =
        (unread.Values.Sum(), unread[Channel.Global], unread[Channel.Clan]);

    void OnSubmit(string text)
    {
        if (text.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase))
            Put(Channel.Global, CommandLine.Answer(text));
        else if (!sendGlobalChat(typeOfOpenChat, text))
            Put(typeOfOpenChat, Localization.Localize("older_no_member"));
    }

    /// <summary>What is said in the clan is stored by this window itself, in the store's own code.</summary>
    /// <returns>False for who is in no clan and speaks to it.</returns>
    internal static bool sendGlobalChat(Channel channel, string text)
    {
        if (channel == Channel.Clan && OwnClan == "")
            return false;
        if (channel == Channel.Clan)
            PHPCommunicator.SendForm("storeChatMessage", new()
            {
                ["clan_ID"] = OwnClan,
                ["message"] = string.Concat(text.Where(letter => !"^_{}%".Contains(letter))).Replace('[', '^').Replace(']', '_').Replace(',', ' ')
                    .Replace('"', ' ').Replace(':', '%'),
            }, _ => { });
        ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.Tell(lobby =>
            lobby.resendChatToAll($"{channel}", OwnClan == "" ? "no_clan" : OwnClan,
            $"<color=white>{GameVars.heroName} </color> {RestrictParameters.prepareString(text)}"));
        return true;
    }

    void receiveGlobalMessage(Channel channel, string line)
    {
        Put(channel, line);
        if (channel != typeOfOpenChat)
            unread[channel]++;
        CountUnread();
    }

    void Put(Channel channel, string line)
    {
        if (line == "")
            return;
        var all = channels[channel];
        view.Lengthen(() => all.Put(Line(line)), atTop: false);
        if (all.Children.Count > most)
            all.Children[0].DestroyNow();
    }

    static Label Line(string text) => new(text) { HasTags = false, Width = 390, Style = Theme.Small with { Colour = Theme.Paper, Size = 16 } };

    /// <summary>What the clan has said before stands above what has been heard here, which the store has too.</summary>
    void getClanChatArchive() => PHPCommunicator.SendForm("getClanChatMessageHistory", new() { ["clan_ID"] = OwnClan }, reply =>
    {
        if (this == null || !reply.StartsWith("[{", StringComparison.Ordinal))
            return;
        knownClan = OwnClan;
        var clan = channels[Channel.Clan];
        string[] heard = [.. clan.Children.OfType<Label>().Select(label => label.Text).Where(text => text != Localization.Localize("older_no_member"))],
            stored = [.. Json.Parse(reply).Select(LobbyChatUI.Stored).Select(said => $"{said.Time} {(said.IsOwn ? GameVars.heroName : said.Name)}: {said.Text}".Trim())];
        clan.Children = [.. stored.SkipLast(heard.Length).TakeLast(most).Append(Localization.Localize("older_lines")).Concat(heard).Select(Line)];
        view.Place = default;
    });
}

/// <summary>Hears for an older window what is said to everybody and to the player's own clan.</summary>
sealed class TalkEar : ElementComponent
{
    readonly ClientNetworkManagerNew? client = ClientNetworkManagerNew.Instance;

    public required Action<Channel, string> Heard { get; init; }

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
        if (Enum.TryParse<Channel>(tab, out var channel) && (channel == Channel.Global || channel == Channel.Clan && clan == GlobalChat.OwnClan))
            Heard(channel, sender == 0 ? Localization.Localize(line) : $"{Clock.Utc.ToLocalTime().ToString("t", Culture.Device)} {name}: {line}");
    }
}
