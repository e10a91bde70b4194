/*
 * Follows one weapon at a time through its two recharge events: one sets the number, the other
 * notes when a recharge began and how long it takes. PaintOver works out the bar from the clock on
 * each paint, so nothing has to count down. Follow may be called again at any time to switch
 * weapons or, with null, to hide the element.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The charges that an ability holds, and a bar that fills until the next one is back.</summary>
public sealed class RechargeAttackControllStrategy : Element
{
    const float height = 6, margin = 8, aboveLevels = 12;

    static readonly Surface bar = new() { Corner = 3 };

    readonly NumberLabel rechargeCount;
    Weapon? weapon;
    double startTime;
    float seconds;

    public RechargeAttackControllStrategy()
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Children =
        [
            new NumberLabel
            {
                Dock = Dock.TopRight, Position = new(-5, -1), Style = Theme.Number with { Size = 15 }, PassesPointer = true, Written = count => $"×{count}",
            }.As(out rechargeCount),
        ];
    }

    /// <summary>Shows the charges of this weapon; nothing for one without.</summary>
    public void Follow(Weapon? next)
    {
        // Unsubscribed first, or the former weapon would go on writing its charges here, and
        // following the same one twice would handle each event twice.
        if (weapon is { } old)
        {
            old.OnRechargeCountChangeEvent -= SetNumber;
            old.OnRechargeTimerStartEvent -= StartRecharge;
        }
        weapon = next is { HasRecharge: true } ? next : null;
        // Drops the former weapon's bar; none is drawn until the next timer event.
        seconds = 0;
        SetActive(weapon is not null);
        if (weapon is null)
            return;
        weapon.OnRechargeCountChangeEvent += SetNumber;
        weapon.OnRechargeTimerStartEvent += StartRecharge;
        SetNumber(weapon.GetRechargeCount);
    }

    void SetNumber(int count) => rechargeCount.Value = count;
    void StartRecharge(float seconds) => (startTime, this.seconds) = (Clock.Now, seconds);

    protected override void PaintOver(Brush brush)
    {
        // 2 seconds into a recharge of 8 give 0.25, a quarter of the width. Zero seconds count as
        // full, which avoids the division and draws nothing.
        var share = seconds > 0 ? (float)(Clock.Now - startTime) / seconds : 1;
        if (share >= 1)
            return;
        var area = Area;
        var width = area.Width - 2 * margin;
        brush.Surface(new(area.X + margin, area.Y + aboveLevels, width, height), bar, Theme.Ground.With(0.8f));
        brush.Surface(new(area.X + margin, area.Y + aboveLevels, width * share, height), bar, Theme.TeamBlue.Lighter(0.2f));
    }
}
