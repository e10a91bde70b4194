using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What is shown when the player has too little of something.</summary>
static class LackOfFunds
{
    /// <summary>Coins, gems and dust are for sale: a question leads there. All else is won, and a few words say where.</summary>
    internal static void Tell(CurrencyType currency, Element by)
    {
        if (CurrencyPanelUI.Beside(by) is { } money && UICoinHandler.Kept.Contains(currency))
            money[currency].Refuse();
        var (isMoney, where) = (currency is CurrencyType.soft or CurrencyType.hard, UICoinHandler.GetCurrencyTypeDescLocalization(currency));
        if (!isMoney && !CurrencyPanelUI.IsDust(currency))
            Hints.Tell(by, where);
        else if (GuiOrganize.instance.OrNull() is null || AccountUserLoginData.IsOffline)
            Hints.Tell(by, isMoney ? "not_enough_money" : where); // there is no shop here
        else
        {
            // Who is in the shop needs no question: it shows him where there is more.
            var isInShop = GuiOrganize.instance!.MainMenu.Canvas!.Below<ShopCardsPanel>().Any(shop => shop.isDisplayed);
            var reason = Localization.Localize(!isMoney ? where : currency == CurrencyType.hard ? "notInuffHard" : "notInuffSoft");
            MessageBox.Show(isInShop ? MessageBox.Type.Info : MessageBox.Type.Answer, Localization.Localize("insufficientFunds"),
                isInShop ? reason : $"{reason} {Localization.Localize("look_in_shop")}", wants =>
                {
                    if (!wants && !isInShop)
                        return;
                    if (by != null)
                        by.Above<Sheet>()?.Close();
                    CurrencyPanelUI.OpenShop(currency);
                });
        }
    }
}
