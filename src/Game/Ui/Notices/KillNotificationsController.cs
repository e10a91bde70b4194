using Ruckus.Engine;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>Shows this peer's player who has felled whom: every kill in the list at the side, those among heroes as a banner too.</summary>
public static class KillNotificationsController
{
    public static void AddKillNotification(ObjectActor? killer, ObjectActor? killed, ObjectActor[] assists, Kind kind)
    {
        if (World.IsCatchingUp || InGameUtils.GetInGameGUI() is not { } shown)
            return;
        if (killer is null || killed is null)
            shown.MyTopNotifs.AddKillNotification(new(killer, killed, assists, kind));
        else
        {
            // Revenge and its like tell of the same kill once more.
            if (kind is not (Kind.NEMESIS or Kind.REVENGE or Kind.ACE))
                shown.MySideNotifs.AddKillNotification(killer, killed, assists);
            if (killer.IsHero() && killed.IsHero())
                shown.MyTopNotifs.AddKillNotification(new(killer, killed, assists, kind));
        }
    }
}
