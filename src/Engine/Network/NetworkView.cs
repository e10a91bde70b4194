namespace Ruckus.Engine;

/// <summary>
/// The network identity of an object, the same on every peer. It carries the object's remote calls.
/// A call without a connection does nothing: local play calls its handlers itself.
/// </summary>
public sealed class NetworkView : Component
{
    /// <summary>Up to 99 for objects that set their own, then those that lie in the scene, from 1000 on those created over the network.</summary>
    internal const int FirstInScene = 100, LastFixed = 999;
    internal const int LastCreated = ushort.MaxValue;

    static readonly Dictionary<int, NetworkView> all = [];
    static int lastLocal = LastCreated;

    int id;
    bool hasWarned;
    NetworkBehaviour[]? streams;
    StateSource? source;

    /// <summary>
    /// The same on every peer. Those that lie in a scene are numbered in the order in
    /// which it is built. Objects that survive scenes set their own, from 1 to 99.
    /// Without a connection all others get one that only this process knows. 0 is none.
    /// </summary>
    public int Id
    {
        get
        {
            if (id == 0 && !IsDestroyed && !Network.IsConnected)
                Register(++lastLocal);
            return id;
        }
        init => id = value;
    }

    /// <summary>Has its id for good. No pool can take such an object.</summary>
    public bool IsFixed => id is > 0 and <= LastFixed;

    /// <summary>The player who steers it. What the server sets is announced to all, late joiners too.</summary>
    public Player Owner
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Network.Room?.OwnerChanged(this);
        }
    } = Player.Server;

    /// <summary>Steered from here. Without a connection everything is.</summary>
    public bool IsMine => !Network.IsConnected || Owner == Network.Me;

    /// <summary>Objects of a group that a peer hides are switched off there: see <see cref="Network.HideGroup"/>.</summary>
    public int Group { get; init; }

    /// <summary>The template that it was created from over the network; empty for all others.</summary>
    internal string Template { get; private set; } = "";

    /// <summary>Calls the handler of that name on other peers. What the server sends to the server runs there, before this returns.</summary>
    public void Call(string handler, To to, params object?[] values) => Network.Room?.Call(this, handler, to, values);
    public void Call(string handler, Player to, params object?[] values) => Network.Room?.Call(this, handler, to, values);
    public void Call(string handler, IEnumerable<Player> to, params object?[] values)
    {
        foreach (var player in to)
            Network.Room?.Call(this, handler, player, values);
    }

    /// <summary>The same, but a lost one isn't repeated: for what is out of date a moment later.</summary>
    public void CallUnreliably(string handler, To to, params object?[] values) => Network.Room?.Call(this, handler, to, values, isLoose: true);
    public void CallUnreliably(string handler, Player to, params object?[] values) => Network.Room?.Call(this, handler, to, values, isLoose: true);

    public static NetworkView? Find(int id) => all.TryGetValue(id, out var view) ? view : null;

    public static IReadOnlyCollection<NetworkView> All => all.Values;

    /// <summary>Goes up whenever a view comes or goes.</summary>
    internal static int Changes { get; private set; }

    /// <summary>The components with a state that streams.</summary>
    internal NetworkBehaviour[] Streams => streams ??= StateSource.PartsOf(this);
    internal StateSource Source => source ??= new(id, Streams);

    protected internal override void Created()
    {
        if (!IsFixed)
            return;
        var other = Find(id);
        if (other != null && other != this)
            Log.Error($"{Object} and {other.Object} both have the network id {id}.");
        Register(id);
    }

    protected internal override void Destroyed()
    {
        Network.Room?.Gone(this);
        Unregister();
    }

    /// <summary>Becomes the object that all peers know by this id.</summary>
    internal void Identify(int id, string template, Player owner)
    {
        Unregister();
        Template = template;
        Owner = owner;
        Register(id);
    }

    /// <summary>A new room knows only what lies in a scene.</summary>
    internal static void ForgetCreated()
    {
        foreach (var view in all.Values.ToArray())
            if (view.id > LastFixed)
                view.Unregister();
        lastLocal = LastCreated;
    }

    /// <summary>Everything behind the roots that were there before the scene.</summary>
    internal static void NumberScene(int survivors)
    {
        NetworkView[] views = [.. World.Roots.Skip(survivors).SelectMany(root => root.GetAll<NetworkView>(alsoInactive: true))];
        var last = views.Where(view => view.IsFixed).Select(view => view.id).Append(FirstInScene - 1).Max();
        foreach (var view in views)
            if (!view.IsFixed && view.Template == "")
            {
                view.Unregister(); // somebody may have asked for it while the scene was built
                view.Register(++last);
            }
        if (last > LastFixed)
            throw new InvalidOperationException($"A scene has room for {LastFixed - FirstInScene + 1} network views, not for {last - FirstInScene + 1}.");
    }

    /// <summary>Says it once, however often somebody tries.</summary>
    internal bool IsKnownToOthers(string handler)
    {
        if (Id == 0 && !hasWarned)
            Log.Error($"{handler} isn't sent: the others don't know {Object}.");
        return !(hasWarned = Id == 0);
    }

    internal void Unregister()
    {
        if (all.TryGetValue(id, out var known) && ReferenceEquals(known, this))
            all.Remove(id);
        id = 0;
        Template = "";
        streams = null;
        source = null;
        Changes++;
    }

    void Register(int id)
    {
        all[this.id = id] = this;
        Changes++;
    }
}
