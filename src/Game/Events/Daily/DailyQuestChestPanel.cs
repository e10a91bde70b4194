using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>The chest with eight locks, once for keys alone and once for gems too. It tells what is inside before it is opened.</summary>
public static class DailyQuestChestPanel
{
    [Page("Chest of the day")]
    static Element Example()
    {
        AccountUserLoginData.Instance.dailyQuestData = new()
        {
            piggyBankCurrentKeys = 8,
            Awards =
            [
                new() { type = "free", piggyBankRequireKeys = 8, soft = 150, commonCards = 6, rareCards = 1 },
                new()
                {
                    type = "premium", piggyBankRequireKeys = 8, premiumPriceInHard = 30, soft = 400, commonCards = 12, rareCards = 4, epicCards = 1,
                    blackMarketHeroTiles = 5, gliderChance = 10, gliderReplacementInHard = 20, gliders = [2, 3, 4, 5],
                },
            ],
        };
        return new() { Dock = Dock.Fill, Children = [Make()] };
    }

    public static Sheet Make()
    {
        var data = AccountUserLoginData.IfAny?.dailyQuestData ?? new();
        var (free, premium) = (data.GetAwardsByType("free"), data.GetAwardsByType("premium"));
        var isFull = data.KeysNeeded > 0 && data.piggyBankCurrentKeys >= data.KeysNeeded;
        var dear = new PriceButton("hard", premium.premiumPriceInHard)
        {
            Name = "open premium", Size = new(170, 62), IsUsable = isFull, Sound = SoundType.DAILY_QUEST_CHEST_CLICK_PREMIUM,
        };
        var open = new Button { Name = "open free", Key = "open_box", MinSize = new(190, 62), IsUsable = isFull };
        var facts = new Column
        {
            Gap = 12,
            Children =
            [
                new Label { Key = "keys_about", Height = 26, Fits = true, Style = Theme.Body with { Colour = Theme.Soft } },
                new GainBar(Math.Min(data.piggyBankCurrentKeys, data.KeysNeeded), Math.Max(1, data.KeysNeeded)) { Height = 24, Colour = Theme.Gold },
                Named("chest_free", ContentsOf(free)), Named("chest_premium", ContentsOf(premium)), .. premium.gliderChance > 0 ? (Element[])[Gliders(premium)] : [],
            ],
        };
        var sheet = new Sheet("daily_chest", new Stand(UICoinHandler.PictureOf(CardsParamsCalculator.DeckType.dailyQuestDeck), 0xE0963C,
            new Label($"{Localization.Localize("arena_label")} {(AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1}") { Style = Theme.Heading }), facts, new CurrencyPanelUI(), dear, open);
        dear.IsTooMuch = (AccountUserLoginData.IfAny?.Purse(CurrencyType.hard) ?? 0) < premium.premiumPriceInHard;
        dear.Clicked = () => RareMoney.Ask("daily_chest", premium.premiumPriceInHard, CurrencyType.hard, dear,
            () => Open(sheet, dear, open, ChestKind.premium, premium.premiumPriceInHard));
        open.Clicked = () => Open(sheet, open, dear, ChestKind.free, 0);
        return sheet;
    }

    static Column Named(string key, Contents contents) => new()
    {
        Gap = 5, Children = [new Label { Key = key, Height = 22, Fits = true, Style = Theme.Body with { Size = 16 } }, contents]
    };

    static Contents ContentsOf(DailyQuestAwards award) => new(
    [
        .. ((string Picture, int Count)[])
        [
            ("soft", award.soft), ("hard", award.hard), ("card_common", award.commonCards), ("card_rare", award.rareCards),
            ("card_epic", award.epicCards), ("heroTile", award.blackMarketHeroTiles), ("skinTile", award.blackMarketSkinTiles),
        ]
        is var things ? things.Where(thing => thing.Count > 0).Take(7).Select(thing => (thing.Picture, $"{thing.Count}")) : [],
    ]);

    /// <summary>Those that the player lacks. Whoever has them all gets gems in their place.</summary>
    static Column Gliders(DailyQuestAwards award)
    {
        var missing = award.gliders.Except(AccountUserLoginData.IfAny?.glider_skins ?? []).ToArray();
        return new()
        {
            Gap = 4, Children =
            [
                new Label($"{Localization.Localize("daily_quest_chest_glider_title_1")} {award.gliderChance}% "
                    + Localization.Localize(missing.Length > 0 ? "daily_quest_chest_glider_title_2" : "daily_quest_chest_gliders_owned"))
                {
                    Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16, Colour = 0xFFE07A }
                },
                new Row
                {
                    Gap = 6, Children = missing.Length > 0 ? [.. missing.Select(glider => Picture($"toy_glider_skin_{glider}"))]
                        : [Picture("hard"), new Label($"X{award.gliderReplacementInHard}") { Style = Theme.Number }]
                },
            ],
        };

        static Image Picture(string name) => new(Pictures.Find(name)) { Size = new(46) };
    }

    /// <param name="other">The keys are enough for one of both: this one waits for the answer.</param>
    static void Open(Sheet sheet, Element by, Button other, ChestKind type, int price) =>
        Deal.Make(new OpenQuestChest { type = type }, price, by, answer =>
        {
            SetEvent(BUYPIGGYBANK, [COMPLETE, $"{type}"]);
            var account = AccountUserLoginData.Instance;
            account.dailyQuestData.piggyBankCurrentKeys = 0;
            if (sheet != null)
                sheet.Destroy();
            var (cards, glider) = account.TakeChest(answer);
            if (glider is { } won)
                SetEvent(PIGGYBANKGOTGLIDER, won);
            BoxOpenPanel.Open(new Json { ["items"] = cards }.ToString(), CardsParamsCalculator.DeckType.dailyQuestDeck, () =>
            {
                if (glider is { } own)
                    DailyQuestGliderPanel.Show(own);
                LoginManager.Instance.OrNull()?.SoftLogin();
            }, title: "daily_chest");
        }, book: isAsked =>
        {
            if (isAsked)
                SetEvent(BUYPIGGYBANK, [START, $"{type}"]);
            if (other != null)
                other.IsUsable = !isAsked;
        });
}
