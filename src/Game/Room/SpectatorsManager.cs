/*
 * Keeps the list of players who watch the match. Register sends a call to the server, where
 * RegisterRpc adds the caller if he isn't listed yet and the room doesn't refuse him. When the
 * room reports a disconnected player, Unregister takes him out.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The spectators of the match. They get copies of what heroes' owners are told.</summary>
public sealed class SpectatorsManager : NetworkBehaviour
{
    readonly List<Player> _spectators = [];
    MatchRoom? room;

    public static SpectatorsManager? Instance => World.Only<SpectatorsManager>();
    public IReadOnlyList<Player> Spectators => _spectators;

    protected override void Started()
    {
        base.Started();
        room = MatchRoom.Here;
        if (room is not null)
            room.PlayerDisconnectedEvent += Unregister;
    }

    protected override void Destroyed()
    {
        if (room is not null)
            room.PlayerDisconnectedEvent -= Unregister;
        base.Destroyed();
    }

    public void Register() => View.Call(nameof(RegisterRpc), To.Server);

    /// <summary>Registers who calls, whoever it names.</summary>
    [Remote(From.Anyone)]
    public void RegisterRpc(Caller caller)
    {
        // Unregister removes one entry, so a player must not be listed twice. Without a room
        // MayWatch gives null, which isn't false, and the caller is added.
        if (_spectators.Contains(caller.Player) || MatchRoom.Here?.MayWatch(caller.Player) == false)
            return;
        _spectators.Add(caller.Player);
        Log.Info($"Spectators #: {_spectators.Count}, added: {caller.Player}");
    }

    /// <summary>
    /// Runs for whoever disconnects; for one who wasn't watching the list stays as it is, but the
    /// line is still logged.
    /// </summary>
    public void Unregister(Player player)
    {
        _spectators.Remove(player);
        Log.Info($"Spectators #: {_spectators.Count}, removed: {player}");
    }
}
