using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How much experience each account level takes, from the balance table.</summary>
public static class AccountLevels
{
    static IEnumerable<Json> Rows =>
        Json.Parse(AccountUserLoginData.IfAny?.levelJson is { Length: > 0 } table ? table
            : Resources.Text("account_level") ?? "{}")["account_level"];

    /// <summary>The level that so much experience belongs to; 0 for what the table doesn't know.</summary>
    public static int GetCurrentLevel(int xp) => Rows.FirstOrDefault(row => row["fromPoints"].Int <= xp && xp < row["toPoints"].Int)?["level"].Int ?? 0;

    /// <summary>Experience with which a level begins; 0 where the table ends.</summary>
    public static int GetCurrentLevelXP(int level) => Rows.FirstOrDefault(row => row["level"].Int == level)?["fromPoints"].Int ?? 0;
}
