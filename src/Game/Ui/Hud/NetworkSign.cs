using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Pictures a second and, in a room, how long an answer takes: green, orange or red.</summary>
public sealed class NetworkSign : Label
{
    const int good = 70, bearable = 100;

    double since;
    int pictures;

    public NetworkSign() => (Style, Overflow, PassesPointer, Alpha) = (Theme.Small with { Size = 11, Outline = 0.1f }, Overflow.Run, false, 0.8f);

    /// <summary>Once for each picture.</summary>
    public void Refresh()
    {
        pictures++;
        if (Clock.Real - since < 1)
            return;
        var fps = (int)Math.Round(pictures / (Clock.Real - since));
        (since, pictures) = (Clock.Real, 0);
        var ping = Network.IsConnected ? Network.Ping : -1;
        Text = ping < 0 ? $"{fps} fps" : $"{fps} fps  {ping} ms";
        Tint = ping < 0 ? Colour.White : ping < good ? 0xCDF050 : ping < bearable ? 0xF08C1E : 0xF00F32;
    }
}
