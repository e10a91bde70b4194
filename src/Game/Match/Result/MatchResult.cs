
namespace Ruckus.Game;

/// <summary>What is left of a match when its arena is gone. The players' figures stay in <see cref="Statistics"/>.</summary>
public sealed record MatchResult(bool IsWon, float Seconds, int OwnTowers, int EnemyTowers)
{
    /// <summary>Why it has ended like this, in a sentence; none for a match that wasn't decided.</summary>
    public string Decision { get; init; } = "";

    public static MatchResult Last { get; private set; } = new(true, 0, 0, 0);

    public static void Note()
    {
        var (a, b) = GameStateController.Instance?.Score ?? default;
        var isB = GameVars.gameTeam == GameVars.GameTeam.TeamB;
        Last = new(GameVars.winnerTeam == GameVars.gameTeam, GameStateController.Instance?.GetTime() ?? 0, isB ? b : a, isB ? a : b)
        {
            Decision = GameVars.winnerTeam == GameVars.GameTeam.undefined ? "" : MatchDecision.Last,
        };
    }
}
