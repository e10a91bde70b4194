using Ruckus.Engine;

namespace Ruckus.Game;

// What the player asks of the room.
public sealed partial class ClientRoomCommunicator
{
    /// <summary>A hero is asked for, and the room hasn't answered; the hero is locked in.</summary>
    bool playerSelectingHero, playerLockedIn;

    static PlayerInfo? Own => GameVars.playerInfo;

    void Tell(string handler, params object?[] values) => Call(handler, To.Server, values);

    /// <summary>The player's own record goes with most calls. The room knows him without it.</summary>
    PlayerInfo Me => Own ?? wish;

    // ---- hero, power and glider

    public void sendSelecHeroRequest(GameVars.TypeOfHero hero, int skin)
    {
        if (playerSelectingHero || playerLockedIn)
        {
            if (hero == GameVars.gameHero)
                heroSelected(hero, Me.skin);
            Log.Info("[!] no can do, already selected a hero or locked-in.");
            return;
        }
        playerSelectingHero = true;
        Tell(nameof(GameRoom.selectHeroRequest), Me, hero, skin);
    }

    public void changeLobbyPower(GameVars.LobbyAbility power)
    {
        PrefManager.SetSelectedLobbyPower(power);
        Tell(nameof(GameRoom.changeLobbyPowerRPC), Me, power);
    }

    public void changeGlider(int glider)
    {
        PrefManager.SetSelectedGliderID(glider);
        Tell(nameof(GameRoom.changeGliderRPC), Me, glider);
    }

    /// <summary>Says that the hero is chosen for good. Nothing without a hero or a power.</summary>
    public void lockInHero()
    {
        if (playerLockedIn || GameVars.gameHero == GameVars.TypeOfHero.undefined || Me.lobyAbbility == GameVars.LobbyAbility.none)
            return;
        playerLockedIn = true;
        Tell(nameof(GameRoom.lockIn), Network.Me.Id);
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.LOCKHERO, [$"{GameVars.gameHero}", $"{Me.currentAccountLevel}", $"{Me.currentTrophy}"]);
    }

    // ---- for the room's administrator, by places in the list

    public void callChangeTeam(int player) => Tell(nameof(GameRoom.swapTeamForPlayer), player, IdAt(player));
    public void swapPlayerTeam(int first, int second) => Tell(nameof(GameRoom.swapPlayers), first, second, IdAt(first), IdAt(second));
    public void kickPlayerFromRoom(int player) => Tell(nameof(GameRoom.kickPlayer), player, IdAt(player));
    static int IdAt(int position) => GameVars.playersList.ElementAtOrDefault(position)?.playerID ?? 0;
    public void setGameWithBots(bool withBots) => Tell(nameof(GameRoom.setBOTs), withBots);

    public void AddBotInTeam(GameVars.TypeOfHero hero, GameVars.GameTeam team, GameVars.LobbyAbility power)
    {
        terms.Set(nameof(GameVars.wBots), false); // as long as he is in this room
        Tell(nameof(GameRoom.AddBotInTeam), hero, team, power);
    }

    /// <summary>Bots come with all that they are, and the match begins.</summary>
    public void AddBotsToCustomGame(PlayerInfo[] bots)
    {
        Tell(nameof(GameRoom.SetGameAsCustom));
        Tell(nameof(GameRoom.AddBotsToCustomGame), true, bots);
    }

    /// <summary>The match has what this program has switched on.</summary>
    public void sendCheats() => Tell(nameof(GameRoom.getCheats),
        GameVars.wMinions, GameVars.wBots, GameVars.wBigBoss, GameVars.wBomber, GameVars.wNPC, GameVars.wGold, GameVars.wSuperAttack);

    /// <summary>Begins, with so many players.</summary>
    public void forceNumberOfPlayers(int count)
    {
        if (gameServerEndPoint is { } room)
            ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.Tell(lobby => lobby.setMaxNumberOfPlayers(room, count));
        Tell(nameof(GameRoom.setMaxNumberOfPlayers), count);
    }

    /// <summary>For a streamer: his audience may wish no more.</summary>
    public void EndAudience() => Tell(nameof(GameRoom.EndAudience));

    // ---- words

    public void sendRoomChat(string message) => Tell(nameof(GameRoom.roomChat), GameVars.playerID, GameVars.heroName, message);

    /// <summary>For the own team, while heroes are chosen.</summary>
    public void sendChooseHeroMessage(string message) => Tell(nameof(GameRoom.chooseHeroMessage), message, GameVars.gameTeam);

    // ---- leaving

    /// <summary>The entry for a league match that never began is paid back. The account says whether there was one.</summary>
    static void getPayLeagueBack() => PHPCommunicator.Send(new GetLeagueEntryBack(), reply =>
    {
        Log.Info($"getPayLeagueBack: {reply}");
        if (reply.StartsWith('[') && Json.Parse(reply)[0] is var answer && answer["success"].Bool && AccountUserLoginData.IfAny is { } account)
            account.hard = answer["hardCurrency"].Int;
    });

    /// <summary>Leaves by choice: the seat is given up, and the room ends the connection. Who is still on his way there only turns back.</summary>
    public static void LeaveForGood()
    {
        if (Instance.OrNull() is not { } room)
            return;
        if (room.gameServerEndPoint is null)
        {
            room.Leave("");
            return;
        }
        if (!NetworkUtils.IsClient || GameVars.spectateMode)
            return;
        room.Forget();
        room.Tell(nameof(GameRoom.PlayerLeavesRoom), room.Me);
    }

    /// <summary>Another match calls. The old one needn't tell him anything any more.</summary>
    public void MakeWay()
    {
        LeaveForGood();
        Network.Stop();
        Leave("");
    }
}
