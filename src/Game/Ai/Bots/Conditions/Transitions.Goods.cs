using System.Numerics;

namespace Ruckus.Game;

/// <summary>Power-ups to fetch and plants to set.</summary>
public sealed partial class Transitions
{
    const float towerIsFar = 10;
    const int plantEvery = 5;

    readonly PlantTypeFactoryBots _plantTypeFactoryBots = new(context);

    /// <summary>Not past the towers of the enemy.</summary>
    public bool TransitionHasPowerupToPickup() => context.IsNearestPowerupUsable()
        && (AISession.GetInstance()!.Manager.GetEnemyTowers(Input.GetTeam())
            .TrueForAll(tower => Vector3.Distance(tower.meshTransform.Position, Input.Position) > towerIsFar)
            || context.IsPathSafeFromTowers(context.GetNearestPowerupPlace()!.Transform.Position));

    public bool TransitionHasPickedPowerup() => Input.CanUseWeapon(WeaponType.Powerup) || context.TargetPowerup?.Current is not { } box || box == null;

    /// <summary>Not at each thought. Each way that asks counts for itself.</summary>
    public Func<bool> TransitionCanUsePlant()
    {
        var _plantRefreshRate = 0;
        return () =>
        {
            if (++_plantRefreshRate < plantEvery || _plantTypeFactoryBots.GeneratePlant() is not { } type)
                return false;
            context.OccupyPlant(type);
            _plantRefreshRate = 0;
            return true;
        };
    }

    public bool TransitionPlantUsed() => Hero.plantActivator.GetPlantFromActivator() is null;
}
