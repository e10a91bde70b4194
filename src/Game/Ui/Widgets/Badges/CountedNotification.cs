namespace Ruckus.Game;

/// <summary>Counts something that is known here: nobody has to be asked.</summary>
public sealed class CountedNotification : NotificationUIImplementation
{
    // ---- set with the badge
    public Func<int>? Count;

    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        priorityNotifsCount = Count?.Invoke() ?? 0;
        refreshed?.Invoke(this);
    }
}
