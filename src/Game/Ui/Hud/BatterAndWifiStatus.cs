using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is left in the machine's battery, in percent, and how soon the lobby answers. A machine without a battery is never short of power.</summary>
public sealed class BatterAndWifiStatus : Row
{
    const int good = 199, bearable = 299;
    const float refreshes = 4.5f;

    readonly Waves wifiImage;
    readonly BatterySign batteryFill;
    readonly Label batteryPercent;
    double next;

    public BatterAndWifiStatus()
    {
        (Gap, Padding, Back) = (7, (11, 3), Theme.Pill);
        Children =
        [
            new Waves().As(out wifiImage), new BatterySign().As(out batteryFill),
            new Label { OwnAlign = Align.Centre, Style = Theme.Small with { Colour = Colour.White } }.As(out batteryPercent),
        ];
        EachFrame(Refresh);
    }

    [Page] static BatterAndWifiStatus Example() => new();

    public static Colour ColourOf(int milliseconds) => BatterySign.ColourOf(milliseconds <= good ? 1 : milliseconds <= bearable ? 0.5f : 0);

    void Refresh()
    {
        if (Clock.Real < next)
            return;
        next = Clock.Real + refreshes;
        if (PingLobbyUtil.Instance is { } lobby)
            wifiImage.Tint = ColourOf(lobby.PingAverageInMS);
        var level = Application.Battery();
        batteryFill.Show(level > 0 ? level : 1);
        batteryPercent.Text = $"{MathF.Round(batteryFill.Level * 100)}%";
    }

    /// <summary>Four bars, each higher than the one before.</summary>
    sealed class Waves : Element
    {
        const int bars = 4;
        const float wide = 3.5f, apart = 5;

        static readonly Surface bar = new() { Corner = 1 };

        public Waves() => (Size, OwnAlign, PassesPointer) = (new(bars * apart, 13), Align.Centre, true);

        protected override void Paint(Brush brush)
        {
            for (var at = 0; at < bars; at++)
                brush.Surface(new(Area.X + at * apart, Area.Y, wide, Area.Height * (at + 1) / bars), bar, Tint);
        }
    }
}
