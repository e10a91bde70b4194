using Ruckus.Engine;

namespace Ruckus.Game;

// Chat, who is there, and what friends and clans want.
partial class ClientNetworkManagerNew
{
    /// <summary>With the sender's id.</summary>
    public event Action<int, string>? OnPrivateMessageReceived;

    /// <summary>A line for everybody or for a clan: its tab, clan and text, and who says it.</summary>
    public event Action<string, string, string, int, string>? OnGlobalMessage;

    /// <summary>After a lost link all that was said meanwhile has been told.</summary>
    public event Action? OnLinesTold;

    /// <summary>The clan has changed; empty when the player is out of it.</summary>
    public event Action<string>? OnClanChanged;

    /// <summary>Something waits to be read.</summary>
    public event Action? OnNotificationsChanged;

    /// <summary>A request that the player has answered stands as it was, or is no more.</summary>
    public event Action? OnAnswerRefused;

    /// <summary>Lines of others' talk since the program began.</summary>
    public int LinesHeard { get; private set; }

    public PlayersOnlineManager Online { get; private set; } = null!;
    public FriendsManager Friends { get; private set; } = null!;

    public void SendPrivateChat(int receiver, string text) =>
        lobbyCommunicator.Tell(lobby => lobby.sendPrivateChat(AccountUserLoginData.Instance.Record.userID, receiver, text));

    public void GetOnlinePlayers() => lobbyCommunicator.GelAllOnlinePlayers();
    public void SendFriendRequestNotification(int sender, int receiver) => lobbyCommunicator.SendFriendRequestNotification(sender, receiver);
    public void SendFriendRemoveNotification(int sender, int receiver) => lobbyCommunicator.SendFriendRemoveNotification(sender, receiver);

    [Message(Sender.Server)]
    void globalChat(string tab, string clan, string line, int sender, string name)
    {
        Count(sender);
        if (GameVars.gameState != GameVars.GameState.InGame || tab == "Clan") // his clan means him too: he reads it after the match
            OnGlobalMessage?.Invoke(tab, clan, line, sender, name);
    }

    [Message(Sender.Server)]
    void receivePrivateChat(int sender, string text)
    {
        Count(sender);
        Duo.Hear(sender, text);
        OnPrivateMessageReceived?.Invoke(sender, text);
    }

    /// <param name="sender">What the lobby itself says is 0's, and isn't told again.</param>
    void Count(int sender) => LinesHeard += sender == 0 ? 0 : 1;

    [Message(Sender.Server)] void ToldLines() => OnLinesTold?.Invoke();

    // ---- who is there

    [Message(Sender.Server)] void PlayersOnline(bool _, LobbyPlayerInfo[] players) => Online.ReceivedOnlinePlayers(players);

    [Message(Sender.Server)]
    void receiveLobbyPlayersList(bool _, LobbyPlayerInfo[] players)
    {
        lobbyCommunicator.receiveLobbyPlayersListInLobby(players);
        Online.ReceivedOnlinePlayers(players);
    }

    /// <summary>Told to those who have a role.</summary>
    internal int PlayersInTown { get; private set; }

    [Message(Sender.Server)] void PlayersInLobby(int count) => PlayersInTown = count;

    [Message(Sender.Server)] void PlayerConnected(LobbyPlayerInfo player) => Online.ConectedPlayer(player);
    [Message(Sender.Server)] void PlayerDisconnected(LobbyPlayerInfo player) => Online.DisconectedPlayer(player);

    /// <summary>The lobby knows who is there. It may remember a ban that this program doesn't.</summary>
    [Message(Sender.Server)] void confirmationForPlayerOnlineStatus(int player, bool isOnline, bool isLoggedIn) => GetPlayersBanTime();

    // ---- requests and clans

    [Message(Sender.Server)]
    void newRequestAvailable()
    {
        Log.Info(nameof(newRequestAvailable));
        AccountUser.instance.OrNull()?.incrementUnreadRequests();
        ReadRequests();
    }

    /// <summary>Whoever has asked may think better of it, so nothing is counted here.</summary>
    void ReadRequests(Action? then = null) => PHPCommunicator.Read(new OpenRequests(), open =>
    {
        AccountUserLoginData.Instance.ParseFriendRequests(open);
        AccountUserLoginData.Instance.requestCount = AccountUserLoginData.Instance.InfoRequests.Count(one => one.requestID != "");
        OnNotificationsChanged?.Invoke();
        then?.Invoke();
    }, isQuiet: true);

    [Message(Sender.Server)]
    void newNotificationsAvailable()
    {
        AccountUserLoginData.Instance.notificationsCount++;
        AccountUser.instance.OrNull()?.incrementUnreadNotifications();
        if (At == Whereabouts.Town)
            SoundManager.PlayOneOf("ui_talk");
        OnNotificationsChanged?.Invoke();
    }

    [Message(Sender.Server)] void answerClanRequest(string clan) => Join(clan);
    [Message(Sender.Server)] void removePlayerFromClanRequest() => Join("");

    void Join(string clan)
    {
        var (before, now) = (AccountUserLoginData.Instance._clanID, clan is ClanInfo.None or "null" ? "" : clan);
        AccountUserLoginData.Instance._clanID = now;
        if (before == "" && now != "" && At == Whereabouts.Town)
            SoundManager.PlayOneOf("ui_welcome");
        GuiOrganize.instance.OrNull()?.MainMenu.AccountUserUI.Refresh();
        OnClanChanged?.Invoke(AccountUserLoginData.Instance._clanID);
    }

    [Message(Sender.Server)]
    void answerOnRequestResponse(int player)
    {
        Log.Info($"answerOnRequestResponse from player: {player}");
        if (player == 0)
        {
            Friends.readFriends();
            ReadRequests(() => OnAnswerRefused?.Invoke());
            MessageBox.Show(MessageBox.Type.Info, "", Localization.Localize("request_is_over"));
            return;
        }
        Friends.RemoveFromFriendListRequest(player);
        Friends.readFriends();
        OnNotificationsChanged?.Invoke();
    }

    [Message(Sender.Server)]
    void answerFriendRemoveNotification(int player)
    {
        Log.Info($"answerFriendRemoveNotification for player with ID: {player}");
        Friends.readFriends();
        ReadRequests();
    }

    /// <summary>Somebody would like to be a friend. His request is at the backend already, and read from there.</summary>
    [Message(Sender.Server)]
    void answerFriendRequestNotification(int player)
    {
        Log.Info($"answerFriendRequestNotification for player with ID: {player}");
        ReadRequests(() =>
        {
            if (RequestOf(player) is { } request)
                Ask(request);
        });
    }

    static InfoRequest? RequestOf(int player) =>
        AccountUserLoginData.Instance.InfoRequests.Find(one => one.toUserID == Own && one.userID == player && !one.IsForClan);

    void Ask(InfoRequest request) => Bell.Take(new()
    {
        From = Visitor.Friend, Title = Localization.Localize("friend_request_title"), IsQuestion = true, Sound = SoundType.FRIEND_RECIEVE_CALL,
        Text = AskFor(request.description), Now = () => AskFor(Online.FindPlayerByID(request.userID)?.heroName ?? request.description), // he may have another name by then
        Holds = () => RequestOf(request.userID) is not null, // it may have been answered in the post meanwhile
        Answered = yes =>
        {
            if (yes)
                AnswerRequest(request, true);
        },
    });

    static string AskFor(string name) =>
        $"{Localization.Localize("friend_request_text_1")} {name} {Localization.Localize("friend_request_text_2")}\n{Localization.Localize("friend_request_text_3")}";

    /// <summary>A friend who has been accepted needn't be asked any more, even before the list tells of him.</summary>
    internal void AnswerRequest(InfoRequest request, bool isYes)
    {
        if (isYes && request.request_type.Equals("friend_request", StringComparison.OrdinalIgnoreCase))
            FriendsManager.addSentFriendRequest(request.userID);
        AccountUserLoginData.Instance.requestCount = Math.Max(0, AccountUserLoginData.Instance.requestCount - 1);
        OnNotificationsChanged?.Invoke();
        answers.Enqueue((request.requestID, isYes));
        TellAnswers();
    }

    /// <summary>What was answered while there was no lobby to tell it to.</summary>
    readonly Queue<(string Request, bool IsYes)> answers = new();

    void TellAnswers()
    {
        while (lobbyCommunicator.Peer is { } lobby && answers.TryDequeue(out var answer))
            lobby.answerOnRequest(GameVars.PHP_TOKEN, Own, answer.Request, answer.IsYes);
    }
}
