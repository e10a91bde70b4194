using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One wave against the other, and the hero beside his own. It ends with either of them.</summary>
public sealed class MinionOrganizedFight : TutorialTask
{
    const float looksEvery = 0.3f;

    // ---- set by the scene
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public ObjectBuilding enemyTowers = null!;

    /// <summary>Both spawners are on for so many seconds: long enough for one wave.</summary>
    public float delayForDisableMinionCreation = 7;

    public override void ActivateTask()
    {
        myHeroInfo.ActorsAround.Clear();
        enemyTowers.invulnerable = true;
        _minionCreationEnemyTeam.EnableMinions();
        _minionCreationMyTeam.EnableMinions();
        ShowTip();
        Run(Fight());
    }

    IEnumerator<Wait> Fight()
    {
        yield return Wait.Seconds(delayForDisableMinionCreation);
        DisableMinionRespawn();
        while (Lives(_minionCreationEnemyTeam) && Lives(_minionCreationMyTeam))
            yield return Wait.Seconds(looksEvery);
        MissionComplete();
    }

    internal static bool Lives(MinionCreation side) => side.MinionWave.OrNull()?.GetMinions().Exists(minion => minion is { dead: false }) is true;

    void DisableMinionRespawn()
    {
        _minionCreationEnemyTeam.DisableMinions();
        _minionCreationMyTeam.DisableMinions();
    }

    public override void MissionComplete()
    {
        enemyTowers.invulnerable = false;
        DisableMinionRespawn();
        uiTutorialControl.HideMissionTip();
        base.MissionComplete();
        foreach (var minion in _minionCreationEnemyTeam.MinionWave.OrNull()?.GetMinions() ?? [])
            minion.Alert = true;
    }
}
