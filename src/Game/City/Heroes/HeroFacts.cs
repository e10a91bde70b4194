using Ruckus.Engine;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Game;

/// <summary>What there is to know about a hero before one plays him, the ways to his story and figures, and what he or his dress costs.</summary>
sealed class HeroFacts : Column
{
    static readonly (Stat Value, string Key, Colour Colour)[] stats =
    [
        (Stat.health, "stat_health", 0x5FD04B), (Stat.physicalpower, "stat_physicalpower", 0xF07A4C),
        (Stat.armor, "stat_armor", 0xC8C8E0), (Stat.speed, "stat_speed", 0x4CB8F0),
    ];

    internal HeroFacts(GameVars.TypeOfHero hero, int skin, Action buy)
    {
        var known = AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero);
        var isFree = known is { owned: false } && PlayerHeroList.IsHeroInRotation(hero);
        Back = Theme.Plate;
        Padding = (20, 14, 20, 18);
        Gap = 11;
        Children =
        [
            new Column
            {
                Gap = 0, Children =
                [
                    new Label
                    {
                        Key = $"hero_{hero}", Height = 42, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Title with { Size = 34, LineHeight = 1.1f }
                    },
                    new Row
                    {
                        Gap = 6, Children =
                        [
                            new RoleSign(hero, Theme.Body with { Colour = 0xFFD36E, Weight = Weight.Black }),
                            new Label
                            {
                                Key = "hero_free", Grow = 1, Height = 22, Align = Align.End, Fits = true, Overflow = Overflow.Run,
                                Style = Theme.Body with { Size = 16 }, IsActive = isFree
                            },
                            new Image(Icons.Gift) { Size = new(22), IsActive = isFree },
                        ],
                    },
                ],
            },
            new Column { Gap = 7, Children = [.. stats.Select(stat => Value(hero, stat.Value, stat.Key, stat.Colour))] },
            new Column { Gap = 8, Children = [Ability(hero, 1), Ability(hero, 2)] },
            new PowerChoice(),
            new Row
            {
                Gap = 10, Children =
                [
                    new Button
                    {
                        Name = "story", Key = "hero_story", Grow = 1, Height = 52, Style = Theme.Cool, Clicked = () => AdventurePanel.Open(hero),
                        Children = [NewsBadge.Hint(known is { HasStoryNews: true })],
                    },
                    new Button
                    {
                        Name = "figures", Key = "hero_figures", Grow = 1, Height = 52, Style = Theme.Quiet,
                        Clicked = () => HeroStatsPanel.SetUp(hero, skin)
                    },
                ],
            },
            .. known?.Offer(skin) is { owned: false } offer && !(skin == 0 && AccountUserLoginData.IsOffline) ? (Element[])[Deed(known, offer, buy)] : [],
        ];
    }

    /// <summary>What can be done about a hero or a dress that the player doesn't have.</summary>
    static Element Deed(PlayerOwnedHero hero, HeroOffer offer, Action buy)
    {
        var why = AccountUserLoginData.IsOffline ? "needs_others" : offer == hero && PlayerHeroList.IsPresent(hero.hero) ? FakeCasualParams.Yours("hero_stays") : offer != hero && !hero.owned ? "hero_first" : !offer.Prices.Any() ? "comingSoon" : null;
        return why is null ? new BuyHeroPrice(offer) { Clicked = buy }
            : new Label
            {
                Key = why, Values = [FakeCasualParams.NUMBER_OF_FORCED_CASUAL], Height = 44, Align = Align.Centre, Fits = true,
                Style = Theme.Body with { Size = 16, Colour = Theme.Soft }
            };
    }

    /// <summary>As the hero begins a match, and how much of the best one's that is.</summary>
    static Row Value(GameVars.TypeOfHero hero, Stat value, string key, Colour colour)
    {
        var (own, most) = (Begins(hero, value), GameVars.AllHeroes.Max(one => Begins(one, value)));
        return new()
        {
            Gap = 10, Children =
            [
                new Label { Key = key, Width = 108, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
                new Bar { Grow = 1, Height = 14, Value = most > 0 ? own / most : 0, Colour = colour },
                new Label(value == Stat.speed ? Localization.Number(own / Speed.SpeedConvertFactor, "F2") : Localization.Number(own)) { Width = 50, Align = Align.End, Style = Theme.Number with { Size = 17 } },
            ],
        };
    }

    static float Begins(GameVars.TypeOfHero hero, Stat value) => FigureInMatch.Of(hero, value, 1).AtBegin;

    static Row Ability(GameVars.TypeOfHero hero, int slot)
    {
        var row = ShopWeaponDescriptionButton.Beside(
            new() { Key = $"about_{hero}_{slot}", Grow = 1, Height = 46, Fits = true, Style = Theme.Body with { Size = 16 } }, hero, slot, 50);
        (row.Back, row.Padding) = (Theme.Well, (8, 7, 12, 7));
        return row;
    }
}
