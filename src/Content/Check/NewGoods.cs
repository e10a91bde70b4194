using Ruckus.Game;
using static Ruckus.Game.ShopCardsItemModel;

namespace Ruckus.Content;

/// <summary>Kinds of goods that are new: what the shop lacks of them beside their texts.</summary>
sealed class NewGoods : ICheck
{
    const string examples = "itemsShopOffline.json";

    /// <summary>One offer of each kind, at least, and all that is in them.</summary>
    internal static IEnumerable<ShopCardsItemModel> Examples =>
        ReadAll(Documents.Read(examples)).SelectMany(offer => (ShopCardsItemModel[])[offer, .. offer.subitems]);

    public IEnumerable<string> Run() =>
    [
        .. Enum.GetValues<ShopItemType>().Except([ShopItemType.pack, ShopItemType.undefined]).Except(Goods.All.Select(kind => kind.Type))
            .Select(type => $"Goods has no line for {type}: the shop leaves it out"),
        .. Goods.All.Where(kind => kind.Sell is not null && !Examples.Any(offer => offer.Kind == kind))
            .Select(kind => $"{examples} has no example of {kind.Section}, by which the gallery shows it, and tests and checks look at its page"),
        .. Goods.All.Select(kind => kind.Sign).Concat(Examples.Select(offer => offer.Picture)).Distinct().Where(picture => picture != "" && !PictureBook.Shows(picture))
            .Select(picture => $"PictureBook has no {picture} for the shop"),
    ];
}
