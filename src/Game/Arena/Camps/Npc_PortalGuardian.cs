namespace Ruckus.Game;

/// <summary>The portal's guardian. The portal is shut for as long as he lives.</summary>
public sealed class Npc_PortalGuardian : Npc_Creature
{
    // ---- set by the arena
    public Portal _portal = null!;

    protected override void OnAlive(ObjectActor info)
    {
        base.OnAlive(info);
        _portal.IsOpen = false;
    }

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        _portal.IsOpen = true;
    }
}
