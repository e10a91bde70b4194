using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>All that has been done at all: first what can be taken, last what is complete.</summary>
public sealed class AchievementPanelUI : HubPage
{
    readonly Awaited list = new() { Name = "achievement list", Dock = Dock.Fill };
    AchievementList achievemetnList = new();

    public AchievementPanelUI() : base("achievements", Quarter.Contests) => Body.Children = [list];

    [Page]
    static AchievementPanelUI Example()
    {
        TakeSample();
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (12450, 1380);
        return Opened(new AchievementPanelUI());
    }

    /// <summary>For pages that are looked at without the services.</summary>
    internal static void TakeSample()
    {
        AccountUserLoginData.Instance.offlineMode = true;
        AccountUserLoginData.Instance.achievementJson = Records.Write(new AchievementList
        {
            achievements = [.. AchievementsManager.ReadAchievements().Select(Sample)],
        }).ToString();
    }

    static AchievementDataClass Sample(AchievementDefinition definition)
    {
        var (steps, done, stars) = definition.group_ID switch
        {
            "tutorialscompleted" => ((int[])[1, 2, 3, 3, 3], 3, 2), "start_playing" => ([3, 10, 50, 200, 1000], 146, 3), "wins" => ([1, 10, 40, 150, 600], 83, 3),
            "hero_kills" => ([10, 60, 300, 1200, 5000], 412, 3), "towers" => ([3, 20, 80, 300, 1200], 2, 0), "plants" => ([5, 30, 150, 600, 2500], 171, 2),
            "friends" => ([1, 3, 10, 10, 10], 10, 3), _ => ([3, 20, 80, 300, 1200], 24, 2),
        };
        return new()
        {
            achievemnt_id = definition.group_ID, max_stars = definition.subgroupAchievements.Count, current_stars = stars, current_progress = done,
            current_max_progress = steps, rewardHard = [5, 10, 15, 25, 40], rewardXP = [30, 80, 200, 450, 900],
            claimed = [.. definition.subgroupAchievements.Select((_, level) => level < stars)],
        };
    }

    /// <summary>How many can be taken.</summary>
    public static int Count() => AchievementList.Read().achievements.Count(entry => entry.HasClaim());

    const string lastSeen = "achievementsSeen";

    /// <summary>Each with the stars that have been taken for it: the next one is something new.</summary>
    static IEnumerable<string> Open => AchievementList.Read().achievements.Where(entry => entry.HasClaim())
        .Select(entry => $"{entry.achievemnt_id}:{entry.current_stars}");

    /// <summary>Something can be taken that wasn't there when the player last looked.</summary>
    public static bool HasNews => Open.Except(Preferences.GetText(lastSeen).Split(' ')).Any();

    /// <summary>What is known is there at once; the newest comes with the answer.</summary>
    protected override void Refresh()
    {
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "Achievements");
        list.Wait();
        Show();
        if (AccountUserLoginData.IfAny is { offlineMode: false } account)
            account.LoadAchievements(Show);
    }

    void Show()
    {
        if (this == null)
            return;
        achievemetnList = AchievementList.Read();
        Preferences.SetText(lastSeen, string.Join(' ', Open));
        if (achievemetnList.achievements.Count == 0)
        {
            list.ShowNothing(new("toy_trophy", "achievements_empty"));
            return;
        }
        var stands = achievemetnList.achievements.OrderBy(entry => entry.HasClaim() ? 0 : entry.IsCompleted ? 2 : 1).Select(StandOf);
        list.Renew(new Scroll { Content = new Cabinet { Children = [.. stands] } });
    }

    AchievementIndividual StandOf(AchievementDataClass entry) => new(entry, PictureOf(entry.achievemnt_id)) { Claimed = Claim };

    /// <summary>What was taken stays in its place, so that nothing moves under the hand that takes the next one.</summary>
    void Claim(AchievementIndividual stand)
    {
        var (name, stars, hard) = (stand.Entry.achievemnt_id, stand.Entry.current_stars, stand.Entry.CurretRewardHard);
        Deal.Make(new TakeAchievement { achievementName = name }, 0, CurrencyType.hard, stand.Source, answer =>
        {
            achievemetnList = AchievementList.Read(); // may have come anew since the press
            var entry = achievemetnList.achievements.Find(one => one.achievemnt_id == name)!;
            if (entry.current_stars == stars)
                entry.Claim();
            AccountUserLoginData.Instance.achievementJson = Records.Write(achievemetnList).ToString();
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.ACHIEVEMENTS, [name, $"{entry.current_stars}"]);
            AccountUserUI.ParseXpJson(answer, stand.Source);
            if (this == null)
                return;
            SoundManager.PlaySound(SoundType.ACHIEVEMENTS_CLICK_CLAIM);
            if (stand == null)
            {
                Show();
                return;
            }
            CurrencyPanelUI.Beside(this)?.Take(stand.Source, hard, CurrencyType.hard);
            stand.Stars.Win(entry.current_stars - 1);
            stand.Close();
            stand.Transform.After(1.2f, () => stand.Show(entry));
        });
    }

    public static string PictureOf(string achievement) => achievement switch
    {
        "tutorialscompleted" => "toy_mayor", "start_playing" => "toy_sword", "wins" => "toy_trophy", "hero_kills" => "toy_cop_skin_0",
        "assists" => "toy_grandma_skin_0", "towers" => "toy_tower0", "plants" => "toy_plant_health", "card_upgrades" => "toy_colander_of_command",
        "heroes_owned" => "toy_ninja_skin_0", "league_reached" => "toy_league_4", "packs_opened" => "toy_deck_box_4", "friends" => "toy_hipster_skin_0",
        _ => "toy_trophy",
    };
}
