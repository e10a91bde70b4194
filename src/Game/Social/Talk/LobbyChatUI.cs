using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What people in town say: to everybody, or to their clan. It goes on while the drawer is closed.</summary>
public sealed class LobbyChatUI : Component
{
    public enum TypeOfOpenChat { Global, Clan, Room, NoOpen }

    const int most = 60;

    static readonly TypeOfOpenChat[] shown = [TypeOfOpenChat.Global, TypeOfOpenChat.Clan];

    readonly Dictionary<TypeOfOpenChat, List<Said>> lines = shown.ToDictionary(tab => tab, _ => new List<Said>());
    readonly Dictionary<TypeOfOpenChat, int> unread = shown.ToDictionary(tab => tab, _ => 0);
    ClientNetworkManagerNew? client;
    Drawer? drawer;
    TalkLines? talk;

    public static LobbyChatUI? instance => World.Only<LobbyChatUI>();

    TypeOfOpenChat typeOfOpenChat = TypeOfOpenChat.Global;

    /// <summary>Lines that the player hasn't seen.</summary>
    public int Unread => unread.Values.Sum();

    protected override void Created()
    {
        client = ClientNetworkManagerNew.Instance.OrNull();
        if (client != null)
            client.OnGlobalMessage += receiveGlobalMessage;
    }

    protected override void Destroyed()
    {
        if (client != null)
            client.OnGlobalMessage -= receiveGlobalMessage;
    }

    public void ShowChat()
    {
        if (drawer != null && drawer.isDisplayed)
            return;
        var room = new Element { Grow = 1 };
        var tabs = new Tabs { HasKeys = true, Options = ["chat_everybody", "clan"], Height = 52, Changed = number => Open(shown[number], room) };
        tabs.SetQuietly(Array.IndexOf(shown, typeOfOpenChat));
        drawer = GuiOrganize.instance!.Put(new Drawer("chat", new Column { Gap = 10, Align = Align.Stretch, Children = [tabs, room] }));
        Open(typeOfOpenChat, room);
    }

    void Open(TypeOfOpenChat tab, Element room)
    {
        (typeOfOpenChat, unread[tab]) = (tab, 0);
        if (tab == TypeOfOpenChat.Clan && AccountUserLoginData.IfAny is not { _clanID.Length: > 0 })
        {
            talk = null;
            room.Children =
            [
                new EmptyNotice("toy_clanBuilding", "board_no_clan", new Button
                {
                    Name = "find clan", Key = "clan", MinSize = new(220, 56), Clicked = () => GuiOrganize.Open<ClanPanelUI>()
                })
            ];
            return;
        }
        talk = new TalkLines(lines[tab]) { Dock = Dock.Fill, Spoken = sendGlobalChat };
        room.Children = [talk];
    }

    /// <summary>What the console answers stays on this machine.</summary>
    void Command(string text)
    {
        var reply = CommandLine.command(text).TrimEnd();
        if (reply == "")
            return;
        var said = new Said("Ruckus", "avatar_1", reply);
        Keep(typeOfOpenChat, said);
        talk?.Hear(said);
    }

    /// <summary>The own line is shown at once; the lobby sends it back with the others', and masks what would hurt.</summary>
    void sendGlobalChat(string text)
    {
        var (tab, clan) = (typeOfOpenChat, AccountUserLoginData.Instance._clanID);
        Keep(tab, new("", "", text, IsOwn: true));
        if (text.StartsWith(CommandLine.Mark))
        {
            Command(text[CommandLine.Mark.Length..]);
            return;
        }
        client?.lobbyCommunicator.Tell(lobby => lobby.resendChatToAll($"{tab}", clan == "" ? "no_clan" : clan, RestrictParameters.prepareString(text),
            GameVars.playerID, AccountUserLoginData.Instance.nickName));
    }

    void receiveGlobalMessage(string tab, string clan, string line, int sender, string name)
    {
        if (sender == GameVars.playerID || !Enum.TryParse<TypeOfOpenChat>(tab, out var type) || !lines.ContainsKey(type))
            return;
        if (type == TypeOfOpenChat.Clan && clan != AccountUserLoginData.Instance._clanID)
            return;
        var face = PlayersOnlineManager.Instance.OrNull()?.FindPlayerByID(sender)?.avatar_id is { Length: > 0 } known and not "null" ? known
            : $"avatar_{sender % 30 + 1}";
        var said = new Said(name, face, line);
        Keep(type, said);
        if (type == typeOfOpenChat && drawer != null && drawer.isDisplayed && talk != null)
            talk.Hear(said);
        else
            unread[type]++;
    }

    void Keep(TypeOfOpenChat tab, Said said)
    {
        var all = lines[tab];
        all.Add(said);
        if (all.Count > most)
            all.RemoveAt(0);
    }
}
