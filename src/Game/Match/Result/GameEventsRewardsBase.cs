namespace Ruckus.Game;

/// <summary>What the day's event adds to a match.</summary>
public sealed class GameEventsRewardsBase
{
    public int eventID;
    public List<EventReward> rewardList = [];
    public VictoryProgress victoryRewardProgress = new();

    /// <summary>What earlier battles of the same series have brought. It is in the purse already.</summary>
    internal EventReward[] Earlier { get; set; } = [];

    /// <summary>Of each currency, all that the series has brought.</summary>
    public IEnumerable<EventReward> Sums => Earlier.Concat(rewardList).GroupBy(reward => reward.currencyType)
        .Select(kind => new EventReward { currencyType = kind.Key, currencyAmount = kind.Sum(reward => reward.currencyAmount) });

    /// <summary>The track pays something at the present count.</summary>
    public bool HasReward => victoryRewardProgress.GetRewardByProgress(victoryRewardProgress.victoryProgress) is not null && !victoryRewardProgress.maxValue;

    /// <summary>Which rewards of the track this match has earned: only the one at the current count, and never its end twice.</summary>
    public void Settle(bool isVictory)
    {
        var track = victoryRewardProgress;
        foreach (var reward in track.rewardList ?? [])
            if (!isVictory || reward.victoryThreshold < track.victoryProgress || track.maxValue && reward.victoryThreshold == track.maxVictory)
                reward.animate = false;
    }

    /// <summary>All that this match has earned, also on the track.</summary>
    public IEnumerable<EventReward> Earned(bool isVictory)
    {
        Settle(isVictory);
        return victoryRewardProgress.GetRewardByProgress(victoryRewardProgress.victoryProgress) is { animate: true } due
            ? rewardList.Append(new() { currencyType = due.currencyType, currencyAmount = due.currencyAmount }) : rewardList;
    }
}

public sealed class EventReward
{
    /// <summary>As the backend counts them.</summary>
    public int currencyType;
    public int currencyAmount;
}

/// <summary>How many victories the event has seen, and what comes at some of them.</summary>
public sealed class VictoryProgress
{
    public int victoryProgress, maxVictory;

    /// <summary>The end was reached before this match.</summary>
    public bool maxValue;
    public List<VictoryProgressReward>? rewardList = [];

    public VictoryProgressReward? GetRewardByProgress(int wins) => rewardList?.Find(reward => reward.victoryThreshold == wins);
}

public sealed class VictoryProgressReward
{
    public int currencyType, victoryThreshold, currencyAmount;

    /// <summary>Earned by this match.</summary>
    public bool animate = true;
}
