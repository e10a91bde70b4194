using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's groups on the social network.</summary>
public static class FacebookGroup
{
    public sealed record Group(string ID, string name);

    public static readonly List<Group> myGroups = [];

    public static void getMyGroups() => FBUtil.Network.Query("me/groups", response =>
        myGroups.AddRange(FBUtil.Read(response)["data"].Select(group => new Group(group["id"].Text, group["name"].Text))));

    public static bool ifIMember(string id) => myGroups.Any(group => group.ID == id);

    public static void joinGroup(string id)
    {
        if (!ifIMember(id))
            myGroups.Add(new(id, "unknown"));
    }
}
