using Ruckus.Engine;

namespace Ruckus.Game;

// From the last seat to the first order.
public abstract partial class MatchRoom
{
    bool game_loaded, game_begin;
    double enteringSince;
    readonly HashSet<int> loaded = [], entered = [];

    /// <summary>People that the arena waits for.</summary>
    protected int number_of_players_per_game { get; set; }
    protected bool game_started { get; private set; }

    /// <summary>People who have ever stood in this arena.</summary>
    public int number_of_players_in_arena => entered.Count;

    protected static HeroInfo? HeroOf(PlayerInfo player) => GameVars.heroesList.Find(hero => hero.playerID == player.playerID);

    /// <summary>Several calls of one player count once.</summary>
    [Remote(From.Anyone)]
    public void playerLoadedArena(PlayerInfo _, Caller caller)
    {
        if (keeper.Of(caller.Player) is not { Watches: false } guest)
            return;
        Log.Info("[~] player loaded the arena");
        Network.AllowSilence(caller.Player, null);
        loaded.Add(guest.Id);
        if (game_loaded)
        {
            View.Call(nameof(ClientRoomCommunicator.allPlayersLoadedArena), caller.Player);
            Log.Info($"[~] player<{guest.Id} loaded the arena, but it's late for battle.");
        }
        else
            TellIfAllHaveLoaded();
    }

    protected void TellIfAllHaveLoaded()
    {
        if (game_loaded || loaded.Count < number_of_players_per_game)
            return;
        game_loaded = true;
        View.Call(nameof(ClientRoomCommunicator.allPlayersLoadedArena), To.Others);
        Log.Info("[~] all players have loaded the arena");
    }

    /// <summary>For a match that lacks somebody: when the time to load is over, the arena counts as loaded for everybody who has it.</summary>
    protected IEnumerator<Wait> waitForPlayersToLoadArena()
    {
        Log.Info("[~] waiting for players to load the arena started.");
        yield return Wait.Seconds(Options.ToLoad);
        var isInTime = loaded.Count > 0 && !game_started;
        if (isInTime)
        {
            game_loaded = true;
            View.Call(nameof(ClientRoomCommunicator.allPlayersLoadedArena), To.OthersKept);
        }
        Log.Info($"[~] waiting for players to load the arena is over, {(isInTime ? "game is started" : "but the game's already started.")}");
    }

    [Remote(From.Anyone)]
    public void playerReloadedArena(PlayerInfo _, Caller caller) => Log.Info($"[~] player {caller.Player} loaded the arena");

    /// <summary>The player stands in the arena and waits for the others.</summary>
    [Remote(From.Anyone)]
    public void playerEnteredArena(PlayerInfo _, Caller caller)
    {
        if (!MayEnter || SeatOf(caller) is not { } seat)
            return;
        Log.Info($"playerEnteredArena, playerInfo = {seat}");
        seat.isInArena = true;
        entered.Add(seat.playerID);
        Log.Info($"playerEnteredArena [~] player entered the arena with # players: {entered.Count}");
        if (game_started)
        {
            View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), caller.Player);
            Log.Info($"[~] player<{seat}> entered the arena, but it's late for battle.");
        }
        else if (!game_begin)
        {
            (game_begin, enteringSince) = (true, Clock.Now);
            Log.Info("[~] waiting for players to enter the arena started.");
        }
    }

    /// <summary>The heroes are chosen, or will be at once.</summary>
    protected virtual bool MayEnter => IsClosed;

    /// <summary>Nobody waits for who is gone.</summary>
    protected virtual bool HaveAllEntered => entered.Count >= number_of_players_per_game || People.All(player => player.isInArena || !player.connected);

    /// <summary>The match begins when everybody has entered, or when those who have don't wait any longer.</summary>
    protected void BeginInTime()
    {
        if (!game_begin)
            return;
        if (HaveAllEntered)
            Begin(To.OthersKept);
        else if (Clock.Now - enteringSince >= Options.ToEnter)
            Begin(null);
    }

    /// <param name="told">Null: all but those who aren't in the arena yet. They hear it as they come.</param>
    protected void Begin(To? told)
    {
        // Whoever has gone without a choice gets a hero before the sides meet.
        var undecided = GameVars.playersList.FindAll(player => player.heroType == GameVars.TypeOfHero.undefined);
        undecided.ForEach(LockIn);
        if (undecided.Count > 0)
            TellList();
        game_started = true;
        lobby?.Tell(lobby => lobby.allPlayersEnteredArenaByID(Pass!.Instance));
        if (told is { } all)
            View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), all);
        else
            foreach (var player in Network.Players.Where(player => !People.Any(one => one.networkPlayer == player && !one.isInArena)))
                View.Call(nameof(ClientRoomCommunicator.allPlayersEnteredArena), player);
        Log.Info("[~] all players have entered the arena");
        GameVars.InvokeOnGameBegin();
        MakeBots();
        GameVars.stat_start_time = Timestamp;
        GameVars.zero_time = Network.Time;
        View.Call(nameof(ClientRoomCommunicator.receiveGameTime), To.Others, (float)GameVars.zero_time);
        Log.Info($"zero time: {GameVars.zero_time}");
    }

    /// <summary>Where each side's bots go, one after the other, over and over.</summary>
    public static readonly Lane[] BotLanes = [Lane.Top, Lane.Bot, Lane.Mid];

    void MakeBots()
    {
        var met = new Dictionary<GameVars.GameTeam, int>();
        Log.Info("MakeBots");
        foreach (var player in GameVars.playersList.ToArray())
            if (player.isBot)
            {
                var count = met[player.gameTeam] = met.GetValueOrDefault(player.gameTeam) + 1;
                GameManager.Instance!.spawnBOTPlayer(player, BotLanes[(count - 1) % BotLanes.Length]);
            }
            else
                BeginWithout(player);
    }

    /// <summary>Somebody has perhaps no hero yet.</summary>
    protected virtual void BeginWithout(PlayerInfo player) { }

    /// <summary>The player's hero is made once; whoever asks again is told again.</summary>
    [Remote(From.Anyone)]
    public void spawnMyPlayer(PlayerInfo _, Caller caller)
    {
        if (!MayEnter || SeatOf(caller) is not { } seat)
            return;
        if (HeroOf(seat) is null)
            Spawn(seat);
        TellMyHero(seat);
    }

    protected void Spawn(PlayerInfo player)
    {
        var hasChosen = player.isLockedIn;
        LockIn(player);
        if (!hasChosen)
            TellList(); // his time has run out, and he learns whom he plays
        GameManager.Instance!.spawnMyPlayer(player);
    }

    /// <summary>The player's hero stands: he may take it.</summary>
    public void TellMyHero(PlayerInfo player)
    {
        if (TwitchChannelInfo.TwitchInitialized && player.playerID == TwitchChannelInfo.TwitchRoomID)
            View.Call(nameof(ClientRoomCommunicator.HasAudience), player.networkPlayer, TwitchChannelInfo.ChannelName);
        if (!GameVars.wGlider || !GameVars.hero_levels)
            View.Call(nameof(ClientRoomCommunicator.LearnTerms), player.networkPlayer, GameVars.wGlider, GameVars.hero_levels);
        View.Call(nameof(ClientRoomCommunicator.setMyHero), player.networkPlayer);
    }
}
