using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The leagues of the balance table, counted from 0.</summary>
public static class LeagueUtils
{
    static IReadOnlyList<Json> Rows =>
        [.. Json.Parse(AccountUserLoginData.IfAny?.leagueJson is { Length: > 0 } table ? table
            : Resources.Text("leagues") ?? "{}")["leagues"]];

    /// <summary>Trophies with which it begins; those of the last one for all behind it.</summary>
    public static int GetLeagueLowerLimit(int league) => Of(league, "fromPoints");

    /// <summary>With no more than this below the limit, one is still in it.</summary>
    public static int GetBuffer(int league) => Of(league, "buffer");

    /// <summary>The arena from which on the card is found, counted from 1 as it is shown.</summary>
    public static int GetCardArena(Icard card) =>
        CardsParamsCalculator.itemsJson?["items"].FirstOrDefault(entry => entry["itemID"].Text == card.GetItem().GetCardID())?["unlocks_at_league"].Int ?? 0;

    public static bool GetCardIsUnlocked(Icard card) => GetCardArena(card) <= (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1;

    static int Of(int league, string figure) => Rows is { Count: > 0 } rows ? rows[Math.Clamp(league, 0, rows.Count - 1)][figure].Int : 0;
}
