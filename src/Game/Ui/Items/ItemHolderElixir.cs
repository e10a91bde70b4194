using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One thing that elixir can buy: picture, kind, price.</summary>
public sealed class ItemHolderElixir : GoodsTile
{
    readonly Image icon, owned;
    readonly Label title;
    readonly NumberLabel price;
    readonly Element tag;
    bool isTooDear;

    /// <param name="key">What also buys it.</param>
    public ItemHolderElixir(string? key = null) : base(restsFor: 0.3f)
    {
        Size = new(80, 84);
        Back = Ground;
        Pivot = new(0.5f, 0.5f);
        Children =
        [
            new Image { Dock = Dock.TopCentre, Position = new(0, -7), Size = new(38), PassesPointer = true }.As(out icon),
            new Label
            {
                Dock = Dock.TopStrip, Margin = (3, 45, 3, 0), Height = 16, Align = Align.Centre,
                Style = Theme.Small with { Size = 12, Colour = Colour.White, Upper = true }, Fits = true, Overflow = Overflow.Run,
                PassesPointer = true
            }.As(out title),
            PriceTag(Icons.Elixir, out price).As(out tag),
            new Image(Icons.Check) { Dock = Dock.BottomCentre, Position = new(0, 3), Size = new(18), Tint = Tones.Ready, PassesPointer = true }.As(out owned),
        ];
        if (key is not null)
            Put(new KeySign(key));
    }

    public IHeroItem? Item { get; private set; }

    /// <summary>What players call it.</summary>
    public string Title => title.Text;
    public Action<IHeroItem>? Chosen { get; set; }

    protected override void Buy() => Chosen?.Invoke(Item!);

    protected override string? Hindrance =>
        owned.IsActive ? "item_owned"
        : isTooDear ? "not_enough_money"
        : Item is ActionItemHealing { IsNeeded: false } ? "not_hurt" : (Item as ActionItem)?.Hindrance;

    public void Show(IHeroItem item, int cost)
    {
        if (Item == item)
            return;
        (Item, Name) = (item, item.Key);
        var kind = item.IsCard ? CardsParamsCalculator.GetItemType(item.Key).ToString() : item.Key;
        icon.Sprite = Pictures.Find($"item_{kind}");
        title.Key = item.IsCard ? $"item_type_{kind}" : item.Key;
        price.Value = cost;
        Back = Ground with { Edge = item.IsCard ? Tones.Of(CardsParamsCalculator.GetItemRarity(item.Key)) : WorthOf(cost), EdgeWidth = 2.5f };
    }

    /// <summary>What isn't a card looks as rare as it is dear.</summary>
    static Colour WorthOf(int cost) => (cost / 100) switch { 2 => Tones.Rare, 3 => Tones.Epic, _ => Tones.Common };

    public void Refresh(ItemElixirManager shop)
    {
        if (Item is null)
            return;
        var isOwned = !shop.IsOnOffer(Item);
        isTooDear = !isOwned && shop.CostOf(Item) > shop.currentElixir;
        IsAvailable = !isOwned && SuggestedItemsHolder.IsAvailable(shop, Item);
        Alpha = IsAvailable || isOwned ? 1 : 0.5f;
        owned.SetActive(isOwned);
        tag.SetActive(!isOwned);
        NoticeRest();
    }
}
