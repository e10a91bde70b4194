namespace Ruckus.Game;

/// <summary>Where the player is on the adventure's road, by the account's record of it.</summary>
public static class AdventureRoad
{
    /// <summary>What this quest has brought is on its way to the purse.</summary>
    static AdventureQuest? taken;

    extension(Adventure adventure)
    {
        public AdventureQuest? GetCurrentQuest => adventure.quests.LastOrDefault(quest => quest.IsCurrent);
        public AdventureQuest? GetForClaimQuest => adventure.quests.LastOrDefault(quest => quest.IsForClaim);

        /// <summary>What a quest has brought with its chest, until the player takes it. The account has it already.</summary>
        public int Untaken(UICoinHandler.CurrencyType type) => adventure.GetForClaimQuest is { } quest && !quest.IsDeckAvailable && !quest.IsTaken
            ? quest.quest_rewards.Where(reward => reward.type == "currency" && reward.subtype == $"{type}").Sum(reward => reward.amount) : 0;

        public int GetChaptersNumber => adventure.quests.Count(quest => quest.chapter == 1);
        public int GetQuestsPerChapter => adventure.GetChaptersNumber is > 0 and var chapters ? adventure.quests.Length / chapters : 0;
    }

    extension(AdventureQuest quest)
    {
        public bool IsCurrent => quest.status == nameof(RoadStatus.current);
        public bool IsComplete => quest.status == nameof(RoadStatus.complete);
        public bool IsForClaim => quest.IsComplete && quest.quest_rewards.Length > 0;

        /// <summary>The last one, which is done: it can be fought again and again, for nothing but the battle.</summary>
        public bool GoesOn => quest.IsCurrent && quest.quest_rewards.Length == 0;
        public bool IsDeckAvailable => quest.quest_rewards.Any(reward => reward.type == "deck");
        internal bool IsTaken => quest == taken;
        internal void Take() => taken = quest;
        internal void TakeDeck() => quest.quest_rewards = [.. quest.quest_rewards.Where(reward => reward.type != "deck")];
    }
}
