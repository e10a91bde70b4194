using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>Backend, asset server, lobby and a starter of rooms in one process.</summary>
static class ServicesProcess
{
    internal const int Port = 14280;

    /// <summary>In the data folder. Another machine that runs rooms for this lobby needs a copy of it.</summary>
    internal const string KeyFile = "operator.key";

    internal const string whileNeeded = "while-needed";

    /// <summary>Seconds in which those who come from the last match see what it has brought.</summary>
    const double farewell = 30;

    const string settingsFile = "services.json", serverList = "servers.json";

    internal static int Run(Options options)
    {
        // What the game starts for itself ends so many seconds after the last client.
        var (isForGame, patience) = (options.Has(whileNeeded), options.Seconds(whileNeeded, usual: 0));
        try
        {
            ServiceLog.Open("services", alsoPrints: !isForGame);
            if (!isForGame)
                options.Allow("port", "lobby-port", "address", "store", "rooms", "room-ports", "test-rooms", "versions", "certificate", "certificate-key", "payments",
                    "take-bots", "time");
            using var stop = new Signals(staysOnInterrupt: isForGame);
            Chance.Seed(Environment.TickCount); // a tie of a cup is decided by it
            if (isForGame)
                Network.StayOnThisMachine();
            var backend = Opened(Tried(SettingsOf(options)));
            var lobbyPort = options.Whole("lobby-port", Lobby.Port, ushort.MaxValue);
            var address = AddressOf(options.Text("address"));
            var lobby = AtPort("lobby-port", () => Lobby.Open(new LobbyBackend(backend), OperatorKey(), lobbyPort, address));
            var starter = new SceneObject("starter").Add(RoomProcess.Starter(options, ("127.0.0.1", lobbyPort), OperatorKey(), "", isForGame));
            // Programs that find the asset server may ask for everything else.
            var web = AtPort("port", () => Web.Start(backend).GetAwaiter().GetResult());
            if (!isForGame)
                _ = TellPlayers(web);
            Log.Info($"The services stand at {web.Address}, the lobby at port {lobbyPort}, the accounts {Store.Name(backend.Settings.Store)}.");
            if (backend.Settings.Certificate is "" && !isForGame)
                Log.Info("Without a certificate only private addresses are answered. A router or container that asks under its own "
                    + "address lets everybody in, and log-ins cross in the clear.");

            var (alone, asked, watch, print) = (0.0, 0, Stopwatch.StartNew(), backend.Print);
            Play(() =>
            {
                if (print != backend.Print)
                {
                    print = backend.Print;
                    foreach (var room in lobby.Link.Peers.Where(peer => peer.IsTrusted)) // it knows the accounts by the one before
                        room.loadConfigResponse(backend.Configuration(lobby.Address.For(room.Address.Address).ToString()));
                }
                // When the machine has slept, the game is about to come back.
                alone += Math.Min(watch.Elapsed.TotalSeconds, 1);
                watch.Restart();
                if (starter.Running > 0 || lobby.Link.Peers.Any(peer => !peer.IsTrusted) || asked != web.Asked)
                    (alone, asked) = (0, web.Asked);
                return stop.MayEnd(starter, backend.Close, farewell) || isForGame && alone > patience;
            });

            Log.Info("The services close.");
            backend.Close(); // what ends now has been decided by nobody
            var closing = starter.Run(starter.Close());
            Play(() => closing.IsDone);
            Network.Finish();
            web.DisposeAsync().AsTask().Wait();
            backend.DisposeAsync().AsTask().Wait();
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // What the game has started for itself speaks only in its log.
            Log.Error(error.Message);
            return 1;
        }
    }

    /// <param name="option">Chooses the port, which may be taken.</param>
    static T AtPort<T>(string option, Func<T> open)
    {
        try
        {
            return open();
        }
        catch (IOException error) when (error.InnerException is SocketException)
        {
            throw new IOException($"{error.Message} If no other services run here, --{option} takes another one. Those of a closed game end within a minute.", error);
        }
    }

    /// <summary>What the operator hands on. He reads of an address that doesn't lead here before a player does.</summary>
    static async Task TellPlayers(Web web)
    {
        var addresses = web.AddressesFor(OwnAddresses.All);
        var faults = await Task.WhenAll(addresses.Select(web.Try)); // all at once: one that leads nowhere takes seconds
        var tried = addresses.Zip(faults).ToLookup(one => one.Second, one => one.First);
        foreach (var fault in tried.Where(fault => fault.Key is not ""))
            Log.Warning($"From this machine {string.Join(" and ", fault)} can't be reached: {fault.Key}");
        if (tried[""].Any())
            Log.Info($"On other machines the game starts with --server {string.Join(" or ", tried[""])}");
        else if (web.Address.StartsWith("https"))
            Log.Info($"On other machines the game starts with --server https://NAME:{web.Port}/, and a name of the certificate.");
    }

    /// <summary>Prints what players have written.</summary>
    internal static Task<int> ReadLetters(Options options) => WithAccounts(options, async store =>
    {
        const int longestLine = 2000;
        var letters = await store.Read(Backend.Letters);
        foreach (var (written, player, name, text) in letters)
        {
            Console.WriteLine($"{written:yyyy-MM-dd HH:mm}  {name} ({player})");
            foreach (var line in text.Trim().Split('\n')) // a line of his own letter could look like the next one, or steer the terminal
                Console.WriteLine($"    {RestrictParameters.OneLine(line, longestLine)}");
            Console.WriteLine();
        }
        if (letters.Count == 0)
            Console.WriteLine("Nobody has written yet.");
    });

    /// <summary>Runs a command of the operator on the accounts that he has named, also while the services run. Where there are none it makes none.</summary>
    static async Task<int> WithAccounts(Options options, Func<Store, Task> command)
    {
        try
        {
            var place = PlaceOfAccounts(options);
            if (!Store.IsServer(place) && !File.Exists(place))
                throw new IOException($"There are no accounts {Store.Name(place)}.");
            await using var store = await Store.Open(place);
            await command(store);
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }

    static string PlaceOfAccounts(Options options) => options.Given("store", Files.PathOf("services.db"), "a file, or \"Host=...;Database=...\"");

    /// <summary>Steps the world at its pace; the network, and what else there is to do, in between.</summary>
    /// <param name="looks">How often in a second there may be steps; what is due by then is caught up.</param>
    internal static void Play(Func<bool> isOver, Action? between = null, int looks = Clock.Rate)
    {
        var pace = looks is > 0 and < Clock.Rate ? looks : Clock.Rate;
        var watch = Stopwatch.StartNew();
        for (var begin = Clock.Now; !isOver();)
        {
            // Fewer looks than steps make several steps at once.
            var due = Math.Ceiling((Clock.Now - begin) * pace - 1e-6) / pace;
            if (watch.Elapsed.TotalSeconds is var now && now < due)
            {
                Network.Rest(due - now);
                Network.Step();
                continue;
            }
            World.Turn();
            between?.Invoke();
        }
    }

    /// <summary>The moved time goes by the operator's own zone.</summary>
    static ServiceSettings SettingsOf(Options options)
    {
        var settings = Given(options);
        return settings with { Time = MovedTime.To(options.Text("time"), settings.Documents) };
    }

    static ServiceSettings Given(Options options) => new ServiceSettings
    {
        Store = PlaceOfAccounts(options),
        Port = options.Whole("port", Port, ushort.MaxValue), ServerList = Files.PathOf(serverList),
        LobbyPort = options.Whole("lobby-port", Lobby.Port, ushort.MaxValue),
        Address = options.Text("address"),
        IsForThisMachine = options.Has(whileNeeded),
        Home = options.Has(whileNeeded) ? LocalServices.Home : "",
        LobbyKey = InstanceService.LobbyKey(OperatorKey()).Public.Text,
        Version = GameVars.version,
        Versions = options.Text("versions").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries),
        Certificate = options.Given("certificate", "", "a file"),
        CertificateKey = options.Text("certificate-key"),
        Payments = options.Given("payments", "", ServiceSettings.TestPayments), TakesBots = options.Has("take-bots"),
        Documents = Documents.Read,
        IsDecent = RestrictParameters.IsDecent,
        Masked = RestrictParameters.Spoken,
    }.With(Written());

    /// <summary>Players' programs take the configuration as a whole or not at all: one value that they can't read, and they go by their own.</summary>
    static ServiceSettings Tried(ServiceSettings settings)
    {
        List<string> doubts = [];
        var (config, vars) = (settings.Documents!("config.json"), settings.Documents("vars.json")); // a broken one is told here
        Log.IsOn = false; // the whole text would stand there
        try
        {
            GameVars.initConfig(config);
            doubts = DocumentCheck.OwnConfiguration(settingsFile, Files.Text(settingsFile) ?? "{}", "config");
            DocumentCheck.Unreadable(vars, doubts); // matches would go by the built-in one, and nobody would know
            return settings;
        }
        catch (FormatException error)
        {
            var isOwn = Written()["config"].Keys.Any(key => error.Message.Contains($"\"{key}\""));
            throw new IOException($"{(isOwn ? $"\"config\" in {settingsFile}" : "config.json")}: {error.Message}", error);
        }
        finally
        {
            Log.IsOn = true;
            doubts.ForEach(Log.Error);
        }
    }

    /// <summary>With some values in the documents nothing could begin, such as a reward after every 0 steps: whoever wrote one reads which it is.</summary>
    static Backend Opened(ServiceSettings settings)
    {
        try
        {
            return Backend.Open(settings).GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is not (IOException or UnauthorizedAccessException) && Faults() is { Count: > 0 } faults)
        {
            throw new IOException(string.Join('\n', faults), error);
        }

        static List<string> Faults()
        {
            Log.IsOn = false; // the whole texts would stand there
            try
            {
                return DocumentCheck.Run();
            }
            finally
            {
                Log.IsOn = true;
            }
        }
    }

    static Json Written()
    {
        try
        {
            return Json.Parse(Files.Text(settingsFile));
        }
        catch (FormatException error)
        {
            throw new IOException($"{Files.PathOf(settingsFile)}: {error.Message}", error);
        }
    }

    static IPAddress? AddressOf(string host)
    {
        try
        {
            return host == "" ? null : IPAddress.TryParse(host, out var address) ? address : Dns.GetHostAddresses(host)[0];
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            throw new IOException($"--address takes the name or number of this machine, such as play.example. Nobody knows \"{host}\".", error);
        }
    }

    static string OperatorKey()
    {
        if (!Files.Has(KeyFile))
            Files.Write(KeyFile, System.Text.Encoding.ASCII.GetBytes(RandomNumberGenerator.GetHexString(64, lowercase: true)), isPrivate: true);
        return Files.Text(KeyFile)!.Trim() is { Length: > 0 } key ? key
            : throw new IOException($"{Files.PathOf(KeyFile)} is empty. Put the key back; or delete the file, and a new key is made.");
    }
}

/// <summary>
/// Hears when the process is asked to end, so that it can end in order. Whoever presses the key that ends a program lets the matches
/// that run come to their end; pressed again, or asked by the system, it ends at once.
/// </summary>
sealed class Signals : IDisposable
{
    readonly List<PosixSignalRegistration> registrations = [];
    volatile bool isAsked, isAskedKindly;
    bool isClosing;
    double lastMatch = double.NegativeInfinity;

    /// <param name="staysOnInterrupt">The key that ends the game in a terminal reaches this process too, and isn't meant for it.</param>
    internal Signals(bool staysOnInterrupt = false)
    {
        Register(PosixSignal.SIGTERM, ends: true);
        Register(PosixSignal.SIGINT, !staysOnInterrupt);
        Register(PosixSignal.SIGHUP, !staysOnInterrupt);

        void Register(PosixSignal signal, bool ends) => registrations.Add(PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            isAsked |= ends && (signal != PosixSignal.SIGINT || isAskedKindly);
            isAskedKindly |= ends;
        }));
    }

    /// <param name="close">Keeps further matches from beginning.</param>
    /// <param name="farewell">Seconds after the last match.</param>
    internal bool MayEnd(RoomStarter starter, Action close, double farewell = 0)
    {
        if (starter.Running > 0)
            lastMatch = Clock.Now;
        var mayEnd = isAsked || isAskedKindly && Clock.Now - lastMatch > farewell;
        if (isAskedKindly && !mayEnd && !isClosing)
        {
            isClosing = true;
            close();
            Log.Info($"No further match begins. This ends after the last one that runs ({starter.Running}), or when it is asked again.");
        }
        return mayEnd;
    }

    public void Dispose() => registrations.ForEach(one => one.Dispose());
}
