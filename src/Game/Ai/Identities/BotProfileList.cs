using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a bot goes by.</summary>
public sealed record BotProfile
{
    public string? nickname, country, avatar;
}

/// <summary>The names of one kind of match.</summary>
public sealed class ModeRegion
{
    public string mode = "";
    public List<BotProfile> bot_profile_list = [];
}

public sealed class BOTRegion
{
    public string region = "";
    public List<ModeRegion> modes = [];
}

/// <summary>The names that bots may take, by region and kind of match.</summary>
public sealed class BotProfileList
{
    static List<BotProfile>? last;

    public List<BOTRegion> regions = [];

    /// <summary>A region without names of its own takes those of the first, and so does a kind of match; a document that can't be had, those found last.</summary>
    public static List<BotProfile>? GetBotProfiles(string region, string mode, string resource)
    {
        if (Resources.Text(resource) is not { } text)
            return last;
        var regions = Records.Read<BotProfileList>(text).regions;
        var modes = (regions.Find(entry => entry.region == region) ?? regions.FirstOrDefault())?.modes ?? [];
        return (modes.Find(entry => entry.mode == mode) ?? modes.FirstOrDefault()) is { } found ? last = found.bot_profile_list : null;
    }
}
