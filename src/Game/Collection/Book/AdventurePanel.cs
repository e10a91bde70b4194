using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A hero's week as a walk through the country: 25 quests in five chapters. Matches with him bring the cards that lead from one to the next; what has
/// happened so far stands in his book.
/// </summary>
public sealed class AdventurePanel : HubPage
{
    readonly Awaited content = new() { Dock = Dock.Fill };
    GameVars.TypeOfHero currentHero;
    int newMarker, collectedCards, toCollect;
    StoryMap? map;

    /// <summary>Without services every hero stands at the beginning.</summary>
    bool wasAlone;

    public AdventurePanel() : base("hero_week", Quarter.Heroes)
    {
        Body.MaxSize = new(float.PositiveInfinity); // the country goes on to the edges of the window
        Body.Children = [content];
    }

    [Page("Hero's week")]
    static AdventurePanel Example()
    {
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (12450, 1380);
        var page = new AdventurePanel { currentHero = GameVars.TypeOfHero.butcher };
        page.Take(new() { level = 8, quantity = 3, requiredCards = 5 });
        PrefManager.SetStoryQuest(page.currentHero, 8);
        return Opened(page);
    }

    public static void Open(GameVars.TypeOfHero hero)
    {
        if (GuiOrganize.instance.OrNull()?.Panel<AdventurePanel>() is not { } page)
            return;
        (page.currentHero, page.newMarker) = (hero, 0);
        page.showHide(true);
    }

    /// <summary>How far the hero has come, as the services know it.</summary>
    void Take(StoryLevel story) => (newMarker, collectedCards, toCollect) =
        (Math.Clamp(story.level, 1, HeroStory.Quests), story.quantity, Math.Max(1, story.requiredCards));

    protected override void Refresh()
    {
        if (wasAlone && !AccountUserLoginData.IsOffline)
            newMarker = 0;
        wasAlone = AccountUserLoginData.IsOffline;
        if (newMarker > 0)
        {
            if (map is not { IsAtRest: true } || map == null)
                ShowAdventure(); // else he comes from the book, to where he was
            return;
        }
        content.Wait();
        if (AccountUserLoginData.IsOffline)
        {
            Take(new());
            ShowAdventure();
            return;
        }
        var asked = currentHero;
        PHPCommunicator.Read(new ReadStory { heroName = $"{asked}", type = $"{CardsParamsCalculator.CardType.adventure}" }, answer =>
            {
                if (this == null || asked != currentHero)
                    return;
                Take(answer.player is [var story, ..] ? story : new());
                if (IsActive)
                    ShowAdventure();
            },
            (_, _) =>
            {
                if (this != null && asked == currentHero && IsActive)
                    content.Fail(Refresh);
            }, isQuiet: true);
    }

    void ShowAdventure() => content.Show(map = new StoryMap(currentHero, newMarker, collectedCards, toCollect,
        () => HeroBookController.Open(currentHero, newMarker, collectedCards)));
}
