namespace Ruckus.Game;

/// <summary>What there is to do in this match, a few things at a time.</summary>
public interface IGameQuestManager
{
    /// <summary>Others are offered now: all quests, how many seconds they last, and when they end.</summary>
    event Action<List<IQuest>, int, int>? OnQuestChanges;

    /// <summary>A quest has progressed, been done, or can be seen now.</summary>
    event Action<List<IQuest>, int, int>? OnQuestRefresh;

    event Action? OnActivate;

    void Activate(HeroInfo ownerInfo, bool isFakeCasual, int currentMatch);

    /// <summary>All kinds, in the order in which they are shown; empty before the match has begun.</summary>
    List<IQuest> GetQuests();

    int CurrentQuestDuration { get; }

    /// <summary>In seconds of game time.</summary>
    int QuestEndAt { get; set; }
}
