using Ruckus.Engine;

namespace Ruckus.Game;

// Chat, who is there, and what friends and clans want.
partial class ClientNetworkManagerNew
{
    /// <summary>With the sender's id.</summary>
    public event Action<int, string>? OnPrivateMessageReceived;

    public void SendPrivateChat(int receiver, string text) => lobbyCommunicator.Tell(lobby => lobby.sendPrivateChat(GameVars.playerID, receiver, text));
    public void GetOnlinePlayers() => lobbyCommunicator.GelAllOnlinePlayers();
    public void SendFriendRequestNotification(int sender, int receiver) => lobbyCommunicator.SendFriendRequestNotification(sender, receiver);
    public void SendFriendRemoveNotification(int sender, int receiver) => lobbyCommunicator.SendFriendRemoveNotification(sender, receiver);

    [Message(Sender.Server)] void globalChat(string tab, string clan, string line, int sender, string name) { }
    [Message(Sender.Server)] void receivePrivateChat(int sender, string text) => OnPrivateMessageReceived?.Invoke(sender, text);
    [Message(Sender.Server)] void PlayersOnline(bool _, LobbyPlayerInfo[] players) { }
    [Message(Sender.Server)] void receiveLobbyPlayersList(bool _, LobbyPlayerInfo[] players) => lobbyCommunicator.receiveLobbyPlayersListInLobby(players);
    [Message(Sender.Server)] void PlayerConnected(LobbyPlayerInfo player) { }
    [Message(Sender.Server)] void PlayerDisconnected(LobbyPlayerInfo player) { }
    [Message(Sender.Server)] void confirmationForPlayerOnlineStatus(int player, bool isOnline, bool isLoggedIn) { }
    [Message(Sender.Server)] void newRequestAvailable() { }
    [Message(Sender.Server)] void newNotificationsAvailable() { }
    [Message(Sender.Server)] void answerClanRequest(string clan) { }
    [Message(Sender.Server)] void removePlayerFromClanRequest() { }
    [Message(Sender.Server)] void answerOnRequestResponse(int player) { }
    [Message(Sender.Server)] void answerFriendRequestNotification(int player) { }
    [Message(Sender.Server)] void answerFriendRemoveNotification(int player) { }
}
