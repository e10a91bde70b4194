using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What else the match has moved: the tournament, the day's quests, the hero's mastery. It is known with the player's next record.</summary>
public sealed class MatchProgress : Column
{
    const int most = 5;

    readonly record struct Goal(string Name, string Picture, float Done, float Needed);

    readonly Dictionary<string, float> before = [];

    public MatchProgress()
    {
        Name = "moved";
        Width = 262;
        Gap = 8;
        foreach (var goal in Goals())
            before[goal.Name] = goal.Done;
        WhileSeen(() => AccountUserLoginData.IfAny?.OnLoginDataRefreshed += Show, () => AccountUserLoginData.IfAny?.OnLoginDataRefreshed -= Show);
    }

    [Page("Moved by a match")]
    static MatchProgress Example()
    {
        DailyQuest quest = new() { name = "quest_kill_minions", max = 40, progress = 5 }, other = new() { name = "quest_play_match", max = 1, progress = 0 };
        AccountUserLoginData.Instance.dailyQuestData = new() { Quests = [quest, other, new() { name = "quest_plant", max = 3, progress = 1 }] };
        var moved = new MatchProgress();
        (quest.progress, other.progress) = (23, 1);
        moved.Show();
        return moved;
    }

    static IEnumerable<Goal> Goals()
    {
        if (AccountUserLoginData.IfAny is not { } account)
            yield break;
        var tournament = account.Record.events_tournament;
        if (GameEvents.Running is { eventID: TownEvent.Tournament })
            yield return new("eventbanner_7_title", "toy_trophy", tournament.tournament_progress.quantity, tournament.hero_tournament_rewards.free.Count);
        foreach (var quest in account.dailyQuestData.Quests)
            yield return new(quest.name, TodayCard.PictureOf(quest.name), quest.progress, quest.max);
        if (Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero))
            foreach (var quest in account.Record.master_quests.GetHeroData(hero)?.quests ?? [])
                yield return new($"heroMasteryQuestDesc{quest.questID}", $"hero_{hero}", quest.progress, quest.finalProgress);
    }

    void Show()
    {
        if (Children.Count > 0)
            return;
        foreach (var (number, goal) in Goals().Where(goal => goal.Done > before.GetValueOrDefault(goal.Name)).Take(most).Index())
        {
            Put(new Row
            {
                Back = Theme.DarkCard, Padding = (8, 5, 12, 7), Gap = 10,
                Children =
                [
                    new Image(Pictures.Find(goal.Picture)) { Size = new(38) },
                    new Column
                    {
                        Grow = 1, Gap = 2,
                        Children =
                        [
                            new Label { Key = goal.Name, Height = 19, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Colour = Theme.Paper } },
                            new GainBar(before.GetValueOrDefault(goal.Name), goal.Needed) { Height = 17 }.As(out var bar),
                        ],
                    },
                ],
            }).RiseIn(number);
            bar.Gain(Math.Min(goal.Done, goal.Needed));
        }
    }
}
