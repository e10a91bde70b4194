using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Where a player may be, and what may come from outside meanwhile. Whoever adds a place or a visitor says here what happens to it.</summary>
public sealed class ElsewhereTests : InWorld
{
    readonly Land land;

    /// <summary>Ann's account is the first. She looks after the game: for her a cup begins at any hour.</summary>
    public ElsewhereTests() => land = new("""{"roles": {"1": "admin"}}""");

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Each_visitor_is_let_in_or_waits_or_hears_that_nobody_has_time() => Assert.Equal("""
                 Town   Busy   Result
        Account  Open   Open   Open
        WayBack  Open   Later  Later
        Cup      Open   Open   Open
        Pair     Open   Busy   Busy
        Friend   Open   Later  Later
        News     Open   Later  Later
        """, string.Join('\n', [Row("", Enum.GetNames<Whereabouts>()),
            .. Enum.GetValues<Visitor>().Select(one => Row($"{one}", Enum.GetValues<Whereabouts>().Select(at => $"{Doorbell.For(one, at)}")))]));

    static string Row(string name, IEnumerable<string> cells) => $"{name,-9}{string.Concat(cells.Select(cell => $"{cell,-7}"))}".TrimEnd();

    Peer ann = null!, bob = null!, cleo = null!;

    /// <summary>
    /// By column: her partner is ready, and reads that she has no time; somebody asks for friendship; her clan talks; the cup calls; her line is dead for a moment; the partner leaves,
    /// and calls her again. The last one is what she reads when she is home.
    /// </summary>
    [Fact]
    public void Whatever_comes_finds_the_player_wherever_he_is()
    {
        (ann, bob, cleo) = (land.Welcome("ann"), land.Welcome("bob"), land.Welcome("cleo"));
        var id = Land.IdOf(ann);
        foreach (var (friend, answer) in new[] { (cleo, "no"), (bob, "yes") })
        {
            friend.Do(() => FriendsManager.AddFriend(id));
            land.Run(2);
            land.Press(ann, answer);
        }
        ann.Do(() => SoundManager.Open(new Dictionary<string, SoundClip[]>()));
        land.Run(1);
        Assert.Equal("""
                     ready  friend clan   cup    line   leaves calls  home
            town     waits  box    number box    same   box    box
            choosing told   later  number box    same   later  busy   friend partner
            bots     told   later  number box    same   later  busy   cup friend partner
            result   told   later  number box    same   later  busy   cards friend partner
            battle   told   later  number box    same   later  busy   friend partner
            lesson   told   later  number box    same   later  busy   friend partner
            waiting  -      later  number box    same   -      busy   friend
            room     told   later  number box    same   later  busy   friend partner
            match    told   later  number box    same   later  busy   friend partner
            watching told   later  number box    same   later  busy   friend partner
            """, string.Join('\n',
            [
                Row("", ["ready", "friend", "clan", "cup", "line", "leaves", "calls", "home"]),
                Visit("town", () => { }),
                Visit("choosing", () => ann.Do(() => GuiOrganize.instance!.Play(GameModeType.singlePlayer))),
                Visit("bots", FightBots, missesCup: true),
                Visit("result", () =>
                {
                    FightBots();
                    Land.Win(ann, ann);
                    Await("continue");
                }),
                Visit("battle", () =>
                {
                    ann.Do(ChooseGamePanel.AutoBattlerGame);
                    Await("home");
                }),
                Visit("lesson", () =>
                {
                    ann.Do(() =>
                    {
                        LevelOne.Register();
                        TrainingPorgressPanel.Begin(1);
                    });
                    Await("open menu");
                }),
                Visit("waiting", () =>
                {
                    ann.Do(() =>
                    {
                        GameVars.wBots = false; // it takes ten people then, and she waits long enough
                        GuiOrganize.instance!.Play(GameModeType.casual);
                    });
                    land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.Standing.isAwaited));
                }, isInRoom: true, isAlone: true),
                Visit("room", () => OpenRoom(ann, "Evening"), isInRoom: true),
                Visit("match", () =>
                {
                    OpenRoom(ann, "Evening");
                    land.Press(ann, "start", "yes");
                    land.RunUntil(() => Land.Fights(ann));
                }, isInRoom: true),
                Visit("watching", () =>
                {
                    OpenRoom(cleo, "Morning");
                    land.Press(cleo, "start", "yes");
                    land.RunUntil(() => Land.Fights(cleo));
                    ann.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: true));
                    land.Press(ann, "go to Morning");
                    land.RunUntil(() => ann.Ask(() => GameVars.heroesList.Count == 10));
                }, isInRoom: true),
            ]));
    }

    /// <summary>No lobby has found it for him, and yet he has no time.</summary>
    [Fact]
    public void Whoever_answers_a_first_match_is_asked_nothing_else()
    {
        (ann, bob) = (land.Welcome("ann", games: 0), land.Welcome("bob"));
        var id = Land.IdOf(ann);
        land.Press(ann, "play", "casual");
        Await("cancel");
        bob.Do(() => FriendsManager.AddFriend(id));
        land.Run(1);
        Assert.False(Shows(ann, "friend"));
        Await("decline");
        land.Run(1);
        Assert.False(Shows(ann, "friend"));
        land.Press(ann, "decline");
        land.Run(2);
        Assert.True(Shows(ann, "friend"));
    }

    void Await(string button) => land.RunUntil(() => ann.Ask(() => Land.Sees(button)));

    void FightBots()
    {
        ann.Do(() => GuiOrganize.instance!.Play(GameModeType.singlePlayer));
        land.Press(ann, "lock");
        land.RunUntil(() => Land.Fights(ann));
    }

    void OpenRoom(Peer player, string name)
    {
        player.Do(() => GuiOrganize.instance!.JoinRoomPanelUI.Open(watches: false));
        land.Press(player, "rooms_open", "room name");
        player.Do(() => new Script().Type(name));
        land.Press(player, "open room");
        land.RunUntil(() => player.Ask(() => Land.Sees("start")));
    }

    /// <summary>All that she meets in one place, and on her way home.</summary>
    /// <param name="isInRoom">Nobody comes on the cup's list from there, so she puts herself on it before.</param>
    string Visit(string name, Action go, bool isInRoom = false, bool isAlone = false, bool missesCup = false)
    {
        List<string> met = [];
        var (own, other) = (Land.IdOf(ann), Land.IdOf(cleo));
        ann.Do(() => Settings.ChooseAll(-20)); // each switch the other way round than before
        if (!isAlone)
        {
            Call();
            land.Press(ann, "yes");
            land.Run(1);
        }
        if (isInRoom)
            Apply();
        go();
        if (!isInRoom)
            Apply();
        var place = Place();
        if (!isAlone)
            bob.Do(() => ClientNetworkManagerNew.Instance!.SetReady(true));
        land.Run(2);
        met.Add(isAlone ? "-" : Place() != place ? "is torn out" : this.Read(bob, "busy") is null ? "waits" : "told");

        land.Services.Do(() => World.Only<Lobby>()!.Find(own)!.Peer!.answerFriendRequestNotification(other));
        land.Run(1);
        met.Add(Read("friend") ?? "later");

        var heard = ann.Ask(() => ClientNetworkManagerNew.Instance!.LinesHeard);
        land.Services.Do(() => World.Only<Lobby>()!.Find(own)!.Peer!.globalChat("Global", "", "Is anybody there?", other, "Cleo"));
        land.Run(0.1);
        var unread = ann.Ask(() => LobbyChatUI.instance!.Unread);
        land.Services.Do(() => World.Only<Lobby>()!.Find(own)!.Peer!.globalChat("Clan", "", "Are you there?", other, "Cleo"));
        land.Run(0.5);
        Assert.True(ann.Ask(() => ClientNetworkManagerNew.Instance!.LinesHeard) == heard + 2, $"{name}: her program doesn't count each line that it is told, and the lobby tells her old ones again when her line was dead. Count it, whether she reads it or not");
        met.Add(ann.Ask(() => LobbyChatUI.instance!.Unread) == unread + 1 ? "number" : "lost");

        land.RunUntil(() => ann.Ask(() => Land.Sees("reject")), within: 200);
        met.Add("box");
        if (missesCup)
            land.Run(31);
        else
            land.Press(ann, "reject");
        land.Run(0.5);

        LookAway(name);
        land.Cut(ann);
        land.Run(6);
        land.Mend(ann);
        land.Run(5);
        var status = land.Services.Ask(() => World.Only<Lobby>()!.Find(own)!.Status);
        met.Add(Place() != place ? "is torn out" : status == ann.Ask(() => ClientNetworkManagerNew.Instance!.PlayerStatus) ? "same" : $"{status}");

        if (!isAlone)
            bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.CancelSearchForFriend());
        land.Run(1);
        met.Add(isAlone ? "-" : Read("partner") ?? "later");

        Call();
        met.Add(Read("call") ?? (bob.Ask(() => MessageBox.message) == bob.Ask(() => Localization.Localize(texts["partner"])) ? "busy" : "lost"));
        land.Run(1);
        this.Read(bob, "partner");

        if (ann.Ask(() => Land.Sees("leave choice")))
            land.Press(ann, "leave choice", "yes");
        else if (name == "battle")
            ann.Do(() => GameManager4AutoBattler.Instance!.HomeButton());
        else if (ann.Ask(() => GameManager.Instance.OrNull() is not null))
            ann.Do(() => GameManager.Instance!.HomeButton());
        else if (name == "result")
            ann.Do(() => ClientNetworkManagerNew.Instance!.LoadPreGame());
        land.RunUntil(() => Place().EndsWith("Town", StringComparison.Ordinal));
        land.Run(2);
        List<string> news = [];
        while (ann.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }))
        {
            var known = texts.Keys.FirstOrDefault(IsOpen);
            Assert.True(known is not null, $"{name}: she is home{Land.BoxBefore(ann)}. If it belongs there, give it a name in \"{nameof(texts)}\", and a place in the table.");
            news.Add(known);
        }
        met.Add(string.Join(' ', news.Order()));
        land.ComeHome(ann);
        return Row(name, met);

        bool IsOpen(string text) => Shows(ann, text) && Read(text) is not null;
        string Place() => ann.Ask(() => $"{Scenes.Current} {ClientNetworkManagerNew.Instance!.At}");
        string? Read(string text) => this.Read(ann, text);
    }

    /// <summary>At another window, for a moment.</summary>
    void LookAway(string place)
    {
        var (chosen, given) = (ann.Ask(Settings.Chosen), ann.Ask(Given));
        ann.Do(() => Application.IsFocused = false);
        land.Run(0.2);
        var away = ann.Ask(Settings.Chosen);
        ann.Do(() => Application.IsFocused = true);
        land.Run(1); // it may come back gently
        Found.Nothing(
        [
            .. away.Except(chosen).Select(one => $"{place}: while she looks at another window there is {one}, and if the game ends then, that is what she has chosen. Settings are hers: change what goes by them"),
            .. ann.Ask(Given).Except(given).Select(one => $"{place}: she has looked at another window, and now there is {one}, not what it was. She may have chosen something else than others: SavedPreferences tell"),
        ]);
    }

    /// <summary>How loud it is, but for what a match's music and announcer change, and what the picture is like.</summary>
    static string[] Given() =>
    [
        .. typeof(Mixers).GetFields().Where(one => one.Name is not ("Battle" or "Calm" or "Fight" or "LastMinutes")).Select(one => $"Mixers.{one.Name} {((Mixer)one.GetValue(null)!).Level} dB"),
        .. typeof(Display).GetProperties().Where(one => one.CanWrite).Select(one => $"Display.{one.Name} {one.GetValue(null)}"),
    ];

    void Apply()
    {
        ann.Do(() => TournamentMode.instance!.SendTournamentRequest());
        land.Run(0.5);
    }

    void Call()
    {
        var own = Land.IdOf(ann);
        bob.Do(() => ClientNetworkManagerNew.Instance!.Duo.AddPlayerForDuo(new(PlayersOnlineManager.Instance!.FindPlayerByID(own)!)));
        land.Run(1);
    }

    static readonly Dictionary<string, string> texts = new()
    {
        ["friend"] = "friend_request_title", ["call"] = "incoming_invite_title", ["partner"] = "duo_declined_msg", ["cup"] = "cup_missed",
        ["busy"] = "partner_busy", ["cards"] = "report_taken",
    };

    static bool Shows(Peer who, string text) => who.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }
        && $"{MessageBox.title} {MessageBox.message}".Contains(Localization.Localize(texts[text])));

    /// <summary>Whether this lies open. Then it is closed.</summary>
    string? Read(Peer who, string text)
    {
        if (!Shows(who, text))
            return null;
        land.Run(1);
        land.Press(who, who.Ask(() => MessageBox.IsAsking) ? "no" : "ok");
        land.Run(0.5);
        return "box";
    }
}
