namespace Ruckus.Engine;

/// <summary>
/// Everything there is, and the two loops that drive it: the world step, 30 a second on every peer,
/// and the drawn frame. Without a window one frame follows each step.
/// </summary>
public static class World
{
    static readonly List<SceneObject> roots = [];
    static readonly List<Component> starting = [];
    static readonly List<SceneObject> unborn = [];
    static readonly List<EngineObject> doomed = [];
    static readonly List<(SceneObject what, double due)> doomedLater = [];
    static readonly HookList steps = new(Hook.Step), lateSteps = new(Hook.LateStep), collisionSteps = new(Hook.CollisionStep), frames = new(Hook.Frame);
    static int building, aside;
    static double sinceCollision, sinceStep;

    public static IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>How far drawing is between the last world step (0) and the next (1).</summary>
    public static float Between { get; private set; } = 1;

    /// <summary>Raised before and after each world step, for those who draw what lies between two steps.</summary>
    public static event Action? Stepping, Stepped;

    // ---- loops

    /// <summary>One world step.</summary>
    public static void Step()
    {
        Stepping?.Invoke();
        var delta = Clock.Scale > 0 ? Clock.StepLength : 0;
        Clock.Steps++;
        Clock.Now += delta;
        Clock.Delta = (float)delta;

        Network.Receive();
        RunStarts();

        sinceCollision += delta;
        while (sinceCollision >= Clock.CollisionLength - 1e-6)
        {
            sinceCollision -= Clock.CollisionLength;
            Clock.Delta = Clock.CollisionLength;
            collisionSteps.Run();
            Touch.Report();
            Routines.Resume(Wait.Kind.CollisionStep, inFrames: false);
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
        Stepped?.Invoke();
    }

    /// <summary>The hooks and routines of one drawn frame. <see cref="EndFrame"/> follows after drawing.</summary>
    public static void Frame(float realSeconds)
    {
        Clock.Frames++;
        Clock.Real += realSeconds;
        Clock.RealDelta = realSeconds;
        Clock.Delta = realSeconds * Clock.Scale;
        Routines.FrameTime += Clock.Delta;
        RunStarts();
        frames.Run();
        Routines.Frame();
    }

    public static void EndFrame()
    {
        Routines.Resume(Wait.Kind.EndOfStep, inFrames: true);
        Bury();
    }

    /// <summary>A step and the frame that follows it, as everything runs without a window.</summary>
    public static void Turn()
    {
        Step();
        Frame((float)(Clock.Scale > 0 ? Clock.StepLength / Clock.Scale : Clock.StepLength));
        EndFrame();
    }

    /// <summary>Lets so many seconds of game time pass, as fast as it goes.</summary>
    public static void Run(double seconds)
    {
        for (var left = (int)Math.Round(seconds * Clock.Rate); left > 0; left--)
            Turn();
    }

    /// <summary>With a window: as many steps as real time asks for, then the frame.</summary>
    public static void Play(float realSeconds)
    {
        const int mostAtOnce = 6; // a machine that can't keep up runs slower instead of falling further behind
        sinceStep += realSeconds * (Clock.Scale > 0 ? Clock.Scale : 1);
        for (var done = 0; sinceStep >= Clock.StepLength; done++)
        {
            if (done == mostAtOnce)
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
        foreach (var root in roots.ToArray())
            DestroyNow(root);
        Routines.Clear();
        starting.Clear();
        unborn.Clear();
        doomed.Clear();
        doomedLater.Clear();
        foreach (var list in (HookList[])[steps, lateSteps, collisionSteps, frames])
            list.Clear();
        (building, aside, sinceCollision, sinceStep) = (0, 0, 0, 0);
        (Clock.Now, Clock.Real, Clock.Steps, Clock.Frames, Clock.Scale, Clock.SceneLoadedAt) = (0, 0, 0, 0, 1, 0);
        Clock.Delta = (float)Clock.StepLength;
    }

    // ---- birth

    /// <summary>Builds a whole tree of objects before any of their hooks run.</summary>
    public static SceneObject Build(Func<SceneObject> recipe, bool aside = false)
    {
        building++;
        if (aside)
            World.aside++;
        try
        {
            return recipe();
        }
        finally
        {
            if (aside)
                World.aside--;
            if (--building == 0)
                BringToLife();
        }
    }

    static void BringToLife()
    {
        var born = unborn.ToArray();
        unborn.Clear();
        foreach (var one in born)
            Create(one);
        foreach (var one in born)
            Refresh(one);
    }

    internal static void AddRoot(SceneObject item)
    {
        item.IsRooted = aside == 0;
        if (item.IsRooted)
            roots.Add(item);
    }

    internal static void RemoveRoot(SceneObject item)
    {
        if (item.IsRooted)
            roots.Remove(item);
        item.IsRooted = false;
    }

    /// <summary>An object, or one of its parents, may have come into play or left it.</summary>
    internal static void Activity(SceneObject item)
    {
        if (building > 0)
        {
            if (!unborn.Contains(item))
                unborn.Add(item);
            return;
        }
        Create(item);
        Refresh(item);
    }

    static void Create(SceneObject item)
    {
        if (item.IsActiveInScene)
            CreateBelow(item);

        static void CreateBelow(SceneObject item)
        {
            for (var i = 0; i < item.Components.Count; i++)
                item.Components[i].Create();
            var children = item.Transform.Children;
            for (var i = 0; i < children.Count; i++)
                if (children[i].Object.IsActive)
                    CreateBelow(children[i].Object);
        }
    }

    static void Refresh(SceneObject item)
    {
        if (!item.IsActiveInScene)
            Routines.Stop(item);
        for (var i = 0; i < item.Components.Count; i++)
            item.Components[i].Refresh();
        var children = item.Transform.Children;
        for (var i = 0; i < children.Count; i++)
            Refresh(children[i].Object);
    }

    internal static void WaitForStart(Component component)
    {
        if (!starting.Contains(component))
            starting.Add(component);
    }

    static void RunStarts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (!component.IsEnabled || component.WasStarted)
                continue;
            component.WasStarted = true;
            component.Guard(component.Started);
        }
        starting.Clear();
    }

    internal static void Schedule(Component component)
    {
        var wanted = Hooks.Of(component.GetType());
        if ((wanted & Hook.Step) != 0)
            steps.Add(component);
        if ((wanted & Hook.LateStep) != 0)
            lateSteps.Add(component);
        if ((wanted & Hook.CollisionStep) != 0)
            collisionSteps.Add(component);
        if ((wanted & Hook.Frame) != 0)
            frames.Add(component);
    }

    // ---- death

    internal static void Destroy(EngineObject item)
    {
        if (!item.IsDestroyed && !doomed.Contains(item))
            doomed.Add(item);
    }

    internal static void Destroy(SceneObject item, float afterSeconds) => doomedLater.Add((item, Clock.Now + afterSeconds));

    static void Bury()
    {
        for (var i = doomedLater.Count - 1; i >= 0; i--)
            if (doomedLater[i].due <= Clock.Now + 1e-6)
            {
                doomed.Add(doomedLater[i].what);
                doomedLater.RemoveAt(i);
            }
        for (var i = 0; i < doomed.Count; i++)
            DestroyNow(doomed[i]);
        doomed.Clear();
    }

    internal static void DestroyNow(EngineObject item)
    {
        if (item.IsDestroyed)
            return;
        if (item is Component component)
        {
            End(component);
            component.Object.Detach(component);
            return;
        }
        var dying = (SceneObject)item;
        EndBelow(dying);
        if (dying.Transform.Parent is { } parent)
            parent.Forget(dying.Transform);
        else
            RemoveRoot(dying);
    }

    static void EndBelow(SceneObject item)
    {
        foreach (var child in item.Transform.Children.ToArray())
            EndBelow(child.Object);
        Routines.Stop(item);
        for (var i = item.Components.Count - 1; i >= 0; i--)
            End(item.Components[i]);
        item.IsDestroyed = true;
    }

    static void End(Component component)
    {
        Routines.Stop(component);
        if (component.IsEnabled)
        {
            component.IsEnabled = false;
            component.Guard(component.Disabled);
        }
        if (component.WasCreated)
            component.Guard(component.Destroyed);
        component.IsDestroyed = true;
    }
}
