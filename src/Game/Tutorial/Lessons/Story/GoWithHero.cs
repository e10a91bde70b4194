using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The teacher shows who lives in the park, calls Amy, and leads the way there.</summary>
public sealed class GoWithHero : StoryTask
{
    const float fights = 6, walks = 3, health = 500;

    // ---- set by the scene
    /// <summary>Loses alone against the creature.</summary>
    public TutorialHeroInfoTeacher enemyhero = null!;
    public Npc_Creature NPCInfo = null!;

    /// <summary>Amy in her special dress.</summary>
    public TutorialHeroInfoTeacher _amy = null!;
    public Transform _amyMeetingPoint = null!;

    protected override IEnumerator<Wait> Film()
    {
        KeepWell();
        heroTeacher.SetHeroActive(true);
        FaceEachOther();
        uiTutorialFilmEffect.SetZoomCamera(zoomIn: true, 0, 0);
        yield return Run(Say(heroTeacher, "HelloAgain", "ThereIsForestArea", "ForestIsNotEmpty"));
        enemyhero.SetHeroActive(true);
        enemyhero.Hero.health = health;
        enemyhero.Fight(NPCInfo.Info);
        yield return Run(Show(NPCInfo.Info.Transform, fights));
        enemyhero.SetHeroActive(false);
        NPCInfo.Info.invulnerable = true;
        yield return Run(Say(heroTeacher, "TheyAreStronger", "LetsTakeAmy"));
        _amy.SetHeroActive(true);
        _amy.SetHeroMovement(_amyMeetingPoint, ignoreDistance: true);
        yield return Run(Show(_amy.Hero.Transform, walks));
        _amy.DisableHeroMovement();
        yield return Run(Say(heroTeacher, "WhatAreYouDoing"));
        yield return Run(Say(_amy, "ItsFun"));
        yield return Run(Say(heroTeacher, "Cmon"));
        yield return Run(Say(_amy, "Alright"));
        ChangeAmyToBassicScin();
        yield return Run(Say(heroTeacher, "GotToKillNPC"));
    }

    void KeepWell() => myHeroInfo.DamageRecieved += (_, _) => myHeroInfo.health = myHeroInfo.maxHealth;

    void ChangeAmyToBassicScin()
    {
        _amy.SetHeroActive(false);
        if (amy.IsHere)
            return;
        amy.SetHeroActive(true);
        amy.Hero.showHeroWithEffect();
    }

    protected override void Begin()
    {
        heroTeacher.SetHeroActive(true);
        enemyhero.Leave();
        NPCInfo.Info.invulnerable = true;
        ChangeAmyToBassicScin();
        PointTo(heroTeacher.Hero.meshTransform);
        LeadTo(Transform);
        heroTeacher.Arrived = MissionComplete;
    }

    public override void MissionComplete()
    {
        heroTeacher.DisableHeroMovement();
        base.MissionComplete();
    }
}
