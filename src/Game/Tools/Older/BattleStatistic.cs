using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The result of a match as one board of an earlier time: both teams in a column each, and who has won.</summary>
public sealed class BattleStatistic : Element
{
    /// <summary>So much of a row's height lies between two of them.</summary>
    const float apart = 0.8f;

    static readonly Colour victory = new(0, 173 / 255f, 238 / 255f), defeat = new(119 / 255f, 52 / 255f, 45 / 255f);

    readonly Label _teamAResult, _teamBResult, _winnerTeam;
    readonly Image winSign, defeatSign;
    readonly Element rows;
    readonly List<BattleStatisticTemplate> listOfPlayers = [];
    int numOfTeamAPlayers, numOfTeamBPlayers;

    /// <param name="listObjectForDisable">What would stand in its way.</param>
    public BattleStatistic(params Element?[] listObjectForDisable)
    {
        Name = "battle statistic";
        Size = new(1010, 430);
        Back = Theme.Panel;
        Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Position = new(0, -14), Gap = 20, Align = Align.Centre,
                Children =
                [
                    Kills(GameVars.GameTeam.TeamA, out _teamAResult),
                    new Image(Icons.Crown) { Size = new(44) }.As(out winSign), new Image(Icons.Skull) { Size = new(44) }.As(out defeatSign),
                    new Label { Style = Theme.Title with { Outline = 0.08f } }.As(out _winnerTeam),
                    Kills(GameVars.GameTeam.TeamB, out _teamBResult),
                ],
            },
            new Element { Dock = Dock.Centre, Position = new(55, 60), PassesPointer = true }.As(out rows),
        ];
        foreach (var thing in listObjectForDisable)
            thing?.SetActive(false);
        setBattleStatistic();
        CursorSet.Default();
    }

    [Page("Battle statistic")]
    static BattleStatistic Example()
    {
        (GameVars.gameTeam, GameVars.winnerTeam) = (GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamA);
        Statistics.Instance.Invent();
        var board = new BattleStatistic { Dock = Dock.Centre };
        board.setPlayerDisconected(4);
        return board;
    }

    static Label Kills(GameVars.GameTeam team, out Label label) =>
        label = new() { Width = 90, Align = Align.Centre, Style = Theme.Title with { Colour = TeamColours.Of(team) } };

    void setBattleStatistic()
    {
        (_teamAResult.Text, _teamBResult.Text) = ($"{Statistics.Instance.getNumberOfHeroKillsA}", $"{Statistics.Instance.getNumberOfHeroKillsB}");
        foreach (var stats in Statistics.Instance.playerStats)
        {
            var isA = stats.gameTeam == GameVars.GameTeam.TeamA;
            var row = rows.Put(new BattleStatisticTemplate());
            row.setPlayer(stats);
            // The columns aren't quite level, as they never were.
            row.Position = isA ? new(-330, 23 - apart * row.Size.Y * numOfTeamAPlayers++) : new(219, 27 - apart * row.Size.Y * numOfTeamBPlayers++);
            listOfPlayers.Add(row);
        }
        var isWon = GameVars.gameTeam == GameVars.winnerTeam;
        (_winnerTeam.Key, _winnerTeam.Tint) = isWon ? ("VICTORY", victory) : ("DEFEAT", defeat);
        winSign.SetActive(isWon);
        defeatSign.SetActive(!isWon);
    }

    public void setPlayerDisconected(int id)
    {
        foreach (var row in listOfPlayers.Where(row => row.id == id))
            row.setDisconnected();
    }

    public static string calculateFormatTime(float timer) => $"{(int)(timer / 60)}:{(int)timer % 60:00}";
}
