namespace Ruckus.Game;

/// <summary>Counts something that is known here: nobody has to be asked.</summary>
public sealed class CountedNotification : NotificationUIImplementation
{
    // ---- set with the badge
    public Func<int>? Count;

    /// <summary>Nothing of it is pressing.</summary>
    public bool CanWait;

    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        var count = Count?.Invoke() ?? 0;
        (priorityNotifsCount, lowPriorityNotifsCount) = CanWait ? (0, count) : (count, 0);
        refreshed?.Invoke(this);
    }
}
