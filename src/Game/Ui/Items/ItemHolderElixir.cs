using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One thing that elixir can buy: picture, kind, price. A tap buys it, a longer press tells what it is.</summary>
public sealed class ItemHolderElixir : Element
{
    const float restsFor = 0.3f;

    static readonly Surface ground = new() { Fill = 0x5A5280, FillBelow = 0x3B3459, Corner = 13 };

    readonly Image icon, owned;
    readonly Label title;
    readonly NumberLabel price;
    readonly Element tag;
    double pressedAt = double.PositiveInfinity;
    bool ignoreNextClick, isAvailable;

    /// <param name="key">What also buys it.</param>
    public ItemHolderElixir(string? key = null)
    {
        (Size, Back, Pivot) = (new(80, 84), ground, new(0.5f, 0.5f));
        Children =
        [
            new Image { Dock = Dock.TopCentre, Position = new(0, -7), Size = new(38), PassesPointer = true }.As(out icon),
            new Label { Dock = Dock.TopStrip, Margin = (3, 45, 3, 0), Height = 16, Align = Align.Centre, Style = Theme.Small with { Size = 12, Colour = Colour.White, Upper = true }, Fits = true, Overflow = Overflow.Run, PassesPointer = true }.As(out title),
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 4), Gap = 3, PassesPointer = true,
                Children = [new Image(Icons.Elixir) { Size = new(17) }, new NumberLabel { Style = Theme.Number with { Size = 15 } }.As(out price)],
            }.As(out tag),
            new Image(Icons.Check) { Dock = Dock.BottomCentre, Position = new(0, 3), Size = new(18), Tint = Tones.Ready, PassesPointer = true }.As(out owned),
        ];
        if (key is not null)
            Put(new Label(key) { Dock = Dock.TopLeft, Position = new(4, -4), Size = new(20), Back = new() { Fill = Theme.Ground, Corner = 7 }, Align = Align.Centre, Style = Theme.Small with { Colour = Colour.White, Size = 13 }, PassesPointer = true });
        Pressed = _ => (pressedAt, ignoreNextClick) = (Clock.Real, false);
        Released = _ => Describe(false);
        Entered = pointer => Described?.Invoke(this, true);
        Left = _ => Describe(false);
        Clicked = () =>
        {
            if (!ignoreNextClick)
                Use();
        };
    }

    public IHeroItem? Item { get; private set; }
    public Action<IHeroItem>? Chosen { get; set; }

    /// <summary>The player wants to know more, or no longer.</summary>
    public Action<ItemHolderElixir, bool>? Described { get; set; }

    /// <summary>Nothing happens while it isn't to be had.</summary>
    public void Use()
    {
        if (!isAvailable || Item is null)
        {
            this.Refuse();
            return;
        }
        this.Thank();
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        Chosen?.Invoke(Item);
    }

    public void Show(IHeroItem item, int cost)
    {
        if (Item == item)
            return;
        (Item, Name) = (item, item.Key);
        var kind = item.IsCard ? CardsParamsCalculator.GetItemType(item.Key).ToString() : item.Key;
        (icon.Sprite, title.Key, price.Value) = (Pictures.Find($"item_{kind}"), item.IsCard ? $"item_type_{kind}" : item.Key, cost);
        Back = ground with { Edge = item.IsCard ? Tones.Of(CardsParamsCalculator.GetItemRarity(item.Key)) : Tones.Common, EdgeWidth = 2.5f };
    }

    public void Refresh(ItemElixirManager shop)
    {
        if (Item is null)
            return;
        var isOwned = !shop.IsOnOffer(Item);
        isAvailable = !isOwned && SuggestedItems.IsAvailable(shop, Item);
        Alpha = isAvailable || isOwned ? 1 : 0.5f;
        owned.SetActive(isOwned);
        tag.SetActive(!isOwned);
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
