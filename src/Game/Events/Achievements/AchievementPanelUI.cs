using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>All that has been done at all: first what can be taken, last what is complete.</summary>
public sealed class AchievementPanelUI : HubPage
{
    readonly Column rows;
    readonly Awaited list;
    AchievementList achievemetnList = new();

    public AchievementPanelUI() : base("achievements", Quarter.Contests)
    {
        rows = new() { Gap = 10, Padding = (2, 2, 20, 24) };
        Body.Children = [new Awaited { Name = "achievement list", Dock = Dock.Fill }.As(out list)];
    }

    [Page]
    static AchievementPanelUI Example()
    {
        TakeSample();
        return Opened(new AchievementPanelUI());
    }

    /// <summary>For pages that are looked at without the services.</summary>
    internal static void TakeSample()
    {
        AccountUserLoginData.Instance.offlineMode = true;
        AccountUserLoginData.Instance.achievementJson = Records.Write(new AchievementList
        {
            achievements = [.. AchievementsManager.ReadAchievements().Select((definition, number) => Sample(definition, number % 4))],
        }).ToString();
    }

    static AchievementDataClass Sample(AchievementDefinition definition, int stars) => new()
    {
        achievemnt_id = definition.group_ID, max_stars = definition.subgroupAchievements.Count, current_stars = stars, current_progress = 21,
        current_max_progress = [3, 20, 80, 300, 1200], rewardHard = [5, 10, 15, 25, 40], rewardXP = [30, 80, 200, 450, 900],
        claimed = [.. definition.subgroupAchievements.Select((_, level) => level < stars)],
    };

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
        rows.Children = [.. achievemetnList.achievements.OrderBy(entry => entry.HasClaim() ? 0 : entry.IsCompleted ? 2 : 1).Select(RowOf)];
        foreach (var (number, row) in rows.Children.Index())
            row.RiseIn(number);
        list.Show(new Scroll { Content = rows, IsUsable = !GameVars.TUTORIAL }); // a lesson points at the first row
    }

    GoalRow RowOf(AchievementDataClass entry)
    {
        var stars = new Stars(entry.current_stars, entry.max_stars, ranks: 1, size: 28);
        return new(PictureOf(entry.achievemnt_id), $"{entry.achievemnt_id}Description", entry.ShownProgress, entry.MaxProgress,
            [("hard", entry.CurretRewardHard), ("xp", entry.CurrentRewardXP)], isTaken: entry.IsCompleted, stars: stars, title: $"{entry.achievemnt_id}Name")
        {
            Claimed = row => Claim(entry, row, stars),
        };
    }

    void Claim(AchievementDataClass entry, GoalRow row, Stars stars)
    {
        var hard = entry.CurretRewardHard;
        Deal.Make(APIServices.achievementsClaim, new() { [APIServices.kAchievmentName] = entry.achievemnt_id }, 0, CurrencyType.hard, row.Source, answer =>
        {
            entry.Claim();
            AccountUserLoginData.Instance.achievementJson = Records.Write(achievemetnList).ToString();
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.ACHIEVEMENTS, [entry.achievemnt_id, $"{entry.current_stars}"]);
            AccountUserUI.ParseXpJson(answer);
            if (this == null)
                return;
            SoundManager.PlaySound(SoundType.ACHIEVEMENTS_CLICK_CLAIM);
            CurrencyPanelUI.Beside(this)?.Take(row.Source, hard, CurrencyType.hard);
            stars.Win(entry.current_stars - 1);
            row.Close();
            Transform.After(1.2f, Show);
        });
    }

    public static string PictureOf(string achievement) => achievement switch
    {
        "tutorialscompleted" => "toy_mayor", "start_playing" => "toy_glider_skin_3", "wins" => "toy_trophy", "hero_kills" => "toy_cop_skin_0",
        "assists" => "toy_grandma_skin_0", "towers" => "toy_tower0", "plants" => "toy_plant_health", "card_upgrades" => "toy_colander_of_command",
        "heroes_owned" => "toy_ninja_skin_0", "league_reached" => "toy_league_4", "packs_opened" => "toy_deck_box_4", "friends" => "toy_hipster_skin_0",
        _ => "toy_trophy",
    };
}
