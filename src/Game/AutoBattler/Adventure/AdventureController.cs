using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>
/// Leads through the adventure each time it is opened: what it is about, what a quest that is done has brought, the way to the next one,
/// a new chapter, what the mayor has to say, and for somebody new where to press.
/// </summary>
public sealed class AdventureController : Component
{
    const string placeholder = "$$#$$";

    AdventureMap adventureMap = null!;
    AdventureInfoPanel infoPanel = null!;
    CompletedQuestChestPanel chestPanel = null!;
    CharacterGuide? guide;
    GuidePointer? pointer;

    /// <summary>Coin flights under way, and experience that is being handed out.</summary>
    int numberOfMoneyButtons, xpAmountForLevelUp;

    /// <summary>The quests as they stood when a battle was over, until the player is back on the map.</summary>
    static AdventureQuest[]? fought;

    static Adventure Adventure => AccountUserLoginData.Instance.Record.adventure;

    /// <summary>The way home from a battle leads to the map.</summary>
    internal static void ComeBack() => fought = Adventure.quests;

    internal static bool IsOnWayBack => fought is not null;

    /// <summary>Once the services have told what the battle has changed, or if they don't.</summary>
    /// <returns>Null if the player doesn't come from a battle.</returns>
    internal static Func<bool>? Return()
    {
        const float patience = 4;
        if (fought is not { } before)
            return null;
        fought = null;
        var since = Clock.Real;
        return () => AccountUserLoginData.IsOffline || Adventure.quests != before || Clock.Real - since > patience;
    }

    /// <param name="onPlay">With the map: leads to the team.</param>
    public void Init(Action<BasePanel> onPlay)
    {
        Log.Info("Adventure INIT");
        var hub = GuiOrganize.instance!;
        adventureMap = hub.Panel<AdventureMap>();
        infoPanel = infoPanel.OrNull() ?? new();
        chestPanel = chestPanel.OrNull() ?? new();
        infoPanel.DidClose = null;
        chestPanel.DidClose = null;
        chestPanel.OnDeckClosed = onClaimDeckClose;
        adventureMap.DidClose -= Leave;
        adventureMap.DidClose += Leave;
        adventureMap.Init(onPlay, onClaimCallback);
        adventureMap.showHide(true);
        showIntro();
    }

    /// <summary>Whatever was pointed at isn't there any more.</summary>
    void Leave(BasePanel _) => ResetTutorial(locked: false);

    // ---- stories

    void showIntro()
    {
        var id = Adventure.id;
        if (PrefManager.GetAdventureIntroFlag(id))
        {
            showNext();
            return;
        }
        PrefManager.SetAdventureIntroFlag(id, true);
        Tell(new()
        {
            adventureId = id, typeOfHero = GameVars.TypeOfHero.chimney, title = Localization.Localize($"adventure_{id}_heading"),
            subtitle = Localization.Localize($"adventure_{id}_title"), description = Localization.Localize($"adventure_{id}_intro"),
            progressTitle = Counted("adventure_reveal_chapters", Adventure), progress = Adventure.quests.Count(quest => quest.checkpoint == 1 && (quest.IsComplete || quest.GoesOn)), progresMax = Adventure.GetChaptersNumber,
        }, showNext);
    }

    /// <summary>What was won is handed out before anything else.</summary>
    void showNext()
    {
        if (Adventure.GetForClaimQuest is { } done)
        {
            adventureMap.SetHeroImageToCompleted();
            if (done.IsTaken)
                return; // its coins still fly: the hero goes on when they have arrived
            if (done.IsDeckAvailable)
                ShowChests(done);
            else
                adventureMap.ShowQuestPopup(done);
            return;
        }
        adventureMap.SetHeroImageToCurrent();
        ShowCurrent();
    }

    void ShowCurrent()
    {
        if (Adventure.GetCurrentQuest is { chapter: 1 } first)
            showChapterIntro(first);
        else
            showGuide();
    }

    void showChapterIntro(AdventureQuest quest)
    {
        if (PrefManager.GetAdventureChapterIntroFlag(Adventure.id, quest.quest_id))
        {
            showGuide();
            return;
        }
        PrefManager.SetAdventureChapterIntroFlag(Adventure.id, quest.quest_id, true);
        Tell(ChapterModel(Adventure, quest), showGuide);
    }

    internal static AdventureInfoModel ChapterModel(Adventure adventure, AdventureQuest quest) => new()
    {
        adventureId = adventure.id, typeOfHero = GameVars.TypeOfHero.chimney, title = Localization.Localize($"adventure_{adventure.id}_heading"),
        subtitle = Localization.Localize($"adventure_{adventure.id}_{quest.quest_id}_title"),
        description = Localization.Localize($"adventure_{adventure.id}_{quest.quest_id}_intro"),
        progressTitle = Counted("adventure_reveal_quests", adventure), progress = quest.progress, progresMax = quest.progress_max,
    };

    static string Counted(string key, Adventure adventure) => Localization.Localize(key).Replace(placeholder, $"{adventure.GetChaptersNumber}");

    void Tell(AdventureInfoModel model, Action then)
    {
        infoPanel.Setup(model);
        infoPanel.DidClose = _ =>
        {
            infoPanel.DidClose = null;
            if (adventureMap.isDisplayed)
                then();
        };
        adventureMap.Cover(infoPanel);
    }

    // ---- the mayor, and where to press

    void showGuide()
    {
        if (Adventure.GetCurrentQuest is not { } quest)
            return;
        var knowsTheWay = PrefManager.GetActionFlag(PrefManager.kAdventureCheckpointSelected);
        if (PrefManager.GetAdventureGuideFlag(Adventure.id, quest.quest_id))
        {
            if (!knowsTheWay)
                showTutorialCheckpoint();
            return;
        }
        PrefManager.SetAdventureGuideFlag(Adventure.id, quest.quest_id, true);
        guide = adventureMap.Put(new CharacterGuide());
        guide.SetupGuide(Localization.Localize($"adventure_{Adventure.id}_{quest.quest_id}_quest"), enableBackground: true, segmentedMessage: true);
        if (!knowsTheWay)
            guide.OnPanelClosed += showTutorialCheckpoint;
        guide.ShowGuide(1, 0.75f, 0.2f);
    }

    void showTutorialCheckpoint()
    {
        ResetTutorial(locked: false);
        if (!adventureMap.isDisplayed || adventureMap.GetCurrentAdventureCheckpoint() is not { } point)
            return;
        const float hero = 44;
        Point(point, headroom: hero);
        adventureMap.GetQuestPopup.DidOpen = showTutorialCheckpointInfo;
    }

    /// <summary>Once the quest's plate has come to rest.</summary>
    void showTutorialCheckpointInfo(BasePanel popup)
    {
        const float comes = 0.35f;
        popup.DidOpen = null;
        ResetTutorial(locked: false);
        After(comes, () =>
        {
            if (!adventureMap.isDisplayed || adventureMap.GetQuestPopup is not { isDisplayed: true, GetButtonPlay: { } button })
                return;
            Point(button);
            adventureMap.OnPlayClicked = tutorialCheckpointPlayPressed;
        });
    }

    /// <summary>Nobody has to go there: the way back stays open.</summary>
    void Point(Element target, float headroom = 0)
    {
        pointer = adventureMap.Put(new GuidePointer(target) { Headroom = headroom });
        pointer.Put(adventureMap.WayBack());
    }

    void tutorialCheckpointPlayPressed()
    {
        adventureMap.OnPlayClicked = null;
        PrefManager.SetActionFlag(PrefManager.kAdventureCheckpointSelected, true);
        ResetTutorial(locked: true);
    }

    void ResetTutorial(bool locked)
    {
        adventureMap.GetQuestPopup.DidOpen = null;
        pointer.OrNull()?.Destroy();
        guide.OrNull()?.Destroy();
        (pointer, guide) = (null, null);
        adventureMap.LockScrollMovement(locked);
    }

    // ---- what a quest has brought

    void ShowChests(AdventureQuest quest)
    {
        var road = GuiOrganize.instance!.Town.Road;
        road?.ShowChests(AdventureMap.PlaceOf(quest));
        chestPanel.Init(quest.checkpoint == 1 ? Adventure.Awards.chapter : Adventure.Awards.quest, quest.checkpoint == 1);
        adventureMap.Cover(chestPanel, hidesSigns: true);
        chestPanel.DidClose += Away;

        // A player who goes without them finds them again behind the quest's stone.
        void Away(BasePanel _)
        {
            chestPanel.DidClose -= Away;
            adventureMap.Unblock();
            road?.TakeChests();
            road?.Look(AdventureMap.PlaceOf(quest));
        }
    }

    /// <summary>The chest's cards have been seen; now the quest's own reward.</summary>
    void onClaimDeckClose(BasePanel _)
    {
        if (Adventure.GetForClaimQuest is not { } quest)
            return;
        quest.TakeDeck();
        if (!adventureMap.isDisplayed)
            adventureMap.showHide(true);
        if (quest.IsForClaim)
            adventureMap.ShowQuestPopup(quest);
        else
            startHeroAnimation();
    }

    /// <summary>All of it flies to where it is kept. The account has it already.</summary>
    void onClaimCallback(IReadOnlyList<MoneyButton> buttons)
    {
        if (Adventure.GetForClaimQuest is not { } quest)
        {
            adventureMap.Unblock(); // the record has been read anew, and has it booked already
            showNext();
            return;
        }
        if (quest.IsDeckAvailable)
        {
            ShowChests(quest);
            return;
        }
        Log.Info($"Show Completed Quest rewards: {quest.quest_rewards.Length}");
        xpAmountForLevelUp = buttons.Where(button => button.myType == CurrencyType.xp).Sum(button => button.amount);
        numberOfMoneyButtons = buttons.Count;
        quest.Take();
        if (numberOfMoneyButtons == 0)
            startHeroAnimation();
        foreach (var button in buttons)
            if (!UICoinHandler.SpendMoney(button, adventureMap.PurseOf(button.myType), button.amount, button.myType, onClaimCompleted))
                onClaimCompleted();
    }

    void onClaimCompleted()
    {
        if (--numberOfMoneyButtons > 0)
            return;
        var progress = Adventure.checkAccountLevel;
        progress.item_points = AccountUserLoginData.Instance.itemPoints; // gear may have changed since
        if (!progress.new_level || xpAmountForLevelUp < 1 || AccountUserUI.ParseXpJson(progress) is not { } congratulation)
        {
            startHeroAnimation();
            return;
        }
        congratulation.DidClose += GoOn;

        void GoOn(BasePanel _)
        {
            congratulation.DidClose -= GoOn;
            startHeroAnimation();
        }
    }

    void startHeroAnimation() => Run(Walk());

    IEnumerator<Wait> Walk()
    {
        yield return Wait.Until(Run(adventureMap.animateHero()));
        LoginManager.Instance.OrNull()?.SoftLogin(); // experience and purse as the services have them
        if (adventureMap.isDisplayed)
            ShowCurrent();
    }
}
