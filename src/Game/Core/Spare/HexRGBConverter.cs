using Ruckus.Engine;

namespace Ruckus.Game;

public static class HexRGBConverter
{
    const string alpha = "0123456789ABCDEF";

    public static string GetHex(int digit) => alpha[digit].ToString();

    /// <summary>-1 for what is no upper-case digit.</summary>
    public static int HexToInt(char digit) => alpha.IndexOf(digit);

    /// <summary>"FF7F00", without the opacity.</summary>
    public static string RGBToHex(Colour colour) => Byte(colour.R) + Byte(colour.G) + Byte(colour.B);

    static string Byte(float channel) => GetHex((int)(channel * 255) / 16) + GetHex((int)(channel * 255) % 16);
}
