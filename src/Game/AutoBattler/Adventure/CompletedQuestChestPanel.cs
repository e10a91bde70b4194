/*
 * Offers a free and a premium chest for a finished quest and opens the one the player picks. Init
 * has to come before showHide(true), since it builds both plates from the awards and ties their
 * buttons to OpenDailyQuestAwards. That method locks the buttons through Use, sends the deal, and
 * on an answer with content goes on to ClaimReward. There the panel hides itself, the account
 * takes the contents, and the box is opened; when that is over, a won glider is shown and
 * OnDeckClosed is called.
 */
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Two chests for a quest that is done: one for nothing, and a larger one for gems. What is in them stands below each.</summary>
public sealed class CompletedQuestChestPanel : BasePanel
{
    const float wide = 320;
    const string free = nameof(ChestKind.free), premium = nameof(ChestKind.premium);
    const string chapterTitle = "adventure_chapter_chest", questTitle = "adventure_quest_chest";
    const string gliderChance1 = "daily_quest_chest_glider_title_1", gliderChance2 = "daily_quest_chest_glider_title_2",
        allGlidersOwned = "daily_quest_chest_gliders_owned";

    /// <summary>
    /// Empty until Init, which replaces both plates each time.
    /// </summary>
    readonly Row plates;
    readonly Label titleText, arenaText;
    readonly Button closeButton;
    /// <summary>
    /// Kept between calls so that Init can be given null and still show the last chests.
    /// </summary>
    List<Deck_Content> awards = [];
    /// <summary>
    /// isClaimed lets one chest through for each Init; isChapter only picks the title, here and on
    /// the opened box.
    /// </summary>
    bool isChapter, isClaimed;

    /// <summary>The cards of the chest that was taken have been seen.</summary>
    public Action<BasePanel>? OnDeckClosed;

    public CompletedQuestChestPanel() : base("quest chests")
    {
        Dock = Dock.Fill;
        PassesPointer = false;
        IsActive = false;
        Children =
        [
            // In the place of the page's own title.
            new Row
            {
                Dock = Dock.TopLeft, Position = new(HubPage.Edge + 76, -14), Height = 54, Gap = 14, PassesPointer = true,
                Children =
                [
                    new Label { Style = Theme.Title with { Size = 36 }, Overflow = Overflow.Run }.As(out titleText),
                    new Label { Style = Theme.Body with { Size = 19, Weight = Weight.Black, Outline = 0.1f }, Overflow = Overflow.Run }.As(out arenaText),
                ],
            },
            new Row { Dock = Dock.BottomCentre, Position = new(0, 18), Gap = 80, Align = Align.End }.As(out plates),
            new Button
            {
                // In the place of the page's own way back, which leads to the same.
                Name = "close chests", Icon = Icons.Back, Style = Theme.Quiet.ForIcon with { IconSize = 28 }, Size = new(60, 54), Dock = Dock.TopLeft,
                Position = new(HubPage.Edge, -15), Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => showHide(false),
            }.As(out closeButton),
        ];
    }

    [Page(IsWindow = true)]
    static CompletedQuestChestPanel Example()
    {
        var panel = new CompletedQuestChestPanel();
        // The free chest leaves epicCards and gliderChance at 0, so its plate shows neither, while
        // the premium one shows both.
        panel.Init(
        [
            new() { type = free, soft = 120, commonCards = 10, rareCards = 3, blackMarketHeroTiles = 5, blackMarketSkinTiles = 5 },
            new()
            {
                type = premium, soft = 350, commonCards = 22, rareCards = 8, epicCards = 2, blackMarketHeroTiles = 15, blackMarketSkinTiles = 15,
                premiumPriceInHard = 30, gliderChance = 10,
            },
        ], isChapter: true);
        panel.showHide(true);
        return panel;
    }

    /// <param name="awards">Null keeps those of the last time.</param>
    public void Init(List<Deck_Content>? awards, bool isChapter)
    {
        this.awards = awards ?? this.awards;
        this.isChapter = isChapter;
        isClaimed = false;
        titleText.Key = isChapter ? chapterTitle : questTitle;
        arenaText.Text = $"{Localization.Localize("arena_label")} {(AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1}";
        // A type missing from the awards yields a blank chest, whose plate has no things on it and
        // whose price is 0.
        var (usual, better) = (Of(free), Of(premium));
        var open = new Button
        {
            Name = free, Key = "free", Height = 64, Style = Theme.Positive with { Text = Theme.Positive.Text with { Size = 25 } }
        };
        // With 20 gems and a price of 30 the button is unusable. Without an account the price is
        // compared with itself, so it stays usable, as on the example page.
        var buy = new PriceButton("hard", better.premiumPriceInHard)
        {
            Name = premium, Height = 64, Sound = SoundType.DAILY_QUEST_CHEST_CLICK_PREMIUM,
            IsUsable = (AccountUserLoginData.IfAny?.Purse(CurrencyType.hard) ?? better.premiumPriceInHard) >= better.premiumPriceInHard,
        };
        // The reason is worked out when it is asked for, so it follows the button's state at that
        // moment.
        buy.Explained(() => buy.IsUsable ? "" : Localization.Localize("not_enough_money"));
        open.Clicked = () => OpenDailyQuestAwards(open, usual, ChestKind.free);
        // The deal for gems is passed on as a callback, so it starts only when RareMoney.Ask calls
        // it; the free chest goes straight to the deal.
        buy.Clicked = () => RareMoney.Ask(titleText.Key, better.premiumPriceInHard, CurrencyType.hard, buy,
            () => OpenDailyQuestAwards(buy, better, ChestKind.premium));
        // True when no glider of the premium chest is missing from the account. With gliders A and
        // B and only A owned, B is left over and the result is false; an empty list in the chest
        // gives true. Both plates use this one answer.
        var hasAll = !better.gliders.Except(AccountUserLoginData.IfAny?.glider_skins ?? []).Any();
        plates.Children = [Plate(usual, open, hasAll), Plate(better, buy, hasAll)];
    }

    Deck_Content Of(string type) => awards.Find(award => award.type == type) ?? new();

    /// <summary>
    /// The plates rise one after the other, the free one with 0 and the premium one with 3. They
    /// have to exist by then, so Init comes first.
    /// </summary>
    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            foreach (var (number, plate) in plates.Children.Index())
                plate.RiseIn(number * 3);
    }

    /// <summary>
    /// The glider line is hidden at a chance of 0. When all gliders are owned its text may wrap, so
    /// it gets a height of 42 instead of 24.
    /// </summary>
    static Column Plate(Deck_Content chest, Element key, bool hasAll) => new()
    {
        Width = wide, Gap = 12, Align = Align.Stretch, Along = Align.Between, Padding = (16, 14, 16, 16), CatchesPointer = true,
        Back = chest.type == premium ? Theme.Panel with { Edge = Theme.Gold, EdgeWidth = 3 } : Theme.Panel,
        Children =
        [
            new Grid
            {
                // The 44 is the side padding of 16 + 16 and two gaps of 6: (320 - 44) / 3 gives
                // cells 92 wide, and three of them with their gaps fill the 288 inside the plate.
                // Things with a count of 0 are left out, so the rest move up.
                Columns = 3, Gap = 6, Cell = new((wide - 44) / 3, 42), Children =
                [
                    .. ((string Picture, string Name, int Count)[])
                    [
                        ("soft", "soft_name", chest.soft), ("card_common", "rarity_common", chest.commonCards), ("card_rare", "rarity_rare", chest.rareCards),
                        ("card_epic", "rarity_epic", chest.epicCards), ("heroTile", "tile_hero_name", chest.blackMarketHeroTiles),
                        ("skinTile", "tile_skin_name", chest.blackMarketSkinTiles),
                    ]
                    is var things ? things.Where(thing => thing.Count > 0).Select(thing => Thing(thing.Picture, thing.Name, thing.Count)) : [],
                ],
            },
            new Label($"{Localization.Localize(gliderChance1)} {chest.gliderChance}% "
                + Localization.Localize(hasAll ? allGlidersOwned : gliderChance2))
            {
                Height = hasAll ? 42 : 24, Fits = true, Overflow = hasAll ? Overflow.Wrap : Overflow.Run, Align = Align.Centre, Style = Theme.Body with { Size = 17, Colour = 0xFFE07A },
                IsActive = chest.gliderChance > 0,
            },
            key,
        ],
    };

    static Element Thing(string picture, string name, int count) => new Row
    {
        Gap = 5,
        Children = [new Image(Pictures.Find(picture)) { Size = new(36) }, new Label(Localization.Number(count)) { Style = Theme.Number with { Size = 21 } }],
    }.Explained(name);

    /// <summary>The services know what is in it, and whether it has been taken already.</summary>
    void OpenDailyQuestAwards(Button button, Deck_Content chest, ChestKind type)
    {
        // Stops a second press, on either chest, while the first deal is still open.
        if (!Use(button, false))
            return;
        SetEvent(BUYPIGGYBANK, [START, chest.deckName]);
        // The free chest is dealt at a price of 0. Where Make returns false the buttons are
        // released below; a deal that fails later releases them through its failed callback.
        if (!Deal.Make(new OpenAdventureChest { type = type, deckName = chest.deckName },
            type == ChestKind.premium ? chest.premiumPriceInHard : 0, button, answer =>
            {
                SetEvent(BUYPIGGYBANK, [COMPLETE, $"{type}"]);
                // Done before the check for a vanished panel, because the account's record must
                // lose the deck even when nobody is looking any more. A quest whose only reward
                // was the deck is no longer up for claim after this.
                AccountUserLoginData.Instance.Record.adventure.GetForClaimQuest?.TakeDeck();
                if (this == null)
                    return;
                // Released before the data is looked at, so an answer with empty data leaves the
                // panel open and usable.
                Use(button, true);
                if (answer.data != "")
                    ClaimReward(answer, type == ChestKind.premium ? IRoad.LargerChest : IRoad.FreeChest);
            }, failed: () => Use(button, true)))
            Use(button, true);
    }

    /// <returns>False while an answer is awaited.</returns>
    bool Use(Button button, bool isUsable)
    {
        // The close button doubles as the lock for both chests: while it is unusable a deal is
        // running, and another attempt to lock is refused. Unlocking is refused only when the
        // panel or the button is gone.
        if (this == null || button == null || !isUsable && !closeButton.IsUsable)
            return false;
        (button.IsUsable, closeButton.IsUsable) = (isUsable, isUsable);
        return true;
    }

    void ClaimReward(OpenedChest chest, int box)
    {
        // A further answer must not give its contents again; only Init clears the mark.
        if (isClaimed)
            return;
        isClaimed = true;
        showHide(false);
        var (cards, glider) = AccountUserLoginData.Instance.TakeChest(chest);
        if (glider is { } won)
            SetEvent(PIGGYBANKGOTGLIDER, won);
        // The box expects a list of decks, so the cards are wrapped as a single entry with
        // "items".
        BoxOpenPanel.Open(Json.Array(new Json { ["items"] = cards }).ToString(), CardsParamsCalculator.DeckType.dailyQuestDeck, () =>
        {
            // The glider comes after the cards, and before OnDeckClosed tells the owner that the
            // panel is done.
            if (glider is { } own)
                DailyQuestGliderPanel.Show(own);
            OnDeckClosed?.Invoke(this);
        }, title: isChapter ? chapterTitle : questTitle, box: box);
    }
}
