namespace Ruckus.Engine;

/// <summary>A thing in the scene: a name, a place, children and components.</summary>
public class SceneObject : EngineObject
{
    readonly List<Component> components = [];
    bool isActive = true;
    Hook wanted;
    internal bool IsRooted, IsUnborn, HasRoutines;

    /// <summary>Makes an object at the root of the scene.</summary>
    public SceneObject(string name = "") : this(name, rooted: true) { }

    /// <summary>An object that is not <paramref name="rooted"/> comes alive when it is put under one that is.</summary>
    protected SceneObject(string name, bool rooted)
    {
        Name = name;
        Transform = Attach(new Transform());
        if (!rooted)
            return;
        World.AddRoot(this);
        World.Activity(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    public int Layer
    {
        get;
        set
        {
            field = value;
            Transform.MarkMoved(); // colliders are filed by layer
        }
    }

    public Transform Transform { get; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>The same, for what happens in every step.</summary>
    internal List<Component> ComponentList => components;

    /// <summary>Lives on when another scene is loaded. Asked of the root only.</summary>
    public bool Survives { get; set; }

    /// <summary>The object's own flag. Whether it really takes part also depends on its parents: <see cref="IsActiveInScene"/>.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value || IsDestroyed)
                return;
            isActive = value;
            Transform.Layout?.Shown();
            World.Activity(this);
        }
    }

    public bool IsActiveInScene
    {
        get
        {
            for (var at = this; ; at = at.Transform.Parent!.Object)
            {
                if (!at.isActive || at.IsDying)
                    return false;
                if (at.Transform.Parent is null)
                    return at.IsRooted;
            }
        }
    }

    /// <summary>Lies under a canvas or a camera: its routines go on with each drawn frame, not with each world step.</summary>
    public bool RunsInFrames
    {
        get
        {
            for (var at = Transform; at is not null; at = at.Parent)
                if (at.Object.DrivesFrames)
                    return true;
            return false;
        }
    }

    /// <summary>Set by canvases and cameras: see <see cref="RunsInFrames"/>.</summary>
    public bool DrivesFrames { get; set; }

    public void SetActive(bool active) => IsActive = active;

    /// <summary>Adds a component whose fields are set already, so that its creation hook finds them.</summary>
    public T Add<T>(T component) where T : Component
    {
        Attach(component);
        World.Activity(component);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>The first component of this type, subclasses and interfaces included.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed)
                return wanted;
        return null;
    }

    public T? GetInParents<T>() where T : class
    {
        for (var at = Transform; at is not null; at = at.Parent)
            if (at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !isActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.ChildList)
            if (child.Object.GetInChildren<T>(alsoInactive) is { } found)
                return found;
        return null;
    }

    public List<T> GetAll<T>(bool alsoInactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, alsoInactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool alsoInactive) where T : class
    {
        if (!alsoInactive && !isActive)
            return;
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed)
                found.Add(wanted);
        foreach (var child in Transform.ChildList)
            child.Object.Collect(found, alsoInactive);
    }

    /// <summary>A child or deeper descendant by name, or by a path such as "mesh/sensor".</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (var part in path.Split('/'))
            at = at is null ? null : Below(at, part);
        return at;

        static SceneObject? Below(SceneObject root, string name)
        {
            foreach (var child in root.Transform.ChildList)
                if (child.Object.Name == name)
                    return child.Object;
            foreach (var child in root.Transform.ChildList)
                if (Below(child.Object, name) is { } found)
                    return found;
            return null;
        }
    }

    /// <summary>Destroys the object, its components and children at the end of this step.</summary>
    public void Destroy() => World.Destroy(this);

    public void Destroy(float afterSeconds) => World.Destroy(this, afterSeconds);

    /// <summary>Takes one component away at the end of this step; the object lives on.</summary>
    public void Destroy(Component component) => World.Destroy(component);

    /// <summary>Destroys at once, for the few callers that count what is left.</summary>
    public void DestroyNow() => World.DestroyNow(this);

    public override string ToString() => Name;

    /// <summary>Whether one of its components wants the hook.</summary>
    internal bool Wants(Hook hook) => (wanted & hook) != 0;

    internal void Detach(Component component)
    {
        components.Remove(component);
        wanted = 0;
        foreach (var one in components)
            wanted |= one.Wanted;
    }

    /// <summary>Lets go of a destroyed object. Whoever still remembers a part of it doesn't keep the rest in memory.</summary>
    internal void LetGo()
    {
        components.Clear();
        Transform.LetGo();
    }

    T Attach<T>(T component) where T : Component
    {
        component.AttachTo(this);
        components.Add(component);
        wanted |= component.Wanted;
        return component;
    }
}
