using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Three others come by and have something to say. Two of them go the same way as the player, and talk of Jack.</summary>
public sealed class TutorialHeroMeeting : StoryTask
{
    const float comes = 1.5f, dances = 1.2f, leaves = 3, longest = 4, arrived = 1.5f;

    /// <summary>The ring itself is for the player.</summary>
    static readonly System.Numerics.Vector3 besideRing = new(0.8f, 0, 2.6f);

    // ---- set by the scene
    public TutorialHeroInfo heroOne = null!, heroTwo = null!, heroThree = null!;
    public Transform meetingPointOne = null!, meetingPointTwo = null!, endHeroPositionTwo = null!;

    /// <summary>Where their ways part, and all that is needed has been said.</summary>
    public MovementColliderDetecion collisionDetector = null!;

    protected override IEnumerator<Wait> Film()
    {
        foreach (var guest in (TutorialHeroInfo[])[heroOne, heroTwo, heroThree])
            guest.SetHeroActive(true);
        yield return Wait.Steps(2); // who has just come can't walk yet
        heroOne.SetHeroMovement(meetingPointOne);
        heroTwo.SetHeroMovement(meetingPointTwo);
        yield return Run(Show(heroOne.Hero.Transform, comes, heroOne, "ButcherSpeech1", "ButcherSpeech2"));
        heroOne.Face(myHeroInfo.meshTransform);
        var begun = Clock.Now;
        yield return Wait.Until(() => Clock.Now - begun > longest
            || System.Numerics.Vector3.Distance(heroTwo.Hero.meshTransform.Position, meetingPointTwo.Position) < arrived);
        yield return Run(Say(heroTwo, "ChimneyaSpeech1"));
        heroThree.Face(myHeroInfo.meshTransform);
        heroThree.Hero.Vkf.GetAnimationController.SetStrike("cheer");
        uiTutorialFilmEffect.SetFilmMode(Gaze.On(heroThree.Hero.Transform, isAlone: true));
        yield return Wait.Seconds(dances);
        yield return Run(Talk(heroThree, "HipsterCpeech1"));
    }

    protected override void Begin()
    {
        if (IsSkipped)
            MissionComplete();
        else
            Run(GoAlong());
    }

    IEnumerator<Wait> GoAlong()
    {
        var hasArrived = false;
        collisionDetector.TriggeredHero = () => hasArrived = true;
        PointTo(collisionDetector.Transform);
        LeadTo(collisionDetector.Transform);
        heroOne.SetHeroMovement(collisionDetector.Transform.Position + besideRing);
        heroTwo.SetHeroMovement(endHeroPositionTwo);
        yield return Run(Talk(heroOne, "ButcherSpeech3", "ButcherSpeech4", "ButcherSpeech5", "ButcherSpeech6"));
        yield return Wait.Until(() => hasArrived);
        MissionComplete();
    }

    public override void MissionComplete()
    {
        collisionDetector.TriggeredHero = null;
        heroOne.SetHeroMovement(heroOne.Transform);
        foreach (var guest in (TutorialHeroInfo[])[heroOne, heroTwo, heroThree])
            guest.After(leaves, () => guest.SetHeroActive(false));
        base.MissionComplete();
    }
}
