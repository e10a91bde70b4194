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
        return Make(GameVars.TypeOfHero.cop, () => { });
    }

    /// <param name="goOn">At once if there is nothing to ask, else with the player's answer.</param>
    internal static void CheckHeroItems(GameVars.TypeOfHero hero, Element by, Action goOn)
    {
        if (AccountUserLoginData.IsOffline || CardsParamsCalculator.HasItemsEquipped(hero) || CardsParamsCalculator.GetBestFit(hero).Count == 0
            || !checkedList.Add(hero))
            goOn();
        else
            by.Canvas!.Put(Make(hero, goOn));
    }

    static Sheet Make(GameVars.TypeOfHero hero, Action goOn)
    {
        Sheet? sheet = null;
        var (isAnswered, changes, bestFit) = (false, 0, new Button { Name = "best fit", Key = "best_fit", MinSize = new(220, 62) });
        bestFit.Clicked = () => CardsParamsCalculator.BestFitItems(hero, bestFit, Changed, Close);
        sheet = new($"hero_{hero}", new Stand($"toy_{hero}_skin_0", 0x8E5AA8), new Column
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
        sheet.DidClose += _ => GoOn();
        return sheet;

        // The second change takes the first one back: he couldn't be dressed. Whoever chooses him once more goes on as he is.
        void Changed()
        {
            if (++changes < 2 || sheet == null)
                return;
            isAnswered = true;
            sheet.Destroy();
        }

        void Close()
        {
            if (sheet != null)
                sheet.Destroy();
            GoOn();
        }

        void GoOn()
        {
            if (isAnswered)
                return;
            isAnswered = true;
            goOn();
        }
    }
}
