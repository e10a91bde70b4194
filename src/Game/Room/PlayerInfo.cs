using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A seat in a match: who sits there, on which side, with which hero. The same in room, lobby and clients.</summary>
public sealed class PlayerInfo
{
    public int playerID;
    public Player networkPlayer = Player.None;
    public string facebookID = "";
    public bool isBot, isAdmin, isLockedIn, isInArena, is_leaver, tournamentPlayer, administrator, isTournament;
    public bool connected = true, reconnectFlag = true;
    public string heroName = "noname";
    public GameVars.GameTeam gameTeam;
    public GameVars.TypeOfHero heroType = GameVars.TypeOfHero.undefined;
    public int skin, gliderSkin, teamID = -1, masteryQuestsLevel;
    public string skinName = "default", battleEndTime = "", clanName = "", teamName = "", member_role = "", country = "", avatar_id = "";
    public GameVars.GameState heroState;
    public GameVars.LobbyAbility lobyAbbility = GameVars.LobbyAbility.none;
    public int currentTrophy = 1, currentAccountLevel = 1;
    public float balancePoints = 1, coefficient_battle1 = 1, coefficient_battle2 = 1, masteryCurrentPower;
    public Vector3 spawnPosition, spawnRotation;

    public PlayerInfo() { }
    public PlayerInfo(Player owner) => networkPlayer = owner;

    public bool IsAdmin => member_role == "admin";
    public bool IsVip => member_role == "vip";
    public bool IsVipOrAdmin => IsAdmin || IsVip;
    public bool IsTester => member_role == "tester";

    public override string ToString() =>
        $"{networkPlayer}, {gameTeam}, {heroName}, {heroType}_{skin}, {heroState}, {facebookID}, {playerID}, {isAdmin}, {tournamentPlayer}, {clanName}, "
        + $"{administrator}, {teamName}, {country}, {avatar_id}, BOT: {isBot}, isTournament: {isTournament}";
}
