using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The few colours that travel between processes by name.</summary>
public static class Palette
{
    public enum Colour { White, Black, Red, Green, Blue, Yellow, Magenta, MyTeam, EnemyTeam }

    public static Engine.Colour Create(Colour colour) => colour switch
    {
        Colour.Black => Engine.Colour.Black,
        Colour.Red => 0xFF3B30,
        Colour.Green => 0x7BD84B,
        Colour.Blue => 0x4BA3F0,
        Colour.Yellow => 0xFFEB04,
        Colour.Magenta => 0xFF5FD2,
        Colour.MyTeam => Theme.TeamBlue,
        Colour.EnemyTeam => Theme.TeamRed,
        _ => Engine.Colour.White,
    };
}
