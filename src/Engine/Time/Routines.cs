namespace Ruckus.Engine;

/// <summary>All running routines, in the order they were started.</summary>
static class Routines
{
    static readonly List<Routine> all = [];

    /// <summary>The one whose code runs at this moment.</summary>
    internal static Routine? Running;

    /// <summary>Game time as the drawn frames see it.</summary>
    internal static double FrameTime;

    /// <summary>Counts the moments that can be waited for: ends of steps and collision steps.</summary>
    internal static int Moment { get; private set; }

    internal static Routine Start(Component owner, IEnumerator<Wait> parts, string call)
    {
        var routine = new Routine(owner, parts, call);
        if (!owner.Object.IsActiveInScene)
        {
            Log.Warning($"{owner.Object.Name} is not active, so {routine.Name} does not start.");
            routine.Stop();
            return routine;
        }
        Begin(routine);
        return routine;
    }

    internal static void Later(Component owner, float seconds, Action call)
    {
        if (!owner.IsDestroyed)
            Begin(new Routine(owner, Parts(), call.Method.Name) { Outlasts = true, Calls = call });

        IEnumerator<Wait> Parts()
        {
            yield return Wait.Seconds(seconds);
            call();
        }
    }

    internal static void Cancel(Component owner, Action call)
    {
        foreach (var routine in all)
            if (ReferenceEquals(routine.Owner, owner) && routine.Calls == call)
                routine.Stop();
    }

    internal static void Stop(Component owner, string? name = null)
    {
        if (!owner.Object.HasRoutines)
            return;
        foreach (var routine in all)
            if (ReferenceEquals(routine.Owner, owner) && (name is null || routine.Name == name))
                routine.Stop();
    }

    internal static void Stop(SceneObject host)
    {
        if (!host.HasRoutines)
            return;
        foreach (var routine in all)
            if (ReferenceEquals(routine.Owner.Object, host) && !routine.Outlasts)
                routine.Stop();
    }

    internal static void Step() => Poll(inFrames: false);

    internal static void Frame() => Poll(inFrames: true);

    /// <summary>Goes on with those that wait for this moment of the step.</summary>
    internal static void Resume(Wait.Kind waiting, bool? inFrames = null)
    {
        // A wait for this moment that begins while it lasts means the next one.
        Moment++;
        var count = all.Count;
        for (var i = 0; i < count; i++)
            if (all[i].WaitsFor == waiting && all[i].WaitsSince != Moment && all[i].InFrames == (inFrames ?? all[i].InFrames))
                all[i].Resume(0);
    }

    internal static void Clear()
    {
        all.ForEach(routine => routine.Stop());
        all.Clear();
        FrameTime = 0;
    }

    static void Begin(Routine routine)
    {
        routine.Owner.Object.HasRoutines = true;
        all.Add(routine);
        routine.Resume(Running?.Late ?? 0);
    }

    static void Poll(bool inFrames)
    {
        // Routines started meanwhile have run to their first wait already and are not asked again in this step.
        var count = all.Count;
        for (var i = 0; i < count; i++)
            if (all[i].InFrames == inFrames)
                all[i].Poll();
        all.RemoveAll(routine => routine.IsDone);
    }
}
