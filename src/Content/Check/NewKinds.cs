using Ruckus.Game;
using static Ruckus.Game.ShopCardsItemModel;

namespace Ruckus.Content;

/// <summary>Currencies, days of the town and kinds of goods that are new: what they lack beside their texts and figures.</summary>
sealed class NewKinds : ICheck
{
    const string examples = "itemsShopOffline.json";

    /// <summary>One offer of each kind, at least, and all that is in them.</summary>
    internal static IEnumerable<ShopCardsItemModel> Examples =>
        ReadAll(Documents.Read(examples)).SelectMany(offer => (ShopCardsItemModel[])[offer, .. offer.subitems]);

    public IEnumerable<string> Run() =>
    [
        .. from currency in Currencies.All
           from place in new (Type Type, string Name)[]
           {
               (typeof(UICoinHandler.CurrencyType), currency.InPacks()), (typeof(Player_Data), currency.InRecord()), (typeof(SundaySmashData), currency.InRequests()),
           }
           where place.Type.GetField(place.Name) is null
           select $"{place.Type.Name} has no {place.Name} for {currency}",
        .. TownDays.All.GroupBy(day => day.Id).Where(same => same.Count() > 1)
            .Select(same => $"TownDays has two kinds of day with the number {same.Key}: only the first one would come"),
        .. Enum.GetValues<ShopItemType>().Except([ShopItemType.pack, ShopItemType.undefined]).Except(Goods.All.Select(kind => kind.Type))
            .Select(type => $"Goods has no line for {type}: the shop leaves it out"),
        .. Goods.All.Where(kind => kind.Sell is not null && !Examples.Any(offer => offer.Kind == kind))
            .Select(kind => $"{examples} has no example of {kind.Section}, by which the gallery shows it, and tests and checks look at its page"),
        .. Currencies.All.Select(currency => (Picture: currency.Picture(), For: $"{currency}")).Concat(TownDays.All.Select(day => (Picture: day.Picture, For: $"event {day.Id}")))
            .Concat(Goods.All.Select(kind => kind.Sign).Concat(Examples.Select(offer => offer.Picture)).Distinct().Where(picture => picture != "").Select(picture => (Picture: picture, For: "the shop")))
            .Where(one => !PictureBook.Shows(one.Picture)).Select(one => $"PictureBook has no {one.Picture} for {one.For}"),
    ];
}
