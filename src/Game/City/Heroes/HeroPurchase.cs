using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Buys heroes and their dresses. The player has them at once; if the backend refuses, both they and the money go back.</summary>
public static class HeroPurchase
{
    /// <param name="by">The button with the price.</param>
    /// <param name="refreshOnBuy">Somebody is owned now, or isn't any more because the backend has refused.</param>
    /// <param name="bought">The backend has agreed.</param>
    public static void BuyHero(GameVars.TypeOfHero hero, int skin, int price, CurrencyType currency, Element by, Action refreshOnBuy, Action? bought = null)
    {
        var account = AccountUserLoginData.Instance;
        var ask = new BuyHero { heroID = $"{hero}", skinID = skin, currencyType = APIServices.ConvertCurrencyType(currency) };
        Deal.Make(ask, price, currency, by, _ =>
        {
            bought?.Invoke();
            ZQK.AnalyticsManager.SetEvent("BuyHero", [hero.ToString(), $"{skin}", currency.ToString(), $"{account.account_level}", $"{account.leagueLevel}"]);
        }, owned =>
        {
            account.SetOwned(hero, skin, owned);
            refreshOnBuy();
        });
    }
}
