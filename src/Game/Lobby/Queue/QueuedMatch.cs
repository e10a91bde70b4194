using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A match that the queue has found, from the invitations to the seats.</summary>
sealed class QueuedMatch
{
    Dictionary<QueuePlace, int> teams;
    readonly Dictionary<LobbyPlayer, bool?> answers;
    readonly List<LobbyPlayerInfo> bots = [];
    readonly LobbyBots names;

    internal QueuedMatch(IReadOnlyList<QueuePlace> chosen, string region)
    {
        teams = MatchMaker.Teams(chosen);
        answers = chosen.SelectMany(place => place.People).ToDictionary(player => player, _ => (bool?)null);
        names = new(region, chosen[0].Mode);
        FillWithBots();
    }

    internal IEnumerable<QueuePlace> Places => teams.Keys;
    internal bool IsAnswered => answers.Values.All(answer => answer is not null);

    /// <summary>People with their sides.</summary>
    internal IEnumerable<(LobbyPlayer player, int team)> People => teams.SelectMany(one => one.Key.People.Select(player => (player, one.Value)));

    internal bool Has(LobbyPlayer player) => answers.ContainsKey(player);

    internal void Invite(int seconds)
    {
        LobbyPlayerInfo[] all = [.. People.Select(one => one.player.Info(one.team)), .. bots];
        foreach (var (player, _) in People)
            player.Peer?.SendRankedInviteToAll(seconds, all);
    }

    /// <summary>An accepted invitation can still be refused, but not the other way round.</summary>
    internal void Answer(LobbyPlayer player, bool accepts)
    {
        if (!answers.TryGetValue(player, out var before) || before == false || before == accepts)
            return;
        answers[player] = accepts;
        // Bots are always ready.
        var answered = answers.Values.Count(answer => answer is not null) + bots.Count;
        foreach (var other in answers.Keys)
            other.Peer?.SendRankedInviteAnswerToAll(player.Info(), accepts, answers.Count + bots.Count, answered);
    }

    internal bool Accepts(LobbyPlayer player) => answers[player] == true;
    internal bool HasDeclined(LobbyPlayer player) => answers[player] == false;

    /// <summary>Takes out who doesn't play. Bots take those seats, and the sides are made anew.</summary>
    internal void Drop(QueuePlace place)
    {
        teams = MatchMaker.Teams(teams.Keys.Where(one => one != place));
        foreach (var player in place.People)
            answers.Remove(player);
        FillWithBots();
    }

    /// <summary>Tells the room what match it is.</summary>
    internal void Introduce(LinkPeer room, GameModeType mode)
    {
        int Friends(int team) => teams.Where(one => one.Key.IsDuo && one.Value == team).Sum(one => one.Key.People.Length);
        room.SetGameModeType(People.Count(), mode);
        room.SetNumberOfDuoPlayers(Friends(1), Friends(2));
        room.ReceiveBOTPlayers([.. bots]);
    }

    void FillWithBots()
    {
        var next = 0;
        for (var team = 1; team <= 2; team++)
            for (var free = MatchMaker.TeamSize - People.Count(one => one.team == team); free > 0; free--, next++)
            {
                if (next == bots.Count)
                    bots.Add(names.Make());
                bots[next].teamID = team;
            }
    }
}
