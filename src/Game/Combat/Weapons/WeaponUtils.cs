namespace Ruckus.Game;

public static class WeaponUtils
{
    /// <summary>Power-ups grow with the match: a level every three minutes or so.</summary>
    public static int GetLevelForPowerUp(int minute) => minute switch { < 0 => 0, <= 3 => 1, <= 6 => 2, <= 9 => 3, _ => 4 };
}
