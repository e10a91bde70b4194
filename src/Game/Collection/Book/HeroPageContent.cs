namespace Ruckus.Game;

/// <summary>Who the hero is, what he wants, a part of his story, a chapter's picture, a quest's cards, and the inside of a cover.</summary>
public enum TypeOfPage { FIRST, SECOND, TEXT, IMAGE, CARDS, LAST }

/// <summary>What one page of a hero's book shows.</summary>
/// <param name="description">Begins with a large letter.</param>
/// <param name="pageNumber">The line at the foot: book, chapter, quest.</param>
/// <param name="texture">The name of what a quest is about.</param>
/// <param name="level">The quest, or the chapter of a chapter's picture; from 1.</param>
public sealed record HeroPageContent(GameVars.TypeOfHero hero, TypeOfPage pageType, string title = "", string description = "", string pageNumber = "",
    string texture = "", int level = 0, int collected = 0, int toCollect = 0)
{
    /// <summary>The pages of a book that tells as much as the player has come to know.</summary>
    /// <param name="levels">The quest that he is on; the book ends with it.</param>
    /// <param name="collectedCards">Of that quest. Of those before it all are there.</param>
    public static HeroPageContent[] LoadContent(GameVars.TypeOfHero hero, int levels, int collectedCards)
    {
        levels = Math.Clamp(levels, 0, HeroStory.Quests);
        List<HeroPageContent> pages =
        [
            new(hero, TypeOfPage.LAST),
            new(hero, TypeOfPage.FIRST, Text("intro_title"), Text("intro"), PageNumber(0, 0)),
            new(hero, TypeOfPage.SECOND, Localization.Localize("book_goal"), Text("goal")),
        ];
        for (var quest = 1; quest <= levels; quest++)
        {
            var (chapter, place) = (HeroStory.ChapterOf(quest), (quest - 1) % HeroStory.ChapterSize + 1);
            if (place == 1)
            {
                pages.Add(new(hero, TypeOfPage.TEXT, Text($"chapter_{chapter}"), Text($"chapter_des_{chapter}"), PageNumber(chapter, 0)));
                pages.Add(new(hero, TypeOfPage.IMAGE, level: chapter));
            }
            var needed = CardsParamsCalculator.GetNextLevelRequirementsAdventure(quest);
            pages.Add(new(hero, TypeOfPage.TEXT, Text($"title_{quest}"), Text($"description_{quest}"), PageNumber(chapter, place), HeroStory.PictureOf(quest)));
            pages.Add(new(hero, TypeOfPage.CARDS, level: quest, collected: quest < levels ? needed : collectedCards, toCollect: needed));
        }
        pages.Add(new(hero, TypeOfPage.LAST)); // inside of the back cover; the last spread ends before it
        return [.. pages];

        string Text(string key) => HeroStory.GetForKey(hero, key);
    }

    /// <summary>"Book of Emberfall / chapter 1 / quest 2", as far as there is a number.</summary>
    static string PageNumber(int chapter, int quest)
    {
        var line = Localization.Localize("book_of_emberfall");
        if (chapter > 0)
            line += $" /<color=#820000> {string.Format(Localization.Localize("book_chapter"), chapter)}</color>";
        return chapter > 0 && quest > 0 ? line + $" /<color=#820000> {string.Format(Localization.Localize("book_quest"), quest)}</color>" : line;
    }
}
