using System.Reflection;
using System.Text;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a player's program makes of the services' answers: what it remembers then, and what each page of the town tells of them.</summary>
public sealed class ToldTests : InWorld
{
    /// <summary>Something is asked whose answer isn't kept yet. What comes after it may go by that.</summary>
    static bool isAwaited;

    [Fact, Provokes("There is no scene PreGameCity")]
    public void Each_answer_is_taken_in()
    {
        List<(string Of, string Line)> told = [];
        var wire = new Wire();
        var run = wire.Run;
        wire.Add("player", () => { }).Do(() =>
        {
            Documents.Add();
            Ledger.Add();
            LoadVars.loadVars();
            PictureBook.Open();
            Preferences.Clear();
            List<string> asked = [];
            PHPCommunicator.StandIn = (request, fields) =>
            {
                asked.Add(string.Join(' ', fields.Where(field => field.Key is not ("deal" or Sum.Field or "RequestName" or "id" or "deviceID")).Select(field => $"{field.Key}={field.Value}").Prepend($"asks {request}")));
                var answer = request == LogIn.Name ? $"{new Json { ["player_data"] = LogInRecord() }}" : Ledger.Answer(request);
                isAwaited |= answer is null;
                return answer;
            };
            Clock.Utc = new(2026, 1, 19, 11, 30, 0, DateTimeKind.Utc); // half an hour behind the services
            var client = ClientNetworkManagerNew.Make();
            GameVars.allJsons = "{}"; // nothing is awaited from there
            (GameVars.BASE_URL, Http.IsPrompt) = ("http://localhost:1/", true); // nobody answers there, and that at once
            var account = AccountUserLoginData.Instance;
            var before = Memory.Now();
            client.login();
            World.Run(1);
            Tell("Log-in", asked.Concat(Memory.Changes(before, Memory.Now())));

            var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
            new SceneObject("buildings").Add(new CityConstructor());
            World.Run(1);
            Tell("Square", Memory.News([], Memory.Words()));
            foreach (var type in typeof(HubPage).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(HubPage)) && !type.IsAbstract && type.GetConstructor([]) is not null).OrderBy(type => type.Name, StringComparer.Ordinal))
            {
                hub.restartUI();
                World.Run(0.1);
                asked.Clear();
                before = Memory.Now();
                var words = Memory.Words();
                typeof(GuiOrganize).GetMethod(nameof(GuiOrganize.Open))!.MakeGenericMethod(type).Invoke(null, null);
                World.Run(0.5);
                Tell(type.Name, asked.Concat(Memory.Changes(before, Memory.Now())).Concat(Memory.News(words, Memory.Words())));
            }

            // What others hear of him.
            List<string> said = [];
            Link.Host(Lobby.Port).Hears = _ => false;
            (client.lobbyCommunicator.lobbyIP, client.lobbyCommunicator.customLobby) = ("localhost", true);
            Link.Saying += (_, message, values) => said.AddRange(values.SelectMany(value => value is Array list ? list.Cast<object?>() : [value]).Index().Select(value => $"{message} {value.Index}: {value.Item}"));
            client.connectToLobby();
            run(0.3);
            client.sendExtraInfoForDuo(3);
            Tell("The lobby", said);
            var seat = ClientNetworkManagerNew.createMyPlayerInfo();
            Tell("His room", typeof(PlayerInfo).GetFields().Select(field => $"{field.Name} {field.GetValue(seat)}"));

            account.Object.DestroyNow();
            account = AccountUserLoginData.Instance;
            before = Memory.Now();
            account.ParseNotifsRefresh(Ledger.Answer(ReadPlayer.Name)!);
            Tell("After a box", Memory.Changes(before, Memory.Now()));
        });
        Ledger.Compare("Told", told, nameof(ToldTests));

        // When it asks for the lobby's ping has nothing to do with the page.
        void Tell(string of, IEnumerable<string> lines) => told.AddRange(isAwaited ? [(of, Ledger.Later)] : lines.Where(line => !line.StartsWith(nameof(PingLobbyUtil))).Select(line => (of, line)));

        static Json LogInRecord()
        {
            var record = Json.Parse(Ledger.Answer(ReadPlayer.Name));
            record["token"] = "token";
            return record;
        }
    }

    /// <summary>Whatever the services' status is, exactly one of the callers' functions hears of it, and the player reads what he can do.</summary>
    [Fact]
    public void Each_status_means_its_own_thing()
    {
        Documents.Add();
        LoadVars.loadVars();
        _ = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        AccountUserLoginData.Instance.offlineMode = false;
        World.Run(0.5);
        var take = typeof(PHPCommunicator).Assembly.GetType("Ruckus.Game.BackendAnswers")!.GetMethod("Take", BindingFlags.Static | BindingFlags.NonPublic)!;
        List<(string Status, string Line)> told = [];
        foreach (var (status, text) in (IEnumerable<(int, string)>)[(200, "fine"), (200, "<html>"), (0, ""), (502, ""), (500, ""), (AnswerStatus.Unauthorized, ""), (AnswerStatus.Outdated, ""), (AnswerStatus.Refused, "no reason"),
            .. Enum.GetValues<Reason>().Select(reason => (AnswerStatus.Refused, $$$"""{"error":{"code":{{{(int)reason}}}}}"""))])
            foreach (var ways in ((string[])["plainly", "with a renewal", "quietly", "reading"]).ToLookup(way => Outcome(way, status, text)))
                told.Add(($"{status} {text}".TrimEnd(), $"{string.Join(", ", ways.Count() == 4 ? ["always"] : ways)}: {ways.Key}"));
        Ledger.Compare("Statuses", told, nameof(ToldTests));

        string Outcome(string way, int status, string text)
        {
            List<string> heard = [];
            var words = Memory.Words();
            var call = new HttpCall { Address = "http://localhost/" };
            typeof(HttpCall).GetProperty(nameof(call.Status))!.SetValue(call, status);
            typeof(HttpCall).GetProperty(nameof(call.Body))!.SetValue(call, Encoding.UTF8.GetBytes(text));
            take.Invoke(null, [call, (string answer) => heard.Add($"done {answer}"), (string answer, long code) => heard.Add($"failed {code}"),
                way == "with a renewal" ? () => heard.Add("renewed") : null, way == "quietly", way == "reading"]);
            World.Run(0.1);
            heard.AddRange(Memory.Words().Except(words));
            Memory.Box()?.AnswerYES();
            World.Run(0.5);
            return string.Join(" | ", heard);
        }
    }
}
