using System.Numerics;

namespace Ruckus.Engine;

/// <summary>An eye on the scene. The one switched on last shows in the window.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> inUse = [];

    /// <summary>Up and down, in degrees.</summary>
    public float FieldOfView { get; set; } = 40;
    public float Near { get; set; } = 0.5f;
    public float Far { get; set; } = 400;

    /// <summary>How hard the picture shakes now, in units; it calms down by itself.</summary>
    public float Shake { get; set; }

    public static Camera? Main => inUse.Count > 0 ? inUse[^1] : null;

    protected internal override void Enabled() => inUse.Add(this);
    protected internal override void Disabled() => inUse.Remove(this);

    public Matrix4x4 View => Matrix4x4.CreateLookAtLeftHanded(Transform.Position, Transform.Position + Transform.Forward, Transform.Up);
    public Matrix4x4 Projection(float aspect) => Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), aspect, Near, Far);

    Matrix4x4 ViewProjection => View * Projection(Canvas.Window.X / Canvas.Window.Y);

    /// <summary>In pixels from the window's lower left corner. What lies behind the camera is far outside.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var seen = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        return seen.W <= 0.001f ? new(-10000) : (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * Canvas.Window;
    }

    /// <summary>The ray from the eye through a pixel.</summary>
    public (Vector3 from, Vector3 way) ScreenRay(Vector2 pixel)
    {
        Matrix4x4.Invert(ViewProjection, out var back);
        var at = pixel / Canvas.Window * 2 - Vector2.One;
        var far = Vector4.Transform(new Vector4(at, 1, 1), back);
        return (Transform.Position, Vector3.Normalize(new Vector3(far.X, far.Y, far.Z) / far.W - Transform.Position));
    }

    /// <summary>The point of the world behind a pixel, so far from the eye.</summary>
    public Vector3 FromScreen(Vector2 pixel, float depth)
    {
        var (from, way) = ScreenRay(pixel);
        return from + way * depth;
    }
}
