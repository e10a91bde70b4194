using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A room's line to its lobby: documents and orders come over it. If it is lost the match goes on, and the room knocks again.</summary>
public sealed class RoomLobbyLink : Component
{
    /// <summary>Seconds until it knocks again, and without a word after which the lobby counts as gone.</summary>
    const double pause = 5;
    const float silence = 5;

    Link? link;
    double knockAt;
    SceneObject? counter;

    public required MatchRoom Room { get; init; }

    /// <summary>The lobby hears what is said.</summary>
    public bool IsHeard => link is { IsConnected: true };

    /// <summary>Says it if the lobby can hear it, and knows this room.</summary>
    public void Tell(Action<LinkPeer> message)
    {
        if (Room.Pass is not null)
            Say(message);
    }

    void Say(Action<LinkPeer> message)
    {
        if (IsHeard)
            message(link!.Peers[0]);
    }

    protected override void Step()
    {
        base.Step();
        if (link is null && Clock.Now >= knockAt)
            Knock();
    }

    protected override void Destroyed()
    {
        link?.Close();
        base.Destroyed();
    }

    void Knock()
    {
        var (host, port) = Link.Place(Room.Options.Lobby, Lobby.Port);
        Log.Info($"Lobby IP: {host}: {port}");
        link = Room.Pass switch
        {
            null => Link.Join(host, port),
            { } pass => Link.Join(PublicKey.From(pass.Lobby), host, port, "room", pass.Instance, pass.Key),
        };
        link.TimeOut = silence;
        link.Listen(this);
        counter = new SceneObject("_GetPlayerCountManager") { Survives = true };
        counter.Add(new GetPlayerCountManagerGameRoom { Link = link });
        counter.Add(new GetPlayerCountManagerServer { Link = link });
        link.Connected += _ => Introduce(link.Peers[0]);
        link.Failed += reason => Lose($"[!] Quayside failed to connect: {reason}");
        link.Ended += _ => Lose("[~] disconnected from lobby");
    }

    void Introduce(LinkPeer lobby)
    {
        Log.Info("[~] connected to lobby");
        if (GameVars.configVars is { Length: > 0 })
            Room.TellAgain(); // it is the same lobby, or its successor, and knows this room
        else if (Room.Pass is { } pass)
            lobby.InstanceReady(pass.Instance, Network.Port);
        lobby.loadConfigRequest(); // a successor may have another certificate
    }

    void Lose(string how)
    {
        Log.Info(how);
        counter?.Destroy();
        (link, knockAt) = (null, Clock.Now + pause);
    }

    // ---- documents

    [Message(Sender.Server)]
    void loadConfigResponse(string text, LinkPeer lobby)
    {
        if (Room.Pass is not null)
            Http.Trust(Json.Parse(text)["internal_certificate"].Text); // the lobby has proved that it is the operator's
        if (GameVars.configVars is { Length: > 0 })
            return;
        Log.Info($"loadConfigResponse\nloadAllJsons {Clock.Real:0.###}");
        GameVars.configVars = text;
        LoadVars.Apply("config", text, GameVars.initConfig);
        Network.Rate = MatchRoom.StreamRate;
        lobby.loadAllJsonsRequest();
    }

    [Message(Sender.Server)]
    void loadAllJsonsResponse(string text, LinkPeer lobby)
    {
        Log.Info($"loadAllJsonsResponse {Clock.Real:0.###}");
        GameVars.allJsons = text;
        if (text != "")
            Room.parseAllJsons(text);
        loadPassives();
        lobby.GetToken();
    }

    /// <summary>Where the bundle had no numbers.</summary>
    internal void loadVars() => Say(lobby =>
    {
        if (Room.Options.UsesTestVars)
            lobby.loadVarsRequestTest();
        else
            lobby.loadVarsRequest();
    });

    [Message(Sender.Server)] void loadVarsResponse(string text) => LoadVars.Apply("vars", text, GameVars.configVarsFromJSON);

    /// <summary>The room decides by the same ones that its players read of.</summary>
    void loadPassives()
    {
        Log.Info("send loadPassivesRequest");
        Say(lobby => lobby.loadPassivesRequest());
    }

    [Message(Sender.Server)]
    void loadPassivesResponse(string text)
    {
        GameVars.passivesVars = text;
        PassivesInfoUI.ReadPassiveString();
    }

    /// <summary>With it the room speaks to the backend. It is never logged.</summary>
    [Message(Sender.Server)]
    void ReceiveToken(string token)
    {
        GameVars.PHP_TOKEN = token;
        if (GameVars.allJsons is { Length: > 0 })
            Room.Prepare();
        else
            Room.LoadAllJsons(Room.Prepare);
    }

    // ---- what match it is

    [Message(Sender.Server)]
    void SetGameModeType(int people, GameModeType mode)
    {
        Log.Info($"SetGameModeType to: {mode}");
        (Room.GameMode, Room._realPlayerInRankedGame) = (mode, people);
        if (MatchRoom.number_of_players_connected == 0)
            Room.AwaitFirst(); // they are being called only now
    }

    [Message(Sender.Server)] void SetGameAsCustom() => Room.SetGameAsCustom();

    [Message(Sender.Server)]
    void setTournamentInfo(int room)
    {
        Room.GameMode = GameModeType.tournament;
        Room._casualTournamentRoomID ??= room;
    }

    [Message(Sender.Server)]
    void setTwitchRoom(int room, string streamer, string channel)
    {
        Room.GameMode = GameModeType.twitch;
        TwitchChannelInfo.SetTwitchChannelInfo(room, streamer, channel);
    }

    [Message(Sender.Server)]
    void SetNumberOfDuoPlayers(int teamA, int teamB)
    {
        Log.Info($"<DUO> - Team A: {teamA}");
        Log.Info($"<DUO> - Team B: {teamB}");
        (Room.PlayersCountDuoTeamA, Room.PlayersCountDuoTeamB) = (teamA, teamB);
    }

    [Message(Sender.Server)] void ReceiveBOTPlayers(bool _, LobbyPlayerInfo[] bots) => Room.ReceiveBOTPlayers(bots);
    [Message(Sender.Server)] void receiveLeagueStatus() => Room.league = true;
    [Message(Sender.Server)] void receiveTournamentStatus() => Room.tournament = true;

    [Message(Sender.Server)]
    void receiveTournamentRoomName(string room, string teamA, string teamB)
    {
        Log.Info($"room info: {room}, {teamA}, {teamB}");
        Room.Names = (room, teamA, teamB);
    }

    [Message(Sender.Server)] void lockedServerInstance(bool _) { }
    [Message(Sender.Server)] void receiveSpectatorInfo() { }
    [Message(Sender.Server)] void forceShutdownRoom(bool withReport) => Room.forceShutdownRoom(withReport);
    [Message(Sender.Server)] void SeatGivenUp(int player, int number) => Room.TakeBack(player, number);
}
