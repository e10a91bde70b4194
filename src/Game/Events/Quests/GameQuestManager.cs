using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Offers the local player what the plan has, one group after the other.</summary>
public sealed class GameQuestManager : IGameQuestManager
{
    QuestsPerLevel? quests;
    QuestGroup? currentQuestGroup;
    int currentQuestIndex = -1;
    List<GameQuest> gameQuests = [];
    HeroInfo ownerInfo = null!;

    public event Action<List<IQuest>, int, int>? OnQuestChanges, OnQuestRefresh;
    public event Action? OnActivate;

    public int QuestEndAt { get; set; }
    public int CurrentQuestDuration { get; private set; }

    public List<IQuest> GetQuests() => [.. gameQuests];

    /// <param name="isFakeCasual">A match against bots alone. There are no quests in others.</param>
    /// <param name="currentMatch">Which of the plans; the first is 1.</param>
    public void Activate(HeroInfo ownerInfo, bool isFakeCasual, int currentMatch)
    {
        if (!isFakeCasual)
            return;
        Log.Info($"Activate for: {ownerInfo.heroName}");
        this.ownerInfo = ownerInfo;
        gameQuests = All();
        foreach (var quest in gameQuests)
        {
            quest.Done += Refresh;
            quest.OnUpdate += Refresh;
        }
        quests = QuestsParserUtil.GetQuests(currentMatch);
        if (quests is not { quests.Count: > 0 })
            return;
        MoveOn();
        OnActivate?.Invoke();
    }

    /// <summary>All that a match can ask for. The plans name them by their ids.</summary>
    public static List<GameQuest> All() =>
    [
        new PickUpPowerUp(), new KillAGuardian(), new Kill3Grumpers(), new PickUpCoin(), new BuyAPlant(), new HealOnFontain(),
        new DestroyTower(), new DestroyPortal(), new KillBomber(), new PickupBomb(), new BuyAnItem(),
        new KillFLagGuardianTeamA(), new KillFLagGuardianTeamB(), new RiseFlagTeamA(), new RiseFlagTeamB(),
    ];

    void MoveOn()
    {
        if (ArenaMap.Singleton == null)
            return; // the match is over
        var groups = quests!.quests;
        currentQuestGroup = groups[++currentQuestIndex];
        if (groups.ElementAtOrDefault(currentQuestIndex + 1) is { } next)
        {
            CurrentQuestDuration = next.startFrom;
            QuestEndAt = CurrentQuestDuration + (int)Clock.Now;
            GlobalSceneTimer.instance.StartTimer(CurrentQuestDuration, MoveOn);
        }
        else
            Log.Info("Last task!");
        Offer(currentQuestGroup.quests);
    }

    void Offer(List<QuestSingle> offered)
    {
        foreach (var quest in gameQuests)
        {
            var entry = quest.HasMeans ? offered.Find(one => one.key == quest.ID) : null;
            if (entry is not null && quest.CanBeActivated)
                quest.Activate(ownerInfo, entry.reward);
            else if (entry is { lateActiavtion: true })
                quest.LateActivation(ownerInfo, entry.reward);
            else
                quest.Deactivate();
        }
        OnQuestChanges?.Invoke(GetQuests(), CurrentQuestDuration, QuestEndAt);
    }

    void Refresh() => OnQuestRefresh?.Invoke(GetQuests(), CurrentQuestDuration, QuestEndAt);
}
