using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A walking hero is shown standing while a script moves it, and walks again afterwards.</summary>
public sealed class ActorAgentHandler : Component
{
    ObjectActor.ObjectState? previousState;

    // ---- set on the template
    public HeroInfo actor = null!;
    public Agent agent = null!;

    protected override void Created() => NavigationUtils.AgentStateChanged += OnAgentStateChanged;
    protected override void Destroyed() => NavigationUtils.AgentStateChanged -= OnAgentStateChanged;

    /// <summary>His player has let go of the stick meanwhile.</summary>
    bool HasForgottenHisWay => NetworkUtils.IsServerOrDebug && actor.IsHero() && !actor.isBot && !actor.IsOnHisWay && actor.AttackTarget2 is null;

    void OnAgentStateChanged(Agent changed)
    {
        if (changed != agent)
            return;
        if (agent.IsOn)
        {
            if (previousState is { } before && actor.objectState is ObjectActor.ObjectState.stay or ObjectActor.ObjectState.none && !HasForgottenHisWay)
                actor.objectState = before;
            return;
        }
        previousState = null;
        if (actor.objectState != ObjectActor.ObjectState.walk)
            return;
        (actor.objectState, previousState) = (ObjectActor.ObjectState.stay, ObjectActor.ObjectState.walk);
        actor.Vkf.disablePrediction();
    }
}
