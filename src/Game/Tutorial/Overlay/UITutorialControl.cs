using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All through which lessons talk to the player: what to do now, who says so, pages to read, and the film's black bars.</summary>
public sealed class UITutorialControl : Pane
{
    readonly UITemplateFullScreen templateFullScreen;
    readonly TutorialPreGameClassic preGameClassic;
    readonly UIMissionTip missionTip;
    readonly Element blockatorPanel;
    readonly Button skipLevel;
    UITemplate? current;
    MessageBox? question;

    /// <summary>Units that die drop gold, and gold can be picked up.</summary>
    public static bool GOLD_ENABLED, GOLD_PICKUP_ENABLED = true;

    /// <summary>New coins wait two seconds before they can be taken.</summary>
    public static bool GOLD_DELAY;

    /// <summary>Plants that are bought are carried to the marked bed.</summary>
    public static bool TUTORIAL_PLANT;

    /// <summary>The own hero takes no orders.</summary>
    public static bool BlockRaycast { get; set; }

    /// <summary>The only plant that a lesson lets the player buy.</summary>
    public PlantFactory.PlantType wantedPlant = PlantFactory.PlantType.none;

    public UITutorialControl() : base("lessons")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        Children =
        [
            new UITutorialFilmEffect().As(out var film),
            new Element { Name = "lesson blocker", Dock = Dock.Fill, CatchesPointer = true, IsActive = false }.As(out blockatorPanel),
            new UITutorialConversationBox().As(out var conversation),
            new UIMissionTip().As(out missionTip),
            new KeyLight().As(out var keys),
            new ClickMark().As(out var click),
            new LeadingHand().As(out var hand),
            new TutorialSkip().As(out var skip),
            new UITemplateFullScreen { IsActive = false }.As(out templateFullScreen),
            new TutorialPreGameClassic { IsActive = false }.As(out preGameClassic),
            new Button // over the pages: it can be seen beside them
            {
                Name = "skip level", Key = "skip_lesson", Dock = Dock.TopLeft, Position = new(20, -16), Style = Theme.Quiet, IsActive = false,
                Clicked = () => SkipLevel?.Invoke(),
            }.As(out skipLevel),
            new TutorialShowcase().As(out var showcase),
            new TutorialCompleted { IsActive = false }.As(out var completed),
        ];
        Film = film;
        Conversation = conversation;
        Keys = keys;
        Click = click;
        Hand = hand;
        Skip = skip;
        Showcase = showcase;
        Completed = completed;
        film.OnFilmEffectActivationChanged += isOn =>
        {
            SetVisualChangeOnMissionTip(!isOn);
            skipLevel.SetActive(!isOn && SkipLevel is not null);
        };
        instance = this;
        ForgetSwitches();
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        Add(new Ending());
    }

    public static UITutorialControl? instance { get; private set; }

    public UITutorialFilmEffect Film { get; }
    public UITutorialConversationBox Conversation { get; }
    public KeyLight Keys { get; }
    public ClickMark Click { get; }
    public LeadingHand Hand { get; }
    public TutorialSkip Skip { get; }
    public TutorialShowcase Showcase { get; }
    public TutorialCompleted Completed { get; }

    static InGameGUI? Interface => GameManager.Instance.OrNull()?.GetInGameGUI.OrNull();

    Action? SkipLevel;

    /// <summary>For those who know all of it already, also in the midst of a lesson. Null when there is nothing left to skip.</summary>
    public void OfferToSkip(Action? skip)
    {
        SkipLevel = skip;
        skipLevel.SetActive(skip is not null);
    }

    public void ShowUITask(TutorialTask task)
    {
        templateFullScreen.Speaker = task.speaker;
        current = task.TutorialUIType == TutorialUIType.ClassicFullScreen ? templateFullScreen : preGameClassic;
        current.SetTutorialTask(task.LanguageKeys, task.ConstructElementOnUIClosed);
        Interface?.SetActive(false);
        question ??= Put(new MessageBox()); // the match's own one has gone with its interface
        Conversation.DisableConversationBox();
    }

    /// <param name="showAllUI">The match interface comes back.</param>
    public void CloseTutorialUI(bool showAllUI)
    {
        current?.SetActive(false);
        Interface?.SetActive(showAllUI);
    }

    public void ActivateAllUIElements() => Interface?.SetActive(true);

    public void ShowMissionTip([TextKey] string key, UIMissionTip.Type type, bool byRightButton = false) => missionTip.ShowMission(key, type, byRightButton);
    public float TipsFromEdge { set => missionTip.FromEdge = value; }

    /// <summary>Others are silent meanwhile.</summary>
    public static bool IsTelling => BlockRaycast || instance.OrNull() is { missionTip.IsActive: true };

    public void TickMissionTip() => missionTip.Tick();
    public void HideMissionTip() => missionTip.HideMission();
    void SetVisualChangeOnMissionTip(bool seen) => missionTip.Alpha = seen ? 1 : 0;

    /// <summary>A page or a card waits to be read.</summary>
    public bool IsReading => current is { IsActive: true } || Showcase.IsActive;

    /// <summary>As if the player had pressed what he reads.</summary>
    public void PressAnywhere()
    {
        if (Showcase.IsActive)
            Showcase.ClickOnBackground();
        else if (current is { IsActive: true })
            current.OnClickOnTemplate();
        else
            Conversation.ForceNextMessage();
    }

    /// <summary>Draws the eye to it again, for those who have waited.</summary>
    public void Remind(HeroInfo hero)
    {
        if (Film.IsOn || IsReading || BlockRaycast || Completed.IsActive)
            return; // there is nothing to do just now
        missionTip.Hop();
        if (TutorialMayor.Instance.OrNull()?.Follow(hero) is not true)
            Conversation.Repeat();
    }

    /// <summary>What was said belongs to a lesson that is over.</summary>
    public void ForgetWords()
    {
        TutorialMayor.Instance.OrNull()?.Forget();
        Conversation.Forget();
    }

    public void EnableMovement() => SwitchMovement(true);
    public void DisableMovement() => SwitchMovement(false);

    void SwitchMovement(bool isFree)
    {
        BlockRaycast = !isFree;
        blockatorPanel.SetActive(!isFree);
    }

    /// <summary>The next match finds nothing of the lessons.</summary>
    static void ForgetSwitches()
    {
        BlockRaycast = GOLD_ENABLED = GOLD_DELAY = TUTORIAL_PLANT = false;
        GOLD_PICKUP_ENABLED = true;
    }

    sealed class Ending : ElementComponent
    {
        protected override void Destroyed()
        {
            ForgetSwitches();
            if (instance == Element)
                instance = null;
        }
    }
}
