using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The teacher shows who lives in the park, calls Amy, and leads the way there.</summary>
public sealed class GoWithHero : StoryTask
{
    const float fights = 3.5f, falls = 1.2f, walks = 2, health = 500;

    // ---- set by the scene
    /// <summary>Loses alone against the creature.</summary>
    public TutorialHeroInfoTeacher enemyhero = null!;
    public Npc_Creature NPCInfo = null!;

    /// <summary>Amy in her special dress.</summary>
    public TutorialHeroInfoTeacher _amy = null!;
    public Transform _amyMeetingPoint = null!;

    /// <summary>Where the player has arrived, whoever is there already.</summary>
    public MovementColliderDetecion collisionDetector = null!;

    /// <summary>The last steps the teacher goes alone.</summary>
    public Transform secondPoint = null!;

    protected override IEnumerator<Wait> Film()
    {
        KeepWell();
        heroTeacher.SetHeroActive(true);
        FaceEachOther();
        yield return Run(Say(heroTeacher, "HelloAgain"));
        yield return Run(LoseAlone());
        yield return Run(Say(heroTeacher, "TheyAreStronger"));
        _amy.SetHeroActive(true);
        _amy.SetHeroMovement(_amyMeetingPoint, ignoreDistance: true);
        yield return Run(Show(_amy.Hero.Transform, walks, heroTeacher, "LetsTakeAmy"));
        _amy.DisableHeroMovement();
        yield return Run(Say(heroTeacher, "WhatAreYouDoing"));
        yield return Run(Say(_amy, "ItsFun"));
        yield return Run(Say(heroTeacher, "Cmon"));
        yield return Run(Say(_amy, "Alright"));
    }

    void KeepWell() => myHeroInfo.DamageRecieved += (_, _) => myHeroInfo.health = myHeroInfo.maxHealth;

    IEnumerator<Wait> LoseAlone()
    {
        enemyhero.SetHeroActive(true);
        var (loser, creature) = (enemyhero.Hero, NPCInfo.Info);
        loser.health = health;
        enemyhero.Fight(creature);
        creature.StandFast();
        yield return Run(Show(creature.Transform, fights, heroTeacher, "ThereIsForestArea", "ForestIsNotEmpty"));
        loser.hit(2 * loser.maxHealth, creature, EffectTypes.Type.shotStrike, 0, DamageType.True);
        yield return Wait.Seconds(falls);
        enemyhero.Leave(); // or he would come back to life
        creature.invulnerable = true;
    }

    void ChangeAmyToBassicScin()
    {
        _amy.SetHeroActive(false);
        if (amy.IsHere)
            return;
        amy.SetHeroActive(true);
        amy.Hero.showHeroWithEffect();
    }

    /// <summary>The teacher goes on talking on the way.</summary>
    protected override void Begin()
    {
        heroTeacher.SetHeroActive(true);
        enemyhero.Leave();
        NPCInfo.Info.invulnerable = true;
        ChangeAmyToBassicScin();
        PointTo(heroTeacher.Hero.meshTransform);
        LeadTo(Transform);
        collisionDetector.TriggeredHero = SetHeroToSecondTarget;
        Run(Explain());

        IEnumerator<Wait> Explain()
        {
            yield return Run(Talk(heroTeacher, "GotToKillNPC"));
            Remind(Reminder);
        }
    }

    /// <summary>The player waits and looks after him.</summary>
    void SetHeroToSecondTarget()
    {
        const float longest = 4;
        collisionDetector.TriggeredHero = null;
        StopHero();
        uiTutorialControl.DisableMovement();
        _groundArrow.Hide();
        uiTutorialFilmEffect.SetNewTarget(heroTeacher.Hero.Transform);
        heroTeacher.SetHeroMovement(secondPoint, ignoreDistance: true);
        heroTeacher.Arrived = MissionComplete;
        After(longest, MissionComplete); // somebody may stand in his way
    }

    public override void MissionComplete()
    {
        heroTeacher.Arrived = null;
        collisionDetector.TriggeredHero = null;
        heroTeacher.DisableHeroMovement();
        base.MissionComplete();
    }
}
