using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The teacher leaves; there is a chair at the town hall. From now on it is the player and both waves.</summary>
public sealed class FightOnMidWithBothMinions : StoryTask
{
    const float leaves = 2.5f, begins = 7, looksEvery = 0.3f;

    // ---- set by the scene
    public Transform pointForTeacherToGo = null!;
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public ObjectBuilding enemyTowers = null!;

    protected override IEnumerator<Wait> Film()
    {
        FaceEachOther();
        yield return Run(Say(heroTeacher, "IWillProtectTheBase", "WaitForGrumpers"));
        heroTeacher.SetHeroMovement(pointForTeacherToGo, ignoreDistance: true);
        amy.SetHeroMovement(pointForTeacherToGo, ignoreDistance: true);
        yield return Wait.Seconds(leaves);
    }

    protected override void Begin()
    {
        heroTeacher.SetHeroActive(false);
        amy.SetHeroActive(false);
        enemyTowers.invulnerable = true;
        _minionCreationEnemyTeam.EnableMinions();
        _minionCreationMyTeam.EnableMinions();
        Run(Fight());
    }

    IEnumerator<Wait> Fight()
    {
        yield return Wait.Seconds(begins);
        _minionCreationEnemyTeam.DisableMinions();
        _minionCreationMyTeam.DisableMinions();
        while (MinionOrganizedFight.Lives(_minionCreationEnemyTeam) && MinionOrganizedFight.Lives(_minionCreationMyTeam))
            yield return Wait.Seconds(looksEvery);
        MissionComplete();
    }

    public override void MissionComplete()
    {
        enemyTowers.invulnerable = false;
        base.MissionComplete();
    }
}
