using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A power-up's area around its target. It acts on everybody who comes in, and only once.</summary>
public abstract class OnceForEachEffect : AreaEffect
{
    readonly HashSet<ObjectActor> listOfAffectedPlayers = [];

    public override void OnReused()
    {
        listOfAffectedPlayers.Clear();
        if (target != null)
            Transform.Position = target.Position;
        base.OnReused();
    }

    protected abstract void Affect(ObjectActor actor);

    protected override void ActorEntered(ObjectActor actor)
    {
        if (owner != null && NetworkUtils.IsServerOrDebug && listOfAffectedPlayers.Add(actor))
            Affect(actor);
    }

    public override void stop() => EndAfter(0, die: true);
}
