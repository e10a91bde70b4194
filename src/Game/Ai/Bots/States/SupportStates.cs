using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Nothing to do: off to the safe point of the lane, where something will come.</summary>
public sealed class StateIdle(StateMachineContext context) : StateGoToSafePoint(context);

/// <summary>Does nothing: the dead wait.</summary>
public sealed class StateDead(StateMachineContext context) : ContextState(context);

/// <summary>To where an automatic battle is fought.</summary>
public sealed class StateGotoBattleCentralPoint(StateMachineContext context) : StateGathering(context)
{
    protected override Vector3 Place => ArenaMap.GetBattleCentralPoint().Position;
}

/// <summary>Each life begins under the glider, which carries the bot to the place it has chosen.</summary>
public sealed class StateUseGlider(StateMachineContext context) : ContextState(context)
{
    const float waitForTakeOffMin = 2, waitForTakeOffMax = 4, rotationMin = 0.5f, rotationStartMax = 2, rotationMax = 4;

    double next;

    HeroInfo Hero => Input.GetInfo();

    /// <summary>A bot that takes over in mid-life has landed already, or flies on as the player has left it.</summary>
    public override void EntryAction()
    {
        next = Clock.Now + GameVars.WAITFORTAKEOFF + Chance.Range(waitForTakeOffMin, waitForTakeOffMax);
        if (Hero.hangGlider == null || Hero.gliderState != HeroInfo.GliderState.wait)
            return;
        NavigationUtils.DisableNavigation(Hero.Vkf.Agent!);
        Hero.meshTransform.Jump(Hero.UltimateSpawnPosition);
        Hero.ResetGlider();
        Hero.ActivateGlider();
        Hero.meshTransform.Jump(Hero.spawnPosition); // it waits on the ground like everybody else
    }

    public override void Action()
    {
        if (Hero.hangGlider == null || Clock.Now < next)
            return;
        next = Clock.Now + Chance.Range(rotationMin, Hero.gliderState == HeroInfo.GliderState.wait ? rotationStartMax : rotationMax);
        if (Hero.gliderState == HeroInfo.GliderState.wait)
            Hero.StartFlying();
        else if (Hero.hangGlider.HasBotTarget)
            Hero.SetActionForGliderMobile(new(Chance.Value, Chance.Value));
    }
}
