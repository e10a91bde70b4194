using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Says beside a slider how far it is.</summary>
public sealed class ScrollBarValue : Label
{
    readonly Slider _slider;

    public ScrollBarValue(Slider slider)
    {
        _slider = slider;
        Width = 56;
        Align = Align.End;
        Overflow = Overflow.Run;
        _slider.Changed += _ => OnValueChange();
        OnValueChange();
    }

    /// <summary>Cut, not rounded: only the end is 100 %.</summary>
    public void OnValueChange() => Text = string.Format(CultureInfo.InvariantCulture, "{0}%", (int)(_slider.Share * 100));
}
