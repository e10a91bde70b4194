using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The one button that everything else leads to: the adventure with its battles. Above it, the way to the town's other matches, with whoever
/// comes along. While the player is banned from some of them a clock stands beside it.
/// </summary>
public sealed class QuickPlayBanner : Column
{
    /// <summary>What the player is about to do. His partner is told by these names.</summary>
    public enum State { Ranked, RankedSearch, Duo, DuoSearch, Invited, InvitedSearch, Casual, Training, SinglePlayer, Custom, Banned, Disabled, Standby, Ready }

    internal const float Wide = 254;

    /// <summary>More first matches than these are counted in digits.</summary>
    const int mostBoxes = 5;

    readonly Button play, modes, duo;
    readonly Button3Lines ban;
    readonly Row finished;
    readonly Label note, eventTitle;
    readonly CupWait cup;

    /// <summary>What the partner has said meanwhile.</summary>
    readonly NewsBadge said;

    /// <summary>The friend whom the button calls.</summary>
    LobbyPlayerInfo? free;

    public QuickPlayBanner()
    {
        (Width, Gap) = (Wide, 8);
        Children =
        [
            new Row { Name = "finished games", Back = Theme.Plate, Padding = (12, 8), Gap = 8, IsActive = false, Clicked = TellOfFirst }.As(out finished),
            new Label
            {
                Height = 34, Width = Wide, Align = Align.Centre, Fits = true, Style = Theme.Body with { Weight = Weight.Black, Outline = 0.1f, LineHeight = 1.1f },
                IsActive = false
            }.As(out note),
            new CupWait().As(out cup),
            new Button
            {
                Name = "duo", Key = "call_friend", Icon = Icons.Friends, Style = alone,
                Height = 46, Clicked = CallToDuo
            }.As(out duo),
            new Button3Lines(small: 13, endsLarge: true)
            {
                Name = "ban", Height = 86, Back = Theme.Plate with { Edge = Tones.News, EdgeWidth = 2 }, IsActive = false, Clicked = TellOfBan
            }.As(out ban),
            new Button
            {
                Name = "play", Key = "other_matches", Icon = Icons.Sword, Style = Theme.Cool with { Text = Theme.Cool.Text with { Size = 18 } }, Height = 46,
                Clicked = ChooseGame
            }.As(out modes),
            new Button
            {
                Name = "battle", Key = "battle", Height = 92, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = StartGame,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 42 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out play),
        ];
        play.Put(new Label
        {
            IsFree = true, Dock = Dock.TopCentre, Position = new(0, -5), Width = Wide - 30, Height = 18, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
            Style = Theme.Small with { Weight = Weight.Black, Colour = Colour.White, Outline = 0.12f }, PassesPointer = true, IsActive = false
        }.As(out eventTitle));
        duo.Put(said = new());
        Add<Ticking>();
        FrameParticleController.WinkAt(play);
        foreach (var button in (Button[])[play, modes, duo])
            button.Add<ButtonPressAnimation>();
    }

    /// <summary>Of the button for a pair: the partner's state has colours of its own, which need a dark ground.</summary>
    static readonly ButtonStyle alone = Theme.Cool with { Text = Theme.Cool.Text with { Size = 18 } }, paired = Theme.Quiet with { Text = alone.Text };
    static readonly Colour asked = 0xFF4E25, connected = 0x25CBFF;

    static ClientNetworkManagerNew? Network => ClientNetworkManagerNew.Instance.OrNull();
    static int SecondsOfBan => Network?.SecondsOfBan ?? 0;

    public Button GetPlayButton => play;
    public Button GetModesButton => modes;

    /// <summary>What the lobby knows of the player, in the words that his partner is told. Who has to wait for trophies can still be in a pair, and say that he is ready.</summary>
    public static State GetCurrentState => Network?.Standing switch
    {
        null or { partner: null } => SecondsOfBan > 0 ? State.Banned : State.Ranked,
        { isTogether: false } => State.Invited,
        { isReady: true } => State.Ready,
        _ => State.Standby,
    };

    /// <summary>A player who is ready stays with his hero.</summary>
    public static bool CanChangeHero => GetCurrentState != State.Ready;

    /// <summary>Says at this element why the player has to stay with his hero, if he has to.</summary>
    internal static bool AllowsOtherHero(Element by)
    {
        if (!CanChangeHero)
            Hints.Tell(by, "ready_keeps_hero", Localization.Localize("duo_btn_locked"));
        return CanChangeHero;
    }

    /// <summary>What the next pages compare with is noted first.</summary>
    static void StartGame()
    {
        NoteStart();
        GuiOrganize.instance!.showAdventure();
    }

    /// <summary>To the ways to play, or to the partner: a pair begins when both are ready.</summary>
    static void ChooseGame()
    {
        if (Network is { Duo.IsPlayerInFriendGameMode: true })
        {
            GuiOrganize.instance!.DuoPanel.showHide(true);
            return;
        }
        NoteStart();
        GuiOrganize.instance!.MainMenu.MenuOptionSelected(MainMenu.MenuOptions.play);
    }

    /// <summary>What the player begins isn't for the tournament.</summary>
    internal static void NoteStart()
    {
        PrefManager.SetActionFlag(PrefManager.kIsTournamentSelected, false);
        var owned = AccountUserLoginData.IfAny?.playerHeroList.heroes.Count(hero => hero.owned) ?? 0;
        if (PrefManager.GetPreviousOwnedHeroAmount() < owned)
            PrefManager.SetPreviousOwnedHeroAmount(owned);
    }

    void TellOfFirst() => Hints.Tell(finished, "first_matches_about", FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
    void TellOfBan() => Hints.TellUnder("bannedMessageTitle", ban, "bannedMessageDescription");

    void CallToDuo()
    {
        if (AccountUserLoginData.IfAny is not { IsPlayerReadyForDuo: true })
            JoinRoomPanelUI.Offer("duo_locked", $"{string.Format(Localization.Localize("finish_6_games"), FakeCasualParams.LeftBeforeDuo)}.");
        else if (free is not null && PersonState.WhyNot(free) is PersonState.Beginner)
            JoinRoomPanelUI.OfferToBeginners();
        else if (Network is { Duo.IsPlayerInFriendGameMode: true })
            GuiOrganize.instance!.DuoPanel.showHide(true);
        else if (free is { } friend)
            Network?.Duo.AddPlayerForDuo(new(friend));
        else
            GuiOrganize.instance!.DuoPanel.showHide(true);
    }

    /// <summary>The partner, and whether he comes; without one, a friend who has nothing to do is a reason to play together.</summary>
    void NameFriend()
    {
        var partner = Network?.Duo.GetPairedFriend;
        var isConnected = Network is { Duo.ConnectedFriend: true };
        duo.Style = partner is null ? alone : paired;
        duo.Caption.Tint = partner is null ? Colour.White : isConnected ? connected : asked;
        if (partner is not null)
        {
            duo.Key = null;
            (duo.Text, duo.Caption.HasTags) = ($"{partner.name} {Localization.Localize(!isConnected ? "call_requested" : Network!.Standing.isPartnerReady ? "duo_ready" : "connected")}", false);
            return;
        }
        free = Network?.Online.OnlineFriendsNotInGame.FirstOrDefault(friend => PersonState.WhyNot(friend) is null or PersonState.Beginner);
        duo.Key = free is null ? "call_friend" : null;
        if (free is not null)
            (duo.Text, duo.Caption.HasTags) = (string.Format(Localization.Localize("friend_is_free"), free.heroName), false);
    }

    /// <summary>
    /// While a clock stands here, the cup's or that of who has to wait for trophies, there is room for two ways on: with a partner both buttons lead to him.
    /// </summary>
    void ShowDuo()
    {
        var isPaired = Network is { Duo.IsPlayerInFriendGameMode: true };
        var hasClock = cup.IsActive || SecondsOfBan > 0;
        duo.SetActive(GameVars.wDuoMatch && !AccountUserLoginData.IsOffline && (!hasClock || isPaired));
        modes.SetActive(!(hasClock && duo.IsActive));
    }

    /// <summary>What is on today for this player, over the way to the matches that count for it; but for the one that has its own page.</summary>
    internal void ShowEvent()
    {
        var isOpen = AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true };
        var now = isOpen && GameEvents.Running is { eventID: not TownEvent.Tournament } running ? running : null;
        var isForArena = now is { Day.Counts: not DayCounts.Everything };
        if (isForArena && note.IsActive)
            (now, isForArena) = (null, false); // the button has room for one of them
        eventTitle.MoveTo(isForArena ? modes : play);
        eventTitle.Position = new(0, isForArena ? 11 : -5);
        (modes.Height, modes.Padding) = isForArena ? (62f, new Sides(0, 16, 0, 0)) : (46f, default);
        eventTitle.SetActive(now is not null);
        eventTitle.Key = now?.Title;
    }

    internal void Refresh()
    {
        ShowDuo();
        modes.IsUsable = PlayerHeroList.CanPlay(HeroShopPanel.Chosen);
        ShowStanding();

        // A new player's first matches are counted for him, for they open the others.
        var done = AccountUserLoginData.IfAny is { offlineMode: false } account ? account.arenaGames : int.MaxValue;
        finished.SetActive(done < FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        finished.Children =
        [
            new Label { Key = "first_matches", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
            .. FakeCasualParams.NUMBER_OF_FORCED_CASUAL > mostBoxes
                ? [new Label($"{done}/{FakeCasualParams.NUMBER_OF_FORCED_CASUAL}") { Style = Theme.Number }]
                : Enumerable.Range(0, FakeCasualParams.NUMBER_OF_FORCED_CASUAL).Select(game =>
                    new Element { Size = new(22), Back = game < done ? Theme.TabMark : Theme.Well,
                        Children = game < done ? [new Image(Icons.Check) { Dock = Dock.Centre, Size = new(15), Tint = Theme.Ink }] : [] }),
        ];
    }

    void ShowStanding()
    {
        NameFriend();
        ShowNote();
        cup.Refresh();
    }

    /// <summary>Why it doesn't go on yet.</summary>
    void ShowNote()
    {
        note.Key = !modes.IsUsable ? "hero_not_owned" : GetCurrentState == State.Invited ? "wait_friend" : null;
        note.SetActive(note.Key is not null);
        ShowEvent();
    }

    /// <summary>Follows the pair, and the ban.</summary>
    sealed class Ticking : ElementComponent
    {
        ClientNetworkManagerNew? network;
        int shown;

        QuickPlayBanner Banner => (QuickPlayBanner)Element;

        protected override void Created()
        {
            base.Created();
            network = Network;
            if (network is null)
                return;
            network.Duo.OnFriendInvited += Invited;
            network.Duo.OnFriendResponse += Added;
            network.Duo.OnAddedToFriendGameAsFriend += Added;
            network.OnStanding += Banner.ShowStanding;
            network.Friends.OnFriendLoaded += Banner.NameFriend;
            network.Online.OnReceivedPlayers += Banner.NameFriend;
            network.Friends.readFriends();
            network.GetOnlinePlayers();
        }

        protected override void Destroyed()
        {
            if (network != null)
            {
                network.Duo.OnFriendInvited -= Invited;
                network.Duo.OnFriendResponse -= Added;
                network.Duo.OnAddedToFriendGameAsFriend -= Added;
                network.OnStanding -= Banner.ShowStanding;
                network.Friends.OnFriendLoaded -= Banner.NameFriend;
                network.Online.OnReceivedPlayers -= Banner.NameFriend;
            }
            base.Destroyed();
        }

        void Invited() => Added(true);

        void Added(bool added)
        {
            Banner.NameFriend();
            if (added)
                ShowPair();
        }

        /// <summary>Whoever has found somebody is through with the list of those who are there.</summary>
        static void ShowPair()
        {
            if (GuiOrganize.instance.OrNull() is not { } town)
                return;
            if (town.FriendsInviteView.isDisplayed)
                town.FriendsInviteView.Close();
            town.DuoPanel.showHide(true);
        }

        protected override void Frame()
        {
            base.Frame();
            var left = SecondsOfBan;
            Banner.ban.SetActive(left > 0);
            Banner.ShowDuo();
            Banner.said.Count = network?.Duo.Unread ?? 0;
            if (left == shown)
                return;
            shown = left;
            Banner.ban.SetLine1(Localization.Localize("banned_title_label"));
            Banner.ban.SetLine2(Localization.Localize("banned_for_label"));
            Banner.ban.SetLine3(TimeUtils.ConvertSecToMin(left));
        }
    }
}
