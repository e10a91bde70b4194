namespace Ruckus.Game;

/// <summary>Which regions there are for each version of the client. The first fitting entry counts.</summary>
public sealed class ServerList
{
    const string fallback = "fallback";

    public List<ServerBuild> servers = [];

    /// <summary>Where newer versions of the game are; empty where nobody says so.</summary>
    public string store_url = "";

    /// <summary>Regions of this version, or of all that have none of their own.</summary>
    public List<Region> GetRegionsForBuild(string build) =>
        (servers.Find(one => one.build == build) ?? servers.Find(one => one.build == fallback))?.regions ?? [];

    public Region? GetServerForRegion(string build, string region) => GetRegionsForBuild(build).Find(one => one.region == region);

    /// <summary>Where it was read, the regions are that name no other place.</summary>
    public void StandAt(Uri place)
    {
        foreach (var region in servers.SelectMany(build => build.regions))
        {
            region.base_url = region.base_url is "" ? $"{place}" : region.base_url;
            region.ip = region.ip.StartsWith(':') && !region.ip.StartsWith("::") ? place.Host + region.ip : region.ip;
        }
    }

    public string GetServerIPForRegion(string build, string region) => GetServerForRegion(build, region)?.ip ?? "";
}

public sealed class ServerBuild
{
    public string build = "";
    public List<Region> regions = [];
}

/// <summary>Where players of one part of the world meet.</summary>
public sealed class Region
{
    public string region = "";

    /// <summary>The region's lobby: a host, perhaps with a port; a port alone is one of the machine that gave the list.</summary>
    public string ip = "";
    public string base_url = "";

    /// <summary>By it the lobby proves itself; empty where the list tells none.</summary>
    public string key = "";
    public string status = "active", status_ios = "active", status_android = "active";
    public bool offline, unreachable;

    /// <summary>Milliseconds, as measured.</summary>
    public float ping;
}
