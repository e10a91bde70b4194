/*
 * Adds a choice of heroes and a strength label to the card page, showing three power cards for the
 * selected hero. A press in the grid and a refresh both go through Tell, which sets selectedHero;
 * Catalogue builds its ids from that field, so Tell has to run before ShowCards.
 * HeroShopPanel.Shown carries the choice between pages.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What each hero can do, as three cards, and how strong he is beside the strongest in everything.</summary>
public sealed class SuperPowersPanel : PowerCards
{
    readonly HeroSelectGrid heroes;
    readonly Label heroName, heroPowerText;
    GameVars.TypeOfHero selectedHero;

    public SuperPowersPanel() : base("damageBuilding", CardsParamsCalculator.CardType.heropowers, CityConstructor.BuildingType.damageBuilding)
    {
        Above.Put(new Column
        {
            Dock = Dock.TopLeft, Gap = 10, Children =
            [
                new Element { Back = Theme.Plate, Padding = 10, Children = [new HeroSelectGrid(_setHero, columns: 8, size: 60).As(out heroes)] },
                new Row
                {
                    Back = Theme.Plate, Padding = (14, 6), Gap = 10, Children =
                    [
                        new Label { Style = Theme.Heading with { Size = 22 } }.As(out heroName), new Image(Icons.Sword) { Size = new(24) },
                        new Label { Style = Theme.Number }.As(out heroPowerText),
                    ],
                }.Explained("hero_strength"),
            ],
        });
    }

    [Page]
    static SuperPowersPanel Example()
    {
        ItemInfoPanel.ItemsForExamples();
        var panel = new SuperPowersPanel { IsActive = true };
        // Comes before the cards, whose ids depend on the hero.
        panel.Tell(GameVars.TypeOfHero.grandma);
        panel.SetOwnedItems("""[{"itemID": "grandmasp1", "level": 1, "quantity": 2, "new": 1}]""");
        return panel;
    }

    /// <summary>
    /// For grandma this gives grandmasp0, grandmasp1 and grandmasp2.
    /// </summary>
    private protected override IEnumerable<string> Catalogue => Enumerable.Range(0, 3).Select(power => $"{selectedHero}sp{power}");
    private protected override PowerItem NewItem() => new SuperPowersItem();

    protected override void Refresh()
    {
        heroes.Refresh();
        // Compared before Tell, which overwrites selectedHero.
        var isAnother = HeroShopPanel.Shown != selectedHero;
        Tell(HeroShopPanel.Shown);
        if (isAnother)
            ShowCards(); // the services may take their time
        base.Refresh();
    }

    void _setHero(GameVars.TypeOfHero hero)
    {
        if (hero == selectedHero)
            return;
        // Without this the next Refresh would switch back to the hero shown before.
        HeroShopPanel.Shown = hero;
        Tell(hero);
        // Needs no new read, because the owned cards of other heroes are already stored by id.
        ShowCards();
    }

    void Tell(GameVars.TypeOfHero hero)
    {
        selectedHero = hero;
        heroes.SetSelected(hero);
        heroName.Key = $"hero_{hero}";
        heroPowerText.Text = $"{Strength(hero)} %";
    }

    /// <summary>Percent of the highest values of all heroes.</summary>
    static int Strength(GameVars.TypeOfHero hero)
    {
        // Without the document both sums run over no names, and the zero check below avoids a
        // division by zero.
        var document = CardsParamsCalculator.itemsJson ?? new();
        var most = document["max"].Sum(document["max"]);
        // Multiplies before the whole-number division, which rounds down: 150 of 200 gives 75 and
        // 2 of 3 gives 66, where dividing first would give 0.
        return most == 0 ? 0 : document["heroes"][$"{hero}"].Sum(document["max"]) * 100 / most;
    }
}

/// <summary>
/// The names come from the second object, so a hero's statistics that "max" doesn't list stay out
/// of his sum.
/// </summary>
file static class Values
{
    /// <summary>Of all statistics that the other object names.</summary>
    internal static int Sum(this Json values, Json named) => named.Keys.Sum(name => values[name].Int);
}
