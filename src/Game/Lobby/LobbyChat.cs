using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Lines for everybody, or for a clan. Name and clan are the account's, whatever the message says.
/// Each player is told every line once and in order, also those that a lost link has swallowed.
/// </summary>
public sealed class LobbyChat : LobbyPart
{
    /// <summary>What the lobby itself, which is nobody's id, says to somebody whose line went to nobody: the key of a text.</summary>
    public const string TooFast = "chat_too_fast", Unheard = "chat_unheard";

    const int longestLine = 200, mostKept = 60;

    readonly RateLimit lines = new(1, 1);
    readonly Speakers speakers = new();
    readonly ConditionalWeakTable<LobbyPlayer, Ear> ears = [];

    /// <summary>What a player was told last.</summary>
    sealed class Ear
    {
        internal readonly Queue<Action<LinkPeer>> Last = [];
        internal int Told;

        /// <summary>The player is back, and hasn't said yet what he has heard.</summary>
        internal bool IsBack;
    }

    [Message(Sender.Anyone)]
    void resendChatToAll(string tab, string clan, string line, int id, string name, LinkPeer from) => Lobby.For(from, player =>
    {
        if (Say(player, tab, line) is { Length: > 0 } said && tab == "Clan")
            Lobby.Tell(Lobby.Backend.SayInClan(player.Id, said));
    });

    /// <summary>The older form: the line begins with a marked-up name, and its program has stored it already.</summary>
    [Message(Sender.Anyone)]
    void resendChatToAll(string tab, string clan, string line, LinkPeer from) =>
        Lobby.For(from, player => Say(player, tab, line[(line.IndexOf("</color>", StringComparison.Ordinal) is >= 0 and var end
            ? end + "</color>".Length : 0)..]));

    /// <returns>The line as it was said; nothing if it wasn't.</returns>
    string Say(LobbyPlayer player, string tab, string typed)
    {
        var (clan, line) = (player.Account.clanName, RestrictParameters.Spoken(typed, longestLine));
        if (tab is not ("Global" or "Clan") || tab == "Clan" && clan == ClanInfo.None || line == "")
            return "";
        if (!lines.Allows(player) || tab == "Global" && !speakers.Add(player, line))
        {
            player.Peer?.globalChat(tab, clan, TooFast, 0, "");
            return "";
        }
        if (tab == "Global")
            TellNext(); // at once, as long as nobody else speaks
        else
            Tell(player, tab, clan, line);
        return line;
    }

    protected override void Step()
    {
        base.Step();
        TellNext();
        foreach (var player in speakers.TakeUnheard())
            player.Peer?.globalChat("Global", player.Account.clanName, Unheard, 0, "");
    }

    void TellNext()
    {
        if (speakers.TryTake(out var next))
            Tell(next.Player, "Global", next.Player.Account.clanName, next.Line);
    }

    void Tell(LobbyPlayer from, string tab, string clan, string line)
    {
        var (id, name) = (from.Id, from.Account.nickName);
        foreach (var other in Lobby.Players)
            if (tab == "Global" || other.Account.clanName == clan)
                Tell(other, client => client.globalChat(tab, clan, line, id, name));
    }

    internal void Tell(LobbyPlayer player, Action<LinkPeer> line)
    {
        var ear = ears.GetOrCreateValue(player);
        ear.Told++;
        ear.Last.Enqueue(line);
        if (ear.Last.Count > mostKept)
            ear.Last.Dequeue();
        if (player.Peer is { } client && !ear.IsBack)
            line(client);
    }

    /// <summary>Until he has said what he has heard, new lines wait for the missed ones.</summary>
    internal override void Arrived(LobbyPlayer player) => ears.GetOrCreateValue(player).IsBack = true;

    /// <summary>A program that has just begun has heard nothing.</summary>
    [Message(Sender.Anyone)]
    void HeardLines(int count, LinkPeer from) => Lobby.For(from, player =>
    {
        var ear = ears.GetOrCreateValue(player);
        if (!ear.IsBack)
            return;
        ear.IsBack = false;
        var missed = ear.Last.Skip(ear.Last.Count - Math.Clamp(ear.Told - count, 0, ear.Last.Count)).ToArray();
        ear.Told = count + missed.Length;
        foreach (var line in missed)
            line(from);
        from.ToldLines();
    });
}
