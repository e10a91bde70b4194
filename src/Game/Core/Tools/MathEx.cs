namespace Ruckus.Game;

public static class MathEx
{
    /// <summary>From one range to another, without limits.</summary>
    public static float MapValue(float x, float in_min, float in_max, float out_min, float out_max) =>
        (x - in_min) * (out_max - out_min) / (in_max - in_min) + out_min;

    /// <summary>A remainder that is never negative. Without a modulus the number stays.</summary>
    public static int Mod(int x, int mod) => mod == 0 ? x : (x % mod + mod) % mod;
}
