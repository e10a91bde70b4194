using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The enemy's first wave leaves home, and arrives sooner than it could have walked.</summary>
public sealed class IntroduceEnemyWave : StoryTask
{
    const float before = 7, leaves = 2.4f, jumps = 0.6f, tower = 10;

    // ---- set by the scene
    public MinionCreation _minionCreationEnemyTeam = null!;
    public MainBase baseEnemy = null!;
    public List<ObjectBuilding> enemyTowers = [];

    protected override bool CanBeSkipped => false;

    protected override IEnumerator<Wait> Film()
    {
        UITutorialControl.GOLD_ENABLED = true;
        foreach (var building in enemyTowers)
        {
            if (building.weapons.FirstOrDefault() is { } weapon)
                weapon.damage = 0;
            building.maxHealth = building.health = tower * myHeroInfo.weapons[0]!.damage;
        }
        enemyTowers[2].invulnerable = true;
        var hole = _minionCreationEnemyTeam.Transform;
        var home = hole.Position;
        hole.Position = baseEnemy.Transform.Position + baseEnemy.Transform.Forward * before;
        _minionCreationEnemyTeam.EnableMinions();
        yield return Run(Show(baseEnemy.Transform, leaves));
        var words = Run(Talk(heroTeacher, "EnemyGrumpers1"));
        uiTutorialFilmEffect.SetFilmMode(Gaze.On(Transform));
        for (var number = 0; number < GameVars.MINIONWAVECOUNT; number++)
        {
            hole.Position = TrainingMinion.DedicateMinionSpawnPosition(Transform.Position, number);
            yield return Wait.Until(() => Wave.Count > number);
            yield return Wait.Seconds(jumps);
            HoldStill(Wave[number], hole.Position);
        }
        _minionCreationEnemyTeam.DisableMinions();
        hole.Position = home;
        yield return words;
        yield return Run(Say(amy, "UsePowerup1"));
    }

    /// <summary>Holds a minion in its place: it is for the box, and for nothing else.</summary>
    static void HoldStill(HeroInfo minion, Vector3 place)
    {
        minion.weapons[0]!.damage = 0;
        minion.Softens = (_, _) => 0;
        minion.SetRooted(true, null, 0);
        minion.Vkf.Agent?.Warp(place);
    }

    List<HeroInfo> Wave => _minionCreationEnemyTeam.MinionWave.OrNull()?.GetMinions() ?? [];

    protected override void Begin() => MissionComplete();
}
