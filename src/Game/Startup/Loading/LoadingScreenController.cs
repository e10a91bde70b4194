using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// How far loading is. A run has stages; whoever loads tells when one is done, and the bar creeps on meanwhile.
/// <code>LoadingScreenController.Initialize(7); ... LoadingScreenController.StageCompleted(); ... LoadingScreenController.Finish();</code>
/// </summary>
public static class LoadingScreenController
{
    const float progressSpeed = 0.2f, progressSpeedFactor = 4;
    public const int messages = 11;

    static double progressHoldTemp;
    static bool progressHoldEvent, isFinishing;
    static Action? atEnd;

    /// <summary>0 to 1.</summary>
    public static float currentPercentage { get; private set; }
    public static int currentStage { get; private set; } = 1;
    public static int stageCount { get; private set; } = 1;

    /// <summary>On the way into the arena there is advice instead of a bar.</summary>
    public static bool showSplashScreen { get; private set; }

    /// <summary>What is being done, in words, the same until the run is over.</summary>
    public static int messageIndex
    {
        get
        {
            if (field < 1)
                field = Chance.Range(1, messages + 1);
            return field;
        }
        private set;
    }

    /// <summary>The screen that shows it, if one does.</summary>
    public static LoadingScreen? Screen { get; set; }

    /// <summary>No scene is on its way behind a screen.</summary>
    public static bool IsOver => Screen.OrNull() is null;

    public static void Initialize(int stages)
    {
        Log.Info("Loading screen controller ON INITIALIZED");
        currentStage = 1;
        stageCount = stages;
        currentPercentage = 0;
        progressHoldTemp = Clock.Real;
        progressHoldEvent = false;
        isFinishing = false;
        atEnd = null;
    }

    public static void StageCompleted()
    {
        Log.Info($"StageCompleted: {currentStage} / {stageCount}");
        if (currentStage >= stageCount)
            return;
        currentPercentage = (float)currentStage / stageCount;
        currentStage++;
    }

    public static void AddStage() => stageCount++;

    /// <summary>With another piece of advice than the last time.</summary>
    public static void SetForArena()
    {
        showSplashScreen = true;
        GameTipsLoading.GenereateScreenType(AccountUserLoginData.IfAny?.arenaGames ?? 0);
    }

    public static void SetForPregame() => showSplashScreen = false;

    /// <summary>Fills the bar, and then goes on.</summary>
    public static void Finish(Action? then = null)
    {
        Log.Info("Loading screen controller FINISH");
        (currentStage, messageIndex) = (stageCount, 0);
        if (Screen.OrNull() is null)
            then?.Invoke();
        else
            (isFinishing, atEnd) = (true, then);
    }

    /// <summary>A drawn picture's share of the way. True once the run is over.</summary>
    internal static bool Advance(float seconds)
    {
        var step = seconds * progressSpeedFactor / stageCount * progressSpeed;
        var target = isFinishing ? 1 : (float)currentStage / stageCount;
        if (currentPercentage < target)
            currentPercentage = Math.Min(target, currentPercentage + (isFinishing ? 2 * step : step));
        if (!progressHoldEvent && Clock.Real - progressHoldTemp > GameVars.PROGRESSHOLD)
        {
            progressHoldEvent = true;
            SetEvent(LOADINGHOLD, [$"{currentPercentage}", $"{Clock.Real - progressHoldTemp}", SceneSwitcher.Instance?.GetSceneName() ?? ""]);
        }
        if (!isFinishing || currentPercentage < 1)
            return false;
        isFinishing = false;
        atEnd?.Invoke();
        return true;
    }
}
