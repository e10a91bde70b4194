using System.Net;
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The room this peer hosts or has joined.</summary>
public static class Network
{
    public static bool IsServer => false;

    /// <summary>Hosts a room or has joined one.</summary>
    public static bool IsConnected => false;
    public static Player Me => Player.None;

    /// <summary>Seconds since the room began, the same on every peer.</summary>
    public static double Time => 0;

    /// <summary>Milliseconds to the server and back on average; -1 while nobody knows.</summary>
    public static int Ping => -1;
    public static int PingOf(Player player) => -1;

    /// <summary>Those who have joined the room that this peer hosts.</summary>
    public static IReadOnlyList<Player> Players => [];
    public static IPEndPoint? AddressOf(Player player) => null;

    /// <summary>State streams a second.</summary>
    public static int Rate { get; set; } = 30;

    /// <summary>Seconds of silence after which a connection counts as lost.</summary>
    public static float TimeOut { get; set; } = 30;

    // ---- hosting

    public static void Host(int port, int limit) => throw new NotImplementedException();

    /// <summary>Decides who may come in, by the values given to <see cref="Join"/>. Without it everybody may.</summary>
    public static Func<Player, Packet, Answer>? Approve { get; set; }
    public static event Action<Player>? Joined { add { } remove { } }
    public static event Action<Player>? Left { add { } remove { } }

    /// <summary>Ends a player's connection once everything sent to it has arrived, or at once and without a word.</summary>
    public static void Close(Player player, bool atOnce = false) { }

    // ---- joining

    /// <summary>Asks to come in. The outcome follows in a later step: <see cref="Connected"/> or <see cref="Failed"/>.</summary>
    public static void Join(string host, int port, params object?[] values) => throw new NotImplementedException();

    /// <summary>This peer has joined; with the values that the server gave to <see cref="Answer.Accept"/>.</summary>
    public static event Action<Packet>? Connected { add { } remove { } }

    /// <summary>The server refused, with its reason, or can't be reached.</summary>
    public static event Action<string>? Failed { add { } remove { } }

    // ---- both

    /// <summary>Leaves the room, or closes the one that this peer hosts, once everything sent has arrived, or at once and without a word.</summary>
    public static void Stop(bool atOnce = false) { }

    /// <summary>The room is over for this peer, by its own will or not.</summary>
    public static event Action<Ending>? Ended { add { } remove { } }

    /// <summary>While set, calls and creations wait; they run in order afterwards.</summary>
    public static bool IsPaused { get; set; }

    // ---- objects

    /// <summary>Templates that <see cref="Create"/> knows by their names.</summary>
    public static void Register(params IEnumerable<Template> templates) { }

    /// <summary>
    /// Lets a pool supply the objects of a template, switched off, and take them back in place of destroying them.
    /// </summary>
    public static void UsePool(string template, Func<SceneObject> give, Action<SceneObject> take) { }
    public static void ForgetPool(string template) { }

    /// <summary>
    /// On the server: creates an object on every peer, for late joiners too. Its creation hooks and
    /// <see cref="NetworkBehaviour.CreatedOverNetwork"/> have run when this returns.
    /// </summary>
    public static SceneObject Create(string template, Vector3 place, Quaternion turned, Player owner, params object?[] values) => throw new NotImplementedException();

    /// <summary>On the server: destroys it on every peer, and forgets its kept calls.</summary>
    public static void Destroy(NetworkView view) => throw new NotImplementedException();

    // ---- kept calls

    /// <summary>What was kept for a newcomer, in order and before any of it runs. Handlers may hold some of it back.</summary>
    public static event Action<IReadOnlyList<KeptCall>>? KeptCallsArrived { add { } remove { } }

    /// <summary>Drops the kept calls of a view. Its creation stays.</summary>
    public static void ForgetCalls(NetworkView view) { }

    /// <summary>Drops the kept calls on all views of a player.</summary>
    public static void ForgetCalls(Player player) { }

    internal static void Receive() { }
    internal static void Send() { }
}
