using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What people in town say: to everybody, or to their clan. It goes on while the drawer is closed, and from one visit to the next.</summary>
public sealed class LobbyChatUI : Component
{
    public enum TypeOfOpenChat { Global, Clan, Room, NoOpen }

    /// <summary>Seconds between two lines, a little more than the lobby asks for; and for which a lost one is worth repeating.</summary>
    const double pause = 1.1, worthRepeating = 40;

    static readonly TypeOfOpenChat[] shown = [TypeOfOpenChat.Global, TypeOfOpenChat.Clan];

    readonly Dictionary<TypeOfOpenChat, List<Said>> lines = shown.ToDictionary(tab => tab, _ => new List<Said>());
    readonly Dictionary<TypeOfOpenChat, int> unread = shown.ToDictionary(tab => tab, _ => 0);

    /// <summary>Own lines that haven't come back from the lobby yet.</summary>
    readonly List<(TypeOfOpenChat Tab, string Text, double At)> sent = [];
    readonly RateLimit pace = new(1, pause);
    ClientNetworkManagerNew client = null!;
    Drawer? drawer;

    /// <summary>How much waits in each tab of the drawer.</summary>
    NewsBadge[] waiting = [];

    /// <summary>Below the tabs.</summary>
    Element? room;
    TalkLines? talk;
    EmptyNotice? quiet;

    /// <summary>The lobby has told what was said before this program began. When that was nobody knows, and the player may have read it then.</summary>
    bool isCaughtUp;

    /// <summary>The clan that the tab is about, and the one whose earlier lines have been read.</summary>
    string shownClan = "", knownClan = "";

    public static LobbyChatUI? instance => World.Only<LobbyChatUI>();

    static string OwnClan => AccountUserLoginData.IfAny?._clanID ?? "";

    TypeOfOpenChat typeOfOpenChat = TypeOfOpenChat.Global;

    /// <summary>Lines that the player hasn't seen, as far as anybody counts.</summary>
    public int Unread => Math.Min(99, unread.Values.Sum());

    protected override void Created()
    {
        base.Created();
        client = Get<ClientNetworkManagerNew>()!;
        client.OnGlobalMessage += receiveGlobalMessage;
        client.OnLinesTold += CatchUp;
        client.OnLinesTold += SendAgain;
        client.OnClanChanged += ForgetOtherClan;
    }

    public void ShowChat()
    {
        if (drawer != null && drawer.isDisplayed)
            return;
        room = new() { Grow = 1 };
        var tabs = new Tabs { HasKeys = true, Options = ["chat_everybody", "clan"], Height = 52, Changed = number => Open(shown[number]) };
        tabs.SetQuietly(Array.IndexOf(shown, typeOfOpenChat));
        drawer = GuiOrganize.instance!.Put(new Drawer("chat", new Column { Gap = 10, Align = Align.Stretch, Children = [tabs, room] }) { ClosesBeside = true });
        drawer.EachFrame(() =>
        {
            if (MatchMeAcceptPanel.isOpen)
                drawer.Close();
        });
        waiting = [.. tabs.Below<Label>().ToArray().Select(name => name.Put(new NewsBadge { Position = new(-2, 3) }))];
        Open(typeOfOpenChat);
    }

    /// <summary>On the button that opens the talk, and on its tabs.</summary>
    void ShowUnread()
    {
        if (drawer != null && drawer.isDisplayed)
            foreach (var (badge, tab) in waiting.Zip(shown))
                badge.Count = Math.Min(99, unread[tab]);
        GuiOrganize.instance.OrNull()?.MainMenu.RefreshAllNotifications();
    }

    void Open(TypeOfOpenChat tab)
    {
        (typeOfOpenChat, unread[tab]) = (tab, 0);
        NoteRead(tab);
        ShowUnread();
        if (tab == TypeOfOpenChat.Clan)
            shownClan = OwnClan;
        if (room == null)
            return;
        if (IsWithoutClan(tab) && lines[tab].Count == 0)
            lines[tab].Add(NoClan);
        talk = new TalkLines(lines[tab], isNewestFirst: true)
        {
            Dock = Dock.Fill, WhyNot = WhyNot, Spoken = sendGlobalChat, Leaves = () => drawer.OrNull()?.Close(),
            Typed = talk.OrNull()?.Typed ?? "", // who notices that he is writing to the wrong people takes it along
        };
        quiet = new EmptyNotice("toy_mayor", "chat_quiet") { IsActive = lines[tab].Count == 0 };
        room.Children = [talk, quiet];
        if (IsWithoutClan(tab))
            room.Put(new Button
            {
                Name = "find clan", Key = "clan", Dock = Dock.BottomCentre, Position = new(0, 12), MinSize = new(220, 56),
                Clicked = () => GuiOrganize.Open<ClanPanelUI>()
            });
        else if (tab == TypeOfOpenChat.Clan && knownClan != OwnClan)
            getClanChatArchive();
    }

    /// <summary>Nobody would hear him there.</summary>
    static bool IsWithoutClan(TypeOfOpenChat tab) => tab == TypeOfOpenChat.Clan && OwnClan == "";

    static Said NoClan => new(Localization.Localize("no_clan"), "", Localization.Localize("chat_no_clan"));

    static bool IsForConsole(string text) => text.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase);

    string? WhyNot(string text) => IsForConsole(text) ? null : client.lobbyCommunicator.Peer is null ? "chat_no_link" : pace.Allows(this) ? null
        : LobbyChat.TooFast;

    /// <summary>Sends a line. It is shown when the lobby sends it back among the others', so everybody reads the same in the same order.</summary>
    void sendGlobalChat(string text)
    {
        if (IsForConsole(text))
            Command(text);
        else if (IsWithoutClan(typeOfOpenChat))
            Add(typeOfOpenChat, NoClan);
        else
            Send(typeOfOpenChat, text);
    }

    void Send(TypeOfOpenChat tab, string text)
    {
        sent.Add((tab, text, Clock.Real));
        client.lobbyCommunicator.Tell(lobby => lobby.resendChatToAll($"{tab}", OwnClan == "" ? ClanInfo.None : OwnClan, RestrictParameters.prepareString(text),
            GameVars.playerID, AccountUserLoginData.Instance.nickName));
    }

    /// <summary>What the console answers stays on this machine.</summary>
    void Command(string text)
    {
        var reply = CommandLine.Answer(text);
        if (reply != "")
            Add(TypeOfOpenChat.Global, new("COMMAND", "avatar_1", reply));
    }

    /// <summary>After a lost link: what hasn't come back by now has never arrived.</summary>
    void SendAgain()
    {
        var lost = sent.FindAll(line => Clock.Real - line.At < worthRepeating);
        sent.Clear();
        if (lost.Count > 0)
            Run(SendOneByOne(lost));
    }

    IEnumerator<Wait> SendOneByOne(List<(TypeOfOpenChat Tab, string Text, double At)> lost)
    {
        foreach (var (tab, text, _) in lost)
        {
            Send(tab, text);
            yield return Wait.Seconds((float)pause);
        }
    }

    void receiveGlobalMessage(string tab, string clan, string line, int sender, string name)
    {
        if (!Enum.TryParse<TypeOfOpenChat>(tab, out var type) || !lines.ContainsKey(type) || type == TypeOfOpenChat.Clan && clan != OwnClan)
            return;
        if (type == TypeOfOpenChat.Clan)
            shownClan = clan;
        var isOwn = sender == ClientNetworkManagerNew.Own;
        if (!isOwn && isCaughtUp && client.At == Whereabouts.Town)
            SoundManager.PlayOneOf("ui_talk");
        if (isOwn && sent.FindIndex(one => one.Tab == type) is >= 0 and var first)
            sent.RemoveAt(first);
        if (sender == 0)
            GiveBack(type, line);
        else
            Add(type, new(name, isOwn ? "" : FaceOf(sender), line, isOwn) { Player = sender, Time = isCaughtUp ? Written(Clock.Utc.ToLocalTime()) : "" });
    }

    /// <summary>The lobby itself says why the last line went to nobody.</summary>
    void GiveBack(TypeOfOpenChat tab, string reason)
    {
        if (sent.FindLastIndex(one => one.Tab == tab) is not (>= 0 and var last))
            return;
        var text = sent[last].Text;
        sent.RemoveAt(last);
        if (IsSeen(tab))
            talk!.GiveBack(text, reason);
    }

    /// <summary>Empty for a stranger who has left again: nobody gets another one's face.</summary>
    static string FaceOf(int player) => (PlayersOnlineManager.Instance.OrNull()?.FindPlayerByID(player)?.avatar_id
        ?? FriendsManager.Friends.FirstOrDefault(friend => friend.playerID == player)?.avatar_id) is { } known and not "null" ? known : "";

    bool IsSeen(TypeOfOpenChat tab) => tab == typeOfOpenChat && drawer != null && drawer.isDisplayed && talk != null;

    void Add(TypeOfOpenChat tab, Said said)
    {
        var all = lines[tab];
        all.Add(said);
        if (all.Count > TalkLines.Most)
            all.RemoveAt(0);
        if (IsSeen(tab))
        {
            quiet!.SetActive(false);
            talk!.Hear(said);
            NoteRead(tab);
        }
        else if (!said.IsOwn)
        {
            unread[tab]++;
            ShowUnread();
        }
    }

    // ---- what has been read

    static string ReadIn(TypeOfOpenChat tab) => $"read{tab}";
    static string Mark(Said line) => $"{line.Player} {Letters(line)}";

    /// <summary>What was read before this program began is no news.</summary>
    void CatchUp()
    {
        if (isCaughtUp)
            return;
        isCaughtUp = true;
        foreach (var tab in shown)
            if (lines[tab].FindLastIndex(line => Mark(line) == Preferences.GetText(ReadIn(tab))) is >= 0 and var last)
                unread[tab] = lines[tab].Skip(last + 1).Count(line => !line.IsOwn);
        ShowUnread();
    }

    void NoteRead(TypeOfOpenChat tab)
    {
        if (lines[tab].LastOrDefault() is { } last)
            Preferences.SetText(ReadIn(tab), Mark(last));
    }

    // ---- what the clan has said before

    /// <summary>Another clan than the one whose lines are shown, or none any more.</summary>
    void ForgetOtherClan(string clan)
    {
        if (clan == shownClan)
            return;
        knownClan = "";
        lines[TypeOfOpenChat.Clan].Clear();
        unread[TypeOfOpenChat.Clan] = 0;
        shownClan = clan;
        if (typeOfOpenChat == TypeOfOpenChat.Clan)
            Open(TypeOfOpenChat.Clan);
    }

    void getClanChatArchive()
    {
        var clan = OwnClan;
        PHPCommunicator.Send(new ReadClanTalk { clan_ID = clan }, reply =>
        {
            if (clan != OwnClan || clan == knownClan || !reply.StartsWith("[{", StringComparison.Ordinal))
                return;
            knownClan = clan;
            var (heard, stored) = (lines[TypeOfOpenChat.Clan], Json.Parse(reply).Select(Stored).TakeLast(TalkLines.Most).ToList());
            // The last of the stored ones may have been heard here too.
            var both = Math.Min(heard.Count, stored.Count);
            while (both > 0 && !stored.TakeLast(both).Select(Letters).SequenceEqual(heard.Take(both).Select(Letters)))
                both--;
            lines[TypeOfOpenChat.Clan] = [.. stored, .. heard.Skip(both)];
            if (!IsSeen(TypeOfOpenChat.Clan))
                return;
            quiet!.SetActive(false);
            talk!.Fill(lines[TypeOfOpenChat.Clan]);
        });
    }

    /// <summary>By the player's own clock, in his own way.</summary>
    static string Written(DateTime at) => at.ToString(at.Date == Clock.Utc.ToLocalTime().Date ? "t" : "d", Culture.Device);

    /// <summary>The store keeps no signs.</summary>
    static string Letters(Said said) => string.Concat(said.Text.Where(char.IsLetterOrDigit));

    /// <summary>Line and time come in a code of their own, and the line begins with a name between two colour marks.</summary>
    internal static Said Stored(Json entry)
    {
        const string name = "^ffffff_", text = " ^-_ ";
        var line = entry["message"].Text;
        var end = Math.Max(0, line.IndexOf(text, StringComparison.Ordinal));
        var (by, said) = (Plain(line[Math.Min(name.Length, end)..end]), Plain(end > 0 ? line[(end + text.Length)..] : line));
        var player = entry["playerID"].Int;
        return new(by, entry["avatar_id"].Text, said, IsOwn: player == GameVars.playerID)
        {
            Player = player,
            // It names the minute alone, and clocks differ by seconds.
            Time = DateTime.TryParse(entry["time_sent"].Text.Replace('#', ':'), CultureInfo.InvariantCulture, out var at)
                ? Written(TimeUtils.ToOwn(at.AddSeconds(30))) : "",
        };

        static string Plain(string coded) => ReadClanTalk.Line(coded.Replace('^', '[').Replace('_', ']').Replace('%', ':'), isOnWay: false);
    }
}
