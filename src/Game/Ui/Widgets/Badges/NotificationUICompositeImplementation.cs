using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Adds up the news of several badges, those of the pages behind a button for instance.</summary>
public class NotificationUICompositeImplementation : NotificationUIImplementation
{
    // ---- set with the badge
    public List<NotificationUIImplementation> subNotifs = [];

    /// <summary>Stirs as long as there is news.</summary>
    public Animator? notifAnimator;

    /// <summary>The badges below answer for themselves. One that asks first counts as it stood, until all are shown.</summary>
    public override void RefreshNotifs(Action<INotificationUI>? refreshed) => Sum(sub => sub.RefreshNotifs(refreshed));

    public override void ShowNotifs()
    {
        Sum(sub => sub.ShowNotifs());
        base.ShowNotifs();
        notifAnimator?.Trigger(HasNotifs ? "active" : "inactive");
    }

    public override int NotifsCount => subNotifs.Sum(sub => sub.NotifsCount);

    /// <summary>The last answer may show all badges at once, and so sum up in the middle of this.</summary>
    private protected void Sum(Action<NotificationUIImplementation> first)
    {
        var (pressing, other) = (0, 0);
        foreach (var sub in subNotifs)
        {
            first(sub);
            pressing += sub.priorityNotifsCount;
            other += sub.lowPriorityNotifsCount;
        }
        (priorityNotifsCount, lowPriorityNotifsCount) = (pressing, other);
    }
}
