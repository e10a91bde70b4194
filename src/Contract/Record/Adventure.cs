namespace Ruckus;

/// <summary>The road that battles lead along. The services alone know which quests are done and what is still to be handed out.</summary>
public sealed class Adventure
{
    public int id = 1;
    public AdventureQuest[] quests = [];
    public Awards Awards = new();

    /// <summary>The account as it will be once the completed quest's experience is handed out.</summary>
    public XpData checkAccountLevel = new();
}

public sealed class AdventureQuest
{
    public int quest_id;

    /// <summary>1 where a chapter begins; 1 where its own chest waits in place of the usual one.</summary>
    public int chapter, checkpoint;
    public int narrator, progress, progress_max;

    /// <summary>A <see cref="RoadStatus"/>.</summary>
    public string status = "";

    /// <summary>What hasn't been handed out.</summary>
    public Quest_Rewards[] quest_rewards = [];
}

public sealed class Quest_Rewards
{
    /// <summary>"currency" with its name as subtype, "xp", or "deck" for a chest.</summary>
    public string type = "", subtype = "";
    public int amount;
    public string content = "";
}

/// <summary>Two chests for a quest, and two better ones where a chapter ends.</summary>
public sealed class Awards { public List<Deck_Content> quest = [], chapter = []; }

public sealed class Deck_Content : DailyQuestAwards
{
    public string deckName = "";
    public int trophySave;
}
