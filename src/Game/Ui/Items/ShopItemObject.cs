using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One plant on offer: picture, price, level, and how long until it can be bought again.</summary>
public sealed class ShopItemObject : GoodsTile
{
    readonly Image itemImage;
    ShopPlayer? shop;
    readonly NumberLabel itemPrice, itemLevel, collDownTimer;

    public ShopItemObject(ShopItem item, string key) : base(restsFor: 0.4f)
    {
        Item = item;
        Name = $"plant {item.Name}";
        Size = new(56, 70);
        Back = Ground with { Edge = 0x74CB74, EdgeWidth = 2 };
        Children =
        [
            new Image(Pictures.Find($"plant_{item.PlantType}")) { Dock = Dock.TopCentre, Position = new(0, -5),
                Size = new(42), PassesPointer = true }.As(out itemImage),
            PriceTag(Icons.Coin, out itemPrice), new KeySign(key),
            new NumberLabel
            {
                Dock = Dock.TopRight, Position = new(-6, -4), Style = Theme.Number with { Size = 14, Colour = Theme.Gold }, PassesPointer = true
            }.As(out itemLevel),
            new NumberLabel
            {
                Dock = Dock.Fill, Align = Align.Centre, Style = Theme.Title with { Size = 28 }, PassesPointer = true,
                Written = left => left > 0 ? left.ToString() : ""
            }.As(out collDownTimer),
        ];
    }

    public ShopItem Item { get; }
    public Action<PlantFactory.PlantType>? BuyItemtEvent { get; set; }

    protected override void Buy() => BuyItemtEvent?.Invoke(Item.PlantType);

    protected override string? Hindrance =>
        shop is not { Hero: var hero } ? null
        : hero.dead ? "hero_dead"
        : hero.IsDisabled && !hero.IsLeaping ? "hero_stunned"
        : shop.goldInPot < Item.Price ? "not_enough_money"
        : Item.IsReady ? null : Game.Hindrance.NotReady;

    public void Refresh(ShopPlayer from)
    {
        shop = from;
        var left = Item.SecondsLeft;
        itemPrice.Value = Item.Price;
        itemLevel.Value = Item.GrowsAt;
        collDownTimer.Value = (int)MathF.Round(left);
        var isAvailable = shop.goldInPot >= Item.Price && left <= 0;
        if (isAvailable && !IsAvailable)
            this.Thank();
        IsAvailable = isAvailable;
        Alpha = isAvailable ? 1 : 0.6f;
        itemImage.IsGrey = left > 0;
        NoticeRest();
    }
}
