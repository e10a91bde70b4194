using System.Numerics;

namespace Ruckus.Window;

/// <summary>Colours as 0xRRGGBB, the way shaders and vertices take them.</summary>
static class Paints
{
    public static Vector4 Of(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>As an amount of light, before the film curve.</summary>
    public static Vector4 Linear(uint rgb)
    {
        var colour = Of(rgb);
        return colour * colour * 0.8f;
    }

    /// <summary>Four bytes, red first.</summary>
    public static uint Packed(uint rgb, float alpha = 1) =>
        rgb >> 16 & 255 | rgb & 0xFF00 | (rgb & 255) << 16 | (uint)(Math.Clamp(alpha, 0, 1) * 255 + 0.5f) << 24;
}
