namespace Ruckus.Game;

/// <summary>The whole machine of a bot. Each decision begins with fresh answers.</summary>
public sealed class BehaviourHSM(StateMachineContext context) : HSM_HierarchicalStateMachine
{
    public override UpdateResult Update()
    {
        context.Reset();
        return base.Update();
    }
}

/// <summary>What a bot is busy with. Most states do something only at one of the three moments.</summary>
public abstract class ContextState(StateMachineContext context) : HSM_State
{
    protected StateMachineContext Context => context;
    protected BotAIInput Input => context.Input;
    protected BotAIOutput Output => context.Output;

    public override void EntryAction() { }
    public override void Action() { }
    public override void ExitAction() { }

    /// <summary>With all that is ready, however weak the bot may be otherwise.</summary>
    protected void Hit(ObjectActor target)
    {
        if (Input.CanUseWeapon(WeaponType.Superattack2))
            Output.UseWeaponOnTarget(WeaponType.Superattack2, target.meshTransform);
        Output.UseWeaponOnTarget(Input.CanUseWeapon(WeaponType.Superattack1) ? WeaponType.Superattack1 : WeaponType.DefaultWeapon, target.meshTransform);
    }
}

/// <summary>A way from one state to another, open while its condition holds.</summary>
public sealed class ContextTransition(HSM_State source, HSM_State target, Func<bool> condition, Action? action = null) : HSM_Transition(source, target)
{
    public override bool IsTriggered() => condition();
    public override void Action() => action?.Invoke();
    public override string ToString() => condition.Method.Name;
}
