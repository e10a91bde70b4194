using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Advice for those who wait: what a new player needs first, then anything.</summary>
public static class GameTipsLoading
{
    public enum TypeOfTips { lava, map, bomb, plants, bigBoss, powerUp, guardians, COUNT }

    static readonly TypeOfTips[] first =
        [TypeOfTips.map, TypeOfTips.bomb, TypeOfTips.plants, TypeOfTips.lava, TypeOfTips.bigBoss, TypeOfTips.guardians, TypeOfTips.powerUp];

    public static TypeOfTips currentType { get; private set; } = TypeOfTips.map;

    /// <param name="finishedGames">Of this player.</param>
    public static void GenereateScreenType(int finishedGames = 0) =>
        currentType = finishedGames >= 0 && finishedGames < first.Length ? first[finishedGames] : (TypeOfTips)Chance.Range(0, (int)TypeOfTips.COUNT);

    /// <summary>The key of its text.</summary>
    public static string Key => $"tip_{currentType}";
}
