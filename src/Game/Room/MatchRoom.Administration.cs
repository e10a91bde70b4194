using Ruckus.Engine;

namespace Ruckus.Game;

// What the room's administrator may do, and what everybody may say. Only a custom room has one: the first who comes, then the next in the list.
public abstract partial class MatchRoom
{
    /// <summary>Lines that later ones still get to read, and how long each may be.</summary>
    const int mostLines = 50, longestLine = 200;

    readonly List<(string message, object[] values, GameVars.GameTeam? side)> said = [];
    readonly RateLimit mayTalk = new(count: 5, seconds: 5);

    /// <summary>Counted down for each bot that the administrator brings.</summary>
    protected int customBOTID { get; set; } = -1;

    /// <summary>A match that the lobby has made belongs to nobody in it.</summary>
    protected bool HasAdministrator => !tournament && !league && (Pass is null || GameMode is GameModeType.custom or GameModeType.twitch);

    /// <summary>The first of those who are still there has his say from now on.</summary>
    protected void ReplaceAdministrator(PlayerInfo gone)
    {
        if (People.FirstOrDefault(player => player.connected) is not { } next)
            return;
        (gone.isAdmin, next.isAdmin) = (false, true);
        View.Call(nameof(ClientRoomCommunicator.clientIsGameAdmin), next.networkPlayer);
    }

    protected static bool IsAdministrator(Caller caller) => SeatOf(caller) is { isAdmin: true };

    /// <summary>The player whom the administrator means by a place in the list.</summary>
    static PlayerInfo? At(int position) => position >= 0 && position < GameVars.playersList.Count ? GameVars.playersList[position] : null;

    /// <summary>Where this player stands by now: others may have come or gone since the administrator's press, or by his press before. -1 if he is gone himself.</summary>
    static int PlaceOf(int player) => GameVars.playersList.FindIndex(one => one.playerID == player);

    [Remote(From.Anyone)] public void kickPlayer(int _, int player, Caller caller) => kickPlayer(PlaceOf(player), caller);
    [Remote(From.Anyone)] public void swapTeamForPlayer(int _, int player, Caller caller) => swapTeamForPlayer(PlaceOf(player), caller);
    [Remote(From.Anyone)] public void swapPlayers(int _, int __, int first, int second, Caller caller) => swapPlayers(PlaceOf(first), PlaceOf(second), caller);

    [Remote(From.Anyone)]
    public void kickPlayer(int position, Caller caller)
    {
        if (!IsAdministrator(caller) || At(position) is not { } player)
            return;
        if (IsPerson(player))
        {
            player.reconnectFlag = false;
            kicked.Add(player.playerID);
            View.Call(nameof(ClientRoomCommunicator.youHaveBeenKicked), player.networkPlayer);
            Network.Close(player.networkPlayer);
        }
        else if (MayArrange(caller))
        {
            GameVars.playersList.Remove(player);
            TellList();
        }
    }

    [Remote(From.Anyone)]
    public void swapTeamForPlayer(int position, Caller caller)
    {
        const int most = 5;
        if (!MayArrange(caller) || At(position) is not { } player)
            return;
        if (player.gameTeam is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB))
            Log.Info("[~] something went wrong, player has no team?");
        else
        {
            var (from, to) = player.gameTeam == GameVars.GameTeam.TeamA ? ("A", "B") : ("B", "A");
            var isFree = (to == "A" ? PlayersInTeamA : PlayersInTeamB) < most;
            if (isFree)
            {
                player.gameTeam = OtherSide(player);
                GiveWay(player);
            }
            Log.Info(isFree ? $"[~] player swaped from team {from} to team {to}" : $"[~] no can do. team {to} is full");
        }
        TellList();
    }

    [Remote(From.Anyone)]
    public void swapPlayers(int first, int second, Caller caller)
    {
        if (!MayArrange(caller) || At(first) is not { } one || At(second) is not { } other || one.gameTeam == other.gameTeam)
            return; // one of them may have been moved since the press: both would be too many over there
        (one.gameTeam, other.gameTeam) = (OtherSide(one), OtherSide(other));
        GiveWay(one);
        GiveWay(other);
        (GameVars.playersList[first], GameVars.playersList[second]) = (other, one);
        TellList();
    }

    /// <summary>Players have a choice here. Elsewhere they bring their heroes, and nobody asks them again.</summary>
    protected virtual bool HasChoice => HasAdministrator && Pass is not null;

    /// <summary>Where heroes are chosen in the room, nobody keeps one that this side has already.</summary>
    protected void GiveWay(PlayerInfo player)
    {
        bool HasHis(PlayerInfo other) => other != player && other.gameTeam == player.gameTeam && other.heroType == player.heroType;

        if (HasChoice && GameVars.playersList.Exists(HasHis))
            (player.heroType, player.skin, player.isLockedIn) = (GameVars.TypeOfHero.undefined, 0, false); // and chooses anew
    }

    /// <summary>Once the heroes are chosen the sides stay as they are.</summary>
    protected virtual bool MayArrange(Caller caller) => IsAdministrator(caller) && !IsClosed;

    static GameVars.GameTeam OtherSide(PlayerInfo player) =>
        player.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;

    [Remote(From.Anyone)]
    public void setBOTs(bool on, Caller caller)
    {
        if (IsAdministrator(caller))
            terms.Set(nameof(GameVars.wBots), on);
    }

    [Remote(From.Anyone)]
    public void getCheats(bool minions, bool bots, bool bigBoss, bool bomber, bool npc, bool gold, bool superAttack, Caller caller)
    {
        if (!IsAdministrator(caller))
            return;
        Log.Info("getCheats");
        terms.Set(nameof(GameVars.wBots), bots);
        // Where accounts are known, the rest is for those to whom the services have given a role.
        if (Pass is not null && SeatOf(caller) is not { IsVipOrAdmin: true })
            return;
        terms.Set(nameof(GameVars.wMinions), minions).Set(nameof(GameVars.wBigBoss), bigBoss)
            .Set(nameof(GameVars.wBomber), bomber).Set(nameof(GameVars.wNPC), npc).Set(nameof(GameVars.wGold), gold)
            .Set(nameof(GameVars.wSuperAttack), superAttack);
    }

    [Remote(From.Anyone)]
    public void AddBotInTeam(GameVars.TypeOfHero hero, GameVars.GameTeam team, GameVars.LobbyAbility power, Caller caller)
    {
        if (!MayArrange(caller) || !Enum.IsDefined(hero) || !Enum.IsDefined(power))
            return;
        Log.Info($"AddBotInTeam: {hero} in {team}");
        var bot = NewBot(hero, team, power);
        if (IsFree(team))
        {
            GameVars.addPlayerToList(bot);
            GiveWay(bot);
        }
        else
            Log.Warning("No room for adding BOT!!!");
        TellList();
    }

    protected PlayerInfo NewBot(GameVars.TypeOfHero hero, GameVars.GameTeam team, GameVars.LobbyAbility power) =>
        BOTHelpers.CreatePlayerInfo(team, hero, 0, power, 0, NameOfBot(), customBOTID--, isBot: true);

    protected virtual string NameOfBot() => $"BOT {-customBOTID}";

    protected static bool IsFree(GameVars.GameTeam team) =>
        team is GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB && Placed(team) < GameVars.MAX_NUMBER_OF_PLAYERS / 2;

    [Remote(From.Anyone)]
    public void forceShutdownRoom(bool full, Caller caller)
    {
        if (IsAdministrator(caller))
            forceShutdownRoom(full);
    }

    // ---- chat

    [Remote(From.Anyone)]
    public void roomChat(int _, string nickname, string message, Caller caller)
    {
        if (SeatOf(caller) is { } seat && MayTalk(seat, ref message))
            Relay(nameof(ClientRoomCommunicator.roomChat), side: null, seat.playerID, seat.heroName, message);
    }

    [Remote(From.Anyone)]
    public void chooseHeroMessage(string message, GameVars.GameTeam _, Caller caller)
    {
        if (SeatOf(caller) is { } seat && MayTalk(seat, ref message))
            Relay(nameof(ClientRoomCommunicator.chooseHeroMessage), seat.gameTeam, $"{seat.heroName}: {message}", seat.gameTeam);
    }

    bool MayTalk(PlayerInfo player, ref string message)
    {
        message = RestrictParameters.Spoken(message, longestLine);
        if (message == "" || mayTalk.Allows(player))
            return message != "";
        View.Call(nameof(ClientRoomCommunicator.roomChat), player.networkPlayer, 0, "", LobbyChat.TooFast);
        return false;
    }

    /// <summary>To who says it too, and to those who come later.</summary>
    /// <param name="side">Nobody else is told; null for what is for all.</param>
    void Relay(string message, GameVars.GameTeam? side, params object[] values)
    {
        if (side is { } own)
            View.Call(message, PlayersOf(own), values);
        else
            View.Call(message, To.Others, values);
        said.Add((message, values, side));
        if (said.Count > mostLines)
            said.RemoveAt(0);
    }
}
