using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>The packages of gems by themselves, which come one after the other. The shop has them in a section of its own.</summary>
public sealed class HardShopPanel : BasePanel
{
    const float apart = 0.05f;

    readonly Element[] packages;

    public HardShopPanel() : base("packages of gems")
    {
        (Dock, IsActive) = (Dock.Fill, false);
        Children =
        [
            new PageGround(Quarter.Shop),
            new Grid
            {
                Dock = Dock.Fill, Margin = (HubPage.Edge, HubPage.Head), ColumnWidth = 196, Gap = 16, Children = packages =
                [
                    .. ShopCardsItemModel.ReadAll(AccountUserLoginData.IfAny?.shopJson is { Length: > 0 } shop ? shop
                        : Resources.Text("itemsShopOffline") ?? "")
                        .Where(offer => offer.itemType == ShopItemType.bundle).Select(Package),
                ],
            },
            new Button
            {
                Name = "close packages", Icon = Icons.Close, Dock = Dock.TopRight, Position = new(-HubPage.Edge, -14), Size = new(54, 52),
                Style = Theme.Quiet.ForIcon, Clicked = Close
            },
        ];
    }

    [Page]
    static HardShopPanel Example()
    {
        var panel = new HardShopPanel();
        panel.ShowHardShop();
        return panel;
    }

    public void ShowHardShop()
    {
        showHide(true);
        foreach (var (number, package) in packages.Index())
            Transform.After(number * apart, () => package.SetActive(true));
    }

    /// <summary>All go, so that they come anew next time.</summary>
    public void Close()
    {
        foreach (var package in packages)
            package.SetActive(false);
        showHide(false);
    }

    static OfferTile Package(ShopCardsItemModel offer)
    {
        var buy = new PriceButton(offer);
        var tile = new OfferTile(offer.Picture, offer.Name, 0x3FA98C, buy) { IsActive = false };
        tile.Put(Goods.Pieces(offer));
        buy.Clicked = () => ShopCardsPresenter.OnItemBuy(offer, buy, tile);
        return tile;
    }
}
