using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A building's next level: what it brings, what it needs, how long it takes and what it costs.</summary>
sealed class BuildingFacts : Column
{
    static readonly Surface next = new() { Fill = 0x74CB74, FillBelow = 0x479E50, Corner = 14 };

    readonly BuildingUI building;
    NumberLabel? clock;
    int shownPrice;

    internal BuildingFacts(BuildingUI building)
    {
        this.building = building;
        Back = Theme.Plate;
        Padding = (20, 16, 20, 20);
        Gap = 12;
        Refresh();
    }

    internal void Refresh()
    {
        var (key, level) = (building.buildingType.ToString(), building.currentLevel);
        Element[] steps = building.IsAtTop ? [Step(level, next)] : [Step(level, Theme.Well), new Image(Icons.Right) { Size = new(26) }, Step(level + 1, next)];
        Children =
        [
            new Label { Key = key, Height = 40, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 30, LineHeight = 1.1f } },
            new Label { Key = $"about_{key}", Width = 290, Style = Theme.Body with { Size = 17, LineHeight = 1.2f } },
            new Row
            {
                Gap = 12, Children =
                [
                    .. steps,
                    new Label($"+{building.improveParameter:0} {Localization.Localize("xp")}")
                    {
                        Grow = 1, Height = 48, Fits = true, Style = Theme.Body with { Colour = 0xB8F0A0 },
                        IsActive = building.improveParameter > 0 && building.Info is not { brought: > 0 },
                    },
                ],
            },
            new Label
            {
                Key = "building_brings", Values = [$"{building.Info?.brought:0}", $"{building.improveParameter:0}"], Width = 290,
                Style = Theme.Body with { Size = 17, Colour = 0xB8F0A0 }, IsActive = building.Info is { brought: > 0 } && !building.IsAtTop,
            },
            .. Needs(), Way(), .. Door(),
        ];
    }

    /// <summary>The clock runs.</summary>
    internal void Tick()
    {
        if (clock is null)
            return;
        clock.Value = building.SecondsLeft;
        if (building.PriceToFinishNow != shownPrice)
            ShowPrice();
    }

    static Element Step(int level, Surface back) => new()
    {
        Size = new(56, 52), Back = back,
        Children = [new Label($"{level}") { Dock = Dock.Centre, Style = Theme.Title with { Size = 32, LineHeight = 1 } }]
    };

    /// <summary>Behind some of them there are cards to raise, behind others a page of their own.</summary>
    IEnumerable<Button> Door()
    {
        const string cards = "building_enter";
        (string Key, Action Enter)? door = building.buildingType switch
        {
            CityConstructor.BuildingType.lobbyPowersBuilding => (cards, () => GuiOrganize.Open<LobbyPowersPanel>()),
            CityConstructor.BuildingType.damageBuilding => (cards, () => GuiOrganize.Open<SuperPowersPanel>()),
            CityConstructor.BuildingType.healthBuilding => (cards, () => GuiOrganize.Open<PlantsPanel>()),
            CityConstructor.BuildingType.clanBuilding => ("clan", () => GuiOrganize.Open<ClanPanelUI>()),
            CityConstructor.BuildingType.achievementBuilding => ("achievements", () => GuiOrganize.Open<AchievementPanelUI>()),
            _ => null,
        };
        if (door is var (key, enter))
            yield return new Button { Name = "go in", Key = key, Height = 56, Style = Theme.Cool, Clicked = enter };
    }

    /// <summary>Only what is still missing.</summary>
    IEnumerable<Element> Needs()
    {
        var missing = building.IsAtTop ? [] : building.Info?.requirements.Where(need =>
            !CityConstructor.instance!.checkMinimumLevelBuilding(need.buidling, need.requirementLevel)).ToArray() ?? [];
        if (missing.Length > 0)
            yield return new Column
            {
                Back = Theme.Well, Padding = (14, 10), Gap = 8,
                Children = [new Label { Key = "city_needs", Style = Theme.Small }, .. missing.Select(need => new Row
                {
                    Gap = 10, Children =
                    [
                        new Image(Icons.Close) { Size = new(20), Tint = Tones.Short },
                        new Label
                        {
                            Key = need.buidling, Grow = 1, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body
                        }, new Label($"{need.requirementLevel}") { Style = Theme.Number },
                    ],
                })],
            };
    }

    Element Way()
    {
        clock = null;
        if (building.Info is null)
            return new Label { Key = "needs_others", Height = 40, Fits = true, Style = Theme.Small };
        if (building.IsAtTop)
            return new Label { Key = "building_top", Height = 40, Fits = true, Style = Theme.Small };
        if (building.status == BuildingUI.CurrentBuildingStatus.requestResponse)
            return new Element { Height = 58, Children = [new Spinner { Size = new(46) }] };
        var line = new Row
        {
            Gap = 12,
            Children = [new Image(Icons.Clock) { Size = new(28) },
                new NumberLabel { Written = Countdown.Write, Style = Theme.Number, Height = 30, Fits = true,
                Overflow = Overflow.Run, Grow = 1 }.As(out var time)]
        };
        time.Value = building.upgradeTime;
        if (building.status == BuildingUI.CurrentBuildingStatus.upgrading)
        {
            (clock, time.Value) = (time, building.SecondsLeft);
            line.Put(new Element { Name = "finish place", Size = new(170, 58) });
            ShowPrice(line);
        }
        else
            line.Put(new PriceButton("soft", building.priceForNextLevel_soft)
            {
                Name = "raise", Width = 170, Height = 58, IsTooMuch = !building.checkCurrencyStatus, Clicked = Go
            });
        return line;
    }

    void ShowPrice(Element? line = null)
    {
        var place = (line ?? this).Below<Element>().First(part => part.Name == "finish place");
        shownPrice = building.PriceToFinishNow;
        var finish = new PriceButton("hard", shownPrice)
        {
            Name = "finish now", Dock = Dock.Fill, IsTooMuch = !building.checkHardCurrencyStatus, Clicked = FinishNow,
        };
        place.Children = [shownPrice > 0 ? finish : finish.Free()];
    }

    void FinishNow() => RareMoney.Ask("building_finish_now", shownPrice, UICoinHandler.CurrencyType.hard, this, () =>
    {
        if (this != null && building.status == BuildingUI.CurrentBuildingStatus.upgrading) // it may have become ready meanwhile
            Go();
    });

    void Go()
    {
        building.setupBuildUpgrade(Below<PriceButton>().First());
        Refresh();
    }
}
