using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far the player is with each achievement.</summary>
public sealed class AchievementList
{
    public List<AchievementDataClass> achievements = [];

    /// <summary>As the services told it last; without them, what there is to do at all.</summary>
    public static AchievementList Read() => AccountUserLoginData.IfAny?.achievementJson is { Length: > 2 } told ? Read(told)
        : AccountUserLoginData.IsOffline ? Read(Untouched()) : new();

    public static AchievementList Read(string text)
    {
        var list = text.Length > 2 ? Records.Read<AchievementList>(text) : new();
        list.achievements.ForEach(entry => entry.InitializeData());
        return list;
    }

    static string Untouched()
    {
        var rule = Json.Parse(Resources.Text("economy") ?? "{}")["achievements"];
        return new Json { ["achievements"] = Json.Array([.. rule["list"].Keys.Select(name => new Json
        {
            ["achievemnt_id"] = name, ["max_stars"] = rule["list"][name].Count, ["current_max_progress"] = rule["list"][name],
            ["rewardHard"] = rule["rewardHard"], ["rewardXP"] = rule["rewardXP"], ["claimed"] = Json.Array([.. rule["list"][name].Select(_ => (Json)false)]),
        })]) }.ToString();
    }

    /// <summary>Levels claimed of what a definition describes.</summary>
    public int StarsOf(AchievementDefinition definition) => Find(definition)?.current_stars ?? 0;

    public AchievementDataClass? Find(AchievementDefinition definition) => achievements.FindLast(entry => entry.achievemnt_id == definition.group_ID);
}

/// <summary>One achievement, with up to five levels.</summary>
public sealed class AchievementDataClass
{
    public string reward_id = "", achievemnt_id = "";
    public int max_stars, current_stars, current_progress;
    public int[] current_max_progress = [], rewardHard = [], rewardXP = [];
    public bool[] claimed = [];

    /// <summary>What the level takes that is being worked on.</summary>
    public int MaxProgress { get; private set; }

    /// <summary>The first level whose reward hasn't been taken.</summary>
    public int ClaimedID { get; private set; }

    public int CurretRewardHard { get; private set; }
    public int CurrentRewardXP { get; private set; }

    /// <summary>May be above what this level takes, as it counts for the next ones too; never above the last.</summary>
    public int ShownProgress => Math.Min(current_progress, current_max_progress.LastOrDefault());

    public bool IsCompleted => ClaimedID >= max_stars;

    public void InitializeData()
    {
        if (max_stars < 1)
            return;
        MaxProgress = Math.Max(1, current_max_progress[Math.Min(current_stars, max_stars - 1)]);
        var open = Array.IndexOf(claimed, false);
        ClaimedID = current_stars == 0 ? 0 : open < 0 ? max_stars : open;
        if (IsCompleted)
            return;
        CurretRewardHard = rewardHard[ClaimedID];
        CurrentRewardXP = rewardXP[ClaimedID];
    }

    public bool HasClaim() => current_stars < max_stars && ClaimedID <= current_stars && current_progress >= MaxProgress;

    /// <summary>The level's reward has been taken.</summary>
    public void Claim()
    {
        if (current_stars < max_stars)
        {
            current_stars++;
            claimed[ClaimedID] = true;
        }
        InitializeData();
    }
}
