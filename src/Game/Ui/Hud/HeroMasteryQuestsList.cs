using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the chosen hero can still learn, and how far the player is. Nothing for who has no account, and for masters.</summary>
public sealed class HeroMasteryQuestsList : Column
{
    const string questDescKey = "heroMasteryQuestDesc";

    public HeroMasteryQuestsList()
    {
        (Padding, Gap, Back, PassesPointer) = ((18, 10), 6, Theme.Plate, true);
        SetActive(false);
        if (Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero))
            Init(AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero));
    }

    [Page]
    static HeroMasteryQuestsList Example()
    {
        var list = new HeroMasteryQuestsList();
        list.Init(new()
        {
            data = new() { currentLevel = 1, maxLevel = 5 },
            quests = [new() { questID = "1", progress = 3, finalProgress = 10 }, new() { questID = "2", progress = 5, finalProgress = 5, isComplete = true }],
        });
        return list;
    }

    void Init(HeroMasteryData? mastery)
    {
        if (mastery is null || mastery.data.currentLevel >= mastery.data.maxLevel || mastery.quests.Count == 0)
            return;
        Children = [.. mastery.quests.Select(Line)];
        SetActive(true);
    }

    static Row Line(HeroMasteryQuest quest) => new()
    {
        Gap = 10,
        Children =
        [
            new Image(quest.isComplete ? Icons.Check : Icons.Star) { Size = new(18), Tint = quest.isComplete ? Theme.Green.Lighter(0.3f) : Theme.Gold },
            new Label($"{Localization.Localize(questDescKey + quest.questID)}  {quest.progress}/{quest.finalProgress}")
            {
                Style = Theme.Small with { Colour = quest.isComplete ? Theme.Green.Lighter(0.3f) : Colour.White },
            },
        ],
    };
}
