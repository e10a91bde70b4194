using System.Globalization;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>
/// The tournament event as the account's record tells it. What the player buys or takes is changed here at once, by the services' own rules;
/// the next record says the same.
/// </summary>
public sealed class TournamentBase
{
    public List<TournamentLeaderboardReward> hero_leaderboard_rewards = [];
    public TournamentGlobalRewardBase hero_tournament_rewards = new();

    /// <summary>Of all heroes, one after the other.</summary>
    public List<TournamentReward> hero_rewards = [];
    public List<TournamentHeroProgressBase> hero_progress = [];
    public TournamentGlobalProgress tournament_progress = new();

    /// <summary>The player's own place, if he has one.</summary>
    public List<LeaderboardProgress> leaderboard_progress = [];
    public LeaderboardRewardBase leaderboard_rewards = new();
    public TournamentEventData event_values = new();

    /// <summary>Steps of each hero's track.</summary>
    public int TrackLength => hero_rewards.Count / (int)Hero.undefined;

    public TournamentHeroProgressBase? GetTournamentHero(Hero hero) => hero_progress.Find(entry => entry.name == $"{hero}");
    public List<TournamentReward> GetTournamentHeroRewards(int heroID) => hero_rewards.FindAll(reward => reward.heroID == heroID);

    /// <summary>When the next run begins, by the clock of the services; the smallest date where nobody knows.</summary>
    public DateTime TournamentNextTime =>
        DateTime.TryParse(event_values.next_event.FirstOrDefault()?.start_date, CultureInfo.InvariantCulture, out var next) ? next : DateTime.MinValue;

    // ---- what is open to him

    public bool CanPlay(Hero hero) =>
        GetTournamentHero(hero) is { owned_for_tournament: > 0, progress: { need_to_buy: < 1 } progress } && progress.quantity < TrackLength;

    /// <summary>The reward that comes next on the hero's track, once it is reached.</summary>
    public TournamentReward? NextOf(Hero hero) => GetTournamentHero(hero)?.progress is { } progress
        && (progress.for_claim < progress.quantity || progress.for_claim == progress.quantity && progress.need_to_buy < 1)
        ? GetTournamentHeroRewards((int)hero + 1).Find(reward => reward.Step == progress.for_claim) : null;

    /// <summary>The same on the player's own track.</summary>
    public TournamentReward? Next(bool isBonus)
    {
        var (lane, step) = isBonus ? (hero_tournament_rewards.bonus, tournament_progress.for_claim_bonus)
            : (hero_tournament_rewards.free, tournament_progress.for_claim);
        return isBonus && tournament_progress.bonus < 1 || tournament_progress.quantity < step ? null : lane.Find(reward => reward.Step == step);
    }

    // ---- what he has bought or taken

    /// <summary>After the last win the player has to enter again.</summary>
    public void UpdateTournamentHeroStatus(Hero hero)
    {
        if (GetTournamentHero(hero) is { } entry && entry.progress.quantity >= TrackLength)
            entry.owned_for_tournament = 0;
    }

    /// <summary>From the first step on.</summary>
    public void BuyHeroDataUpdate(Hero hero)
    {
        if (GetTournamentHero(hero) is not { } entry)
            return;
        entry.owned_for_tournament = 1;
        entry.progress.quantity = 0;
        entry.progress.need_to_buy = 0;
        entry.progress.for_claim = 0;
        entry.rewardStates = [.. entry.rewardStates.Select(_ => 0)];
    }

    /// <returns>The steps that he has reached; -1 for a hero who isn't known.</returns>
    public int BuyLossHeroRewardsUpdate(Hero hero)
    {
        if (GetTournamentHero(hero) is not { } entry)
            return -1;
        var progress = entry.progress;
        // A reward that was taken before the defeat stays taken.
        if (progress.quantity > 0 && progress.quantity <= entry.rewardStates.Count
            && entry.rewardStates[progress.quantity - 1] != TournamentHeroProgressBase.claimed)
            entry.rewardStates[progress.quantity - 1] = 0;
        entry.owned_for_tournament = 1;
        progress.need_to_buy = 0;
        progress.for_claim = entry.IndexOfFirstClaimable + 1;
        return progress.quantity;
    }

    public void ClaimTournamentHeroRewardUpdate(Hero hero)
    {
        if (GetTournamentHero(hero) is { } entry)
            Tick(entry.rewardStates, entry.progress.for_claim++);
    }

    public void ClaimTournamentGlobalRewardUpdate(bool isBonus)
    {
        var progress = tournament_progress;
        if (!isBonus)
        {
            Tick(progress.rewardStates, progress.for_claim++);
            progress.progress++;
        }
        else if (progress.bonus > 0)
        {
            Tick(progress.rewardBonusStates, progress.for_claim_bonus++);
            progress.progress_bonus++;
        }
    }

    public void BuyGlobalTournamentBonus()
    {
        tournament_progress.bonus = 1;
        tournament_progress.for_claim_bonus++;
    }

    static void Tick(List<int> states, int step)
    {
        if (step > 0 && step <= states.Count)
            states[step - 1] = TournamentHeroProgressBase.claimed;
    }
}
