/*
 * Describes one card next to the one the hero wears in the same slot, with its copies, its next
 * level and its buttons. The elements are built once, and Show writes new values into them for
 * whichever card is chosen. It remembers the card, level and copies it showed last, which decides
 * how the bar of copies moves. IsBelow shifts the same elements between one column and two halves.
 * The static helpers turn an item and a level into summed statistics, and ItemInfoPanel draws on
 * them too.
 */
using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What the chosen card does for the hero, beside what he wears in its place, and what can be done with it.</summary>
sealed class ItemFacts : Column
{
    readonly StatsController figures;
    readonly Label name, rarity, other, brings, where;
    readonly GainBar bar;
    readonly ItemButtons buttons;
    /// <summary>
    /// The first four children tell what the card is, the rest what can be done with it. A child
    /// added above has to keep the split at four right, or it lands in the wrong half.
    /// </summary>
    readonly Element[] about, deeds;
    readonly Row halves;
    readonly Column left, right;
    (Icard? Card, int Level, int Copies) shown;

    internal ItemFacts(ItemButtons buttons, Action tellMore)
    {
        Dock = Dock.Fill;
        Back = Theme.Plate;
        Padding = (16, 12, 16, 16);
        Gap = 8;
        this.buttons = buttons;
        Children =
        [
            new Label { Height = 50, Fits = true, Style = Theme.Heading with { Size = 23, LineHeight = 1.05f } }.As(out name),
            new Row
            {
                Gap = 8, Children =
                [
                    new Label { Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black } }.As(out rarity),
                    new Button
                    {
                        Name = "tell more", Icon = Icons.Info, Size = new(40, 36), Style = Theme.Cool.ForIcon with { IconSize = 20 }, Clicked = tellMore,
                        Sound = SoundType.GLOBAL_CLICK_INFO_BUTTON,
                    },
                ],
            },
            new Label { Key = "gear_instead_of", Height = 34, Fits = true, Style = Theme.Small }.As(out other),
            new StatsController().As(out figures),
            new GainBar(0, 1) { Height = 24 }.As(out bar),
            new Label { Key = "upgrade_brings", Height = 58, Fits = true, Style = Theme.Body with { Size = 16, Colour = StatsController.More } }.As(out brings),
            new Label { Key = "card_where", Height = 60, Fits = true, Style = Theme.Body with { Size = 16, Colour = Theme.Soft } }.As(out where),
            buttons,
        ];
        (about, deeds) = ([.. Children.Take(4)], [.. Children.Skip(4)]);
        // Put in after the two arrays were taken, so it belongs to neither and is never moved into
        // itself.
        halves = Put(new Row
        {
            Gap = 16, Grow = 1, Align = Align.Stretch, IsActive = false,
            Children = [new Column { Grow = 1.5f, Gap = 6 }.As(out left), new Column { Grow = 1, Gap = 8 }.As(out right)]
        });
    }

    /// <summary>Wide and low, as there is room below the cards: what it is at the left, what to do with it at the right.</summary>
    internal bool IsBelow
    {
        set
        {
            // The figures' IsShort doubles as the memory of the present layout, so setting the
            // same value again moves nothing.
            if (figures.IsShort == value)
                return;
            figures.IsShort = value;
            halves.SetActive(value);
            name.Height = value ? 30 : 50;
            foreach (var part in about)
                part.MoveTo(value ? left : this);
            foreach (var part in deeds)
                part.MoveTo(value ? right : this);
        }
    }

    internal void Show(Icard card, GameVars.TypeOfHero hero)
    {
        // Call it again after each change of the card or of the hero's gear, as nothing here
        // listens for either.
        var (item, isOwned) = (card.GetItem(), ItemHolder.IsOwned(card));
        // Null when the slot is empty or its id leads to no card; the comparison below then drops
        // out.
        var worn = GetCardObject(GetEquippedItem(hero, item.GetItemType()))?.GetItem();
        // A level below 1 counts as 1, so a card not yet owned shows what it would give at its
        // first level.
        var (isWorn, level) = (worn?.GetCardID() == item.GetCardID(), Math.Max(1, item.GetLevel()));
        name.Key = item.GetName();
        rarity.Key = $"rarity_{item.GetRarity()}";
        rarity.Tint = Tones.Of(item.GetRarity()).Lighter(0.35f);

        // There is nothing to compare when the card is itself the worn one or the slot is empty.
        // The empty list then also hides the "instead of" line.
        var (now, before) = (Values(item, level), isWorn || worn is null ? [] : Values(worn, worn.GetLevel()));
        other.SetActive(before.Count > 0);
        other.Values = [worn is null ? "" : Localization.Localize(worn.GetName())];
        figures.SetStats(item.GetItemType(), now, before);

        var (copies, needed) = (card.GetCardNumber(), GetNextLevelRequirements(item.GetRarity(), level));
        // The same card one level higher has just been raised, so the bar spends its copies: shown
        // at level 3, now at 4. Any other difference sets the bar outright, and an unchanged card
        // leaves it alone, so a repeated Show doesn't disturb it.
        if (shown.Card == card && shown.Level == level - 1)
            bar.Spend(copies, needed);
        else if (shown != (card, level, copies))
            bar.Set(copies, needed);
        // Only after the comparison above, which needs the former values.
        shown = (card, level, copies);
        bar.SetActive(isOwned && level < GetMaxLevel(item.GetRarity()));
        brings.SetActive(ItemHolder.CanUpgrade(card));
        // Filled in even while the label is hidden, so Values is also asked for the level after
        // the highest.
        brings.Values = Brings(item, level);
        where.SetActive(!isOwned);
        buttons.SetButtons(card, isWorn, CanEquipItem(hero, item));
    }

    /// <summary>The next level, what it adds, and the experience that it brings.</summary>
    internal static object?[] Brings(Iitem item, int level)
    {
        var (now, next) = (Values(item, level), Values(item, level + 1));
        // Only what grows is named: 10 that becomes 12 is written as +2, and an equal value is
        // left out. Each statistic of the next level must be present at this one too, since the
        // lookup throws on a missing key.
        var gains = next.Where(stat => stat.Value > now[stat.Key]).Select(stat =>
            $"{Localization.Localize($"{stat.Key}")} +{StatsController.Write(stat.Value - now[stat.Key])}");
        return [level + 1, string.Join(", ", gains), GetNextLevelXPreward(item.GetRarity(), level)];
    }

    /// <summary>What the card gives at a level, and how much more at another one.</summary>
    internal static IEnumerable<ValueRow> Rows(Iitem item, int level, int later)
    {
        var next = Values(item, later);
        // The last value is the level at which a statistic opens, or 0 once it is open: one that
        // opens at 5 passes 5 while the card is at 3, and 0 from level 5 on.
        return Values(item, level).Select(stat => new ValueRow($"stat_{stat.Key}", $"{stat.Key}", stat.Value, next[stat.Key],
            HeroStatsUtils.MostOf(stat.Key), HeroStatsUtils.GetFillColor(stat.Key), "0.00",
            HeroStatsUtils.OpensAt(item, stat.Key) is var opens && opens > level ? opens : 0));
    }

    /// <summary>A card may give more of the same from a later level on.</summary>
    internal static Dictionary<HeroStatsUtils.Stat, float> Values(Iitem item, int level) =>
        HeroStatsUtils.GivenBy(item, level).GroupBy(given => given.stat).ToDictionary(same => same.Key, same => same.Sum(given => given.value));
}
