/*
 * Shows the facts of one power card and offers to raise or choose it. The constructor wires both
 * buttons to the callbacks it is given, and Show rewrites every control from the card, so it has
 * to be called again after each change to the card. The panel keeps no card of its own.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a power does, how far it has come, and what can be done with it.</summary>
sealed class PowerFacts : Column
{
    readonly Label name, about, brings;
    readonly GainBar bar;
    readonly Button upgrade, equip;

    internal PowerFacts(Action<Element> raise, Action<Element> choose)
    {
        Back = Theme.Plate;
        Padding = (18, 14, 18, 16);
        Gap = 10;
        Children =
        [
            new Label { Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out name),
            new Label { Height = 70, Fits = true, Style = Theme.Body with { Size = 17, Colour = Theme.Soft } }.As(out about),
            new GainBar(0, 1) { Height = 24 }.As(out bar),
            new Label { Height = 48, Fits = true, Style = Theme.Body with { Size = 16 } }.As(out brings),
            new Button
            {
                Name = "raise power", Key = "power_raise", Height = 54, Style = Theme.Positive, Sound = SoundType.GEAR_CLICK_UPGRADE_CARD
            }.As(out upgrade),
            new Button { Name = "choose power", Height = 56, Sound = SoundType.BATTLE_SPELL_CLICK_EQUIP }.As(out equip),
        ];
        upgrade.Clicked = () => raise(upgrade);
        equip.Clicked = () => choose(equip);
    }

    internal void Show(Icard card, bool isEquipped, bool canBeChosen)
    {
        // The cast requires that the card holds a PowerItem, as About is declared there.
        var (item, canRise) = ((PowerItem)card.GetItem(), ItemHolder.CanUpgrade(card));
        // A level below 1 counts as 1 here, so the limits and rewards are never asked for level 0.
        var (rarity, level) = (item.GetRarity(), Math.Max(1, item.GetLevel()));
        var needed = CardsParamsCalculator.GetNextLevelRequirements(rarity, level);
        (name.Key, about.Key) = (item.GetName(), item.About);
        bar.Set(card.GetCardNumber(), needed);
        bar.SetActive(level < CardsParamsCalculator.GetMaxLevel(rarity));
        // Reads the bar's state, so the bar must be switched first: a visible bar without a
        // possible rise means that copies are missing, a hidden one that the top is reached.
        brings.Key = canRise ? "power_brings" : bar.IsActive ? "power_copies" : "card_at_top";
        // At level 1 these are 2, the level to come, and the reward looked up for level 1.
        brings.Values = canRise ? [level + 1, CardsParamsCalculator.GetNextLevelXPreward(rarity, level)] : null;
        brings.Tint = canRise ? StatsController.More : Theme.Soft;
        upgrade.SetActive(canRise);
        (equip.Key, equip.IsUsable) = (isEquipped ? "power_equipped" : "power_equip", !isEquipped);
        equip.SetActive(canBeChosen);
    }
}
