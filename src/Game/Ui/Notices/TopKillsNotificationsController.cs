using Ruckus.Engine;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>Above the fight, one notice after the other.</summary>
public sealed class TopKillsNotificationsController : Element
{
    const float EXPIRATION_TIME = 2.5f, FADE_TIME = 0.2f, startUp = 0.5f;

    readonly NotificationPriorityBuffer _notifBuffer = new();
    readonly TopKillNotificationElement myKillNotification;
    bool isStarting;

    public TopKillsNotificationsController()
    {
        (Dock, PassesPointer) = (Dock.TopCentre, true);
        Children = [new TopKillNotificationElement { Dock = Dock.TopCentre, IsActive = false }.As(out myKillNotification)];
    }

    /// <summary>How far down the banner reaches.</summary>
    public float Tall => myKillNotification.IsActive ? myKillNotification.Size.Y * myKillNotification.Scale.Y : 0;

    public void AddKillNotification(NotificationInfoWithPriorityCombined notice)
    {
        if (notice.primaryMessage is Kind.BOMBACTIVATED or Kind.LAVA)
            _notifBuffer.ForceToTop(notice);
        else if (!_notifBuffer.CombineWithLast(notice))
            _notifBuffer.AddNewMessage(notice);
        if (isStarting || myKillNotification.IsActive)
            return;
        isStarting = true;
        Transform.After(startUp, () =>
        {
            isStarting = false;
            if (!myKillNotification.IsActive)
                OnFadeFinish();
        });
    }

    void OnFadeFinish()
    {
        myKillNotification.SetActive(false);
        if (!_notifBuffer.HasBufferedMessage)
            return;
        var notice = _notifBuffer.GetNextMessage();
        myKillNotification.SetContent(notice);
        if (notice.primaryMessage != Kind.KILL)
            Narrator.Instance.OrNull()?.playNoticeSound(notice.primaryMessage.ToString());
        Transform.After(EXPIRATION_TIME, () => myKillNotification.ScaleTo(0, FADE_TIME, Ease.Linear, OnFadeFinish));
    }
}
