using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

static class Ovals
{
    /// <param name="half">Half as wide and half as high as it is.</param>
    public static void Oval(this Brush brush, Vector2 middle, Vector2 half, Colour colour)
    {
        Span<Vector2> corners = stackalloc Vector2[40];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners.Length);
            corners[i] = middle + half * new Vector2(cos, sin);
        }
        brush.Polygon(corners, colour);
    }
}
