namespace Ruckus.Services;

readonly record struct Event(int Id, DateTime From, DateTime To);

/// <summary>One run of an event in which all compete.</summary>
/// <param name="Run">Days from the first Monday of the calendar to its first day, which is its number for good.</param>
readonly record struct Contest(int Event, int Run, DateTime From, DateTime To);

/// <summary>The events of the weeks, which come round every four weeks.</summary>
static class Calendar
{
    public static readonly DateTime FirstMonday = new(2024, 1, 1);

    /// <summary>The running one first, or else the next; each that is in the plan once.</summary>
    public static List<Event> Coming(Balance balance, DateTime now)
    {
        var (today, round) = ((now - FirstMonday).Days, balance.EventPlan.Count);
        List<Event> coming = [];
        for (var run = Math.Max(0, today - round); coming.Count < TownDays.All.Count && run <= today + round; run++)
            if (IsFirst(balance, FirstMonday.AddDays(run)) && Of(balance, run) is var next && next.To > now && !coming.Exists(known => known.Id == next.Event))
                coming.Add(new(next.Event, next.From, next.To));
        return coming;
    }

    static int On(Balance balance, DateTime day) => balance.EventPlan[(day - FirstMonday).Days % balance.EventPlan.Count];

    /// <summary>Where all days have the same event, it begins anew with each round of the plan.</summary>
    static bool IsFirst(Balance balance, DateTime day) => day == FirstMonday || On(balance, day.AddDays(-1)) != On(balance, day)
        || (day - FirstMonday).Days % balance.EventPlan.Count == 0 && balance.EventPlan.Distinct().Count() == 1;

    /// <summary>All days in a row.</summary>
    static Event Whole(Balance balance, DateTime first)
    {
        var (id, end) = (On(balance, first), first.AddDays(1));
        while (On(balance, end) == id && end < first.AddDays(balance.EventPlan.Count))
            end = end.AddDays(1);
        return new(id, first, end);
    }

    /// <summary>The event of this moment.</summary>
    public static int Today(Balance balance, DateTime now) => On(balance, now.Date);

    /// <summary>The newest run of this event that has begun; none before the first one.</summary>
    public static Contest? Newest(Balance balance, DateTime now, int id)
    {
        for (var day = now.Date; day >= FirstMonday; day = day.AddDays(-1))
            if (On(balance, day) == id && IsFirst(balance, day) && Of(balance, (day - FirstMonday).Days) is var contest && contest.From <= now)
                return contest;
        return null;
    }

    /// <summary>The board of victories is open for some hours of its day.</summary>
    public static Contest Of(Balance balance, int run)
    {
        var whole = Whole(balance, FirstMonday.AddDays(run));
        return whole.Id == TownEvent.Victories
            ? new(whole.Id, run, whole.From.AddHours(balance.VictoryHours["startHour"].Int), whole.From.AddHours(balance.VictoryHours["endHour"].Int))
            : new(whole.Id, run, whole.From, whole.To);
    }

    /// <summary>Heroes that everybody may play this week.</summary>
    public static IReadOnlyList<string> FreeHeroes(Balance balance, DateTime now)
    {
        const int count = 7, step = 4;
        return [.. Enumerable.Range(0, count).Select(index => balance.HeroNames[(Week(now) * step + index) % balance.HeroNames.Count])];
    }

    /// <summary>Who costs less this week: in turn each of those whom nobody has from the beginning.</summary>
    public static string ReducedHero(Balance balance, DateTime now)
    {
        string[] sold = [.. balance.HeroNames.Except(balance.Economy["start"]["heroes"].Select(hero => hero.Text))];
        return sold[Week(now) % sold.Length];
    }

    static int Week(DateTime now) => (now - FirstMonday).Days / 7;
}
