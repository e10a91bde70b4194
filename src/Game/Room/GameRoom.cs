using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the match's place in the game's leagues means for its units.</summary>
public static class GameRoom
{
    /// <summary>The factor for the average arena of the human players.</summary>
    public static float ArenaFactor(float[] factors) => factors[Math.Clamp(CalculateAverageGameArena(), 1, factors.Length) - 1];

    /// <summary>The whole-number mean of the human players' account levels, at least 1.</summary>
    public static int CalculateAverageGameArena()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 1 : Math.Max(1, humans.Sum(player => player.currentAccountLevel) / humans.Count);
    }

    /// <summary>0 without human players.</summary>
    public static int CalculateAverageGameTrophy()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 0 : humans.Sum(player => player.currentTrophy) / humans.Count;
    }
}
