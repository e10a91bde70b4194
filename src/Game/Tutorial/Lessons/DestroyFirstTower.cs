namespace Ruckus.Game;

/// <summary>A tower, which shoots at whoever comes first.</summary>
public sealed class DestroyFirstTower : TutorialTask
{
    const float damage = 1;
    const int blows = 7;

    bool isWarned;

    // ---- set by the scene
    public TowerV2 tower = null!;

    /// <summary>The hero is told when he runs ahead of his minions.</summary>
    public bool activeStayBehindSensor = true;

    public override void ActivateTask()
    {
        tower.WaitFor(myHeroInfo, blows);
        Run(ShowTowerKeyNear(tower));
        PointTo(Transform);
        tower.weapons[0]!.damage = damage;
        tower.OnTowerDeath += MissionComplete;
        tower.OnSensorChange += OnEnterSensor;
        ShowTip();
        (tower.attackable, tower.invulnerable) = (true, false);
        if (tower.dead)
            MissionComplete();
    }

    void OnEnterSensor()
    {
        if (!activeStayBehindSensor || isWarned || !tower.IsMyHeroInTowerHeroTargetList() || tower.minionTargets.Exists(minion => minion is { dead: false }))
            return;
        isWarned = true;
        uiTutorialControl.ShowMissionTip(Localization.Localize("StayBehindMinions"), UIMissionTip.Type.Warning);
    }

    public override void MissionComplete()
    {
        tower.OnTowerDeath -= MissionComplete;
        tower.OnSensorChange -= OnEnterSensor;
        uiTutorialControl.Keys.Hide();
        _groundArrow.Hide();
        base.MissionComplete();
    }
}
