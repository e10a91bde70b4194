using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The hero's way with all that belongs to it. He walks from where the player saw him last to where he is now.</summary>
sealed class StoryMap : Element
{
    const float delayBetweenMarkers = 1, walks = 0.9f, rightDeltaScroll = 0.075f;
    const int quests = HeroStory.Quests, size = HeroStory.ChapterSize;

    /// <summary>In this time the pictures of a chapter are there.</summary>
    const float looks = 0.6f;

    static readonly Surface plate = new() { Fill = ((Colour)0x2A2450).With(0.86f), Corner = 24, Shadow = 10, ShadowDrop = 4 };

    readonly GameVars.TypeOfHero currentHero;
    readonly int newMarker, collectedCards, toCollect;
    readonly MarkerButton[] markerButtons;
    readonly Scroll view;
    readonly HeroMapIcon myHero;
    readonly MarkerInfoPanel myMarkerInfoPanel;
    readonly ScrollDots myScrollDots;
    int lastMarker;

    /// <param name="now">The quest that he is on.</param>
    internal StoryMap(GameVars.TypeOfHero hero, int now, int collected, int needed, Action readBook)
    {
        currentHero = hero;
        newMarker = now;
        collectedCards = collected;
        toCollect = needed;
        lastMarker = Math.Clamp(PrefManager.GetStoryQuest(hero), 1, now);
        markerButtons = [.. Enumerable.Range(1, quests).Select(quest => new MarkerButton(quest, ShowMarkerInfoPanel))];
        var land = new AdventureLand(now, markerButtons);
        land.Put(new HeroMapIcon(hero).As(out myHero));
        Children =
        [
            new Scroll
            {
                Name = "map", Dock = Dock.Fill, Margin = (-HubPage.Edge, -HubPage.Head, -HubPage.Edge, -HubPage.Foot), IsVertical = false, IsHorizontal = true,
                HasBar = false, HasShade = false, Content = land,
            }.As(out view),
            new Row
            {
                Dock = Dock.TopCentre, Height = 106, Padding = (18, 0), Gap = 12, Back = plate,
                Children = [.. Enumerable.Range(1, quests / size).Select(chapter => new QuestImage(hero, chapter, HeroStory.ChapterOf(now)))],
            },
            new ScrollDots { Dock = Dock.TopCentre, Position = new(0, -112), Back = Theme.Pill, Padding = (12, 6) }.As(out myScrollDots),
            new Button { Name = "scroll on", Icon = Icons.Right, Dock = Dock.Right, Style = Theme.Quiet, Size = new(54, 72), Clicked = ScrollRight },
            new MarkerInfoPanel(hero, readBook, Play).As(out myMarkerInfoPanel),
        ];
        myScrollDots.CreateDots(quests / size);
        view.Changed = place => myScrollDots.SetDots(place.X);
        myHero.SetPosition(AdventureLand.At(lastMarker));
        foreach (var marker in markerButtons)
            marker.SetCompleted(marker.ID < lastMarker || IsThrough, marker.ID == lastMarker);
        Add<Walker>();
    }

    /// <summary>The hero stands where he belongs, and the player looks around.</summary>
    internal bool IsAtRest => view.IsUsable;

    /// <summary>The last quest is done, too.</summary>
    bool IsThrough => newMarker == quests && collectedCards >= toCollect;

    /// <summary>Puts a place of the way into the middle of the window.</summary>
    void Look(float marker) =>
        view.Place = new((AdventureLand.At(marker).X - view.Width / 2) / Math.Max(1, view.Content.Width - view.Width), 1);

    /// <summary>A little further along the way.</summary>
    void ScrollRight()
    {
        if (view.IsUsable)
            view.Place = new(view.Place.X + rightDeltaScroll, 1);
    }

    void ShowMarkerInfoPanel(int quest)
    {
        if (!view.IsUsable)
            return; // he is on his way
        foreach (var marker in markerButtons)
            marker.Scale = new(marker.ID == quest ? 1.15f : 1);
        var isCurrent = quest == newMarker;
        myMarkerInfoPanel.SetMessage(quest, quest < newMarker ? toCollect : isCurrent ? collectedCards : 0, toCollect, isCurrent && !IsThrough);
    }

    /// <summary>The way to more cards leads through a match with him.</summary>
    void Play(Element by)
    {
        if (!PlayerHeroList.CanPlay(currentHero))
        {
            by.Refuse();
            Hints.Tell(by, "hero_not_owned");
            return;
        }
        if (currentHero != HeroShopPanel.Chosen && !QuickPlayBanner.AllowsOtherHero(by))
            return;
        ChooseGamePanel.OpenFor(currentHero);
    }

    IEnumerator<Wait> Walk()
    {
        Look(lastMarker);
        myScrollDots.SetActiveDot(HeroStory.ChapterOf(lastMarker) - 1); // at both ends of the way the view doesn't say it
        view.IsUsable = false;
        if (PrefManager.GetStoryQuest(currentHero) == 0)
        {
            PrefManager.SetStoryQuest(currentHero, 1);
            yield return Wait.Seconds(looks);
            yield return Begin(1);
        }
        while (lastMarker < newMarker)
        {
            yield return Wait.Seconds(delayBetweenMarkers);
            markerButtons[lastMarker - 1].SetCompleted(true, isCurrent: false);
            myHero.Walk(lastMarker, walks, Look);
            yield return Wait.Seconds(walks);
            markerButtons[lastMarker++].SetCompleted(IsThrough, isCurrent: true);
            PrefManager.SetStoryQuest(currentHero, lastMarker);
            if (lastMarker % size == 1)
                yield return Begin(HeroStory.ChapterOf(lastMarker));
        }
        view.IsUsable = true;
        ShowMarkerInfoPanel(newMarker);
    }

    /// <summary>A new chapter is shown before he goes on.</summary>
    Wait Begin(int chapter)
    {
        var picture = AdventureSplashScreen.Open(currentHero, chapter);
        return Wait.Until(() => picture == null);
    }

    sealed class Walker : ElementComponent
    {
        protected override void Started() => Run(((StoryMap)Element).Walk());
    }
}
