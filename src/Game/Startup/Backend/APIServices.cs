using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;
using ItemRarity = Ruckus.Game.CardsParamsCalculator.ItemRarity;

namespace Ruckus.Game;

/// <summary>The backend's requests by name, and those that need no more than their values.</summary>
public static partial class APIServices
{
    public static string ConvertCurrencyType(CurrencyType currencyType) => (currencyType.Currency() ?? Currency.Soft).InRequests();
    public static string ConvertRarityToCurrencyType(ItemRarity rarity) => ConvertCurrencyType(CardsParamsCalculator.DustFor(rarity));
}
