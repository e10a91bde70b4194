using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// From a hero's page to his gear: the first good thing is put on and raised, and then it goes back to the team. With each picture it looks
/// at what is open and points to the one thing to press next, so it can't be left half done. Presses beside it end it.
/// </summary>
sealed class GearUpgradeChain(GameVars.TypeOfHero hero) : Component
{
    public const string Done = "isPreparationOpen";
    const string tutorialCardName = "salsa_dip_briar_thorn";
    const int patience = 3;

    /// <summary>What he says of that card stands below it, or its buttons couldn't be seen.</summary>
    const float belowInfo = -112;

    readonly HashSet<string> told = [];
    readonly int level = Card?.GetItem().GetLevel() ?? 0;
    GuidePointer? pointer;
    CharacterGuide? guide;
    int beside;
    bool wasThere;

    static GuiOrganize Hub => GuiOrganize.instance!;
    static ChooseItemsPanel Gear => Hub.Panel<ChooseItemsPanel>();
    static Icard? Card => CardsParamsCalculator.GetCardObject(tutorialCardName);

    /// <summary>The card about one piece of gear that is shown over the page.</summary>
    static Sheet? Info => Hub.MainMenu.Canvas!.Children.OfType<Sheet>().FirstOrDefault(sheet => sheet is { IsDestroyed: false, IsActive: true });

    bool IsRaised => Card?.GetItem().GetLevel() > level;

    /// <summary>Whether the hero can wear the card, and its next level can be paid.</summary>
    public static bool IsCardOwnedAndUpgradable(GameVars.TypeOfHero hero) => Card is { } card && ItemHolder.CanUpgrade(card)
        && CardsParamsCalculator.GetNextLevelCost(card.GetItem().GetRarity(), card.GetItem().GetLevel()) <= AccountUserLoginData.Instance.Soft
        && CardsParamsCalculator.CanEquipItem(hero, card.GetItem());

    protected override void Frame()
    {
        base.Frame();
        if (guide.OrNull() is { IsHeard: false })
            return;
        var unit = Hub.Panel<UnitUnlockPanel>();
        if (Card is not { } card || beside >= patience || !Gear.isDisplayed && (wasThere || !unit.isDisplayed))
        {
            Object.Destroy();
            return;
        }
        if (!wasThere && Gear.isDisplayed)
        {
            wasThere = true;
            Gear.SelectHero(hero);
        }
        if (!wasThere)
            Point(unit.Below<Button>().FirstOrDefault(button => button.Name == "gear"));
        else if (!Says("tutorial_equip_item") && (Info is null || !Says("tutorial_upgrade_item")))
            Point(Next(card.GetItem()));
    }

    Element? Next(Iitem item)
    {
        if (IsRaised)
            PrefManager.SetActionFlag(Done, true);
        if (Info is { } info)
            return info.Below<Button>().FirstOrDefault(button => button.Name == (IsRaised ? "close" : "upgrade card"));
        if (IsRaised)
            return Gear.Below<Button>().FirstOrDefault(button => button.Name == "back");
        return Gear.WayTo(item, CardsParamsCalculator.GetEquippedItem(hero, item.GetItemType()) == item.GetCardID() ? "tell more" : "equip");
    }

    /// <returns>True if it hadn't been said.</returns>
    bool Says(string key)
    {
        if (!told.Add(key))
            return false;
        Point(null);
        guide = Hub.Put(new CharacterGuide(key, shades: false) { Order = Theme.OverAll - 1, Lift = Info is null ? 0 : belowInfo });
        return true;
    }

    void Point(Element? next)
    {
        if (next is not { IsDestroyed: false, IsSeen: true })
            next = null;
        if (next == pointer.OrNull()?.Target)
            return;
        pointer.OrNull()?.Destroy();
        pointer = null;
        if (next is null)
            return;
        pointer = Hub.Put(new GuidePointer(next) { Order = Theme.OverAll - 2 });
        pointer.Beside += () => beside++;
    }

    protected override void Destroyed()
    {
        pointer.OrNull()?.Destroy();
        guide.OrNull()?.Destroy();
        base.Destroyed();
    }
}
