using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets all badges of a screen count anew, and tells when the last one has.</summary>
public sealed class NotificationManager : Component
{
    // ---- set with the screen
    public List<NotificationUIImplementation> notifications = [];

    int allNotificationsRefreshedCount, pass;
    Action? allNotificationsRefreshed;

    /// <summary>Ends the question that was asked before: answers to that one count no more.</summary>
    public void RefreshAllNotifications(Action? refreshed = null)
    {
        Log.Info("RefreshAllNotifications");
        (allNotificationsRefreshed, allNotificationsRefreshedCount) = (refreshed, 0);
        var asked = ++pass;
        foreach (var badge in notifications.ToArray())
            badge.RefreshNotifs(answered =>
            {
                if (asked == pass)
                    notificationRefreshed(answered);
            });
    }

    public void ShowAllNotifications() => notifications.ForEach(badge => badge.ShowNotifs());

    void notificationRefreshed(INotificationUI badge)
    {
        allNotificationsRefreshedCount++;
        Log.Info($"Notification refreshed: {badge}");
        if (allNotificationsRefreshedCount != notifications.Sum(one => one.NotifsCount))
            return;
        Log.Info("ALL NOTIFICATIONS REFRESHED");
        allNotificationsRefreshed?.Invoke();
    }
}
