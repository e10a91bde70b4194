using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What anybody may ask, before he has signed in: documents, version and time. Rooms ask in the same words.</summary>
public sealed class LobbyDocuments : LobbyPart
{
    internal const string DateForm = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Short questions with long answers: nobody needs them more often.</summary>
    readonly RateLimit configurations = new(5, 10), bundles = new(5, 10), passives = new(5, 10), numbers = new(10, 10);

    (string text, Json members) parsed = ("", new());

    IBackend Backend => Lobby.Backend;

    [Message(Sender.Anyone)]
    void loadConfigRequest(LinkPeer from)
    {
        if (configurations.Allows(from))
            from.loadConfigResponse(Backend.Configuration(Lobby.Address.For(from.Address.Address).ToString()));
    }

    [Message(Sender.Anyone)]
    void loadAllJsonsRequest(LinkPeer from)
    {
        if (bundles.Allows(from))
            from.loadAllJsonsResponse(Backend.Bundle);
    }

    [Message(Sender.Anyone)]
    void loadVarsRequest(LinkPeer from) => Tell(from, "vars");

    [Message(Sender.Anyone)]
    void loadVarsRequestTest(LinkPeer from) => Tell(from, "vars_test");

    [Message(Sender.Anyone)]
    void loadPassivesRequest(LinkPeer from)
    {
        if (passives.Allows(from))
            from.loadPassivesResponse(Backend.Passives);
    }

    [Message(Sender.Anyone)]
    void sendVersion(LinkPeer from) => from.getVersion(from.Account is InstanceService.Starter ? RoomStarter.VersionFor(Backend.Version) : Backend.Version);

    [Message(Sender.Anyone)]
    void PingLobby(float sent, LinkPeer from)
    {
        from.PingLobbyReply(sent);
        Lobby.For(from, player =>
        {
            if (player.HasRole)
                from.PlayersInLobby(Lobby.Players.Count);
        });
    }

    [Message(Sender.Anyone)]
    void getLobbyTime(LinkPeer from) => from.receiveLobbyTime(Backend.Now.ToString(DateForm));

    void Tell(LinkPeer from, string name)
    {
        if (!numbers.Allows(from))
            return;
        if (!ReferenceEquals(parsed.text, Backend.Bundle))
            parsed = (Backend.Bundle, Json.Parse(Backend.Bundle));
        from.loadVarsResponse(parsed.members[name].ToString());
    }
}
