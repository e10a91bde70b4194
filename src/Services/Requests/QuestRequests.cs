using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Achievements and the day's quests.</summary>
sealed class QuestRequests(Balance balance, GameClock clock, Days days, Progress progress, PlayerRecord record) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get(async (Transaction read, Account account, Achievements ask) =>
            Stars(ask.userID == 0 || ask.userID == account.Id ? account : await read.Account(ask.userID)));
        requests.Post((Account account, TakeAchievement ask) => ClaimAchievement(account, ask.achievementName));
        requests.Say(CityRequests.Form + "claimAchievementReward", (account, fields) => Records.Write(ClaimAchievement(account, fields["group_ID"])).ToString());
        requests.Say(CityRequests.Form + "claimExist", (account, _) => FormText.Flat(("claimCount", Ready(account))));
        requests.Post<ClaimQuest, PaidQuest>(Claim);
        requests.Post<RenewQuests, DailyQuestData>(NewQuests);
    }

    Json Stars(Account account)
    {
        var rule = balance.Economy["achievements"];
        return new() { ["achievements"] = Json.Array([.. rule["list"].Keys.Select(name =>
        {
            var (levels, claimed) = (rule["list"][name], account.Claimed.GetValueOrDefault(name));
            return new Json
            {
                ["reward_id"] = "",
                ["achievemnt_id"] = name,
                ["max_stars"] = levels.Count,
                ["current_stars"] = claimed,
                ["current_progress"] = Done(account, name),
                ["current_max_progress"] = levels,
                ["rewardHard"] = Json.Array([.. rule["rewardHard"].Take(levels.Count)]),
                ["rewardXP"] = Json.Array([.. rule["rewardXP"].Take(levels.Count)]),
                ["claimed"] = Json.Array([.. Enumerable.Range(0, levels.Count).Select(level => (Json)(level < claimed))]),
            };
        })]) };
    }

    /// <summary>Heroes are counted as they are: an account begins with some.</summary>
    static int Done(Account account, string name) =>
        name == "heroes_owned" ? account.Heroes.Values.Count(hero => hero.IsOwned) : account.Deeds.GetValueOrDefault(name);

    /// <summary>Levels that are reached and not claimed.</summary>
    int Ready(Account account)
    {
        var list = balance.Economy["achievements"]["list"];
        return list.Keys.Sum(name => list[name].Skip(account.Claimed.GetValueOrDefault(name)).Count(level => Done(account, name) >= level.Int));
    }

    XpData ClaimAchievement(Account account, string name)
    {
        var rule = balance.Economy["achievements"];
        var (levels, claimed) = (rule["list"][name], account.Claimed.GetValueOrDefault(name));
        Refusal.Unless(!levels.IsMissing, Reason.UnknownThing, "There is no such achievement.");
        Refusal.Unless(claimed < levels.Count && Done(account, name) >= levels[claimed].Int, Reason.NotNow, "This level isn't reached.");
        account.Claimed[name] = claimed + 1;
        account.Gain(Currency.Hard, rule["rewardHard"][claimed].Int);
        return PlayerRecord.Experience(balance, account, progress.Experience(account, rule["rewardXP"][claimed].Int));
    }

    /// <summary>A repeat gets the same answer, and nothing more.</summary>
    PaidQuest Claim(Account account, ClaimQuest ask)
    {
        var quest = account.Today.Quests.Concat(account.Today.Earlier).FirstOrDefault(quest => quest.Id == ask.questID)
            ?? throw new Refusal(Reason.UnknownThing, "There is no such quest.");
        Refusal.Unless(quest.Progress >= quest.Max, Reason.NotNow, "This quest isn't completed.");
        return Paid(account, quest);
    }

    PaidQuest Paid(Account account, Quest quest)
    {
        var keys = days.Claim(account, quest);
        return new() { quest_id = quest.Id, value = quest.Reward, key_for_piggy_bank = keys, player_id = account.Id, piggyBank = account.Keys };
    }

    DailyQuestData NewQuests(Account account, RenewQuests ask)
    {
        account.Pay(ask, balance.Economy["daily_quests"]["newQuestsPriceInHard"].Int);
        var paid = account.Today.Quests.Where(quest => quest.Progress >= quest.Max && !quest.IsClaimed).Select(quest => Paid(account, quest)).ToList();
        account.Today.Earlier = [.. account.Today.Earlier, .. account.Today.Quests];
        account.Today.Quests = days.NewQuests(account, clock.Now.Date, ++account.Today.QuestSets);
        var answer = record.DailyQuests(account);
        answer.PrevQuests = paid;
        return answer;
    }
}
