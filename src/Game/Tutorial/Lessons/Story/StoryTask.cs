using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A lesson that begins as a film: somebody talks or something is shown, then it is the player's turn. Players who know it skip it.</summary>
public abstract class StoryTask : TutorialTask
{
    bool hasBegun;

    // ---- set by the scene
    public TutorialHeroInfoTeacher heroTeacher = null!;
    public TutorialHeroInfoTeacher amy = null!;

    protected virtual bool CanBeSkipped => true;

    /// <summary>What is seen first.</summary>
    protected abstract IEnumerator<Wait> Film();

    /// <summary>The film is over, or was skipped: whatever it would have brought about is so now.</summary>
    protected abstract void Begin();

    public override void ActivateTask()
    {
        StopHero();
        uiTutorialControl.HideMissionTip();
        uiTutorialControl.DisableMovement();
        if (CanBeSkipped)
        {
            uiTutorialControl.Skip.OnSkip += SkipTask;
            uiTutorialControl.Skip.ShowSkip(0);
        }
        Run(Play());

        IEnumerator<Wait> Play()
        {
            yield return Run(Film());
            ConstructElementOnUIClosed();
        }
    }

    public void SkipTask()
    {
        StopRoutines();
        _conversationBox.DisableConversationBox();
        ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        if (hasBegun)
            return;
        hasBegun = true;
        EndSkip();
        uiTutorialFilmEffect.SetZoomCamera(zoomIn: false, 0, 0);
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        if (missionLanguageKey != "")
            ShowTip();
        Begin();
    }

    public override void MissionComplete()
    {
        EndSkip();
        _groundArrow.Hide();
        uiTutorialControl.HideMissionTip();
        base.MissionComplete();
    }

    void EndSkip()
    {
        uiTutorialControl.Skip.OnSkip -= SkipTask;
        uiTutorialControl.Skip.HideSkip();
    }

    // ---- for the film

    /// <summary>The camera looks at him, and he says one thing after the other.</summary>
    protected IEnumerator<Wait> Say(TutorialHeroInfo who, params string[] keys)
    {
        const float turns = 0.7f;
        uiTutorialFilmEffect.SetFilmMode(who.Hero.Transform);
        yield return Wait.Seconds(turns);
        var isOver = false;
        _conversationBox.SetConversationBox(who.InfoPoint, [.. keys.Select(key => Localization.Localize(key))], () => isOver = true);
        yield return Wait.Until(() => isOver);
    }

    protected IEnumerator<Wait> Show(Transform what, float seconds)
    {
        uiTutorialFilmEffect.SetFilmMode(what);
        yield return Wait.Seconds(seconds);
    }

    protected void FaceEachOther()
    {
        heroTeacher.Face(myHeroInfo.meshTransform);
        myHeroInfo.meshTransform.LookAt(heroTeacher.Hero.meshTransform.Position with { Y = myHeroInfo.meshTransform.Position.Y });
    }

    /// <summary>The teacher goes ahead, and Amy with him.</summary>
    protected void LeadTo(Transform place)
    {
        heroTeacher.SetHeroMovement(place, ignoreDistance: false);
        amy.SetHeroMovement(heroTeacher.Hero.meshTransform, ignoreDistance: false);
    }
}
