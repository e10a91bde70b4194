using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells the services what counts for the earlier town's task. They see to it themselves that nothing counts twice.</summary>
public static class DailyTaskManager
{
    public enum TaskType { WinGame, GetCard }

    public static void RegisterTask(int player, TaskType task)
    {
        if (AccountUserLoginData.IsOffline)
            return;
        Log.Info($"Task type index: {(int)task}");
        PHPCommunicator.SendForm("registerTaskForPlayer", new() { ["player_ID"] = player, ["task_type_ID"] = (int)task },
            reply => Log.Info($"Message for task: {reply}"), null, isQuiet: true); // he has asked for nothing, and would take a failure for that of his box
    }
}
