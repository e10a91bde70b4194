using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A tournament of eight teams in three steps, as the store keeps it. In step s those teams meet whose places are the same
/// once divided by 2 to the power of s.
/// </summary>
public sealed class Cup
{
    public const int Places = 8, Steps = 3;

    /// <summary>Positions in which teams with people meet as late as they can.</summary>
    static readonly int[] apart = [0, 4, 2, 6, 1, 5, 3, 7];

    public string id = "";

    /// <summary>The one that is being played, from 1; one more than there are when all is over.</summary>
    public int step = 1;
    public CupTeam[] teams = [];

    /// <summary>People in teams of similar strength, none of them larger than five. The rest is filled by bots.</summary>
    /// <param name="people">At most as many as there are seats.</param>
    public static Cup Of(string id, IEnumerable<LobbyPlayer> people)
    {
        CupTeam[] teams = [.. Enumerable.Range(0, Places).Select(_ => new CupTeam())];
        LobbyPlayer[] sorted = [.. people.OrderByDescending(player => player.Account.league_points)];
        // Two play against each other, not beside each other.
        var count = Math.Clamp((sorted.Length + MatchMaker.TeamSize - 1) / MatchMaker.TeamSize, Math.Min(2, sorted.Length), Places);
        for (var i = 0; i < sorted.Length; i++)
        {
            var (round, place) = (i / count, i % count); // there and back again, so that nobody gets the best of each round
            var team = teams[apart[round % 2 == 0 ? place : count - 1 - place]];
            team.players = [.. team.players, new() { id = sorted[i].Id, name = sorted[i].Account.nickName, avatar = sorted[i].Account.avatar_id }];
        }
        return new() { id = id, teams = teams };
    }

    public CupTeam? Of(int player) => Array.Find(teams, team => Array.Exists(team.players, one => one.id == player));

    /// <summary>It plays as soon as matches begin. A team that is further waits until the others are, too.</summary>
    public bool IsNext(CupTeam team) => !team.isOut && Array.TrueForAll(teams, other => other.isOut || other.step >= team.step);

    /// <summary>The teams that meet in the running step.</summary>
    public IEnumerable<CupTeam[]> Pairs => Enumerable.Range(0, Places >> step)
        .Select(pair => teams.Where((team, place) => !team.isOut && place >> step == pair).ToArray());

    /// <summary>As players see it: an entry for each team and step that it has reached.</summary>
    /// <param name="plays">Whether this team is in a match.</param>
    public string Document(Func<CupTeam, bool> plays) => new Json
    {
        ["Scheldule"] = Json.Array([.. teams.SelectMany((team, place) => Enumerable.Range(1, Math.Min(Steps, team.step)).Select(reached => new Json
        {
            ["step"] = reached, ["team"] = place,
            ["status"] = reached < team.step || team.hasWon ? "Win" : team.isOut ? "Loose" : "",
            ["plays"] = reached == team.step && plays(team),
            ["players"] = Json.Array([.. team.players.Select(player => new Json
            {
                ["id"] = player.id, ["name"] = player.name, ["avatar"] = player.avatar, ["m_SteamID"] = "0",
            })]),
        }))]),
    }.ToString();
}

public sealed class CupTeam
{
    /// <summary>People only.</summary>
    public CupPlayer[] players = [];

    /// <summary>How far it has come, from 1.</summary>
    public int step = 1;
    public bool isOut, hasWon;

    /// <summary>The room in which it plays just now.</summary>
    public string instance = "";

    /// <summary>1 out in the first round, 4 the winners.</summary>
    internal int Result => hasWon ? Cup.Steps + 1 : step;
}

public sealed class CupPlayer
{
    public int id;
    public string name = "", avatar = "";
}
