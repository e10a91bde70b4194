namespace Ruckus.Game;

/// <summary>The document "quests": what is offered in which match, and when.</summary>
public sealed class Quests
{
    public List<QuestsPerLevel> allQuests = [];
}

public sealed class QuestsPerLevel
{
    public List<QuestGroup> quests = [];
}

/// <summary>What is offered together.</summary>
public sealed class QuestGroup
{
    /// <summary>How many seconds after the group before it this one takes its place.</summary>
    public int startFrom;

    public List<QuestSingle> quests = [];
}

public sealed class QuestSingle
{
    public string key = "";
    public int reward;

    /// <summary>The quest waits for what it needs; otherwise it is left out when that isn't there.</summary>
    public bool lateActiavtion;
}
