using System.Globalization;

namespace Ruckus.Game;

/// <summary>What the partner of a pair plays, as his program tells it in nine texts.</summary>
public sealed record ExtraInfoData(
    int playerID, GameVars.TypeOfHero hero, int skin, int accountLevel, int itemPoints, int masteryLevel,
        int power, int equippedSlots, QuickPlayBanner.State state)
{
    const int texts = 9;

    /// <summary>Null for anything that isn't whole, for it comes from another player.</summary>
    public static ExtraInfoData? Read(string[] info)
    {
        if (info.Length != texts || !Enum.TryParse<GameVars.TypeOfHero>(info[1], out var hero) || !Enum.IsDefined(hero)
            || !Enum.TryParse<QuickPlayBanner.State>(info[^1], out var state) || !Enum.IsDefined(state))
            return null;
        var numbers = new int[texts];
        foreach (var place in (int[])[0, 2, 3, 4, 5, 6, 7])
            if (!int.TryParse(info[place], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[place]))
                return null;
        return new(numbers[0], hero, numbers[2], numbers[3], numbers[4], numbers[5], numbers[6], numbers[7], state);
    }
}
