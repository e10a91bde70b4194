using System.Globalization;
using Hero = Ruckus.Game.GameVars.TypeOfHero;
using RewardType = Ruckus.Game.UICoinHandler.RewardType;

namespace Ruckus.Game;

/// <summary>
/// The tournament event by the account's record. What the player buys or takes is changed here at once, by the services' own rules;
/// the next record says the same.
/// </summary>
public static class TournamentEvent
{
    extension(TournamentBase record)
    {
        /// <summary>Steps of each hero's track.</summary>
        public int TrackLength => record.hero_rewards.Count / (int)Hero.undefined;

        public TournamentHeroProgressBase? GetTournamentHero(Hero hero) => record.hero_progress.Find(entry => entry.name == $"{hero}");
        public List<TournamentReward> GetTournamentHeroRewards(int heroID) => record.hero_rewards.FindAll(reward => reward.heroID == heroID);

        /// <summary>When the next run begins, by the clock of the services; the smallest date where nobody knows.</summary>
        public DateTime TournamentNextTime =>
            DateTime.TryParse(record.event_values.next_event.FirstOrDefault()?.start_date, CultureInfo.InvariantCulture, out var next) ? next : DateTime.MinValue;

        // ---- what is open to him

        public bool CanPlay(Hero hero) =>
            record.GetTournamentHero(hero) is { owned_for_tournament: > 0, progress: { need_to_buy: < 1 } progress } && progress.quantity < record.TrackLength;

        /// <summary>The reward that comes next on the hero's track, once it is reached.</summary>
        public TournamentReward? NextOf(Hero hero) => record.GetTournamentHero(hero)?.progress is { } progress
            && (progress.for_claim < progress.quantity || progress.for_claim == progress.quantity && progress.need_to_buy < 1)
            ? record.GetTournamentHeroRewards((int)hero + 1).Find(reward => reward.Step == progress.for_claim) : null;

        /// <summary>The same on the player's own track.</summary>
        public TournamentReward? Next(bool isBonus)
        {
            var (lane, step) = isBonus ? (record.hero_tournament_rewards.bonus, record.tournament_progress.for_claim_bonus)
                : (record.hero_tournament_rewards.free, record.tournament_progress.for_claim);
            return isBonus && record.tournament_progress.bonus < 1 || record.tournament_progress.quantity < step ? null : lane.Find(reward => reward.Step == step);
        }

        // ---- what he has bought or taken

        /// <summary>After the last win the player has to enter again.</summary>
        public void UpdateTournamentHeroStatus(Hero hero)
        {
            if (record.GetTournamentHero(hero) is { } entry && entry.progress.quantity >= record.TrackLength)
                entry.owned_for_tournament = 0;
        }

        /// <summary>From the first step on.</summary>
        public void BuyHeroDataUpdate(Hero hero)
        {
            if (record.GetTournamentHero(hero) is not { } entry)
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
            if (record.GetTournamentHero(hero) is not { } entry)
                return -1;
            var progress = entry.progress;
            // A reward that was taken before the defeat stays taken.
            if (progress.quantity > 0 && progress.quantity <= entry.rewardStates.Count
                && entry.rewardStates[progress.quantity - 1] != TournamentHeroProgressBase.claimed)
                entry.rewardStates[progress.quantity - 1] = 0;
            entry.owned_for_tournament = 1;
            progress.need_to_buy = 0;
            progress.for_claim = entry.rewardStates.IndexOf(TournamentHeroProgressBase.open) + 1;
            return progress.quantity;
        }

        public void ClaimTournamentHeroRewardUpdate(Hero hero)
        {
            if (record.GetTournamentHero(hero) is { } entry)
                Tick(entry.rewardStates, entry.progress.for_claim++);
        }

        public void ClaimTournamentGlobalRewardUpdate(bool isBonus)
        {
            var progress = record.tournament_progress;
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
            record.tournament_progress.bonus = 1;
            record.tournament_progress.for_claim_bonus++;
        }
    }

    extension(TournamentReward reward)
    {
        public int Step => reward.from_placeI_in_the_league;
        public RewardType Kind => UICoinHandler.GetRewardType(reward.rewardType);
        public UICoinHandler.CurrencyType Currency =>
            reward.Kind == RewardType.xp ? UICoinHandler.CurrencyType.xp : UICoinHandler.GetCurrencyTypeByIndex(reward.currencyID);
        public CardsParamsCalculator.DeckType Deck => CardsParamsCalculator.GetDeckType(reward.rewardValue);
        public int Amount => reward.Kind == RewardType.xp && int.TryParse(reward.rewardValue, out var experience) ? experience : reward.qty;
        public string Picture => UICoinHandler.PictureOf(reward.Kind, reward.Currency, reward.Kind == RewardType.deck ? reward.Deck : default);
    }

    static void Tick(List<int> states, int step)
    {
        if (step > 0 && step <= states.Count)
            states[step - 1] = TournamentHeroProgressBase.claimed;
    }
}
