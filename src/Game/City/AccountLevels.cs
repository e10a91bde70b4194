using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How much experience each account level takes, from the balance table.</summary>
public static class AccountLevels
{
    static IEnumerable<Json> Rows => Json.Parse(AccountUserLoginData.IfAny?.levelJson is { Length: > 0 } table ? table : Resources.Text("account_level") ?? "{}")["account_level"];

    /// <summary>0 where the table ends.</summary>
    public static int GetCurrentLevel(int experience) => Rows.FirstOrDefault(row => row["fromPoints"].Int <= experience && experience < row["toPoints"].Int)?["level"].Int ?? 0;

    public static int GetCurrentLevelXP(int level) => Rows.FirstOrDefault(row => row["level"].Int == level)?["fromPoints"].Int ?? 0;
}
