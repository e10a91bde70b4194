using Ruckus.Engine;

namespace Ruckus.Game;

// What the player is reminded of while the window isn't in front.
partial class AccountUserLoginData
{
    /// <summary>A reminder is set anew before it falls due, so that it does when this has ended.</summary>
    const float notifWaitConstant = 0.7f;

    Routine? freeDeckReminderTimer, piggyBankReminderTimer;

    public void setAllNotifications()
    {
        LocalNotificationManager.SetDailyReminder();
        RefreshFreeDeckNotifs();
        LocalNotificationManager.ScheduleDailyQuestsTime(reschedule: true);
    }

    public void RefreshFreeDeckNotifs()
    {
        if (freedeck1 == default)
            return; // nobody has told yet
        var now = TimeUtils.GetCurrentCET();
        LocalNotificationManager.SendNotifFreeDeck(1, freedeck1 - now);
        LocalNotificationManager.SendNotifFreeDeck(2, freedeck2 - now);
    }

    /// <summary>Reminds of a free pack that can be opened, again and again until it is switched off.</summary>
    public void scheduleFreeDeckReminder(bool on)
    {
        freeDeckReminderTimer?.Stop();
        if (!on)
        {
            LocalNotificationManager.CancelFreeDeckReminder();
            return;
        }
        var now = TimeUtils.GetCurrentCET();
        if (freedeck1 <= now || freedeck2 <= now)
            LocalNotificationManager.ScheduleFreeDeckReminder(reschedule: true);
        freeDeckReminderTimer = Run(Again(LocalNotificationManager.FreeDeckReminderInSeconds, () => scheduleFreeDeckReminder(true)));
    }

    /// <summary>The same for the chest of the day, once there are enough keys.</summary>
    public void schedulePiggyBankReminder(bool on)
    {
        piggyBankReminderTimer?.Stop();
        if (!on)
        {
            LocalNotificationManager.CancelPiggyBankReminder();
            return;
        }
        if (dailyQuestData.Awards is [var award, ..] && dailyQuestData.piggyBankCurrentKeys >= award.piggyBankRequireKeys)
            LocalNotificationManager.SchedulePiggyBankReminder(reschedule: true);
        piggyBankReminderTimer = Run(Again(LocalNotificationManager.PiggyBankReminderInSeconds, () => schedulePiggyBankReminder(true)));
    }

    static IEnumerator<Wait> Again(int interval, Action act)
    {
        yield return Wait.RealSeconds(notifWaitConstant * interval);
        act();
    }
}
