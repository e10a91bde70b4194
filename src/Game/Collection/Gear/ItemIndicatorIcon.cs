/*
 * Shows the state of one gear slot of a hero by colour, picture and hint, and hands the slot to
 * the callback when pressed. All of it is worked out once in the constructor, so a change of gear
 * or copies needs a new icon.
 */
using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>One place for gear of a hero in a list: worn, ready for its next level, or empty with something that fits.</summary>
sealed class ItemIndicatorIcon : Button
{
    static readonly Surface
        worn = new() { Fill = 0x6CB0F0, FillBelow = 0x3F78C8, Corner = 10 }, ready = new() { Fill = 0x8CE878, FillBelow = 0x4F9D55, Corner = 10 },
        free = new() { Fill = 0xFFD36E, FillBelow = 0xE0962C, Corner = 10 }, none = new() { Fill = Theme.Ground.With(0.5f), Corner = 10 };

    internal ItemIndicatorIcon(ItemType slot, GameVars.TypeOfHero hero, Action<ItemType> clicked)
    {
        var id = GetEquippedItem(hero, slot);
        var isWorn = HeroEquippedItems.IsCard(id);
        // Ready means enough copies for the next level, whatever the price.
        var isReady = isWorn && GetCardObject(id) is { } card && ItemHolder.CanUpgrade(card);
        // Looked up only for an empty slot, within the gear points the hero already uses.
        var fits = !isWorn && GetEquippableOwnedCardsForSlot(slot, GetEquippedSum(hero), hero).Count > 0;
        Name = $"{hero} {slot}";
        Size = new(34);
        // A ready card is worn as well, so ready has to be asked first.
        Back = isReady ? ready : isWorn ? worn : fits ? free : none;
        Clicked = () => clicked(slot);
        Children =
        [
            new Image(isReady ? Icons.Up : fits ? Icons.Plus : Pictures.Find($"item_{slot}"))
            {
                Dock = Dock.Fill, Margin = isReady || fits ? 8 : 4, PassesPointer = true, Alpha = isWorn || fits ? 1 : 0.4f
            },
        ];
        this.Explained(isReady ? "gear_can_rise" : fits ? "gear_fits" : $"item_type_{slot}");
    }
}
