using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The box that the enemy has left.</summary>
public sealed class GetPowerUp : StoryTask
{
    static PowerupBox? box;

    public static void Drop(Template template, Vector3 place)
    {
        box = template.Make(place, Quaternion.Identity).Get<PowerupBox>()!;
        (box._forcedType, box.autoEnabled) = (PowerupBox.PowerupType.airStrike, false);
        box.setForever(true);
    }

    protected override string Reminder => "GrabThatThing";

    /// <summary>The abilities are silent: this is about the box.</summary>
    public override void ActivateTask()
    {
        myHeroInfo.SetSilenced(true, null, 0);
        base.ActivateTask();
    }

    protected override IEnumerator<Wait> Film()
    {
        FaceEachOther();
        yield return Run(Say(heroTeacher, "GrabThatThing"));
    }

    protected override void Begin()
    {
        if (box.OrNull() is not { } there || myHeroInfo.weapons[ObjectActor.PowerUpSlot].OrNull() is not null)
        {
            Explain();
            return;
        }
        there.autoEnabled = there.sensor.IsOn = true; // it decides a moment after it has fallen
        PointTo(there.Transform);
        there.OnUsed += Explain;
    }

    void Explain()
    {
        _groundArrow.Hide();
        uiTutorialControl.HideMissionTip();
        uiTutorialControl.DisableMovement();
        Run(Praise());

        IEnumerator<Wait> Praise()
        {
            yield return Run(Say(heroTeacher, "PickedPowerup", "UseItWhenInNeed"));
            uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
            uiTutorialControl.EnableMovement();
            Allow(myHeroInfo, ObjectActor.PowerUpSlot, isAllowed: true);
            MissionComplete();
        }
    }

    public override void MissionComplete()
    {
        myHeroInfo.SetSilenced(false, null, 0);
        base.MissionComplete();
    }
}
