namespace Ruckus;

/// <summary>The page of the player's own clan, or with its name alone that of another one. Nothing for who is in none.</summary>
public sealed class ReadClan : IRead<List<ClanInfo>?>
{
    public const string Name = "clan";
    public string Request => Name;
    public int? userID { get; init; }
    public string? clanName { get; init; }
}

/// <summary>The page of any clan.</summary>
public sealed class SeeClan : IRead<List<ClanInfo>>
{
    public const string Name = "clan/review";
    public string Request => Name;
    public required string clanName { get; init; }
}

/// <summary>The best clans, or those with this in their names.</summary>
public sealed class RankedClans : IRead<List<RankedClan>>
{
    public const string Name = "clan/leaderboard";
    public string Request => Name;

    /// <summary>"global".</summary>
    public required string type { get; init; }
    public string? clanName { get; init; }
}

public sealed class FoundClan : IAsk<List<FoundedClan>>
{
    public const string Name = "clan/create";
    public string Request => Name;
    public required string clanName { get; init; }
}

public sealed class DescribeClan : IAsk<Nothing>
{
    public const string Name = "clan/change-info";
    public string Request => Name;
    public required string clanName { get; init; }
    public required string newDescription { get; init; }
}

/// <summary>The ranks in a clan, the highest first. The names are those of requests, and of stored clans.</summary>
public enum ClanMemberStatus { owner, admin, vip, member }

/// <summary>What a rank may do for the clan, each by itself. All else may every member, or the owner alone.</summary>
public static class ClanRights
{
    /// <summary>Answers who would like to join.</summary>
    public static bool Admits(this ClanMemberStatus rank) => rank <= ClanMemberStatus.admin;

    /// <summary>Writes what the clan says of itself.</summary>
    public static bool Describes(this ClanMemberStatus rank) => rank <= ClanMemberStatus.admin;

    /// <summary>Takes the other one out, or gives him another rank below its own.</summary>
    public static bool Leads(this ClanMemberStatus rank, ClanMemberStatus other) => rank <= ClanMemberStatus.admin && rank < other;
}

/// <summary>The page of a clan.</summary>
public sealed class ClanInfo
{
    /// <summary>What the player's record names who is in no clan.</summary>
    public const string None = "no_clan";

    /// <summary>The role of whoever reads it; empty for strangers.</summary>
    public string status = "";
    public string clanName = "", leader = "", descriptions = "";
    public int countNumbers, goldCup, silverCup, bronzeCup;
    public List<Member> users = [];

    public ClanMemberStatus OwnRole => RoleOf(status);
    public int Points => CupPoints.Of(goldCup, silverCup, bronzeCup);

    static ClanMemberStatus RoleOf(string status) => Enum.TryParse<ClanMemberStatus>(status, out var role) ? role : ClanMemberStatus.member;

    public sealed class Member
    {
        public string name = "", status = "", avatar = "avatar_1";
        public int playerID, goldCup, silverCup, bronzeCup;
        public ClanMemberStatus Role => RoleOf(status);
        public int Points => CupPoints.Of(goldCup, silverCup, bronzeCup);
    }
}

public sealed record RankedClan
{
    public string name { get; init; } = "";
    public int goldCup { get; init; }
    public int silverCup { get; init; }
    public int bronzeCup { get; init; }
    public string clanID { get; init; } = "";
    public int countMembers { get; init; }
}

public sealed class FoundedClan
{
    public bool success { get; init; }
    public string clanName { get; init; } = "";

    /// <summary>The key of a text that says why not.</summary>
    public string message { get; init; } = "";
}
