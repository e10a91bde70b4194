using Ruckus.Engine;

namespace Ruckus.Services;

// What the calendar brings: quests, chests, events and the tournament event.
sealed partial class PlayerRecord
{
    static readonly int[] otherGliders = [1, 2, 3, 4, 5, 6, 7, 8];

    public DailyQuestData DailyQuests(Account account) => new()
    {
        newQuestsPriceInHard = balance.Economy["daily_quests"]["newQuestsPriceInHard"].Int, piggyBankCurrentKeys = account.Keys,
        keysEach = balance.Economy["daily_quests"]["keys"].Int,
        Quests = [.. account.Today.Quests.Select(quest => new DailyQuest
        {
            id = quest.Id, name = quest.Name, progress = Math.Min(quest.Progress, quest.Max), max = quest.Max,
            status = $"{(quest.IsClaimed ? QuestStatus.claimed : quest.Progress >= quest.Max ? QuestStatus.completed : QuestStatus.in_progress)}",
            reward = quest.Reward,
        })],
        Awards = dayChests,
    };

    readonly List<DailyQuestAwards> dayChests = Records.Kept(Enum.GetNames<ChestKind>()
        .Select(type => Chest<DailyQuestAwards>(balance, balance.Economy["chest"], type)).ToList());

    /// <summary>The economy has the same names, and leaves out what isn't in it.</summary>
    static T Chest<T>(Balance balance, Json pair, string type) where T : DailyQuestAwards
    {
        var chest = Records.Read<T>(pair[type]);
        (chest.type, chest.piggyBankRequireKeys) = (type, balance.Economy["chest"]["piggyBankRequireKeys"].Int);
        chest.gliders = chest.gliderChance > 0 ? [.. otherGliders] : [];
        return chest;
    }

    /// <summary>Every log-in tells of the list, so it is short. What comes later only has its date asked for.</summary>
    GameEventsBase Events(List<Event> coming)
    {
        const int told = 3;
        // Whoever looks on as the first one ends reads when it comes again.
        var again = coming.Take(1).SelectMany(first => Calendar.Coming(balance, first.To).Where(next => next.Id == first.Id));
        return new() { now = GameClock.Text(clock.Now), eventsList = Entries(coming.Take(told)), later = Entries(coming.Skip(told).Concat(again)) };
    }

    List<EventDate> Entries(IEnumerable<Event> events) => [.. events.Select(one => new EventDate
    {
        eventID = one.Id, start_date = GameClock.Text(one.From), end_date = GameClock.Text(one.To),
        start_day = $"day_{one.From.DayOfWeek}".ToLowerInvariant(), end_day = $"day_{one.To.AddSeconds(-1).DayOfWeek}".ToLowerInvariant(),
        figures = [.. (TownDays.Find(one.Id)?.Figures ?? []).Select(figure => balance.Economy["events"][figure].Int)],
    })];

    /// <summary>The same for everybody who isn't in it.</summary>
    Common? common;

    sealed record Common(DateTime From, TournamentBase Record);

    TournamentBase Tournament(Account account, bool tells, List<Event> events)
    {
        var next = events.Find(one => one.Id == TownEvent.Tournament) is { Id: > 0 } coming ? coming
            : new(TownEvent.Tournament, Calendar.FirstMonday, Calendar.FirstMonday); // the plan has none
        var (entry, place) = (tournaments.Of(account), contests.Place(account, TownEvent.Tournament));
        if (entry.Run != 0 || place != 0 || tells && account.News.HasFlag(News.Places))
            return Tournament(next, entry, place, tells && account.News.HasFlag(News.Places) ? account : null);
        var known = common;
        if (known?.From != next.From)
            common = known = new(next.From, Records.Kept(Tournament(next, entry, 0, null)));
        return known.Record;
    }

    /// <param name="place">His own on the board; 0 for none.</param>
    /// <param name="winner">Whoever has to hear what the last one has brought.</param>
    TournamentBase Tournament(Event next, TournamentEntry entry, int place, Account? winner)
    {
        var rule = balance.Economy["tournament"];
        var gems = Currency.Hard.Id();
        return new()
        {
            hero_rewards = heroTracks,
            hero_progress = [.. balance.Heroes.Select(hero =>
            {
                var name = hero["hero_ID"].Text;
                var known = entry.Heroes.GetValueOrDefault(name) ?? new() { States = new int[tournaments.HeroSteps] };
                return new TournamentHeroProgressBase
                {
                    id = UnitNumbers.HeroId(name), name = name, black_market_hero_tile = hero["black_market_hero_tile"].Int,
                    soft_currency = hero["soft_currency"].Int, hard_currency = hero["hard_currency"].Int,
                    owned_for_tournament = known.IsEntered ? 1 : 0, price_for_torunamenet = rule["tournament_reset_price"].Int, price_type_for_tournament = gems,
                    rewardStates = [.. known.States],
                    progress = new() { heroID = UnitNumbers.HeroId(name), quantity = known.Wins, for_claim = known.Next, need_to_buy = known.HasLost ? 1 : 0 },
                };
            })],
            hero_tournament_rewards = globalTrack,
            tournament_progress = new()
            {
                quantity = entry.Wins, bonus = entry.HasBonus ? 1 : 0,
                for_claim = entry.Claimed + 1, for_claim_bonus = entry.HasBonus ? entry.ClaimedBonus + 1 : 0,
                progress = entry.Claimed, progress_bonus = entry.ClaimedBonus,
                rewardStates = Claimed(entry.Claimed), rewardBonusStates = Claimed(entry.ClaimedBonus),
            },
            hero_leaderboard_rewards = placeRewards,
            leaderboard_progress = (winner?.TournamentPrize?.Place ?? place) is > 0 and var position ? [new() { quantity1 = entry.Wins, position = position }] : [],
            leaderboard_rewards = new()
            {
                player_rewards = winner?.TournamentPrize is { } prize
                    ? [new() { xp_info = new() { qty = prize.Xp }, checkAccountLevel = Experience(balance, winner, isNewLevel: false) }] : [],
            },
            event_values = new()
            {
                value_of_rewards = globalTrack.bonus.Where(reward => reward.currencyID == gems).Sum(reward => reward.qty), value_of_rewards_currencyID = gems,
                tournament_reset_price = rule["tournament_reset_price"].Int, tournament_reset_price_type = gems,
                bonus_price = rule["bonus_price"].Int, bonus_price_currencyID = gems,
                need_to_buy_price = rule["need_to_buy_price"].Int, need_to_buy_price_currencyID = gems,
                next_event = [new() { start_date = GameClock.Text(next.From), end_date = GameClock.Text(next.To) }],
            },
        };

        List<int> Claimed(int steps) => [.. Enumerable.Range(0, tournaments.Steps).Select(step => step < steps ? 1 : 0)];
    }

    readonly List<TournamentLeaderboardReward> placeRewards = Records.Kept(balance.Economy["tournament"]["leaderboard_xp"].Select((xp, index) =>
        new TournamentLeaderboardReward
        {
            id = index + 1, from_placeI_in_the_league = index + 1, to_placeI_in_the_league = index + 1, qty = xp.Int, max_qty = xp.Int, rewardValue = xp.Int,
            rewardType = "xp",
        }).ToList());

    readonly List<TournamentReward> heroTracks = Records.Kept(balance.HeroNames.SelectMany(hero => balance.Economy["tournament"]["hero_track"].Select((reward, index) =>
        TrackReward((UnitNumbers.HeroId(hero) - 1) * 10 + index + 1, index + 1, reward, isBonus: false, UnitNumbers.HeroId(hero)))).ToList());

    readonly TournamentGlobalRewardBase globalTrack = Records.Kept(new TournamentGlobalRewardBase
    {
        free = Lane(tournaments, isBonus: false), bonus = Lane(tournaments, isBonus: true)
    });

    static List<TournamentReward> Lane(Tournaments tournaments, bool isBonus) => [.. Enumerable.Range(1, tournaments.Steps)
        .Select(step => TrackReward(isBonus ? 100 + step : step, step, tournaments.Reward(step, isBonus), isBonus))];

    /// <param name="reward">"money" with currency and amount, "xp" with the amount, or "deck" with its name.</param>
    static TournamentReward TrackReward(int id, int step, Json reward, bool isBonus, int hero = 0)
    {
        var isMoney = reward[0].Text == "money";
        var amount = isMoney ? reward[2].Int : 1;
        return new()
        {
            id = id, from_placeI_in_the_league = step, to_placeI_in_the_league = step, qty = amount, max_qty = amount,
            rewardValue = isMoney ? "" : reward[1].Text, rewardType = reward[0].Text,
            currencyID = isMoney ? Currencies.Of(reward[1].Text).Id() : 0, bonus = isBonus ? 1 : 0, heroID = hero,
        };
    }
}
