using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Objects that were made ahead and lie switched off until the room creates
/// one of their kind. Their hooks run when they are first switched on.
/// </summary>
sealed class ReadyCopies(string name, Transform owner)
{
    readonly SceneObject parent = Holder(name, owner);

    /// <summary>A fixed id belongs to one object alone, so such a template can't have copies.</summary>
    internal NetworkView? Make(Template template)
    {
        if (template.Specimen.Get<NetworkView>() is { IsFixed: true })
        {
            Log.Error("Prefab viewID must be set to Allocated or Unassigned");
            return null;
        }
        var copy = template.Make(parent.Transform);
        copy.IsActive = false;
        return copy.Get<NetworkView>() ?? copy.Add(new NetworkView());
    }

    internal static SceneObject Give(NetworkView copy)
    {
        copy.Transform.SetParent(null);
        return copy.Object;
    }

    internal void TakeBack(SceneObject item)
    {
        item.IsActive = false;
        item.Transform.SetParent(parent.Transform);
    }

    internal void Destroy() => parent.Destroy();

    static SceneObject Holder(string name, Transform owner)
    {
        var holder = new SceneObject(name) { IsActive = false };
        holder.Transform.SetParent(owner);
        return holder;
    }
}
