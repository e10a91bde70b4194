using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A tower, which shoots at whoever comes first.</summary>
public sealed class DestroyFirstTower : TutorialTask
{
    const float damage = 1;
    const int blows = 7;

    /// <summary>What there is to do is read before any warning.</summary>
    const float reads = 4;

    // ---- set by the scene
    public TowerV2 tower = null!;

    /// <summary>The hero is told to stay behind his minions whenever he comes into its range.</summary>
    public bool activeStayBehindSensor = true;

    public override void ActivateTask()
    {
        tower.WaitFor(myHeroInfo, blows);
        Run(ShowTowerKeyNear(tower));
        PointTo(Transform);
        tower.weapons[0]!.damage = damage;
        tower.OnTowerDeath += MissionComplete;
        Run(WarnInReach());
        ShowTip();
        (tower.attackable, tower.invulnerable) = (true, false);
        if (tower.dead)
            MissionComplete();
    }

    /// <summary>Each time that he steps into the ring. Who watches from outside does all right.</summary>
    IEnumerator<Wait> WarnInReach()
    {
        yield return Wait.Seconds(reads);
        while (true)
        {
            yield return Wait.Until(() => activeStayBehindSensor && tower.IsMyActorInAttackRange());
            uiTutorialControl.ShowMissionTip("StayBehindMinions", UIMissionTip.Type.Warning);
            yield return Wait.Until(() => !tower.IsMyActorInAttackRange());
        }
    }

    public override void MissionComplete()
    {
        tower.OnTowerDeath -= MissionComplete;
        base.MissionComplete();
    }
}
