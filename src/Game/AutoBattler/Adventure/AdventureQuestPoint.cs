/*
 * Shows one quest of the adventure as a stone whose looks follow the quest's status. The
 * constructor lays out a tick, a number, a score pill and a spot for the hero, and fixes whether
 * the place opens a chapter. Init then binds a quest, or none, and switches those parts on or off,
 * and it can be called again with newer data. Clicks on the stone, the pill or the hero all end in
 * OnClicked, which hands the bound quest to the callback given to Init.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What lies on a quest's stone: its number, or a tick. The current one tells how far it is.</summary>
public sealed class AdventureQuestPoint : Element
{
    public enum Type { quest, chapter }
    public enum State { complete, current, coming }

    readonly Image questCheckImage;
    readonly Label numberToCome, indexLabel, scoreLabel;
    readonly Row score;
    readonly Element figure;
    Action<AdventureQuest>? OnQuestClicked;
    AdventureQuest adventureQuest = new();

    /// <param name="place">On the road, from 0.</param>
    public AdventureQuestPoint(int place)
    {
        Name = $"quest {place + 1}";
        Place = place;
        CatchesPointer = true;
        Clicked = OnClicked;
        // With five quests to a chapter, places 0, 5, 10, 15 and 20 become the larger chapter
        // stones; place 7 leaves a remainder of 2 and is an ordinary quest.
        CheckpointType = place % IRoad.ChapterSize == 0 ? Type.chapter : Type.quest;
        Size = CheckpointType == Type.chapter ? new(104, 78) : new(84, 66);
        Children =
        [
            new Image(Icons.Check) { Dock = Dock.Centre, Size = new(32), PassesPointer = true }.As(out questCheckImage),
            new Label
            {
                Dock = Dock.Centre, PassesPointer = true, Style = Theme.Number with { Size = 25, Colour = 0x6A5E54, Outline = 0 }
            }.As(out numberToCome),
            new Row
            {
                Dock = Dock.Centre, Position = new(0, -38), Back = Theme.Pill with { Fill = Theme.Ground.With(0.9f) }, Padding = (12, 2), Gap = 6,
                CatchesPointer = true, Clicked = OnClicked, Children =
                [
                    new Label { Style = Theme.Number with { Size = 22, Colour = 0xFFD640 } }.As(out indexLabel),
                    new Label { Style = Theme.Number with { Size = 18 } }.As(out scoreLabel),
                ],
            }.As(out score),
            // The hero who stands on the stone.
            new Element { Name = "hero on the stone", Dock = Dock.Centre, Position = new(0, 66), Size = new(80, 90), CatchesPointer = true, Clicked = OnClicked }.As(out figure),
        ];
    }

    public int Place { get; }
    public Type CheckpointType { get; }
    public State CheckpointState { get; private set; }

    /// <summary>There are more stones than quests.</summary>
    public bool IsUsed { get; private set; }
    public bool IsCurrent => IsUsed && adventureQuest.IsCurrent;
    public bool IsForClaim => IsUsed && adventureQuest.IsForClaim;

    public void Init(AdventureQuest? quest, Action<AdventureQuest> onClicked)
    {
        // A stone without a quest gets a blank one with the status "coming", so that the parse
        // below has a valid name to read. IsUsed stays false for it, which keeps IsCurrent and
        // IsForClaim false too.
        IsUsed = quest is not null;
        (adventureQuest, OnQuestClicked) = (quest ?? new() { status = nameof(State.coming) }, onClicked);
        CheckpointState = EnumUtils.ParseEnum<State>(adventureQuest.status);
        questCheckImage.SetActive(CheckpointState == State.complete);
        numberToCome.SetActive(CheckpointState == State.coming);
        score.SetActive(CheckpointState == State.current);
        figure.SetActive(CheckpointState == State.current);
        numberToCome.Text = indexLabel.Text = $"{adventureQuest.quest_id}";
        // The last quest, once done, has nothing left to count, so its pill holds the number
        // alone; others read like "1/2".
        scoreLabel.Text = adventureQuest.GoesOn ? "" : $"{adventureQuest.progress}/{adventureQuest.progress_max}";
        scoreLabel.SetActive(!adventureQuest.GoesOn);
    }

    void OnClicked() => OnQuestClicked?.Invoke(adventureQuest);
}
