using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The way into a match and home again: against whom the player plays, and what follows the end.</summary>
public static class WayToMatch
{
    /// <summary>The square where the hero waits, and the scene that tells how a match has ended.</summary>
    public const string Square = "title", Result = "result";

    const string results = "matchResults", unfinished = "unfinishedMatch", last = "lastMatch";

    /// <summary>Seconds to accept a match.</summary>
    const int toAnswer = 30;

    static MatchMeAcceptPanel found = null!;

    /// <summary>While a match is being looked for and answered, nothing lies over the hero.</summary>
    static Action<bool> showScreen = _ => { };
    static Action<Element> put = _ => { };

    /// <summary>The scene to which a match leads back, for a program without a town.</summary>
    public static string Home { get; set; } = Square;

    /// <summary>The next arena is reached by air.</summary>
    public static bool IsByAir { get; set; }

    /// <summary>A match is being looked for, or the player answers it or chooses his hero. Nothing else asks him anything now.</summary>
    public static bool IsUnderWay { get; set; }

    static ClientNetworkManagerNew? Client => ClientNetworkManagerNew.Instance.OrNull();

    /// <summary>How the player's last matches ended.</summary>
    static string[] Past => Preferences.GetText(results).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    internal static int Played => AccountUserLoginData.IfAny is { offlineMode: false } account ? account.arenaGames : Past.Length;

    /// <summary>Once in a program that has both scenes.</summary>
    public static void Open()
    {
        ClientRoomCommunicator.DisconnectedFromServer += TellWhy;
        ClientRoomCommunicator.CallOnGameOver += MatchRewards.Take;
        GameManager.OnOutcome += GameOverTransitionScreen.Show;
        // The developers' yard knows no account that could come home.
        GameVars.OnGameBegin += () => NoteMatch(!GameVars.spectateMode && GameVars.gameMode != GameModeType.training && AccountUserLoginData.IfAny is { inicalized: true });
        GameVars.OnGameOver += winner =>
        {
            NoteMatch(false);
            MatchDecision.Note(winner);
        };
    }

    /// <summary>For what kind of match the player had a seat last, also before a new start of the program.</summary>
    public static GameModeType LastMode
    {
        get => Enum.TryParse<GameModeType>(Preferences.GetText(last), out var mode) ? mode : default;
        set
        {
            Preferences.SetText(last, $"{value}");
            Preferences.Save();
        }
    }

    static bool hasLostCup;

    /// <summary>The player has lost the line to his match of the cup. What has become of his team the lobby knows.</summary>
    public static void LoseCup() => hasLostCup = true;

    /// <summary>Whether he has. Told once.</summary>
    public static bool TakeLostCup()
    {
        var hasLost = hasLostCup;
        hasLostCup = false;
        return hasLost;
    }

    /// <summary>The program was ended in a match to which one may come back. Told once.</summary>
    public static bool TakeUnfinished()
    {
        var isUnfinished = Enum.TryParse<GameModeType>(Preferences.GetText(unfinished), out var mode);
        hasLostCup |= isUnfinished && mode == GameModeType.tournament;
        NoteMatch(false);
        return isUnfinished && mode != GameModeType.tournament;
    }

    static void NoteMatch(bool isOn)
    {
        Preferences.SetText(unfinished, isOn ? $"{GameVars.gameMode}" : "");
        Preferences.Save();
    }

    /// <summary>A scene from which matches begin.</summary>
    /// <param name="showScreen">Shows and hides what lies over the hero.</param>
    /// <param name="put">Puts a panel in front of it.</param>
    public static void BeginFrom(Action<bool> showScreen, Action<Element> put)
    {
        (IsUnderWay, WayToMatch.put) = (false, put);
        WayToMatch.showScreen = shows =>
        {
            IsUnderWay = !shows;
            Client?.changeLobbyPlayerStatus(shows ? LobbyPlayerInfo.Status.Pregame : LobbyPlayerInfo.Status.Search);
            showScreen(shows);
        };
        if (Client is { } client)
        {
            client.Duo.FriendStartForSerchingGame -= ComeAlong;
            client.Duo.FriendStartForSerchingGame += ComeAlong;
        }
        put(found = new() { DidOpen = _ => WayToMatch.showScreen(false), DidClose = _ => WayToMatch.showScreen(true), Complete = Depart });
    }

    // ---- there

    /// <summary>
    /// With others, where there is a lobby and the first matches are over. Else against bots:
    /// they are weak in a new player's first matches, and later grow and shrink with his luck.
    /// </summary>
    /// <param name="mode">For fun, for trophies, or against bots alone.</param>
    public static void Play(GameModeType mode = GameModeType.casual)
    {
        if (AccountUserLoginData.IfAny is { } own)
            own.isTournament = false; // whoever plays for it says so afterwards; a search for it that was given up no longer counts
        if (mode == GameModeType.singlePlayer)
        {
            GameVars.gameMode = mode;
            Depart(Others());
            return;
        }
        if (Client is { Duo.IsPlayerInFriendGameMode: true } && GuiOrganize.instance.OrNull() is { } town)
        {
            town.DuoPanel.showHide(true); // a pair begins there, when both are ready
            return;
        }
        if (AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true })
        {
            if (Client is { lobbyCommunicator.connectedToLobby: true } client)
                PlayWithOthers(client, mode);
            else // against the bots of this program no victory would count
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize($"gameMode_{mode}"), Localization.Localize("needs_others"));
            return;
        }
        GameVars.gameMode = FakeCasualParams.ModeAfter(Played);
        showScreen(false);
        put(new SearchPlate(GameVars.TIMETOSTARTFAKECASUAL, Find) { DidClose = _ => showScreen(true) });
    }

    static void PlayWithOthers(ClientNetworkManagerNew client, GameModeType mode)
    {
        if (mode == GameModeType.competitive && client.SecondsOfBan > 0)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("search_title"),
                $"{Localization.Localize("banned")}\n{GameInfo.calculateFormatTime(client.SecondsOfBan)}");
            return;
        }
        if (mode == GameModeType.competitive && client.Standing.cup is PlayerStanding.InCup.accepted or PlayerStanding.InCup.playing)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("cup"), Localization.Localize("engaged_cup"));
            return;
        }
        IsByAir = true;
        client.SendRanekedGameRequest(mode);
    }

    /// <summary>Nine others who look like people: four come along, five stand against them.</summary>
    static void Find() => found.ShowAcceptPanel(Others(), toAnswer, GameVars.MAX_NUMBER_OF_PLAYERS / 2);

    static LobbyPlayerInfo[] Others()
    {
        var own = Own();
        List<BotProfile> used = [new() { nickname = own.heroName }];
        return
        [
            new()
            {
                heroName = own.heroName, playerID = GameVars.playerID = own.playerID, country = own.country, clanName = own.clanName,
                avatar_id = own.avatar_id
            },
            .. BOTHelpers.CreateLobbyBots(4, 0, -1, used), .. BOTHelpers.CreateLobbyBots(5, 1, -6, used),
        ];
    }

    static PlayerInfo Own()
    {
        var own = ClientNetworkManagerNew.createMyPlayerInfo();
        own.balancePoints = Handicap.Of(Past, Played - FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        return own;
    }

    /// <summary>All ten have said yes.</summary>
    static void Depart(LobbyPlayerInfo[] players)
    {
        if (GuiOrganize.instance.OrNull() is { } city)
        {
            found.SetActive(false);
            LocalMatch.Seat(Own(), players);
            city.Put(new ChooseHeroPanelUINew()).Open(TakeOff);
            return;
        }
        // The next match keeps the hero.
        LocalMatch.Begin(Own(), players);
        TakeOff();
    }

    static void TakeOff()
    {
        IsByAir = true;
        if (Client is { } client)
            client.connectOffline();
        else
            Curtain.Change(GameVars.SCENE_GAME);
    }

    /// <summary>A partner who was called flies as well.</summary>
    static void ComeAlong(bool begins) => IsByAir = begins;

    // ---- and back

    /// <summary>Players who stayed to the end see the result, unless they didn't want to wait for it. It counts all the same.</summary>
    public static void AfterMatch(bool left)
    {
        if (!Scenes.Names.Contains(Home))
            return;
        if (GameVars.spectateMode && NetworkUtils.IsNotDebug)
        {
            Network.Stop(); // it was others' match
            GoHome();
            return;
        }
        if (ClientNetworkManagerNew.loadingLevel || ClientRoomCommunicator.Instance.OrNull() is { MayTurnBack: true })
            Client!.CancelRanekedGameRequest();
        var isDecided = GameVars.winnerTeam != GameVars.GameTeam.undefined;
        if (isDecided)
            GameVars.gameState = GameVars.GameState.AfterGame; // who goes now isn't lost
        else
            ClientRoomCommunicator.LeaveForGood();
        Network.Stop();
        MatchResult.Note();
        if (isDecided)
        {
            Preferences.SetText(results, string.Join(' ', Past.Append(MatchResult.Last.IsWon ? "win" : "lose").TakeLast(FakeCasualParams.NUMBER_OF_FORCED_CASUAL + Handicap.Fades)));
            Preferences.Save();
        }
        if (left || !isDecided)
        {
            GameOverTransitionScreen.CloseGameOver();
            GoHome();
            return;
        }
        Client?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Aftergame);
        if (GameOverTransitionScreen.IsShown)
            Scenes.Load(Result);
        else
            Curtain.Change(Result);
    }

    /// <summary>Where he came from.</summary>
    public static void GoHome()
    {
        NoteMatch(false);
        MoveIn();
        if (Client is { HasArrived: true } client)
            client.LoadPreGame();
        else
            Curtain.Change(Home);
    }

    /// <summary>Who came straight into a match, as by its address, has never logged in. The town needs to know whose it is.</summary>
    static void MoveIn()
    {
        if (Client is null && AccountUserLoginData.IfAny is not { inicalized: true })
            AccountUserLoginData.Instance.SetOffline();
    }

    /// <summary>Back here, the player learns why he isn't in the room any more.</summary>
    static void TellWhy(string key)
    {
        NoteMatch(false);
        MoveIn();
        if (Client is { HasArrived: true } client)
            client.LoadPreGame(key);
        else
            Scenes.Load(Home, () => MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize(key)));
    }
}
