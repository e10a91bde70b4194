using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How long news takes from the room, green, orange or red by the whole way there and back; and pictures a second.</summary>
public sealed class NetworkSign : Label
{
    const int good = 70, bearable = 100;

    double since;
    int pictures;

    public NetworkSign() => (Style, Overflow, Padding, Back) =
        (Theme.Small with { Size = 14, Weight = Weight.Black }, Overflow.Run, (7, 1), new() { Fill = Theme.Ground.With(0.72f), Corner = 8 });

    /// <summary>Once for each picture.</summary>
    public void Refresh()
    {
        pictures++;
        if (Clock.Real - since < 1)
            return;
        var fps = (int)Math.Round(pictures / (Clock.Real - since));
        (since, pictures) = (Clock.Real, 0);
        var ping = Network.IsConnected ? Network.Ping : -1;
        Text = ping < 0 ? $"{fps}\u00A0fps" : $"{ping / 2}\u00A0ms, {fps}\u00A0fps";
        Tint = ping < 0 ? Colour.White : ping < good ? 0xCDF050 : ping < bearable ? 0xFFA53C : 0xFF6A6A;
    }
}
