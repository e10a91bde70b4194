using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Brings down the building for which the bot has left its lane. Out of a tower's aim it heals and steps back first.</summary>
public sealed class StatePushTower(StateMachineContext context) : ContextState(context)
{
    ObjectActor? tower;

    public override void EntryAction() => tower = Context.TargetBuildingForPush;

    public override void Action()
    {
        if (Context.ShouldHeal() && tower.OrNull()?.attackTarget == Input.GetInfo())
            Output.WalkToPoint(Context.GetMySafePoint());
        if (Input.CanUseWeapon(WeaponType.Powerup) && Input.GetWeaponTypeOfCategory(WeaponType.Powerup) == GameVars.TypeOfCategory.powerup_healing)
            Context.UseWeaponOnTarget(WeaponType.Powerup, Input.GetMesh());
        if (Context.ShouldHeal() && Input.CanUseWeapon(WeaponType.Lobbypower)
            && Input.GetWeaponTypeOfCategory(WeaponType.Lobbypower) == GameVars.TypeOfCategory.lobby_healing)
            Context.UseWeaponOnTarget(WeaponType.Lobbypower, Input.GetMesh());
        if (tower != null)
            Context.UseWeaponOnTarget(WeaponType.DefaultWeapon, tower.meshTransform);
    }

    public override void ExitAction() => tower = null;
}
