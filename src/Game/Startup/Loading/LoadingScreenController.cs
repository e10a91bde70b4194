namespace Ruckus.Game;

/// <summary>
/// How far loading is. A run has stages; whoever loads tells when one is done, and the bar creeps on meanwhile.
/// <code>LoadingScreenController.Initialize(7); ... LoadingScreenController.StageCompleted(); ... LoadingScreenController.Finish();</code>
/// </summary>
public static class LoadingScreenController
{
    public static int currentStage { get; private set; } = 1;
    public static int stageCount { get; private set; } = 1;

    public static void Initialize(int stages) => (currentStage, stageCount) = (1, stages);
    public static void StageCompleted() => currentStage = Math.Min(currentStage + 1, stageCount);
    public static void AddStage() => stageCount++;
    public static void Finish(Action? then = null) => then?.Invoke();

    /// <summary>From now on it shows advice in place of the bar.</summary>
    public static void SetForArena() { }
    public static void SetForPregame() { }
}
