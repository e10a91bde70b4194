using System.Numerics;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>
/// How far the sun's light reaches, for the part of the ground that a camera sees. What stands still is drawn into a layer
/// of its own, which serves until the map moves on; what moves comes on top of it in each picture.
/// </summary>
sealed class ShadowMap
{
    readonly float depth, step;
    readonly uint stillTexture, stillBuffer, buffer;
    Vector3 sun;
    Vector2 middle, half;

    /// <param name="depth">So far apart may things be along the sun's way.</param>
    /// <param name="step">The map follows the camera in steps of this size.</param>
    public ShadowMap(int size, bool isSoft, float depth = 120, float step = 6)
    {
        (Size, IsSoft, this.depth, this.step) = (size, isSoft, depth, step);
        (stillTexture, stillBuffer) = Layer(size);
        (Texture, buffer) = Layer(size);
    }

    public int Size { get; }
    public bool IsSoft { get; }
    public uint Texture { get; }

    /// <summary>From the world to the map, x and y from -1 to 1.</summary>
    public Matrix4x4 View { get; private set; }

    /// <summary>Size of a pixel on the ground.</summary>
    public float Pixel => 2 * MathF.Max(half.X, half.Y) / Size;

    /// <summary>Makes the map cover some points of the ground. True when it has moved, so that everything must be drawn anew.</summary>
    public bool Cover(ReadOnlySpan<Vector3> ground, Vector3 sun)
    {
        var toSun = Matrix4x4.CreateLookAtLeftHanded(sun, Vector3.Zero, Vector3.UnitZ);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in ground)
        {
            var spot = Vector3.Transform(point, toSun);
            (low, high) = (Vector2.Min(low, new(spot.X, spot.Y)), Vector2.Max(high, new(spot.X, spot.Y)));
        }
        // In wide steps, so that the map stays where it is most of the time.
        var (newMiddle, newHalf) = (Stepped((low + high) / 2), Stepped((high - low) / 2) + new Vector2(step));
        if ((newMiddle, newHalf, sun) == (middle, half, this.sun))
            return false;
        (middle, half, this.sun) = (newMiddle, newHalf, sun);
        var centre = Vector3.Transform((ground[0] + ground[^1]) / 2, toSun).Z;
        View = toSun * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, -centre) * Matrix4x4.CreateScale(1 / half.X, 1 / half.Y, 2 / depth);
        return true;

        Vector2 Stepped(Vector2 size) => new(MathF.Round(size.X / step) * step, MathF.Round(size.Y / step) * step);
    }

    /// <summary>What follows stands still.</summary>
    public void BeginStill() => Begin(stillBuffer, clears: true);

    /// <summary>What follows moves, and is gone in the next picture.</summary>
    public void BeginMoving()
    {
        Gl.CopyDepth(stillBuffer, buffer, Size);
        Begin(buffer, clears: false);
    }

    public void End()
    {
        Gl.Offset(0, 0);
        Rlgl.DisableFramebuffer();
    }

    void Begin(uint buffer, bool clears)
    {
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        if (clears)
            Rlgl.ClearScreenBuffers();
        Gl.Offset(2, 2);
    }

    public void Release()
    {
        Rlgl.UnloadFramebuffer(stillBuffer); // and its texture with it
        Rlgl.UnloadFramebuffer(buffer);
    }

    static (uint Texture, uint Buffer) Layer(int size)
    {
        var texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.EnableTexture(texture);
        Gl.CompareDepth();
        Rlgl.DisableTexture();
        var buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.FramebufferAttach(buffer, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
        return (texture, buffer);
    }
}
