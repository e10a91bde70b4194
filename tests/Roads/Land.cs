using System.Reflection;
using Ruckus.App;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests;

/// <summary>
/// All that players meet, on one wire and with one clock: the services with their accounts, the lobby, the rooms that it has started,
/// and whole games, which only have no window. What people would press is pressed.
/// </summary>
sealed class Land : IDisposable
{
    const string operatorKey = "the operator's key";

    readonly Wire wire = new() { MinLatency = 20, MaxLatency = 20 };
    readonly List<Peer> players = [];
    readonly List<(string[] arguments, string secret)> ordered = [];

    /// <param name="settings">What the operator has written.</param>
    internal Land(string settings = "{}")
    {
        var order = (string[] arguments, string secret) => ordered.Add((arguments, secret));
        Services = wire.Add("services", () => Open(settings, order));
    }

    internal Peer Services { get; private set; }

    /// <summary>The services are started anew. Their owner may have changed a document.</summary>
    internal void Restart(string file = "", string document = "")
    {
        var order = (string[] arguments, string secret) => ordered.Add((arguments, secret));
        var (port, rooms) = (Services.Ask(() => new Uri(web.Address).Port), Rooms.Count);
        Dispose();
        Services.Do(World.Reset);
        Run(1);
        Services = wire.Add("services", () => Open("{}", order, port, name => name == file ? document : Documents.Read(name), rooms));
    }

    internal List<Peer> Rooms { get; } = [];

    static Backend backend = null!;
    static Web web = null!;
    static Store store = null!;

    /// <summary>The accounts' own clock goes with the wire.</summary>
    sealed class WorldTime : TimeProvider
    {
        internal static DateTimeOffset Begin = new(2026, 1, 5, 16, 13, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Begin.AddSeconds(Clock.Now);
    }

    /// <summary>Moves it on: who applies for the cup now is called in so many seconds.</summary>
    internal void LetCupCall(double after) => Services.Do(() => WorldTime.Begin = new DateTimeOffset(2026, 1, 5, 16, 16, 0, TimeSpan.Zero).AddSeconds(-after - Clock.Now));

    /// <summary>Whoever asks the accounts has his answer at once: the world is faster than they are.</summary>
    class Prompt : DispatchProxy
    {
        internal IBackend Asked = null!;

        protected override object? Invoke(MethodInfo? method, object?[]? values)
        {
            var answer = method!.Invoke(Asked, values);
            (answer as Task)?.Wait();
            return answer;
        }
    }

    /// <summary>Each match brings cards, and further ones cost more and more: now and then it would be only gold, of which players read something else.</summary>
    static string WithCards(string file, string document)
    {
        if (file != "league_decks.json")
            return document;
        var leagues = Json.Parse(document);
        foreach (var league in leagues["leagues"])
            foreach (var match in (string[])["battle1Deck", "battle2Deck", "battle3Deck"])
                (league[match]["uniqueItems"], league[match]["commonCards"], league[match]["redraw"]) = (6, 6, Json.Array(1, 2, 3, 4, 5));
        return leagues.ToString();
    }

    static void Open(string settings, Action<string[], string> order, int port = 0, Func<string, string>? documents = null, int rooms = 0)
    {
        Documents.Add();
        handles.Clear();
        handles.AddRange(Enumerable.Range(0, rooms).Select(_ => new RoomHandle())); // nobody hears those from before
        var place = Files.PathOf("services.db");
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        backend = Backend.Open(new ServiceSettings
        {
            Store = place, Port = port, LobbyPort = Lobby.Port, Version = GameVars.version, Time = new WorldTime(), Documents = name => WithCards(name, (documents ?? Documents.Read)(name)),
            IsDecent = RestrictParameters.IsDecent, Masked = RestrictParameters.Spoken, IsForThisMachine = true,
        }.With(Json.Parse(settings))).Result;
        web = Web.Start(backend).Result;
        store = Store.Open(place).Result;
        var prompt = DispatchProxy.Create<IBackend, Prompt>();
        ((Prompt)(object)prompt).Asked = new LobbyBackend(backend);
        Lobby.Open(prompt, operatorKey);
        port = 20000 + rooms;
        new SceneObject("starter").Add(new RoomStarter
        {
            Host = "localhost", Port = Lobby.Port, OperatorKey = operatorKey, Most = 20, FreePort = () => ++port,
            Start = (arguments, secret) =>
            {
                order(arguments, secret);
                handles.Add(new());
                return handles[^1];
            },
        });
    }

    /// <summary>In the order of <see cref="Rooms"/>.</summary>
    static readonly List<RoomHandle> handles = [];

    sealed class RoomHandle : IRoomProcess
    {
        public bool HasEnded { get; private set; }
        public void Tell(string line) => HasEnded |= line == "stop";
        public void Kill() => HasEnded = true;
    }

    /// <summary>Somebody comes back who has played so many matches, and so many today, and knows the lessons. Until the third one a hero is promised to him.</summary>
    internal Peer Welcome(string name, int games = 5, int today = 0)
    {
        var player = Begin(name);
        RunUntil(() => IdOf(player) > 0); // he has an account: what newcomers meet in the town isn't for him
        var account = IdOf(player);
        Services.Do(() => store.Change(account, known => 
            (known.Games, known.Today.Matches, known.FreeHero, known.TutorialSkipped, known.IsRegistered, known.LastPlayed) =
                (games, today, games < 3 ? "thief" : "", true, true, default)).Wait());
        player.Do(World.Reset);
        return Enter(name);
    }

    /// <summary>He starts it and comes into the town.</summary>
    internal Peer Enter(string name)
    {
        var player = Begin(name);
        ComeHome(player);
        return player;
    }

    /// <summary>He goes on until he is in the town: takes what a match has brought, and closes what greets him there.</summary>
    /// <param name="toMap">Only as far as the adventure's map.</param>
    /// <param name="reads">Only until he reads this text.</param>
    internal void ComeHome(Peer player, bool toMap = false, string? reads = null)
    {
        for (var (quiet, turns) = (0, 0); quiet < 3; turns++)
        {
            Assert.True(turns < 60, $"{player.Name} doesn't come home{BoxBefore(player)}. If players shall meet that on their way, so does the test: land.Reads(player, KEY) for a box, or a further name in Land.ways for a button.\n{Tell(player)}");
            if (reads is not null && Reads(player, reads))
                return;
            var (isHome, next) = player.Ask(() => (Scenes.Current == Title.Name && Sees(toMap ? "back" : "battle"), ways.FirstOrDefault(Sees) ?? ""));
            if (isHome && toMap)
                return;
            quiet = isHome && next == "" ? quiet + 1 : 0;
            if (next != "")
                Press(player, next);
            else if (!isHome)
                player.Do(() => ClickCard(turns));
            Run(0.5);
        }
    }

    /// <param name="key">Of a text that can be seen.</param>
    internal static bool Reads(Peer player, string key) => player.Ask(() =>
    {
        var text = Localization.Localize(key);
        return World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).Any(label => label.Text == text && label.IsSeen);
    });

    /// <summary>Buttons that lead on, what lies in front of the others first.</summary>
    static readonly string[] ways = ["story on", "go on", "continue", "close", "back"];

    /// <summary>What a match has brought lies face down. The first click opens its box.</summary>
    static void ClickCard(int number)
    {
        Element[] cards = [.. World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>()).Where(one => one.GetType().Name == "Pregame3DCard")];
        if (cards.Length == 0)
            return;
        var card = cards[number % cards.Length];
        var at = card.ToScreen(card.Area.Centre);
        new Script().Then(() => Input.Move(0, at)).Wait(0.1f).Then(() => Input.Press(0, at)).Wait(0.1f).Then(() => Input.Release(0, at));
    }

    /// <summary>His hero stands in the arena, and obeys him.</summary>
    internal static bool Fights(Peer player) => player.Ask(() => GameManager.Instance.OrNull() is { playerHeroInfo: not null } && !GameVars.GameBlocked);

    /// <summary>The town hall of the other side falls.</summary>
    /// <param name="match">The room that decides it, or the game of somebody who plays alone.</param>
    internal static void Win(Peer match, Peer who)
    {
        var player = IdOf(who);
        match.Do(() => FellHall(player));
    }

    /// <summary>The sides whose bots play better than usual: only against friends who have searched together, or who have been winning.</summary>
    internal static string Favoured(Peer room) => room.Ask(() => string.Join(' ', ((GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
        .Where(team => DuoBotCalculator.StrongerBotsEnabled(team, isBot: true)
            || BalanceIndexCalculator.CalculateBalanceForTeam(GameVars.playersList, team) > 0)));

    /// <summary>The room in which he plays.</summary>
    internal Peer RoomOf(Peer player)
    {
        var id = IdOf(player);
        return Rooms.Last(room => room.Ask(() => GameVars.playersList.Exists(one => one.playerID == id)));
    }

    /// <summary>He has as many friends as anybody can have.</summary>
    internal void FillFriends(Peer player)
    {
        var id = IdOf(player);
        Services.Do(() => store.Change(id, account => account.Friends = [.. Enumerable.Range(900_000, 200)]).Wait());
    }

    internal void GiveTrophies(Peer player, int count)
    {
        var id = IdOf(player);
        Services.Do(() => store.Change(id, account => account.LeaguePoints = count).Wait());
    }

    /// <summary>As the services know it.</summary>
    internal (int Hard, int Soft) PurseOf(Peer player)
    {
        var (id, purse) = (IdOf(player), (0, 0));
        Services.Do(() => store.Change(id, account => purse = (account[Currency.Hard], account[Currency.Soft])).Wait());
        return purse;
    }

    internal static int IdOf(Peer player) => player.Ask(() => AccountUserLoginData.Instance.playerID);

    internal static void FellHall(int player, bool isOwn = false)
    {
        foreach (var hero in GameVars.heroesList)
            hero.statsData.Kills = 1; // who has done nothing is paid nothing
        var own = GameVars.playersList.Find(one => one.playerID == player)!.gameTeam;
        var hall = ArenaMap.GetMainBase(own == GameVars.GameTeam.TeamA == isOwn ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB)!;
        hall.invulnerable = false;
        hall.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    /// <summary>Two of his own side's.</summary>
    internal static void FellTowers(int player)
    {
        var own = GameVars.playersList.Find(one => one.playerID == player)!.gameTeam;
        foreach (var tower in ArenaMap.GetTowers().Where(one => one.gameTeam == own).Take(2))
        {
            tower.invulnerable = false;
            tower.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        }
    }

    /// <summary>The hall has fallen: the outcome, what it has brought, and home.</summary>
    internal void ReadResult(Peer player, bool isWon = true)
    {
        RunUntil(() => player.Ask(() => Scenes.Current == Title.Result && Sees("continue")), within: 30);
        Assert.Equal((isWon, true), player.Ask(() => (MatchResult.Last.IsWon, MatchRewards.Last is not null)));
        ComeHome(player);
    }

    /// <summary>How many matches the services know of this player, and how the last one ended.</summary>
    internal (int, string) Past(Peer player)
    {
        var (id, games, last) = (IdOf(player), 0, "");
        Services.Do(() => store.Change(id, account => (games, last) = (account.Games, account.Results.LastOrDefault() ?? "")).Wait());
        return (games, last);
    }

    /// <summary>What the last cup has paid him for: 4 for the victory.</summary>
    internal int PlaceInCup(Peer player)
    {
        var (id, step) = (IdOf(player), 0);
        Services.Do(() => store.Change(id, account => step = account.Bracket?.Step ?? 0).Wait());
        return step;
    }

    /// <summary>A box with this text comes up, and is closed.</summary>
    internal void Reads(Peer player, string text, double within = 30)
    {
        RunUntil(() => player.Ask(() => MessageBox.instance.OrNull() is { IsActive: true }), within);
        Assert.Equal(player.Ask(() => Localization.Localize(text)), player.Ask(() => MessageBox.message));
        Run(1);
        Press(player, "ok");
    }

    /// <summary>His line is dead, to everybody.</summary>
    internal void Cut(Peer player)
    {
        wire.Cut.Add(player.Name);
        player.Do(() => PHPCommunicator.StandIn = (_, _) => null);
    }

    internal void Mend(Peer player)
    {
        wire.Cut.Remove(player.Name);
        player.Do(() => PHPCommunicator.StandIn = null);
    }

    /// <summary>His machine sleeps for so many seconds. He himself notices nothing of it but what has changed when it wakes.</summary>
    internal void Sleep(Peer player, double seconds)
    {
        wire.Asleep.Add(player.Name);
        Run(seconds);
        wire.Asleep.Remove(player.Name);
        player.Do(() => Clock.Utc = Clock.Utc.AddSeconds(seconds));
    }

    /// <summary>His program ends without a word to anybody.</summary>
    internal void Kill(Peer player)
    {
        Cut(player);
        player.Do(World.Reset);
        Run(0.1);
        Mend(player);
    }

    internal static bool Sees(string name) => AllButtons.Any(one => one.Name == name && one.IsSeen);

    static IEnumerable<Button> Buttons => AllButtons.Where(one => one.IsSeen);
    static IEnumerable<Button> AllButtons => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>());

    /// <summary>Somebody starts the game.</summary>
    internal Peer Begin(string name)
    {
        var address = Services.Ask(() => web.Address);
        if (players.Find(one => one.Name == name && one.Ask(() => World.Roots.Count == 0)) is { } last)
            wire.End(last);
        var player = wire.Add(name, () =>
        {
            Prepare();
            BattleScene.Register();
            if (!Scenes.Names.Contains(Title.Name))
                Title.Register(); // this copy of the game may have served another test
            Start.Register(() => Task.FromResult<Uri?>(new(address)));
            Scenes.Load(Start.Name);
        });
        players.RemoveAll(one => one.Name == name);
        players.Add(player);
        return player;
    }

    static Script? hand;

    /// <summary>Presses these one after the other, each as soon as it can be seen.</summary>
    internal void Press(Peer who, params string[] names)
    {
        foreach (var name in names)
        {
            var scene = who.Ask(() => Scenes.Current);
            who.Do(() => hand = new Script().Await(name).Wait(0.1f).Click(name));
            RunUntil(() => who.Ask(() => hand!.IsDone || Scenes.Current != scene));
        }
    }

    static void Prepare()
    {
        Http.IsPrompt = true;
        Documents.Add();
        LoadVars.loadVars();
        Localization.Open();
        Templates.RegisterForRooms();
        Scenes.Register(Arena3Lanes.Name, Arena3Lanes.Build);
    }

    internal void Run(double seconds)
    {
        for (var end = wire.Now + seconds; wire.Now < end - 1e-6;)
        {
            wire.Run(Clock.StepLength);
            foreach (var (arguments, secret) in ordered)
                Rooms.Add(wire.Add($"room {Rooms.Count + 1}", () =>
                {
                    Prepare();
                    GameVars.wUI = false;
                    GameRoom.Open(new() { Options = RoomOptions.Read(["room", .. arguments]), Pass = RoomPass.Read(secret) });
                }));
            ordered.Clear();
            // Its process would end here. All that is left to it is to say good-bye.
            foreach (var (number, room) in Rooms.Index())
            {
                var hasEnded = room.Ask(() =>
                {
                    if (MatchRoom.Here is not { HasEnded: true } ended)
                        return false;
                    foreach (var root in World.Roots.ToArray())
                        if (root != ended.Object)
                            root.Destroy();
                    World.EndFrame();
                    return true;
                });
                if (hasEnded)
                    Services.Do(() => handles[number].Kill());
            }
        }
    }

    internal void RunUntil(Func<bool> holds, double within = 60)
    {
        for (var end = wire.Now + within; !holds(); Run(Clock.StepLength))
            if (wire.Now > end)
                Assert.Fail($"Still not so after {within} seconds{string.Concat(players.Select(BoxBefore))}.\n{string.Join('\n', players.Select(Tell))}");
    }

    /// <summary>What he has to answer before he can do anything else, by its text; or nothing.</summary>
    internal static string BoxBefore(Peer player) =>
        player.Ask(() => MessageBox.instance.OrNull() is { IsActive: true } ? $"\"{MessageBox.title}: {MessageBox.message}\"" : "") is { Length: > 0 } text
            ? $"; before {player.Name} lies the box {text.ReplaceLineEndings(" ")}" : "";

    /// <summary>Where somebody is, what he reads there, what he could press, and what his game has said last.</summary>
    internal static string Tell(Peer player) => player.Name + ": " + player.Ask(() => $"{Scenes.Current}, \"{MessageBox.message}\", "
        + string.Join(" ", Buttons.Select(one => one.Name != "" ? one.Name : $"'{one.Text}'"))) + "\n" + string.Join('\n', player.Logged.TakeLast(12));

    public void Dispose() => Services.Do(() =>
    {
        web.DisposeAsync().AsTask().Wait();
        store.DisposeAsync().AsTask().Wait();
        backend.DisposeAsync().AsTask().Wait();
    });
}
