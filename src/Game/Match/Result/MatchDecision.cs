using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What decided a match, by how both sides stood when the town hall fell. All players can count it, so all read the same.</summary>
public static class MatchDecision
{
    /// <summary>A lead of so many towers or heroes explains everything.</summary>
    const int manyTowers = 4, manyHeroes = 8;

    /// <summary>Towers that fell while the winners' big boss marched, and towers that they were once behind.</summary>
    const int greatMarch = 2, farBehind = 2;

    const float nearlyLost = 0.35f;

    /// <summary>The sentence about the last match that this program has seen to its end.</summary>
    public static string Last { get; private set; } = "";

    /// <summary>While the arena still stands.</summary>
    public static void Note(GameVars.GameTeam winner)
    {
        var (state, statistics) = (GameStateController.Instance.OrNull(), Statistics.Instance);
        var (towers, behind) = (state?.Score ?? default, state?.Behind ?? default);
        var isB = GameVars.gameTeam == GameVars.GameTeam.TeamB;
        var hall = ArenaMap.Singleton == null ? null : ArenaMap.GetMainBase(winner);
        Last = Of(winner == GameVars.gameTeam, Own(towers.A, towers.B), Own(statistics.getNumberOfHeroKillsA, statistics.getNumberOfHeroKillsB),
            hall == null ? 1 : hall.health / hall.maxHealth,
            ArenaMap.Singleton != null && ArenaMap.GetBigBossManager().OrNull() is { info: { } boss } bosses && boss.gameTeam == winner ? bosses.Felled : 0,
            winner == GameVars.GameTeam.TeamA ? behind.A : behind.B);

        (int, int) Own(int a, int b) => isB ? (b, a) : (a, b);
    }

    /// <param name="towers">Felled by the own side and by the others; the same for heroes.</param>
    /// <param name="hallLeft">The share of the winners' town hall that still stood.</param>
    /// <param name="march">Towers that fell while their big boss marched.</param>
    /// <param name="behind">The most towers that they were behind.</param>
    public static string Of(bool isWon, (int Own, int Other) towers, (int Own, int Other) heroes, float hallLeft, int march = 0, int behind = 0)
    {
        var sign = isWon ? 1 : -1;
        var (moreTowers, moreHeroes) = (sign * (towers.Own - towers.Other), sign * (heroes.Own - heroes.Other));
        return hallLeft < nearlyLost ? Tell("close", MathF.Ceiling(hallLeft * 100))
            : march >= greatMarch ? Tell("boss", march)
            : moreTowers < 0 ? Tell("hall", towers.Own, towers.Other)
            : behind >= farBehind ? Tell("turn", behind)
            : moreTowers >= manyTowers ? Tell("towers", towers.Own, towers.Other)
            : moreHeroes >= manyHeroes ? Tell("heroes", heroes.Own, heroes.Other)
            : Tell("push");

        static string Tell(string what, params object[] numbers) => string.Format(Localization.Localize($"decided_{what}"), numbers);
    }
}
