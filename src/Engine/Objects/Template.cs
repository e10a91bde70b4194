using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A recipe for an object. Each <see cref="Make(Vector3, Quaternion?, Transform?)"/> builds a new one, so references inside it are right by construction.
/// Creation hooks run when the whole object stands, before the call returns.
/// </summary>
public sealed class Template(string name, Func<SceneObject> recipe)
{
    SceneObject? specimen;

    public string Name => name;

    /// <summary>An object of this recipe that never enters the scene, for those who read values off the template.</summary>
    public SceneObject Specimen => specimen ??= World.Build(recipe, aside: true);

    public SceneObject Make() => Make(null, null, null);
    public SceneObject Make(Vector3 place, Quaternion? turned = null, Transform? parent = null) => Make((Vector3?)place, turned, parent);
    public SceneObject Make(Transform parent) => Make(null, null, parent);
    public T Make<T>() where T : class => Make().Get<T>() ?? throw new InvalidOperationException($"{name} has no {typeof(T).Name}.");

    SceneObject Make(Vector3? place, Quaternion? turned, Transform? parent) => World.Build(() =>
    {
        var made = recipe();
        if (made.Name == "")
            made.Name = name;
        if (parent is not null)
            made.Transform.SetParent(parent, keepWorld: false);
        if (place is { } at)
            made.Transform.Position = at;
        if (turned is { } to)
            made.Transform.Rotation = to;
        return made;
    });
}
