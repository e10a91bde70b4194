namespace Ruckus.Game;

/// <summary>The enemies that a bot sees, sorted for one decision.</summary>
public sealed class TargetMap
{
    readonly List<ObjectActor>[] lists = [.. Enum.GetValues<TargetType>().Select(_ => new List<ObjectActor>())];

    public List<ObjectActor> this[TargetType type] => lists[(int)type];

    public void Clear()
    {
        foreach (var list in lists)
            list.Clear();
    }

    public void Add(ObjectActor actor, params ReadOnlySpan<TargetType> types)
    {
        foreach (var type in types)
            lists[(int)type].Add(actor);
    }
}
