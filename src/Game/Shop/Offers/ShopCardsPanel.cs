using System.Numerics;
using Ruckus.Engine;
using ItemRarity = Ruckus.Game.CardsParamsCalculator.ItemRarity;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Everything for sale, in one long list; the tabs at its side go to its sections, and follow it.</summary>
public sealed class ShopCardsPanel : HubPage
{
    readonly Element tabsPlace, listPlace;
    readonly List<(ShopItemType Type, Element Section)> sections = [];
    SideTabs? tabs;
    Scroll? list;

    /// <summary>The section that was asked for, and where the list stands for it: the last ones never come to its upper edge.</summary>
    (string Name, float Place) asked;

    public ShopCardsPanel() : base("shop", Quarter.Shop)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 20, Align = Align.Stretch,
                Children = [new Element { Width = 196 }.As(out tabsPlace), new Element { Grow = 1 }.As(out listPlace)],
            },
        ];
        Add<Listener>();
    }

    [Page]
    static ShopCardsPanel Example()
    {
        var account = AccountUserLoginData.Instance;
        account.shopJson = Resources.Text("itemsShopOffline") ?? "";
        account.Soft = 900;
        account.hard = 100;
        CardsParamsCalculator.itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        return Opened(new ShopCardsPanel());
    }

    /// <summary>The shop at a section. It is shut during the first lessons.</summary>
    /// <param name="row">0 is the section's first row; packs of dust lie in the second one of the packs.</param>
    public static void ShowShop(ShopItemType type = ShopItemType.combo, int row = 0)
    {
        if (GameVars.TUTORIAL)
            return;
        ZQK.AnalyticsManager.OpenShopEvent();
        GuiOrganize.Open<ShopCardsPanel>()?.SnapToType(type, row, atOnce: true);
    }

    /// <summary>Nothing happens for a section that isn't there.</summary>
    public void SnapToType(ShopItemType type, int row = 0, bool atOnce = false)
    {
        if (sections.Where(one => one.Type == type).Select(one => one.Section).Skip(row).FirstOrDefault() is { } section)
            Snap(section, atOnce);
    }

    protected override void Refresh()
    {
        var (place, isFirst) = (list?.Place, list is null);
        var account = AccountUserLoginData.Instance;
        var offers = account.offlineMode ? [] : ShopCardsItemModel.ReadAll(account.shopJson);
        sections.Clear();
        var content = new Column { Gap = 22, Padding = (10, 2, 20, 30), Children = [.. Sections(offers)] };
        if (sections.Count == 0)
        {
            tabs = null;
            list = null;
            tabsPlace.Children = [];
            listPlace.Children = [new EmptyNotice("toy_stall1", "shop_closed")];
            return;
        }
        tabsPlace.Children = [tabs = new([.. sections.Select(one => LookOf(one.Type, one.Section.Name))]) { Dock = Dock.TopStrip }];
        listPlace.Children = [list = new() { Name = "offers list", Dock = Dock.Fill, Content = content }];
        tabs.Changed = number => Snap(sections[number].Section, atOnce: false);
        if (!isFirst)
            list.Place = place!.Value;
        list.Changed = _ => Follow();
        Follow();
    }

    // ---- sections

    static (string Picture, string Key) LookOf(ShopItemType type, string name) => type switch
    {
        ShopItemType.combo => ("toy_powerup_box_special", name), ShopItemType.items => ("card_rare", name),
        ShopItemType.deck => (name == "dust_packs" ? "rareDust" : "toy_deck_box_3", name), ShopItemType.bundle => ("hard", name),
        ShopItemType.glider => ("toy_glider_skin_7", name), ShopItemType.soft => ("soft", name), _ => ("toy_trophy", name),
    };

    IEnumerable<Element> Sections(ShopCardsItemModel[] offers)
    {
        if (SpecialOfferBanner.Find(ShopItemType.combo) is { } special)
            yield return Section(ShopItemType.combo, "special_offer", null, new OfferPlate(special));
        foreach (var group in offers.Where(offer => offer.itemType is not (ShopItemType.combo or ShopItemType.custom))
            .GroupBy(offer => (offer.itemType, IsDust: offer.itemID.StartsWith("shopItemDust"))))
        {
            var name = group.Key switch
            {
                (ShopItemType.items, _) => "cards", (ShopItemType.deck, true) => "dust_packs", (ShopItemType.deck, _) => "packs",
                (ShopItemType.bundle, _) => "hard_name", (ShopItemType.glider, _) => "gliders", (ShopItemType.soft, _) => "soft_name", _ => "",
            };
            if (name != "")
                yield return Section(group.Key.itemType, name, group.First().expires is null ? null : new Countdown(group.First().SecondsLeft,
                    ShopCardsPresenter.Renew), new Grid { Columns = 3, Gap = 16, Children = [.. group.Select(Tile)] });
        }
        if (SpecialOfferBanner.Find(ShopItemType.custom) is { } booster)
            yield return Section(ShopItemType.custom, "booster", null, new OfferPlate(booster));
    }

    Column Section(ShopItemType type, string key, Element? side, Element content)
    {
        var section = new Column
        {
            Name = key, Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 14,
                    Children = [new Label { Key = key, Style = Theme.Heading with { Outline = 0.08f } }, .. side is null ? (Element[])[] : [side]]
                },
                content,
            ],
        };
        sections.Add((type, section));
        return section;
    }

    static OfferTile Tile(ShopCardsItemModel offer)
    {
        PriceButton? price = offer.purchased ? null : new(offer);
        var tile = new OfferTile(offer.Picture, offer.Name, ColourOf(offer), price, [.. Extras(offer)]) { Name = offer.itemID };
        Action look = offer.itemType switch
        {
            ShopItemType.items => () => ItemInfoPanelShop.Open(offer),
            ShopItemType.deck => () => DeckInfoPanel.Open(offer),
            _ => () => ShopCardsPresenter.OnItemBuy(offer, price!, tile.Below<Image>().Last()),
        };
        if (price is not null)
            price.Clicked = look;
        if (offer.itemType is ShopItemType.items or ShopItemType.deck)
            tile.Clicked = look;
        return tile;
    }

    /// <summary>Where further coins or gems lie in front of the first one, in larger packages.</summary>
    static readonly Vector2[] heap = [new(-66, 112), new(66, 112), new(-74, 168), new(74, 168), new(-50, 196)];

    static IEnumerable<Element> Extras(ShopCardsItemModel offer)
    {
        if (offer.itemType is ShopItemType.soft or ShopItemType.bundle && offer.itemID[^1] - '1' is > 0 and var more)
            foreach (var place in heap.Take(offer.itemType == ShopItemType.soft ? 2 * more : more))
                yield return new Image(Pictures.Find(offer.Picture))
                {
                    IsFree = true, Dock = Dock.BottomCentre, Position = place, Size = new(56), PassesPointer = true
                };
        if (offer is { itemType: ShopItemType.items, purchased: false })
            yield return Copies(offer);
        if (offer.itemType is ShopItemType.soft or ShopItemType.bundle)
            yield return new Label("+" + Localization.Number(offer.value))
            {
                IsFree = true, Dock = Dock.BottomCentre, Position = new(0, 108), Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Number with { Size = 26 }
            };
        if (offer.itemType == ShopItemType.deck && CardsParamsCalculator.GetDeck((AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1,
            CardsParamsCalculator.GetDeckType(offer.itemID)) is { } deck)
            yield return new Row
            {
                IsFree = true, Dock = Dock.BottomCentre, Position = new(0, 110), Gap = 8, PassesPointer = true,
                Children = [.. Dust("commonDust", deck.commonDust), .. Dust("rareDust", deck.rareDust), .. Dust("epicDust", deck.epicDust)],
            };
        if (offer.save > 0)
            yield return new Ribbon("less", Ribbon.Less, offer.save);
    }

    /// <summary>How many there are, and how many the player has of those that the next level takes.</summary>
    static Row Copies(ShopCardsItemModel offer)
    {
        var owned = CardsParamsCalculator.GetCardObject(offer.itemID);
        var needed = CardsParamsCalculator.GetNextLevelRequirements(CardsParamsCalculator.GetItemRarity(offer.itemID), owned?.GetItem().GetLevel() ?? 1);
        return new()
        {
            IsFree = true, Dock = Dock.BottomStrip, Margin = (18, 0, 18, 110), Gap = 8, PassesPointer = true, Children =
            [
                new Label($"×{offer.value}") { Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } },
                new GainBar(owned?.GetCardNumber() ?? 0, needed) { Grow = 1, Height = 22, IsActive = needed > 0 },
            ],
        };
    }

    static IEnumerable<Element> Dust(string kind, int amount) => amount == 0 ? [] :
    [
        new Row
        {
            Gap = 1, Children = [new Image(Pictures.Find(kind)) { Size = new(20) }, new Label($"+{amount}") { Style = Theme.Number with { Size = 17 } }],
        },
    ];

    static Colour ColourOf(ShopCardsItemModel offer) => offer.itemType switch
    {
        ShopItemType.items => Tones.Of(CardsParamsCalculator.GetItemRarity(offer.itemID)),
        ShopItemType.deck => offer.itemID[^1] switch { '1' => 0x4A9BE8, '2' => 0x5CB860, _ => 0x9A64C8 },
        ShopItemType.bundle => 0x3FA98C, ShopItemType.glider => 0x4A9BE8, _ => 0xD9A03C,
    };

    // ---- the list and its tabs

    /// <summary>So far below the list's upper edge.</summary>
    float Below(Element section) => listPlace.Area.Max.Y - listPlace.FromScreen(section.ToScreen(new(0, section.Area.Max.Y))).Y;

    void Snap(Element section, bool atOnce)
    {
        if (list is null)
            return;
        var way = list.Content.Height - list.Height;
        if (way <= 0)
            return;
        var (from, to) = (list.Place.Y, Math.Clamp(list.Place.Y - Below(section) / way, 0, 1));
        if (atOnce)
            Go(to);
        else
            list.Animate(0.3f, share => Go(from + (to - from) * share), Ease.InOut);

        void Go(float place)
        {
            asked = (section.Name, place);
            list.Place = new(0, place);
            Follow();
        }
    }

    void Follow()
    {
        var isLed = MathF.Abs(list!.Place.Y - asked.Place) < 0.001f;
        if (isLed && sections.FindIndex(one => one.Section.Name == asked.Name) is >= 0 and var goal)
            tabs?.SetQuietly(goal);
        else if (sections.FindLastIndex(one => Below(one.Section) < listPlace.Height / 3) is >= 0 and var number)
            tabs?.SetQuietly(list.Place.Y <= 0 ? sections.Count - 1 : number);
    }

    /// <summary>What was bought changes what there is.</summary>
    sealed class Listener : ElementComponent
    {
        protected override void Created()
        {
            base.Created();
            ShopCardsPresenter.OnCardsRefreshed += Refresh;
        }

        protected override void Destroyed()
        {
            ShopCardsPresenter.OnCardsRefreshed -= Refresh;
            base.Destroyed();
        }

        void Refresh()
        {
            if (Element.IsActive)
                ((ShopCardsPanel)Element).Refresh();
        }
    }
}
