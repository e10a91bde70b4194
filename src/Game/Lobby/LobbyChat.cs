using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lines for everybody, or for a clan. Name and clan are the account's, whatever the message says.</summary>
public sealed class LobbyChat : LobbyPart
{
    const int longestLine = 200;

    readonly RateLimit lines = new(1, 1);

    [Message(Sender.Anyone)]
    void resendChatToAll(string tab, string clan, string line, int id, string name, LinkPeer from) => Lobby.For(from, player =>
    {
        if (Say(player, tab, line) && tab == "Clan")
            Lobby.Tell(Lobby.Backend.SayInClan(player.Id, line));
    });

    /// <summary>The older form: the line begins with a marked-up name, and its program has stored it already.</summary>
    [Message(Sender.Anyone)]
    void resendChatToAll(string tab, string clan, string line, LinkPeer from) =>
        Lobby.For(from, player => Say(player, tab, line[(line.IndexOf("</color>", StringComparison.Ordinal) is >= 0 and var end
            ? end + "</color>".Length : 0)..]));

    bool Say(LobbyPlayer player, string tab, string line)
    {
        var clan = player.Account.clanName;
        if (tab is not ("Global" or "Clan") || tab == "Clan" && clan == "no_clan" || line.Trim() == "" || !lines.Allows(player))
            return false;
        line = RestrictParameters.prepareString(line.Length <= longestLine ? line : line[..longestLine]);
        foreach (var other in Lobby.Players)
            if (tab == "Global" || other.Account.clanName == clan)
                other.Peer?.globalChat(tab, clan, line, player.Id, player.Account.nickName);
        return true;
    }
}
