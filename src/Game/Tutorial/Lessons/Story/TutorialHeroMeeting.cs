using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Three others come by and have something to say. Nothing needs it.</summary>
public sealed class TutorialHeroMeeting : StoryTask
{
    const float comes = 2.5f, dances = 2, leaves = 2;

    // ---- set by the scene
    public TutorialHeroInfo heroOne = null!, heroTwo = null!, heroThree = null!;
    public Transform meetingPointOne = null!, meetingPointTwo = null!, endHeroPositionTwo = null!;

    protected override IEnumerator<Wait> Film()
    {
        uiTutorialFilmEffect.SetZoomCamera(zoomIn: true, 0, 0);
        heroOne.SetHeroMovement(meetingPointOne);
        heroTwo.SetHeroMovement(meetingPointTwo);
        heroThree.SetHeroActive(true);
        yield return Run(Show(heroOne.Hero.Transform, comes));
        heroOne.Face(myHeroInfo.meshTransform);
        yield return Run(Say(heroOne, "ButcherSpeech1", "ButcherSpeech2"));
        yield return Run(Say(heroTwo, "ChimneyaSpeech1"));
        heroThree.Hero.Vkf.GetAnimationController.SetStrike("cheer");
        yield return Run(Show(heroThree.Hero.Transform, dances));
        yield return Run(Say(heroThree, "HipsterCpeech1"));
        yield return Run(Say(heroOne, "ButcherSpeech3", "ButcherSpeech4", "ButcherSpeech5", "ButcherSpeech6"));
        heroOne.SetHeroMovement(heroOne.Transform);
        heroTwo.SetHeroMovement(endHeroPositionTwo);
        yield return Run(Show(myHeroInfo.Transform, leaves));
    }

    protected override void Begin()
    {
        foreach (var guest in (TutorialHeroInfo[])[heroOne, heroTwo, heroThree])
            guest.SetHeroActive(false);
        MissionComplete();
    }
}
