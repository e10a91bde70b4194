using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Runs delayed calls for whoever has no component. Calls still waiting when the scene goes are dropped with it.</summary>
public sealed class GlobalSceneTimer : Component
{
    static GlobalSceneTimer? held;

    public static GlobalSceneTimer instance => held != null ? held : new SceneObject("GlobalSceneTimer").Add<GlobalSceneTimer>();

    public Routine StartTimer(float seconds, Action callback) => Run(CallAfter(Wait.Seconds(seconds), callback));

    /// <summary>After so many ends of a step; with 0 at once, inside the call.</summary>
    public Routine StartFrameTimer(int frames, Action callback) => Run(CallAfterFrames(frames, callback));
    public Routine StartTimer(IEnumerator<Wait> routine) => Run(routine);
    public void StopTimer(Routine? routine) => Stop(routine);

    protected override void Created()
    {
        base.Created();
        held = this;
    }

    static IEnumerator<Wait> CallAfter(Wait wait, Action callback)
    {
        yield return wait;
        callback();
    }

    static IEnumerator<Wait> CallAfterFrames(int frames, Action callback)
    {
        for (var i = 0; i < frames; i++)
            yield return Wait.EndOfStep;
        callback();
    }
}
