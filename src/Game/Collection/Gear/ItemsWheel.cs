using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>The six places for gear, three at each side of the hero. One of them is looked at.</summary>
sealed class ItemsWheel : Element
{
    const float wide = 72;

    readonly Column left, right;
    readonly Action<ItemType> chosen;

    internal ItemsWheel(Action<ItemType> chosen)
    {
        this.chosen = chosen;
        Children = [new Column { Dock = Dock.Left, Gap = 18 }.As(out left), new Column { Dock = Dock.Right, Gap = 18 }.As(out right)];
    }

    /// <param name="changed">Just put on: it pops into its place.</param>
    internal void SetHero(GameVars.TypeOfHero hero, ItemType selected, params IReadOnlyCollection<ItemType> changed)
    {
        ItemSlotSingle[] slots = [.. Slots.Select(slot => new ItemSlotSingle(hero, slot, wide, slot == selected) { Clicked = () => chosen(slot) })];
        (left.Children, right.Children) = (slots[..3], slots[3..]);
        foreach (var slot in changed)
            slots[(int)slot].PopIn();
    }
}
