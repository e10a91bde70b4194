using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A client's end of the lobby. It finds the way there and back again, says who the player is, and sends what he asks for;
/// what the lobby tells comes to <see cref="ClientNetworkManagerNew"/>, which has a method for each message.
/// </summary>
public sealed partial class ClientLobbyCommunicator : Component
{
    /// <summary>A short loss isn't worth a word.</summary>
    const float delayForDisconnectPopup = 3;

    const int lobbyPort_test = Lobby.Port, lobbyPort_local = Lobby.Port, lobbyPort_remote = Lobby.Port;

    Link? link;

    public required ClientNetworkManagerNew hostNetworkManager { get; init; }

    /// <summary>The lobby that is used, or was last.</summary>
    public string lobbyIP = "";
    public int lobbyPort = Lobby.Port;

    /// <summary>Lobbies to choose from: by hand, on this machine, and of the region.</summary>
    public string lobbyIP_test = "127.0.0.1", lobbyIP_local = "127.0.0.1", lobbyIP_remote = "127.0.0.1";

    /// <summary>By it the region's lobby proves itself; empty where nobody knows it.</summary>
    public string lobbyKey_remote = "";

    /// <summary>The lobby that was joined last has this one, or it isn't heard; empty where none was asked for.</summary>
    internal string ProvenKey { get; private set; } = "";

    public bool customLobby, connectingToLobby, connectedToLobby, reconnectingLobby, connectedWithDifferentDevice;
    public int myLobbyPeerID = -1;
    Routine? disconnectPopupRoutine;

    public static event Action? OnLobbyConnected, OnLobbyReConnected, OnLobbyDisconnected, OnLobbyFailedToConnect;

    public bool ReconnectingLobby
    {
        get => reconnectingLobby;
        set => reconnectingLobby = value;
    }

    /// <summary>The other end; null while there is none.</summary>
    public LinkPeer? Peer => link is { IsConnected: true } ? link.Peers[0] : null;

    /// <summary>What isn't heard is lost: whoever needs an answer asks again when the lobby is back.</summary>
    public void Tell(Action<LinkPeer> message)
    {
        if (Peer is { } lobby)
            message(lobby);
    }

    /// <summary>Several may hear the lobby.</summary>
    public void Listen(object listener)
    {
        listeners.Add(listener);
        link?.Listen(listener);
    }

    public void Ignore(object listener)
    {
        listeners.Remove(listener);
        link?.Ignore(listener);
    }

    readonly List<object> listeners = [];
}
