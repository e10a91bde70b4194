using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.LocalNotificationManager;

namespace Ruckus.Tests;

/// <summary>Reminders by the clock of this machine, and a desktop that shows them.</summary>
public sealed class ReminderTests : InWorld, INotices
{
    readonly List<string> seen = [];

    public ReminderTests()
    {
        (Clock.Utc, Application.Notices, Application.IsFocused) = (At(23, 30), this, false);
        Begin();
    }

    public override void Dispose()
    {
        (Clock.Utc, Application.Notices, Application.IsFocused) = (default, null, true);
        base.Dispose();
    }

    void INotices.Show(string title, string text) => seen.Add(title);
    void INotices.Dismiss() => seen.Clear();

    static DateTime At(int hour, int minute) => new DateTime(2026, 1, 5, hour, minute, 0, DateTimeKind.Local).ToUniversalTime();
    static void Begin() => new SceneObject("console").Add(new NotificationConsole());

    static (int, string)[] Pending =>
        [.. NotificationConsole.instance!.Service.Pending.Select(one => (one.Id, one.DeliveryTime)).OrderBy(one => one.Id)];

    static void Pass(TimeSpan time)
    {
        Clock.Utc += time;
        NotificationConsole.instance!.Service.Deliver();
    }

    [Fact]
    public void Each_reminder_has_its_time()
    {
        SetDailyReminder();
        SendNotifFreeDeck(3, TimeSpan.FromHours(1));
        SendNotifFreeDeck(2, TimeSpan.FromHours(-1)); // it is open already
        SendSundaySmash(TimeSpan.FromMinutes(30));
        Assert.Equal([(daily_deck_reward, "2026-01-06 10:00:00")], Pending);
        SendSundaySmash(TimeSpan.FromHours(5));
        Assert.Equal([(sunday_smash_short, "2026-01-06 03:30:00"), (daily_deck_reward, "2026-01-06 10:00:00")], Pending);
        SendSundaySmash(TimeSpan.FromHours(30));
        Assert.Equal([(sunday_smash_short, "2026-01-07 04:30:00"), (sunday_smash_long, "2026-01-06 05:30:00")], Pending[..2]);
    }

    /// <summary>At midnight the account is read anew, whether anybody is there or not. Who comes back in the morning needs to be reminded of the next day alone.</summary>
    [Fact]
    public void The_one_for_the_morning_outlives_midnight_until_the_player_is_back()
    {
        SetDailyReminder();
        Pass(TimeSpan.FromHours(1));
        SetDailyReminder();
        Assert.Equal([(daily_deck_reward, "2026-01-06 10:00:00")], Pending);
        Application.IsFocused = true;
        World.Run(1.5);
        Assert.Equal([(daily_deck_reward, "2026-01-07 10:00:00")], Pending);
    }

    /// <summary>He has logged in once, and leaves the game open.</summary>
    [Fact]
    public void The_town_misses_nobody_who_was_there_yesterday()
    {
        SendPlayReminder();
        Pass(TimeSpan.FromDays(2));
        Application.IsFocused = true;
        World.Run(1.5);
        Application.IsFocused = false;
        Pass(TimeSpan.FromDays(2));
        Assert.Empty(seen);
        Pass(TimeSpan.FromDays(1.1));
        Assert.Single(seen);
    }

    [Fact]
    public void What_falls_due_is_shown_once_and_only_to_who_looks_elsewhere()
    {
        SendNotifFreeDeck(1, TimeSpan.FromMinutes(1));
        Pass(TimeSpan.FromMinutes(2));
        Pass(TimeSpan.FromMinutes(2));
        Assert.Equal([Localization.Localize("notif_freedeck_title")], seen);
        SendNotifFreeDeck(2, TimeSpan.FromMinutes(1));
        Application.IsFocused = true;
        Pass(TimeSpan.FromMinutes(2));
        Assert.Single(seen);
        Assert.Empty(Pending);
    }

    [Fact]
    public void The_next_start_takes_up_what_was_meant_for_it_and_drops_what_is_past()
    {
        ScheduleDailyQuestsTime(reschedule: true);
        SchedulePiggyBankReminder(reschedule: true);
        SendPlayReminder();
        Pass(default);
        World.Reset();
        Clock.Utc = At(23, 45);
        Begin();
        Assert.Equal([(daily_quests_time_id, "2026-01-06 09:50:00")], Pending);
    }
}
