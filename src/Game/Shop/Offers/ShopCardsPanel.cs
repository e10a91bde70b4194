using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Everything for sale, in one long list; the tabs at its side go to its sections, and follow it.</summary>
public sealed class ShopCardsPanel : HubPage
{
    /// <summary>Without the services nothing runs out.</summary>
    const double aYear = 365 * 24 * 3600;

    readonly Element tabsPlace, listPlace;
    readonly List<(Goods Kind, Element Section)> sections = [];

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
        var isThere = type != ShopItemType.combo || shop.sections.Exists(one => one.Kind.Type == type);
        shop.SnapToType(isThere ? type : shop.sections.Select(one => one.Kind.Type).FirstOrDefault(), row, atOnce: true);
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
        if (ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).Any(offer => offer.Kind.IsOwned(offer)))
            ShopCardsPresenter.Reload();
    }

    /// <summary>Nothing happens for a section that isn't there.</summary>
    public void SnapToType(ShopItemType type, int row = 0, bool atOnce = false)
    {
        if (sections.Where(one => one.Kind.Type == type).Select(one => one.Section).Skip(row).FirstOrDefault() is { } section)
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
        kinds = [.. sections.Select(one => one.Kind.Type).Distinct()];
        tabsPlace.Children = [tabs = new([.. sections.DistinctBy(one => one.Kind.Type).Select(one => (one.Kind.Sign, one.Kind.Section))]) { Dock = Dock.TopStrip }];
        listPlace.Children = [list = new() { Name = "offers list", Dock = Dock.Fill, Content = content }];
        tabs.Changed = number => SnapToType(kinds[number]);
        if (!isFirst)
            list.Place = place!.Value;
        list.Changed = _ => Follow();
        list.Animate(0.02f, _ => { }, done: Follow); // once all has its place
    }

    protected override void Refit() => Refresh();

    // ---- sections

    IEnumerable<Element> Sections(ShopCardsItemModel[] offers)
    {
        if (SpecialOfferBanner.Find(ShopItemType.combo) is { } special)
            yield return Section(special.Kind, null, new SpecialBundleItemView(special));
        foreach (var group in offers.Where(offer => offer.itemType is not (ShopItemType.combo or ShopItemType.custom) && offer.Kind.Sell is not null && IsKnown(offer))
            .GroupBy(offer => offer.Kind))
            yield return Section(group.Key, group.First() is { expires: not null, SecondsLeft: < aYear and var left }
                ? new Countdown(left, ShopCardsPresenter.Renew) : null, new Grid { Columns = 3, Gap = 16, Children = [.. group.Select(offer => Tile(offer, offer == group.Last()))] });
        if ((SpecialOfferBanner.Find(ShopItemType.custom) ?? offers.FirstOrDefault(offer => offer is { itemType: ShopItemType.custom, purchased: true, SecondsLeft: > 1 })) is { } booster)
            yield return Section(booster.Kind, null, new SpecialBundleItemView(booster));
    }

    /// <summary>A card that this program has never heard of has no place here.</summary>
    static bool IsKnown(ShopCardsItemModel offer) =>
        offer.itemType != ShopItemType.items || CardsParamsCalculator.itemsJson is null || CardsParamsCalculator.GetItemRarity(offer.itemID) != CardsParamsCalculator.ItemRarity.undefined;

    Column Section(Goods kind, Element? side, Element content)
    {
        var section = new Column
        {
            Name = kind.Section, Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 14,
                    Children = [new Label { Key = kind.Section, Style = Theme.Heading with { Outline = 0.08f } }, .. side is null ? (Element[])[] : [side]]
                },
                content,
            ],
        };
        sections.Add((kind, section));
        return section;
    }

    /// <param name="isBest">The last of its kind is the largest.</param>
    static Button Tile(ShopCardsItemModel offer, bool isBest)
    {
        var (kind, isOwned) = (offer.Kind, offer.Kind.IsOwned(offer));
        PriceButton? price = offer.purchased || isOwned ? null : new(offer);
        Button tile = kind.Inside is { } inside ? new WareTile(offer.Picture, offer.Name, kind.Colour(offer), price, [.. inside(offer)], isBest)
            : new OfferTile(offer.Picture, offer.Name, kind.Colour(offer), price) { IsUpper = true, Gone = isOwned ? "glider_owned" : "sold_out" };
        tile.Name = offer.itemID;
        if (!offer.purchased && kind.Above is { } above)
            tile.Put(above(offer));
        if (offer.save > 0)
            tile.Put(new Ribbon("more_of_it", Ribbon.Less, offer.save));
        var look = kind.Look?.Invoke(offer, () => CountIn(tile, offer));
        if (price is not null)
            price.Clicked = look ?? (() => ShopCardsPresenter.AskToBuy(offer, price, tile is WareTile ware ? ware.Thing : ((OfferTile)tile).Thing));
        // Where there is no more to see, only the price buys: a press beside it shows that.
        tile.Clicked = look ?? (() => price?.Thank());
        return tile;
    }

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
        var number = Array.IndexOf(kinds, sections[place].Kind.Type);
        tabs?.SetQuietly(number);
        tabs?.FadeBeside(isLed || list.Place.Y <= 0 ? number : At());
    }

    /// <summary>Where the list's upper edge is on the scale of the tabs.</summary>
    float At()
    {
        var tops = Array.ConvertAll(kinds, kind => Below(sections.Find(one => one.Kind.Type == kind).Section));
        var number = Math.Max(0, Array.FindLastIndex(tops, top => top <= 0));
        return number == tops.Length - 1 ? number : number + Math.Clamp(-tops[number] / (tops[number + 1] - tops[number]), 0, 1);
    }
}
