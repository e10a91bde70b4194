using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Books a match in a player's account: currency, league points, cards, and all that counts matches.</summary>
sealed class Rewards(Balance balance, GameClock clock, Progress progress, Dealer dealer, Contests contests, Tournaments tournaments)
{
    static readonly Json oneCard = new() { ["uniqueItems"] = 1, ["commonCards"] = 1 }, oneCoin = new() { ["soft"] = 1 };

    /// <summary>Of a day, from matches that only the player's own program has seen.</summary>
    const int mostCoins = 20;

    readonly Json rule = balance.Economy["match"];

    /// <returns>His entry of the answer.</returns>
    /// <param name="handsOut">The cards are credited and listed at once. Otherwise they wait for the draw.</param>
    public MatchReward Book(Account account, Played played, bool handsOut)
    {
        var answer = new MatchReward
        {
            playerID = account.Id, is_mvp = played.IsBest, is_mvp_second = played.IsSecond,
            reward_list = played.Kind == MatchKind.AutoBattler ? [] : MatchDeeds.Of(played.Deeds),
        };
        if (played.Kind == MatchKind.Unpaid)
            return answer;
        account.LastPlayed = clock.Now;
        ListMatch(account, played);
        var isAlone = played.Kind is MatchKind.AutoBattler or MatchKind.Introductory or MatchKind.Practice;
        if (!played.WasIdle || !played.IsWon) // nobody saves his hero from a defeat by standing still, or by going at once
            tournaments.Count(account, played);
        if (played.HasLeft || !isAlone && played.WasIdle)
        {
            answer.league_points = played.IsWon ? 0 : Points(account, played);
            answer.stood_by = !played.HasLeft;
            if (played.Kind == MatchKind.AutoBattler)
                Remember(account, played);
            if (handsOut)
                answer.deck_info = CardRecord.Deck(rule["deck"]["lose"][0].Text, dealer.Hand(account, Coin(account, isLocal: true)));
            return answer;
        }

        var share = Share(account, played.Kind);
        var league = balance.League(account.League);
        var hasShield = account.BoosterUntil > clock.Now && !account.Today.WasShielded && !played.IsWon;
        if (share == 1 || !isAlone)
            answer.league_points = Points(account, played, hasShield);
        if (share == 1)
        {
            progress.Experience(account, Pay("xp", played));
            var hero = played.Deeds.hero;
            var before = account.Heroes.GetValueOrDefault(hero)?.StoryCards ?? 0;
            Count(account, played);
            if (account.Heroes.GetValueOrDefault(hero)?.StoryCards - before is > 0 and var won && before < CardRecord.StoryCards)
            {
                var now = CardRecord.Story(account, hero);
                answer.story = Records.Write(new StoryCards { hero = hero, won = won, level = now.level, quantity = now.quantity, requiredCards = now.requiredCards });
            }
            if (Events(account, played) is { Count: > 0 } events)
                answer.eventRewards = events;
        }
        else if (played.Kind == MatchKind.Introductory)
            Remember(account, played); // else he would never get past the first ones
        var boost = account.BoosterUntil > clock.Now ? balance.Economy["shop"]["booster"]["soft_currency_boost"].Double / 100 : 0;
        var soft = Soft(played, share, league, boost);
        account.Gain(Currency.Soft, soft);
        answer.soft_sum = soft;
        answer.pays_less = share < 1;
        answer.deck_info = Deck(account, played, share, handsOut);
        if (account.BoosterUntil > clock.Now)
        {
            var isShielded = hasShield && answer.league_points != 0;
            account.Today.WasShielded |= isShielded;
            answer.booster_on = true;
            answer.booster = Records.Write(new BoosterGain
            {
                soft_booster = soft - Soft(played, share, league, boost: 0), trophy_shield = isShielded, card_booster = share == 1 ? MoreCards : 0,
            });
        }
        return answer;
    }

    /// <summary>A bot gets nothing but his crown.</summary>
    public static MatchReward OfBot(int id, bool isBest, bool isSecond) => new() { playerID = id, is_mvp = isBest, is_mvp_second = isSecond };

    /// <summary>A match whose room has ended without a report, because all had left it.</summary>
    /// <param name="staked">The hero with whom he played for the tournament.</param>
    public void Lose(Account account, string staked)
    {
        Played lost = new(MatchKind.Competitive, Records.Read<ReportEntry>(new Json { ["status"] = "unfinished", ["hero"] = staked, ["is_tournament"] = "1" }));
        Points(account, lost);
        tournaments.Count(account, lost);
        ListMatch(account, lost);
        Remember(account, lost);
    }

    /// <summary>Only so many matches of a day pay in full: 1, then little (0.5), then next to nothing (0).</summary>
    double Share(Account account, MatchKind kind)
    {
        const int practice = 3;
        var (today, limits) = (account.Today, rule["a_day"]);
        return kind switch
        {
            MatchKind.Practice => ++today.Practice <= practice ? 0.5 : 0,
            MatchKind.AutoBattler => ++today.Battles <= limits["full_battles"].Int ? 1 : today.Battles <= limits["small_battles"].Int ? 0.5 : 0,
            _ => ++today.Matches <= limits["full_matches"].Int ? 1 : 0,
        };
    }

    /// <summary>A match takes as long as ten automatic battles. Each pays for a victory, for a defeat, and who wasn't there at the end.</summary>
    int Pay(string what, Played played) => rule[what][played.Kind == MatchKind.AutoBattler ? "battle" : "match"]
        [played.Deeds.status switch { "win" => 0, "lose" => 1, _ => 2 }].Int;

    int Soft(Played played, double share, League league, double boost)
    {
        if (share < 1)
            return share > 0 ? rule["a_day"]["small_soft"].Int : 0;
        return (int)(Pay("soft", played) * league.MoreLoot * (1 + boost));
    }

    /// <summary>Moves the league points. A battle of the auto-battler tells what a defeat costs as a positive number.</summary>
    /// <param name="isSaved">Nothing is moved: the answer tells what the defeat would have cost, and the player sees it struck out.</param>
    int Points(Account account, Played played, bool isSaved = false)
    {
        var factors = rule["league_points"][played.Kind.ToString().ToLowerInvariant()];
        var league = balance.League(account.League);
        var change = played.IsWon ? league.MaxPoints * played.Odds * factors[0].Double : -league.MaxPoints / league.Ratio * factors[1].Double;
        var moved = Math.Max(0, account.LeaguePoints + (int)Math.Round(change)) - account.LeaguePoints;
        if (!isSaved)
            progress.Points(account, moved);
        return played.Kind == MatchKind.AutoBattler ? Math.Abs(moved) : moved;
    }

    /// <summary>Free ones that a booster adds to each draw.</summary>
    int MoreCards => balance.Economy["shop"]["booster"]["deck_boost"].Int;

    Json Deck(Account account, Played played, double share, bool handsOut)
    {
        var (type, free) = played switch
        {
            { IsBest: true, IsWon: true } => Kind("mvp"),
            { IsWon: true } => Kind("win"),
            _ => Kind("lose"),
        };
        if (share < 1)
            free = 1;
        else if (account.BoosterUntil > clock.Now)
            free += MoreCards;
        var cards = share == 1
            ? dealer.Deal(account, balance.League(account.League).Deck(type), Dealer.AfterMatch)
            : share > 0 ? dealer.Deal(account, oneCard) : Coin(account, isLocal: handsOut);
        if (handsOut)
        {
            cards = [.. cards.Take(free)];
            if (cards.Exists(card => card.IsThing()))
                account.Tell(News.Cards);
            return CardRecord.Deck(type, dealer.Hand(account, cards));
        }
        dealer.Settle(account);
        if (account.HasUnseenCards())
            account.Tell(News.Cards); // of the match before
        account.Draw = new() { Dealt = clock.Now, Deck = type, League = account.League, Free = Math.Min(free, cards.Count), Cards = cards, IsUnseen = true };
        return new() { ["deck_type"] = type, ["cards_won"] = account.Draw.Free };

        (string, int) Kind(string outcome) => (rule["deck"][outcome][0].Text, rule["deck"][outcome][1].Int);
    }

    /// <summary>What a match brings that pays nothing else. Anybody can tell of as many local ones as he likes, so after some of a day they bring nothing.</summary>
    List<DrawnCard> Coin(Account account, bool isLocal) => isLocal && ++account.Today.Coins > mostCoins ? [] : dealer.Deal(account, oneCoin);

    static string Outcome(Played played) => !played.HasLeft && played.Deeds.status is ("win" or "lose") and var status ? status : "unfinished";

    /// <summary>What the player reads of his last matches, also of those that he has left or that paid nothing.</summary>
    static void ListMatch(Account account, Played played)
    {
        if (played.Kind is MatchKind.Competitive or MatchKind.Casual or MatchKind.Introductory or MatchKind.Bracket)
            account.History = [.. account.History.TakeLast(9), new()
            {
                Status = Outcome(played), Kills = played.Kills, Deaths = played.Deaths, Assists = played.Assists,
                Minions = played.Minions, Seconds = played.Seconds,
            }];
    }

    /// <summary>All that counts matches: games, mastery, achievements, quests.</summary>
    void Count(Account account, Played played)
    {
        Remember(account, played);
        var (today, won) = (account.Today, played.IsWon ? 1 : 0);
        if (!today.HasClaimed)
            today.Task++;
        today.Wins += won;
        if (played is { IsWon: true, Kind: MatchKind.Competitive or MatchKind.Casual })
        {
            account.Bronze++;
            contests.Win(account, TownEvent.Victories);
        }
        foreach (var (deed, quest, count) in new[]
        {
            ("start_playing", "quest_play_match", 1), ("wins", "quest_win_match", won), ("hero_kills", "quest_kill_heroes", played.Kills),
            ("assists", "", played.Assists), ("towers", "quest_towers", played.Towers),
            ("plants", "quest_plant", played.Plants),
            ("", "quest_kill_minions", played.Minions), ("", "quest_collect_coins", played.Coins),
            ("", "quest_use_powerups", played.PowerUps), ("", "quest_open_pack", 1),
        })
        {
            if (deed != "")
                account.Count(deed, count);
            today.Count(quest, count);
        }
        if (balance.HeroNames.Contains(played.Deeds.hero))
            Master(account, played);
    }

    void Master(Account account, Played played)
    {
        var (name, rule) = (played.Deeds.hero, balance.Economy["mastery"]);
        var hero = account.Hero(name);
        (hero.Matches, hero.Wins) = (hero.Matches + 1, hero.Wins + (played.IsWon ? 1 : 0));
        hero.StoryCards += balance.Economy["story"][played.IsWon ? "win" : "lose"].Int;
        (hero.MasteryWins, hero.MasteryKills) = (hero.MasteryWins + (played.IsWon ? 1 : 0), hero.MasteryKills + played.Kills);
        if (hero.Mastery < rule["maxLevel"].Int && hero.MasteryWins >= rule["wins"][hero.Mastery].Int && hero.MasteryKills >= rule["kills"][hero.Mastery].Int)
            progress.Master(account, hero);

        // A copy of what he used: his powers in turn, the plant he planted most, the lobby power.
        progress.Find(account, CardKinds.HeroPowers, $"{name}sp{hero.Matches % 3}", 1);
        var plants = played.Deeds.PlantsPlantedList[0];
        if (plants.Keys.MaxBy(plant => plants[plant].Int) is { } most && plants[most].Int > 0
            && most != "CatapultRange" && UnitNumbers.Plants.Contains(most))
            progress.Find(account, CardKinds.Plants, most, 1);
        if (played.Deeds.lobbyPower is ("rangedHealth" or "shield" or "reflectDamage") and var power)
            progress.Find(account, CardKinds.LobbyPowers, power, 1);
    }

    /// <summary>Counts a game, of any kind. After the first few in the arena the hero chosen at first is the player's own.</summary>
    public void Remember(Account account, Played played)
    {
        account.Results = [.. account.Results.TakeLast(9), Outcome(played)];
        account.Games++;
        account.Battles += played.Kind == MatchKind.AutoBattler ? 1 : 0;
        if (account.ArenaGames >= balance.Config.fake_casual_treshold && account.FreeHero != "")
        {
            account.Hero(account.FreeHero).IsOwned = true;
            account.Tell(News.FreeHeroIsOwned);
        }
    }

    static bool Counts(DayCounts which, MatchKind kind) => which switch
    {
        DayCounts.Everything => true,
        DayCounts.Arena => kind != MatchKind.AutoBattler,
        DayCounts.WithOthers => kind is MatchKind.Competitive or MatchKind.Casual,
        _ => false, // its own rules pay
    };

    /// <summary>What the day's event adds, and its track of victories. Nothing on other days.</summary>
    Json Events(Account account, Played played)
    {
        var (id, events, wins) = (Calendar.Today(balance, clock.Now), balance.Economy["events"], account.Today.Wins);
        var pay = TownDays.Find(id) is { } day && Counts(day.Counts, played.Kind) ? day.Pays : null;
        var (currency, amount) = (pay?.Currency ?? default, pay is null ? 0 : events[pay.Figure].Int * pay.For switch
        {
            PaidFor.Match => 1,
            PaidFor.Touchdown => played.Touchdowns,
            _ => played.IsWon && (pay.Victories is "" || account.Today.PaidWins++ < events[pay.Victories].Int) ? 1 : 0,
        });
        var track = events["victory_track"].Select(step =>
            (Wins: step[0].Int, Currency: Currencies.Of(step[1].Text), Amount: step[2].Int)).ToList();
        if (id == TownEvent.Tournament || amount == 0 && !played.IsWon)
            return new();
        account.Gain(currency, amount);
        foreach (var step in track)
            if (played.IsWon && step.Wins == wins)
                account.Gain(step.Currency, step.Amount);
        var last = track.Count > 0 ? track[^1].Wins : 0;
        return new()
        {
            ["eventID"] = id,
            ["rewardList"] = amount > 0 ? Json.Array(new Json { ["currencyType"] = currency.Id(), ["currencyAmount"] = amount }) : Json.Array(),
            ["victoryRewardProgress"] = new Json
            {
                ["victoryProgress"] = Math.Min(wins, last),
                ["maxVictory"] = last,
                ["maxValue"] = wins > last || wins == last && !played.IsWon,
                ["rewardList"] = Json.Array([.. track.Select(step => new Json { ["currencyType"] = step.Currency.Id(),
                    ["victoryThreshold"] = step.Wins, ["currencyAmount"] = step.Amount })]),
            },
        };
    }
}
