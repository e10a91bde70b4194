/*
 * Lets people choose heroes and powers while waitForPlayersToSelect counts down, then fixes the
 * choice. Two ways lead to Lock: lockIn, once enough people have locked in, and the end of the
 * countdown. Lock works once: it has Force fill what is missing, adds bots if GameVars.wBots is
 * set, tells the players and loads the arena. People are served before the empty places are
 * filled, because both draw on what Free leaves.
 */
using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;
using Power = Ruckus.Game.GameVars.LobbyAbility;
using Team = Ruckus.Game.GameVars.GameTeam;

namespace Ruckus.Game;

// Heroes, powers and bots, against the clock.
public sealed partial class testGameRoom
{
    static readonly string[] names =
    [
        "Mason", "Dylan", "Jasper", "Aaron", "Harry", "Oliver", "Jack", "Charlie", "Jacob", "Thomas", "Alfie", "Riley", "William", "James",
        "Amelia", "Olivia", "Jessica", "Emily", "Lily", "Ava",
    ];

    readonly List<string> botNames = [];
    bool game_locked;
    /// <summary>
    /// Null until setMaxNumberOfPlayers starts the countdown. That method returns at once when this
    /// is set, so there is no second countdown.
    /// </summary>
    Routine? selecting;

    static List<Power> Powers => [.. Enum.GetValues<Power>().Where(power => power != Power.none && (!IsReady || Prefabs.Instance!.LobbyPowers.Has($"{power}")))];
    /// <summary>
    /// A hero is taken only within a side, by people and bots alike; both sides may have the same
    /// one.
    /// </summary>
    static List<Hero> Free(Team team) =>
        [.. GameVars.AllHeroes.Where(hero => !GameVars.playersList.Exists(player => player.gameTeam == team && player.heroType == hero))];

    protected override bool HasChoice => true;

    /// <summary>Also who has locked in may think better of it.</summary>
    protected override bool MayChoose(PlayerInfo player) => HeroOf(player) is null;

    public override void lockIn(int player, Caller caller)
    {
        Log.Info($"lockIn {player}");
        if (player != caller.Player.Id || SeatOf(caller) is not { } seat)
            return;
        if (seat.heroType == Hero.undefined || seat.lobyAbbility == Power.none)
        {
            Log.Info($"lock failed. {(seat.heroType == Hero.undefined ? "hero" : "lobby-power")} not selected");
            return;
        }
        seat.isLockedIn = true;
        TellList();
        // Counted afresh each time, so locking in twice doesn't count double. Before the countdown
        // runs, locking in is noted but doesn't end the choice.
        var locked = GameVars.playersList.Count(one => one is { isBot: false, isLockedIn: true });
        Log.Info($"[~] lock in. total number of players: {locked}");
        Log.Info($"number_of_players_per_game: {number_of_players_per_game}");
        if (selecting is not null && locked == number_of_players_per_game)
            Lock();
    }

    IEnumerator<Wait> waitForPlayersToSelect()
    {
        Log.Info("waitForPlayersToSelect");
        // With ToSelect at 3 the players are told 3, 2 and 1, a second apart, and the choice is
        // forced a second after the 1.
        for (var i = 0; i < Options.ToSelect; i++)
        {
            View.Call(nameof(ClientRoomCommunicator.syncWaitForPlayersTime), To.Others, Options.ToSelect - i);
            yield return Wait.Seconds(1);
        }
        Force();
        Log.Info("game ready, all locked in");
        View.Call(nameof(ClientRoomCommunicator.lockInHeroForced), To.OthersKept);
        Lock();
    }

    /// <summary>Players who haven't chosen get what is left. Nobody gets mimi against his will.</summary>
    void Force()
    {
        // In a tournament those who have locked in are gone through too, but only what is missing
        // gets filled.
        foreach (var player in GameVars.playersList.Where(player => !player.isLockedIn || tournament))
        {
            if (player.lobyAbbility == Power.none)
            {
                player.lobyAbbility = Chance.Pick(Powers);
                Order(player, nameof(ClientRoomCommunicator.lobbyPowerSelectedForced), player.lobyAbbility);
            }
            if (player.heroType == Hero.undefined)
            {
                // Free is asked anew for each player, so a hero given out a moment ago is no
                // longer in it. Heroes that MayBring allows go first; if there are none, any free
                // one will do.
                var free = Free(player.gameTeam).FindAll(hero => hero != Hero.mimi);
                var own = free.FindAll(hero => MayBring(player, hero, 0));
                player.heroType = Chance.Pick(own.Count > 0 ? own : free);
                player.skin = 0;
                Order(player, nameof(ClientRoomCommunicator.heroSelectedForced), player.heroType, 0);
            }
        }

        void Order(PlayerInfo player, string message, params object[] values)
        {
            if (!player.isBot)
                View.Call(message, player.networkPlayer, values);
        }
    }

    void Lock()
    {
        if (game_locked)
            return;
        Log.Info("[~] game is ready");
        // Set before the work begins, so a second call returns above. From now on MayArrange
        // refuses too.
        game_locked = true;
        GameVars.gameState = GameVars.GameState.StartGame;
        selecting?.Stop();
        Force(); // a bot of the administrator may still be without a hero
        if (GameVars.wBots)
            FillEmptySlotsWithBots();
        GameVars.playersList.ForEach(player => player.isLockedIn = true);
        TellList();
        // Without a lobby the whole call is skipped, its argument included, so Pass isn't touched.
        lobby?.Tell(lobby => lobby.lockSeverInstanceById(Pass!.Instance));
        // Their arenas stand already.
        loadLevel(() =>
        {
            GameVars.gameState = GameVars.GameState.InGame;
            After(0.1f, () => View.Call(nameof(ClientRoomCommunicator.allPlayersConnected), To.OthersKept));
        });
    }

    protected override bool MayEnter => game_locked && IsReady;
    protected override bool HaveAllEntered => number_of_players_in_arena >= number_of_players_per_game;

    // ---- bots

    /// <summary>The room names its own bots.</summary>
    internal override void ReceiveBOTPlayers(LobbyPlayerInfo[] bots) { }

    public void FillEmptySlotsWithBots()
    {
        Log.Info("FillEmptySlotsWithBots");
        var half = GameVars.MAX_NUMBER_OF_PLAYERS / 2;
        // With 10 places half is 5. If Placed gives 3 for TeamB, places 3 and 4 get bots numbered
        // -(5 + 3 + 1) = -9 and -10. So the numbers of the two sides don't meet, and they end
        // before customBOTID at -11. Free is asked for each bot, after the one before has joined
        // the list.
        foreach (var (team, first) in (ReadOnlySpan<(Team, int)>)[(Team.TeamA, 0), (Team.TeamB, half)])
            for (var place = Placed(team); place < half; place++)
                GameVars.playersList.Add(BOTHelpers.CreatePlayerInfo(team, Chance.Pick(Free(team)), 0, Chance.Pick(Powers), 0, NameOfBot(),
                    -(first + place + 1), isBot: true));
        TellList();
    }

    /// <summary>Never the same twice; when all are given out, they get numbers.</summary>
    protected override string NameOfBot()
    {
        var free = names.Except(botNames).ToArray();
        // There are 20 names, so the 21st bot may be "Lily 20". The count grows with each name
        // given, which keeps the numbered ones apart too.
        var name = free.Length > 0 ? Chance.Pick(free) : $"{Chance.Pick(names)} {botNames.Count}";
        botNames.Add(name);
        return name;
    }
}
