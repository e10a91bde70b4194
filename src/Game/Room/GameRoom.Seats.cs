using Ruckus.Engine;

namespace Ruckus.Game;

// Who gets a seat, and on which side; matches that a player makes up himself.
public sealed partial class GameRoom
{
    /// <summary>Somebody has taken a seat.</summary>
    public event Action<PlayerInfo>? Admitted;

    protected override void Seat(PlayerInfo record)
    {
        var isFirst = number_of_players_connected == 0;
        firstCameAt ??= Clock.Now;
        record.isAdmin = isFirst && HasAdministrator;
        PlaceInTeam(record);
        GameVars.addPlayerToList(record);
        GiveWay(record);
        var role = isFirst ? "player game admin" : "player is a player";
        Log.Info($"[~] player [{record}] connected. total number of players: {number_of_players_connected}. {role}");
        if (isFirst)
            GameVars.gameState = GameVars.GameState.StartGame;
        else
            View.Call(nameof(ClientRoomCommunicator.clientIsGamePlayer), record.networkPlayer);
        if (record.isTournament)
            lobby?.Tell(lobby => lobby.HeroStaked(record.playerID, $"{record.heroType}"));
        Tell(record.playerID, SeatChange.taken);
        TellList();
        Admitted?.Invoke(record);
    }

    /// <summary>Friends stay together: the lobby has said who belongs to whom. Others go where fewer are.</summary>
    void PlaceInTeam(PlayerInfo record)
    {
        var (a, b, half) = (PlayersInTeamA, PlayersInTeamB, GameVars.MAX_NUMBER_OF_PLAYERS / 2);
        if (IsRanked && record.teamID > 0)
            record.gameTeam = (People.FirstOrDefault() ?? record).teamID == record.teamID ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        else if (a <= b && a <= half)
            record.gameTeam = GameVars.GameTeam.TeamA;
        else if (b <= half)
            record.gameTeam = GameVars.GameTeam.TeamB;
        else
            Log.Info("[~] something went wrong - new player but all teams are full");
    }

    /// <summary>For developers: bots with all that they are, and the match begins.</summary>
    [Remote(From.Anyone)]
    public void AddBotsToCustomGame(bool _, PlayerInfo[] bots, Caller caller)
    {
        if (!MayArrange(caller))
            return;
        Log.Info($"AddBotsToCustomGame #{bots.Length}");
        foreach (var bot in bots)
            if (IsFree(bot.gameTeam) && Enum.IsDefined(bot.heroType) && Enum.IsDefined(bot.lobyAbbility))
                GameVars.addPlayerToList(BOTHelpers.CreatePlayerInfo(
                    bot.gameTeam, bot.heroType, bot.skin, bot.lobyAbbility, bot.gliderSkin, Short(bot.heroName), customBOTID--, isBot: true));
        TellList();
        lockInBots(immediately: true);
        setMaxNumberOfPlayers(GameVars.playersList.Count);
    }

    // ---- what kind of match it is

    /// <summary>Only in a room that was started by hand: otherwise the lobby says it.</summary>
    [Remote(From.Anyone)]
    public void SetGameModeFromClient(GameModeType mode, Caller caller)
    {
        if (Pass is not null || !Enum.IsDefined(mode) || IsClosed || !IsAdministrator(caller) && firstCameAt is not null)
            return;
        Log.Info($"SetGameModeFromClient: {mode}");
        GameMode = mode;
    }

    [Remote(From.Anyone)]
    public void SetGameAsCustom(Caller caller)
    {
        if (MayArrange(caller))
            SetGameAsCustom();
    }
}
