using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What is shown when the player has too little of something.</summary>
static class LackOfFunds
{
    /// <summary>Coins and gems are for sale: a question leads there. All else is won, and a few words say where.</summary>
    internal static void Tell(CurrencyType currency, Element by)
    {
        var money = CurrencyPanelUI.Beside(by);
        if (money is not null && UICoinHandler.Kept.Contains(currency))
            money[currency].Refuse();
        Hints.Tell(by, currency is CurrencyType.soft or CurrencyType.hard ? "not_enough_money" : UICoinHandler.GetCurrencyTypeDescLocalization(currency));
    }
}
