using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All reminders of the game: their numbers, texts and times. Where no <see cref="NotificationConsole"/> stands nothing happens.</summary>
public static class LocalNotificationManager
{
    public const int freedeck_id_1 = 1, freedeck_id_2 = 2, reminder_id = 3, sunday_smash_short = 4, sunday_smash_long = 5, daily_deck_reward = 6,
        freedeck_reminder_id = 7, piggy_bank_reminder_id = 8, daily_quests_time_id = 9;

    public const string icon_blank = "icon_blank", playreminder_icon = "notif_icon_reminder";

    public static readonly TimeSpan reminderTimer = TimeSpan.FromHours(72), sundaySmashLong = TimeSpan.FromHours(24),
        sundaySmashShort = TimeSpan.FromHours(1), dailyRemiderAtHour = new(10, 0, 0), dailyQuestsReminderAtHour = new(9, 50, 0),
        freeDeckReminderTimer = TimeSpan.FromSeconds(10), piggyBankReminderTimer = TimeSpan.FromSeconds(10);

    public static int FreeDeckReminderInSeconds => (int)freeDeckReminderTimer.TotalSeconds;
    public static int PiggyBankReminderInSeconds => (int)piggyBankReminderTimer.TotalSeconds;

    static DateTime Now => LocalNotifications.Now;
    static DateTime Tomorrow => Now.Date.AddDays(1);

    public static void SendNotifFreeDeck(int deckID, TimeSpan timeToDeckOpen)
    {
        if (deckID is 1 or 2)
            Send(deckID == 1 ? freedeck_id_1 : freedeck_id_2, "notif_freedeck", Now + timeToDeckOpen,
                deckID == 1 ? NotificationConsole.FreeDeck1Channel : NotificationConsole.FreeDeck2Channel);
    }

    public static void SendPlayReminder() => Send(reminder_id, "notif_reminder", Now + reminderTimer);

    /// <param name="sundaySmashTime">Until the event begins.</param>
    public static void SendSundaySmash(TimeSpan sundaySmashTime)
    {
        if (sundaySmashTime > sundaySmashLong)
            Send(sunday_smash_long, "notif_sundaysmash_long", Now + sundaySmashTime - sundaySmashLong);
        if (sundaySmashTime > sundaySmashShort)
            Send(sunday_smash_short, "notif_sundaysmash_short", Now + sundaySmashTime - sundaySmashShort);
    }

    public static void SetDailyReminder() => SendTomorrow(daily_deck_reward, "notif_daily", dailyRemiderAtHour);

    public static void ScheduleFreeDeckReminder(bool reschedule) => Send(freedeck_reminder_id, "notif_freedeck_reminder", Now + freeDeckReminderTimer,
        NotificationConsole.OpenRewardsReminderChannel, reschedule);

    public static void SchedulePiggyBankReminder(bool reschedule) => Send(piggy_bank_reminder_id, "notif_piggy_bank_reminder",
        Now + piggyBankReminderTimer, NotificationConsole.OpenRewardsReminderChannel, reschedule);

    public static void ScheduleDailyQuestsTime(bool reschedule) =>
        SendTomorrow(daily_quests_time_id, "notif_daily_quests_time", dailyQuestsReminderAtHour, reschedule);

    /// <summary>Whoever is here today needs no reminder of today. At midnight the account is read anew also while nobody is: then the one for the morning stays.</summary>
    static void SendTomorrow(int id, string key, TimeSpan hour, bool reschedule = false)
    {
        if (Application.IsFocused || !IsForToday(id))
            Send(id, key, Tomorrow + hour, reschedule: reschedule);
    }

    static bool IsForToday(int id) => TimeOf(id)?.Date == Now.Date;

    static DateTime? TimeOf(int id) =>
        NotificationConsole.instance?.Service.Pending.FirstOrDefault(one => one.Id == id) is { } pending ? LocalNotifications.TimeOf(pending) : null;

    /// <summary>The player has come back to the game that he left open.</summary>
    internal static void PutOff()
    {
        if (IsForToday(daily_deck_reward))
            SetDailyReminder();
        if (IsForToday(daily_quests_time_id))
            ScheduleDailyQuestsTime(reschedule: true);
        if (TimeOf(reminder_id) < Now.Date + reminderTimer)
            SendPlayReminder(); // whoever plays every day is missed by nobody, however long ago he has logged in
    }

    public static void CancelFreeDeckReminder() => NotificationConsole.instance?.CancelPendingNotificationItem(null, freedeck_reminder_id);
    public static void CancelPiggyBankReminder() => NotificationConsole.instance?.CancelPendingNotificationItem(null, piggy_bank_reminder_id);

    static void Send(int id, string key, DateTime at, string channel = NotificationConsole.PlayReminderChannel, bool reschedule = false) =>
        NotificationConsole.instance?.SendNotification(id, Localization.Localize($"{key}_title"), Localization.Localize($"{key}_message"), at,
            reschedule: reschedule, channelId: channel, smallIcon: icon_blank, largeIcon: playreminder_icon);
}
