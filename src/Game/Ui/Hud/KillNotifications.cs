using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the arena tells everybody.</summary>
public static class KillNotifications
{
    public static void ShowLava()
    {
        InGameUtils.GetInGameGUI()?.showKillInfo("", Localization.Localize("lava_notice"), immediate: false);
        KillNotificationCommunicationController.instance.OrNull()?.SetKillNotification(ServerKillNotificationInfo.OfArena(NotificationSystemPriorityMessageType.LAVA));
    }
}
