using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The enemy's first wave leaves home, and arrives sooner than it could have walked.</summary>
public sealed class IntroduceEnemyWave : StoryTask
{
    const float marches = 4, looks = 2, tower = 10;
    const int around = 2;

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
        _minionCreationEnemyTeam.EnableMinions();
        yield return Run(Show(baseEnemy.Transform, marches));
        _minionCreationEnemyTeam.DisableMinions();
        foreach (var minion in Wave)
        {
            minion.weapons[0]!.damage = 0;
            minion.SetRooted(true, null, 0);
            minion.Vkf.Agent?.Warp(NavigationUtils.GetRandomPointInArea(Transform.Position, around));
        }
        yield return Run(Show(Transform, looks));
        yield return Run(Say(heroTeacher, "EnemyGrumpers1"));
        yield return Run(Say(amy, "UsePowerup1"));
    }

    List<HeroInfo> Wave => _minionCreationEnemyTeam.MinionWave.OrNull()?.GetMinions() ?? [];

    protected override void Begin() => MissionComplete();
}
