using Ruckus.Engine;

namespace Ruckus.Services;

// What the calendar brings: quests, chests, events and the tournament event.
sealed partial class PlayerRecord
{
    static readonly int[] otherGliders = [1, 2, 3, 4, 5, 6, 7, 8];

    public DailyQuestData DailyQuests(Account account) => new()
    {
        newQuestsPriceInHard = balance.Economy["daily_quests"]["newQuestsPriceInHard"].Int,
        piggyBankCurrentKeys = account.Keys,
        Quests = [.. account.Today.Quests.Select(quest => new DailyQuest
        {
            id = quest.Id,
            name = quest.Name,
            progress = Math.Min(quest.Progress, quest.Max),
            max = quest.Max,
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
    Json Events()
    {
        const int told = 3;
        var coming = Calendar.Coming(balance, clock.Now);
        return new() { ["now"] = GameClock.Text(clock.Now), ["eventsList"] = Entries(coming.Take(told)), ["later"] = Entries(coming.Skip(told)) };
    }

    Json Entries(IEnumerable<Event> events) => Json.Array([.. events.Select(one => new Json
    {
        ["eventID"] = one.Id,
        ["start_date"] = GameClock.Text(one.From),
        ["end_date"] = GameClock.Text(one.To),
        ["start_day"] = $"day_{one.From.DayOfWeek}".ToLowerInvariant(),
        ["end_day"] = $"day_{one.To.AddSeconds(-1).DayOfWeek}".ToLowerInvariant(),
        ["figures"] = Json.Array([.. (TownDays.Find(one.Id)?.Figures ?? []).Select(figure => balance.Economy["events"][figure])]),
    })]);

    /// <summary>The same for everybody who isn't in it.</summary>
    Common? common;

    sealed record Common(DateTime From, Json Record);

    Json Tournament(Account account, bool tells)
    {
        var next = Calendar.Coming(balance, clock.Now).Find(one => one.Id == TownEvent.Tournament) is { Id: > 0 } coming ? coming
            : new(TownEvent.Tournament, Calendar.FirstMonday, Calendar.FirstMonday); // the plan has none
        var (entry, place) = (tournaments.Of(account), contests.Place(account, TownEvent.Tournament));
        if (entry.Run != 0 || place != 0 || tells && account.News.HasFlag(News.Places))
            return Tournament(next, entry, place, tells && account.News.HasFlag(News.Places) ? account : null);
        var known = common;
        if (known?.From != next.From)
            common = known = new(next.From, Tournament(next, entry, 0, null).Kept());
        return known.Record;
    }

    /// <param name="place">His own on the board; 0 for none.</param>
    /// <param name="winner">Whoever has to hear what the last one has brought.</param>
    Json Tournament(Event next, TournamentEntry entry, int place, Account? winner)
    {
        const int id = TownEvent.Tournament;
        var rule = balance.Economy["tournament"];
        return new()
        {
            ["hero_rewards"] = heroTracks,
            ["hero_progress"] = Json.Array([.. balance.Heroes.Select(hero =>
            {
                var name = hero["hero_ID"].Text;
                var known = entry.Heroes.GetValueOrDefault(name) ?? new() { States = new int[tournaments.HeroSteps] };
                return new Json
                {
                    ["id"] = UnitNumbers.HeroId(name),
                    ["name"] = name,
                    ["type"] = 0, ["on_sale"] = 0, ["sale"] = 0,
                    ["black_market_hero_tile"] = hero["black_market_hero_tile"],
                    ["soft_currency"] = hero["soft_currency"],
                    ["hard_currency"] = hero["hard_currency"],
                    ["active"] = 1,
                    ["owned_for_tournament"] = known.IsEntered ? 1 : 0,
                    ["price_for_torunamenet"] = rule["tournament_reset_price"],
                    ["price_type_for_tournament"] = Currency.Hard.Id(),
                    ["rewardStates"] = Json.Array([.. known.States.Select(state => (Json)state)]),
                    ["progress"] = new Json
                    {
                        ["id"] = 0, ["userID"] = 0, ["eventID"] = id, ["heroID"] = UnitNumbers.HeroId(name),
                        ["quantity"] = known.Wins, ["for_claim"] = known.Next, ["need_to_buy"] = known.HasLost ? 1 : 0, ["progres"] = 0,
                    },
                };
            })]),
            ["hero_tournament_rewards"] = globalTrack,
            ["tournament_progress"] = new Json
            {
                ["id"] = 0, ["userID"] = 0, ["eventID"] = id, ["quantity"] = entry.Wins, ["bonus"] = entry.HasBonus ? 1 : 0,
                ["for_claim"] = entry.Claimed + 1, ["for_claim_bonus"] = entry.HasBonus ? entry.ClaimedBonus + 1 : 0,
                ["progress"] = entry.Claimed, ["progress_bonus"] = entry.ClaimedBonus,
                ["rewardStates"] = Claimed(entry.Claimed), ["rewardBonusStates"] = Claimed(entry.ClaimedBonus),
            },
            ["hero_leaderboard_rewards"] = placeRewards,
            ["leaderboard_progress"] = (winner?.TournamentPrize?.Place ?? place) is > 0 and var position ? Json.Array(new Json
            {
                ["id"] = 0, ["userID"] = 0, ["eventID"] = id, ["quantity1"] = entry.Wins, ["quantity2"] = 0, ["for_claim"] = 0, ["position"] = position,
            }) : Json.Array(),
            ["leaderboard_rewards"] = new Json
            {
                ["player_rewards"] = winner?.TournamentPrize is { } prize ? Json.Array(new Json
                {
                    ["xp_info"] = new Json { ["qty"] = prize.Xp }, ["checkAccountLevel"] = Records.Write(Experience(balance, winner, isNewLevel: false))
                }) : Json.Array(),
            },
            ["event_values"] = new Json
            {
                ["value_of_rewards"] = globalTrack["bonus"].Where(reward => reward["currencyID"].Int == Currency.Hard.Id()).Sum(reward => reward["qty"].Int),
                ["value_of_rewards_currencyID"] = Currency.Hard.Id(),
                ["tournament_reset_price"] = rule["tournament_reset_price"],
                ["tournament_reset_price_type"] = Currency.Hard.Id(),
                ["bonus_price"] = rule["bonus_price"],
                ["bonus_price_currencyID"] = Currency.Hard.Id(),
                ["need_to_buy_price"] = rule["need_to_buy_price"],
                ["need_to_buy_price_currencyID"] = Currency.Hard.Id(),
                ["next_event"] = Json.Array(new Json { ["eventID"] = id, ["start_date"] = GameClock.Text(next.From), ["end_date"] = GameClock.Text(next.To) }),
            },
        };

        Json Claimed(int steps) => Json.Array([.. Enumerable.Range(0, tournaments.Steps).Select(step => (Json)(step < steps ? 1 : 0))]);
    }

    readonly Json placeRewards = Json.Array([.. balance.Economy["tournament"]["leaderboard_xp"].Select((xp, index) => new Json
    {
        ["id"] = index + 1, ["eventID"] = TownEvent.Tournament, ["from_placeI_in_the_league"] = index + 1, ["to_placeI_in_the_league"] = index + 1,
        ["qty"] = xp, ["max_qty"] = xp, ["currencyID"] = 0, ["rewardValue"] = xp, ["rewardType"] = "xp",
    })]).Kept();

    readonly Json heroTracks = Json.Array([.. balance.HeroNames.SelectMany(hero => balance.Economy["tournament"]["hero_track"].Select((reward, index) =>
    {
        var row = TrackReward((UnitNumbers.HeroId(hero) - 1) * 10 + index + 1, index + 1, reward, isBonus: false);
        row["heroID"] = UnitNumbers.HeroId(hero);
        return row;
    }))]).Kept();

    readonly Json globalTrack = new Json { ["free"] = Lane(tournaments, isBonus: false), ["bonus"] = Lane(tournaments, isBonus: true) }.Kept();

    static Json Lane(Tournaments tournaments, bool isBonus) => Json.Array([.. Enumerable.Range(1, tournaments.Steps)
        .Select(step => TrackReward(isBonus ? 100 + step : step, step, tournaments.Reward(step, isBonus), isBonus))]);

    /// <param name="reward">"money" with currency and amount, "xp" with the amount, or "deck" with its name.</param>
    static Json TrackReward(int id, int step, Json reward, bool isBonus)
    {
        var isMoney = reward[0].Text == "money";
        var amount = isMoney ? reward[2].Int : 1;
        return new()
        {
            ["id"] = id, ["eventID"] = 7, ["from_placeI_in_the_league"] = step, ["to_placeI_in_the_league"] = step, ["qty"] = amount, ["max_qty"] = amount,
            ["rewardValue"] = isMoney ? "" : reward[1].Text, ["rewardType"] = reward[0],
            ["currencyID"] = isMoney ? Currencies.Of(reward[1].Text).Id() : 0, ["bonus"] = isBonus ? 1 : 0,
        };
    }
}
