using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Counts up to a time and tells of each interval on the way.</summary>
public interface ITimer
{
    event Action? TimerStarted;
    event Action? TimerEnded;
    event Action<float>? TimerChanged;
    event Action<float>? TimerStopped;

    void StartTimer(float time, float interval);
    void StopTimer();
}

/// <summary>The timer for everything that is no object of the scene itself.</summary>
public class Timer : BehaviourFactoryMono, ITimer, IDisposable
{
    float elapsed;
    Routine? run;

    public event Action? TimerStarted;
    public event Action? TimerEnded;

    /// <summary>With the seconds passed so far.</summary>
    public event Action<float>? TimerChanged;
    public event Action<float>? TimerStopped;

    public void StartTimer(float time, float interval) => run = Run(Count(time, interval));

    public void StopTimer()
    {
        if (run is null)
            throw new InvalidOperationException("You need to start timer, before you try to stop it.");
        run.Stop();
        TimerStopped?.Invoke(elapsed);
        elapsed = 0;
    }

    /// <summary>Takes the object away once the run has ended or was stopped, after all handlers added so far.</summary>
    public void Dispose()
    {
        if (run is { IsDone: true })
        {
            Object.Destroy();
            return;
        }
        TimerEnded += () => Object.Destroy();
        TimerStopped += _ => Object.Destroy();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        TimerStarted = null;
        TimerEnded = null;
        TimerChanged = null;
        TimerStopped = null;
    }

    IEnumerator<Wait> Count(float time, float interval)
    {
        TimerStarted?.Invoke();
        for (var passed = 0f; passed < time;)
        {
            yield return Wait.Seconds(interval);
            elapsed = passed += interval;
            TimerChanged?.Invoke(elapsed);
        }
        TimerEnded?.Invoke();
    }
}
