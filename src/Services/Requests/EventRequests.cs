using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Events in which all compete: their boards, and the tournament's tracks.</summary>
sealed class EventRequests(Contests contests, Tournaments tournaments) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get<ReadVictories, VictoryBoard>(Victories);
        requests.Get<ReadTournament, TournamentBoard>(Tournament);
        requests.GetAndKeep<ReadCupResult, CupResult>(Bracket);
        requests.Post((Account account, EnterTournament ask) => Claimed(tournaments.Enter(account, ask)));
        requests.Post((Account account, BuyOffDefeat ask) => tournaments.BuyOff(account, ask));
        requests.Post((Account account, BuyTournamentBonus ask) => tournaments.BuyBonus(account, ask));
        requests.Post((Account account, ClaimHeroReward ask) => Claimed(tournaments.ClaimHero(account, ask.heroID)));
        requests.Post((Account account, ClaimTournamentReward ask) => Claimed(tournaments.ClaimGlobal(account, ask.bonusReward == 1)));
    }

    /// <summary>How far the player's team came in its last cup. It is told once.</summary>
    static async Task<CupResult> Bracket(Transaction change, Account account, ReadCupResult ask)
    {
        var result = account.Bracket ?? new();
        var cards = result.Cards is "" ? Json.Array() : Json.Parse(result.Cards);
        (result.IsSeen, result.Cards) = (true, "");
        return new()
        {
            items = cards, reward = result.Reward, step = result.Step,
            team = [.. (await change.People(result.Team)).Select(person => new CupResult.TeamMate { id = person.Account, name = person.Name, avatar = person.Avatar })],
        };
    }

    static ClaimedReward Claimed(Json contents) => new() { player_rewards = contents };

    async Task<VictoryBoard> Victories(Transaction read, Account account, ReadVictories ask)
    {
        var (best, people, place, wins) = await contests.Board(read, account, TownEvent.Victories);
        return new() { players = [.. best.Select((one, index) => Row(one.Person, one.Wins, index + 1))], player = [Row(Person.Of(account), wins, place)] };

        VictoryRow Row(Person person, int victories, int position) => new()
        {
            player_nickname = person.Name, userID = person.Account, player_ID = person.Account, victories = victories,
            reward_count = contests.Prize(position, people), avatar = person.Avatar, position = position,
        };
    }

    async Task<TournamentBoard> Tournament(Transaction read, Account account, ReadTournament ask)
    {
        var (best, _, place, wins) = await contests.Board(read, account, TownEvent.Tournament);
        return new()
        {
            player = place > 0 ? [Row(Person.Of(account), wins, place)] : [],
            players = [.. best.Select((one, index) => Row(one.Person, one.Wins, index + 1))],
        };

        static TournamentRow Row(Person person, int wins, int position) => new()
        {
            position = position, userID = person.Account, league_points = wins, avatar = person.Avatar, country = person.Country, player_nickname = person.Name,
        };
    }
}
