using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Events in which all compete: their boards, and the tournament's tracks.</summary>
sealed class EventRequests(Contests contests, Tournaments tournaments) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get("sunday_smash/leaderboard", Victories);
        requests.Get("leaderboard/events/league", Tournament);
        requests.GetAndKeep("tournament/get", Bracket);
        requests.Post("event/tournament/buy/hero", (account, fields) => Done(() => tournaments.Enter(account, fields["heroID"])));
        requests.Post("event/tournament/buy/defeat", (account, fields) => Done(() => tournaments.BuyOff(account, fields["heroID"])));
        requests.Post("event/tournament/buy/bonus", (account, _) => Done(() => tournaments.BuyBonus(account)));
        requests.Say("event/tournament/claim/hero", (account, fields) => Claimed(tournaments.ClaimHero(account, fields["heroID"])));
        requests.Say("event/tournament/claim", (account, fields) => Claimed(tournaments.ClaimGlobal(account, fields.Bool("bonusReward"))));
    }

    /// <summary>How far the player's team came in its last cup. It is told once.</summary>
    static async Task<Json> Bracket(Transaction change, Account account, Fields fields)
    {
        var result = account.Bracket ?? new();
        var cards = result.Cards is "" ? Json.Array() : Json.Parse(result.Cards);
        (result.IsSeen, result.Cards) = (true, "");
        return new()
        {
            ["items"] = cards,
            ["reward"] = result.Reward, ["step"] = result.Step,
            ["team"] = Json.Array([.. (await change.People(result.Team)).Select(person => new Json
            {
                ["id"] = person.Account, ["name"] = person.Name, ["avatar"] = person.Avatar,
            })]),
        };
    }

    static Json? Done(Action work)
    {
        work();
        return null;
    }

    /// <summary>With this member alone, and without blanks: it is cut out by counting letters.</summary>
    static string Claimed(Json contents) => new Json { ["player_rewards"] = contents }.ToString();

    async Task<Json> Victories(Transaction read, Account account, Fields fields)
    {
        var (best, people, place, wins) = await contests.Board(read, account, Contests.Victories);
        var own = Row(Person.Of(account), wins, place);
        own["position"] = place;
        return new() { ["players"] = Json.Array([.. best.Select((one, index) => Row(one.Person, one.Wins, index + 1))]), ["player"] = Json.Array(own) };

        Json Row(Person person, int victories, int position) => new()
        {
            ["player_nickname"] = person.Name, ["userID"] = person.Account, ["player_ID"] = person.Account, ["victories"] = victories,
            ["reward_count"] = contests.Prize(position, people), ["avatar"] = person.Avatar,
        };
    }

    async Task<Json> Tournament(Transaction read, Account account, Fields fields)
    {
        var (best, _, place, wins) = await contests.Board(read, account, Contests.Tournament);
        return new()
        {
            ["player"] = place > 0 ? Json.Array(Row(Person.Of(account), wins, place)) : Json.Array(),
            ["players"] = Json.Array([.. best.Select((one, index) => Row(one.Person, one.Wins, index + 1))]),
        };

        static Json Row(Person person, int wins, int position) => new()
        {
            ["position"] = position, ["userID"] = person.Account, ["league_points"] = wins, ["avatar"] = person.Avatar, ["country"] = person.Country,
            ["player_nickname"] = person.Name,
        };
    }
}
