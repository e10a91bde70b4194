using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What can be done with a card: raise it, put it on or take it off. The buttons stay while the card changes, and tell what went wrong.</summary>
sealed class ItemButtons : Column
{
    /// <summary>So faint is the button that would put on what the hero can't carry.</summary>
    internal const float TooHeavy = 0.5f;

    readonly PriceButton upgradeButton;
    readonly Button equipButton;

    internal ItemButtons(Action<Element> equip, Action<Element> upgrade)
    {
        Gap = 10;
        Grow = 1;
        Along = Align.End; // each at the same place for every card, so that nothing else comes under the hand
        Children =
        [
            new PriceButton("soft", 0) { Name = "upgrade", Deed = "power_raise", Height = 62, Sound = SoundType.GEAR_CLICK_UPGRADE_CARD }.As(out upgradeButton),
            new Button { Name = "equip", IsWeighty = true, Height = 56, Sound = SoundType.GEAR_CLICK_EQUIP_CARD }.As(out equipButton),
        ];
        upgradeButton.Clicked = () => upgrade(upgradeButton);
        equipButton.Clicked = () => equip(equipButton);
    }

    /// <param name="canWear">The hero's gear points suffice. Otherwise a press tells so.</param>
    internal void SetButtons(Icard card, bool isWorn, bool canWear)
    {
        var price = GetNextLevelCost(card.GetItem().GetRarity(), card.GetItem().GetLevel());
        (upgradeButton.Price, upgradeButton.IsTooMuch) = (price, price > AccountUserLoginData.Instance.Soft);
        upgradeButton.SetActive(ItemHolder.CanUpgrade(card));
        (equipButton.Key, equipButton.Style) = isWorn ? ("unequip_bnt_label", Theme.Quiet) : ("equip_bnt_label", Theme.Key);
        equipButton.Alpha = isWorn || canWear ? 1 : TooHeavy;
        equipButton.SetActive(ItemHolder.IsOwned(card));
    }
}
