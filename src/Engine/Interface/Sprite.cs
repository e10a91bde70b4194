using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Something an <see cref="Image"/> can show. Once released it counts as missing.</summary>
public abstract class Sprite : EngineObject
{
    /// <summary>Natural size in units.</summary>
    public abstract Vector2 Size { get; }

    public void Release() => IsDestroyed = true;
}

/// <summary>A picture of pixels. Windows draw special kinds (portraits, cameras) in their own way.</summary>
public class Picture : Sprite
{
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    public override Vector2 Size => new(Width, Height);

    /// <summary>Red, green, blue and opacity of each pixel, the top line first.</summary>
    public byte[]? Pixels { get; private init; }

    /// <summary>A PNG or JPEG file that the window reads.</summary>
    public byte[]? File { get; private init; }

    public static Picture Of(int width, int height, byte[] pixels) => new() { Width = width, Height = height, Pixels = pixels };
    public static Picture Read(byte[] file) => throw new NotImplementedException();
}
