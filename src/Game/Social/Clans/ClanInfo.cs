using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The page of a clan, as the services tell it.</summary>
public sealed class ClanInfo
{
    public string status = "", clanName = "", leader = "", descriptions = "";
    public int countNumbers, goldCup, silverCup, bronzeCup;
    public List<Member> users = [];

    public ClanMemberStatus OwnRole => RoleOf(status);
    public int Points => CupPoints.Of(goldCup, silverCup, bronzeCup);

    /// <summary>None for who is in no clan.</summary>
    public static ClanInfo? Read(string reply) => reply.Length > 2 && Json.Parse(reply) is { Count: > 0 } list
        ? Records.Read<ClanInfo>(list[0].ToString()) : null;

    static ClanMemberStatus RoleOf(string status) => Enum.TryParse<ClanMemberStatus>(status, out var role) ? role : ClanMemberStatus.member;

    public sealed class Member
    {
        public string name = "", status = "", avatar = "avatar_1";
        public int playerID, goldCup, silverCup, bronzeCup;
        public ClanMemberStatus Role => RoleOf(status);
        public int Points => CupPoints.Of(goldCup, silverCup, bronzeCup);
    }
}

/// <summary>The ranks in a clan, the highest first.</summary>
public enum ClanMemberStatus { owner, admin, vip, member }
