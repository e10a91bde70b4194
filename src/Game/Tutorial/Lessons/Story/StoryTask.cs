using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A lesson that begins as a film: somebody talks or something is shown, then it is the player's turn. Players who know it skip it.</summary>
public abstract class StoryTask : TutorialTask
{
    bool hasBegun;

    /// <summary>Whether the player has heard enough.</summary>
    protected bool IsSkipped { get; private set; }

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
        _conversationBox.DisableConversationBox();
        const float inPicture = 5;
        if (heroTeacher is { IsHere: true } && amy is { IsHere: true }
            && Vector3.Distance(heroTeacher.Hero.meshTransform.Position, amy.Hero.meshTransform.Position) > inPicture)
            amy.SetHeroMovement(heroTeacher.Hero.meshTransform, ignoreDistance: true); // nobody is missing in the picture
        StandApart(heroTeacher, new(2.1f, 0, 1));
        StandApart(amy, new(-2.1f, 0, 1));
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

    /// <summary>Whoever stands where the player does would hide him.</summary>
    void StandApart(TutorialHeroInfoTeacher friend, Vector3 aside)
    {
        const float close = 1.8f;
        if (friend is not { IsHere: true } || Vector3.Distance(friend.Hero.meshTransform.Position, myHeroInfo.meshTransform.Position) > close)
            return;
        friend.DisableHeroMovement();
        friend.SetHeroMovement(myHeroInfo.meshTransform.Position + aside);
    }

    public void SkipTask()
    {
        IsSkipped = true;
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
        uiTutorialFilmEffect.LeansAhead = true;
        uiTutorialControl.EnableMovement();
        if (missionLanguageKey != "")
            ShowTip();
        Remind(Reminder);
        Begin();
    }

    /// <summary>What players who do nothing hear from the teacher.</summary>
    protected virtual string Reminder => "FollowMe";

    protected void Remind(string key)
    {
        if (heroTeacher is { IsHere: true })
            _conversationBox.Keep(heroTeacher.InfoPoint, key);
    }

    public override void MissionComplete()
    {
        EndSkip();
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }

    void EndSkip()
    {
        uiTutorialControl.Skip.OnSkip -= SkipTask;
        uiTutorialControl.Skip.HideSkip();
    }

    // ---- for the film

    /// <summary>The camera looks at him, he turns to the player and says one thing after the other.</summary>
    protected IEnumerator<Wait> Say(TutorialHeroInfo who, params string[] keys)
    {
        const float turns = 0.5f;
        who.Face(myHeroInfo.meshTransform);
        yield return Run(Show(who.Hero.Transform, turns));
        who.Face(myHeroInfo.meshTransform); // he may just have come
        yield return Run(Talk(who, keys));
    }

    /// <summary>Somebody is heard, whatever is seen or done meanwhile. His words are over when others have something to say.</summary>
    protected static IEnumerator<Wait> Talk(TutorialHeroInfo who, params string[] keys)
    {
        var isOver = false;
        _conversationBox.SetConversationBox(who.InfoPoint, [.. keys], () => isOver = true);
        yield return Wait.Until(() => isOver || !_conversationBox.IsActive);
    }

    protected IEnumerator<Wait> Show(Transform what, float seconds, bool isWide = false)
    {
        uiTutorialFilmEffect.IsWide = isWide;
        uiTutorialFilmEffect.SetFilmMode(what.Get<ObjectBuilding>() is null ? Gaze.On(what) : what);
        yield return Wait.Seconds(seconds);
    }

    /// <summary>Somebody talks about what is seen, and it is seen for as long as he talks.</summary>
    protected IEnumerator<Wait> Show(Transform what, float seconds, TutorialHeroInfo who, params string[] keys)
    {
        var words = Run(Talk(who, keys));
        yield return Run(Show(what, seconds, isWide: !Gaze.Reaches(what, who.Hero.Transform)));
        yield return words;
    }

    /// <summary>The teacher and Amy are as well as the player, until the lesson is over.</summary>
    protected void ShareHealth()
    {
        Run(Share());

        IEnumerator<Wait> Share()
        {
            for (; ; )
            {
                foreach (var friend in (TutorialHeroInfoTeacher[])[heroTeacher, amy])
                    if (friend is { IsHere: true })
                        friend.Hero.health = Math.Min(myHeroInfo.health, friend.Hero.maxHealth);
                yield return Wait.Steps(1);
            }
        }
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
