using Ruckus.Engine;
using static Ruckus.Currency;
using static Ruckus.Game.UICoinHandler.CurrencyType;
using DeckType = Ruckus.Game.CardsParamsCalculator.DeckType;

namespace Ruckus.Game;

/// <summary>All that can be earned and spent: its names, its pictures, and how it flies from one place to another.</summary>
public static class UICoinHandler
{
    /// <summary>What prices and rewards are counted in.</summary>
    public enum CurrencyType
    {
        soft, hard, xp, commonDust, rareDust, epicDust, blackMarketHeroTiles, blackMarketSkinTiles, key,
        glider_0, glider_1, glider_2, glider_3, glider_4, glider_5, glider_6, glider_7, glider_8, glider_9, glider_10,
    }

    /// <summary>What a line of a reward can be.</summary>
    public enum RewardType { money, deck, xp, achievement }

    /// <summary>From the last coin's start until all shakes, and from there to the end.</summary>
    const float rest = 1;

    /// <summary>The names of the types are those that currencies have in packs.</summary>
    static readonly Currency?[] currencies = [.. Enum.GetNames<CurrencyType>().Select(Currencies.Find)];

    /// <summary>What a purse can hold.</summary>
    public static readonly CurrencyType[] Kept = [.. Currencies.All.Select(TypeOf)];

    /// <summary>None for what no purse holds, such as keys.</summary>
    public static Currency? Currency(this CurrencyType type) => currencies[(int)type];
    public static CurrencyType TypeOf(Currency currency) => (CurrencyType)Array.IndexOf(currencies, currency);

    // ---- names

    /// <summary>As cards are called.</summary>
    public static CurrencyType GetCurrencyTypeByID(string id) => TypeOf(Currencies.Find(id) ?? Soft);

    /// <summary>As the backend counts them.</summary>
    public static CurrencyType GetCurrencyTypeByIndex(int index) => TypeOf(Currencies.All.FirstOrDefault(currency => currency.Id() == index));

    /// <summary>As formations are paid for, which takes no more than two kinds.</summary>
    public static int GetCurrencyIDByType(CurrencyType type) => type == hard ? 2 : 1;

    /// <summary>The key of its name.</summary>
    public static string GetCurrencyTypeLocalization(CurrencyType type) =>
        type.Currency() is { } currency ? $"{currency.InTexts()}_name" : type == xp ? "xp" : "undefined";

    /// <summary>The key of what it is good for.</summary>
    public static string GetCurrencyTypeDescLocalization(CurrencyType type) => type.Currency() switch
    {
        HeroTiles or SkinTiles => $"{type.Currency()!.Value.InTexts()}_desc_long",
        { } currency => $"{currency.InTexts()}_desc",
        _ => type == xp ? "xp_desc" : "undefined",
    };

    /// <summary>Gliders are won piece by piece.</summary>
    public static CurrencyType GetGliderTypeByID(int id) => id is >= 0 and <= glider_10 - glider_0 ? glider_0 + id : glider_0;

    public static RewardType GetRewardType(string name) =>
        Enum.TryParse<RewardType>(name, ignoreCase: true, out var type) && Enum.IsDefined(type) ? type : RewardType.money;

    // ---- pictures, by name

    public static string PictureOf(CurrencyType type) =>
        type.Currency()?.Picture() ?? (type >= glider_0 ? $"toy_glider_skin_{type - glider_0}" : $"{type}");

    /// <summary>What the shop sells is what its name says; all else comes in boxes, and more of it in better ones.</summary>
    public static string PictureOf(DeckType deck) => deck is DeckType.shopDeck1 or DeckType.shopDeck2 or DeckType.shopDeck3
        or DeckType.shopItemDustDeck1 or DeckType.shopItemDustDeck2 or DeckType.shopItemDustDeck3 ? $"toy_ware_{deck}" : $"toy_deck_box_{BoxOf(deck)}";

    /// <summary>Of a reward's line: its kind, and what it names.</summary>
    public static string PictureOf(RewardType kind, CurrencyType currency, DeckType deck) => kind switch
    {
        RewardType.money => PictureOf(currency), RewardType.deck => PictureOf(deck), RewardType.xp => "xp", _ => "toy_trophy",
    };

    /// <summary>From this one on they are what the shop sells: a suitcase is opened as a suitcase.</summary>
    public const int OwnBoxes = 5;

    /// <summary>The box that is shown is the one that opens. After a match: of wood for a defeat, green for a victory, golden for the best.</summary>
    public static int BoxOf(DeckType deck) => deck switch
    {
        DeckType.dailyDeck or DeckType.dailyDeckSubscription => 1,
        DeckType.battle1Deck or DeckType.fkDeck or DeckType.tutorial1Deck or DeckType.tutorial2Deck or DeckType.tutorial3Deck => 2,
        DeckType.battle2Deck => 3,
        DeckType.battle3Deck => 4,
        DeckType.shopDeck1 => OwnBoxes, DeckType.shopDeck2 => OwnBoxes + 1, DeckType.shopDeck3 => OwnBoxes + 2,
        DeckType.shopItemDustDeck1 => OwnBoxes + 3, DeckType.shopItemDustDeck2 => OwnBoxes + 4, DeckType.shopItemDustDeck3 => OwnBoxes + 5,
        _ => 0,
    };

    // ---- flights

    /// <summary>Shows how money goes from one place to another. The account isn't touched: who calls this has booked, or does so now.</summary>
    /// <param name="animateDestination">It swells with each coin.</param>
    /// <param name="forceAmount">A coin for each unit, for what comes in small numbers.</param>
    /// <param name="isHeard">Paying isn't: what was bought has its own sound.</param>
    /// <returns>False when there isn't enough: nothing flies then.</returns>
    public static bool SpendMoney(MoneyButton targetFrom, MoneyButton targetTo, int amount, CurrencyType currencyType,
        Action? responseCallback = null, bool animateDestination = true, bool forceAmount = false, Action? shakeCallback = null, bool isHeard = true)
    {
        if (!targetFrom.HasInuffMoney(amount))
        {
            targetFrom.Shake();
            return false;
        }
        if (isHeard)
            SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
        var (toLeave, toLand) = (amount, amount);
        targetFrom.Awaits?.Invoke(amount, currencyType);
        targetTo.Awaits?.Invoke(-amount, currencyType);
        CoinFlight.Start(PictureOf(currencyType), targetFrom.Icon, targetTo.Icon, amount, Land, amount > 0 ? null : responseCallback, Leave, forceAmount);
        return true;

        void Leave(int part)
        {
            targetFrom.SendACoin(part);
            if ((toLeave -= part) > 0)
                return;
            targetFrom.SentLastCoin();
            if (targetTo == null)
                return;
            targetTo.After(rest, () =>
            {
                targetTo.ShakeObject();
                shakeCallback?.Invoke();
            });
            targetTo.After(2 * rest, () => responseCallback?.Invoke());
        }

        void Land(int part)
        {
            targetTo!.AddCoin(part, animateDestination && !targetTo.IsDestroyed);
            if ((toLand -= part) <= 0)
                targetTo.IsLastOne();
        }
    }
}
