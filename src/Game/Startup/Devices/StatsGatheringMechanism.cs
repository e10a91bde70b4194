using System.Diagnostics;
using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>How fluent a match is on this machine, and how far away its room. The services hear of it when the match is over, from players and rooms.</summary>
public sealed partial class StatsGatheringMechanism : Component
{
    /// <summary>Seconds of one sample, and what stands for "no picture yet".</summary>
    public const float updateInterval4Client = 0.2f;
    const int none = 9999;

    static readonly (int Below, string Name)[] fps =
    [
        (5, "0-5"), (10, "5-10"), (15, "10-15"), (20, "15-20"), (25, "20-25"), (30, "25-30"), (35, "30-35"), (40, "35-40"),
        (45, "40-45"), (50, "45-50"), (55, "50-55"), (60, "55-60"),
    ], latencies =
    [
        (20, "0-20"), (40, "20-40"), (60, "40-60"), (80, "60-80"), (100, "80-100"), (130, "100-130"), (160, "130-160"),
        (200, "160-200"), (250, "200-250"), (300, "250-300"),
    ];

    readonly List<FPS> avgFpss = [];
    (double Fps, double Ping, int Frames) interval, total;
    int minFps = none, maxFps;
    double begun;
    bool firstTime;
    float batteryAtBegin = 1;
    readonly Stopwatch sinceSample = new();
    int steps;
    bool wasInMatch;

    public static StatsGatheringMechanism? Instance => World.Only<StatsGatheringMechanism>();

    public int lastFPS { get; private set; }
    public float lastPing { get; private set; }
    public int averageFPS { get; private set; }
    public float averagePing { get; private set; }

    /// <summary>Full where the machine has none.</summary>
    static float Battery => Application.Battery() is > 0 and var level ? MathF.Round(level, 2) : 1;

    static bool HasOpponents => GameVars.gameMode is not (GameModeType.training or GameModeType.singlePlayer or GameModeType.fakeCasual);

    public static string FPSGroup(int x) => Array.Find(fps, group => x < group.Below).Name ?? "60 plus";
    public static string LatencyGroup(float x) => Array.Find(latencies, group => x < group.Below).Name ?? "300 plus";
    public static string GetGraphicSettings(int level) => level switch { 0 => "LOW", 1 or 2 => "MID", 3 => "HIGH", _ => "NONE" };

    /// <summary>Each match is told by itself, automatic battles too.</summary>
    bool IsInMatch()
    {
        var isInMatch = !GameVars.GameBlocked;
        if (isInMatch && !wasInMatch)
            Begin();
        return wasInMatch = isInMatch;
    }

    void Begin()
    {
        avgFpss.Clear();
        total = default;
        begun = Clock.Real;
        batteryAtBegin = Battery;
        firstTime = true;
        steps = 0;
        sinceSample.Restart();
        resetSample();
    }

    /// <summary>A room draws nothing: its steps are counted.</summary>
    protected override void Step()
    {
        if (!NetworkUtils.IsServer || !IsInMatch())
            return;
        steps++;
        var passed = sinceSample.Elapsed.TotalSeconds;
        if (passed < updateInterval4Client)
            return;
        var rate = (int)(steps / passed);
        avgFpss.Add(new(rate, rate, rate, GameStateController.Instance?.GetTime() ?? 0));
        steps = 0;
        sinceSample.Restart();
    }

    protected override void Frame()
    {
        base.Frame();
        if (NetworkUtils.IsServer || !IsInMatch() || Clock.RealDelta <= 0)
            return;
        var (rate, ping) = (1 / Clock.RealDelta, Math.Max(0, Network.IsConnected ? Network.Ping : 0));
        interval = (interval.Fps + rate, interval.Ping + ping, interval.Frames + 1);
        total = (total.Fps + rate, total.Ping + ping, total.Frames + 1);
        (minFps, maxFps) = (Math.Min(minFps, (int)rate), Math.Max(maxFps, (int)rate));
        if (Clock.Real - begun < updateInterval4Client)
            return;
        begun = Clock.Real;
        (lastFPS, lastPing) = ((int)(interval.Fps / interval.Frames), (int)(interval.Ping / interval.Frames));
        (averageFPS, averagePing) = ((int)(total.Fps / total.Frames), (int)(total.Ping / total.Frames));
        avgFpss.Add(new(lastFPS, minFps, maxFps, GameStateController.Instance?.GetTime() ?? 0));
        resetSample();
        if (firstTime)
            TellFirst();
    }

    public void resetSample() => (interval, minFps, maxFps) = (default, none, 0);

    void TellFirst()
    {
        firstTime = false;
        SetEvent(HasOpponents ? FPSGROUPFIRST : FPSTUTORIALFIRST, FPSGroup(lastFPS));
        if (HasOpponents)
            SetEvent(LATENCYMATCHFIRST, LatencyGroup(lastPing));
    }

    /// <summary>When a match is over.</summary>
    public void SendFPSAndPing()
    {
        Log.Info($"AVG FPS = {averageFPS}, group = {FPSGroup(averageFPS)}");
        Log.Info($"AVG ping = {averagePing}, group = {LatencyGroup(averagePing)}");
        SetEvent(FPSGROUP, FPSGroup(averageFPS));
        if (HasOpponents)
            SetEvent(LATENCYGROUP, LatencyGroup(averagePing));
    }

    /// <summary>All samples, with what kind of machine this is. Nobody waits for it, and nobody asks twice.</summary>
    public void sendLocalStatsToServer(int battleID, Action? callback = null)
    {
        if (!GameVars.send_statistics)
        {
            callback?.Invoke();
            return;
        }
        var screen = Display.Screen;
        var stats = new Json
        {
            ["fps"] = Json.Array([.. avgFpss.Select(sample => (Json)sample.fps)]),
            ["time"] = Json.Array([.. avgFpss.Select(sample => (Json)MathF.Round(sample.timestamp, 1))]),
            ["player_id"] = GameVars.playerID, ["battery_start"] = batteryAtBegin, ["battery_end"] = Battery,
            ["device_model"] = System.Runtime.InteropServices.RuntimeInformation.OSDescription, ["device_graphics"] = Display.Graphics,
            ["resolution"] = $"{screen.Width}x{screen.Height}x{screen.Rate}", ["graphics"] = $"{SavedPreferences.GraphicsDetails}",
            ["graphics_settings"] = GetGraphicSettings(SavedPreferences.GraphicsDetails),
            ["shadows"] = SavedPreferences.RTShadows, ["frame_rate"] = SavedPreferences.HighFrameRate, ["battle_id"] = battleID,
        };
        PHPCommunicator.SendAs(null, new SendFluency { stats = stats },
            _ => Done("FPS stats sent."), (_, _) => Done("FPS stats sending failed!!!"), isQuiet: true);

        void Done(string what)
        {
            Log.Info(what);
            callback?.Invoke();
        }
    }

    /// <summary>A line for each sample, for who wants to draw it.</summary>
    public void writeLocalStatsToFile(int battleID)
    {
        Directory.CreateDirectory(Files.Logs);
        var now = Clock.Utc.ToLocalTime().ToString("yyyy-MM-dd HH-mm", CultureInfo.InvariantCulture);
        File.WriteAllLines(Path.Join(Files.Logs, $"{battleID}_avg_fps_{now}.txt"),
            [.. avgFpss.Select(sample => string.Create(CultureInfo.InvariantCulture, $"{sample.timestamp}\t{sample.fps}")), ""]);
    }

    readonly record struct FPS(int fps, int minFps, int maxFps, float timestamp);
}
