using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One plant on offer: picture, price, level, and how long until it can be bought again. A longer press tells what it does.</summary>
public sealed class ShopItemObject : Element
{
    const float restsFor = 0.4f;

    static readonly Surface ground = new() { Fill = 0x5A5280, FillBelow = 0x3B3459, Corner = 13, Edge = 0x74CB74, EdgeWidth = 2 };

    readonly Image itemImage;
    readonly NumberLabel itemPrice, itemLevel, collDownTimer;
    double pressedAt = double.PositiveInfinity;
    bool ignoreNextClick;

    public ShopItemObject(ShopItem item, string key)
    {
        Item = item;
        (Name, Size, Back) = ($"plant {item.Name}", new(66, 70), ground);
        Children =
        [
            new Image(Pictures.Find($"plant_{item.PlantType}")) { Dock = Dock.TopCentre, Position = new(0, -5), Size = new(42), PassesPointer = true }.As(out itemImage),
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 3), Gap = 3, PassesPointer = true,
                Children = [new Image(Icons.Coin) { Size = new(15) }, new NumberLabel { Style = Theme.Number with { Size = 15 } }.As(out itemPrice)],
            },
            new Label(key) { Dock = Dock.TopLeft, Position = new(4, -4), Size = new(20), Back = new() { Fill = Theme.Ground, Corner = 7 }, Align = Align.Centre, Style = Theme.Small with { Colour = Colour.White, Size = 13 }, PassesPointer = true },
            new NumberLabel { Dock = Dock.TopRight, Position = new(-6, -4), Style = Theme.Number with { Size = 14, Colour = Theme.Gold }, PassesPointer = true }.As(out itemLevel),
            new NumberLabel { Dock = Dock.Fill, Align = Align.Centre, Style = Theme.Title with { Size = 28 }, PassesPointer = true, Written = left => left > 0 ? left.ToString() : "" }.As(out collDownTimer),
        ];
        Pressed = _ => (pressedAt, ignoreNextClick) = (Clock.Real, false);
        Released = _ => Describe(false);
        Entered = _ => Described?.Invoke(this, true);
        Left = _ => Describe(false);
        Clicked = () =>
        {
            if (!ignoreNextClick)
                BuyItem();
        };
    }

    public ShopItem Item { get; }
    public Action<PlantFactory.PlantType>? BuyItemtEvent { get; set; }
    public Action<ShopItemObject, bool>? Described { get; set; }

    /// <summary>Gold suffices, and nothing else stands in the way.</summary>
    public bool IsAvailable { get; private set; }

    public void BuyItem()
    {
        if (!IsAvailable)
        {
            this.Refuse();
            return;
        }
        this.Thank();
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        BuyItemtEvent?.Invoke(Item.PlantType);
    }

    public void Refresh(ShopPlayer shop)
    {
        var left = Item.SecondsLeft;
        (itemPrice.Value, itemLevel.Value, collDownTimer.Value) = (Item.Price, Item.Level, (int)MathF.Round(left));
        var canPay = shop.goldInPot >= Item.Price;
        if (canPay && left <= 0 && !IsAvailable)
            this.Thank();
        IsAvailable = canPay && left <= 0;
        (Alpha, itemImage.IsGrey) = (IsAvailable ? 1 : 0.6f, left > 0);
        if (Clock.Real - pressedAt <= restsFor)
            return;
        (pressedAt, ignoreNextClick) = (double.PositiveInfinity, true);
        Described?.Invoke(this, true);
    }

    void Describe(bool show)
    {
        pressedAt = double.PositiveInfinity;
        Described?.Invoke(this, show);
    }
}
