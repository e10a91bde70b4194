using System.Globalization;
using System.Net;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

// Two friends who play together.
partial class ClientNetworkManagerNew
{
    /// <summary>What the other one plays, in nine texts.</summary>
    public Action<string[]>? OnExtraInfoReceived;

    public FriendInvitedHolder Duo { get; private set; } = null!;

    /// <summary>The player is asked whether he comes along.</summary>
    Doorbell.Ring? invitation;
    string caller = "";

    /// <summary>Both fly as soon as the lobby says so.</summary>
    public void SendRanekedGameRequestWithFriend(GameModeType mode, GameFriend friend)
    {
        Log.Info(nameof(SendRanekedGameRequestWithFriend));
        lobbyCommunicator.SendRankedGameRequestWithFriend(defaultRoomType, mode, friend);
    }

    /// <summary>A pair's match begins when both are ready.</summary>
    public void SetReady(bool isReady) => lobbyCommunicator.Tell(lobby => lobby.ReadyForMatch(isReady));

    public void RequestPlayerToPlay(int friend) => lobbyCommunicator.RequestPlayerToPlay(friend);
    public void CancelFriendMatchByOwner() => lobbyCommunicator.CancelFriendMatchByOwner();
    public void CancelFriendMatchByFriend() => lobbyCommunicator.CancelFriendMatchByFriend();

    public void setSuggestionAvailableStatus(int player, bool isAvailable) => lobbyCommunicator.setSuggestionAvailableStatus(player, isAvailable);

    /// <summary>Tells the other one about the own hero.</summary>
    public void SendExtraInfoForDuo()
    {
        Log.Info(nameof(SendExtraInfoForDuo));
        if (Duo.GetPairedFriend is { } partner)
            sendExtraInfoForDuo(partner.playerID);
    }

    public void sendExtraInfoForDuo(int receiver)
    {
        var account = AccountUserLoginData.Instance;
        var hero = Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var known) ? known : GameVars.TypeOfHero.grandma;
        int[] numbers =
        [
            PrefManager.GetSelectedSkin(hero), account.account_level, account.item_points.GetTotalItemPointValue(hero),
            account.Record.master_quests.GetHeroData(hero)?.data.currentLevel ?? 0,
            (int)CardsParamsCalculator.GetHeroGearScore(hero, true), CardsParamsCalculator.GetEquippedSum(hero),
        ];
        SendExtraInfo(receiver,
            [$"{account.Record.userID}", $"{hero}", .. numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)),
                $"{QuickPlayBanner.GetCurrentState}"]);
    }

    /// <summary>Comes back as it would reach a friend.</summary>
    public void TestSendExtraInfo2param() => sendExtraInfoForDuo(GameVars.playerID);

    public void SendExtraInfo(int receiver, string[] info)
    {
        Log.Info($"{nameof(SendExtraInfo)} to {receiver}");
        lobbyCommunicator.Tell(lobby => lobby.ReceiveExtraInfo(receiver, info));
    }

    [Message(Sender.Server)]
    void ReceiveExtraInfo(string[] info, bool _)
    {
        Duo.Hear(info);
        OnExtraInfoReceived?.Invoke(info);
    }

    [Message(Sender.Server)]
    void SendPlayerMatchRequest(LobbyPlayerInfo friend, bool _)
    {
        Log.Info(nameof(SendPlayerMatchRequest));
        if (Doorbell.For(Visitor.Pair, At) == Doorbell.Door.Busy)
        {
            lobbyCommunicator.SendAnswerOnFriendPlayRequest(false);
            return;
        }
        var canPlay = PlayerHeroList.CanPlay(HeroShopPanel.Chosen);
        Bell.End(invitation);
        caller = friend.heroName;
        invitation = Bell.Take(new()
        {
            From = Visitor.Pair, Title = Localization.Localize("incoming_invite_title"), IsQuestion = canPlay, Sound = SoundType.TEAM_BATTLE_RECIEVE_CALL,
            Text = canPlay ? $"{Localization.Localize("incoming_invite_text_1")} {friend.heroName} {Localization.Localize("incoming_invite_text_2")}"
                : Localization.Localize("hero_unavailable"),
            Answered = yes =>
            {
                var comes = yes && canPlay;
                lobbyCommunicator.SendAnswerOnFriendPlayRequest(comes);
                if (comes && lobbyCommunicator.Peer is null)
                    Bell.Tell("pair_lost"); // nobody has heard him
                else if (comes)
                    sendExtraInfoForDuo(friend.playerID);
                SetEvent(comes ? DUOACCEPTED : DUOREFUSED, $"{friend.playerID}");
            },
        });
    }

    /// <param name="players">Both, or one alone: then the other has refused.</param>
    [Message(Sender.Server)]
    void OnPlayerAnsweredOnFriendsGameRequest(LobbyPlayerInfo[] players, LobbyPlayerInfo owner, bool _)
    {
        if (owner.playerID == Own)
            Duo.OnFriendResponseAsOwner(players.Length > 1);
        else
        {
            Bell.End(invitation); // both have called each other
            Duo.OnFriendResponseAsFriend(owner);
        }
    }

    [Message(Sender.Server)]
    void FriendIsAlredyInGame()
    {
        Bell.Tell("friend_in_game_text", "friend_in_game_title");
        lobbyCommunicator.SendAnswerOnFriendPlayRequest(false);
    }

    [Message(Sender.Server)]
    void CancelFriendMatchByOwnerToAll()
    {
        Log.Info(nameof(CancelFriendMatchByOwnerToAll));
        Bell.End(invitation); // the other one doesn't wait any more
    }

    /// <summary>The other one doesn't search any more, while this player's arena was still on its way: he turns back there.</summary>
    [Message(Sender.Server)]
    void CancelMatchMakingByFriend(bool _)
    {
        if (afterLoadLevelCommand is TurnBack command)
            command.Why = "duo_match_canceled_message";
        if (!loadingLevel)
            changeLobbyPlayerStatus(Status.Pregame);
    }

    /// <summary>Nobody has to fly alone: he turns back too, and reads at home why.</summary>
    [Message(Sender.Server)]
    void FriendTurnedBack(IPEndPoint room)
    {
        if (!IsWaitingInArena && !room.Equals(ClientRoomCommunicator.Instance.OrNull()?.gameServerEndPoint))
            return; // he has left already
        toTell = "duo_match_canceled_message";
        GameManager.Instance.OrNull()?.HomeButton();
    }

    /// <summary>The lobby looks for the match of both. Whoever comes into the arena, or back to it, and isn't looked for any more reads that at once.</summary>
    sealed class TurnBack(ClientNetworkManagerNew client) : ICommand
    {
        /// <summary>It may have been his own line, or the lobby: his friend is blamed only if the lobby says so.</summary>
        public string Why { get; set; } = "search_ended";

        public void Execute()
        {
            if (!client.Standing.isAwaited && !Network.IsConnected)
                client.LeaveArena(Why);
        }
    }

    /// <summary>What is at stake in the match that the other one searches.</summary>
    GameModeType modeOfPair = GameModeType.competitive;

    [Message(Sender.Server)] void FriendSearchesFor(GameModeType mode) => modeOfPair = mode;

    [Message(Sender.Server)]
    void OnFriendStartSearchingGame(bool started)
    {
        if (!Duo.IsPlayerInFriendGameMode || loadingLevel)
            return;
        GameVars.gameMode = modeOfPair;
        Duo.StartSearchingGame(started);
        loadLevel(new TurnBack(this));
    }

    [Message(Sender.Server)]
    void CancelNotAllFriendsMadeIt()
    {
        Log.Info(nameof(CancelNotAllFriendsMadeIt));
        if (!IsWaitingInArena)
        {
            CancelMatchMakingByFriend(true);
            return;
        }
        afterLoadLevelCommand = null; // there is nothing left to search for
        WaitForPlayersUI.Shown?.ClearMessage();
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("duo_match_canceled_title"), Localization.Localize("duo_match_canceled_message"),
            _ => LoadPreGame());
    }
}
