using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero in figures: as he begins a match and as he ends it, and what mastery and gear add; and what each weapon does.</summary>
public static class HeroStatsPanel
{
    static readonly HeroStatsUtils.StatsClass[] classes =
    [
        HeroStatsUtils.StatsClass.Defence, HeroStatsUtils.StatsClass.Offence, HeroStatsUtils.StatsClass.Utility
    ];

    public static void SetUp(GameVars.TypeOfHero hero, int skinID) => GuiOrganize.instance.OrNull()?.Put(Make(hero, skinID));

    [Page("Hero in figures")]
    static Element Example()
    {
        ItemInfoPanel.ItemsForExamples();
        AccountUserLoginData.Instance.Record.master_quests.heroes = [new() { data = new() { hero = "invalidos", currentPower = 4.5f } }];
        return Make(GameVars.TypeOfHero.invalidos, 1);
    }

    internal static Sheet Make(GameVars.TypeOfHero hero, int skin) => new($"hero_{hero}", Standing(hero, skin), Facts(hero));

    /// <summary>The hero is larger than his light, on the pedestal of the square.</summary>
    static Stand Standing(GameVars.TypeOfHero hero, int skin)
    {
        var power = FigureInMatch.MasteryOf(hero);
        var stand = new Stand("glow", HeroStatsUtils.GetRoleColor(HeroStatsUtils.GetHeroRole(hero)), new RoleSign(hero, Theme.Heading with { Outline = 0.1f }),
            new Row
            {
                Gap = 12, Children =
                [
                    MainMenuHeroController.Figure(Icons.Sword, "gear_score", out var score),
                    MainMenuHeroController.Figure(Icons.Star, "mastery_power", out var mastery)
                ]
            });
        score.Text = Localization.Number(CardsParamsCalculator.GetHeroGearScore(hero, true));
        var known = AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero)?.data;
        mastery.Text = $"{known?.currentLevel ?? 0}/{known?.maxLevel ?? 0}  +{Localization.Number(power, "0.#")}%";
        mastery.Parent!.SetActive(known is not null);
        stand.Put(new Image(Pictures.Find("toy_pedestal_gold")) { Dock = Dock.BottomCentre, Position = new(0, 86), Size = new(276, 131), PassesPointer = true });
        stand.Put(new Shade(190) { Dock = Dock.BottomCentre, Position = new(0, 152) });
        stand.Put(new Image(Pictures.Find($"left_{hero}_skin_{skin}"))
        {
            Dock = Dock.BottomCentre, Position = new(-16, 140), Size = new(392), PassesPointer = true
        });
        return stand;
    }

    static Column Facts(GameVars.TypeOfHero hero)
    {
        var figures = HeroStatsUtils.instance.OrNull() ?? new SceneObject("hero figures").Add(new HeroStatsUtils());
        return new()
        {
            Gap = 8, Children =
            [
                new Column // narrow, for a hero's name may be long
                {
                    IsFree = true, Dock = Dock.TopRight, Position = new(-36, 56), Align = Align.Start,
                    Children = [Colour("figure_own", HeroStatsBarTemplate.Own), Colour("figure_mastery", HeroStatsBarTemplate.Mastery), Colour("figure_gear", HeroStatsBarTemplate.Gear)]
                },
                new Grid
                {
                    Columns = 3, Gap = 10, LineGap = 6, Padding = (4, 4, 0, 4), Height = 284, Children =
                    [
                        .. classes.SelectMany(kind => figures.GetHeroInfoStat(kind, hero, GameVars.MAXLEVEL)).Select(stat => new HeroStatsBarTemplate(hero, stat)),
                    ]
                },
                new Grid { Columns = 3, Gap = 10, Children = [.. Enumerable.Range(0, 3).Select(index => Weapon(hero, index))] },
            ],
        };
    }

    static Row Colour(string key, Colour colour) => new()
    {
        Gap = 5, Children =
        [
            new Element { Size = new(12), Back = new() { Fill = colour, Corner = 6 } },
            new Label { Key = key, MaxSize = new(110, 17), Height = 17, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Size = 14 } },
        ],
    };

    static Element Weapon(GameVars.TypeOfHero hero, int index) => new()
    {
        Height = 196, Back = Theme.Well, Children =
        [
            new Image(Pictures.Find($"weapon_{hero}_{index}")) { Position = new(8, -8), Dock = Dock.TopLeft, Size = new(46), Corner = 11 },
            new Label
            {
                Key = $"super_power_{index}", Dock = Dock.TopStrip, Margin = (62, 10, 8, 0), Height = 17, Fits = true,
                Overflow = Overflow.Run, Style = Theme.Small, IsActive = index > 0
            },
            new Label
            {
                Key = ShopWeaponInfoPanel.NameOf(hero, index), Dock = Dock.TopStrip, Margin = (62, index > 0 ? 28 : 20, 8, 0), Height = 24, Fits = true,
                Overflow = Overflow.Run, Style = Theme.Heading with { Size = 18 }
            },
            new Label(ShopWeaponInfoPanel.About(hero, index))
            {
                Dock = Dock.Fill, Margin = (10, 60, 8, 4), Along = Align.Start, Fits = true,
                Style = Theme.Body with { Size = 14, Colour = 0xD8D0F4, LineHeight = 1.15f }
            },
        ],
    };
}
