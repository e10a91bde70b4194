namespace Ruckus.Game;

// From the backend's record to the account.
partial class AccountUserLoginData
{
    public void SetUserData(PlayerLoginData login)
    {
        PlayerLoginData = login;
        OnLoginData?.Invoke();
    }

    public void RefreshUserData(PlayerLoginData login, bool withEvent)
    {
        PlayerLoginData = login;
        if (withEvent)
            OnLoginDataRefreshed?.Invoke();
    }

    public void BuyHero(GameVars.TypeOfHero hero, int skin) => OnHeroBought?.Invoke(hero);

    /// <summary>Without a backend.</summary>
    public void SetOffline() => offlineMode = true;
}
