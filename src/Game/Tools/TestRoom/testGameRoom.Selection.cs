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
    int customBOTID = -11;
    bool game_locked;
    Routine? selecting;

    static List<Power> Powers => [.. Enum.GetValues<Power>().Where(power => power != Power.none && Prefabs.Instance?.LobbyPowers.Has($"{power}") != false)];
    static List<Hero> Free(Team team) =>
        [.. GameVars.AllHeroes.Where(hero => !GameVars.playersList.Exists(player => player.gameTeam == team && player.heroType == hero))];

    [Remote(From.Anyone)]
    public void selectHeroRequest(PlayerInfo _, Hero hero, int skin, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || !GameVars.AllHeroes.Contains(hero))
            return;
        Log.Info($"[~] select hero request received from player[{seat}] requesting hero[{hero}]");
        if (GameVars.playersList.Exists(other => other != seat && other.gameTeam == seat.gameTeam && other.heroType == hero))
        {
            Log.Info($"[~] select hero reply sent to player[{seat}]: unable to select hero[{hero}]");
            View.Call(nameof(ClientRoomCommunicator.heroAlreadySelected), caller.Player);
            return;
        }
        Log.Info($"[~] select hero reply sent to player[{seat}]: selecting hero[{hero}]");
        (seat.heroType, seat.skin) = (hero, skin);
        View.Call(nameof(ClientRoomCommunicator.heroSelected), caller.Player, hero, skin);
        TellList();
    }

    [Remote(From.Anyone)]
    public void changeLobbyPowerRPC(PlayerInfo _, Power power, Caller caller)
    {
        if (SeatOf(caller) is not { } seat || !Enum.IsDefined(power))
            return;
        Log.Info($"select lobby power: {power}");
        seat.lobyAbbility = power;
        TellList();
    }

    [Remote(From.Anyone)]
    public void lockIn(int player, Caller caller)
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
        var locked = GameVars.playersList.Count(one => one is { isBot: false, isLockedIn: true });
        Log.Info($"[~] lock in. total number of players: {locked}");
        Log.Info($"number_of_players_per_game: {number_of_players_per_game}");
        if (selecting is not null && locked == number_of_players_per_game)
            Lock();
    }

    IEnumerator<Wait> waitForPlayersToSelect()
    {
        Log.Info("waitForPlayersToSelect");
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
        foreach (var player in GameVars.playersList.Where(player => !player.isLockedIn))
        {
            if (player.lobyAbbility == Power.none)
            {
                player.lobyAbbility = Chance.Pick(Powers);
                Tell(player, nameof(ClientRoomCommunicator.lobbyPowerSelectedForced), player.lobyAbbility);
            }
            if (player.heroType == Hero.undefined)
            {
                player.heroType = Chance.Pick(Free(player.gameTeam).FindAll(hero => hero != Hero.mimi));
                Tell(player, nameof(ClientRoomCommunicator.heroSelectedForced), player.heroType, 0);
            }
        }

        void Tell(PlayerInfo player, string message, params object[] values)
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
        game_locked = true;
        GameVars.gameState = GameVars.GameState.StartGame;
        selecting?.Stop();
        if (GameVars.wBots)
            FillEmptySlotsWithBots();
        TellList();
        loadLevel();
    }

    // ---- bots

    public void FillEmptySlotsWithBots()
    {
        Log.Info("FillEmptySlotsWithBots");
        var half = GameVars.MAX_NUMBER_OF_PLAYERS / 2;
        foreach (var (team, first) in (ReadOnlySpan<(Team, int)>)[(Team.TeamA, 0), (Team.TeamB, half)])
            for (var place = Placed(team); place < half; place++)
                GameVars.playersList.Add(BOTHelpers.CreatePlayerInfo(team, Chance.Pick(Free(team)), 0, Chance.Pick(Powers), 0, RandomBotName(),
                    -(first + place + 1), isBot: true));
        TellList();
    }

    [Remote(From.Anyone)]
    public void AddBotInTeam(Hero hero, Team team, Power power, Caller caller)
    {
        if (!IsAdministrator(caller) || !GameVars.AllHeroes.Contains(hero) || !Powers.Contains(power))
            return;
        Log.Info($"AddBotInTeam: {hero} in {team}");
        var bot = BOTHelpers.CreatePlayerInfo(team, hero, 0, power, 0, RandomBotName(), customBOTID--, isBot: true);
        if (team is Team.TeamA or Team.TeamB && Placed(team) < GameVars.MAX_NUMBER_OF_PLAYERS / 2)
            GameVars.playersList.Add(bot);
        else
            Log.Warning("No room for adding BOT!!!");
        TellList();
    }

    /// <summary>Never the same twice; when all are given out, they get numbers.</summary>
    string RandomBotName()
    {
        var free = names.Except(botNames).ToArray();
        var name = free.Length > 0 ? Chance.Pick(free) : $"{Chance.Pick(names)} {botNames.Count}";
        botNames.Add(name);
        return name;
    }
}
