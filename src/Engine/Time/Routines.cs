namespace Ruckus.Engine;

/// <summary>All running routines and delayed calls, in the order they were started.</summary>
static class Routines
{
    readonly record struct Call(Component Owner, double Due, Action What);

    static readonly List<Routine> running = [];
    static readonly List<Call> calls = [];

    /// <summary>Game time as the drawn frames see it.</summary>
    internal static double FrameTime;

    internal static int Count => running.Count;

    internal static Routine Start(Component owner, IEnumerator<Wait> parts, string call)
    {
        var routine = new Routine(owner, parts, call);
        if (!owner.Object.IsActiveInScene)
        {
            Log.Warning($"{owner.Object.Name} is not active, so {routine.Name} does not start.");
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        routine.Resume();
        return routine;
    }

    internal static void Stop(Component owner, string? name = null)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Owner, owner) && (name is null || routine.Name == name))
                routine.Stop();
        if (name is null)
            calls.RemoveAll(call => ReferenceEquals(call.Owner, owner));
    }

    internal static void Stop(SceneObject host)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Owner.Object, host))
                routine.Stop();
    }

    internal static void Later(Component owner, float seconds, Action what) => calls.Add(new(owner, Clock.Now + seconds, what));

    internal static void Cancel(Component owner, Action what) =>
        calls.RemoveAll(call => ReferenceEquals(call.Owner, owner) && call.What == what);

    internal static void Step()
    {
        for (var i = 0; i < calls.Count; i++)
        {
            var call = calls[i];
            if (call.Due > Clock.Now + 1e-6)
                continue;
            calls.RemoveAt(i--);
            if (call.Owner != null)
                call.Owner.Guard(call.What);
        }
        Poll(inFrames: false);
    }

    internal static void Frame() => Poll(inFrames: true);

    internal static void Resume(Wait.Kind waiting, bool inFrames)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].WaitsFor == waiting && (running[i].InFrames == inFrames || waiting == Wait.Kind.CollisionStep))
                running[i].Resume();
    }

    internal static void Clear()
    {
        running.ForEach(routine => routine.Stop());
        running.Clear();
        calls.Clear();
        FrameTime = 0;
    }

    static void Poll(bool inFrames)
    {
        // Routines started meanwhile have run to their first wait already and are not asked again in this step.
        var count = running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.InFrames == inFrames)
                routine.Poll();
        }
        // Whoever waited for a routine that has just ended goes on in the same step.
        for (var i = 0; i < count; i++)
            if (running[i].InFrames == inFrames && running[i].WaitsFor == Wait.Kind.Routine)
                running[i].Poll();
        for (var i = 0; i < running.Count; i++)
            if (!running[i].IsDone)
                running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
    }
}
