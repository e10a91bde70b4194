using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;
using Offer = Ruckus.Game.ShopCardsItemModel;
using PaidIn = Ruckus.Game.ShopCardsItemModel.CurrencyType;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>One kind of goods: all in which the shop treats it otherwise than the others.</summary>
/// <param name="Section">Its heading in the shop, and the name of its tab.</param>
/// <param name="Sign">The picture of its tab.</param>
/// <param name="Sell">None for what only comes with other things.</param>
/// <param name="Sound">None for what is heard as it flies.</param>
/// <param name="Event">By which purchases are counted.</param>
public sealed record Goods(ShopItemType Type, string Section, string Sign, Goods.Sale? Sell, SoundType? Sound, string Event)
{
    /// <summary>Gold and gems that lie in a thing of their own.</summary>
    static readonly string[] heaps =
        ["goldBundle1", "goldBundle2", "goldBundle3", "hardBundle1", "hardBundle2", "hardBundle3", "hardBundle4", "hardBundle5", "hardBundle6"];

    static readonly PaidIn[] gems = [PaidIn.hard_currency], coins = [PaidIn.hard_currency, PaidIn.soft_currency];

    /// <summary>For a new kind, add a line, and to <see cref="ShopItemType"/> what the services call it: <c>./play check</c> tells what else it needs.</summary>
    public static IReadOnlyList<Goods> All { get; } =
    [
        new(ShopItemType.items, "cards", "card_rare", By(id => new BuyCard { itemID = id }), SoundType.SHOP_BUY_CARD, "BuyCard")
        {
            Picture = card => $"toy_{card.itemID}", Colour = card => Tones.Of(GetItemRarity(card.itemID)), Above = Copies, Takes = coins, IsSoldOnce = true,
            Look = (card, bought) => () => ItemInfoPanelShop.Open(card, bought), Told = card => [$"{GetItemRarity(card.itemID)}", .. Buyer], Bring = _ => LoadOwnedItems(null),
        },
        Pack("dust_packs", "shopItemDust", 0x4FA068, SoundType.SHOP_BUY_DUST, "BuyDust"),
        Pack("packs", "", 0x4A8FE0, SoundType.SHOP_BUY_DECK, "BuyDeck"),
        Heap(ShopItemType.bundle, CurrencyType.hard, "toy_ware_hardBundle4", By(id => new BuyGems { packageID = id }), 0x7A5AC8, SoundType.SHOP_BUY_GEMS, "BuyBundle"),
        Heap(ShopItemType.soft, CurrencyType.soft, "toy_ware_goldBundle1", By(id => new BuyGold { packageID = id }), 0xC0483E, SoundType.SHOP_BUY_GOLD, "BuyGold") with { Takes = gems },
        new(ShopItemType.glider, "gliders", "toy_glider_skin_7", By(id => new BuyGlider { gliderID = id }), null, "BuyGlider")
        {
            Name = glider => $"glider_name_{glider.itemID}", Picture = glider => $"toy_glider_skin_{glider.itemID}", Amount = _ => "", Above = Pieces, Takes = gems,
            IsOwned = glider => int.TryParse(glider.itemID, out var id) && (AccountUserLoginData.IfAny?.GliderExists(id) ?? false),
            Told = glider => [GetAnalyticsDataName($"glider{glider.itemID}"), $"{glider.price:0}", $"{glider.currencyType}"], Bring = bought => bought.FlyGlider(),
        },
        new(ShopItemType.combo, "special_offer", "toy_powerup_box_special", By(id => new BuySpecialOffer { itemID = id }), SoundType.SHOP_BUY_BOOSTER, "BuySpecial")
        {
            IsSoldOnce = true, Opens = true, Bring = bought => bought.BringParts(),
        },
        new(ShopItemType.custom, "booster", "toy_trophy", By(id => new BuyBooster { itemID = id }), SoundType.SHOP_BUY_BOOSTER, "BuySpecial")
        {
            IsSoldOnce = true, Opens = true, Bring = bought =>
            {
                AccountUserLoginData.Instance.Record.booster = true;
                bought.TellInTown("booster_purchased_title", "booster_purchased");
            },
        },

        // What only comes with other things.
        new(ShopItemType.hard) { Money = CurrencyType.hard, Name = _ => "hard_name" },
        new(ShopItemType.hero) { Name = hero => $"hero_{hero.itemID}", Picture = hero => $"toy_{hero.itemID}_skin_0", Amount = _ => "" },
        new(ShopItemType.hero_skin)
        {
            Name = dress => dress.value > 0 ? $"{dress.itemID}Skin{dress.value}" : $"hero_{dress.itemID}", Picture = dress => $"toy_{dress.itemID}_skin_{dress.value}",
            Amount = dress => Localization.Localize($"hero_{dress.itemID}"),
        },
        Boost(ShopItemType.soft_currency_boost, "boost_gold", "soft", "+{0}%"),
        Boost(ShopItemType.deck_boost, "boost_draw", "card_rare", "+{0}"),
        Boost(ShopItemType.daily_deck_boost, "boost_daily", "toy_deck_box_1", "+{0}%"),
        Boost(ShopItemType.trophy_deck_boost, "boost_shield", "toy_trophy", ""),
    ];

    public static Goods Of(Offer offer) =>
        All.FirstOrDefault(kind => kind.Type == offer.itemType && offer.itemID.StartsWith(kind.Begins)) ?? new(offer.itemType);

    Goods(ShopItemType part) : this(part, "", "", null, null, "") { }

    static Goods Pack(string section, string begins, Colour colour, SoundType sound, string told) =>
        new(ShopItemType.deck, section, "toy_ware_shopDeck2", By(id => new BuyPack { deckID = id }), sound, told)
        {
            Begins = begins, Picture = pack => UICoinHandler.PictureOf(GetDeckType(pack.itemID)), Colour = _ => colour, Amount = _ => "", Inside = InPack, Takes = coins,
            Look = (pack, _) => () => DeckInfoPanel.Open(pack), Opens = true, Bring = bought => BoxOpenPanel.Open($"{bought.Answer}", GetDeckType(bought.Offer.itemID), bought.Seen),
        };

    static Goods Heap(ShopItemType type, CurrencyType money, string sign, Sale sell, Colour colour, SoundType sound, string told)
    {
        var (name, picture) = (UICoinHandler.GetCurrencyTypeLocalization(money), UICoinHandler.PictureOf(money));
        return new(type, name, sign, sell, sound, told)
        {
            Money = money, Name = heap => heap.itemID == $"{money}" ? name : heap.itemID, Colour = _ => colour, Inside = heap => [(picture, heap.value)],
            Picture = heap => heaps.Contains(heap.itemID) ? $"toy_ware_{heap.itemID}" : picture, Bring = bought => bought.Fly(money),
        };
    }

    static Goods Boost(ShopItemType type, string about, string picture, string amount) =>
        new(type) { IsBoost = true, Name = _ => about, Picture = _ => picture, Amount = boost => string.Format(amount, boost.value) };

    // ---- how an offer looks

    /// <summary>The key of its name; of a part of the booster, what that does.</summary>
    public Func<Offer, string> Name { get; private init; } = offer => offer.itemID;

    public Func<Offer, string> Picture { get; private init; } = _ => "hard";
    public Func<Offer, Colour> Colour { get; private init; } = _ => 0x4A9BE8;

    /// <summary>Beside its picture, where it is a part of something.</summary>
    public Func<Offer, string> Amount { get; private init; } = offer => Localization.Number(offer.value);

    /// <summary>What is in it, best first. None for what is a thing of its own.</summary>
    public Func<Offer, IEnumerable<(string Picture, int Count)>>? Inside { get; private init; }

    /// <summary>Lies over the picture of such a thing, as long as it is for sale.</summary>
    public Func<Offer, Element>? Above { get; private init; }

    /// <summary>Shows it up close, where it is sold; the second one is to be told when it was. None for what has no more to tell than its tile.</summary>
    public Func<Offer, Action, Action>? Look { get; private init; }

    /// <summary>What lies in it, if that is money alone.</summary>
    public CurrencyType? Money { get; private init; }

    /// <summary>A part of the booster.</summary>
    public bool IsBoost { get; private init; }

    // ---- how it is bought

    /// <summary>So begin the names of its offers, where another kind has the same type.</summary>
    public string Begins { get; private init; } = "";

    public PaidIn[] Takes { get; private init; } = Enum.GetValues<PaidIn>();

    /// <summary>Until it is renewed.</summary>
    public bool IsSoldOnce { get; private init; }

    /// <summary>The player has it, and needs no other one.</summary>
    public Predicate<Offer> IsOwned { get; private init; } = _ => false;

    /// <summary>Something opens that shows what has come. Else it flies to its place.</summary>
    public bool Opens { get; private init; }

    /// <summary>Gives the player what he has bought, which the account has already.</summary>
    public Action<Purchase> Bring { get; private init; } = _ => { };

    /// <summary>What was bought, and by whom.</summary>
    public Func<Offer, string[]> Told { get; private init; } = offer => [offer.itemID, .. Buyer];

    static string[] Buyer => [$"{AccountUserLoginData.Instance.account_level}", $"{AccountUserLoginData.Instance.leagueLevel}"];

    /// <param name="done">With what a box held, if there was one.</param>
    /// <returns>Whether the services have been asked.</returns>
    public delegate bool Sale(Offer offer, Control by, Action<Json?> done, Action<bool> book, Action failed);

    static Sale By<TAnswer>(Func<string, IAsk<TAnswer>> ask) => (offer, by, done, book, failed) => Deal.Make(ask(offer.itemID), offer.IsReal ? 0 : (int)offer.price,
        offer.Currency, by, answer => done(answer as Json), book, failed, offer.IsReal ? "no_real_money" : null);

    // ---- parts of tiles

    /// <summary>Cards before dust, and gold goes without saying. Nothing as long as nobody has said what packs hold.</summary>
    static IEnumerable<(string Picture, int Count)> InPack(Offer pack) =>
        GetDeck((AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1, GetDeckType(pack.itemID)) is not { } deck ? []
            : PurchaseInfo.Inside(deck).Where(kind => kind.Picture is not ("soft" or "hard")).Reverse().Take(3).Select(kind => (kind.Picture, kind.Amount));

    /// <summary>How many there are, and how many the player has of those that the next level takes.</summary>
    static Row Copies(Offer card)
    {
        var owned = GetCardObject(card.itemID);
        var needed = GetNextLevelRequirements(GetItemRarity(card.itemID), owned?.GetItem().GetLevel() ?? 1);
        return new()
        {
            IsFree = true, Dock = Dock.BottomStrip, Margin = (18, 0, 18, 110), Gap = 8, PassesPointer = true, Children =
            [
                new Label($"×{card.value}") { Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } },
                new GainBar(owned?.GetCardNumber() ?? 0, needed) { Grow = 1, Height = 22, IsActive = needed > 0 },
            ],
        };
    }

    internal static Label Pieces(Offer glider) => new($"+{Localization.Number(glider.value)}")
    {
        IsFree = true, Dock = Dock.BottomRight, Position = new(-20, 108), Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Number with { Size = 24 }
    };
}
