using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What can be achieved at all, as it ships with the game. How far somebody is stands in his own list.</summary>
public static class AchievementsManager
{
    public static List<AchievementDefinition> ReadAchievements() =>
        Records.Read<List<AchievementDefinition>>(Json.Parse(Resources.Text("AchievementsList") ?? "{}")["Achievements"]["achievements"]);
}

/// <summary>An achievement whose name and levels' descriptions are keys of texts.</summary>
public sealed class AchievementDefinition
{
    public string group_ID = "", name = "";
    public List<Level> subgroupAchievements = [];

    public sealed class Level
    {
        public string descriptions = "";
    }
}
