using Ruckus.Engine;
using ItemRarity = Ruckus.Game.CardsParamsCalculator.ItemRarity;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Everything for sale, in one long list; the tabs at its side go to its sections, and follow it.</summary>
public sealed class ShopCardsPanel : HubPage
{
    /// <summary>Without the services nothing runs out.</summary>
    const double aYear = 365 * 24 * 3600;

    readonly Element tabsPlace, listPlace;
    readonly List<(ShopItemType Type, Element Section)> sections = [];

    /// <summary>What the tabs stand for. The packs have two rows, and one tab.</summary>
    ShopItemType[] kinds = [];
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
        WhileSeen(() => ShopCardsPresenter.OnCardsRefreshed += Refresh, () => ShopCardsPresenter.OnCardsRefreshed -= Refresh);
    }

    [Page]
    static ShopCardsPanel Example()
    {
        var account = AccountUserLoginData.Instance;
        account.shopJson = Resources.Text("itemsShopOffline") ?? "";
        (account.Soft, account.hard, account.leagueLevel) = (12450, 1380, 6);
        CardsParamsCalculator.LoadDeckInfo(Resources.Text("league_decks") ?? "{}");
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
        if (GuiOrganize.Open<ShopCardsPanel>() is not { } shop)
            return;
        // Without an offer the shop begins with what comes first.
        var isThere = type != ShopItemType.combo || shop.sections.Exists(one => one.Type == type);
        shop.SnapToType(isThere ? type : shop.sections.FirstOrDefault().Type, row, atOnce: true);
    }

    /// <summary>Off while a card is being bought.</summary>
    internal bool CanLeave
    {
        private get;
        set
        {
            field = value;
            Below<Button>().First(button => button.Name == "back").IsUsable = value;
        }
    } = true;

    public override void Close()
    {
        if (!CanLeave)
            return;
        base.Close();
        if (ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).Any(IsOwned))
            ShopCardsPresenter.Reload();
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
        var offers = ShopCardsItemModel.ReadAll(account.shopJson);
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
        kinds = [.. sections.Select(one => one.Type).Distinct()];
        tabsPlace.Children = [tabs = new([.. sections.DistinctBy(one => one.Type).Select(one => LookOf(one.Type, one.Section.Name))]) { Dock = Dock.TopStrip }];
        listPlace.Children = [list = new() { Name = "offers list", Dock = Dock.Fill, Content = content }];
        tabs.Changed = number => SnapToType(kinds[number]);
        if (!isFirst)
            list.Place = place!.Value;
        list.Changed = _ => Follow();
        list.Animate(0.02f, _ => { }, done: Follow); // once all has its place
    }

    protected override void Refit() => Refresh();

    // ---- sections

    static (string Picture, string Key) LookOf(ShopItemType type, string name) => type switch
    {
        ShopItemType.combo => ("toy_powerup_box_special", name), ShopItemType.items => ("card_rare", name),
        ShopItemType.deck => ("toy_ware_shopDeck2", name),
        ShopItemType.bundle => ("toy_ware_hardBundle4", name),
        ShopItemType.glider => ("toy_glider_skin_7", name), ShopItemType.soft => ("toy_ware_goldBundle1", name), _ => ("toy_trophy", name),
    };

    IEnumerable<Element> Sections(ShopCardsItemModel[] offers)
    {
        if (SpecialOfferBanner.Find(ShopItemType.combo) is { } special)
            yield return Section(ShopItemType.combo, "special_offer", null, new SpecialBundleItemView(special));
        foreach (var group in offers.Where(offer => offer.itemType is not (ShopItemType.combo or ShopItemType.custom) && IsKnown(offer))
            .GroupBy(offer => (offer.itemType, IsDust: offer.itemID.StartsWith("shopItemDust"))))
        {
            var name = group.Key switch
            {
                (ShopItemType.items, _) => "cards", (ShopItemType.deck, true) => "dust_packs", (ShopItemType.deck, _) => "packs",
                (ShopItemType.bundle, _) => "hard_name", (ShopItemType.glider, _) => "gliders", (ShopItemType.soft, _) => "soft_name", _ => "",
            };
            if (name != "")
                yield return Section(group.Key.itemType, name, group.First() is { expires: not null, SecondsLeft: < aYear and var left }
                    ? new Countdown(left, ShopCardsPresenter.Renew) : null, new Grid { Columns = 3, Gap = 16, Children = [.. group.Select(Tile)] });
        }
        if (SpecialOfferBanner.Find(ShopItemType.custom) is { } booster)
            yield return Section(ShopItemType.custom, "booster", null, new SpecialBundleItemView(booster));
    }

    /// <summary>A card that this program has never heard of has no place here.</summary>
    static bool IsKnown(ShopCardsItemModel offer) =>
        offer.itemType != ShopItemType.items || CardsParamsCalculator.itemsJson is null || CardsParamsCalculator.GetItemRarity(offer.itemID) != ItemRarity.undefined;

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

    static Button Tile(ShopCardsItemModel offer)
    {
        PriceButton? price = offer.purchased || IsOwned(offer) ? null : new(offer);
        var (tile, thing) = offer.itemType is ShopItemType.deck or ShopItemType.soft or ShopItemType.bundle ? Ware(offer, price) : Single(offer, price);
        tile.Name = offer.itemID;
        if (offer.save > 0)
            tile.Put(new Ribbon("more_of_it", Ribbon.Less, offer.save));
        Action look = offer.itemType switch
        {
            ShopItemType.items => () => ItemInfoPanelShop.Open(offer, () => CountIn(tile, offer)),
            ShopItemType.deck => () => DeckInfoPanel.Open(offer),
            _ => () => ShopCardsPresenter.OnItemBuy(offer, price!, thing),
        };
        if (price is not null)
            price.Clicked = look;
        // Where there is no more to see, only the price buys: a press beside it shows that.
        tile.Clicked = offer.itemType is ShopItemType.items or ShopItemType.deck ? look : () => price?.Thank();
        return tile;
    }

    static bool IsOwned(ShopCardsItemModel offer) =>
        offer.itemType == ShopItemType.glider && int.TryParse(offer.itemID, out var glider) && (AccountUserLoginData.IfAny?.GliderExists(glider) ?? false);

    /// <summary>The copies that were bought join those that the player has. Then the tile is sold out.</summary>
    static void CountIn(Button tile, ShopCardsItemModel offer)
    {
        if (tile == null)
            return;
        foreach (var price in tile.Below<PriceButton>())
            price.SetActive(false);
        if (tile.Below<GainBar>().FirstOrDefault() is { } bar)
            bar.Gain(bar.Value + offer.value);
    }

    static (Button Tile, Image Thing) Ware(ShopCardsItemModel offer, PriceButton? price)
    {
        var isBest = offer.itemID is "shopDeck3" or "shopItemDustDeck3" or "goldBundle3" or "hardBundle6";
        var tile = new WareTile(offer.Picture, offer.Name, ColourOf(offer), price, [.. Inside(offer)], isBest);
        return (tile, tile.Thing);
    }

    static (Button Tile, Image Thing) Single(ShopCardsItemModel offer, PriceButton? price)
    {
        var tile = new OfferTile(offer.Picture, offer.Name, ColourOf(offer), price) { IsUpper = true, Gone = IsOwned(offer) ? "glider_owned" : "sold_out" };
        if (offer is { itemType: ShopItemType.items, purchased: false })
            tile.Put(Copies(offer));
        if (offer is { itemType: ShopItemType.glider, purchased: false })
            tile.Put(new Label($"+{Localization.Number(offer.value)}")
            {
                IsFree = true, Dock = Dock.BottomRight, Position = new(-20, 108), Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Number with { Size = 24 }
            });
        return (tile, tile.Thing);
    }

    /// <summary>What is in a pack, best first. Nothing is told as long as nobody has said what packs hold.</summary>
    static IEnumerable<(string Picture, int Count)> Inside(ShopCardsItemModel offer)
    {
        if (offer.itemType != ShopItemType.deck)
            return [(offer.itemType == ShopItemType.soft ? "soft" : "hard", offer.value)];
        var league = (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1;
        if (CardsParamsCalculator.GetDeck(league, CardsParamsCalculator.GetDeckType(offer.itemID)) is not { } deck)
            return [];
        (string, int Count)[] all =
        [
            ("card_epic", deck.epicCards), ("card_rare", deck.rareCards), ("card_common", deck.commonCards),
            .. GearRarity.All.Reverse().Select(rarity => (rarity.Dust.Picture(), deck[rarity.Dust])),
        ];
        return all.Where(one => one.Count > 0).Take(3);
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

    static Colour ColourOf(ShopCardsItemModel offer) => offer.itemType switch
    {
        ShopItemType.items => Tones.Of(CardsParamsCalculator.GetItemRarity(offer.itemID)),
        ShopItemType.deck => offer.itemID.StartsWith("shopItemDust") ? 0x4FA068 : 0x4A8FE0,
        ShopItemType.bundle => 0x7A5AC8, ShopItemType.soft => 0xC0483E, _ => 0x4A9BE8,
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
        var place = isLed ? sections.FindIndex(one => one.Section.Name == asked.Name) : -1;
        if (place < 0)
            place = list.Place.Y <= 0 ? sections.Count - 1 : sections.FindLastIndex(one => Below(one.Section) < listPlace.Height / 3);
        if (place < 0)
            return;
        var number = Array.IndexOf(kinds, sections[place].Type);
        tabs?.SetQuietly(number);
        tabs?.FadeBeside(isLed || list.Place.Y <= 0 ? number : At());
    }

    /// <summary>Where the list's upper edge is on the scale of the tabs.</summary>
    float At()
    {
        var tops = Array.ConvertAll(kinds, kind => Below(sections.Find(one => one.Type == kind).Section));
        var number = Math.Max(0, Array.FindLastIndex(tops, top => top <= 0));
        return number == tops.Length - 1 ? number : number + Math.Clamp(-tops[number] / (tops[number + 1] - tops[number]), 0, 1);
    }
}
