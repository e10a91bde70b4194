using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The quests of the day that are nearest to their end, and first those that have earned their key.</summary>
public sealed class TodayCard : Column
{
    const int most = 2;

    static readonly Dictionary<string, string> pictures = new()
    {
        ["quest_play_match"] = "toy_sword", ["quest_win_match"] = "toy_trophy", ["quest_kill_heroes"] = "toy_cop_skin_0",
        ["quest_kill_minions"] = "toy_minion1", ["quest_plant"] = "toy_plant_health", ["quest_collect_coins"] = "soft",
        ["quest_use_powerups"] = "toy_powerup_box_special", ["quest_towers"] = "toy_tower0", ["quest_upgrade_card"] = "toy_colander_of_command",
        ["quest_open_pack"] = "toy_deck_box_4",
    };

    public static string PictureOf(string quest) => pictures.GetValueOrDefault(quest, "toy_mayor");

    public TodayCard()
    {
        Name = "today";
        Back = Theme.Plate;
        Padding = (14, 10, 14, 12);
        Gap = 8;
        IsActive = false;
        Clicked = DailyQuestPanel.Open;
    }

    internal void Refresh()
    {
        var open = (AccountUserLoginData.IfAny?.dailyQuestData.Quests ?? []).Where(quest => quest.status != nameof(QuestStatus.claimed) && pictures.ContainsKey(quest.name));
        Children =
        [
            new Label { Key = "daily", Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black } },
            .. open.OrderByDescending(quest => quest.progress / quest.max).Take(most).Select(Line),
        ];
        SetActive(Children.Count > 1);
    }

    static Row Line(DailyQuest quest) => new Row
    {
        Gap = 10,
        Children = [new Image(Pictures.Find(pictures[quest.name])) { Size = new(34) }, new GainBar(quest.progress, quest.max) { Grow = 1 },
            new Image(Pictures.Find(AccountUserLoginData.Instance.dailyQuestData.Fitting(1) > 0 ? "key" : "soft")) { Size = new(26) }],
    }.Explained(quest.name);
}
