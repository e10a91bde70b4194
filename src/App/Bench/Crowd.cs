using System.Diagnostics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>
/// Clients that stand in the hub: each has an account, has signed in at
/// the lobby and asks now and then how far it is. A lost one comes back.
/// </summary>
static class Crowd
{
    /// <summary>New ones in a step, logins at a time, and milliseconds between two steps.</summary>
    const int atOnce = 20, logins = 16, pause = 10;

    internal static int Run(Options options)
    {
        Log.IsOn = false;
        Network.Transport = _ => new CrowdSocket();
        BitStreamCodecHelper.BitStreamCodecInit();
        var (count, port) = (options.Whole("clients", 1000, least: 1), options.Whole("port", ServicesProcess.Port, ushort.MaxValue));
        var lobby = options.Whole("lobby-port", Lobby.Port, ushort.MaxValue);
        var tokens = LogIn(count, $"http://127.0.0.1:{port}/").Result;
        List<Client> clients = [];
        var wasComplete = false;
        while (true)
        {
            for (var i = 0; i < atOnce && clients.Count < count; i++)
                clients.Add(new(lobby, tokens[clients.Count]));
            Network.Step();
            clients.ForEach(client => client.Ping());
            var isComplete = clients.Count == count && clients.TrueForAll(client => client.IsIn);
            if (isComplete != wasComplete)
                Console.WriteLine(isComplete ? "All are in." : "Some are lost.");
            wasComplete = isComplete;
            Thread.Sleep(pause);
        }
    }

    static async Task<string[]> LogIn(int count, string address)
    {
        using var http = new HttpClient();
        var tokens = new string[count];
        await Parallel.ForAsync(0, count, new ParallelOptions { MaxDegreeOfParallelism = logins }, async (i, stop) =>
        {
            var fields = new Dictionary<string, string> { ["id"] = Guid.NewGuid().ToString("N"), ["type"] = "device", ["version"] = GameVars.version };
            using var answer = await http.PostAsync(address + "api/v1/loginzqk", new FormUrlEncodedContent(fields), stop);
            tokens[i] = Json.Parse(await answer.Content.ReadAsStringAsync(stop))["player_data"]["token"].Text;
        });
        return tokens;
    }

    sealed class Client
    {
        const float silence = 5;
        const double betweenPings = 3;

        readonly int port;
        readonly string token;
        Link link = null!;
        double nextPing;

        internal Client(int port, string token)
        {
            (this.port, this.token) = (port, token);
            Join();
        }

        internal bool IsIn { get; private set; }

        internal void Ping()
        {
            var now = Stopwatch.GetElapsedTime(0).TotalSeconds;
            if (!IsIn || now < nextPing)
                return;
            nextPing = now + betweenPings;
            link.Peers[0].PingLobby((float)now);
        }

        void Join()
        {
            IsIn = false;
            link = Link.Join("127.0.0.1", port);
            link.TimeOut = silence;
            link.Listen(this);
            link.Failed += _ => Join();
            link.Ended += _ => Join();
            link.Connected += _ =>
            {
                var lobby = link.Peers[0];
                lobby.SignIn(token);
                lobby.isMyPlayerOnline(0);
                lobby.receivePlayerInfo(0, "", 0, "", "", "", 0, false, "", 0, 0, true);
                lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame);
            };
        }

        [Message(Sender.Server)] void PingLobbyReply(float sent) { }

        [Message(Sender.Server)]
        void confirmationForPlayerOnlineStatus(int id, bool isOnline, bool isLoggedIn)
        {
            IsIn = true;
            // Many come in at the same moment, but people don't ask in step.
            nextPing = Stopwatch.GetElapsedTime(0).TotalSeconds + Random.Shared.NextDouble() * betweenPings;
        }
    }
}
