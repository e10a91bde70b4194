namespace Ruckus.Engine;

/// <summary>
/// Everything there is, and the two loops that drive it: the world step, 30 a second on every peer,
/// and the drawn frame. Without a window one frame follows each step.
/// </summary>
public static partial class World
{
    static readonly List<SceneObject> roots = [];
    static readonly HookList
        steps = new(Hook.Step, one => one.Step()),
        lateSteps = new(Hook.LateStep, one => one.LateStep()),
        collisionSteps = new(Hook.CollisionStep, one => one.CollisionStep()),
        frames = new(Hook.Frame, one => one.Frame());
    static double sinceCollision, sinceStep;

    public static IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>How far drawing is between the last world step (0) and the next (1).</summary>
    public static float Between { get; private set; } = 1;

    /// <summary>Off in a process that only decides, such as a room: it has no frames. To be said before anything is made.</summary>
    public static bool IsShown { get; set; } = true;

    /// <summary>
    /// This peer is told what has happened before it came, or while its line was dead. Whatever begins now is as if it had begun then: it isn't heard,
    /// no sparks fly, and movements are at their end.
    /// </summary>
    public static bool IsCatchingUp { get; set; }

    // ---- loops

    /// <summary>One world step.</summary>
    public static void Step()
    {
        Smooth.Remember();
        Figure.Remember();
        Input.BeginStep();
        var delta = Clock.Scale > 0 ? Clock.StepLength : 0;
        Clock.Steps++;
        Clock.Now += delta;
        Clock.Delta = (float)delta;

        Network.Receive();
        Http.Finish();
        RunStarts();

        sinceCollision += delta;
        while (sinceCollision >= Clock.CollisionLength - 1e-6)
        {
            sinceCollision -= Clock.CollisionLength;
            Clock.Delta = Clock.CollisionLength;
            collisionSteps.Run();
            Touch.Report();
            Routines.Resume(Wait.Kind.CollisionStep);
        }
        Clock.Delta = (float)delta;

        RunStarts();
        steps.Run();
        Routines.Step();
        Animation.Step();
        Walking.Step();
        lateSteps.Run();
        Routines.Resume(Wait.Kind.EndOfStep, inFrames: false);
        Bury();
        Scenes.Change();
        Network.Send();
        Input.EndStep();
    }

    /// <summary>The hooks and routines of one drawn frame. <see cref="EndFrame"/> follows after drawing.</summary>
    public static void Frame(double realSeconds)
    {
        Clock.Frames++;
        Clock.Real += realSeconds;
        Clock.RealDelta = (float)realSeconds;
        Clock.Delta = (float)(realSeconds * Clock.Scale);
        Routines.FrameTime += realSeconds * Clock.Scale;
        RunStarts();
        Stage.Frame();
        frames.Run();
        Routines.Frame();
    }

    public static void EndFrame()
    {
        Routines.Resume(Wait.Kind.EndOfStep, inFrames: true);
        Input.EndFrame();
        Bury();
        Preferences.SaveWhenDue();
    }

    /// <summary>A step and the frame that follows it, as everything runs without a window.</summary>
    public static void Turn()
    {
        Step();
        if (IsShown)
            Frame(Clock.Scale > 0 ? Clock.StepLength / Clock.Scale : Clock.StepLength);
        else
        {
            Clock.Real += Clock.StepLength;
            RunStarts();
        }
        EndFrame();
    }

    /// <summary>Lets so many seconds of game time pass, as fast as it goes.</summary>
    public static void Run(double seconds)
    {
        for (var left = (int)Math.Round(seconds * Clock.Rate); left > 0; left--)
            Turn();
    }

    /// <summary>With a window: as many steps as real time asks for, then the frame.</summary>
    public static void Play(double realSeconds)
    {
        var pace = Clock.Scale > 0 ? Clock.Scale : 1;
        var mostAtOnce = 6 * Math.Max(1, pace); // a machine that can't keep up runs slower instead of falling further behind
        sinceStep += realSeconds * pace;
        for (var done = 0; sinceStep >= Clock.StepLength; done++)
        {
            if (done >= mostAtOnce)
            {
                sinceStep = 0;
                break;
            }
            sinceStep -= Clock.StepLength;
            Step();
        }
        Between = (float)(sinceStep / Clock.StepLength);
        Frame(realSeconds);
    }

    // ---- finding

    /// <summary>The first component of this type in the scene, subclasses included.</summary>
    public static T? Find<T>(bool alsoInactive = false) where T : class
    {
        foreach (var root in roots)
            if (root.GetInChildren<T>(alsoInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// The one component of exactly this type, from its creation until it is destroyed; never a dead one. Of several it is the latest.
    /// Asking costs nothing, so that a service of the scene needs no more than <code>public static Narrator? Instance => World.Only&lt;Narrator&gt;();</code>
    /// </summary>
    public static T? Only<T>() where T : Component => One<T>.Kept is { IsDestroyed: false } one ? one : null;

    static readonly Dictionary<Type, Action<Component?>> onlyOnes = [];

    static class One<T> where T : Component
    {
        internal static T? Kept;

        static One()
        {
            Kept = FindAll<T>(alsoInactive: true).LastOrDefault(one => one.WasCreated);
            onlyOnes[typeof(T)] = one => Kept = (T?)one;
        }
    }

    public static List<T> FindAll<T>(bool alsoInactive = false) where T : class
    {
        List<T> found = [];
        foreach (var root in roots)
            root.Collect(found, alsoInactive);
        return found;
    }

    public static SceneObject? FindObject(string name)
    {
        foreach (var root in roots)
            if (root.Name == name)
                return root;
        foreach (var root in roots)
            if (root.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Destroys everything and sets the clocks back, as in a new process.</summary>
    public static void Reset()
    {
        Http.Reset();
        foreach (var root in roots.ToArray())
            DestroyNow(root);
        roots.Clear(); // last hooks may have made new ones
        Network.Reset(); // and said goodbye
        foreach (var keep in onlyOnes.Values)
            keep(null);
        ForgetLives();
        (IsShown, IsCatchingUp) = (true, false);
        Scenes.Reset();
        Walking.Forget();
        Input.Reset();
        Application.Reset();
        Smooth.Reset();
        Display.Reset();
        Stage.Reset();
        Routines.Clear();
        foreach (var list in (HookList[])[steps, lateSteps, collisionSteps, frames])
            list.Clear();
        (sinceCollision, sinceStep) = (0, 0);
        Clock.Now = 0;
        Clock.Real = 0;
        Clock.Steps = 0;
        Clock.Frames = 0;
        Clock.Scale = 1;
        Clock.SceneLoadedAt = 0;
        Clock.Delta = (float)Clock.StepLength;
        Chance.Seed(1);
    }
}
