namespace Ruckus.Game;

/// <summary>The road that battles lead along, as the services tell it: they alone know which quests are done and what is still to be handed out.</summary>
public sealed class Adventure
{
    public int id = 1;
    public AdventureQuest[] quests = [];
    public Awards Awards = new();

    /// <summary>The account as it will be once the completed quest's experience is handed out.</summary>
    public XpData checkAccountLevel = new();

    public AdventureQuest? GetCurrentQuest => quests.LastOrDefault(quest => quest.IsCurrent);
    public AdventureQuest? GetForClaimQuest => quests.LastOrDefault(quest => quest.IsForClaim);
    /// <summary>What a quest has brought with its chest, until the player takes it. The account has it already.</summary>
    public int Untaken(UICoinHandler.CurrencyType type) => GetForClaimQuest is { IsDeckAvailable: false, IsTaken: false } quest
        ? quest.quest_rewards.Where(reward => reward.type == "currency" && reward.subtype == $"{type}").Sum(reward => reward.amount) : 0;

    public int GetChaptersNumber => quests.Count(quest => quest.chapter == 1);
    public int GetQuestsPerChapter => GetChaptersNumber is > 0 and var chapters ? quests.Length / chapters : 0;
}

public sealed class AdventureQuest
{
    /// <summary>1 where a chapter begins.</summary>
    public int chapter;

    /// <summary>1 where the chapter's own chest waits in place of the usual one.</summary>
    public int checkpoint;
    public int narrator, quest_id, progress, progress_max;

    /// <summary>"complete", "current" or "coming".</summary>
    public string status = "";

    /// <summary>What hasn't been handed out.</summary>
    public Quest_Rewards[] quest_rewards = [];

    public bool IsCurrent => status == nameof(RoadStatus.current);
    public bool IsComplete => status == nameof(RoadStatus.complete);
    public bool IsForClaim => IsComplete && quest_rewards.Length > 0;

    /// <summary>The last one, which is done: it can be fought again and again, for nothing but the battle.</summary>
    public bool GoesOn => IsCurrent && quest_rewards.Length == 0;
    public bool IsDeckAvailable => quest_rewards.Any(reward => reward.type == "deck");

    /// <summary>What it has brought is on its way to the purse.</summary>
    internal bool IsTaken { get; set; }

    internal void TakeDeck() => quest_rewards = [.. quest_rewards.Where(reward => reward.type != "deck")];
}

public sealed class Quest_Rewards
{
    /// <summary>"currency" with its name as subtype, "xp", or "deck" for a chest.</summary>
    public string type = "", subtype = "", content = "";
    public int amount;
}

/// <summary>Two chests for a quest, and two better ones where a chapter ends.</summary>
public sealed class Awards
{
    public List<Deck_Content> quest = [], chapter = [];
}

/// <summary>One of a pair, "free" or "premium", and what is in it.</summary>
public sealed class Deck_Content
{
    public string type = "", deckName = "", uniqueItems = "";
    public int soft, hard, commonCards, rareCards, epicCards, blackMarketHeroTiles, blackMarketSkinTiles;
    public int trophySave, piggyBankRequireKeys, premiumPriceInHard, gliderChance, gliderReplacementInHard;
    public List<int> gliders = [];
}
