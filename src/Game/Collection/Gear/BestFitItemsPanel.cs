using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Before a match, for a hero who wears nothing though there is something for him: shall he be dressed? Each is asked about once.</summary>
static class BestFitItemsPanel
{
    static readonly HashSet<GameVars.TypeOfHero> checkedList = [];

    [Page]
    static Element Example()
    {
        ItemInfoPanel.ItemsForExamples();
        return Make(GameVars.TypeOfHero.cop);
    }

    internal static void CheckHeroItems(GameVars.TypeOfHero hero, Element by)
    {
        if (!AccountUserLoginData.IsOffline && !CardsParamsCalculator.HasItemsEquipped(hero) && CardsParamsCalculator.GetBestFit(hero).Count > 0
            && checkedList.Add(hero))
            by.Canvas!.Put(Make(hero));
    }

    static Sheet Make(GameVars.TypeOfHero hero)
    {
        Sheet? sheet = null;
        var (changes, bestFit) = (0, new Button { Name = "best fit", Key = "best_fit", MinSize = new(220, 62) });
        bestFit.Clicked = () => CardsParamsCalculator.BestFitItems(hero, bestFit, Changed, Close);
        return sheet = new($"hero_{hero}", new Stand($"toy_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}", 0x8E5AA8), new Column
        {
            Gap = 16, Children =
            [
                new Label { Key = "best_fit_ask", Height = 60, Fits = true, Style = Theme.Body with { Size = 20 } },
                new Grid
                {
                    Columns = 3, Gap = 10, Cell = new(CardFace.Wide, CardFace.Tall), Children =
                        [.. CardsParamsCalculator.GetBestFit(hero).Take(3).Select(card => new CardFace(ItemHolder.FactsOf(card)))],
                },
            ],
        }, null, new Button { Name = "as he is", Key = "best_fit_skip", MinSize = new(190, 62), Style = Theme.Quiet, Clicked = Close }, bestFit);

        // The second change takes the first one back: he couldn't be dressed.
        void Changed()
        {
            if (++changes == 2)
                Close();
        }

        void Close()
        {
            if (sheet != null)
                sheet.Destroy();
        }
    }
}
