namespace Ruckus.Game;

/// <summary>Plays a hero of an automatic battle: he goes to the middle, and for whoever comes.</summary>
public sealed class AutoBattlerBot : BasicHeroBot
{
    protected override BehaviourHSM? CreateMachine(StateMachineContext context) =>
        StateMachineUtil.CreateAutoBattler(Input.GetInfo().heroType, context);
}
