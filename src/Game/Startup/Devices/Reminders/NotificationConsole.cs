using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A kind of reminder, as a device lists it in its settings.</summary>
/// <param name="Importance">From 0, which shows nothing, to 4, which pops up.</param>
/// <param name="Visibility">On a locked screen: -1 hidden, 0 without its text, 1 whole.</param>
public sealed record ReminderChannel(string Id, string Name, string Description, bool ShowsBadge = true, bool ShowsLight = false, bool Vibrates = true,
    bool IsHighPriority = false, int Importance = 4, int Visibility = 1);

/// <summary>Registers the channels, and hands single notices to the service that delivers them.</summary>
public sealed class NotificationConsole : Component
{
    public const string ChannelId = "game_channel0", FreeDeck1Channel = "free_deck_1_channel", FreeDeck2Channel = "free_deck_2_channel",
        PlayReminderChannel = "play_reminder_channel", OpenRewardsReminderChannel = "free_deck_reminder_channel";

    const float pace = 1;

    float next;

    public static NotificationConsole? instance => World.Only<NotificationConsole>();

    public LocalNotifications Service { get; } = new();

    protected override void Created()
    {
        Service.Initialize(
        [
            new(ChannelId, "Default Game Channel", "Generic notifications"),
            .. new[] { FreeDeck1Channel, FreeDeck2Channel, PlayReminderChannel, OpenRewardsReminderChannel }.Select(id =>
                new ReminderChannel(id, Localization.Localize($"{id}_title"), Localization.Localize($"{id}_description"))),
        ]);
        Localization.OnLocalize += Translate;
        Service.Delivered += notice => Log.Info($"Notification delivered: {notice.Id}, {notice.Title}");
    }

    protected override void Destroyed()
    {
        Localization.OnLocalize -= Translate;
        base.Destroyed();
    }

    /// <summary>What waits is told in the language that the player reads now.</summary>
    void Translate()
    {
        if (Service.Pending.Count == 0 || AccountUserLoginData.IfAny is not { } account)
            return;
        LocalNotificationManager.SendPlayReminder();
        account.setAllNotifications();
    }

    protected override void Frame()
    {
        if (Clock.Real < next)
            return;
        next = (float)Clock.Real + pace;
        if (Application.IsFocused)
            LocalNotificationManager.PutOff();
        Service.Deliver();
    }

    public void SendNotification(int id, string title, string body, DateTime deliveryTime, int? badgeNumber = null, bool reschedule = false,
        string channelId = "", string smallIcon = "", string largeIcon = "") => Service.Schedule(new()
        {
            Id = id, Title = title, Body = body, Group = channelId == "" ? ChannelId : channelId, BadgeNumber = badgeNumber ?? 0,
            SmallIcon = smallIcon, LargeIcon = largeIcon, Reschedule = reschedule,
        }, deliveryTime);

    /// <param name="item">If there is one, its own id holds.</param>
    public void CancelPendingNotificationItem(LocalNotification? item, int id) => Service.Cancel(item?.Id ?? id);

    public void ClearAllNotifs() => Service.Clear();
    public void DismissNotifications() => Service.DismissAll();
}
