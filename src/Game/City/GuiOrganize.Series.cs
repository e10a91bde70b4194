using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

// What the player is shown after a log-in, one thing after the other. Steps whose panels don't exist are passed over.
partial class GuiOrganize
{
    /// <summary>The town is seen for the first time since the log-in.</summary>
    bool justLoggedIn;

    /// <summary>Begins when the town is seen, also after a match. Each step tells what it has opened, and the next one waits until that is closed.</summary>
    IEnumerator<Wait> InitLoginStack()
    {
        if (AccountUserLoginData.IfAny is { } account)
            (justLoggedIn, account.justLoggedIn) = (account.justLoggedIn, false);
        if (TutorialMainController.GiveAlone())
            yield break;
        yield return Wait.Until(() => LoadingScreenController.IsOver);
        yield return Wait.Steps(2); // whoever rings is heard first
        TutorialMainController.ReportAgain();
        yield return Wait.Until(() => !TutorialMainController.IsReporting); // it may bring a box
        yield return Wait.Until(() => LoginManager.Instance.OrNull() is not { IsReading: true }); // and the last match a hero
        TutorialMainController.CountFirstMatch();
        if (TutorialMainController.IsWanted)
        {
            yield return Run(TutorialMainController.Teach());
            HasGreeted = true; // that was enough for one visit
            if (AccountUserLoginData.IfAny is { tutorialSkipped: true })
                showArrowTutorialQuickPlay();
            yield break;
        }
        var (hasTold, hasInvited, hasGoneOn, hasLesson) = (false, false, false, false); // hasGoneOn: to a page of his own choice, over which nothing else opens
        foreach (var step in (Func<BasePanel?>[])
            [
                ShowFirstHero, TutorialMainController.OpenBox, RetentionView.Open, showFullScreenBanners, Invite(showGameEvents), showLeaguePanel, Invite(showSpecialOffer),
                Invite(showBooster), TournamentLeaderboardRewardPanel.OpenPanel, MainMenu.AccountUserUI.ShowNewLevel, Invite(showAchievements),
                Invite(showRegistrationPanel),
                RateUs.showRateUs, RateUs.showRateUsFeedback, FreeHeroPanel.Open, UnitUnlockPanel.showHeroUnitWon, UnitUnlockPanel.ShowUnlockUnitPanel, showTournamentEventPanel,
                () =>
                {
                    hasLesson = TutorialMainController.TeachMore();
                    return null;
                },
                () => hasLesson ? null : GuidManager.ProposeTraining(),
                () => justLoggedIn || hasTold || hasLesson ? null : GuidManager.CheckAvailabilityAndCreateTask(),
            ])
        {
            hasGoneOn |= !MainMenu.isDisplayed;
            yield return Wait.Until(() => IsAwaited || MainMenu.isDisplayed && !TutorialMainController.IsTeaching && !RateUs.IsSending && MessageBox.instance is not { IsActive: true });
            if (IsAwaited)
                break;
            var opened = step();
            hasTold |= opened != null;
            while (opened != null && opened.isDisplayed)
            {
                yield return Wait.Steps(1);
                if (HasLeft && opened != null && opened is not (HubPage or BoxOpenPanel))
                    opened.Destroy(); // it would lie over their page, or over the cup's
            }
        }
        HasGreeted = true;
        var isTold = AdventureController.Return(); // asked in any case: next time the player may come from elsewhere
        if (IsAwaited)
        {
            yield return Wait.Until(() => !MessageBox.IsAsking);
            if (!IsAwaited && MainMenu.isDisplayed)
                TutorialMainController.OpenBox(); // it holds his first cards: they don't wait for the next time
            yield break;
        }
        if (isTold is not null && !hasGoneOn)
        {
            yield return Wait.Until(() => isTold() || !MainMenu.isDisplayed);
            if (MainMenu.isDisplayed)
                showAdventure();
            yield break;
        }
        showArrowTutorialGridSelect();

        // Whoever comes to play isn't kept by a row of pages about what else there is: one of them is enough, and the others wait for the next time.
        Func<BasePanel?> Invite(Func<BasePanel?> page) => () =>
        {
            var opened = hasInvited ? null : page();
            hasInvited |= opened != null;
            return opened;
        };
    }

    /// <summary>Somebody is waiting for the player, or his match is. That comes before all that the town has to tell.</summary>
    bool IsAwaited => HasLeft || WayToMatch.IsUnderWay || MessageBox.IsAsking || TournamentMode.instance.OrNull() is { IsCalled: true };

    /// <summary>The player looks at the square and at nothing else.</summary>
    bool IsIdle => HasGreeted && MainMenu.isDisplayed && !IsAwaited && !TutorialMainController.IsTeaching && LoginManager.Instance.OrNull() is not { IsReading: true }
        && !canvas.Children.OfType<BasePanel>().Any(panel => panel != MainMenu && panel.IsActive);

    /// <summary>The player is with somebody else, or in a cup.</summary>
    internal static bool HasLeft => ClientNetworkManagerNew.Instance.OrNull() is { Duo.IsPlayerInFriendGameMode: true }
        || TournamentMode.instance.OrNull() is { HasNews: true };

    /// <summary>From now on the player hears of his progress when he comes back to the main menu.</summary>
    internal bool HasGreeted { get; private set; }

    /// <summary>Where there are lessons, it is one of them.</summary>
    BasePanel? ShowFirstHero() => justLoggedIn && !GameVars.wTutorial && AccountUserLoginData.IfAny is { finishedGames: 0 } ? TutorialChooseHeroPanel.OpenTutorialChooseHero() : null;

    BasePanel? showFullScreenBanners()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false, shouldShowBetaTesstingBanner: true } account)
            return null;
        account.shouldShowBetaTesstingBanner = false;
        var banners = Panel<FullScreenBannersController>();
        banners.ParseJson(account.bannerJson);
        banners.FirstBanners(true);
        return banners;
    }

    /// <summary>For players who know the first matches. Each event that runs tells of itself once.</summary>
    BasePanel? showGameEvents() =>
        justLoggedIn && AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true } ? GameEventsController.ShowNew() : null;

    /// <summary>Each week's offer shows itself once; after that it waits behind its button.</summary>
    BasePanel? showSpecialOffer()
    {
        const string lastSeen = "specialOfferSeen";
        if (!justLoggedIn || AccountUserLoginData.IfAny is not { IsPlayerFinishedWithFC: true }
            || SpecialOfferBanner.Find(ShopCardsItemModel.ShopItemType.combo) is not { } offer || Preferences.GetText(lastSeen) == $"{offer.expires:O}")
            return null;
        Preferences.SetText(lastSeen, $"{offer.expires:O}");
        return SpecialOfferBanner.Show();
    }

    /// <summary>When the services ask for it.</summary>
    BasePanel? showBooster()
    {
        if (!justLoggedIn || AccountUserLoginData.IfAny is not { Record: { booster: false, booster_banner: true } } account
            || SpecialOfferBanner.Show(ShopCardsItemModel.ShopItemType.custom) is not { } offer)
            return null;
        account.See(News.Booster);
        return offer;
    }

    /// <summary>
    /// Something can be taken there that the player hasn't seen yet. Of the rest its badge tells, and of all of it before the first match. A newcomer is led there.
    /// </summary>
    BasePanel? showAchievements() => justLoggedIn && !TutorialMainController.HasMore
        && AccountUserLoginData.IfAny is { offlineMode: false, finishedGames: > 0 } && AchievementPanelUI.HasNews ? Open<AchievementPanelUI>() : null;

    /// <summary>After a match for the tournament, for the next one.</summary>
    BasePanel? showTournamentEventPanel() => !justLoggedIn && GameEvents.Running is { eventID: TownEvent.Tournament }
        && AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true, finishedGames: > 4 }
        && PrefManager.GetActionFlag(PrefManager.kIsTournamentSelected) ? Open<TournamentPanel>() : null;

    /// <summary>Another league than last time: the player flies there.</summary>
    BasePanel? showLeaguePanel()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false } account)
            return null;
        var (last, now) = (PrefManager.GetLastLeague(), account.leagueLevel);
        PrefManager.SetLastLeague(now);
        if (!account.refreshLastLeaguePoints || last == now)
            return null;
        SetEvent($"Arena{now + 1}");
        SetProgressionEventComplete($"Arena{now}");
        SetProgressionEventStart($"Arena{now + 1}");
        if (now > 0)
            SetLevelComplete("Arena", now + 1);
        var road = Panel<LeaguePanel>();
        road.SetNewLeague(last, now);
        return road;
    }

    /// <summary>After the first match the player may want a name of his own, and is asked once a day. Before that nobody is asked anything.</summary>
    BasePanel? showRegistrationPanel()
    {
        const string lastAsked = "askedForName";
        var today = $"{TimeUtils.GetCurrentCET():yyyy-MM-dd}";
        if (AccountUserLoginData.IfAny is not { offlineMode: false, is_registered: false, finishedGames: > 0 }
            || Preferences.GetText(lastAsked) == today)
            return null;
        Preferences.SetText(lastAsked, today);
        RegistrationPanel.showHide(true);
        return RegistrationPanel;
    }

    /// <summary>First to the heroes, and from there to the battle.</summary>
    void showArrowTutorialGridSelect()
    {
        ArrowTutorialController.HideTutorialArrow(MainMenu);
        if (PrefManager.GetActionFlag(PrefManager.kIsGridHeroSelected))
        {
            showArrowTutorialQuickPlay();
            return;
        }
        PointOnce(PrefManager.kIsGridHeroSelected, MainMenu.HeroController.GetHeroName);
        HeroShopPanel.DidClose += QuickPlayNext;

        void QuickPlayNext(BasePanel panel)
        {
            panel.DidClose -= QuickPlayNext;
            showArrowTutorialQuickPlay();
        }
    }

    /// <summary>And then, as the player comes further, to what he can look at meanwhile.</summary>
    void showArrowTutorialQuickPlay()
    {
        var (play, account) = (MainMenu.QuickPlayBanner.GetPlayButton, AccountUserLoginData.IfAny);
        if (PrefManager.GetActionFlag(PrefManager.kIsQuickplaySelected) || play is not { IsUsable: true, IsActive: true })
            return;
        ArrowTutorialController.HideTutorialArrow(MainMenu);
        if (justLoggedIn || account is not { finishedGames: > 0 })
            ArrowTutorialController.Point(MainMenu, play);
        if (account is { finishedGames: > 9 })
            PointOnce(PrefManager.kIsGearScoreSelected, MainMenu.HeroController.GetHeroStats);
        if (justLoggedIn && MainMenu.EventBanner.IsTournament && account is { IsPlayerFinishedWithFC: true, finishedGames: > 4, leagueLevel: > 1 })
            ArrowTutorialController.Point(MainMenu, MainMenu.EventBanner.Places);
        Run(WatchLevel());
    }

    /// <summary>The second level brings gear points. Whoever comes to it somewhere in town is shown them when he is back on the square.</summary>
    IEnumerator<Wait> WatchLevel()
    {
        yield return Wait.Until(() => MainMenu is { isDisplayed: true, AccountUserUI.NewLevel: not null } && !Panel<AccountLevelUpPanel>().isDisplayed);
        if (MainMenu.AccountUserUI.NewLevel == 2)
            PointOnce(PrefManager.kIsGearPointsSelected, MainMenu.HeroController.GetGearPoints, isFlipped: true);
    }

    void PointOnce(string flag, Element button, bool isFlipped = false)
    {
        if (PrefManager.GetActionFlag(flag))
            return;
        ArrowTutorialController.Point(MainMenu, button, isFlipped, shown: () => PrefManager.SetActionFlag(flag, true));
    }
}
