using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a player is on his way through a room. He only goes on.</summary>
public enum Stage
{
    Comes, Sits, Fights, Decided,

    /// <summary>He was sent out, or is asked whether he wants to go back: all has been said.</summary>
    Out
}

/// <summary>What parts him from a room against his will.</summary>
public enum Loss
{
    Closed, Silence,

    /// <summary>The room is no more: the lobby says so, or its machine does.</summary>
    Over
}

/// <summary>
/// Tells a room over a new line that a player whose old one is lost doesn't come back. So nobody waits for him there,
/// and he reads at once what it costs.
/// </summary>
public sealed class Farewell : NetworkBehaviour
{
    /// <summary>A machine that has just woken may not have its network yet.</summary>
    const int mostTries = 5;

    /// <summary>He isn't told, but asked: his hero fights on.</summary>
    internal const string Question = "return_question";

    int tries;

    public required Action Knock { get; init; }

    /// <summary>What the player reads then, as the key of a text. After the fight nothing takes him out of his victory.</summary>
    public static string For(Stage at, Loss loss, bool watches) => (at, loss) switch
    {
        (Stage.Decided or Stage.Out, _) => "",
        (_, Loss.Closed) when watches => "return_late",
        (Stage.Comes, _) when !watches => MatchRoom.IsGone,
        (Stage.Fights, not Loss.Over) when !watches => Question,
        _ => "room_lost",
    };

    internal static void Say(IPEndPoint room, string ticket, PublicKey? key)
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
