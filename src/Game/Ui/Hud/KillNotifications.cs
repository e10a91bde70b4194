using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the arena tells everybody, but for those who are being told something else.</summary>
public static class KillNotifications
{
    public static void ShowLava() => Show(NotificationSystemPriorityMessageType.LAVA);
    public static void ShowBombers() => Show(NotificationSystemPriorityMessageType.BOMBACTIVATED);

    public static void Show(string text) => InGameUtils.GetInGameGUI()?.showKillInfo("", Localization.Localize(text), immediate: false);

    static void Show(NotificationSystemPriorityMessageType kind)
    {
        if (!UITutorialControl.IsTelling)
            KillNotificationCommunicationController.instance.OrNull()?.SetKillNotification(ServerKillNotificationInfo.OfArena(kind));
    }
}
