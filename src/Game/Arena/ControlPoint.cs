using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A point that minions pass on their way.</summary>
public sealed class ControlPoint : ObjectActor
{
    protected override void Created()
    {
        base.Created();
        if (sensor?.Get<Sensor>() is { } passing)
            passing.triggerEntered += entered =>
            {
                if (entered.Tag == Tags.ACTOR)
                    entered.Get<vkf_base>()?.controlPointReached(this);
            };
    }

    /// <summary>Units that are sent to it walk, and don't strike.</summary>
    protected override void Started()
    {
        base.Started();
        mesh.Tag = Tags.CONTROLPOINT;
    }

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType) { }
    public override void updateState() { }
    public override void TellStanding(Player newcomer) { }
}
