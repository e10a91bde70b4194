namespace Ruckus.Engine;

/// <summary>How objects and components come into play, leave it and end.</summary>
public static partial class World
{
    static readonly List<SceneObject> unborn = [];
    static readonly List<Component> starting = [];
    static readonly List<EngineObject> doomed = [];
    static readonly List<(SceneObject what, double due)> doomedLater = [];
    static readonly List<Component> affected = [];
    static int building, aside;

    /// <summary>Builds a whole scene before any hooks of its objects run.</summary>
    public static void Build(Action recipe) => Build(() =>
    {
        recipe();
        return true;
    });

    /// <summary>Builds an object, or several, before any of their hooks run.</summary>
    /// <param name="aside">What is built never enters the scene, unless it is put under something that is there.</param>
    public static T Build<T>(Func<T> recipe, bool aside = false)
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
        // Whole trees from their tops, so that parents come before their children whatever the recipe made first.
        var tops = unborn.FindAll(one => !HangsUnderUnborn(one));
        unborn.ForEach(one => one.IsUnborn = false);
        unborn.Clear();
        Settle(tops.ToArray());

        static bool HangsUnderUnborn(SceneObject one)
        {
            for (var at = one.Transform.Parent; at is not null; at = at.Parent)
                if (at.Object.IsUnborn)
                    return true;
            return false;
        }
    }

    internal static void AddRoot(SceneObject item)
    {
        item.IsRooted = aside == 0;
        if (item.IsRooted)
            roots.Add(item);
        if (item is Canvas)
            Stage.Forget();
    }

    internal static void RemoveRoot(SceneObject item)
    {
        if (item.IsRooted)
            roots.Remove(item);
        item.IsRooted = false;
        if (item is Canvas)
            Stage.Forget();
    }

    /// <summary>An object, or one of its parents, may have come into play or left it.</summary>
    internal static void Activity(SceneObject item)
    {
        if (building == 0)
            Settle([item]);
        else if (!item.IsUnborn)
        {
            item.IsUnborn = true;
            unborn.Add(item);
        }
    }

    internal static void Activity(Component component)
    {
        if (building > 0)
            Activity(component.Object);
        else
        {
            Create(component);
            Refresh(component);
        }
    }

    /// <summary>Calls what the present state asks for: first all creation hooks, then those for coming into play or leaving it.</summary>
    static void Settle(params ReadOnlySpan<SceneObject> tops)
    {
        // The hooks may move, add and switch objects, so they run over a list made before. It is shared
        // by calls within calls, each of which uses the part behind the one around it.
        var first = affected.Count;
        foreach (var top in tops)
            Gather(top, affected);
        var end = affected.Count;
        for (var i = first; i < end; i++)
            Create(affected[i]);
        for (var i = first; i < end; i++)
            Refresh(affected[i]);
        affected.RemoveRange(first, end - first);
    }

    static void Gather(SceneObject item, List<Component> found)
    {
        found.AddRange(item.ComponentList);
        foreach (var child in item.Transform.ChildList)
            Gather(child.Object, found);
    }

    static void Create(Component component)
    {
        if (component.WasCreated || component.IsDying || !component.Object.IsActiveInScene)
            return;
        component.WasCreated = true;
        if (onlyOnes.TryGetValue(component.GetType(), out var keep))
            keep(component);
        component.Call(Hook.Created);
    }

    static void Refresh(Component component)
    {
        var isRunning = component.IsRunning;
        if (isRunning == component.IsEnabled)
            return;
        component.IsEnabled = isRunning;
        if (isRunning && component.Wants(Hook.Started | Hooks.Repeated))
        {
            if (!component.WasStarted && !component.IsStarting)
            {
                component.IsStarting = true;
                starting.Add(component);
            }
            steps.Add(component);
            lateSteps.Add(component);
            collisionSteps.Add(component);
            if (IsShown)
                frames.Add(component);
        }
        component.Call(isRunning ? Hook.Enabled : Hook.Disabled);
    }

    static void RunStarts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            component.IsStarting = false;
            if (!component.IsEnabled)
                continue;
            component.WasStarted = true;
            component.Call(Hook.Started);
        }
        starting.Clear();
    }

    internal static void Destroy(EngineObject item)
    {
        if (item.IsDoomed || item.IsDying)
            return;
        item.IsDoomed = true;
        doomed.Add(item);
    }

    internal static void Destroy(SceneObject item, float afterSeconds) => doomedLater.Add((item, Clock.Now + afterSeconds));

    static void Bury()
    {
        for (var i = 0; i < doomedLater.Count; i++)
            if (doomedLater[i].due <= Clock.Now + 1e-6)
            {
                Destroy(doomedLater[i].what);
                doomedLater.RemoveAt(i--);
            }
        for (var i = 0; i < doomed.Count; i++)
            DestroyNow(doomed[i]);
        doomed.Clear();
    }

    internal static void DestroyNow(EngineObject item)
    {
        if (item.IsDying)
            return;
        item.IsDying = true;
        if (item is Component component)
        {
            Refresh(component);
            End([component]);
            component.Object.Detach(component);
            return;
        }
        var dying = (SceneObject)item;
        Settle([dying]);
        List<Component> ending = [];
        Gather(dying, ending);
        // Whatever a last hook does with the children, they end here, and only once.
        foreach (var one in ending)
            one.IsDying = one.Object.IsDying = true;
        End(ending);
        foreach (var one in ending)
            if (one is Transform { Parent: null } loose)
                RemoveRoot(loose.Object);
            else if (one is Transform { Parent: { Object.IsDying: false } parent } held)
                parent.Forget(held);
        foreach (var one in ending)
            if (one is Transform)
                one.Object.LetGo();
    }

    /// <summary>The last hooks still find everything there; from then on all of it is missing.</summary>
    static void End(List<Component> ending)
    {
        foreach (var component in ending)
            if (component.WasCreated)
            {
                component.WasCreated = false; // a last hook may destroy again what is just ending
                component.Call(Hook.Destroyed);
            }
        foreach (var component in ending)
        {
            Routines.Stop(component);
            component.IsDestroyed = component.IsDying = true;
            if (component is Transform)
                component.Object.IsDestroyed = component.Object.IsDying = true;
        }
    }

    static void ForgetLives()
    {
        unborn.Clear();
        starting.Clear();
        doomed.Clear();
        doomedLater.Clear();
        affected.Clear();
        (building, aside) = (0, 0);
    }
}
