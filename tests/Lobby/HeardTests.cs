using System.Linq.Expressions;
using System.Net;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What each message of the lobby does in a player's program and in a room: what it answers and asks then, whom it tells, and what is read and heard there.
/// Two values that have changed places on their way are seen nowhere else.
/// </summary>
public sealed class HeardTests : InWorld
{
    /// <summary>All else goes by these, and a whole log-in follows.</summary>
    static readonly string[] documents = [nameof(ToClient.loadConfigResponse), nameof(ToClient.loadAllJsonsResponse), nameof(ToClient.loadVarsResponse)];

    /// <summary>Where he is when the message comes.</summary>
    static readonly string[] places = ["in town", "in a pair", "in the arena"];
    const string room = "in a room";

    [Fact, Provokes("Broken JSON")]
    public void Each_message_does_its_own_thing()
    {
        List<(string Message, string Line)> told = [];
        List<string> interrupts = [];
        var wire = new Wire();
        var run = wire.Run;
        var player = wire.Add("player", () =>
        {
            Documents.Add();
            Ledger.Add();
            Ledger.AddKeys();
            LoadVars.loadVars();
            PictureBook.Open();
            BitStreamCodecHelper.BitStreamCodecInit();
            SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 1, () => [])]));
        });
        player.Do(() =>
        {
            var ear = new Ear(run);
            foreach (var message in Of(typeof(ToClient)).Where(one => !documents.Contains(one.Name)))
                told.AddRange(ear.Hear(message, places));
            foreach (var message in Of(typeof(ToRoom)))
                told.AddRange(ear.Hear(message, room));
            interrupts.AddRange(ear.Interrupts);
        });
        Found.Nothing(interrupts.Concat(player.Logged.Where(IsFault).Select(line => line.Split('\n')[0]).Distinct()));
        Ledger.Compare("Heard", told, nameof(HeardTests));

        // A sample of a text is no document.
        static bool IsFault(string line) => line.Contains("nobody listens") || line.StartsWith("Exception") && !line.Contains("Broken JSON");

        static MethodInfo[] Of(Type words) => words.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly);
    }

    /// <summary>A player's program, and a lobby that says whatever it is told to.</summary>
    sealed class Ear
    {
        const int own = 77;

        /// <summary>He has just asked for it himself, or can't go on.</summary>
        static readonly string[] mayInterrupt =
        [
            nameof(ToClient.createGameRoomDuplicateResponse), nameof(ToClient.joinGameRoomResponse), nameof(ToClient.spectateGameRoomResponse),
            nameof(ToClient.tournamentApplicationSuccess), nameof(ToClient.CancelNotAllFriendsMadeIt), nameof(ToClient.DisconnectPlayerFromLobby),
        ];

        internal SortedSet<string> Interrupts { get; } = [];
        static readonly FieldInfo waiting = typeof(Doorbell).GetField("waiting", BindingFlags.Instance | BindingFlags.NonPublic)!;

        readonly Action<double> run;
        readonly List<string> noted = [];
        readonly Dictionary<EventInfo, Delegate> listeners = [];
        readonly Action putBack = Settings.Keep();
        LinkPeer client = null!;
        string said = "";

        internal Ear(Action<double> run)
        {
            this.run = run;
            PHPCommunicator.StandIn = (request, fields) =>
            {
                Note($"asks {request}", fields.Where(field => field.Key is not ("deal" or Sum.Field)).Select(field => $"{field.Key}={field.Value}"));
                return request switch
                {
                    OpenRequests.Name => $"{Json.Array(Records.Write(new InfoRequest { userID = Sample.First, toUserID = own, description = "Asker", requestID = "5", request_type = InfoRequest.Friendship }))}",
                    ReadFriends.Name => $"{Json.Array([.. Enumerable.Range(Sample.First, 40).Select(id => Records.Write(new Friend { playerID = id, isFriend = true, nickName = "Friend" }))])}",
                    _ => null,
                };
            };
            Link.Saying += (_, message, values) =>
            {
                if (message != said && message != nameof(ToLobby.PingLobby))
                    Note($"says {message}", values);
            };
        }

        internal IEnumerable<(string, string)> Hear(MethodInfo message, params string[] places)
        {
            var values = message.GetParameters().Skip(1).ToArray();
            for (var variant = 0; variant < values.Select(value => Sample.Kinds(value.ParameterType)).DefaultIfEmpty(1).Max(); variant++)
            {
                var sample = new Sample(variant);
                object?[] sent = [.. values.Select(value => sample.Of(value.ParameterType, value.Name!))];
                List<(string Place, string Line)> lines = [];
                foreach (var place in places)
                {
                    said = message.Name;
                    Open(place);
                    var (words, sounds) = (Shown.Words(), Sound.Voices.ToArray());
                    noted.Clear();
                    message.Invoke(null, [client, .. sent]);
                    run(0.2);
                    var heard = Sound.Voices.Except(sounds).Select(voice => $"is heard as {voice.Clip.Name}").ToList();
                    if (place == "in the arena" && heard.Count > 0 && !Shown.News(words, Shown.Words()).Any())
                        Interrupts.Add($"{message.Name} {heard[0]} in the midst of his match, and nothing there shows him what it is about. What concerns the town is heard there: ask for At == Whereabouts.Town");
                    if (place == "in the arena" && Shown.Box() is not null && !mayInterrupt.Contains(message.Name))
                        Interrupts.Add($"{message.Name} opens a box over his match, and he can't fight on: client.Bell lets it wait. If he has just asked for it, it stands in mayInterrupt");
                    if (Shown.Box() is { } box && box.Below<Button>().Any(answer => answer is { Name: "yes", IsActiveInScene: true }))
                    {
                        (place == places[0] ? (Action)box.AnswerYES : box.AnswerNO)();
                        run(0.1);
                    }
                    lines.AddRange(noted.Concat(heard).Concat(Shown.News(words, Shown.Words())).Select(line => (place, line)));
                    if (place != "in the arena")
                        continue;
                    // On a bad line, or from somebody who is impatient, it comes once more.
                    message.Invoke(null, [client, .. sent]);
                    run(0.1);
                    if (Doorbell.Instance is { } bell && ((List<Doorbell.Ring>)waiting.GetValue(bell)!).CountBy(ring => (ring.From, ring.Title, ring.Text)).Any(ring => ring.Value > 1))
                        Interrupts.Add($"{message.Name}, said twice during his match, waits for him as two boxes that say the same");
                }
                foreach (var line in lines.Distinct().GroupBy(one => one.Line, one => one.Place))
                    yield return ($"{message.Name} {string.Join(' ', sent.Select(Plain))}".TrimEnd(), line.Count() == places.Length ? line.Key : $"{string.Join(", ", line)}: {line.Key}");
            }
        }

        /// <summary>Each time anew: what one message has left behind says nothing about the next.</summary>
        void Open(string place)
        {
            World.Reset();
            putBack();
            Preferences.Clear();
            var lobby = Link.Host(Lobby.Port);
            lobby.Hears = _ => false;
            lobby.Joined += one => client = one;
            if (place == room)
                GameRoom.Open(new() { Options = new() { Lobby = "localhost" } });
            else
                OpenGame(place);
            run(0.3);
            foreach (var one in World.Roots.Where(one => one.Survives).SelectMany(one => one.Components))
                foreach (var happening in one.GetType().GetEvents())
                    happening.AddEventHandler(one, ListenerOf(happening));
        }

        void OpenGame(string place)
        {
            var game = ClientNetworkManagerNew.Make();
            (game.lobbyCommunicator.lobbyIP, game.lobbyCommunicator.customLobby) = ("localhost", true);
            game.connectToLobby();
            GameVars.allJsons = "{}"; // nothing is awaited from there
            typeof(ClientNetworkManagerNew).GetProperty(nameof(game.HasArrived))!.SetValue(game, true);
            var account = AccountUserLoginData.Instance;
            account.playerID = GameVars.playerID = own;
            (account._clanID, account.requestCount, account.playerHeroList.rotation) = ("Toys", 4, ["grandma"]);
            Clock.Utc = new(2026, 5, 1, 18, 30, 0, DateTimeKind.Utc);
            Scenes.Register(GameVars.SCENE_GAME, () => { });
            new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = mode => Note("plays", [mode]) });
            run(0.2);
            game.Friends.readFriends(); // whoever a message speaks of is one
            // He has asked for all that he can be told.
            game.getLobbyTime(time => Note("is answered", [time]));
            game.LoadCheckForCards(cards => Note("is answered", [cards]));
            game.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
            if (said != nameof(ToClient.PlayerConnected)) // who comes hasn't been there
                client.PlayerConnected((LobbyPlayerInfo)new Sample(0).Of(typeof(LobbyPlayerInfo), ""));
            client.getListOfAvailableGameRoomsResponse([$"{Sample.Room.Address}"], [Sample.Room.Port], ["Room"], [false], [1], [2], [0]);
            client.SeatTicket(Sample.Room, "old ticket", "");
            if (place == "in a pair")
                client.TellStanding(new() { partner = new() { playerID = Sample.First, heroName = "Friend" }, isTogether = true });
            if (place == "in the arena")
            {
                game.SendRanekedGameRequest(GameModeType.competitive);
                run(1.9);
                new Canvas("match").Children = [new WaitForPlayersUI(() => { }).As(out var waiting), new MessageBox()]; // each match has them
                waiting.SetWaitForOtherPlayers();
                run(0.1);
            }
        }

        Delegate ListenerOf(EventInfo happening)
        {
            if (listeners.TryGetValue(happening, out var known))
                return known;
            var type = happening.EventHandlerType!;
            ParameterExpression[] values = [.. type.GetMethod("Invoke")!.GetParameters().Select(value => Expression.Parameter(value.ParameterType))];
            Action<object?[]> note = told => Note($"raises {happening.Name}", told);
            return listeners[happening] = Expression.Lambda(type, Expression.Invoke(Expression.Constant(note),
                Expression.NewArrayInit(typeof(object), values.Select(value => Expression.Convert(value, typeof(object))))), values).Compile(preferInterpretation: true);
        }

        void Note(string what, IEnumerable<object?> values) => noted.Add(string.Join(' ', values.Select(Plain).Prepend(what)));

        static string Plain(object? value) => value switch
        {
            Array list => $"[{string.Join(' ', list.Cast<object>().Select(Plain))}]",
            LobbyPlayerInfo player => player.heroName,
            PlayerStanding standing => $"{standing.cup}",
            _ => $"{value}",
        };
    }

    /// <summary>Values of which no two are the same.</summary>
    sealed class Sample(int variant)
    {
        internal const int First = 3;
        internal static readonly IPEndPoint Room = (IPEndPoint)new Sample(0).Of(typeof(IPEndPoint), "");

        int next = First - 2;

        /// <summary>How many have to be tried.</summary>
        internal static int Kinds(Type type) => type.IsEnum ? Enum.GetValues(type).Length : type == typeof(bool) ? 2 : type == typeof(PlayerStanding) ? Kinds(typeof(PlayerStanding.InCup)) : 1;

        internal object Of(Type type, string name)
        {
            next += 2;
            if (type == typeof(bool))
                return (variant + next / 2) % 2 > 0;
            if (type == typeof(string[]) && name == "info") // of a partner's hero
                return (string[])[$"{First}", "cop", .. Enumerable.Range(11, 6).Select(number => $"{number}"), "Standby"];
            if (type == typeof(string))
                return name == "addresses" ? $"10.0.0.{next}" : $"{name} {next}";
            if (type == typeof(IPEndPoint))
                return new IPEndPoint(IPAddress.Parse($"10.0.0.{next}"), 7000 + next);
            if (type.IsEnum)
                return Enum.GetValues(type).GetValue((variant + 1) % Kinds(type))!;
            if (type.IsPrimitive)
                return Convert.ChangeType(next, type);
            if (type.GetElementType() is { } part)
            {
                var list = Array.CreateInstance(part, 2);
                for (var place = 0; place < list.Length; place++)
                    list.SetValue(Of(part, name), place);
                return list;
            }
            var whole = Activator.CreateInstance(type)!;
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
                field.SetValue(whole, Of(field.FieldType, field.Name));
            return whole;
        }
    }
}
