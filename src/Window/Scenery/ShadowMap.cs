using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>How deep the sun's light reaches into the part of the scene that a camera looks at.</summary>
sealed class ShadowMap
{
    const float depth = 120;

    readonly uint buffer;

    public ShadowMap(int size)
    {
        Size = size;
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.EnableTexture(Texture);
        Gl.CompareDepth();
        Rlgl.DisableTexture();
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.FramebufferAttach(buffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public int Size { get; }
    public uint Texture { get; }

    /// <summary>From the world to the map, x and y from -1 to 1.</summary>
    public Matrix4x4 View { get; private set; }

    /// <summary>Points the map at a place, in whole pixels so that shadows don't crawl.</summary>
    public void Aim(Vector3 sun, Vector3 middle, float reach)
    {
        var toSun = Matrix4x4.CreateLookAtLeftHanded(sun, Vector3.Zero, Vector3.UnitZ);
        var spot = Vector3.Transform(middle, toSun);
        var pixel = 2 * reach / Size;
        spot = new(MathF.Round(spot.X / pixel) * pixel, MathF.Round(spot.Y / pixel) * pixel, spot.Z);
        View = toSun * Matrix4x4.CreateTranslation(-spot) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 2 / depth);
    }

    /// <summary>What follows is drawn into the map.</summary>
    public void Begin()
    {
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
    }

    public void End() => Rlgl.DisableFramebuffer();
}
