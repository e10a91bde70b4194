using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Tells a room over a new line that a player whose old one is lost doesn't come back. So nobody waits for him there,
/// and he reads at once what it costs.
/// </summary>
sealed class Farewell : NetworkBehaviour
{
    /// <summary>A machine that has just woken may not have its network yet.</summary>
    const int mostTries = 5;

    int tries;

    public required Action Knock { get; init; }

    public static void Say(IPEndPoint room, string ticket, PublicKey? key)
    {
        NetworkView.Find(MatchRoom.ViewId)?.Object.DestroyNow(); // it takes the number of what was the player's end there
        var place = new SceneObject("farewell") { Survives = true };
        place.Add(new NetworkView { Id = MatchRoom.ViewId });
        place.Add(new Farewell { Knock = () => ClientRoomCommunicator.Knock(room.Address.ToString(), room.Port, ticket, key) }).Knock();
    }

    protected override void Created()
    {
        base.Created();
        Network.Connected += Speak;
        Network.Failed += TryAgain;
        Network.Ended += End;
    }

    protected override void Destroyed()
    {
        Network.Connected -= Speak;
        Network.Failed -= TryAgain;
        Network.Ended -= End;
        base.Destroyed();
    }

    /// <summary>Nothing of the match is built here. The room ends the connection.</summary>
    void Speak(Packet _)
    {
        Network.IsPaused = true;
        Call(nameof(MatchRoom.PlayerLeavesRoom), To.Server, new PlayerInfo());
    }

    void TryAgain(string _)
    {
        if (++tries < mostTries)
            Knock();
        else
            Object.Destroy();
    }

    void End(Ending _) => Object.Destroy();
}
