/*
 * Opens a sheet for one card, on which it can be raised, worn or taken off, and bought another
 * copy of. Make builds the lasting elements and wires the buttons; its inner Show fills them from
 * the card's present state. Each finished deed comes back through Refresh, which calls Show and
 * then the caller's changed callback. The card and the account are read anew each time, so the
 * sheet keeps no copy of them beyond the level and copies it last showed.
 */
using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>One piece of gear up close: what it gives now and at its next level, and its copies, of which dust buys more.</summary>
public static class ItemInfoPanel
{
    [Page]
    static Element Example()
    {
        ItemsForExamples();
        return Make(GetCatalogue(ItemType.weapons)[0], () => { }, GameVars.TypeOfHero.cop, (_, _) => { });
    }

    /// <summary>What the packed documents say the player owns, for pages of the gallery.</summary>
    internal static void ItemsForExamples()
    {
        (AccountUserLoginData.Instance.item_points.usersItemPointsAccount, AccountUserLoginData.Instance.offlineMode) = (9, true);
        // Documents that are already loaded stay; only the owned and worn items are replaced by
        // the packed ones.
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        ParseOwnedItems(Resources.Text("itemsOwnedOffline") ?? "[]");
        ParseEuippedItems(Resources.Text("itemsEquippedOffline") ?? "[]");
    }

    /// <param name="changed">The card has, or was given back.</param>
    /// <param name="hero">Who is being dressed, if anybody.</param>
    /// <param name="wear">Puts it on him or takes it off, and tells when that is done.</param>
    /// <param name="over">What was pressed, where there may be no town.</param>
    public static void Open(Icard card, Action? changed = null, GameVars.TypeOfHero hero = GameVars.TypeOfHero.undefined, Action<Element, Action>? wear = null,
        Element? over = null)
    {
        // Without a town the sheet goes on the canvas of the pressed element, and with neither it
        // is not shown at all.
        var sheet = Make(card, changed ?? (() => { }), hero, wear);
        if (GuiOrganize.instance.OrNull() is { } town)
            town.Put(sheet);
        else
            over?.Canvas?.Put(sheet);
    }

    static Sheet Make(Icard card, Action changed, GameVars.TypeOfHero hero, Action<Element, Action>? wear)
    {
        // Level 0 marks that nothing was shown yet, so the first Show sets the bar instead of
        // spending from it.
        var (item, shown) = (card.GetItem(), (Level: 0, Copies: 0));
        var (bar, facts, more) = (new GainBar(0, 1) { Width = 236, Height = 26 }, new Column { Gap = 10 },
            new PriceButton($"{DustFor(item.GetRarity())}", 0) { Name = "one more", Deed = "one_more", Size = new(150, 66) });
        var upgrade = new PriceButton("soft", 0) { Name = "upgrade card", Deed = "power_raise", Size = new(190, 66), Sound = SoundType.GEAR_CLICK_UPGRADE_CARD };
        var equip = new Button { Name = "wear card", IsWeighty = true, MinSize = new(150, 66), Sound = SoundType.GEAR_CLICK_EQUIP_CARD };
        // Refresh is handed over rather than called here, since wearing may finish later.
        equip.Clicked = () => wear?.Invoke(equip, Refresh);
        var stand = new Stand(item.GetTexture(), Tones.Of(item.GetRarity()), bar);
        if (item.GetRarity() != ItemRarity.common)
            stand.Put(new Sparks { Dock = Dock.Fill, Rate = 1.5f, SparkSize = 13, Colours = [Tones.Of(item.GetRarity()).Lighter(0.5f), Colour.White] });
        var money = new CurrencyPanelUI();
        money.ShowHideDust(true);
        // The sheet is refreshed first, so the sparks burst over a bar that already shows the new
        // level. A failed raise refreshes too, without sparks.
        upgrade.Clicked = () => UpgradeItem(card, upgrade, raised =>
        {
            Refresh();
            if (raised && bar != null)
                bar.Put(new Sparks { Dock = Dock.Fill, Rate = 0, Speed = 190, Life = 0.9f, SparkSize = 15 }).Burst(30);
        });
        // Price and kind of dust are worked out at the press, so they fit the level the card has
        // by then. The purchase runs only as the callback of the question.
        more.Clicked = () => RareMoney.Ask("one_more_copy", GetCardCostDust(item.GetRarity(), Math.Max(1, item.GetLevel())), DustFor(item.GetRarity()), more,
            () => BuyCardForDust(card, more, Refresh));
        // Called directly, not through Refresh, so that opening the sheet doesn't report a change.
        Show();
        return new(item.GetName(), stand, facts, money, equip, more.Explained("one_more_copy"), upgrade);

        void Refresh()
        {
            if (facts != null)
                Show();
            changed();
        }

        void Show()
        {
            var (rarity, level, isOwned, canRise) = (item.GetRarity(), Math.Max(1, item.GetLevel()), ItemHolder.IsOwned(card), ItemHolder.CanUpgrade(card));
            var isAtTop = level >= GetMaxLevel(rarity);
            var (copies, needed) = (card.GetCardNumber(), GetNextLevelRequirements(rarity, level));
            // One level higher than last shown means a raise, so the copies are spent; other
            // differences set the bar, and no difference leaves it as it is.
            if (shown.Level > 0 && shown.Level == level - 1)
                bar.Spend(copies, needed);
            else if (shown != (level, copies))
                bar.Set(copies, needed);
            shown = (level, copies);
            bar.SetActive(isOwned && !isAtTop);
            // These rows are built anew at each Show, while the bar sits in the stand and survives
            // to be animated. At the top level the rows compare the level with itself, so no gain
            // appears. The last label names the gains when the card can rise; otherwise its value
            // is the copies still missing, 3 when 10 are needed and 7 are held.
            facts.Children =
            [
                new Row
                {
                    Gap = 10, Children =
                    [
                        Tag($"rarity_{rarity}", Tones.Of(rarity)), Tag($"item_type_{item.GetItemType()}", Theme.Blue),
                        Tag(isAtTop ? "max_level" : "card_level", Theme.Ground, level),
                    ],
                },
                new Label { Key = $"{item.GetName()}_desc", Height = 46, Fits = true, Style = Theme.Body with { Colour = Theme.Soft } },
                .. ItemFacts.Rows(item, level, isAtTop ? level : level + 1),
                new Label
                {
                    Key = canRise ? "upgrade_brings" : isOwned ? isAtTop ? "card_at_top" : "card_needs_copies" : "card_where",
                    Values = canRise ? ItemFacts.Brings(item, level) : [GetNextLevelRequirements(rarity, level) - card.GetCardNumber()],
                    Height = 50, Fits = true, Style = Theme.Body with { Size = 17, Colour = canRise ? StatsController.More : Theme.Soft }
                },
            ];
            // Having exactly the price is enough, for raising as for buying a copy, since only a
            // higher price counts as too much.
            var (price, dust) = (GetNextLevelCost(rarity, level), GetCardCostDust(rarity, level));
            var account = AccountUserLoginData.Instance;
            (upgrade.Price, upgrade.IsTooMuch) = (price, price > account.Soft);
            // Without a wear callback nobody is being dressed, and the button is hidden.
            equip.SetActive(isOwned && wear is not null);
            var isWorn = GetEquippedItem(hero, item.GetItemType()) == item.GetCardID();
            (equip.Key, equip.Style) = isWorn ? ("unequip_bnt_label", Theme.Quiet) : ("equip_bnt_label", Theme.Cool);
            // Faint when the hero can't carry it, yet still pressable, so that wear can answer.
            // Taking off is never faint.
            equip.Alpha = isWorn || CanEquipItem(hero, item) ? 1 : ItemButtons.TooHeavy;
            upgrade.SetActive(isOwned && !isAtTop);
            upgrade.IsUsable = canRise; // it keeps its place, so that nothing else comes under the hand
            (more.Price, more.IsTooMuch) = (dust, dust > account.Purse(DustFor(rarity)));
            // Offered only for an owned card with a price in dust, and only until the copies reach
            // the limit for its rarity and level.
            more.SetActive(isOwned && dust > 0 && !ReachedMaxCards(rarity, level, card.GetCardNumber()));
        }
    }

    /// <summary>
    /// The values fill the places in the localized text, such as the level in "card_level".
    /// </summary>
    internal static Label Tag(string key, Colour colour, params object?[] values) => new()
    {
        Key = key, Values = values, Back = new() { Fill = colour.Darker(0.1f), Corner = 10 }, Padding = (12, 3), Overflow = Overflow.Run,
        Style = Theme.Body with { Size = 16, Weight = Weight.Black }
    };
}
