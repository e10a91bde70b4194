using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Asks rooms how many connections they hold.</summary>
public sealed class GetPlayerCountManagerLobby : ManagerBase
{
    int nextRequestId;

    /// <param name="patience">Seconds after which the room counts as silent.</param>
    public GetPlayerCountRequest GetPlayerCount(LinkPeer lobbyPeer, float patience = 5)
    {
        var request = new GetPlayerCountRequest(this, nextRequestId++, lobbyPeer);
        AddRequest(request);
        request.FailAfter(patience);
        lobbyPeer.GetPlayerCountRequestRPC(request.requestId);
        return request;
    }

    [Message(Sender.Trusted)]
    void GetPlayerCountResponseRPC(int request, int players, LinkPeer from)
    {
        // Nobody waits for it any more if the room was given up meanwhile.
        FindRequest<GetPlayerCountRequest>(one => one.requestId == request && one.lobbyPeer == from)?._MakeDone(players);
    }

    /// <summary>The answer in the older words.</summary>
    [Message(Sender.Trusted)]
    void GetPlayerCountResponse(int request, int players, LinkPeer from) => GetPlayerCountResponseRPC(request, players, from);
}

public sealed class GetPlayerCountRequest(ManagerBase owner, int request, LinkPeer room) : RequestBase(owner)
{
    int _playerCount;

    public int requestId => request;
    public LinkPeer lobbyPeer => room;

    public int GetPlayerCount() => Told(_playerCount);

    internal void _MakeDone(int playerCount)
    {
        MakeDoneBase();
        _playerCount = playerCount;
    }

    protected override string MembersToString() => $"requestId: {request}, lobbyPeer: {room}";
}
