using System.Numerics;

namespace Ruckus.Game;

/// <summary>Fetches a power-up box, which is the bot's as long as it is on its way.</summary>
public sealed class StateSearchForPowerUp(StateMachineContext context) : StateWalking(context)
{
    protected override Vector3 GetTargetPosition() => Context.TargetPowerup?.Transform.Position ?? Input.Position;

    public override void EntryAction()
    {
        Context.OccupyPowerupPlace();
        base.EntryAction();
    }

    public override void ExitAction()
    {
        base.ExitAction();
        Context.FreePowerupPlace();
    }
}

/// <summary>Buys a plant and sets it where the bot stands.</summary>
public sealed class StateUsePlant(StateMachineContext context) : ContextState(context)
{
    public override void EntryAction() => Input.GetInfo().requestForBuyItem(Context.TargetPlant);
    public override void Action() => Input.GetInfo().itemActivate();
}
