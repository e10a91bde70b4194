/*
 * Holds the state of one seat in plain fields that other code reads and sets directly, and carries
 * it over the network. Write puts 32 values into a packet and Read takes them out in the same
 * sequence into a new object. No names go along with the values, so the two methods have to be
 * changed together, and both ends of a connection need the same version of them. Fields that
 * aren't written keep their initial values on the receiving side.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A seat in a match: who sits there, on which side, with which hero. The same in room, lobby and clients.</summary>
public sealed class PlayerInfo
{
    public int playerID;
    public Player networkPlayer = Player.None;
    public string facebookID = "";
    /// <summary>
    /// Of these, isInArena and is_leaver aren't part of the packet, so Read leaves them false
    /// whatever the sender had.
    /// </summary>
    public bool isBot, isAdmin, isLockedIn, isInArena, is_leaver, tournamentPlayer, administrator, isTournament;
    public bool connected = true, reconnectFlag = true;
    public string heroName = "noname";
    public GameVars.GameTeam gameTeam;
    /// <summary>
    /// TidalHeroPool makes no copy ahead for a player who still has undefined here.
    /// </summary>
    public GameVars.TypeOfHero heroType = GameVars.TypeOfHero.undefined;
    /// <summary>
    /// RoomPanels compares teamID only when it is above 0. At -1 or 0 it goes by gameTeam instead.
    /// </summary>
    public int skin, gliderSkin, teamID = -1, masteryQuestsLevel;
    public string skinName = "default", battleEndTime = "", clanName = "", teamName = "", member_role = "", country = "", avatar_id = "";
    /// <summary>
    /// Not sent either: after Read it has the enum's zero value until something on the receiving
    /// side sets it.
    /// </summary>
    public GameVars.GameState heroState;
    public GameVars.LobbyAbility lobyAbbility = GameVars.LobbyAbility.none;
    public int currentTrophy = 1, currentAccountLevel = 1;
    public float coefficient_battle1 = 1, coefficient_battle2 = 1, masteryCurrentPower;

    /// <summary>What he has won lately; 0 when nobody knows.</summary>
    public float balancePoints;
    /// <summary>
    /// Both stay local to the side that sets them, as Write skips them; after Read they are zero
    /// vectors.
    /// </summary>
    public Vector3 spawnPosition, spawnRotation;

    public PlayerInfo() { }
    public PlayerInfo(Player owner) => networkPlayer = owner;

    /// <summary>
    /// Goes by the exact, case-sensitive text of member_role, not by the field isAdmin, which
    /// RoomPanels looks at. A player can have one without the other.
    /// </summary>
    public bool IsAdmin => member_role == "admin";
    public bool IsVip => member_role == "vip";
    public bool IsVipOrAdmin => IsAdmin || IsVip;
    public bool IsTester => member_role == "tester";

    public override string ToString() =>
        $"{networkPlayer}, {gameTeam}, {heroName}, {heroType}_{skin}, {heroState}, {facebookID}, {playerID}, {isAdmin}, {tournamentPlayer}, {clanName}, "
        + $"{administrator}, {teamName}, {country}, {avatar_id}, BOT: {isBot}, isTournament: {isTournament}";

    /// <summary>
    /// A new field needs a line here and one at the same place in Read. Where neighbours differ in
    /// type, as skin and skinName do, a swap on one side alone makes Read take a number's bytes for
    /// text, and what follows can be misread as well.
    /// </summary>
    public static void Write(Packet packet, PlayerInfo player)
    {
        packet.Write(player.networkPlayer);
        packet.Write(player.gameTeam);
        packet.Write(player.heroName);
        packet.Write(player.facebookID);
        packet.Write(player.heroType);
        packet.Write(player.skin);
        packet.Write(player.skinName);
        packet.Write(player.gliderSkin);
        packet.Write(player.isLockedIn);
        packet.Write(player.lobyAbbility);
        packet.Write(player.connected);
        packet.Write(player.isBot);
        packet.Write(player.battleEndTime);
        packet.Write(player.playerID);
        packet.Write(player.isAdmin);
        packet.Write(player.reconnectFlag);
        packet.Write(player.tournamentPlayer);
        packet.Write(player.clanName);
        packet.Write(player.administrator);
        packet.Write(player.teamName);
        // It follows teamName, and both are strings. If they were swapped on one side only,
        // nothing would fail, but the team's name would end up in member_role, which IsAdmin,
        // IsVip and IsTester read.
        packet.Write(player.member_role);
        packet.Write(player.teamID);
        packet.Write(player.country);
        packet.Write(player.avatar_id);
        // This and the next value are both int, so a swap on one side would just exchange trophies
        // and level without an error. The same holds for the two coefficients below.
        packet.Write(player.currentTrophy);
        packet.Write(player.currentAccountLevel);
        packet.Write(player.balancePoints);
        packet.Write(player.coefficient_battle1);
        packet.Write(player.coefficient_battle2);
        packet.Write(player.masteryQuestsLevel);
        packet.Write(player.masteryCurrentPower);
        packet.Write(player.isTournament);
    }

    /// <summary>Initialisers run in the order they are written, which is the order on the wire.</summary>
    public static PlayerInfo Read(Packet packet) => new()
    {
        networkPlayer = packet.Read<Player>(),
        gameTeam = packet.Read<GameVars.GameTeam>(),
        heroName = packet.Read<string>(),
        facebookID = packet.Read<string>(),
        heroType = packet.Read<GameVars.TypeOfHero>(),
        skin = packet.Read<int>(),
        skinName = packet.Read<string>(),
        gliderSkin = packet.Read<int>(),
        isLockedIn = packet.Read<bool>(),
        lobyAbbility = packet.Read<GameVars.LobbyAbility>(),
        connected = packet.Read<bool>(),
        isBot = packet.Read<bool>(),
        battleEndTime = packet.Read<string>(),
        playerID = packet.Read<int>(),
        isAdmin = packet.Read<bool>(),
        reconnectFlag = packet.Read<bool>(),
        tournamentPlayer = packet.Read<bool>(),
        clanName = packet.Read<string>(),
        administrator = packet.Read<bool>(),
        teamName = packet.Read<string>(),
        member_role = packet.Read<string>(),
        teamID = packet.Read<int>(),
        country = packet.Read<string>(),
        avatar_id = packet.Read<string>(),
        currentTrophy = packet.Read<int>(),
        currentAccountLevel = packet.Read<int>(),
        balancePoints = packet.Read<float>(),
        coefficient_battle1 = packet.Read<float>(),
        coefficient_battle2 = packet.Read<float>(),
        masteryQuestsLevel = packet.Read<int>(),
        masteryCurrentPower = packet.Read<float>(),
        isTournament = packet.Read<bool>(),
    };
}
