using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the chosen hero can still learn, and how far the player is. Nothing for who has no account, and for masters.</summary>
public sealed class HeroMasteryQuestsList : Column
{
    const string questDescKey = "heroMasteryQuestDesc";

    public HeroMasteryQuestsList()
    {
        Width = 250;
        Padding = (16, 12, 16, 16);
        Gap = 10;
        Back = Theme.Plate;
        PassesPointer = true;
        SetActive(false);
        if (GameVars.gameMode is not (GameModeType.singlePlayer or GameModeType.custom) && Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero))
            Init(hero, AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero));
    }

    [Page]
    static HeroMasteryQuestsList Example()
    {
        var list = new HeroMasteryQuestsList();
        list.Init(GameVars.TypeOfHero.cop, new()
        {
            data = new() { currentLevel = 1, maxLevel = 5 },
            quests = [new() { questID = 1, progress = 3, finalProgress = 10 }, new() { questID = 2, progress = 5, finalProgress = 5, isComplete = true }],
        });
        return list;
    }

    void Init(GameVars.TypeOfHero hero, HeroMasteryData? mastery)
    {
        if (mastery is null || mastery.data.currentLevel >= mastery.data.maxLevel || mastery.quests.Count == 0)
            return;
        Children =
        [
            new Row
            {
                Gap = 10,
                Children = [new Image(Pictures.Hero(hero)) { Size = new(36), Corner = 10 },
                    new Label { Key = "mastery", Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black } }],
            },
            .. mastery.quests.Select(Line),
        ];
        SetActive(true);
    }

    static Column Line(HeroMasteryQuest quest) => new()
    {
        Gap = 3,
        Children =
        [
            new Row
            {
                Gap = 6,
                Children =
                [
                    new Image(Icons.Check) { Size = new(16), Tint = Tones.Ready, IsActive = quest.isComplete },
                    new Label
                    {
                        Key = questDescKey + quest.questID, Grow = 1, Height = 20, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Small with { Colour = quest.isComplete ? 0x00FF00 : Colour.White }
                    },
                ],
            },
            new GainBar(quest.progress, quest.finalProgress),
        ],
    };
}
