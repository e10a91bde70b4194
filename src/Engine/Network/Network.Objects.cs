using System.Numerics;

namespace Ruckus.Engine;

public static partial class Network
{
    static readonly Dictionary<string, Template> templates = [];
    static readonly Dictionary<string, (Func<SceneObject> give, Action<SceneObject> take)> pools = [];
    static readonly HashSet<int> hidden = [];

    /// <summary>Templates that <see cref="Create"/> knows by their names. To be called on every peer.</summary>
    public static void Register(params IEnumerable<Template> more)
    {
        foreach (var template in more)
            templates[template.Name] = template;
    }

    /// <summary>Lets a pool supply the objects of a template, switched off, and take them back in place of destroying them.</summary>
    public static void UsePool(string template, Func<SceneObject> give, Action<SceneObject> take) => pools[template] = (give, take);
    public static void ForgetPool(string template) => pools.Remove(template);

    /// <summary>Objects of this group are switched off on this peer.</summary>
    public static void HideGroup(int group) => hidden.Add(group);

    /// <summary>
    /// On the server: creates an object on every peer, for late joiners too, from a registered template or a pool.
    /// Its creation hooks and <see cref="NetworkBehaviour.CreatedOverNetwork"/> have run when this returns. Without a network view it gets one.
    /// </summary>
    public static SceneObject Create(string template, Vector3 place, Quaternion turned, Player owner, params object?[] values) =>
        Room?.Create(template, place, turned, owner, values) ?? throw new InvalidOperationException($"There is no room to create {template} in.");

    /// <summary>On the server: destroys it on every peer, and forgets its kept calls.</summary>
    public static void Destroy(NetworkView view) => Room?.Destroy(view);

    /// <summary>On the server: destroys all that a player owns, and forgets the kept calls.</summary>
    public static void DestroyAllOf(Player player)
    {
        foreach (var view in NetworkView.All.ToArray())
            if (view.Template != "" && view.Owner == player)
                Destroy(view);
    }

    // ---- kept calls

    /// <summary>What was kept for a newcomer, in order and before any of it runs. Handlers may hold some of it back.</summary>
    public static event Action<IReadOnlyList<KeptCall>>? KeptCallsArrived;

    /// <summary>Drops the kept calls of a view. Its creation stays.</summary>
    public static void ForgetCalls(NetworkView view) => Room?.ForgetCalls(one => one == view);

    /// <summary>Drops the kept calls of one handler, for what only the last of them says.</summary>
    public static void ForgetCalls(NetworkView view, string handler) => Room?.ForgetCalls(one => one == view, handler);

    /// <summary>Drops the kept calls on all views of a player.</summary>
    public static void ForgetCalls(Player player) => Room?.ForgetCalls(one => one.Owner == player);

    // ---- for the room

    internal static bool IsHidden(int group) => hidden.Contains(group);

    internal static bool Knows(string template) => pools.ContainsKey(template) || templates.ContainsKey(template);

    internal static SceneObject Supply(string template, Vector3 place, Quaternion turned)
    {
        if (!pools.TryGetValue(template, out var pool))
            return templates.TryGetValue(template, out var recipe) ? recipe.Make(place, turned)
                : throw new InvalidOperationException($"{template} was never registered.");
        var item = pool.give();
        item.Transform.Position = place;
        item.Transform.Rotation = turned;
        item.IsActive = true;
        return item;
    }

    internal static void TakeBack(NetworkView view)
    {
        var template = view.Template;
        view.Unregister();
        if (pools.TryGetValue(template, out var pool))
            pool.take(view.Object);
        else
            view.Object.Destroy();
    }
}
