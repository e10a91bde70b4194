using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The teacher leaves; there is a chair at the town hall. From now on it is the player and both waves.</summary>
public sealed class FightOnMidWithBothMinions : StoryTask
{
    const float leaves = 5, comes = 7;

    // ---- set by the scene
    public Transform pointForTeacherToGo = null!;
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public ObjectBuilding enemyTowers = null!;

    protected override IEnumerator<Wait> Film()
    {
        FaceEachOther();
        yield return Run(Say(heroTeacher, "IWillProtectTheBase"));
    }

    protected override void Begin()
    {
        foreach (var friend in (TutorialHeroInfoTeacher[])[heroTeacher, amy])
        {
            friend.SetHeroMovement(pointForTeacherToGo, ignoreDistance: true);
            friend.After(leaves, () => friend.SetHeroActive(false));
        }
        Run(Talk(heroTeacher, "WaitForGrumpers"));
        enemyTowers.invulnerable = true;
        Run(Fight());
    }

    IEnumerator<Wait> Fight()
    {
        yield return Run(WaveFight.Fight(myHeroInfo, _minionCreationMyTeam, _minionCreationEnemyTeam, comes, ShowMinion));
        MissionComplete();
    }

    public override void MissionComplete()
    {
        enemyTowers.invulnerable = false;
        base.MissionComplete();
    }
}
