using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes a picture of its own for its image, and paints it red.</summary>
public sealed class TextDrawTest : ElementComponent
{
    const int side = 1024;

    protected override void Created()
    {
        Log.Info("Draw texture!");
        var pixels = new byte[side * side * 4];
        for (var at = 0; at < pixels.Length; at += 4)
            pixels[at] = pixels[at + 3] = byte.MaxValue;
        ((Image)Object).Sprite = new Picture(side, side, pixels);
    }
}
