using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Carries notices from where they are decided to everybody's screen. Those about the arena are made on every peer and stay there.</summary>
public sealed class KillNotificationCommunicationController : Tidal_Scriptlet
{
    public static KillNotificationCommunicationController? instance => World.Only<KillNotificationCommunicationController>();

    public void SetKillNotification(ServerKillNotificationInfo notice)
    {
        if (GameVars.TUTORIAL)
            return;
        if (NetworkUtils.IsDebug || notice.Killer is null)
            KillNotificationsController.AddKillNotification(notice.Killer, notice.Killed, notice.Assists, notice.Priority);
        else
            Call(RPC_Method(ReceiveNotification), To.Others, notice.PrepareForSerialization());
    }

    [Remote(From.Server)]
    public void ReceiveNotification(NotificationSerializableObject notice)
    {
        if (Find(notice.KillerNetworkID) is { } killer && Find(notice.KilledNetworkID) is { } killed)
            KillNotificationsController.AddKillNotification(killer, killed, [.. notice.AssistNetworkIDs.Select(Find).OfType<ObjectActor>()], notice.Priority);

        static ObjectActor? Find(int view) => NetworkUtils.FindActorByNetworkID(view);
    }
}
