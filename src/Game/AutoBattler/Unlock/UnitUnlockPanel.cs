using Ruckus.Engine;
using static Ruckus.Game.GameVars;

namespace Ruckus.Game;

/// <summary>
/// Somebody of the player's team in large: a new one or one who has risen is celebrated, once for each level. Asked for, it tells what he can do,
/// and of heroes it offers one more.
/// </summary>
public sealed class UnitUnlockPanel : FullPanel
{
    public enum UnitUnlockType { levelUpUnlock, unlock, preparationPanel, heroShop, openView }

    const float wide = 400;

    readonly Rays rays;
    readonly Label title;
    readonly Image unitImage;
    readonly Column facts;
    readonly Button claimButton, closeButton;
    readonly Element verticalNav;
    UnitUnlockType unlockType = UnitUnlockType.unlock;
    TypeOfCategory showUnit;

    public UnitUnlockPanel() : base("unit", new() { Fill = Theme.Ground.With(0.9f), Corner = 0 }, Theme.OverAll - 6)
    {
        IsActive = false;
        Children =
        [
            new Rays { Size = new(1100), Position = new(-210, 20), Colour = new Colour(1, 0.85f, 0.45f, 0.5f) }.As(out rays),
            new Column
            {
                Dock = Dock.Centre, Gap = 16, Align = Align.Centre, Children =
                [
                    new Label { MaxSize = new(940, 60), Fits = true, Style = Theme.Title with { Size = 44, Colour = 0xFFD36E } }.As(out title),
                    new Row
                    {
                        Gap = 24, Children =
                        [
                            new Image(null) { Size = new(400) }.As(out unitImage),
                            new Column { Width = wide, Back = Theme.Plate, Padding = (20, 14, 20, 16), Gap = 8 }.As(out facts),
                        ],
                    },
                    new Button
                    {
                        Name = "claim unit", MinSize = new(260, 68), Style = Theme.Key with
                        {
                            Text = Theme.Key.Text with { Size = 27 }
                        }, Clicked = CloseUnitUnlockPanel,
                    }.As(out claimButton),
                ],
            },
            new Button
            {
                Name = "close unit", Icon = Icons.Close, Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Size = new(54, 52), Dock = Dock.TopRight,
                Position = new(-HubPage.Edge, -90), Clicked = CloseUnitUnlockPanel
            }.As(out closeButton),
            new Row { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20), Children = [new CurrencyPanelUI()] },
            new Element { Dock = Dock.Left, Position = new(HubPage.Edge, 0) }.As(out verticalNav),
        ];
        EachFrame(HearBackKey);
    }

    [Page("Unit unlocked")] static UnitUnlockPanel Risen() => Example(UnitUnlockType.levelUpUnlock, TypeOfCategory.hipster);
    [Page("Unit")] static UnitUnlockPanel Hero() => Example(UnitUnlockType.preparationPanel, TypeOfCategory.butcher);
    [Page("Unit, a plant")] static UnitUnlockPanel Plant() => Example(UnitUnlockType.openView, TypeOfCategory.plant_range);

    static UnitUnlockPanel Example(UnitUnlockType type, TypeOfCategory unit)
    {
        var panel = new UnitUnlockPanel();
        (panel.unlockType, panel.showUnit) = (type, unit);
        panel.Fill(unit, 2);
        panel.SetActive(true);
        return panel;
    }

    bool IsCelebration => unlockType is UnitUnlockType.levelUpUnlock or UnitUnlockType.unlock;

    /// <param name="unit">Undefined for the plant that the account's new level has brought.</param>
    /// <returns>Null if there is nothing to show, or nothing new.</returns>
    public static BasePanel? OpenUnitUnlockPanel(UnitUnlockType type, TypeOfCategory unit)
    {
        if (GuiOrganize.instance.OrNull()?.Panel<UnitUnlockPanel>() is not { } panel)
            return null;
        (panel.unlockType, panel.showUnit) = (type, unit);
        return panel.Refresh() ? panel : null;
    }

    /// <summary>A hero whom the league has brought since the last visit: of those on the road the last one whose trophies the player has.</summary>
    internal static BasePanel? showHeroUnitWon()
    {
        if (AccountUserLoginData.IfAny is not { Record: { win_hero: > 0 } record } account)
            return null;
        record.win_hero = 0;
        account.See(News.WonHero);
        return record.new_hero.Where(hero => hero.owned < 1).TakeWhile(hero => hero.trophies <= record.league_points).LastOrDefault() is { } won
            ? OpenUnitUnlockPanel(UnitUnlockType.unlock, ConvertHeroToCategory((TypeOfHero)(won.heroID - 1))) : null;
    }

    internal static BasePanel? ShowUnlockUnitPanel() => OpenUnitUnlockPanel(UnitUnlockType.unlock, TypeOfCategory.undefined);

    bool Refresh()
    {
        var unit = showUnit == TypeOfCategory.undefined ? PlantOfLevel() : showUnit;
        if (unit == TypeOfCategory.undefined || ConvertCategoryToActor(unit) is TypeOfActor.undefined
            || unlockType == UnitUnlockType.unlock && PrefManager.GetUnlockUnitActionFlag(unit))
            return false;
        var level = LevelOf(unit);
        if (IsCelebration && PrefManager.GetLevelUpUnitActionFlag(unit, level))
            return false;
        Fill(unit, level);
        if (IsCelebration) // whoever only looks at what can become of a unit has celebrated nothing yet
        {
            PrefManager.SetLevelUpUnitActionFlag(unit, level, true);
            PrefManager.SetUnlockUnitActionFlag(unit, true);
        }
        showHide(true);
        unitImage.PopIn();
        facts.RiseIn();
        SoundManager.PlaySound(IsCelebration ? SoundType.PROFILE_CHANGE_LEVEL : SoundType.GLOBAL_BUTTON_CLICK);
        return true;
    }

    /// <summary>The highest in the team. Where the player prepares a hero he sees all that can become of him.</summary>
    int LevelOf(TypeOfCategory unit)
    {
        if (unlockType == UnitUnlockType.preparationPanel)
            return GetMaxUnitLevel(unit);
        return Team?.units.Where(one => one.typeOfCategory == unit).Select(one => one.level).DefaultIfEmpty(1).Max() ?? 1;
    }

    /// <summary>A change on its page may still be on its way to the account.</summary>
    static AutoBattlerFormation? Team => GuiOrganize.instance.OrNull()?.Panel<UnitInventoryPanel>() is { IsActive: true } page ? page.UnitGrid.GetFormation()
        : AccountUserLoginData.IfAny?.Record.formation;

    /// <summary>Everybody has the first two.</summary>
    static TypeOfCategory PlantOfLevel()
    {
        const int first = 2;
        var account = AccountUserLoginData.IfAny;
        return account?.Record.totalGames > 0 && autoBattlerConfiguration?.GetAllUnlockUnitsByActor(TypeOfActor.plant)?.Skip(first)
            .FirstOrDefault(plant => plant.unlock == account.account_level) is { } plant ? (TypeOfCategory)plant.typeOfCategory : TypeOfCategory.undefined;
    }

    void Fill(TypeOfCategory unit, int level)
    {
        var kind = ConvertCategoryToActor(unit);
        var isHero = kind == TypeOfActor.hero;
        rays.SetActive(IsCelebration);
        claimButton.SetActive(IsCelebration);
        verticalNav.Children = unlockType == UnitUnlockType.preparationPanel
            ? [new VerticalNavigationController(MainMenu.MenuOptions.heroUnlock, CloseUnitUnlockPanel)] : [];
        closeButton.SetActive(!IsCelebration);
        claimButton.Key = unlockType == UnitUnlockType.unlock ? "daily_quest_claim" : "unlock_unit_claim_btn";
        title.Text = IsCelebration ? Localization.Localize(unlockType == UnitUnlockType.unlock ? "unlock_unit_title" : "unlock_unit_levelup_title")
            .Replace("##", Localization.Localize($"actor_{kind}")) : Localization.Localize(isHero ? "navigation_hero_title" : $"actor_{kind}");
        unitImage.Sprite = Pictures.Find(isHero ? $"toy_{unit}_skin_0" : $"toy_{unit}");
        facts.Children =
        [
            new Label(NameOf(unit)) { Height = 32, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
            .. isHero ? OfHero(ConvertCategoryToHero(unit), level) : kind == TypeOfActor.plant ? OfPlant(unit, level) : [],
        ];
    }

    static string NameOf(TypeOfCategory unit) => Localization.Localize(KeyOf(unit));

    /// <summary>The key of the text with the unit's name.</summary>
    internal static string KeyOf(TypeOfCategory unit) => ConvertCategoryToActor(unit) switch
    {
        TypeOfActor.hero => $"hero_{unit}", TypeOfActor.plant => $"{ItemGenerator.getPlantType(unit)}", _ => $"unit_{unit}"
    };

    IEnumerable<Element> OfHero(TypeOfHero hero, int level)
    {
        const int most = 3;
        yield return new RoleSign(hero, Theme.Body with { Colour = Theme.Soft });
        var isPreparation = unlockType == UnitUnlockType.preparationPanel;
        if (isPreparation)
        {
            yield return Figure("unit_places", UnitCopies.Most(hero));
            yield return Figure("unlock_unit_hero_power", CardsParamsCalculator.GetHeroGearScore(hero, applyBaseValue: true)); // as on his tile
            yield return Figure("gear_points_title",
                $"{CardsParamsCalculator.GetEquippedSum(hero)}/{AccountUserLoginData.IfAny?.item_points.GetTotalItemPointValue(hero) ?? 0}");
        }
        else
        {
            yield return Figure("unit_level", unlockType == UnitUnlockType.unlock ? 1 : level);
            yield return unlockType switch
            {
                UnitUnlockType.levelUpUnlock => Figure("unlock_unit_hero_power", level * 500, 500),
                UnitUnlockType.unlock => Figure("unlock_unit_hero_power", 1000),
                _ => Figure("unlock_unit_hero_power", level * 500 + 500),
            };
            yield return unlockType == UnitUnlockType.levelUpUnlock ? Figure("unlock_unit_hero_skill", level - 1, 1)
                : Figure("unlock_unit_hero_skill", unlockType == UnitUnlockType.unlock ? 1 : level);
        }
        yield return Title("unlock_unit_hero_skill_title");
        for (var skill = 0; skill < most; skill++)
            yield return new UnitUnlockSpecialSkill(new ShopWeaponDescriptionButton(hero, skill, 52), ShopWeaponInfoPanel.NameOf(hero, skill), skill, level,
                tellsNew: unlockType is not (UnitUnlockType.preparationPanel or UnitUnlockType.heroShop));
        yield return new UnitUnlockSpecialSkill(isPreparation ? new Image(Pictures.Find($"power_{PrefManager.GetSelectedLobbyPower()}")) { Dock = Dock.Fill }
            : new Label("?") { Dock = Dock.Centre, Style = Theme.Title }, null, most, level, tellsNew: IsCelebration);
        if (IsCelebration)
            yield break;
        if (PlayerHeroList.IsPresent(hero))
            yield return new Label
            {
                Key = FakeCasualParams.Yours("hero_stays"), Values = [FakeCasualParams.NUMBER_OF_FORCED_CASUAL], Height = 46, Align = Align.Centre, Fits = true,
                Style = Theme.Body with { Colour = Theme.Soft }
            };
        else if (!PlayerHeroList.IsHeroOwned(hero, 0) && AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero) is { } offer && offer.Prices.Any())
            yield return new BuyHeroPrice(offer) { Name = "buy hero", Clicked = () => BuyHeroPopupPanel.Open(hero, 0, Again) };
        else if (UnitCopies.IsOffered(hero))
        {
            yield return Title("unlock_unit_copy_title");
            yield return Copy(hero);
        }
    }

    /// <summary>Another copy of the hero for the team.</summary>
    Row Copy(TypeOfHero hero)
    {
        var others = Math.Max(UnitCopies.Most(hero), Team?.LevelsOf(ConvertHeroToCategory(hero)) ?? 0);
        var toStand = autoBattlerConfiguration?.GetUnitPrice(TypeOfActor.hero)?.Of(others, others + 1) ?? 0;
        var price = new PriceButton(UICoinHandler.PictureOf(UnitCopies.Currency), UnitCopies.PriceOf(hero))
        {
            Name = "add copy", Height = 54, IsTooMuch = UnitCopies.PriceOf(hero) > (AccountUserLoginData.IfAny?.Purse(UnitCopies.Currency) ?? 0)
        };
        price.Clicked = () => UnitCopies.Add(hero, price, () =>
        {
            Again();
            unitImage.Put(new Sparks { Dock = Dock.Fill, Rate = 0, Speed = 260, Life = 0.9f, SparkSize = 20 }).Burst(40);
            if (GuiOrganize.instance.OrNull()?.Panel<UnitInventoryPanel>() is { IsActive: true } team)
                team.OnUnitMaxAdded(ConvertHeroToCategory(hero));
        });
        return new()
        {
            Gap = 10, Children = [new Label { Key = UnitCopies.About, Values = [UnitCopies.PriceOf(hero), toStand], Grow = 1, Height = 62, Fits = true, Style = Theme.Body }, price],
        };
    }

    void Again()
    {
        if (this != null && IsActive)
            Fill(showUnit, LevelOf(showUnit));
    }

    IEnumerable<Element> OfPlant(TypeOfCategory plant, int level)
    {
        if (unlockType == UnitUnlockType.unlock)
            yield return new Label { Key = "plant_for_team", Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Colour = Theme.Soft } };
        yield return Figure("unit_level", unlockType == UnitUnlockType.unlock ? 1 : level);
        yield return unlockType switch
        {
            UnitUnlockType.levelUpUnlock => Figure("unlock_unit_hero_power", level * 200 + 100, 200),
            UnitUnlockType.unlock => Figure("unlock_unit_hero_power", 500),
            _ => Figure("unlock_unit_hero_power", level * 200 + 300),
        };
        yield return Title("unlock_unit_plant_skill_title");
        foreach (var row in unlockType == UnitUnlockType.levelUpUnlock ? PlantStats.Figures($"{plant}", level - 1, canRise: true)
            : PlantStats.Figures($"{plant}", level, canRise: false))
            yield return row;
    }

    static Label Title(string key) => new() { Key = key, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 18 } };

    static Row Figure(string key, int value, int more = 0) => Figure(key, Localization.Number(value), more);

    static Row Figure(string key, string value, int more = 0) => new()
    {
        Gap = 10, Children =
        [
            new Label { Key = key, Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 19 } },
            new Label(value) { Style = Theme.Number with { Size = 21 } },
            new Label($"+ {more}") { Style = Theme.Number with { Size = 19, Colour = 0x8CE878 }, IsActive = more > 0 },
        ],
    };

    /// <summary>The player goes on to another page, such as the shop. What is to celebrate waits for him.</summary>
    internal void MakeWay()
    {
        if (!IsCelebration)
            showHide(false);
    }

    void CloseUnitUnlockPanel()
    {
        SoundManager.PlaySound(SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        showHide(false);
    }

    /// <summary>The key is not meant for the page below; but a question that lies over this one comes first.</summary>
    void HearBackKey()
    {
        if (Input.WentDown(Key.Escape) && Pointers.Top(ToScreen(Area.Centre))?.Above<UnitUnlockPanel>() == this && Input.Take(Key.Escape))
            CloseUnitUnlockPanel();
    }
}
