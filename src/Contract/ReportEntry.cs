using Ruckus.Engine;

namespace Ruckus;

/// <summary>What one player did in a match. Numbers are texts, as older programs send them.</summary>
public sealed class ReportEntry
{
    public required string playerID { get; set; } = "";
    public required string is_leaver { get; init; } = "";
    public required string facebookID { get; init; } = "";
    public required string name { get; init; } = "";
    public required string hero { get; init; } = "";
    public required string team { get; init; } = "";
    public required string lobbyPower { get; init; } = "";
    public required string battleEndTime { get; init; } = "";

    /// <summary>"win" or "lose"; anything else is a match that he has left.</summary>
    public required string status { get; init; } = "";
    public required string kills { get; init; } = "";
    public required string deaths { get; init; } = "";
    public required string assist { get; init; } = "";
    public required string minionKills { get; init; } = "";
    public required string clan { get; init; } = "";
    public required string teamName { get; init; } = "";
    public required string is_tournament { get; init; } = "";
    public string cupType { get; init; } = "bronzeCup";
    public required string damageRecieved { get; init; } = "";
    public required string hasKilledEachHero { get; init; } = "";
    public required string npcKills { get; init; } = "";

    /// <summary>A list of one object, with a number by each name; so are the other lists.</summary>
    public required Json NpcKillsList { get; init; } = new();
    public required string powerupReceived { get; init; } = "";
    public required Json PowerupUsedList { get; init; } = new();
    public required string plantsPlanted { get; init; } = "";
    public required Json PlantsPlantedList { get; init; } = new();
    public required string doubleKill { get; init; } = "";
    public required string tripleKill { get; init; } = "";
    public required Json muiltiKillList { get; init; } = new();
    public required string disabled { get; init; } = "";
    public required string damageDone { get; init; } = "";
    public required string healed { get; init; } = "";
    public string boughtElixirLobbyItem { get; init; } = "0";
    public required string boughtElixirItem { get; init; } = "";
    public required Json boughtElixirItemList { get; init; } = new();
    public required string spentElixir { get; init; } = "";
    public required string coinsCollected { get; init; } = "";
    public string landInPark { get; init; } = "0";
    public string landInGraveyard { get; init; } = "0";
    public required string towersKilled { get; init; } = "";
    public required string touchdowns { get; init; } = "";
    public required string flagsWon { get; init; } = "";
    public required string rescues { get; init; } = "";
    public required Json enemyHeroes { get; init; } = new();

    public int Player => ((Json)playerID).Int;
    public bool IsWon => status == "win";

    /// <summary>By choice, before the end.</summary>
    public bool HasLeft => ((Json)is_leaver).Bool;

    /// <summary>One of the counts above.</summary>
    public static int Count(string number) => (int)Math.Clamp(((Json)number).Double, 0, 1_000_000);
}
