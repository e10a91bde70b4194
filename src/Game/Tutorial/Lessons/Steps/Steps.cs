using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first steps for those who come by air: the hero takes off, lands in the ring, and is there.</summary>
public sealed class TutorialWelcomeWithGliderTask : TutorialWelcomeTask
{
    // ---- set by the scene
    /// <summary>Which way the lane goes, seen from the air.</summary>
    public SceneObject? midLineArrows;

    public override void ActivateTask()
    {
        base.ActivateTask();
        gameManager.GetInGameGUI.OrNull()?.Controls.SetActive(true);
        midLineArrows?.SetActive(true);
    }

    public override void MissionComplete()
    {
        midLineArrows?.SetActive(false);
        base.MissionComplete();
    }
}

/// <summary>The hero looks at his teacher, and the view comes down to them.</summary>
public sealed class TutorialWelcome4Level2 : TutorialWelcomeTask
{
    // ---- set by the scene
    public TutorialHeroInfoTeacher heroTeacher = null!;

    public override void ActivateTask()
    {
        UITutorialFilmEffect.SetupTutorialCamera();
        uiTutorialControl.DisableMovement();
        heroTeacher.SetHeroActive(true);
        heroTeacher.Face(myHeroInfo.meshTransform);
        uiTutorialFilmEffect.FlyIn(Transform.Position, myHeroInfo.meshTransform, () =>
        {
            uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
            uiTutorialControl.EnableMovement();
            MissionComplete(); // there is nothing to do yet
        });
    }
}

/// <summary>To move, and nothing else: a few steps are enough.</summary>
public sealed class TutorialLearnToMove : TutorialTask
{
    const float enough = 4;

    Vector3 from;

    public override void ActivateTask()
    {
        from = myHeroInfo.meshTransform.Position;
        uiTutorialControl.EnableMovement();
        ShowTip();
    }

    protected override void Step()
    {
        if (Vector3.Distance(from, myHeroInfo.meshTransform.Position) > enough)
            MissionComplete();
    }
}

/// <summary>Introduces the player: he stands in the light, and the rest of the town doesn't.</summary>
public sealed class MeetPeppers : TutorialTask
{
    const float looks = 3;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        LessonLight.Instance.OrNull()?.Dim((myHeroInfo.meshTransform, 2.6f));
        uiTutorialFilmEffect.SetZoomCamera(zoomIn: true, 0, 0);
        After(looks, () => ShowUI?.Invoke(this));
    }

    public override void ConstructElementOnUIClosed()
    {
        LessonLight.Instance.OrNull()?.Day();
        uiTutorialFilmEffect.SetZoomCamera(zoomIn: false, 0, 0);
        uiTutorialControl.EnableMovement();
        MissionComplete();
    }
}

/// <summary>The town from above, and its lanes one after the other.</summary>
public sealed class GameIntroduce : TutorialTask
{
    const float waits = 1, stays = 4;

    // ---- set by the scene
    public Transform myBase = null!;

    /// <summary>Where each lane leads.</summary>
    public SceneObject[] arrows = [];

    public override void ActivateTask() => ShowUI?.Invoke(this);
    public override void ConstructElementOnUIClosed() => Run(ShowLines());

    IEnumerator<Wait> ShowLines()
    {
        yield return Wait.Seconds(waits);
        uiTutorialFilmEffect.SetFilmMode(myBase);
        uiTutorialFilmEffect.SetTopCamera(fromAbove: true);
        yield return Wait.Seconds(waits);
        foreach (var arrow in arrows)
        {
            yield return Wait.Seconds(waits);
            arrow.SetActive(true);
        }
        yield return Wait.Seconds(stays);
        MissionComplete();
    }

    public override void MissionComplete()
    {
        uiTutorialFilmEffect.SetTopCamera(fromAbove: false);
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        foreach (var arrow in arrows)
            arrow.SetActive(false);
        base.MissionComplete();
    }
}

/// <summary>What it is all about: the enemy's town hall.</summary>
public sealed class TutorialGlobalGoal : TutorialTask
{
    const float looks = 4;

    // ---- set by the scene
    public Transform _enemyBase = null!;

    public override void ActivateTask() => ShowUI?.Invoke(this);

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.SetFilmMode(_enemyBase);
        After(looks, MissionComplete);
    }

    public override void MissionComplete()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        base.MissionComplete();
    }
}

/// <summary>To the middle of the town. No tower minds.</summary>
public sealed class TutorialGoToCenterTask : TutorialTask
{
    const float health = 1000;

    // ---- set by the scene
    public MovementColliderDetecion _movementColliderDetecion = null!;
    public List<TowerV2> towers = [];
    public SceneObject? midLineArrows;

    public override void ActivateTask()
    {
        UITutorialFilmEffect.SetupTutorialCamera();
        _movementColliderDetecion.TriggeredHero = MissionComplete;
        foreach (var tower in towers)
        {
            tower.weapons[0]!.damage = 0;
            tower.maxHealth = tower.health = health;
            tower.attackable = false;
        }
        ConstructElementOnUIClosed();
    }

    public override void ConstructElementOnUIClosed()
    {
        midLineArrows?.SetActive(true);
        uiTutorialControl.EnableMovement();
        PointTo(_movementColliderDetecion.Transform);
        ShowTip();
    }

    public override void MissionComplete()
    {
        _movementColliderDetecion.TriggeredHero = null;
        midLineArrows?.SetActive(false);
        StopHero();
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
