using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gives the lessons of one level in the town, in their order. It goes with the last one, or with the town.</summary>
public sealed class TutorialCityTaskManager : Component
{
    int position = -1;

    public List<TutorialTask> _tutorialTasks = [];

    /// <summary>The last lesson is over.</summary>
    public Action? Finished;

    TutorialTask? Current => position >= 0 && position < _tutorialTasks.Count ? _tutorialTasks[position] : null;

    /// <summary>-1 before the first lesson and after the last.</summary>
    public int GetMissionIndex() => Current is null ? -1 : position;

    public void ActivateManager()
    {
        Object.Add<MatchTerms>().Set(nameof(GameVars.TUTORIAL), true); // until the last lesson is over: matches are ordinary ones
        foreach (var task in _tutorialTasks)
        {
            var place = new SceneObject(task.GetType().Name) { IsActive = false };
            place.Transform.SetParent(Object.Transform, keepWorld: false);
            place.Add(task);
        }
        position = -1;
        ShowNextTask();
    }

    public void ShowNextTask()
    {
        position++;
        if (Current is not { } task)
        {
            Object.DestroyNow();
            Finished?.Invoke();
            return;
        }
        task.Object.SetActive(true);
        task.NextMission = ShowNextTask;
        if (!task.IgnoreTask)
            task.ActivateTask();
    }

    public void CompleteAllTasks() => _tutorialTasks.ForEach(task => task.MissionComplete());
}
