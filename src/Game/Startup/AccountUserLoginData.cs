namespace Ruckus.Game;

/// <summary>What the log-in told of the account.</summary>
public static class AccountUserLoginData
{
    /// <summary>The account runs without the backend.</summary>
    public static bool offlineMode = true;
    public static PlayerHeroList playerHeroList = new();
    public static ItemPointsBase item_points = new() { usersItemPointsAccount = 6 };
}
