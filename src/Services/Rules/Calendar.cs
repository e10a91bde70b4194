namespace Ruckus.Services;

readonly record struct Event(int Id, DateTime From, DateTime To);

/// <summary>The events of the weeks, which come round every four weeks.</summary>
static class Calendar
{
    public static readonly DateTime FirstMonday = new(2024, 1, 1);

    /// <summary>The running one first, or else the next; each once.</summary>
    public static List<Event> Coming(Balance balance, DateTime now)
    {
        var plan = balance.Economy["events"]["weeks"].SelectMany(week => week.Select(id => id.Int)).ToList();
        List<Event> coming = [];
        for (var day = now.Date.AddDays(-7); coming.Count < 7; day = day.AddDays(1))
        {
            var id = On(day);
            if (On(day.AddDays(-1)) == id)
                continue;
            var end = day.AddDays(1);
            while (On(end) == id)
                end = end.AddDays(1);
            if (end > now && !coming.Exists(known => known.Id == id))
                coming.Add(new(id, day, end));
        }
        return coming;

        int On(DateTime day) => plan[(day - FirstMonday).Days % plan.Count];
    }

    /// <summary>The event of this moment.</summary>
    public static int Today(Balance balance, DateTime now) => Coming(balance, now)[0].Id;

    /// <summary>Heroes that everybody may play this week.</summary>
    public static IReadOnlyList<string> FreeHeroes(Balance balance, DateTime now)
    {
        const int count = 7, step = 4;
        var week = (now - FirstMonday).Days / 7;
        return [.. Enumerable.Range(0, count).Select(index => balance.HeroNames[(week * step + index) % balance.HeroNames.Count])];
    }
}
