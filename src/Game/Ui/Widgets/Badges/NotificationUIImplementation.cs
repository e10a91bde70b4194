using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A small number on the corner of something that has news: red if it is pressing, else green; hidden without any.</summary>
public class NotificationUIImplementation : Element, INotificationUI
{
    /// <summary>For the icon of what has news.</summary>
    public static readonly Colour greenTintColor = new(0, 1, 0);

    static readonly Surface greenNotif = NewsBadge.Face with { Fill = Tones.Ready.Lighter(0.2f), FillBelow = Tones.Ready.Darker(0.2f) };

    readonly Label notifText;

    public int priorityNotifsCount, lowPriorityNotifsCount;

    public NotificationUIImplementation()
    {
        Dock = Dock.TopRight;
        Position = new(8, 8);
        Height = 26;
        MinSize = new(26, 26);
        PassesPointer = true;
        IsFree = true;
        IsActive = false;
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

    /// <summary>What isn't pressing isn't told.</summary>
    public bool IsCalm
    {
        get;
        set
        {
            field = value;
            SetActive(IsTold);
        }
    }

    bool IsTold => HasPriorityNotifs || HasLowPriorityNotifs && !IsCalm;

    public virtual void ShowNotifs()
    {
        var (isNew, before) = (!IsActive, notifText.Text);
        SetActive(IsTold);
        (Back, notifText.Text) = (HasPriorityNotifs ? NewsBadge.Face : greenNotif, GetMessage);
        if (HasNotifs && (isNew || before != notifText.Text))
            this.PopIn();
    }

    public void HideNotifs() => SetActive(false);

    public virtual int NotifsCount => 1;
}
