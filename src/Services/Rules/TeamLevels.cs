using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>What the levels of a team for automatic battles cost. Each of a kind is dearer than the one before, whoever of them has it.</summary>
sealed class TeamLevels(Balance balance)
{
    /// <summary>Takes the price of those that are new, or gives back that of those that have gone: never more than was paid.</summary>
    public void Settle(Account account, IEnumerable<Json> before, IEnumerable<Json> after)
    {
        var (old, now) = (Count(before), Count(after));
        var price = Math.Max(-account.TeamPaid, old.Keys.Union(now.Keys).Sum(kind =>
            Price(kind.Actor, old.GetValueOrDefault(kind), now.GetValueOrDefault(kind))));
        if (price > 0)
            account.Pay(Currency.Soft, price);
        else if (price < 0)
            account.Gain(Currency.Soft, -price);
        account.TeamPaid += price;
    }

    int Price(int actor, int from, int to)
    {
        var terms = balance.AutoBattler["unit_prices"].FirstOrDefault(row => row["typeOfActor"].Int == actor) ?? new();
        var price = Enumerable.Range(Math.Min(from, to), Math.Abs(to - from)).Sum(standing => terms["price"].Int + standing * terms["increment"].Int);
        return to > from ? price : -price * terms["return_percent"].Int / 100;
    }

    static Dictionary<(int Actor, int Category), int> Count(IEnumerable<Json> units) =>
        units.GroupBy(unit => (unit["typeOfActor"].Int, unit["typeOfCategory"].Int)).ToDictionary(kind => kind.Key, kind => kind.Sum(unit => unit["level"].Int));
}
