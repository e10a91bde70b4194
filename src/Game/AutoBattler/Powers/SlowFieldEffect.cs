namespace Ruckus.Game;

/// <summary>Enemies who stand in it walk at half their speed.</summary>
public sealed class SlowFieldEffect : AreaEffect
{
    const float share = 0.5f;

    public override void OnReused()
    {
        if (target != null)
            Transform.Position = target.Position;
        base.OnReused();
    }

    protected override void ActorEntered(ObjectActor actor)
    {
        Slow(actor, share, lifetime);
        Flash(actor);
    }
}
