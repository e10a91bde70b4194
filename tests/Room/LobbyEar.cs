using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A lobby as a room sees it: has documents for it, says what match it is, and writes down what it hears.</summary>
sealed class LobbyEar
{
    public static readonly List<string> Diary = [];

    /// <summary>By player: the hero whose way is at stake.</summary>
    public static readonly Dictionary<int, string> Staked = [];
    static Link link = null!;
    static Action<LinkPeer> introduce = null!;

    public static LinkPeer Room => link.Peers[0];

    public static void Open(int port, Action<LinkPeer> introduce)
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        LobbyEar.introduce = introduce;
        link = Link.Host(port);
        link.Listen(new LobbyEar());
    }

    static void Note(object?[] values, [CallerMemberName] string name = "") => Diary.Add($"{name}({string.Join(", ", values)})");

    [Message(Sender.Anyone)] void loadConfigRequest(LinkPeer from) => from.loadConfigResponse(Resources.Text("config")!);
    [Message(Sender.Anyone)] void loadAllJsonsRequest(LinkPeer from) => from.loadAllJsonsResponse($$"""{"vars":{{Resources.Text("vars")}}}""");

    [Message(Sender.Anyone)]
    void GetToken(LinkPeer from)
    {
        introduce(from);
        from.ReceiveToken("a secret");
    }

    [Message(Sender.Anyone)] void loadPassivesRequest() { }

    [Message(Sender.Anyone)] void InstanceReady(string instance, int port, int handover) => Note([instance, port, handover]);
    [Message(Sender.Anyone)] void setNumberOfPlayersByID(string instance, int connected) { }
    [Message(Sender.Anyone)] void AdmissionHasEnded() { }
    [Message(Sender.Anyone)] void SeatChanged(int player, string change) => Note([player, change]);
    [Message(Sender.Anyone)] void HeroStaked(int player, string hero) => Staked[player] = hero;
    [Message(Sender.Anyone)] void lockSeverInstanceById(string instance) => Note([instance]);
    [Message(Sender.Anyone)] void allPlayersEnteredArenaByID(string instance) => Note([instance]);
    [Message(Sender.Anyone)] void PlayerLeftTournamentRoom(int player) => Note([player]);
    [Message(Sender.Anyone)] void CheckForPlayerReconnection(int player) => Note([player]);
    [Message(Sender.Anyone)] void TournamentRoomResult(int room, int team, bool hasWon) => Note([room, team, hasWon]);
    [Message(Sender.Anyone)] void TournamentRoomResult_OnlyBots(int room) => Note([room]);
    [Message(Sender.Anyone)] void SetPlayerTournomentResult(int player, bool hasWon) => Note([player, hasWon]);
    [Message(Sender.Anyone)] void SetPlayerCards(string rewards, bool _) => Note([Json.Parse(rewards).Count]);
    [Message(Sender.Anyone)] void gameRoomDisconnected() => Note([]);
}
