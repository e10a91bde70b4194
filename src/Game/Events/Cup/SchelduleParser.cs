using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The pairs of teams from the lobby's document: an entry for each team and each step that it has reached.</summary>
public static class SchelduleParser
{
    const int teams = 8, steps = 3, players = 5;

    /// <summary>Round by round, with open places where nobody has come yet. Bots fill up the teams.</summary>
    public static TournamentSchelduleTeam[][] GetTeamsFromJSON(string document)
    {
        TournamentSchelduleTeam[][] rounds = [.. Enumerable.Range(0, steps).Select(step => Enumerable.Repeat(new TournamentSchelduleTeam(null, []), teams >> step).ToArray())];
        foreach (var entry in Json.Parse(document)["Scheldule"])
        {
            var (step, team) = (Math.Clamp(entry["step"].Int - 1, 0, steps - 1), entry["team"].Int);
            if (team is < 0 or >= teams)
                continue;
            var people = entry["players"].Take(players).ToArray();
            rounds[step][team >> step] = new(string.Format(Localization.Localize("cup_team"), team + 1),
                [.. people.Select(Player), .. Enumerable.Range(people.Length, players - people.Length).Select(seat => Bot(team, seat))],
                step == steps - 1 ? Outcome.Playing : GetTeamStatus(entry), people.Any(player => player["id"].Int == GameVars.playerID),
                !entry["plays"].Bool);
        }
        return rounds;

        static (string, string) Player(Json player) => (player["avatar"].Text is { Length: > 0 } face ? face : "avatar_1", player["name"].Text);

        // The same ones in each round.
        static (string, string) Bot(int team, int seat) =>
            ($"face_{GameVars.AllHeroes[(team * 3 + seat * 7) % GameVars.AllHeroes.Count]}_skin_0", Localization.Localize("cup_bot"));
    }

    /// <summary>How far the player's own team has come, from 1; 0 if it isn't in the document.</summary>
    public static int GetOwnStep(string document) => Json.Parse(document)["Scheldule"]
        .Where(entry => entry["players"].Any(player => player["id"].Int == GameVars.playerID)).Select(entry => entry["step"].Int).DefaultIfEmpty().Max();

    /// <summary>The player's own team is in a match, with or without him.</summary>
    public static bool IsOwnPlaying(string document) =>
        Json.Parse(document)["Scheldule"].Any(entry => entry["plays"].Bool && entry["players"].Any(player => player["id"].Int == GameVars.playerID));

    /// <summary>Whom the player's own team meets next; null while others play for it, or are a round behind.</summary>
    public static TournamentSchelduleTeam? GetNextOpponents(TournamentSchelduleTeam[][] rounds)
    {
        var round = rounds.LastOrDefault(teams => teams.Any(team => team.IsOwn));
        return round is not null && !rounds.TakeWhile(before => before != round).SelectMany(before => before).Any(team => team.Outcome == Outcome.Playing) && round[Array.FindIndex(round, team => team.IsOwn) ^ 1] is { Name: not null } others ? others : null;
    }

    static Outcome GetTeamStatus(Json entry) => entry["status"].Text switch { "Win" => Outcome.Won, "Loose" => Outcome.Lost, _ => Outcome.Playing };
}
