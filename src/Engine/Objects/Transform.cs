using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Place, turn and size of an object, and its place in the tree.
/// +Z is forward, +Y up, +X right; heading 0 looks along +Z, 90 along +X.
/// </summary>
public sealed class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Vector3 worldPosition, worldScale = Vector3.One;
    Quaternion worldRotation = Quaternion.Identity;
    bool stale;

    /// <summary>Set on interface elements, whose place depends on their parent's size.</summary>
    internal ILayout? Layout;

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;

    /// <summary>The same, for whatever goes through whole trees.</summary>
    internal List<Transform> ChildList => children;

    /// <summary>Where it was before the present step, while somebody looks at it.</summary>
    internal Smooth.Trace? Trace;

    /// <summary>Counts the jumps (warps, pool returns), across which drawing must not blend.</summary>
    public int Jumps { get; private set; }

    /// <summary>Raised at the first change since the place in the world was last asked for, parents' changes included.</summary>
    internal event Action? Moved;

    public Vector3 LocalPosition
    {
        get { Layout?.Settle(); return position; }
        set
        {
            Layout?.Settle();
            Layout?.Moved(value - position);
            Put(value);
        }
    }
    public Quaternion LocalRotation { get => rotation; set => Change(ref rotation, value); }
    public Vector3 LocalScale { get => scale; set => Change(ref scale, value); }

    public Vector3 Position
    {
        get { Settle(); return worldPosition; }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Settle(); return worldRotation; }
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Turn.Both(Quaternion.Inverse(Parent.Rotation), value));
    }

    /// <summary>The size in the world, all parents counted.</summary>
    public Vector3 Scale { get { Settle(); return worldScale; } }

    public Matrix4x4 World
    {
        get
        {
            Settle();
            var turned = Matrix4x4.CreateFromQuaternion(worldRotation);
            return turned with { X = turned.X * worldScale.X, Y = turned.Y * worldScale.Y, Z = turned.Z * worldScale.Z, Translation = worldPosition };
        }
    }

    public Vector3 Forward { get => Turn.Apply(Rotation, Vector3.UnitZ); set => Rotation = Turn.Toward(value); }
    public Vector3 Right => Turn.Apply(Rotation, Vector3.UnitX);
    public Vector3 Up => Turn.Apply(Rotation, Vector3.UnitY);

    /// <summary>Degrees about the x, y and z axis, each from 0 to below 360.</summary>
    public Vector3 Euler { get => Turn.ToEuler(Rotation); set => Rotation = Turn.Euler(value); }
    public Vector3 LocalEuler { get => Turn.ToEuler(rotation); set => LocalRotation = Turn.Euler(value); }

    public Vector3 ToWorld(Vector3 local)
    {
        Settle();
        return worldPosition + Turn.Apply(worldRotation, local * worldScale);
    }

    public Vector3 ToLocal(Vector3 point)
    {
        Settle();
        var turned = Turn.Apply(Quaternion.Inverse(worldRotation), point - worldPosition);
        return new(Ratio(turned.X, worldScale.X), Ratio(turned.Y, worldScale.Y), Ratio(turned.Z, worldScale.Z));
    }

    public void LookAt(Vector3 point)
    {
        var way = point - Position;
        if (way.LengthSquared() > 1e-10f)
            Rotation = Turn.Toward(way);
    }

    public void Place(Vector3 at, Quaternion turned)
    {
        Position = at;
        Rotation = turned;
    }

    /// <summary>Puts the object somewhere else at once: drawing shows no way in between.</summary>
    public void Jump(Vector3 at)
    {
        Position = at;
        Jump();
    }

    public void Jump() => Jumps++;

    /// <summary>Hangs the object under another, or at the scene's root for null and for one that is gone.</summary>
    /// <param name="keepWorld">Keep the place in the world; otherwise keep the place relative to the parent.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent is { IsDying: true })
            parent = null;
        if (ReferenceEquals(parent, Parent) || IsDestroyed)
            return;
        for (var at = parent; at is not null; at = at.Parent)
            if (ReferenceEquals(at, this))
                throw new InvalidOperationException($"{Object.Name} cannot hang under its own child.");

        var (place, turned, size) = keepWorld ? (Position, Rotation, Scale) : default;
        if (Parent is null)
            Engine.World.RemoveRoot(Object);
        else
            Parent.Forget(this);
        Parent = parent;
        if (parent is null)
            Engine.World.AddRoot(Object);
        else
            parent.children.Add(this);
        parent?.Layout?.ChildrenChanged();

        MarkMoved();
        if (keepWorld)
        {
            var around = parent?.Scale ?? Vector3.One;
            LocalScale = new(Ratio(size.X, around.X), Ratio(size.Y, around.Y), Ratio(size.Z, around.Z));
            Position = place;
            Rotation = turned;
        }
        Engine.World.Activity(Object);
    }

    /// <summary>Place among the children of the same parent; later ones are drawn over earlier ones.</summary>
    public int Order
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.Layout?.ChildrenChanged();
        }
    }

    internal void Forget(Transform child)
    {
        children.Remove(child);
        Layout?.ChildrenChanged();
    }

    internal void LetGo()
    {
        children.Clear();
        Moved = null;
    }

    /// <summary>Sets the place without asking or telling the layout.</summary>
    internal void Put(Vector3 place) => Change(ref position, place);

    internal void Shift(Vector3 by) => Put(position + by);

    /// <summary>Whatever comes into play appears where it is, not on its way from where it was last.</summary>
    protected internal override void Enabled() => Jump();

    /// <summary>The object has left the play: that ends its routines, those of components that are switched off too.</summary>
    protected internal override void Disabled() => Routines.Stop(Object);

    /// <summary>Much is put where it is already, and then nothing about it has to be worked out again.</summary>
    void Change<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        MarkMoved();
    }

    static float Ratio(float a, float b) => b == 0 ? 0 : a / b;

    /// <summary>Something about its place in the world has changed and is worked out when next asked for.</summary>
    internal void MarkMoved()
    {
        if (stale)
            return;
        stale = true;
        Moved?.Invoke();
        foreach (var child in children)
            child.MarkMoved();
    }

    void Settle()
    {
        Layout?.Settle();
        if (!stale)
            return;
        stale = false;
        if (Parent is null)
            (worldPosition, worldRotation, worldScale) = (position, rotation, scale);
        else
        {
            worldPosition = Parent.ToWorld(position);
            worldRotation = Quaternion.Normalize(Turn.Both(Parent.worldRotation, rotation));
            worldScale = Parent.worldScale * scale;
        }
    }
}
