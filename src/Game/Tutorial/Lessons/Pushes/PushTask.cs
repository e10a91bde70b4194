using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A building falls to the hero and his wave together. Until he stands beside them, the wave and the building do each other no harm.
/// </summary>
public abstract class PushTask : TutorialTask
{
    const float minionHealth = 1500, minionDamage = 100, buildingHealth = 200, buildingDamage = 20, comes = 5, begins = 0.2f, helps = 20;

    // ---- set by the scene
    public MinionCreation _minionCreation = null!;
    public ObjectBuilding towerForAttack = null!;

    protected List<HeroInfo> Wave => [.. (_minionCreation.MinionWave.OrNull()?.GetMinions() ?? []).Where(minion => minion is { dead: false })];

    /// <summary>The own wave leaves home only when there is none yet.</summary>
    protected void BeginToPush()
    {
        uiTutorialControl.EnableMovement();
        if (missionLanguageKey != "")
            ShowTip();
        PointTo(towerForAttack.Transform);
        Run(ShowTowerKeyNear(towerForAttack));
        (towerForAttack.attackable, towerForAttack.invulnerable) = (true, false);
        towerForAttack.OnDeath += Fallen;
        Run(Push());

        IEnumerator<Wait> Push()
        {
            if (Wave.Count == 0)
            {
                _minionCreation.EnableMinions();
                yield return Wait.Seconds(comes);
                _minionCreation.DisableMinions();
            }
            yield return Wait.Seconds(begins);
            Truce();
            while (!IsHeroThere)
                yield return Wait.Seconds(begins);
            if (obstacleActivation == ObstacleActivation.OnEvent)
                SwitchObstacles();
            foreach (var minion in Wave)
                (minion.maxHealth, minion.health, minion.weapons[0]!.damage) = (minionHealth, minionHealth, minionDamage);
            if (towerForAttack.weapons.FirstOrDefault() is { } weapon)
                weapon.damage = buildingDamage;
            // A wave that has lost its way keeps nobody waiting.
            yield return Wait.Seconds(helps);
            (towerForAttack.maxHealth, towerForAttack.health) = (buildingHealth, Math.Min(towerForAttack.health, buildingHealth));
        }
    }

    void Truce()
    {
        foreach (var minion in Wave)
        {
            (minion.maxHealth, minion.health, minion.weapons[0]!.damage) = (minionHealth, minionHealth, 0);
            minion.AttackTarget2 = towerForAttack.meshTransform;
        }
        (towerForAttack.maxHealth, towerForAttack.health) = (buildingHealth, buildingHealth);
        if (towerForAttack.weapons.FirstOrDefault() is { } weapon)
            weapon.damage = 0;
    }

    bool IsHeroThere
    {
        get
        {
            const float reach = 14;
            return System.Numerics.Vector3.Distance(myHeroInfo.meshTransform.Position, towerForAttack.Transform.Position) < reach;
        }
    }

    void Fallen(ObjectActor building) => MissionComplete();

    public override void MissionComplete()
    {
        towerForAttack.OnDeath -= Fallen;
        uiTutorialControl.EnableMovement(); // he may be held back just then
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}
