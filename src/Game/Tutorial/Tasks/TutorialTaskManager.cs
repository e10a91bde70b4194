using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Runs the lessons of a training match one after the other, on this machine alone.</summary>
public sealed class TutorialTaskManager : Component
{
    const float patience = 10;

    double lastPress = Clock.Now;
    int position = -1;
    HeroInfo? myHeroInfo;

    // ---- set by the scene
    public List<TutorialTask> _tutorialTasks = [];
    public int tutorialLevel = 1;

    /// <summary>Off where the level is an ordinary match.</summary>
    public bool classicTutorial = true;
    public GameManager gameManager = null!;

    /// <summary>An earlier level has taught them.</summary>
    public bool knowsAbilities;

    /// <summary>The scene that follows, where it is no level of the player's.</summary>
    public string? next;

    public static TutorialTaskManager? Instance => World.Only<TutorialTaskManager>();

    /// <summary>The lesson that is being given.</summary>
    public TutorialTask? Current => position >= 0 && position < _tutorialTasks.Count ? _tutorialTasks[position] : null;

    protected override void Created()
    {
        gameManager.GameManagerInitialized += SetUp;
    }

    protected override void Destroyed() => ReverOptions();

    /// <summary>Players who do nothing for a while are told again.</summary>
    protected override void Frame()
    {
        if (Presses.Any)
            lastPress = Clock.Now;
        if (Current is null || Clock.Now - lastPress < patience)
            return;
        lastPress = Clock.Now;
        UITutorialControl.instance.OrNull()?.Remind(myHeroInfo!);
    }

    public void SetUp()
    {
        myHeroInfo = GameVars.heroesList.Find(hero => hero.playerID == GameVars.playerID);
        position = -1;
        if (classicTutorial)
        {
            SavedPreferences.BeginLessons();
            gameManager.GetInGameGUI.OrNull()?.BeginLessons();
            TutorialTask.PrepareControls(myHeroInfo!, knowsAbilities);
            UITutorialControl.instance.OrNull()?.OfferToSkip(Skip);
        }
        ShowNextTask();
    }

    public void ShowNextTask()
    {
        position++;
        if (Current is not { } task)
        {
            Finish();
            return;
        }
        task.Object.SetActive(true);
        task.NextMission = () =>
        {
            if (Current == task)
                ShowNextTask(); // one that was passed over may still come to its end
        };
        task.ShowUI = UITutorialControl.instance!.ShowUITask;
        task.myHeroInfo = myHeroInfo!;
        UITutorialControl.instance!.ForgetWords();
        if (task.mayorSays is { } words)
            TutorialMayor.Instance.OrNull()?.Say(words, task.mayorStands, myHeroInfo!);
        Log.Info($"[TUTORIAL] {task} ");
        task.ActivateTask();
    }

    /// <summary>Asked first, for a new player leaves out more than this level. Whoever has chosen it himself only leaves it.</summary>
    void Skip()
    {
        var isOnTour = next is null && TutorialMainController.IsWanted;
        MessageBox.Show(MessageBox.Type.Answer, "", Localization.Localize(isOnTour ? "skip_tutorial_message" : "leave_lesson"), skips =>
        {
            if (!skips || this == null)
                return;
            gameManager.TutorialOver();
            if (isOnTour)
                TutorialMainController.SkipAll();
            else if (next is null)
                WayToMatch.GoHome();
            else
                Scenes.Load(next);
        });
    }

    void Finish()
    {
        ReverOptions();
        UITutorialControl.instance!.OfferToSkip(null);
        UITutorialControl.instance!.HideMissionTip();
        UITutorialControl.instance!.Conversation.DisableConversationBox();
        LookAtArrow.Instance.OrNull()?.Hide();
        UITutorialControl.instance!.CloseTutorialUI(showAllUI: false);
        var (isReported, leadsOn) = (next is not null, false);
        if (next is null)
            TutorialMainController.LevelPlayed(tutorialLevel, () => // also for those who close the window now
            {
                isReported = true;
                LeadOn();
            });
        UITutorialControl.instance!.Completed.Show(() =>
        {
            leadsOn = true;
            if (classicTutorial)
                gameManager.TutorialOver();
            LeadOn();
        });

        void LeadOn()
        {
            if (!isReported || !leadsOn || this == null)
                return;
            if (next is null)
                WayToMatch.GoHome();
            else
                Scenes.Load(next);
        }
    }

    /// <summary>The player's own settings hold again.</summary>
    public static void ReverOptions() => SavedPreferences.EndLessons();
}
