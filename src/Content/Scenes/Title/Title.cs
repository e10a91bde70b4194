using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The way into a match and out of it: choose a hero, play, see the result, play again.</summary>
public static class Title
{
    public const string Name = "title", Result = "result";

    const string results = "matchResults";
    const int remembered = 10;

    /// <summary>Seconds to accept a match.</summary>
    const int toAnswer = 30;

    static MatchMeAcceptPanel found = null!;
    static Element screen = null!;

    static ClientNetworkManagerNew? Hub => ClientNetworkManagerNew.Instance.OrNull();

    /// <summary>How the player's last matches ended.</summary>
    static string[] Past => Preferences.GetText(results).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static void Register()
    {
        Scenes.Register(Name, () =>
        {
            var square = TownSquare.Build();
            var title = new TitleScreen { HeroChosen = hero => square.Show($"{hero}_skin_0") };
            // Whoever came by way of the services has an account.
            if (AccountUserLoginData.IfAny is not null)
                title.Put(new AccountStrip { Dock = Dock.TopCentre, Position = new(0, -14) });
            Show(title);
        });
        Scenes.Register(Result, () =>
        {
            Homecoming.Build(MatchResult.Last.IsWon);
            Show(new ResultScreen(MatchResult.Last));
        });
        ClientRoomCommunicator.DisconnectedFromServer += TellWhy;
        ClientRoomCommunicator.CallOnGameOver += MatchRewards.Take;
    }

    /// <summary>Back here, the player learns why he isn't in the room any more.</summary>
    static void TellWhy(string key)
    {
        if (Hub is { HasArrived: true } hub)
            hub.LoadPreGame(key);
        else
            Scenes.Load(Name, () => MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize(key)));
    }

    /// <summary>With others, where there is a lobby and the first matches are over. Else against bots: they are weak in a new player's first matches, and later grow and shrink with his luck.</summary>
    public static void Play()
    {
        MatchRewards.Forget();
        if (Hub is { lobbyCommunicator.connectedToLobby: true } hub && AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true })
        {
            PlayWithOthers(hub);
            return;
        }
        var played = AccountUserLoginData.IfAny is { offlineMode: false } account ? account.finishedGames : Past.Length;
        GameVars.gameMode = played < FakeCasualParams.NUMBER_OF_FORCED_CASUAL ? GameModeType.fakeCasual : GameModeType.casual;
        screen.SetActive(false);
        screen.Canvas!.Put(new SearchPlate(GameVars.TIMETOSTARTFAKECASUAL, Find) { DidClose = _ => screen.SetActive(true) });
    }

    static void PlayWithOthers(ClientNetworkManagerNew hub)
    {
        if (hub.SecondsOfBan > 0)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("search_title"), $"{Localization.Localize("banned")}\n{GameInfo.calculateFormatTime(hub.SecondsOfBan)}");
            return;
        }
        Flight.IsDue = true;
        if (hub.Duo is { IsOwner: true, ConnectedFriend: true, GetPairedFriend: { } friend })
            hub.SendRanekedGameRequestWithFriend(GameModeType.casual, friend);
        else
            hub.SendRanekedGameRequest(GameModeType.casual);
    }

    /// <summary>Nine others who look like people: four come along, five stand against them.</summary>
    static void Find()
    {
        List<BotProfile> used = [];
        var own = Own();
        found.ShowAcceptPanel(
        [
            new() { heroName = own.heroName, playerID = GameVars.playerID = own.playerID, country = own.country, clanName = own.clanName, avatar_id = own.avatar_id },
            .. BOTHelpers.CreateLobbyBots(4, 0, -1, used), .. BOTHelpers.CreateLobbyBots(5, 1, -6, used),
        ], toAnswer, GameVars.MAX_NUMBER_OF_PLAYERS / 2);
    }

    static PlayerInfo Own()
    {
        var own = ClientNetworkManagerNew.createMyPlayerInfo();
        own.balancePoints = BalanceIndexCalculator.CalculateBalancePoints(Past);
        return own;
    }

    /// <summary>All ten have said yes.</summary>
    static void Depart(LobbyPlayerInfo[] players)
    {
        Flight.IsDue = true;
        if (Hub is { } hub)
        {
            hub.connectOffline(Own(), players);
            return;
        }
        LocalMatch.Begin(Own(), players);
        Curtain.Change(Arena3Lanes.Name);
    }

    /// <summary>Whoever has played to the end sees the result, unless he didn't want to wait for it. It counts all the same.</summary>
    internal static void AfterMatch(bool left)
    {
        if (!Scenes.Names.Contains(Name))
            return;
        if (ClientNetworkManagerNew.loadingLevel)
            Hub!.CancelRanekedGameRequest();
        var isDecided = GameVars.winnerTeam != GameVars.GameTeam.undefined;
        if (!isDecided)
            ClientRoomCommunicator.LeaveForGood();
        Network.Stop();
        MatchResult.Note();
        if (isDecided)
        {
            Preferences.SetText(results, string.Join(' ', Past.Append(MatchResult.Last.IsWon ? "win" : "lose").TakeLast(remembered)));
            Preferences.Save();
        }
        if (left)
        {
            GoHome();
            return;
        }
        Hub?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Aftergame);
        Curtain.Change(Result);
    }

    /// <summary>To the square where the hero waits.</summary>
    internal static void GoHome()
    {
        if (Hub is { HasArrived: true } hub)
            hub.LoadPreGame();
        else
            Curtain.Change(Name);
    }

    /// <summary>While a match is being answered, nothing lies over the hero.</summary>
    static void Show(Element panel)
    {
        if (Sound.IsOn)
            Soundscape.Music("theme_menu");
        screen = panel;
        found = new() { DidOpen = _ => screen.SetActive(false), DidClose = _ => screen.SetActive(true), Complete = Depart };
        new Canvas("title").Children = [screen, found, new MessageBox()];
    }
}
