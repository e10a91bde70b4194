namespace Ruckus.Services;

/// <summary>The reward for coming, another one each day. A missed day loses nothing.</summary>
static class SevenDays
{
    const string glider = "paraglayder";
    const int lastGlider = 8;

    /// <summary>Today's place in the row, from 1.</summary>
    public static int Day(Account account) => Math.Max(0, account.DayReward.Paid - 1) % 7 + 1;

    public static void Pay(Balance balance, Account account)
    {
        var (kind, amount) = Next(balance, account, account.DayReward.Paid % 7);
        if (Currencies.Find(kind) is { } currency)
            account.Gain(currency, amount);
        else
            account.Gliders.Add(NextGlider(account));
        account.DayReward = new() { Paid = account.DayReward.Paid + 1, Kind = kind, Amount = amount };
        account.Tell(News.Reward);
    }

    public static RetentionModel Record(Balance balance, Account account) => new()
    {
        currentDay = Day(account), collected = !account.News.HasFlag(News.Reward),
        days = [.. Enumerable.Range(1, 7).Select(day =>
        {
            var (kind, amount) = day == Day(account) && account.DayReward.Paid > 0
                ? (account.DayReward.Kind, account.DayReward.Amount)
                : Next(balance, account, day - 1);
            return new RetentionDay { day = day, count = amount, type = kind };
        })],
    };

    /// <summary>Owners of all gliders get hard currency in their place.</summary>
    static (string Kind, int Amount) Next(Balance balance, Account account, int index)
    {
        var row = balance.Economy["seven_days"][index];
        return row[0].Text != glider ? (row[0].Text, row[1].Int)
            : NextGlider(account) is <= lastGlider and var id ? ($"{glider}_{id}", 1)
            : ("hard", row[1].Int);
    }

    static int NextGlider(Account account) => Enumerable.Range(1, lastGlider + 1).First(id => !account.Gliders.Contains(id));
}
