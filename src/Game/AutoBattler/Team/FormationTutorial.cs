using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Leads new players over the team's page, one thing at a time: the first battle, one more of a hero, a place for a new friend.
/// Some presses beside it say that the player wants something else: then it is over until he comes back.
/// </summary>
sealed class FormationTutorial : ElementComponent
{
    const string firstBattle = "isBattleStarted", oneMore = "isPreparationLevelUpOpen";

    /// <summary>Matches played.</summary>
    const int gamesForOneMore = 3, gamesWithArrow = 9;

    const int patience = 3;

    GuidePointer? pointer;
    CharacterGuide? guide;
    int beside;

    UnitInventoryPanel Page => (UnitInventoryPanel)Element;

    /// <summary>The page has been opened.</summary>
    public void Begin()
    {
        beside = 0;
        TutorialRefresh();
    }

    protected override void Disabled()
    {
        ResetTutorialElements();
        base.Disabled();
    }

    void ResetTutorialElements()
    {
        StopRoutines();
        pointer.OrNull()?.Destroy();
        guide.OrNull()?.Destroy();
        (pointer, guide) = (null, null);
        ArrowTutorialController.HideTutorialArrow(Page);
    }

    void TutorialRefresh()
    {
        ResetTutorialElements();
        if (!GameVars.wTutorial || GuiOrganize.instance.OrNull() is null || AccountUserLoginData.IfAny is not { } account)
            return;
        var games = account.Record.totalGames;
        if (games > 0)
            PrefManager.SetActionFlag(firstBattle, true);
        if (!PrefManager.GetActionFlag(firstBattle) && Page.UnitGrid.IsGridFull)
            Point(Page.PlayButton);
        else if (games >= gamesForOneMore && !PrefManager.GetActionFlag(oneMore)
            && Page.Tiles.FirstOrDefault(tile => CanHaveOneMore(tile, account)) is { } hero)
            Run(AddCopy(hero));
        else if (Page.Tiles.FirstOrDefault(IsNew) is { } friend && Page.PlaceFor(friend.Unit) is { } place)
            Run(AddUnit(friend, place));
        else if (games <= gamesWithArrow && Page.UnitGrid.IsGridFull)
            ArrowTutorialController.Point(Page, Page.PlayButton);
    }

    static bool CanHaveOneMore(UnitObject tile, AccountUserLoginData account)
    {
        if (!tile.IsOpen || tile.Unit.typeOfActor != GameVars.TypeOfActor.hero)
            return false;
        var hero = GameVars.ConvertCategoryToHero(tile.Unit.typeOfCategory);
        return UnitCopies.IsOffered(hero) && account.Purse(UnitCopies.Currency) >= UnitCopies.PriceOf(hero);
    }

    /// <summary>He has been celebrated, and never had a place.</summary>
    bool IsNew(UnitObject tile) => tile.IsOpen && PrefManager.GetUnlockUnitActionFlag(tile.Unit.typeOfCategory)
        && !PrefManager.GetActionFlag(Shown(tile)) && Page.UnitGrid.CopiesOf(tile.Unit.typeOfCategory) == 0;

    static string Shown(UnitObject tile) => $"hasPlace{tile.Unit.typeOfCategory}";

    void Point(Element target, Element? to = null)
    {
        pointer.OrNull()?.Destroy();
        pointer = GuiOrganize.instance!.Put(new GuidePointer(target, to is null ? null : () => to.ToScreen(to.Area.Centre)) { Order = Theme.OverAll - 2 });
        pointer.Beside += () =>
        {
            if (++beside == patience)
                ResetTutorialElements();
        };
    }

    Wait Say(string key)
    {
        guide = GuiOrganize.instance!.Put(new CharacterGuide(key, shades: false) { Order = Theme.OverAll - 1 });
        return Wait.Until(() => guide.IsHeard);
    }

    /// <summary>The pointer shows where he is, and while he is carried, where he may stand.</summary>
    IEnumerator<Wait> AddUnit(UnitObject friend, UnitSlot place)
    {
        PrefManager.SetActionFlag(Shown(friend), true);
        yield return Say("tutorial_add_units");
        friend.Above<Scroll>()?.Show(friend, atOnce: true);
        bool HasPlace() => Page.UnitGrid.CopiesOf(friend.Unit.typeOfCategory) > 0;
        while (!HasPlace())
        {
            var isCarried = Page.IsCarrying;
            Point(isCarried ? place : friend, isCarried ? null : place);
            yield return Wait.Until(() => Page.IsCarrying != isCarried || HasPlace());
        }
        TutorialRefresh();
    }

    /// <summary>On his own page one more of him can be had.</summary>
    IEnumerator<Wait> AddCopy(UnitObject tile)
    {
        var hero = GameVars.ConvertCategoryToHero(tile.Unit.typeOfCategory);
        var (sheet, before) = (GuiOrganize.instance!.Panel<UnitUnlockPanel>(), UnitCopies.Most(hero));
        tile.Above<Scroll>()?.Show(tile, atOnce: true);
        Point(tile);
        yield return Wait.Until(() => sheet.isDisplayed);
        yield return Say("tutorial_levelup_hero_desc");
        Point(sheet.Below<Button>().First(button => button.Name == "add copy"));
        yield return Wait.Until(() => UnitCopies.Most(hero) > before || !sheet.isDisplayed);
        PrefManager.SetActionFlag(oneMore, true);
        if (sheet.isDisplayed)
            Point(sheet.Below<Button>().First(button => button.Name == "close unit"));
        yield return Wait.Until(() => !sheet.isDisplayed);
        TutorialRefresh();
    }
}
