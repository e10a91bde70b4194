namespace Ruckus.Game;

/// <summary>Somebody has to be asked how much news there is. An answer that comes after the next question says nothing any more.</summary>
public sealed class AskedNotification : NotificationUIImplementation
{
    int question;

    /// <summary>Asks, and hands on the answer.</summary>
    public required Action<Action<int>> Ask { get; init; }

    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        var asked = ++question;
        Ask(count =>
        {
            if (asked == question)
                priorityNotifsCount = count;
            refreshed?.Invoke(this);
        });
    }
}
