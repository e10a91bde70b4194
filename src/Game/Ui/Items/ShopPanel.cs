using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The plants that the own hero can buy with gold. Whatever is bought grows at the hero's feet.</summary>
public sealed class ShopPanel : Element
{
    const float gap = 5, opens = 0.15f, closes = 0.3f;

    static readonly Key[] keys = [Key.D1, Key.D2, Key.D3];

    readonly Element grid;
    readonly Button toggle;
    readonly Image shopArrow;
    readonly Column info;
    readonly Label itemName, itemDescription, facts;
    readonly ItemVisuallyControler itemVisuallyControler;
    HeroInfo? hero;
    PlantOutline? outline;
    bool isAtEdge, isOpen;
    float slidOut;
    Movement? sliding;
    ShopItem[] shown = [];
    ShopItemObject[] tiles = [];
    ShopItem? described;

    /// <summary>A lesson may forbid to buy anything.</summary>
    public static bool ShoppingEnabled { get; set; } = true;

    public ShopPanel()
    {
        Size = new(226, 70);
        CatchesPointer = false;
        Name = "plant shop";
        Children =
        [
            new Row
            {
                Dock = Dock.BottomLeft, Gap = gap,
                Children = [new ItemVisuallyControler { ShowPanel = Point }.As(out itemVisuallyControler), new Element { Size = new(178, 70), CatchesPointer = false }.As(out grid)],
            },
            new Button
            {
                Name = "plants", Dock = Dock.TopLeft, Pivot = Vector2.Zero, Size = new(43, 24), Style = Theme.Quiet, Clicked = ShowShop,
                Children = [new Image(Icons.Back) { Dock = Dock.Centre, Size = new(14), Angle = 180, PassesPointer = true }.As(out shopArrow)],
            }.As(out toggle),
            new Column
            {
                Width = 270, Padding = (16, 11), Gap = 4, Back = Theme.Panel with { Corner = 16 }, PassesPointer = true, Pivot = new(0.5f, 0), IsActive = false,
                Children =
                [
                    new Label { Style = Theme.Heading with { Size = 19 } }.As(out itemName),
                    new Label { Style = Theme.Small with { Colour = Theme.Gold } }.As(out facts),
                    new Label { Style = Theme.Body with { Size = 16 } }.As(out itemDescription),
                ],
            }.As(out info),
        ];
        MakeRoom(forStick: false);
    }

    /// <summary>A plant that can be paid, and its key; null without one.</summary>
    public string? OnOffer => Payable is var at and >= 0
        ? $"{Localization.Localize(shown[at].Name)}{(GameVars.PlayerUseJoystick ? "" : $" ({at + 1})")}" : null;

    /// <summary>The place of a plant that can be bought now; -1 without one.</summary>
    public int Payable
    {
        get
        {
            for (var at = 0; at < tiles.Length && IsActive; at++)
                if (tiles[at].IsAvailable)
                    return at;
            return -1;
        }
    }

    /// <summary>The button of one plant; null where it isn't sold.</summary>
    public Element? TileOf(PlantFactory.PlantType plant) => tiles.ElementAtOrDefault(Array.FindIndex(shown, item => item.PlantType == plant));

    /// <summary>Beside the hero's panel; for fingers the abilities lie there, but there is room below the minimap, out of the thumb's way.</summary>
    public void MakeRoom(bool forStick) => (isAtEdge, Dock, Position, toggle.Position) = forStick
        ? (true, Dock.TopLeft, new(10, -280), new(230, -47)) : (false, Dock.BottomCentre, new Vector2(328, 10), new Vector2(0, 4));

    /// <summary>The plants slide out of the hero's hand, or back.</summary>
    public void ShowShop()
    {
        if (isOpen && UITutorialControl.instance.OrNull() is { Keys: { IsActive: true, Target: { } lit } } && (lit == this || tiles.Contains(lit)))
            return; // a lesson points at them
        isOpen = !isOpen;
        shopArrow.Angle = isOpen ? 0 : 180;
        var (from, to) = (slidOut, isOpen ? 1 : 0);
        sliding?.Stop();
        sliding = this.Animate(isOpen ? opens : closes, t => Spread(from + (to - from) * t));
    }

    public void ForceShowShop()
    {
        if (!isOpen)
            ShowShop();
    }

    void Spread(float share)
    {
        slidOut = share;
        foreach (var (at, tile) in tiles.Index())
        {
            tile.Position = new(((tile.Size.X + gap) * (at + 1)) * share - tile.Size.X - gap, 0);
            tile.SetActive(share > 0);
        }
    }

    /// <summary>Plants what the hero carries.</summary>
    public Action? UsePlant { set => itemVisuallyControler.UsePlant = value; }

    public void setShopPlayer(HeroInfo? owner)
    {
        if (hero is not null)
            hero.OnItemReceived -= itemVisuallyControler.setItemSprite;
        hero = owner;
        shown = [];
        tiles = [];
        itemVisuallyControler.SetPlantActivator(owner?.plantActivator);
        if (owner is not null)
            owner.OnItemReceived += itemVisuallyControler.setItemSprite;
        grid.Clear();
        info.SetActive(false);
        outline.OrNull()?.Object.Destroy();
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh()
    {
        if (hero is null || hero == null || hero._shop is not ShopPlayer shop)
            return;
        if (!shown.SequenceEqual(shop.items))
            prepareItems(shop);
        for (var at = 0; at < tiles.Length; at++)
        {
            tiles[at].Refresh(shop);
            if (at < keys.Length && ActionKeys.WentDown(keys[at]))
                tiles[at].Use();
        }
        itemVisuallyControler.Refresh(hero, Payable >= 0);
        if (info.IsActive)
            TellPrice();
    }

    /// <summary>Under a glider they aren't there. Their keys say so, as those of the abilities do.</summary>
    public void TellWhyNot()
    {
        if (Array.Exists(keys, ActionKeys.WentDown) && hero.OrNull() is { } flyer && Hindrance.To(flyer) is { } reason)
            TextCursorMessage.Warn(reason);
    }

    /// <summary>A key may buy what the pointer rests on.</summary>
    void TellPrice() => facts.Text = string.Format(Localization.Localize("plant_costs"), described!.Price, described.GrowsAt);

    /// <summary>To what can be bought; if nothing can, the cheapest one says why.</summary>
    void Point()
    {
        ForceShowShop();
        foreach (var item in tiles)
            if (item.IsAvailable)
                item.Thank(0.3f);
        if (Payable < 0)
            tiles.MinBy(item => item.Item.Price)?.Use();
    }

    void prepareItems(ShopPlayer shop)
    {
        shown = [.. shop.items];
        grid.Children = tiles = [.. shown.Select((item, at) => new ShopItemObject(item, $"{at + 1}") { BuyItemtEvent = sendItemBuyRequest, Described = Describe, Dock = Dock.BottomLeft })];
        Spread(slidOut);
    }

    void sendItemBuyRequest(PlantFactory.PlantType type)
    {
        if (!ShoppingEnabled)
            return;
        if (UITutorialControl.instance.OrNull() is { wantedPlant: not PlantFactory.PlantType.none and var wanted } && wanted != type)
        {
            TextCursorMessage.Warn("ability_not_ready");
            TileOf(wanted)?.Thank(0.3f); // this one
            return;
        }
        (hero.OrNull()?._shop as ShopPlayer)?.sendItemBuyRequest(type);
    }

    void Describe(GoodsTile tile, bool show)
    {
        var over = (ShopItemObject)tile;
        info.SetActive(show);
        outline.OrNull()?.Object.Destroy();
        if (!show)
            return;
        // The dead plant nothing, but they may read.
        if (hero is { dead: false } planter && planter != null)
            outline = PlantOutline.Show(planter, over.Item);
        described = over.Item;
        (itemName.Key, itemDescription.Key) = (described.Name, described.Description);
        TellPrice();
        (info.Pivot, info.ScreenPosition) = isAtEdge
            ? (new Vector2(0, 1), ToScreen(new(Area.Max.X + 10, Area.Max.Y)))
            : (new Vector2(0.5f, 0), over.ToScreen(new(over.Area.Centre.X, over.Area.Max.Y + 10)));
    }
}
