using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How many seconds the ticking bomb has left, wherever the player is. The last ten throb.</summary>
public sealed class DetonationTimerUI : Row
{
    const int throbsFrom = 10;

    readonly Label _timer;
    int shown;

    public DetonationTimerUI()
    {
        Dock = Dock.TopCentre;
        Position = new(264, -64);
        Padding = (12, 6);
        Gap = 8;
        Back = Theme.Plate;
        PassesPointer = true;
        Children =
        [
            new Image(Pictures.Find("notice_bomb")) { Size = new(32) },
            new Label { Style = Theme.Heading with { Size = 26 }, Width = 40, Align = Align.Centre, OwnAlign = Align.Centre }.As(out _timer),
        ];
        SetActive(false);
    }

    public void Refresh()
    {
        var seconds = (int)MathF.Ceiling(MathF.Max(ArenaMap.GetActivator()?.Timer ?? 0, ArenaMap.GetActivator2()?.Timer ?? 0));
        if (seconds == shown)
            return;
        shown = seconds;
        SetActive(seconds > 0);
        _timer.Text = $"{seconds}";
        if (seconds is > 0 and <= throbsFrom)
            _timer.Animate(1, t => _timer.Scale = new(1 + 0.3f * MathF.Min(1, MathF.Min(6 * t, 2 * (1 - t)))), Ease.Linear);
    }
}
