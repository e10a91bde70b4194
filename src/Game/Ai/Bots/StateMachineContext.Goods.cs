using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Power-up boxes and plants. A box that one bot goes for is nobody else's.</summary>
public sealed partial class StateMachineContext
{
    /// <summary>The place that the bot goes to for a power-up.</summary>
    public PowerUpsRespown? TargetPowerup { get; private set; }

    /// <summary>What the bot wants to plant.</summary>
    public PlantFactory.PlantType TargetPlant { get; private set; }

    public PowerUpsRespown? GetNearestPowerupPlace() =>
        ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>()
            .MinBy(place => System.Numerics.Vector3.Distance(place.Transform.Position, Input.Position));

    public bool IsNearestPowerupUsable() => !Input.CanUseWeapon(WeaponType.Powerup) && TargetPowerup is null
        && GetNearestPowerupPlace() is { Current: not null } place && place.Current != null && AISession.GetInstance()!.PowerupMap.IsFree(place.Transform);

    public bool IsNearPowerupPlace(GameVars.GameTeam team)
    {
        const float near = 2.45f;
        return ArenaMap.GetPowerups(team).Exists(place => place is not null
            && System.Numerics.Vector3.Distance(place.Transform.Position, Input.Position) < near);
    }

    public void OccupyPowerupPlace()
    {
        if (GetNearestPowerupPlace() is not { } place || !AISession.GetInstance()!.PowerupMap.IsFree(place.Transform))
            return;
        TargetPowerup = place;
        AISession.GetInstance()!.PowerupMap.Occupy(place.Transform);
    }

    public void FreePowerupPlace()
    {
        if (TargetPowerup is { } place)
            AISession.GetInstance()?.PowerupMap.Free(place.Transform);
        TargetPowerup = null;
    }

    public void OccupyPlant(PlantFactory.PlantType type) => TargetPlant = type;
}
