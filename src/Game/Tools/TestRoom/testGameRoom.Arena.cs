/*
 * Carries the match from loading the scene to the final report. Players report that they have
 * loaded and that they have entered, and sets count each of them once. The match begins when
 * entered reaches number_of_players_per_game or when Options.ToEnter is over, whichever comes
 * first. Other calls answer a single caller with his hero, the time or the statistics. The end
 * goes through sendStatistic, which reports once.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

// The arena, and the end.
public sealed partial class testGameRoom
{
    readonly HashSet<int> loaded = [], entered = [];
    /// <summary>
    /// These only ever go from false to true. game_begin means that the time for entering runs,
    /// game_started that the match has begun; neither waits for game_loaded.
    /// </summary>
    bool game_loaded, game_begin, game_started, sendingStatistics;

    static HeroInfo? HeroOf(PlayerInfo player) => GameVars.heroesList.Find(hero => hero.playerID == player.playerID);

    void loadLevel()
    {
        Log.Info("[~] loading level...");
        Network.TimeOut = silenceInLoading;
        Scenes.Load(Scene, () =>
        {
            GameVars.gameState = GameVars.GameState.InGame;
            Log.Info($"[~] level \"{Scene}\" loaded");
            After(0.1f, () => View.Call(nameof(ClientRoomCommunicator.allPlayersConnected), To.OthersKept));
        });
    }

    [Remote(From.Anyone)]
    public void playerLoadedArena(PlayerInfo _, Caller caller)
    {
        // Who it is comes from the caller, not from the record sent along. Add gives false for a
        // guest already counted, so a repeated report ends here.
        if (keeper.Of(caller.Player) is not { } guest || !loaded.Add(guest.Id))
            return;
        Log.Info("[~] player loaded the arena");
        // With number_of_players_per_game at 4, the fourth guest's report is answered to all the
        // others at once; a fifth guest is answered alone.
        if (game_loaded)
            View.Call(nameof(ClientRoomCommunicator.allPlayersLoadedArena), caller.Player);
        else if (loaded.Count == number_of_players_per_game)
        {
            game_loaded = true;
            View.Call(nameof(ClientRoomCommunicator.allPlayersLoadedArena), To.Others);
            Log.Info("[~] all players have loaded the arena");
        }
    }

    [Remote(From.Anyone)]
    public void playerEnteredArena(PlayerInfo _, Caller caller)
    {
        if (!game_locked || SeatOf(caller) is not { } seat)
            return;
        // Has to be set before Begin, which tells only people who are in the arena.
        seat.isInArena = true;
        entered.Add(seat.playerID);
        Log.Info($"[~] player entered the arena with # players: {entered.Count}");
        if (!game_begin)
        {
            game_begin = true;
            // The timer isn't taken back when all come earlier: Begin then finds game_started set
            // and only logs.
            After(Options.ToEnter, () => Begin("the time is over"));
        }
        if (game_started)
        {
            Network.TimeOut = silenceInMatch;
            View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), caller.Player);
            Log.Info($"[~] player<{seat}> entered the arena, but it's late for battle.");
        }
        else if (entered.Count == number_of_players_per_game)
            Begin("all are there");
    }

    /// <summary>Both ways of beginning make the bots: without them the early one would leave them out.</summary>
    void Begin(string why)
    {
        if (game_started)
        {
            Log.Info("[~] waiting for players to enter the arena is over, but the game's already started.");
            return;
        }
        Log.Info($"[~] all players have entered the arena: {why}");
        game_started = true;
        // Who isn't in yet gets this call from playerEnteredArena when he comes.
        foreach (var player in GameVars.playersList.Where(player => player is { isBot: false, isInArena: true }))
            View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), player.networkPlayer);
        GameVars.InvokeOnGameBegin();
        MakeBots();
        GameVars.stat_start_time = Timestamp;
        // sendCurrentGameTime sends this same moment later on, not the time of asking, so who asks
        // late gets the same zero as the others.
        GameVars.zero_time = Network.Time;
        View.Call(nameof(ClientRoomCommunicator.receiveGameTime), To.Others, (float)GameVars.zero_time);
        Log.Info($"zero time: {GameVars.zero_time}");
    }

    /// <summary>Each side's go top, bottom, middle, and so on.</summary>
    static void MakeBots()
    {
        Log.Info("MakeBots");
        Lane[] lanes = [Lane.Top, Lane.Bot, Lane.Mid];
        // Groups and bots are copied first, so spawning may change playersList without breaking
        // the loops. Each side counts anew: its fourth bot has index 3, and 3 % 3 = 0 is Top
        // again.
        foreach (var team in GameVars.playersList.Where(player => player.isBot).GroupBy(player => player.gameTeam).ToArray())
            foreach (var (index, bot) in team.Index().ToArray())
                GameManager.Instance!.spawnBOTPlayer(bot, lanes[index % lanes.Length]);
    }

    [Remote(From.Anyone)]
    public void spawnMyPlayer(PlayerInfo _, Caller caller)
    {
        if (!game_locked || SeatOf(caller) is not { } seat || GameManager.Instance is not { } match)
            return;
        // Asking again makes no second hero, but setMyHero is sent all the same.
        if (HeroOf(seat) is null)
            match.spawnMyPlayer(seat);
        View.Call(nameof(ClientRoomCommunicator.setMyHero), caller.Player);
    }

    [Remote(From.Anyone)]
    public void sendCurrentGameTime(Caller caller) => View.Call(nameof(ClientRoomCommunicator.receiveGameTime), caller.Player, (float)GameVars.zero_time);

    [Remote(From.Anyone)]
    public void getPong(Caller caller) => View.Call(nameof(ClientRoomCommunicator.getPong), caller.Player);

    [Remote(From.Anyone)]
    public void GetHeroState(int player, Caller caller)
    {
        if (GameVars.heroesList.Find(hero => hero.playerID == player) is { } hero)
            View.Call(nameof(ClientRoomCommunicator.SetHeroState), caller.Player, player, hero.GetState());
    }

    [Remote(From.Anyone)]
    public void sendAllDataStats(Caller caller)
    {
        Log.Info("network manager sendAllDataStats");
        View.Call(nameof(ClientRoomCommunicator.receiveAllDataStats), caller.Player, (object)Statistics.Instance.getAllDataStats());
    }

    // ---- the end

    void Finish(GameVars.GameTeam winner)
    {
        // The report goes out while the players are still connected; the room closes only after
        // silenceInMatch.
        sendStatistic();
        After(silenceInMatch, Close);
    }

    /// <summary>Nobody pays for these matches: the log keeps the report, and players see who was the best.</summary>
    public void sendStatistic()
    {
        Log.Info("sendStatistic");
        if (GameVars.gameState != GameVars.GameState.InGame || sendingStatistics)
        {
            Log.Info(sendingStatistics ? "[~] statistics already sent." : "[~] not in-game => not sending stats.");
            return;
        }
        // From here on another call ends above, CloseIfAllHaveLeft leaves an empty room open, and
        // Lose reports nobody as kicked.
        sendingStatistics = true;
        Log.Info(MatchReport.setBattleHistory());
        var (best, second) = Statistics.Instance.FindBest();
        View.Call(nameof(ClientRoomCommunicator.receiveGameOverinfo), To.Others, "", best, second, 0);
        Log.Info("[~] game over.");
    }
}
