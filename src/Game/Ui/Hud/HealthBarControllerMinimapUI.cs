using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The building that the own hero is hitting, for two seconds after each hit.</summary>
public sealed class HealthBarControllerMinimapUI : Element
{
    const float waitTime = 2, closes = 0.04f;

    readonly Label hpText;
    readonly Bar hpBarFill;
    readonly CentralTarget sight;
    ObjectActor? target;
    double lastHit;

    public HealthBarControllerMinimapUI()
    {
        (Size, PassesPointer) = (new(210, 24), true);
        Children =
        [
            new Bar { Dock = Dock.Fill, Colour = Theme.TeamRed }.As(out hpBarFill),
            new Label { Dock = Dock.Fill, Style = Theme.Number with { Size = 14 }, Align = Align.Centre }.As(out hpText),
            new CentralTarget { Dock = Dock.Left, Position = new(-4, 0) }.As(out sight),
        ];
        SetActive(false);
    }

    public void OnAttack(ObjectActor attacked)
    {
        if (!attacked.IsBuilding() && !attacked.IsBigBoss())
            return;
        if (target != attacked || !IsActive)
            sight.locking(circles: true, closes);
        (target, lastHit) = (attacked, Clock.Now);
        SetActive(true);
    }

    public void Refresh()
    {
        if (!IsActive)
            return;
        if (target == null || Clock.Now - lastHit > waitTime)
        {
            SetActive(false);
            return;
        }
        hpBarFill.Value = target.health / target.maxHealth;
        hpText.Text = $"{Localization.Number((int)target.health)} / {Localization.Number((int)target.maxHealth)}";
    }
}
