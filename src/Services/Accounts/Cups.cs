using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Tournaments of teams. The lobby runs them; here they outlive it, and are paid.</summary>
sealed class Cups(Store store, Balance balance, GameClock clock, Dealer dealer)
{
    const int second = 3, winners = 4;

    string Region => balance.Config.region;

    public Task Keep(Json? record) => store.Change(change => record is null
        ? change.Run("delete from brackets where region = @region", ("region", Region))
        : change.Run("""
            insert into brackets (region, record) values (@region, @record) on conflict (region) do update set record = excluded.record
            """, ("region", Region), ("record", record.ToString())));

    public async Task<Json?> Open() =>
        await store.Read(read => read.First("select record from brackets where region = @region", row => row.GetString(0), ("region", Region)))
            is { } record ? Json.Parse(record) : null;

    public Task Settle(string id, int result, int[] team) => store.Change(async change =>
    {
        foreach (var player in team.Order())
        {
            if (await change.Find(player) is not { } account || account.Bracket?.Id == id)
                continue;
            var soft = balance.Economy["bracket_soft"][result - 1].Int;
            account.Gain(Currency.Soft, soft);
            account.Silver += result == second ? 1 : 0;
            account.Gold += result == winners ? 1 : 0;
            account.Bracket = new() { Id = id, Step = result, Reward = soft, Team = [.. team], Cards = result == winners ? $"{Pack(account)}" : "" };
            change.Notify(account, clock.Now, $"+ {soft}", "Your place in the cup is paid.");
        }
        return true;
    });

    Json Pack(Account account)
    {
        var deck = balance.League(account.League).Deck("tournamentDeck1");
        var packs = balance.Economy["brackets"][0]["prizeDecks"].Int;
        return dealer.Hand(account, Enumerable.Range(0, packs).SelectMany(_ => dealer.Deal(account, deck)));
    }
}
