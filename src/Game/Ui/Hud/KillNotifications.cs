using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the arena tells everybody.</summary>
public static class KillNotifications
{
    public static void ShowLava()
    {
        Show("lava_notice");
        KillNotificationCommunicationController.instance.OrNull()?.SetKillNotification(ServerKillNotificationInfo.OfArena(NotificationSystemPriorityMessageType.LAVA));
    }

    public static void ShowBombers()
    {
        Show("bomb_notice");
        KillNotificationCommunicationController.instance.OrNull()?.SetKillNotification(ServerKillNotificationInfo.OfArena(NotificationSystemPriorityMessageType.BOMBACTIVATED));
    }

    public static void Show(string text) => InGameUtils.GetInGameGUI()?.showKillInfo("", Localization.Localize(text), immediate: false);
}
