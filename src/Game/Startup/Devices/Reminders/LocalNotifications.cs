using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The service that delivers notices at their time. On a desktop that is the running game: what falls due while the player looks
/// elsewhere goes to the desktop's own notices, once. While he looks at the town, its marks tell him already.
/// What is due when the game doesn't run is dropped.
/// </summary>
public sealed class LocalNotifications
{
    const string file = "reminders.json", time = "yyyy-MM-dd HH:mm:ss";

    readonly List<LocalNotification> pending = [];
    List<ReminderChannel>? channels;
    bool hasChanged;

    /// <summary>A notice has reached the desktop, or the player who looks at the game.</summary>
    public event Action<LocalNotification>? Delivered;

    public IReadOnlyList<LocalNotification> Pending => pending;
    public IReadOnlyList<ReminderChannel> Channels => channels ?? [];

    public static DateTime Now => Clock.Utc.ToLocalTime();

    public void Initialize(IEnumerable<ReminderChannel> known)
    {
        channels = [.. known];
        pending.Clear();
        try
        {
            if (Files.Text(file) is { } text)
                pending.AddRange(Records.Read<List<LocalNotification>>(text).Where(one => one.Reschedule && TimeOf(one) > Now));
        }
        catch (Exception error) when (error is IOException or FormatException or UnauthorizedAccessException)
        {
            Log.Warning($"The reminders can't be read: {error.Message}");
        }
    }

    /// <summary>The same id replaces what is pending. Nobody is reminded of what is past.</summary>
    public void Schedule(LocalNotification notice, DateTime at)
    {
        notice.DeliveryTime = at.ToString(time, CultureInfo.InvariantCulture);
        pending.RemoveAll(other => other.Id == notice.Id);
        if (at > Now)
            pending.Add(notice);
        hasChanged = true;
    }

    public void Cancel(int id) => hasChanged |= pending.RemoveAll(one => one.Id == id) > 0;

    public void Clear()
    {
        pending.Clear();
        hasChanged = true;
        DismissAll();
    }

    public void DismissAll()
    {
        if (channels is null)
            throw new InvalidOperationException("Must call Initialize() first.");
        Application.Notices?.Dismiss();
    }

    /// <summary>Comes again and again: delivers what is due, and keeps what has changed.</summary>
    public void Deliver()
    {
        LocalNotification[] due = [.. pending.Where(IsDue)];
        hasChanged |= pending.RemoveAll(IsDue) > 0;
        if (hasChanged)
            Keep();
        foreach (var notice in due)
        {
            if (!Application.IsFocused)
                Application.Notices?.Show(notice.Title, notice.Body);
            Delivered?.Invoke(notice);
        }
    }

    static bool IsDue(LocalNotification notice) => TimeOf(notice) <= Now;

    internal static DateTime TimeOf(LocalNotification notice) =>
        DateTime.TryParseExact(notice.DeliveryTime, time, CultureInfo.InvariantCulture, DateTimeStyles.None, out var at) ? at : default;

    void Keep()
    {
        hasChanged = false;
        try
        {
            Files.Write(file, Records.Write(pending).ToString());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The reminders can't be kept: {error.Message}");
        }
    }
}
