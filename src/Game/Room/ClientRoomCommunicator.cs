using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A player's end of the room: goes there, takes his seat and his hero, and hears what the room tells. Its other end is <see cref="GameRoom"/>.
/// What the player asks for is in Requests, what the room answers in Answers, what follows a lost line in WayBack.
/// </summary>
public sealed partial class ClientRoomCommunicator : NetworkBehaviour
{
    const string secretKey = "RoomSecret";

    /// <summary>Seconds without a word after which it is looked into whether the room is still there.</summary>
    const float longestSilence = 2;

    /// <summary>Bytes. A match takes a tenth of it.</summary>
    const long mostMemory = 1L << 30;

    /// <summary>What the program has taken before this room isn't the room's doing.</summary>
    readonly long memoryBefore = GC.GetTotalMemory(false);

    MatchTerms terms = null!;
    PlayerInfo wish = null!;
    Stage stage;

    /// <summary>The match had begun when he came.</summary>
    bool isUnderWay;
    bool fastReconnectFlag, isRevoked, hasPaid, isAwaitingPong;
    string ticket = "";
    PublicKey? key;

    public static ClientRoomCommunicator? Instance => World.Only<ClientRoomCommunicator>();

    /// <summary>Where the room is.</summary>
    public IPEndPoint? gameServerEndPoint { get; private set; }

    /// <summary>The room wasn't reached or wouldn't have him, or it is gone. With the key of a text that says so.</summary>
    public static event Action<string>? DisconnectedFromServer;

    /// <summary>The match is stored: what this player gets for it. Empty when it couldn't be.</summary>
    public static event Action<GameOverInfo?>? CallOnGameOver;

    /// <summary>Goes to a room.</summary>
    /// <param name="wish">Name, hero, skin, glider and lobby power that he would like to have there.</param>
    /// <param name="ticket">From the lobby; none for a room that was started by hand.</param>
    /// <param name="key">From the lobby too: only the room that has it gets the ticket.</param>
    /// <param name="watches">He takes no seat. A ticket says so by itself.</param>
    public static void Join(string host, int port, PlayerInfo wish, string ticket = "", string key = "", bool watches = false) =>
        Join(host, port, wish, ticket, PublicKey.From(key), watches);

    static void Join(string host, int port, PlayerInfo wish, string ticket, PublicKey? key, bool watches)
    {
        NetworkView.Find(GameRoom.ViewId)?.Object.DestroyNow(); // the new one takes its number
        GameVars.resetData();
        if (!IsPutTogether(GameVars.gameMode))
            GameVars.gameMode = GameModeType.custom; // the last match was perhaps one of this program alone
        if (wish.heroType == GameVars.TypeOfHero.undefined)
            (wish.heroType, wish.lobyAbbility) = (EnumUtils.ParseEnum<GameVars.TypeOfHero>(PrefManager.GetSelectedHero()), PowerChoice.Chosen);
        (GameVars.spectateMode, GameVars.gameHero) = (watches || ticket.Contains(".watch."), wish.heroType);
        var place = new SceneObject("room") { Survives = true };
        place.Add(new NetworkView { Id = GameRoom.ViewId });
        var one = place.Add(new ClientRoomCommunicator { wish = wish, ticket = ticket, key = key, terms = place.Add<MatchTerms>() });
        one.Knock(host, port);
    }

    /// <summary>The lobby has found the players of such a match.</summary>
    static bool IsPutTogether(GameModeType mode) => mode is GameModeType.casual or GameModeType.competitive or GameModeType.tournament;

    void Knock(string host, int port) => Knock(host, port, ticket, key);

    internal static void Knock(string host, int port, string ticket, PublicKey? key)
    {
        if (ticket == "")
            Network.JoinByName(Secret, host, port);
        else
            Network.Join(key, host, port, ticket);
    }

    /// <summary>By what is made of it a room without a lobby knows this player again.</summary>
    static string Secret
    {
        get
        {
            if (Preferences.GetSecret(secretKey) is { Length: > 0 } known)
                return known;
            var secret = System.Security.Cryptography.RandomNumberGenerator.GetHexString(32);
            Preferences.SetSecret(secretKey, secret);
            return secret;
        }
    }

    protected override void Created()
    {
        base.Created();
        Network.Connected += Enter;
        Network.Failed += Fail;
        Network.Ended += End;
        Network.HeardAgain += Wake;
        GameVars.OnGameOver += Decide;
    }

    protected override void Destroyed()
    {
        Network.Connected -= Enter;
        Network.Failed -= Fail;
        Network.Ended -= End;
        Network.HeardAgain -= Wake;
        GameVars.OnGameOver -= Decide;
        World.IsCatchingUp = false;
        base.Destroyed();
    }

    void Decide(GameVars.GameTeam _)
    {
        stage = Stage.Decided;
        World.IsCatchingUp = false; // how it has ended is news to him
        Forget();
    }

    /// <summary>Nobody comes back to a match that is over, or that he has left for good.</summary>
    void Forget()
    {
        ReconnectManager.DisableReconnect();
        ClientNetworkManagerNew.Instance.OrNull()?.Forgo(ticket);
    }

    /// <summary>A killed room says no good-bye. One that fills this machine's memory is left too, whatever it does that by.</summary>
    protected override void Step()
    {
        base.Step();
        if (GC.GetTotalMemory(false) - memoryBefore > mostMemory)
            GiveUp();
        NoticeSleep();
        if (Network.Silence <= longestSilence)
            return;
        AskForPong();
        if (isRevoked || Network.IsServerGone)
            GiveUp();
    }

    void GiveUp()
    {
        ReconnectManager.DisableReconnect();
        isRevoked = true;
        Network.Stop(atOnce: true);
        End(Ending.Closed);
    }

    /// <summary>The answer comes as soon as the line stands again. Until then the log tells that it doesn't.</summary>
    void AskForPong()
    {
        if (isAwaitingPong)
            return;
        isAwaitingPong = true;
        World.IsCatchingUp |= stage == Stage.Fights;
        Tell(nameof(GameRoom.getPong));
        After(GameVars.SERVER_PONG, () =>
        {
            if (isAwaitingPong)
                Log.Info("noServerPong");
        });
    }

    /// <summary>The lobby says that a room is over. What it has still to say itself is heard first.</summary>
    public void Revoke(IPEndPoint room) => isRevoked |= room.Equals(gameServerEndPoint);

    /// <summary>What happens in the room waits until its scene stands here too.</summary>
    void Enter(Packet answer)
    {
        gameServerEndPoint = Network.AddressOf(Player.Server);
        Log.Info($"[~] connected to server @ {gameServerEndPoint}");
        fastReconnectFlag = false;
        var scene = answer.Left > 0 ? answer.Read<string>() : "";
        // Whoever was called along, or comes back, hears only here what is at stake.
        if (answer.Left > 0 && (GameModeType)answer.Read<int>() is var mode && ticket != "" && !GameVars.spectateMode)
            WayToMatch.LastMode = GameVars.gameMode = IsPutTogether(mode) ? mode : GameModeType.custom;
        World.IsCatchingUp = isUnderWay = answer.Left > 0 && answer.Read<bool>();
        if (answer.Left > 0 && (GameVars.GameTeam)answer.Read<int>() is var team && !GameVars.spectateMode)
            GameVars.gameTeam = team;
        // The services know which versions play together; without them only like ones do.
        if (!Scenes.Names.Contains(scene) || ticket == "" && (answer.Left > 0 ? answer.Read<string>() : "") != GameVars.version)
        {
            Network.Stop(atOnce: true);
            Leave("room_other_version");
            return;
        }
        // The lobby remembers its own rooms.
        if (ticket == "" && !GameVars.spectateMode && gameServerEndPoint is { } room)
            ReconnectManager.EnabeReconnect(room);
        if (ClientNetworkManagerNew.Instance is { } client && client.StandsIn(scene))
            return; // it was awaited there
        if (ticket != "")
            WayToMatch.IsByAir = !isUnderWay && !GameVars.spectateMode; // whoever comes back to a fight is in the midst of it
        Network.IsPaused = true;
        Run(Load(scene));
    }

    /// <summary>He may have set out for another scene while the room answered.</summary>
    static IEnumerator<Wait> Load(string scene)
    {
        if (!LoadingScreenController.IsOver)
            yield return Wait.Until(() => LoadingScreenController.IsOver);
        Scenes.Load(scene, () => Network.IsPaused = false);
    }

    void Fail(string reason)
    {
        Log.Info($"[!] could not connect to server. error: {reason}");
        Leave(ClientNetworkManagerNew.Instance.OrNull()?.HasLost(ticket) == true ? MatchRoom.IsGone : "room_not_reached");
    }

    void End(Ending why)
    {
        Log.Info($"Tidal_OnDisconnectedFromServer, gameState: {GameVars.gameState}");
        if (why != Ending.Left)
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.GAMEDISCONNECTED);
        if (hasPaid && stage < Stage.Fights)
            getPayLeagueBack();
        if (fastReconnectFlag && gameServerEndPoint is { } room)
            Knock(room.Address.ToString(), room.Port);
        else if (ToldOf(why) is var told && told == Parting.Question)
            AskBack();
        else if (stage != Stage.Out)
            Leave(told);
    }

    /// <summary>Without his controls there is nothing yet to go back to.</summary>
    string ToldOf(Ending why) => why == Ending.Left ? "" : Parting.For(
        stage == Stage.Fights && InGameUtils.GetInGameGUI() is null ? Stage.Sits : stage,
        isRevoked ? Loss.Over : why == Ending.Closed ? Loss.Closed : Loss.Silence, GameVars.spectateMode);

    void Leave(string why)
    {
        Object.Destroy();
        // A new seat may wait for him already.
        ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.receivePlayerTournament(false);
        if (why != "")
            DisconnectedFromServer?.Invoke(why);
    }

    /// <summary>Drops the line without a word and comes back at once.</summary>
    public void fastReconnect()
    {
        Log.Info("fastReconnect");
        fastReconnectFlag = true;
        Network.Stop(atOnce: true);
    }
}
