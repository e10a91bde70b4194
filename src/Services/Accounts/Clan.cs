using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ruckus.Services;

/// <summary>A clan, stored as one text. Its name is its id, whatever the case.</summary>
public sealed class Clan
{
    static readonly JsonSerializerOptions form = new() { Converters = { new JsonStringEnumConverter() } };

    public const int MostMembers = 50, MostRequests = 50;

    /// <summary>As its founder wrote it.</summary>
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>The clan's group in a social network.</summary>
    public string Page { get; set; } = "";

    /// <summary>In the order in which they came.</summary>
    public List<Member> Members { get; set; } = [];

    /// <summary>Players who would like to join.</summary>
    public List<int> Asking { get; set; } = [];

    public Member? Of(int player) => Members.Find(member => member.Id == player);

    /// <summary>This player answers who would like to join.</summary>
    public bool IsOpenedBy(int player) => Of(player)?.Role.Admits() is true;

    /// <summary>By rank, then by time.</summary>
    public IEnumerable<Member> ByRank => Members.OrderBy(member => member.Role);

    public static string Key(string name) => Names.Key(name);
    public static Clan Read(string record) => JsonSerializer.Deserialize<Clan>(record, form)!;
    public string Write() => JsonSerializer.Serialize(this, form);
}

public sealed class Member
{
    public int Id { get; set; }
    public ClanMemberStatus Role { get; set; } = ClanMemberStatus.member;
    public DateTime Since { get; set; }
}
