using System.Numerics;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>
/// How far the sun's light reaches, for the part of the ground that a camera sees. What stands still is drawn into a layer
/// of its own, which serves until the map moves on; what moves comes on top of it in each picture. The next layer may take
/// several pictures to draw, as long as the present one still covers what is seen.
/// </summary>
sealed class ShadowMap
{
    readonly record struct Extent(Vector2 Middle, Vector2 Half, Vector3 Sun, Matrix4x4 View);

    readonly float depth, step;
    readonly uint buffer;
    uint still, coming; // buffers
    Extent shown, next;

    /// <param name="depth">So far apart may things be along the sun's way.</param>
    /// <param name="step">The map follows the camera in steps of this size.</param>
    public ShadowMap(int size, bool isSoft, float depth = 120, float step = 6)
    {
        Size = size;
        IsSoft = isSoft;
        this.depth = depth;
        this.step = step;
        (still, coming) = (Layer(size).Buffer, Layer(size).Buffer);
        (Texture, buffer) = Layer(size);
    }

    public int Size { get; }
    public bool IsSoft { get; }
    public float Step => step;
    public uint Texture { get; }

    /// <summary>From the world to the map, x and y from -1 to 1.</summary>
    public Matrix4x4 View => shown.View;
    public Matrix4x4 NextView => next.View;

    /// <summary>Size of a pixel on the ground.</summary>
    public float Pixel => 2 * MathF.Max(shown.Half.X, shown.Half.Y) / Size;

    /// <summary>The map doesn't cover what is seen; the next one is needed at once.</summary>
    public bool IsLate { get; private set; }

    /// <summary>Makes the map cover some points of the ground. True when it must move on, so that a new layer has to be drawn.</summary>
    public bool Cover(ReadOnlySpan<Vector3> ground, Vector3 sun)
    {
        var toSun = Matrix4x4.CreateLookAtLeftHanded(sun, Vector3.Zero, Vector3.UnitZ);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in ground)
        {
            var spot = Vector3.Transform(point, toSun);
            (low, high) = (Vector2.Min(low, new(spot.X, spot.Y)), Vector2.Max(high, new(spot.X, spot.Y)));
        }
        IsLate = sun != shown.Sun || Vector2.Max(low, shown.Middle - shown.Half) != low || Vector2.Min(high, shown.Middle + shown.Half) != high;
        // In wide steps, so that the map stays where it is most of the time.
        var (middle, half) = (Stepped((low + high) / 2), Stepped((high - low) / 2) + new Vector2(step));
        if ((middle, half, sun) == (next.Middle, next.Half, next.Sun))
            return false;
        var centre = Vector3.Transform((ground[0] + ground[^1]) / 2, toSun).Z;
        next = new(middle, half, sun,
            toSun * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, -centre) * Matrix4x4.CreateScale(1 / half.X, 1 / half.Y, 2 / depth));
        return true;

        Vector2 Stepped(Vector2 size) => new(MathF.Round(size.X / step) * step, MathF.Round(size.Y / step) * step);
    }

    /// <summary>What follows stands still, and is seen once the map has moved on.</summary>
    public void BeginStill(bool goesOn = false) => Begin(coming, clears: !goesOn);

    public void MoveOn() => (still, coming, shown, IsLate) = (coming, still, next, false);

    /// <summary>What follows moves, and is gone in the next picture.</summary>
    public void BeginMoving()
    {
        Gl.CopyDepth(still, buffer, Size);
        Begin(buffer, clears: false);
    }

    public void End()
    {
        Rlgl.SetCullFace(0);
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
        Show(isLit: false);
    }

    /// <summary>
    /// Which side of things is drawn, and how far it stands off. The one in the dark goes first: rough outlines of the other would lay
    /// stripes of shade on walls in the sun. That one is sunk until it touches none, and keeps the light from the floor of walls that have faded.
    /// </summary>
    public Vector4 Show(bool isLit)
    {
        const float sunk = 1.5f;
        Rlgl.SetCullFace(isLit ? 0 : 1);
        return new(0, isLit ? sunk * 2 / depth : 0, 0, 0);
    }

    public void Release()
    {
        Rlgl.UnloadFramebuffer(still); // and its texture with it
        Rlgl.UnloadFramebuffer(coming);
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
