namespace Ruckus.Game;

/// <summary>The few colours that travel between processes by name.</summary>
public static class Palette
{
    public enum Colour { White, Black, Red, Green, Blue, Yellow, Magenta, MyTeam, EnemyTeam }

    /// <summary>As the bars over heads were when a colour was first asked for.</summary>
    static readonly Engine.Colour myTeam = GameVars.teamAlly_HealthBarColor, enemyTeam = GameVars.teamEnemy_HealthBarColor;

    public static Engine.Colour Create(Colour colour) => colour switch
    {
        Colour.Black => Engine.Colour.Black,
        Colour.Red => 0xFF0000,
        Colour.Green => 0x00FF00,
        Colour.Blue => 0x0000FF,
        Colour.Yellow => 0xFFEB04,
        Colour.Magenta => 0xFF00FF,
        Colour.MyTeam => myTeam,
        Colour.EnemyTeam => enemyTeam,
        _ => Engine.Colour.White,
    };
}
