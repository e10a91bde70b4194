using Ruckus.Engine;

namespace Ruckus.Game;

public static class TextureUtility
{
    /// <summary>A picture of its own with the same pixels.</summary>
    public static Picture? TextureCopy(Picture? source) =>
        source is { Pixels: { } pixels } ? new Picture(source.Width, source.Height, [.. pixels]) { IsSharp = source.IsSharp } : null;
}
