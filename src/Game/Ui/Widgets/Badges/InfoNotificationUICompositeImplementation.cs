using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Colours the icon that it belongs to as well, and counts again whenever it is shown.</summary>
public sealed class InfoNotificationUICompositeImplementation : NotificationUICompositeImplementation
{
    // ---- set with the badge
    public Image? tintingIcon;
    public Animator? iconAnimatior;

    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        base.RefreshNotifs(refreshed);
        if (tintingIcon != null)
            tintingIcon.Tint = HasNotifs ? greenTintColor : Colour.White;
        if (iconAnimatior == null)
            return;
        iconAnimatior.IsOn = true;
        iconAnimatior.Trigger(HasNotifs ? "active" : "inactive");
    }

    public override void ShowNotifs()
    {
        Sum(_ => { });
        base.ShowNotifs();
    }
}
