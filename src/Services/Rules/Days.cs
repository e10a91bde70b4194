using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Brings an account up to the present: buildings that are done, the day's new quests. The outcome depends on account and
/// time alone, so it doesn't matter whether an answer or the next change works it out first.
/// </summary>
sealed class Days(Balance balance, GameClock clock, Contests contests, Dealer dealer)
{
    public void Begin(Account account)
    {
        var now = clock.Now;
        Builders.Finish(balance, account, now);
        (account.FreePack1, account.FreePack2) = (Earlier(account.FreePack1, now.Add(PackWait(1))), Earlier(account.FreePack2, now.Add(PackWait(2))));
        contests.Pay(account);
        if (account.Draw is { } draw && draw.Dealt.AddMinutes(drawing) <= now)
            dealer.Settle(account);
        if ((account.Today.Day - now.Date).Days is 0 or 1)
            return; // another machine's clock may be a little ahead, and no day comes twice
        foreach (var (offer, until) in account.Bought)
            if (string.CompareOrdinal(until, GameClock.Text(now)) <= 0)
                account.Bought.Remove(offer);
        foreach (var quest in account.Today.Quests)
            if (quest.Progress >= quest.Max)
                Claim(account, quest);
        var task = account.Today.HasClaimed ? 0 : account.Today.Task;
        account.Today = new() { Day = now.Date, League = account.League, Task = task, Earlier = account.Today.Quests, Quests = NewQuests(account, now.Date, 0) };
    }

    /// <summary>From one free pack to the next.</summary>
    public TimeSpan PackWait(int number) => TimeSpan.FromHours(balance.Economy["free_packs_hours"][number - 1].Int);

    /// <summary>Keeps what was begun while a clock was ahead from taking longer than it should.</summary>
    public static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;

    /// <summary>Minutes after which the lobby won't come for a match's cards any more.</summary>
    const int drawing = 2;

    /// <summary>Pays a quest, once. Only so many keys as still fit.</summary>
    /// <returns>The keys it brought.</returns>
    public int Claim(Account account, Quest quest)
    {
        if (quest.IsClaimed)
            return 0;
        quest.IsClaimed = true;
        account.Gain(Currency.Soft, quest.Reward);
        var times = Calendar.Today(balance, account.Today.Day) == TownEvent.DoubleKeys ? DailyQuestData.KeysWhenDouble : 1; // yesterday's are paid by yesterday's event
        var keys = Math.Min(balance.Economy["daily_quests"]["keys"].Int * times, balance.Economy["chest"]["piggyBankRequireKeys"].Int - account.Keys);
        account.Keys += Math.Max(0, keys);
        return Math.Max(0, keys);
    }

    /// <summary>"Finish a match", one that needs none, and two others; the same for the same player, day and set.</summary>
    public List<Quest> NewQuests(Account account, DateTime day, int set)
    {
        var rule = balance.Economy["daily_quests"];
        var chance = new Random(HashOf(account.Id, (day - Calendar.FirstMonday).Days, set));
        string[] withoutMatch = ["quest_upgrade_card", "quest_open_pack"];
        var others = rule["others"].Where(quest => quest["name"].Text switch
        {
            "quest_upgrade_card" => balance.CanRaise(account),
            "quest_plant" or "quest_collect_coins" => account.ArenaGames > 1, // a newcomer's first two matches have neither
            _ => true,
        }).ToArray();
        chance.Shuffle(others);
        if (set > 0) // he has paid for others
            others = [.. others.OrderBy(quest => account.Today.Quests.Exists(old => old.Name == quest["name"].Text))];
        var quiet = others.Where(quest => withoutMatch.Contains(quest["name"].Text)).Take(1).ToArray();
        Json[] chosen = [rule["first"], .. quiet, .. others.Where(quest => !withoutMatch.Contains(quest["name"].Text)).Take(3 - quiet.Length)];
        return [.. chosen.Select((quest, index) => new Quest
        {
            Id = (day - Calendar.FirstMonday).Days * 100 + set * 4 + index + 1,
            Name = quest["name"].Text, Max = quest["max"].Int, Reward = quest["reward"].Int,
        })];
    }

    static int HashOf(int account, int day, int set) => unchecked((account * 73856093) ^ (day * 19349663) ^ (set * 83492791));
}
