using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Every glider there is. One of the player's own carries his hero into the match.</summary>
public sealed class GliderRecycleList : HubPage
{
    const int kinds = 9, elementsPerRow = 5;

    static readonly Surface sky = new()
    {
        Fill = 0x9AD0F5, FillBelow = 0x5C9CDC, Corner = 18, Edge = 0xDDF1FC, EdgeWidth = 2, Lip = 0x2C5C94, LipHeight = 5, Shadow = 9, ShadowDrop = 4
    };

    readonly Grid gliders;

    public GliderRecycleList() : base("glider", Quarter.Heroes)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 16, Align = Align.Start, Children =
                [
                    new VerticalNavigationController(this, MainMenu.MenuOptions.heroGlider),
                    new Scroll
                    {
                        Name = "gliders", Grow = 1, OwnAlign = Align.Stretch,
                        Content = new Grid { Columns = elementsPerRow, Gap = 16, Padding = (8, 12, 20, 20) }.As(out gliders)
                    },
                ],
            },
        ];
        WhileSeen(() => ShopCardsPresenter.OnCardsRefreshed += Refresh, () => ShopCardsPresenter.OnCardsRefreshed -= Refresh);
    }

    [Page] static GliderRecycleList Example() => Opened(new GliderRecycleList());

    protected override void Refresh()
    {
        var account = AccountUserLoginData.IfAny;
        var offers = ShopCardsItemModel.ReadAll(account?.shopJson ?? "").Where(offer => offer.itemType == ShopItemType.glider).Select(offer => offer.itemID).ToHashSet();
        var special = SpecialOfferBanner.Find(ShopItemType.combo)?.subitems.FirstOrDefault(part => part.itemType == ShopItemType.glider)?.itemID;
        gliders.Children =
        [
            .. Enumerable.Range(0, kinds).Select(id => Tile(id, AccountUserLoginData.IsOffline || account!.GliderExists(id),
                offers.Contains($"{id}") ? ("shop", () => ShopCardsPanel.ShowShop(ShopItemType.glider))
                : special == $"{id}" ? ("offers", () => SpecialOfferBanner.Show()) : null))
        ];
    }

    /// <param name="sold">Where it can be had: a word, and the way there.</param>
    Button Tile(int id, bool isOwned, (string Word, Action Go)? sold)
    {
        var isChosen = id == PrefManager.GetSelectedGliderID();
        var tile = new Button
        {
            Name = $"glider {id}", Height = 228, Back = isChosen ? sky with { Edge = Theme.Gold, EdgeWidth = 5 } : sky,
            Sound = SoundType.GLOBAL_BUTTON_CLICK
        };
        tile.Children =
        [
            new Image(Pictures.Find($"toy_glider_skin_{id}")) { Dock = Dock.Fill, Margin = (4, -10, 4, 52), Alpha = isOwned ? 1 : 0.5f, PassesPointer = true },
            new Label
            {
                Key = $"glider_name_{id}", Dock = Dock.BottomStrip, Margin = (8, 0, 8, 8), Height = 42, Align = Align.Centre, Fits = true, PassesPointer = true,
                Back = new()
                {
                    Fill = Theme.Ground.With(0.62f), Corner = 11
                }, Padding = (6, 2), Style = Theme.Body with { Size = 17, Weight = Weight.Black, LineHeight = 1.05f }
            },
            new Image(Icons.Lock) { Dock = Dock.TopRight, Position = new(-10, -10), Size = new(26), PassesPointer = true, IsActive = !isOwned },
            new Image(Icons.Check)
            {
                Dock = Dock.TopRight, Position = new(-10, -10), Size = new(28), Tint = 0xFFE07A, PassesPointer = true, IsActive = isChosen
            },
            new Button
            {
                Name = $"buy glider {id}", Key = sold?.Word, Dock = Dock.BottomCentre, Position = new(0, 58), Size = new(118, 44), Style = Theme.Positive,
                IsActive = sold is not null && !isOwned, Clicked = sold?.Go
            },
        ];
        tile.Clicked = () =>
        {
            if (isOwned)
            {
                PrefManager.SetSelectedGliderID(id);
                Refresh();
                gliders.Children[id].Thank();
                return;
            }
            tile.Refuse();
            Hints.Tell(tile, "glider_where");
        };
        return tile;
    }
}
