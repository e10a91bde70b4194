namespace Ruckus.Game;

/// <summary>What the player's program makes of today's quests by itself, until the next record says the same.</summary>
public static class QuestsOfToday
{
    extension(DailyQuestData data)
    {
        public int KeysNeeded => data.GetAwardsByType("premium").piggyBankRequireKeys;

        /// <summary>An empty one where the services told of none.</summary>
        public DailyQuestAwards GetAwardsByType(string type) =>
            data.Awards.Find(award => (award.type != "" ? award.type : award.gliderChance > 0 ? "premium" : "free") == type) ?? new();

        /// <summary>So many of these keys still find room in the chest.</summary>
        public int Fitting(int keys) => data.KeysNeeded > 0 ? Math.Clamp(data.KeysNeeded - data.piggyBankCurrentKeys, 0, keys) : keys;

        /// <summary>Keys that no longer fit are not taken.</summary>
        public bool AddKeys(int amount)
        {
            if (data.piggyBankCurrentKeys + amount > data.KeysNeeded)
                return false;
            data.piggyBankCurrentKeys += amount;
            return true;
        }
    }

    /// <summary>Progress never goes back: answers may overtake each other.</summary>
    /// <returns>Whether there was any.</returns>
    public static bool Reach(this DailyQuest quest, float told)
    {
        if (told <= quest.progress)
            return false;
        quest.progress = told;
        if (quest.progress >= quest.max && quest.status == nameof(QuestStatus.in_progress))
            quest.status = nameof(QuestStatus.completed);
        return true;
    }
}
