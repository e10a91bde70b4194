using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What there is to do in this match, and how long until there is something else.</summary>
public sealed class GameQuestUIManager : Column
{
    const int rows = 5;

    /// <summary>Below the faces of the own team, which reach this far to the left.</summary>
    internal const int Top = -60;

    readonly List<QuestUI> questsUI = [.. Enumerable.Range(0, rows).Select(_ => new QuestUI())];
    readonly HashSet<string> ticked = [];
    readonly Label questsTimer;
    IGameQuestManager? gameQuestManager;
    Routine? countdown;
    string shownIn = "";

    public GameQuestUIManager()
    {
        Name = "quests";
        Dock = Dock.TopLeft;
        Position = new(10, Top);
        Width = 400;
        Padding = (10, 6, 12, 8);
        Gap = 3;
        Back = Theme.Plate;
        PassesPointer = true;
        Children =
        [
            new Label { Key = "quests", Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 17 }, IsActive = !HubCanvas.IsNarrow },
            new Row
            {
                Gap = 8, Align = Align.Centre, Children =
                [
                    new Column { Grow = 1, Gap = 3, Children = [.. questsUI] },
                    new Column
                    {
                        Align = Align.Centre, Children =
                        [
                            new Image(Icons.Clock) { Size = new(18) },
                            new Label { MinSize = new(30, 0), Align = Align.Centre, Style = Theme.Number with { Size = 16 } }.As(out questsTimer),
                        ],
                    },
                ],
            },
        ];
        SetActive(false);
        EachFrame(() =>
        {
            if (gameQuestManager is not null && shownIn != Localization.currentLanguage)
                SetQuest();
        });
    }

    [Page("Quests of a match", IsWindow = true)]
    static Element Example()
    {
        var panel = new GameQuestUIManager();
        panel.SetActive(true);
        panel.questsUI[0].InitQuest(Localization.Localize("kill3Grumpers"), 20, 3, 3);
        panel.questsUI[0].SetDone();
        panel.questsUI[1].InitQuest(Localization.Localize("riseAFlagTeamB"), 40, 0, 1);
        panel.questsTimer.Text = "45";
        panel.MatchLetters();
        return new Element { Dock = Dock.Fill, Children = [panel] };
    }

    public void Init(IGameQuestManager gameQuestManager)
    {
        this.gameQuestManager = gameQuestManager;
        gameQuestManager.OnQuestChanges += OnQuestChanges;
        gameQuestManager.OnQuestRefresh += (_, _, _) => SetQuest();
        SetActive(true);
        Count(gameQuestManager.QuestEndAt);
        SetQuest();
    }

    public void OnQuestChanges(List<IQuest> currentQuests, int currentQuestsTimer, int endAt)
    {
        ticked.Clear();
        SetQuest();
        Count(endAt);
    }

    void SetQuest()
    {
        if (this == null)
            return;
        shownIn = Localization.currentLanguage;
        questsUI.ForEach(row => row.Deactivate());
        // A narrow window has no room for what was ticked off before.
        foreach (var (quest, row) in gameQuestManager!.GetQuests().Where(quest => quest.isActive && !(HubCanvas.IsNarrow && ticked.Contains(quest.ID))).Zip(questsUI))
        {
            row.InitQuest(Localization.Localize(quest.ID), quest.Reward, quest.CurrentCount, quest.RequiredCount);
            if (!quest.isDone)
                continue;
            row.SetDone();
            if (!ticked.Add(quest.ID))
                continue;
            row.PopIn();
            row.Flash();
            SoundManager.PlaySound(SoundType.MAIN_CLAIM_DAILY_QUEST);
        }
        MatchLetters();
    }

    /// <summary>All lines have the letters of the longest one.</summary>
    void MatchLetters()
    {
        var shown = questsUI.FindAll(row => row.IsActive);
        shown.ForEach(row => row.Letters = QuestUI.Largest);
        var size = shown.Select(row => row.Letters).DefaultIfEmpty(QuestUI.Largest).Min();
        shown.ForEach(row => row.Letters = size);
    }

    /// <summary>After the last ones nothing is waited for.</summary>
    void Count(int endAt)
    {
        countdown?.Stop();
        questsTimer.Text = "-";
        countdown = Transform.Run(QuestTimer(endAt - (int)Clock.Now));
    }

    IEnumerator<Wait> QuestTimer(int duration)
    {
        for (var left = duration - 1; left > 0; left--)
        {
            yield return Wait.Seconds(1);
            questsTimer.Text = $"{left}";
        }
        if (duration > 1)
            yield return Wait.Seconds(1);
        questsTimer.Text = "-";
    }
}
