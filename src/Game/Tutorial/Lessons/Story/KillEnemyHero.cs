using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy hero is parked in the lane. Three fall upon him, and he leaves a box.</summary>
public class KillEnemyHero : StoryTask
{
    const float looks = 3, afterwards = 1, health = 60, waits = 1.5f;
    const int blows = 5;

    /// <summary>Where his two stand, beside him.</summary>
    static readonly Vector3[] beside = [new(-2.2f, 0, 0.6f), new(0.6f, 0, -2.2f)];

    readonly List<HeroInfo> minions = [];

    // ---- set by the scene
    public TutorialHeroInfoTeacher enemyHero = null!;

    /// <summary>The player starts the ambush when he comes this near.</summary>
    public MovementColliderDetecion colliderDetection = null!;
    public Template powerUp = null!, minionForTutorial = null!;

    /// <summary>The player is to have the last word.</summary>
    protected virtual float FriendsAreWeaker => 5;

    protected override string Reminder => "LetsAmbushHim";

    protected override IEnumerator<Wait> Film()
    {
        enemyHero.SetHeroActive(true);
        foreach (var place in beside)
            minions.Add(TrainingMinion.Make(this, minionForTutorial, enemyHero.Hero.meshTransform.Position + place, damage: 0, health, _ => { }));
        yield return Run(Enter(enemyHero.Hero.meshTransform));
        FaceEachOther();
        yield return Run(Say(heroTeacher, "LetsAmbushHim"));
        yield return Run(Say(amy, "LetsRace"));
    }

    /// <summary>He turns round with the words about him, and his name stands there. Those who wait for him are in the picture too.</summary>
    IEnumerator<Wait> Enter(Transform jack)
    {
        const float turns = 0.8f, fromTeam = 0.55f;
        jack.Rotation = Turn.Heading(Turn.HeadingOf(jack.Position - myHeroInfo.meshTransform.Position));
        var words = Run(Talk(heroTeacher, "ThatJackMess"));
        if (Gaze.Reaches(jack, myHeroInfo.meshTransform))
        {
            var between = new SceneObject("between").Transform;
            between.Position = Vector3.Lerp(myHeroInfo.meshTransform.Position, jack.Position, fromTeam);
            uiTutorialFilmEffect.IsWide = true;
            uiTutorialFilmEffect.SetFilmMode(between);
        }
        else
            uiTutorialFilmEffect.SetFilmMode(Gaze.On(jack));
        yield return Wait.Seconds(turns);
        enemyHero.Face(myHeroInfo.meshTransform);
        uiTutorialFilmEffect.SetTextBox(Localization.Localize(enemyHero.nameKey));
        yield return Wait.Seconds(looks - turns);
        yield return words;
        uiTutorialFilmEffect.DisableTextBox();
    }

    protected override void Begin()
    {
        enemyHero.SetHeroActive(true);
        if (IsSkipped)
            EndMinions();
        var jack = enemyHero.Hero;
        jack.weapons[0]!.damage = 0;
        jack.OnDeath += _ => StepBack(jack.meshTransform.Position);
        PointTo(jack.meshTransform);
        LeadTo(HidingPlace(jack.meshTransform.Position));
        colliderDetection.TriggeredHero = HeroesAreClose;
        jack.WaitFor(myHeroInfo, blows);
    }

    /// <summary>What he has left is to be fetched, not stood upon.</summary>
    void StepBack(Vector3 jack)
    {
        const float away = 5;
        uiTutorialControl.TickMissionTip();
        uiTutorialControl.DisableMovement();
        _groundArrow.Hide();
        var back = Vector3.Normalize((heroTeacher.Transform.Position - jack) with { Y = 0 });
        myHeroInfo.ResetAllTargetSetup();
        myHeroInfo.moveToPosition(jack with { Y = 0 } + back * away);
        After(afterwards, MissionComplete);
    }

    /// <summary>On the way there, a little aside, and out of his reach: it is the player who begins.</summary>
    Transform HidingPlace(Vector3 jack)
    {
        const float before = 5.5f, aside = 2;
        var way = Vector3.Normalize((myHeroInfo.meshTransform.Position - jack) with { Y = 0 });
        var place = new SceneObject("hiding place").Transform;
        place.Position = jack with { Y = 0 } + way * before + new Vector3(way.Z, 0, -way.X) * aside;
        return place;
    }

    void HeroesAreClose()
    {
        colliderDetection.TriggeredHero = null;
        _conversationBox.Forget(); // nobody hides any more
        _conversationBox.DisableConversationBox();
        foreach (var friend in (TutorialHeroInfoTeacher[])[heroTeacher, amy])
        {
            friend.Hero.weapons[0]!.damage /= FriendsAreWeaker;
            friend.Fight(enemyHero.Hero);
        }
        enemyHero.Fight(heroTeacher.Hero);
        minions.ForEach(minion => minion.Wake());
        After(waits, () => UseAbility(enemyHero.Hero));
    }

    /// <summary>Jack doesn't only take blows. What he does hurts nobody.</summary>
    static void UseAbility(HeroInfo jack)
    {
        const int slot = 1;
        if (jack.dead || jack.weapons[slot].OrNull() is not { } ability)
            return;
        ability.incrementLevel();
        ability.damage = 0;
        jack.weaponActivateSmartcast(slot, smartcast: false);
    }

    /// <summary>They are nothing without him.</summary>
    void EndMinions() => minions.ForEach(minion =>
    {
        if (minion is { dead: false })
            minion.hit(2 * minion.maxHealth, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
    });

    public override void MissionComplete()
    {
        EndMinions();
        GetPowerUp.Drop(powerUp, enemyHero.Hero.meshTransform.Position with { Y = 0 });
        enemyHero.Leave();
        heroTeacher.DisableHeroMovement();
        amy.DisableHeroMovement();
        base.MissionComplete();
    }
}

/// <summary>The same without a way to skip it, and with friends at full strength.</summary>
public sealed class GoKillHeroWithMInions : KillEnemyHero
{
    protected override bool CanBeSkipped => false;
    protected override float FriendsAreWeaker => 1;
}
