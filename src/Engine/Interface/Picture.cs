using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A picture of pixels. A window draws its special kinds, such as portraits of figures, in ways of its own.</summary>
public class Picture : Sprite
{
    protected Picture(int width, int height) => (Width, Height) = (width, height);

    /// <param name="pixels">Red, green, blue and opacity of each pixel, the top line first.</param>
    public Picture(int width, int height, byte[] pixels) : this(width, height) => Pixels = pixels;

    public int Width { get; }
    public int Height { get; }
    public override Vector2 Size => new(Width, Height);
    public byte[]? Pixels { get; }

    /// <summary>Shows hard pixels when enlarged.</summary>
    public bool IsSharp { get; init; }

    /// <summary>Reads a PNG or JPEG file. Without a window there is nothing to see, and the picture is a blank.</summary>
    public static Func<byte[], Picture?> Read { get; set; } = _ => new Picture(1, 1, [0, 0, 0, 0]);
}
