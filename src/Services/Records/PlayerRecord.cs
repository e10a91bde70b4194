using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The account as its player's program reads it. All members, always: what is missing there keeps its old value.</summary>
sealed partial class PlayerRecord(Balance balance, GameClock clock, Contests contests, Tournaments tournaments, Func<int, string> roleOf)
{
    /// <param name="tells">With what the hub shows once. The purse then stands as before the seven-day reward, which the hub adds itself.</param>
    public OwnRecord<Json> Of(Account account, bool tells)
    {
        var news = tells ? account.News : News.None;
        var strength = balance.FirstMatches(account.ArenaGames);
        var coming = Calendar.Coming(balance, clock.Now);
        var present = news.HasFlag(News.Reward) ? Currencies.Find(account.DayReward.Kind) : null;
        return Person(account, new OwnRecord<Json>
        {
            is_registered = account.IsRegistered, gender = account.Gender, last_played = GameClock.Text(account.LastPlayed),
            user_rate = !account.HasRated && account.Deeds.GetValueOrDefault("wins") >= account.PutOffRating + winsBeforeRating,
            users_experience = account.Experience, requestCount = account.AskedBy.Count,
            notificationsCount = account.Notices.Count(notice => notice.At > account.NoticesRead), documents = balance.Mark,

            softCurrency = Purse(Currency.Soft), hardCurrency = Purse(Currency.Hard), common_dust = Purse(Currency.CommonDust),
            rare_dust = Purse(Currency.RareDust), epic_dust = Purse(Currency.EpicDust), hero_tile = Purse(Currency.HeroTiles),
            skin_tile = Purse(Currency.SkinTiles), purse_count = account.PurseCount,
            cup_reward = account.Bracket is { IsSeen: false } cup ? cup.Reward : 0, xp = account.Xp, item_points = GearPoints(account),
            booster = account.BoosterUntil > clock.Now, booster_banner = news.HasFlag(News.Booster) && account.BoosterUntil <= clock.Now,
            piggy_bank = account.Keys,

            totalGames = account.Games, arena_games = account.ArenaGames,
            fake_battle = Math.Min(account.ArenaGames, balance.Config.fake_casual_treshold), bans_today = account.BansToday(clock.Now),
            matches = [.. account.Results.Select(status => new MatchInfo { status = status })], league_level = account.League,
            coefficient_battle1 = strength.Hero, coefficient_battle2 = strength.Friends, coefficient_fc_bot_basic = strength.Blows,
            coefficient_fc_bot_sp = strength.Blows, win_hero = news.HasFlag(News.WonHero) ? 1 : 0,
            unseen_cards = tells && account.HasUnseenCards(), new_hero = HeroRoad(account),

            glider_skin = [.. account.Gliders], fake_hero = account.FreeHero, plantShop = PlantShop(account), master_quests = Mastery(account),
            shop = Offers.Of(balance, account, clock.Now), freedeck1 = GameClock.Text(account.FreePack1), freedeck2 = GameClock.Text(account.FreePack2),
            city = City(account), player_items = [.. CardKinds.Counted.Select(kind => new NewCards { notif_count = Unseen(account, kind) })],

            task_progress = Math.Min(account.Today.Task, balance.Economy["task_max"].Int), task_max = balance.Economy["task_max"].Int,
            claim = account.Today.HasClaimed, dailyQuests = DailyQuests(account), rewardsList = SevenDays.Record(balance, account),
            retention_days = SevenDays.Day(account), show_rewards_panel = news.HasFlag(News.Reward), events = Events(coming),
            events_tournament = Tournament(account, tells, coming), adventure = AdventureMap(account), formation = Json.Parse(account.Formation),
            team_paid = account.TeamPaid, tutorial_progress = account.Tutorial, tutorial_skip = account.TutorialSkipped,
            tutorial_played = [.. account.LessonsPlayed],
            tutorial_heroes = new()
            {
                heroes = account.MayChooseFirstHero ? [.. balance.Economy["start"]["tutorial_heroes"].Select(hero => hero.Text).Where(hero => !account.Owns(hero))] : []
            },
            video_progress = [.. account.Videos],
        });

        int Purse(Currency currency) => currency == present ? Math.Max(0, account[currency] - account.DayReward.Amount) : account[currency];
    }

    /// <summary>Fills in what lobby and rooms may know of everybody.</summary>
    public T Person<T>(Account account, T person) where T : PersonRecord
    {
        (person.userID, person.nickName, person.country, person.avatar_id) = (account.Id, account.Name, account.Country, account.Avatar);
        (person.clanName, person.role) = (account.Clan is "" ? ClanInfo.None : account.Clan, roleOf(account.Id));
        (person.league_points, person.account_level) = (account.LeaguePoints, balance.AccountLevel(account.Xp)["level"].Int);
        return person;
    }

    const int winsBeforeRating = 10;

    /// <summary>The account's progress. A missing number would count as 0, so all of them, always.</summary>
    /// <param name="more">Experience that he is about to get.</param>
    public static XpData Experience(Balance balance, Account account, bool isNewLevel, int more = 0)
    {
        var level = balance.AccountLevel(account.Xp + more);
        return new()
        {
            player_id = account.Id, xp = account.Xp + more, item_points = balance.GearPoints(account), account_level = level["level"].Int,
            new_level = isNewLevel, from_points = level["fromPoints"].Int, to_points = level["toPoints"].Int,
        };
    }

    /// <summary>Heroes that leagues bring. They count as not owned, so that each stands on its own league's card.</summary>
    List<HeroData> HeroRoad(Account account) => [.. balance.Economy["hero_road"].Select((hero, index) => new HeroData
    {
        id = index + 1, userID = account.Id, hero_role = balance.Roles[hero.Text], heroID = UnitNumbers.HeroId(hero.Text),
        trophies = balance.League(index + 1).To, level = index + 1,
    })];

    /// <summary>Cards of this kind that he hasn't seen.</summary>
    static int Unseen(Account account, string kind) =>
        (kind == CardKinds.Gear ? account.Cards : account.OtherCards.GetValueOrDefault(kind))?.Values.Count(card => card.IsNew) ?? 0;
}
