using Ruckus.Engine;

namespace Ruckus.Services;

// What the calendar brings: quests, chests, events and the tournament event.
sealed partial class PlayerRecord
{
    static readonly int[] otherGliders = [1, 2, 3, 4, 5, 6, 7, 8];

    public Json DailyQuests(Account account) => new()
    {
        ["newQuestsPriceInHard"] = balance.Economy["daily_quests"]["newQuestsPriceInHard"],
        ["piggyBankCurrentKeys"] = account.Keys,
        ["Quests"] = Json.Array([.. account.Today.Quests.Select(quest => new Json
        {
            ["id"] = quest.Id,
            ["name"] = quest.Name,
            ["progress"] = Math.Min(quest.Progress, quest.Max),
            ["max"] = quest.Max,
            ["status"] = quest.IsClaimed ? "claimed" : quest.Progress >= quest.Max ? "completed" : "in_progress",
            ["reward"] = quest.Reward,
        })]),
        ["Awards"] = dayChests,
    };

    readonly Json dayChests = Json.Array(Chest(balance, balance.Economy["chest"]["free"], "free"),
        Chest(balance, balance.Economy["chest"]["premium"], "premium")).Kept();

    /// <summary>All members that chests have; the economy names those above 0.</summary>
    static Json Chest(Balance balance, Json content, string type)
    {
        var chest = new Json { ["type"] = type, ["uniqueItems"] = content["uniqueItems"].Text };
        foreach (var name in new[] { "soft", "hard", "commonCards", "rareCards", "epicCards", "blackMarketHeroTiles",
            "blackMarketSkinTiles", "premiumPriceInHard", "gliderChance", "gliderReplacementInHard" })
            chest[name] = content[name].Int;
        chest["piggyBankRequireKeys"] = balance.Economy["chest"]["piggyBankRequireKeys"];
        chest["gliders"] = Json.Array([.. (chest["gliderChance"].Int > 0 ? otherGliders : []).Select(glider => (Json)glider)]);
        return chest;
    }

    Json Events() => new() { ["eventsList"] = Json.Array([.. Calendar.Coming(balance, clock.Now).Select(one => new Json
    {
        ["eventID"] = one.Id,
        ["start_date"] = GameClock.Text(one.From),
        ["end_date"] = GameClock.Text(one.To),
        ["start_day"] = $"day_{one.From.DayOfWeek}".ToLowerInvariant(),
        ["end_day"] = $"day_{one.To.AddSeconds(-1).DayOfWeek}".ToLowerInvariant(),
    })]) };

    sealed record Tournaments(DateTime From, Json Record);

    Tournaments? tournament;

    /// <summary>The same for everybody while nobody can enter it.</summary>
    Json Tournament()
    {
        const int id = 7;
        var next = Calendar.Coming(balance, clock.Now).First(one => one.Id == id);
        var known = tournament;
        if (known?.From != next.From)
            tournament = known = new(next.From, Tournament(id, next).Kept());
        return known.Record;
    }

    Json Tournament(int id, Event next)
    {
        const int open = 0;
        var rule = balance.Economy["tournament"];
        var steps = rule["hero_track"].Count;
        var length = rule["global_steps"].Int;
        return new()
        {
            ["hero_rewards"] = heroTracks,
            ["hero_progress"] = Json.Array([.. balance.Heroes.Select(hero =>
            {
                var name = hero["hero_ID"].Text;
                return new Json
                {
                    ["id"] = HeroNumbers.Of(name) + 1,
                    ["name"] = name,
                    ["type"] = 0, ["on_sale"] = 0, ["sale"] = 0,
                    ["black_market_hero_tile"] = hero["black_market_hero_tile"],
                    ["soft_currency"] = hero["soft_currency"],
                    ["hard_currency"] = hero["hard_currency"],
                    ["active"] = 1,
                    ["owned_for_tournament"] = 0,
                    ["price_for_torunamenet"] = rule["tournament_reset_price"],
                    ["price_type_for_tournament"] = Currency.Hard.Id(),
                    ["rewardStates"] = Repeated(open, steps),
                    ["progress"] = new Json
                    {
                        ["id"] = 0, ["userID"] = 0, ["eventID"] = id, ["heroID"] = HeroNumbers.Of(name) + 1,
                        ["quantity"] = 0, ["for_claim"] = 1, ["need_to_buy"] = 0, ["progres"] = 0,
                    },
                };
            })]),
            ["hero_tournament_rewards"] = globalTrack,
            ["tournament_progress"] = new Json
            {
                ["id"] = 0, ["userID"] = 0, ["eventID"] = id, ["quantity"] = 0, ["bonus"] = 0, ["for_claim"] = 1, ["for_claim_bonus"] = 0,
                ["progress"] = 0, ["progress_bonus"] = 0, ["rewardStates"] = Repeated(open, length), ["rewardBonusStates"] = Repeated(open, length),
            },
            ["hero_leaderboard_rewards"] = Json.Array([.. rule["leaderboard_xp"].Select((xp, index) => new Json
            {
                ["id"] = index + 1, ["eventID"] = id, ["from_placeI_in_the_league"] = index + 1, ["to_placeI_in_the_league"] = index + 1,
                ["qty"] = xp, ["max_qty"] = xp, ["currencyID"] = 0, ["rewardValue"] = xp, ["rewardType"] = "xp",
            })]),
            ["leaderboard_progress"] = Json.Array(),
            ["leaderboard_rewards"] = new Json { ["player_rewards"] = Json.Array() },
            ["event_values"] = new Json
            {
                ["value_of_rewards"] = globalTrack["bonus"].Sum(reward => reward["qty"].Int),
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
    }

    readonly Json heroTracks = Json.Array([.. balance.HeroNames.SelectMany(hero => balance.Economy["tournament"]["hero_track"].Select((reward, index) =>
    {
        var row = TrackReward(HeroNumbers.Of(hero) * 10 + index + 1, index + 1, reward, isBonus: false);
        row["heroID"] = HeroNumbers.Of(hero) + 1;
        return row;
    }))]);

    readonly Json globalTrack = GlobalTrack(balance.Economy["tournament"]);

    static Json GlobalTrack(Json rule)
    {
        const string deck = "bonusTournamentDeck";
        Json Lane(bool isBonus, string currency, int amount, int deckEvery) => Json.Array([.. Enumerable.Range(1, rule["global_steps"].Int).Select(step =>
            TrackReward(isBonus ? 100 + step : step, step, step % deckEvery == 0 ? Json.Array("deck", $"{deck}{(isBonus ? 2 : 1)}")
                : Json.Array("money", currency, amount), isBonus))]);
        return new()
        {
            ["free"] = Lane(false, "soft", rule["free_lane_soft"].Int, rule["free_lane_deck_every"].Int),
            ["bonus"] = Lane(true, "hard", rule["premium_lane_hard"].Int, rule["premium_lane_deck_every"].Int),
        };
    }

    /// <param name="reward">"money" with currency and amount, "xp" with the amount, or "deck" with its name.</param>
    static Json TrackReward(int id, int step, Json reward, bool isBonus)
    {
        var isMoney = reward[0].Text == "money";
        var amount = isMoney ? reward[2].Int : 1;
        var currency = reward[1].Text switch { "hard" => Currency.Hard, "common_dust" => Currency.CommonDust, _ => Currency.Soft };
        return new()
        {
            ["id"] = id, ["eventID"] = 7, ["from_placeI_in_the_league"] = step, ["to_placeI_in_the_league"] = step, ["qty"] = amount, ["max_qty"] = amount,
            ["rewardValue"] = isMoney ? "" : reward[1].Text, ["rewardType"] = reward[0],
            ["currencyID"] = isMoney ? currency.Id() : 0, ["bonus"] = isBonus ? 1 : 0,
        };
    }

    static Json Repeated(int value, int times) => Json.Array([.. Enumerable.Repeat((Json)value, times)]);
}
