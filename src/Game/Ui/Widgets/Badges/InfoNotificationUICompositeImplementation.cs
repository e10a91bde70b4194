using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Colours the icon that it belongs to as well.</summary>
public sealed class InfoNotificationUICompositeImplementation : NotificationUICompositeImplementation
{
    // ---- set with the badge
    public Image? tintingIcon;
    public Animator? iconAnimatior;

    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        base.RefreshNotifs(refreshed);
        MarkIcon();
    }

    public override void ShowNotifs()
    {
        base.ShowNotifs();
        MarkIcon();
    }

    void MarkIcon()
    {
        if (tintingIcon != null)
            tintingIcon.Tint = HasNotifs ? greenTintColor : Colour.White;
        if (iconAnimatior == null)
            return;
        iconAnimatior.IsOn = true;
        iconAnimatior.Trigger(HasNotifs ? "active" : "inactive");
    }
}
