using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>What a room asks, with the token of its match, about the players of its match alone.</summary>
sealed class RoomRequests(Store store, Balance balance, GameClock clock, CardRequests cards, PlayerRecord record, Reports reports)
{
    public async Task<Reply> Answer(Match match, string method, string name, Fields fields) => (method, name) switch
    {
        ("POST", ReportMatch.Name) => new(null, await reports.Take(match, fields.Read<ReportMatch>())),
        ("GET", ReadDocuments.Name) => new(null, balance.Bundle),
        ("GET", ReadSeat.Name) => new(await About(match, fields.Read<ReadSeat>().userID, Seat)),
        ("GET", ReadPlants.Name) => new(await About(match, fields.Read<ReadPlants>().userID, Plants)),
        ("GET", WornCards.Name) => new(await Worn(match, fields.Read<WornCards>())),
        _ => throw new Refusal(Reason.UnknownRequest, "There is no such request."),
    };

    /// <summary>Bots wear nothing of their own: an error would dress them in a built-in set.</summary>
    async Task<Json> Worn(Match match, WornCards ask) =>
        ask.userID is > 0 and var player ? await About(match, player, account => cards.Worn(account, ask.heroID)) : new();

    Task<Json> About(Match match, int player, Func<Account, Json> tell)
    {
        Refusal.Unless(match.Players.Contains(player), Reason.NotYours, "This player isn't in the room's match.");
        return store.Read(async read => tell(await read.Account(player)));
    }

    /// <summary>The player for his room: his name, and what he may bring. Free heroes come without their skins.</summary>
    Json Seat(Account account)
    {
        var free = Calendar.FreeHeroes(balance, clock.Now).Append(account.FreeHero);
        return Records.Write(record.Person(account, new SeatInfo
        {
            balancePoints = Handicap.Of(account.History.Select(match => match.Status), account.ArenaGames - balance.Config.fake_casual_treshold),
            coefficient_battle1 = 1, coefficient_battle2 = 1, gliders = [.. account.Gliders],
            heroes = [.. balance.HeroNames.Where(name => account.Owns(name) || free.Contains(name)).Select(name =>
            {
                var hero = account.Heroes.GetValueOrDefault(name) ?? new();
                return new SeatHero
                {
                    hero_ID = name, skins = [0, .. hero.IsOwned ? hero.Skins : []], masteryLevel = hero.Mastery,
                    masteryPower = balance.Economy["mastery"]["power_a_level"].Float * hero.Mastery,
                };
            })],
        }));
    }

    Json Plants(Account account) => new()
    {
        ["plants"] = Records.Write(record.PlantShop(account).plants.Where(plant => plant.equipped).OrderBy(plant => plant.position)),
    };
}
