namespace Ruckus.Game;

/// <summary>Which plant a bot buys: what helps where it stands, if its gold suffices.</summary>
public sealed class PlantTypeFactoryBots(StateMachineContext context)
{
    const float catapultReach = 12;

    public PlantFactory.PlantType? GeneratePlant()
    {
        if (context.Input.GetInfo()._shop is not { } shop)
            return null;
        var (input, targets) = (context.Input, context.GetAllTargets().Count);
        return CanBuy(PlantFactory.PlantType.CatapultRange) && IsTowerNear() ? PlantFactory.PlantType.CatapultRange
            : CanBuy(PlantFactory.PlantType.Heal) && input.GetRelativeHealth() <= 0.5f ? PlantFactory.PlantType.Heal
            : CanBuy(PlantFactory.PlantType.Catapult) && (context.IsAtFlagPlace() || context.IsNearPowerupPlace(input.GetEnemyTeam()))
                ? PlantFactory.PlantType.Catapult
            : CanBuy(PlantFactory.PlantType.Range) && targets >= 2 ? PlantFactory.PlantType.Range
            : CanBuy(PlantFactory.PlantType.Vulcano) && targets >= 3 ? PlantFactory.PlantType.Vulcano
            : null;

        bool CanBuy(PlantFactory.PlantType type) => shop.items.Exists(item => item.PlantType == type && item.Price <= shop.goldInPot && item.IsReady);
        bool IsTowerNear() => AISession.GetInstance()!.Manager.GetNearestEnemyTower(input.Position, input.GetTeam(), catapultReach) is not null;
    }
}
