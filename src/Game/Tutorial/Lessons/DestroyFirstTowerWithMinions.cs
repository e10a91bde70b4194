using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first tower, with whoever of the own wave is left.</summary>
public sealed class DestroyFirstTowerWithMinions : TutorialTask
{
    const int blows = 7;

    // ---- set by the scene
    public TowerV2 firstTower = null!;
    public MinionCreation _minionCreationMyTeam = null!;

    public override void ActivateTask()
    {
        ShowTip();
        ConstructElementOnUIClosed();
        foreach (var minion in _minionCreationMyTeam.MinionWave.OrNull()?.GetMinions() ?? [])
            minion.weapons[0]!.damage = 0;
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        firstTower.WaitFor(myHeroInfo, blows);
        Run(ShowTowerKeyNear(firstTower));
        PointTo(firstTower.Transform);
        (firstTower.attackable, firstTower.invulnerable) = (true, false);
        firstTower.OnTowerDeath += MissionComplete;
        if (firstTower.dead)
            MissionComplete();
    }

    public override void MissionComplete()
    {
        firstTower.OnTowerDeath -= MissionComplete;
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
