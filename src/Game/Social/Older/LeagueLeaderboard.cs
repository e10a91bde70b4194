using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players of a league by their points, as the earlier town had them beside the board of cups.</summary>
public sealed class LeagueLeaderboard() : OlderPage("older league board", "older_league")
{
    [Page("Older league board")]
    static LeagueLeaderboard Example()
    {
        var board = new LeagueLeaderboard { IsActive = true };
        board.constructAllParameters([.. Enumerable.Range(1, 9).Select(place => new Dictionary<string, string>
        {
            ["nickName"] = $"Player {place}", ["score"] = $"{900 - 11 * place}", ["playerID"] = $"{1000 + place}",
        })]);
        return board;
    }

    protected override void Read() => PHPCommunicator.SendForm("getLeagueLeaderboard", new() { ["leagueID"] = 1 }, reply =>
    {
        if (ListOf(reply) is { } players)
            constructAllParameters(players);
    });

    void constructAllParameters(Dictionary<string, string>[] players) =>
        Show(players.Select((player, number) => addPlayerToLeaderboard(player, number + 1)), new("toy_trophy", "older_no_answer"));

    static PersonRow addPlayerToLeaderboard(Dictionary<string, string> player, int place)
    {
        var isOwn = player["playerID"] == $"{GameVars.playerID}";
        var text = isOwn ? Theme.OnPaper : Theme.Number;
        var row = new PersonRow(FaceOf(player["playerID"]), 0, player["nickName"], new Element { Height = 1 }, isOwn,
            new Label(player["score"]) { Style = text });
        row.Put(new PlaceMark(place, 54, text with { Size = 22 }), order: 0);
        return row;
    }
}
