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
    static Action search = null!;

    /// <summary>How the player's last matches ended.</summary>
    static string[] Past => Preferences.GetText(results).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static void Register()
    {
        Scenes.Register(Name, () =>
        {
            var square = TownSquare.Build();
            var screen = new TitleScreen { HeroChosen = hero => square.Show($"{hero}_skin_0") };
            // Whoever came by way of the services has an account.
            if (AccountUserLoginData.IfAny is not null)
                screen.Put(new AccountStrip { Dock = Dock.TopCentre, Position = new(0, -14) });
            Show(square, screen);
        });
        Scenes.Register(Result, () => Show(Homecoming.Build(MatchResult.Last.IsWon), new ResultScreen(MatchResult.Last)));
        ClientRoomCommunicator.DisconnectedFromServer += TellWhy;
        ClientRoomCommunicator.CallOnGameOver += MatchRewards.Take;
    }

    /// <summary>Back here, the player learns why he isn't in the room any more.</summary>
    static void TellWhy(string key) => Scenes.Load(Name, () => MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize(key)));

    /// <summary>With others, where there is a lobby and the first matches are over. Else the chosen hero against bots: they are weak in a new player's first matches, and later grow and shrink with his luck.</summary>
    public static void Play()
    {
        MatchRewards.Forget();
        if (ClientNetworkManagerNew.Instance.OrNull() is { lobbyCommunicator.connectedToLobby: true } hub && AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: true } account)
        {
            GameVars.playerID = account.Record.userID;
            hub.Wish = new() { heroType = TitleScreen.Chosen, heroName = account.nickName, lobyAbbility = PowerChoice.Chosen };
            search();
            hub.SendRanekedGameRequest(GameModeType.casual);
            return;
        }
        GameVars.gameMode = Past.Length < FakeCasualParams.NUMBER_OF_FORCED_CASUAL ? GameModeType.fakeCasual : GameModeType.casual;
        LocalMatch.Begin(TitleScreen.Chosen, power: PowerChoice.Chosen);
        GameVars.playersList[0].balancePoints = BalanceIndexCalculator.CalculateBalancePoints(Past);
        LocalMatch.FillWithBots();
        LocalMatch.TakeSeat();
        found.ShowAcceptPanel([.. GameVars.playersList.Select(Found)], toAnswer, GameVars.MAX_NUMBER_OF_PLAYERS / 2);
    }

    /// <summary>The own team has even numbers, the others odd ones.</summary>
    static LobbyPlayerInfo Found(PlayerInfo player) => new()
    {
        heroName = player.heroName, playerID = player.playerID, isBot = player.isBot, country = player.country, clanName = player.clanName,
        teamID = player.gameTeam == GameVars.gameTeam ? 0 : 1, avatar_id = $"face_{player.heroType}",
    };

    /// <summary>Whoever has played to the end sees the result, unless he didn't want to wait for it. It counts all the same.</summary>
    internal static void AfterMatch(bool left)
    {
        if (!Scenes.Names.Contains(Name))
            return;
        var isDecided = GameVars.winnerTeam != GameVars.GameTeam.undefined;
        if (!isDecided)
            ClientRoomCommunicator.LeaveForGood();
        Network.Stop();
        MatchResult.Note();
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
        if (isDecided)
        {
            Preferences.SetText(results, string.Join(' ', Past.Append(MatchResult.Last.IsWon ? "win" : "lose").TakeLast(remembered)));
            Preferences.Save();
        }
        Curtain.Change(left ? Name : Result);
    }

    /// <summary>While a match is being answered, nothing lies over the hero. Then both teams meet in the sky, and the arena comes.</summary>
    static void Show(TownSquare square, Element screen)
    {
        if (Sound.IsOn)
            Soundscape.Music("theme_menu");
        var canvas = new Canvas("title");
        found = new() { DidOpen = _ => screen.SetActive(false), DidClose = _ => screen.SetActive(true), Complete = Meet };
        canvas.Children = [screen, found, new MessageBox()];
        search = () =>
        {
            screen.SetActive(false);
            canvas.Put(new SearchPanel(ClientNetworkManagerNew.Instance) { DidClose = _ => screen.SetActive(true) });
        };

        void Meet()
        {
            found.SetActive(false);
            canvas.Put(new VersusScreen(square, () => Curtain.Change(Arena3Lanes.Name)));
        }
    }
}
