using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What there is to know about a hero before one plays him, and what he costs.</summary>
sealed class HeroFacts : Column
{
    static readonly (string Value, string Key, Colour Colour)[] stats =
    [
        ("health", "stat_health", 0x5FD04B), ("physicalpower", "stat_physicalpower", 0xF07A4C),
        ("armor", "stat_armor", 0xC8C8E0), ("speed", "stat_speed", 0x4CB8F0),
    ];

    internal HeroFacts(GameVars.TypeOfHero hero, Action<int, int, CurrencyType, Element> buy)
    {
        var (known, role) = (AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero), HeroStatsUtils.GetHeroRole(hero));
        var isFree = known is { owned: false } && PlayerHeroList.IsHeroInRotation(hero);
        (Back, Padding, Gap) = (Theme.Plate, (20, 14, 20, 18), 11);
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
                            new Label { Key = $"role_{role}", Style = Theme.Body with { Colour = 0xFFD36E, Weight = Weight.Black } },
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
            new Column { Gap = 7, Children = [.. stats.Select(stat => Stat(hero, stat.Value, stat.Key, stat.Colour))] },
            new Column { Gap = 8, Children = [Ability(hero, 1), Ability(hero, 2)] },
            new PowerChoice(),
            new Row
            {
                Gap = 10, IsActive = known is { owned: false },
                Children = [Price("buy for coins", CurrencyType.soft, known?.soft_currency ?? 0),
                    Price("buy for gems", CurrencyType.hard, known?.hard_currency ?? 0)],
            },
        ];

        PriceButton Price(string name, CurrencyType currency, int price)
        {
            var button = new PriceButton(currency.ToString(), price)
            {
                Name = name, Grow = 1, Height = 56, IsActive = price > 0, IsTooMuch = (AccountUserLoginData.IfAny?.Purse(currency) ?? 0) < price,
            };
            button.Clicked = () => buy(0, price, currency, button);
            return button;
        }
    }

    /// <summary>As much of the bar as the hero has of the best one's.</summary>
    static Row Stat(GameVars.TypeOfHero hero, string value, string key, Colour colour)
    {
        var own = Value(hero, value);
        var most = GameVars.AllHeroes.Max(one => Value(one, value));
        return new()
        {
            Gap = 10, Children =
            [
                new Label { Key = key, Width = 108, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
                new Bar { Grow = 1, Height = 14, Value = most > 0 ? own / most : 0, Colour = colour },
                new Label($"{own:0}") { Width = 50, Align = Align.End, Style = Theme.Number with { Size = 17 } },
            ],
        };
    }

    static float Value(GameVars.TypeOfHero hero, string value) => GameVars.actorVars?.GetValueOrDefault(hero.ToString())?[value][0].Float ?? 0;

    static Row Ability(GameVars.TypeOfHero hero, int slot) => new()
    {
        Back = Theme.Well, Padding = (8, 7, 12, 7), Gap = 12,
        Children = [new Image(Pictures.Find($"weapon_{hero}_{slot}")) { Size = new(50), Corner = 13 },
            new Label { Key = $"about_{hero}_{slot}", Grow = 1, Height = 46, Fits = true, Style = Theme.Body with { Size = 16 } }],
    };
}
