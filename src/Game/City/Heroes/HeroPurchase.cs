using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Buys heroes and their dresses. The player has them at once; if the backend refuses, both they and the money go back.</summary>
public static class HeroPurchase
{
    public static void BuyHero(GameVars.TypeOfHero hero, int skin, int price, CurrencyType currency, Action refreshOnBuy)
    {
        var account = AccountUserLoginData.Instance;
        if (account.Purse(currency) < price)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize($"hero_{hero}"), Localization.Localize("not_enough_money"));
            return;
        }
        account.SetOwned(hero, skin, true);
        account.AddCurrencyType(-price, currency);
        refreshOnBuy();
        PHPCommunicator.SendRequest(APIServices.shopPurchaseHero,
            new() { ["heroID"] = hero.ToString(), ["skinID"] = skin,
            ["currencyType"] = APIServices.ConvertCurrencyType(currency) }, answer =>
        {
            Log.Info($"SUCCESS BUY {answer}");
            ZQK.AnalyticsManager.SetEvent("BuyHero", [hero.ToString(), $"{skin}", currency.ToString(), $"{account.account_level}", $"{account.leagueLevel}"]);
        }, (error, _) =>
        {
            Log.Error($"ERROR MESSAGE {error}");
            account.SetOwned(hero, skin, false);
            account.AddCurrencyType(price, currency);
            refreshOnBuy();
        });
    }
}
