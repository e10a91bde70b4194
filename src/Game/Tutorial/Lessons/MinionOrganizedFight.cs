using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One wave against the other, and the hero beside his own.</summary>
public sealed class MinionOrganizedFight : TutorialTask
{
    // ---- set by the scene
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public ObjectBuilding enemyTowers = null!;

    /// <summary>Both spawners are on for so many seconds: long enough for one wave.</summary>
    public float delayForDisableMinionCreation = 7;

    public override void ActivateTask()
    {
        myHeroInfo.ActorsAround.RemoveAll(actor => !actor.IsBuilding()); // the tower behind them comes next
        enemyTowers.invulnerable = true;
        uiTutorialFilmEffect.LeansAhead = true;
        ShowTip();
        Run(Fight());
    }

    IEnumerator<Wait> Fight()
    {
        yield return Run(WaveFight.Fight(myHeroInfo, _minionCreationMyTeam, _minionCreationEnemyTeam, delayForDisableMinionCreation, ShowMinion));
        MissionComplete();
    }

    public override void MissionComplete()
    {
        enemyTowers.invulnerable = false;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
