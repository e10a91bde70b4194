using System.Reflection;
using System.Text;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a player's program asks for as it logs in, what others hear of him then, and what he reads when the services refuse.</summary>
public sealed class ToldTests : InWorld
{
    /// <summary>No two figures of his account are the same, so that none can stand in another's place.</summary>
    [Fact, Provokes("There is no scene PreGameCity")]
    public void Others_hear_of_him_what_is_so()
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
                return request == LogIn.Name ? $"{new Json { ["player_data"] = LogInRecord() }}" : Ledger.Answer(request);
            };
            Clock.Utc = new(2026, 1, 19, 11, 30, 0, DateTimeKind.Utc); // half an hour behind the services
            var client = ClientNetworkManagerNew.Make();
            GameVars.allJsons = "{}"; // nothing is awaited from there
            (GameVars.BASE_URL, Http.IsPrompt) = ("http://localhost:1/", true); // nobody answers there, and that at once
            client.login();
            World.Run(1);
            Tell("Log-in", asked);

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
        });
        Ledger.Compare("Told", told, nameof(ToldTests));

        void Tell(string of, IEnumerable<string> lines) => told.AddRange(lines.Select(line => (of, line)));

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
        List<(string Status, string Line)> told = [];
        new Wire().Add("player", () =>
        {
            Documents.Add();
            Ledger.AddKeys();
            LoadVars.loadVars();
            _ = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
            AccountUserLoginData.Instance.offlineMode = false;
            World.Run(0.5);
            foreach (var (status, text) in (IEnumerable<(int, string)>)[(200, "fine"), (200, "<html>"), (0, ""), (502, ""), (500, ""), (AnswerStatus.Unauthorized, ""), (AnswerStatus.Outdated, ""), (AnswerStatus.Refused, "no reason"),
                .. Enum.GetValues<Reason>().Select(reason => (AnswerStatus.Refused, $$$"""{"error":{"code":{{{(int)reason}}}}}"""))])
                foreach (var ways in ((string[])["plainly", "with a renewal", "quietly", "reading"]).ToLookup(way => Outcome(way, status, text)))
                    told.Add(($"{status} {text}".TrimEnd(), $"{string.Join(", ", ways.Count() == 4 ? ["always"] : ways)}: {ways.Key}"));
        });
        Ledger.Compare("Statuses", told, nameof(ToldTests));

        static string Outcome(string way, int status, string text)
        {
            List<string> heard = [];
            var words = Shown.Words();
            var call = new HttpCall { Address = "http://localhost/" };
            typeof(HttpCall).GetProperty(nameof(call.Status))!.SetValue(call, status);
            typeof(HttpCall).GetProperty(nameof(call.Body))!.SetValue(call, Encoding.UTF8.GetBytes(text));
            typeof(PHPCommunicator).Assembly.GetType("Ruckus.Game.BackendAnswers")!.GetMethod("Take", BindingFlags.Static | BindingFlags.NonPublic)!.Invoke(null, [call, (string answer) => heard.Add($"done {answer}"), (string answer, long code) => heard.Add($"failed {code}"),
                way == "with a renewal" ? () => heard.Add("renewed") : null, way == "quietly", way == "reading"]);
            World.Run(0.1);
            heard.AddRange(Shown.Words().Except(words));
            Shown.Box()?.AnswerYES();
            World.Run(0.5);
            return string.Join(" | ", heard);
        }
    }
}
