using Ruckus.Engine;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Game;

/// <summary>A hero in figures: as he begins a match and as he ends it, with all that the player has put into him; and what each weapon does.</summary>
public static class HeroStatsPanel
{
    static readonly HeroStatsUtils.StatsClass[] classes =
    [
        HeroStatsUtils.StatsClass.Defence, HeroStatsUtils.StatsClass.Offence, HeroStatsUtils.StatsClass.Utility
    ];

    public static void SetUp(GameVars.TypeOfHero hero, int skinID) => GuiOrganize.instance.OrNull()?.Put(Make(hero, skinID));

    [Page("Hero in figures")] static Element Example() => Make(GameVars.TypeOfHero.fisherman, 1);

    static Sheet Make(GameVars.TypeOfHero hero, int skin)
    {
        var role = HeroStatsUtils.GetHeroRole(hero);
        return new($"hero_{hero}", new Stand($"toy_{hero}_skin_{skin}", HeroStatsUtils.GetRoleColor(role),
            new RoleSign(hero, Theme.Heading with { Outline = 0.1f }),
            new Row
            {
                Gap = 12, Children =
                [
                    MainMenuHeroController.Figure(Icons.Sword, "gear_score", out var score),
                    MainMenuHeroController.Figure(Icons.Star, "mastery_power", out var mastery),
                ],
            }), Facts(hero, score, mastery));
    }

    static Column Facts(GameVars.TypeOfHero hero, Label score, Label mastery)
    {
        score.Text = Localization.Number(CardsParamsCalculator.GetHeroGearScore(hero, true));
        mastery.Text = $"+{Localization.Number(FigureInMatch.MasteryOf(hero), "0.#")}%";
        return new()
        {
            Gap = 8, Children =
            [
                new Row
                {
                    Gap = 8, Children =
                    [
                        Colour("figure_own", HeroStatBar.Own), Colour("figure_mastery", HeroStatBar.Mastery), Colour("figure_gear", HeroStatBar.Gear),
                        new Element { Grow = 1 }, Level(1), Level(GameVars.MAXLEVEL), new Element { Width = 2 * HeroStatBar.Share + 8 },
                    ],
                },
                new Scroll
                {
                    Height = 420, Content = new Column
                    {
                        Gap = 3, Padding = (0, 0, 16, 0), Children =
                        [
                            .. classes.SelectMany(HeroStatsUtils.LinesOf).Append(Stat.speed).Where(stat =>
                                FigureInMatch.Of(hero, stat, GameVars.MAXLEVEL).All > 0).Select(stat => new HeroStatBar(hero, stat)),
                            .. Enumerable.Range(0, 3).Select(index => Weapon(hero, index)),
                        ],
                    },
                },
            ],
        };
    }

    static Row Colour(string key, Colour colour) => new()
    {
        Gap = 5, Children =
        [
            new Element { Size = new(14), Back = new() { Fill = colour, Corner = 7 } },
            new Label { Key = key, MaxSize = new(92, 20), Height = 20, Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
        ],
    };

    static Label Level(int level) => new()
    {
        Key = "level_short", Values = [level], Width = 52, Height = 20, Align = Align.End, Fits = true, Overflow = Overflow.Run,
        Style = Theme.Small
    };

    static Row Weapon(GameVars.TypeOfHero hero, int index) => new()
    {
        Back = Theme.Well, Padding = (10, 8, 12, 8), Margin = (0, 6, 0, 0), Gap = 12, Align = Align.Start, Children =
        [
            new Image(Pictures.Find($"weapon_{hero}_{index}")) { Size = new(56), Corner = 13 },
            new Column
            {
                Grow = 1, Gap = 2, Children =
                [
                    new Label { Key = ShopWeaponInfoPanel.NameOf(hero, index), Style = Theme.Heading with { Size = 19 } },
                    new Label(ShopWeaponInfoPanel.About(hero, index)) { Style = Theme.Body with { Size = 16, Colour = Theme.Soft } },
                ],
            },
        ],
    };
}
