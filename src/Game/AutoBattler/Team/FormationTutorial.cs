using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Leads new players over the team's page, one thing at a time: the first battle, one more of a hero, the chest of the day, a place for a new
/// friend, a hero's first gear. Some presses beside it say that the player wants something else: then it is over until he comes back.
/// </summary>
sealed class FormationTutorial : ElementComponent
{
    const string oneMore = "isPreparationLevelUpOpen", chestOpened = "isWinnerDeckOpen", copyAdded = "isMaxUnitAdded", secondHero = "isHero2DraggedDropped",
        gearShown = "isGearShown";

    /// <summary>From this match on a hero may stand here twice; until that one the way to the next battle is shown.</summary>
    const int gamesForOneMore = 3, gamesWithArrow = 9;

    const int patience = 3;

    /// <summary>The first matches, each with its flag.</summary>
    static readonly string[] battles = ["isBattleStarted", "isBattle2Started", "isBattle3Started", "isBattle4Started"];

    static readonly string[] steps =
        ["isHeroDraggedDropped", "isMeleeDraggedDropped", "isRangedDraggedDropped", "isPlant1DraggedAndDropped", "isUnitInfoOpened", secondHero];

    GuidePointer? pointer;
    CharacterGuide? guide;
    UnitObject? forGear;

    /// <summary>The player has made room for one more of each, and hasn't been shown where. All of him who stood then had so many levels together.</summary>
    readonly Dictionary<GameVars.TypeOfCategory, int> invited = [];

    int beside;
    bool waitsForChest, hasShownGear;

    /// <summary>He has read that somebody has to go home first. Whom, he decides alone.</summary>
    bool knowsThatFull;

    UnitInventoryPanel Page => (UnitInventoryPanel)Element;

    static bool Has(string flag) => PrefManager.GetActionFlag(flag);
    static void Keep(string flag) => PrefManager.SetActionFlag(flag, true);

    /// <summary>The page has been opened.</summary>
    /// <param name="isCelebrated">Somebody new, over it.</param>
    public void Begin(bool isCelebrated)
    {
        beside = 0;
        ResetTutorialElements();
        if (isCelebrated)
            GoOn();
        else
            TutorialRefresh();
    }

    /// <summary>The team has changed, and something else may be worth showing.</summary>
    public void GoOn()
    {
        if (pointer.OrNull() is null && guide.OrNull() is null)
            Run(Next());

        // Somebody who has risen is celebrated first.
        IEnumerator<Wait> Next()
        {
            yield return Wait.Next;
            yield return Wait.Until(() => !Sheet.isDisplayed);
            TutorialRefresh();
        }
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
        if (!GameVars.wTutorial || beside >= patience || GuiOrganize.instance.OrNull() is null || AccountUserLoginData.IfAny is not { } account)
            return;
        var games = account.Record.totalGames;
        Remember(games);
        if (!Has(battles[0]))
        {
            if (Page.UnitGrid.IsGridFull)
                Point(Page.PlayButton);
            else
                FinishGridTutorial();
            return;
        }
        foreach (var guest in Page.Tiles.Where(tile => invited.ContainsKey(tile.Unit.typeOfCategory)))
        {
            var kind = guest.Unit.typeOfCategory;
            if (Page.PlaceFor(guest.Unit) is { } his && (Page.UnitGrid[his.Place] is null || IsStrongest(guest.Unit)))
            {
                invited.Remove(kind);
                Run(AddUnit(guest, his, "tutorial_add_one_more"));
                return;
            }
            if (!knowsThatFull && Page.FreePlace is null && account.Soft >= Page.UnitGrid.PriceOfNext(kind))
            {
                Run(TellThatFull());
                return;
            }
        }
        var hero = Page.Tiles.FirstOrDefault(tile => tile.IsOpen && tile.Unit.typeOfActor == GameVars.TypeOfActor.hero);
        if (games >= gamesForOneMore && !Has(oneMore) && hero is not null && UnitCopies.IsHeroUnitLevelable(HeroOf(hero))
            && account.Soft >= UnitCopies.PriceOfNext(hero.Unit.typeOfCategory, Page.UnitGrid)) // room alone would bring him nobody
            Run(AddCopy(hero));
        else if (!Has(chestOpened) && Page.Chest is { } chest)
            Run(OpenChest(chest));
        else if (Page.Tiles.FirstOrDefault(IsNew) is { } friend && Page.PlaceFor(friend.Unit) is { } place
            && (Page.UnitGrid[place.Place] is null || invited.Count == 0 && IsStrongest(friend.Unit)))
            Run(AddUnit(friend, place, "tutorial_add_units"));
        else if (!Has(GearUpgradeChain.Done) && !hasShownGear && hero is not null && NeedsGear(HeroOf(hero)))
            Run(LookForGear(hero));
        else
            ShowBattle(games);
    }

    /// <summary>In a beginner's team that is everybody. Only there somebody goes home for whoever comes.</summary>
    bool IsStrongest(AutoBattlerUnit friend) =>
        Page.UnitGrid.GetFormation().units.TrueForAll(one => one.typeOfActor != friend.typeOfActor || one.level <= friend.level);

    void Remember(int games)
    {
        if (Has(copyAdded))
            Keep(secondHero);
        foreach (var (number, flag) in battles.Index())
            if (games > number)
                Keep(flag);
        if (games >= battles.Length)
            Keep(copyAdded);
        if (Page.Tiles.Any(tile => tile.Unit.typeOfActor == GameVars.TypeOfActor.hero && UnitCopies.Most(HeroOf(tile)) > 1))
            Keep(oneMore); // he knows already
        if (waitsForChest && !DailyQuestBanner.IsDailyClaimable)
            Keep(chestOpened);
        waitsForChest = false;
        foreach (var tile in Page.Tiles.Where(tile => Page.UnitGrid.CopiesOf(tile.Unit.typeOfCategory) > 0))
            Keep(Shown(tile));
        foreach (var (hero, levels) in invited)
            if (Page.UnitGrid.LevelsOf(hero) > levels)
                invited.Remove(hero);
    }

    void ShowBattle(int games)
    {
        if (games <= gamesWithArrow && invited.Count == 0 && Page.UnitGrid.IsGridFull)
            ArrowTutorialController.Point(Page, Page.PlayButton);
    }

    /// <summary>The player has found out by himself how the team is changed.</summary>
    void FinishGridTutorial()
    {
        Array.ForEach([.. steps, .. battles], Keep);
        ResetTutorialElements();
    }

    /// <summary>He wants more of a hero than there can be.</summary>
    internal void KnowsHisTeam()
    {
        if (GameVars.wTutorial && !Has(copyAdded) && !Has(secondHero))
            FinishGridTutorial();
    }

    static GameVars.TypeOfHero HeroOf(UnitObject tile) => GameVars.ConvertCategoryToHero(tile.Unit.typeOfCategory);

    /// <summary>The unit has been celebrated, and never had a place.</summary>
    bool IsNew(UnitObject tile) => tile.IsOpen && PrefManager.GetUnlockUnitActionFlag(tile.Unit.typeOfCategory)
        && !Has(Shown(tile)) && Page.UnitGrid.CopiesOf(tile.Unit.typeOfCategory) == 0;

    static string Shown(UnitObject tile) => $"hasPlace{tile.Unit.typeOfCategory}";

    void Point(Element target, Element? to = null)
    {
        pointer.OrNull()?.Destroy();
        pointer = GuiOrganize.instance!.Put(new GuidePointer(target, to is null ? null : () => to.ToScreen(to.Area.Centre)) { Order = Theme.OverAll - 2 });
        if (!Sheet.isDisplayed)
            pointer.Put(Page.WayBack());
        pointer.Beside += () =>
        {
            if (++beside >= patience)
                ResetTutorialElements();
        };
    }

    Wait Say(string key)
    {
        guide = GuiOrganize.instance!.Put(new CharacterGuide(key, shades: false) { Order = Theme.OverAll - 1 });
        return Wait.Until(() => guide.IsHeard);
    }

    /// <summary>The pointer shows where he is, and one place for him. While he is carried, all that take him are marked, and any will do.</summary>
    IEnumerator<Wait> AddUnit(UnitObject friend, UnitSlot place, string says)
    {
        Keep(Shown(friend));
        yield return Say(says);
        var before = Page.UnitGrid.CopiesOf(friend.Unit.typeOfCategory);
        bool HasPlace() => Page.UnitGrid.CopiesOf(friend.Unit.typeOfCategory) > before;
        while (!HasPlace())
        {
            var isCarried = Page.IsCarrying;
            if (isCarried)
                pointer.OrNull()?.Destroy();
            else
            {
                friend.Above<Scroll>()?.Show(friend, atOnce: true);
                Point(friend, place);
            }
            yield return Wait.Until(() => Page.IsCarrying != isCarried || HasPlace());
        }
        TutorialRefresh();
    }

    // ---- one more of a hero

    IEnumerator<Wait> AddCopy(UnitObject tile)
    {
        tile.Above<Scroll>()?.Show(tile, atOnce: true);
        Point(tile);
        yield return Wait.Until(() => Sheet.isDisplayed);
        pointer.OrNull()?.Destroy(); // the button is shown when a press on it no longer means the mayor
        Say("tutorial_levelup_hero_desc");
        yield return Wait.Until(() => guide!.IsHeard || !Sheet.isDisplayed);
        if (Sheet.isDisplayed)
            yield return Wait.Until(Run(Buy(HeroOf(tile), oneMore)));
        TutorialRefresh(); // whoever has left the hero's page before the end is led there once more
    }

    /// <summary>One more of him may come, and nobody has said where.</summary>
    internal void AddOneMore(GameVars.TypeOfCategory hero)
    {
        knowsThatFull &= invited.Count > 0;
        invited[hero] = Page.UnitGrid.LevelsOf(hero);
        GoOn();
    }

    IEnumerator<Wait> TellThatFull()
    {
        knowsThatFull = true;
        yield return Say("tutorial_team_is_full");
        TutorialRefresh();
    }

    static UnitUnlockPanel Sheet => GuiOrganize.instance!.Panel<UnitUnlockPanel>();

    /// <summary>A hero who had no place left was dropped, and the player is asked whether he wants one more. He may also say no.</summary>
    internal void maxUnitAddTutorialOpen(GameVars.TypeOfHero hero)
    {
        if (!GameVars.wTutorial || beside >= patience || Has(copyAdded) || Has(secondHero))
            return;
        ResetTutorialElements();
        Run(Answer(hero));
    }

    IEnumerator<Wait> Answer(GameVars.TypeOfHero hero)
    {
        const float comes = 0.35f;
        yield return Wait.Seconds(comes);
        if (MessageBox.instance.OrNull() is { IsActive: true } question)
        {
            ArrowTutorialController.Point(question, question.Below<Button>().First(button => button.Name == "yes"));
            yield return Wait.Until(() => !question.IsActive);
        }
        if (Sheet.isDisplayed)
            yield return Wait.Until(Run(Buy(hero, copyAdded)));
        TutorialRefresh();
    }

    /// <summary>On his own page one more of him can be had.</summary>
    IEnumerator<Wait> Buy(GameVars.TypeOfHero hero, string flag)
    {
        var before = UnitCopies.Most(hero);
        PointInSheet("add copy");
        yield return Wait.Until(() => UnitCopies.Most(hero) > before || !Sheet.isDisplayed);
        Keep(flag);
        if (Sheet.isDisplayed)
            PointInSheet("close unit");
        yield return Wait.Until(() => !Sheet.isDisplayed);
    }

    void PointInSheet(string name)
    {
        if (Sheet.Below<Button>().FirstOrDefault(button => button.Name == name) is { } button)
            Point(button);
    }

    // ---- a chest, and gear

    IEnumerator<Wait> OpenChest(Element chest)
    {
        waitsForChest = true;
        yield return Say("winners_deck_desc");
        Point(chest);
    }

    /// <summary>Of a hero who wears something already the player hears once, and not before each battle.</summary>
    static bool NeedsGear(GameVars.TypeOfHero hero) => GearUpgradeChain.IsCardOwnedAndUpgradable(hero)
        && (!Has(gearShown) || CardsParamsCalculator.GetEquippedSum(hero) == 0);

    /// <summary>Only an arrow: a press on him leads to what he wears.</summary>
    IEnumerator<Wait> LookForGear(UnitObject hero)
    {
        (hasShownGear, forGear) = (true, hero);
        Keep(gearShown);
        yield return Say("tutorial_equip_gear");
        hero.Above<Scroll>()?.Show(hero, atOnce: true);
        ArrowTutorialController.Point(Page, hero);
    }

    /// <summary>The glove pulls somebody to his place: a press on him brings him there, too.</summary>
    internal bool ShowsHowToPull => pointer.OrNull() is { IsPulled: true };

    /// <summary>Somebody on the shelf has been pressed and tells about himself.</summary>
    internal void Told(UnitObject tile)
    {
        if (tile != forGear)
            return;
        forGear = null;
        ResetTutorialElements();
        new SceneObject("gear lesson").Add(new GearUpgradeChain(HeroOf(tile)));
    }
}
