using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A walking hero is shown standing while a script moves it, and walks on afterwards. Players' heroes do that by themselves.</summary>
public sealed class ActorAgentHandler : Component
{
    // ---- set on the template
    public HeroInfo actor = null!;
    public Agent agent = null!;

    protected override void Created() => NavigationUtils.AgentStateChanged += OnAgentStateChanged;
    protected override void Destroyed() => NavigationUtils.AgentStateChanged -= OnAgentStateChanged;

    void OnAgentStateChanged(Agent changed)
    {
        if (changed != agent)
            return;
        if (agent.IsOn)
        {
            if (actor is { isBot: true, objectState: ObjectActor.ObjectState.stay or ObjectActor.ObjectState.none } && (actor.Orders.Next ?? actor.Orders.Way) is not null)
                actor.objectState = ObjectActor.ObjectState.walk;
        }
        else if (actor.objectState == ObjectActor.ObjectState.walk)
        {
            actor.objectState = ObjectActor.ObjectState.stay;
            actor.Vkf.disablePrediction();
        }
    }
}
