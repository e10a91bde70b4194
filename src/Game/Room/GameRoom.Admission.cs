using Ruckus.Engine;

namespace Ruckus.Game;

// Who comes in, and until when.
public sealed partial class GameRoom
{
    const int longestName = 24, toAsk = 5;

    bool game_closed;
    double? firstCameAt;

    /// <summary>So many people make it complete; 0 when somebody else says when it begins.</summary>
    internal int Expected { get; set; }

    /// <summary>People who have come with a friend, on either side.</summary>
    internal int PlayersCountDuoTeamA { get; set; }
    internal int PlayersCountDuoTeamB { get; set; }

    /// <summary>Somebody has taken a seat.</summary>
    public event Action<PlayerInfo>? Admitted;

    /// <summary>Admission is over: whoever has no seat can only watch.</summary>
    public bool IsClosed => game_closed;

    static IEnumerable<PlayerInfo> People => GameVars.playersList.Where(player => !player.isBot);
    static int Connected => People.Count(player => player.connected);

    static PlayerInfo? SeatOf(int id) => GameVars.playersList.Find(player => !player.isBot && player.playerID == id);

    /// <summary>The seat that a call comes from.</summary>
    static PlayerInfo? SeatOf(Caller caller) => GameVars.playersList.Find(player => !player.isBot && player.networkPlayer == caller.Player);

    Answer Approve(Player player, Packet values)
    {
        if (keeper.Recognise(values.Read<string>()) is not { } guest)
            return Answer.Refuse("This ticket isn't good here.");
        if (!guest.Watches && !MayCome(guest.Id))
        {
            Tell(guest.Id, SeatChange.refused);
            return Answer.Refuse("The match has begun.");
        }
        keeper.LetIn(player, guest);
        return Answer.Accept(Scene);
    }

    bool MayCome(int id) => SeatOf(id) is { } seat ? seat.reconnectFlag : !game_closed && People.Count() < GameVars.MAX_NUMBER_OF_PLAYERS;

    void Greet(Player player) => View.Call(nameof(ClientRoomCommunicator.receiveGameRoomInfo), player, Network.Me);

    /// <summary>A player asks for his seat, or for the one that he had.</summary>
    [Remote(From.Anyone)]
    public void receivePlayerInfo(PlayerInfo wish, Caller caller)
    {
        if (keeper.Of(caller.Player) is not { Watches: false } guest)
            return;
        if (SeatOf(guest.Id) is { } seat)
            Return(seat, caller.Player);
        else if (!MayCome(guest.Id))
            Refuse(caller.Player, guest);
        else if (!guest.IsExpected)
        {
            guest.IsExpected = true;
            Run(Admit(wish, guest, caller.Player));
        }
    }

    void Refuse(Player player, SeatKeeper.Guest guest)
    {
        Log.Warning("youHaveBeenRefused because game is closed or full!!!");
        Tell(guest.Id, SeatChange.refused);
        View.Call(nameof(ClientRoomCommunicator.youHaveBeenRefused), player);
    }

    IEnumerator<Wait> Admit(PlayerInfo wish, SeatKeeper.Guest guest, Player player)
    {
        var record = new PlayerInfo(player)
        {
            playerID = guest.Id, teamID = guest.Team, isLockedIn = true, facebookID = guest.Id.ToString(),
            heroName = wish.heroName is "" or "noname" ? $"Player {guest.Id}" : wish.heroName[..Math.Min(longestName, wish.heroName.Length)],
            heroType = Enum.IsDefined(wish.heroType) && wish.heroType != GameVars.TypeOfHero.undefined ? wish.heroType : GameVars.TypeOfHero.grandma,
            skin = wish.skin, gliderSkin = wish.gliderSkin,
            lobyAbbility = wish.lobyAbbility is >= 0 and < GameVars.LobbyAbility.none ? wish.lobyAbbility : GameVars.LobbyAbility.shield,
        };
        if (Pass is not null)
        {
            // The account says who he is and what he owns.
            string? answer = null;
            PHPCommunicator.SendRequestGET("players/seat", new() { ["userID"] = guest.Id }, text => answer = text, (_, _) => answer = "");
            for (var end = Clock.Now + toAsk; answer is null && Clock.Now < end;)
                yield return Wait.Next;
            SeatRecord.Apply(answer, record);
        }
        if (keeper.Of(player) != guest)
            yield break; // he has left meanwhile
        guest.IsExpected = false;
        if (MayCome(guest.Id))
            Seat(record);
        else
            Refuse(player, guest);
    }

    void Seat(PlayerInfo record)
    {
        firstCameAt ??= Clock.Now;
        var (a, b) = (GameVars.playersList.Count(one => one.gameTeam == GameVars.GameTeam.TeamA), GameVars.playersList.Count(one => one.gameTeam == GameVars.GameTeam.TeamB));
        record.gameTeam = record.teamID is 1 or 2 ? (GameVars.GameTeam)record.teamID : a <= b ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
        GameVars.addPlayerToList(record);
        Log.Info($"[~] player [{record}] connected. total number of players: {Connected}");
        Tell(record.playerID, SeatChange.taken);
        TellList();
        Admitted?.Invoke(record);
    }

    // ---- the end of admission

    /// <summary>Seconds after the first player for which the others are awaited.</summary>
    double Patience => IsPatient ? double.PositiveInfinity : GameVars.gameMode switch
    {
        GameModeType.casual or GameModeType.competitive => 3,
        GameModeType.tournament => 10,
        _ => double.PositiveInfinity,
    };

    void CloseAdmission()
    {
        if (firstCameAt is not { } since)
            return;
        if (Connected == 0)
        {
            if (!IsPatient)
                Close("All have left again.");
            return;
        }
        if ((Expected == 0 || Connected < Expected) && Clock.Now - since < Patience)
            return;
        game_closed = true;
        BOTHelpers.FillEmptySlotsWithBots();
        BOTHelpers.LockInBots();
        foreach (var player in GameVars.playersList)
        {
            if (player.isBot)
                player.currentAccountLevel = CalculateAverageGameArena();
            if (!Prefabs.Instance!.Heroes.Has($"{player.heroType}_skin_{player.skin}"))
                player.skin = 0;
            if (!Prefabs.Instance.Gliders.Has($"glider_skin_{player.gliderSkin}"))
                player.gliderSkin = 0;
        }
        lobby?.Tell(lobby => lobby.lockSeverInstanceById(Pass!.Instance));

        // Whoever comes later, or again, has to know the players before their heroes appear.
        View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), To.OthersKept, (object)GameVars.playersList.ToArray());
        View.Call(nameof(ClientRoomCommunicator.allPlayersConnected), To.Others);
    }

    // ---- what others learn of it

    void TellList()
    {
        View.Call(nameof(ClientRoomCommunicator.receiveRoomPlayersList), To.Others, (object)GameVars.playersList.ToArray());
        lobby?.Tell(lobby => lobby.setNumberOfPlayersByID(Pass!.Instance, Connected));
    }

    void Tell(int player, SeatChange change) => lobby?.Tell(lobby => lobby.SeatChanged(player, change.ToString()));
}
