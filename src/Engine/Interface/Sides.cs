using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Distances to the four sides. Written as one number, (across, up and down) or (left, top, right, bottom).</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Sides(float all) => new(all, all, all, all);
    public static implicit operator Sides((float Across, float Along) pair) => new(pair.Across, pair.Along, pair.Across, pair.Along);
    public static implicit operator Sides((float Left, float Top, float Right, float Bottom) all) => new(all.Left, all.Top, all.Right, all.Bottom);

    public float Width => Left + Right;
    public float Height => Top + Bottom;
    public Vector2 Total => new(Width, Height);
}
