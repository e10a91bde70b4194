using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The way that heroes take through manholes and portals: gone for a moment, with fresh abilities, and out on the other side.</summary>
static class Transit
{
    const float delayForTeleporting = 0.2f;

    public static IEnumerator<Wait> Send(HeroInfo traveller, Vector3 exit, Action? arrived = null)
    {
        var held = traveller.Owed.Disable();
        traveller.Vkf.BreakOffStrike(); // a leap that has begun would lead back here
        traveller.deactivateCancelableWeponInTeleport();
        traveller.ClearProjectiles();
        traveller.UseTeleportForTransport(Manhole.ActorInTeleportStatus.StartTeleporting);
        traveller.ghost = true;
        traveller.showObject(false);
        traveller.objectState = ObjectActor.ObjectState.stay;
        if (traveller.IsHero())
            foreach (var weapon in traveller.weapons)
                if (weapon != null && !weapon.isPowerUp)
                    weapon.ResetCooldown();
        yield return Wait.Seconds(delayForTeleporting);
        if (IsLost(traveller, arrived))
            yield break;
        NavigationUtils.EnableNavigation(traveller.Vkf.Agent!);
        traveller.Vkf.Agent!.Warp(exit);
        traveller.ShakeOffPursuers();
        traveller.LetGoOfTarget();
        traveller.DropEverything(); // what he was after is far away now
        traveller.objectState = ObjectActor.ObjectState.stay;
        traveller.ForceStop(exit, traveller.meshTransform.Rotation);
        traveller.ForceRepositionFromServer(exit);
        yield return Wait.Seconds(delayForTeleporting);
        if (IsLost(traveller, arrived))
            yield break;
        traveller.ghost = false;
        traveller.showObject(!traveller.IsHeroOnGlider);
        held.Return();
        arrived?.Invoke();
        traveller.UseTeleportForTransport(Manhole.ActorInTeleportStatus.Teleported);
    }

    /// <summary>Whether the traveller died on the way, or has left the match: the way shuts behind him all the same.</summary>
    static bool IsLost(HeroInfo traveller, Action? arrived)
    {
        if (traveller != null && !traveller.dead)
            return false;
        arrived?.Invoke();
        return true;
    }
}
