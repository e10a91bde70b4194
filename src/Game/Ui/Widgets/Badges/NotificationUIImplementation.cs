using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A mark on the corner of something that has news: how much, on red if some of it is pressing, else on green; hidden without any.</summary>
public class NotificationUIImplementation : Element, INotificationUI
{
    /// <summary>For the icon of what has news.</summary>
    public static readonly Colour greenTintColor = new(0, 1, 0);

    const float tall = 26;

    readonly Label notifText;

    public int priorityNotifsCount, lowPriorityNotifsCount;

    public NotificationUIImplementation()
    {
        Dock = Dock.TopRight;
        Position = new(8, 8);
        PassesPointer = true;
        IsFree = true;
        IsActive = false;
        (Height, MinSize) = (tall, new(tall, tall));
        Children =
        [
            new Label
            {
                Dock = Dock.Centre, Margin = (7, 0), Style = Theme.Body with { Size = 15, Weight = Weight.Black },
            }.As(out notifText),
        ];
    }

    public virtual void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        HideNotifs();
        refreshed?.Invoke(this);
    }

    public int GetTotalNotifs => priorityNotifsCount + lowPriorityNotifsCount;
    public int GetPriorityNotifs => priorityNotifsCount;
    public int GetLowPriorityNotifs => lowPriorityNotifsCount;
    public bool HasPriorityNotifs => priorityNotifsCount > 0;
    public bool HasLowPriorityNotifs => lowPriorityNotifsCount > 0;
    public bool HasNotifs => HasPriorityNotifs || HasLowPriorityNotifs;
    public virtual string GetMessage => GetTotalNotifs.ToString(CultureInfo.InvariantCulture);

    /// <summary>Says nothing for now: others tell it already.</summary>
    public bool IsCalm
    {
        get;
        set
        {
            field = value;
            SetActive(IsTold);
        }
    }

    bool IsTold => HasNotifs && !IsCalm;

    public virtual void ShowNotifs()
    {
        var (isNew, before) = (!IsActive, notifText.Text);
        SetActive(IsTold);
        notifText.Text = GetMessage;
        Back = HasPriorityNotifs ? NewsBadge.Face : NewsBadge.Calm;
        if (HasNotifs && (isNew || before != notifText.Text))
            this.PopIn();
    }

    public void HideNotifs() => SetActive(false);

    public virtual int NotifsCount => 1;
}
