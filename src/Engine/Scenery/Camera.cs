using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// An eye on the scene, looking along its own +Z. Of several, each draws over the one before, in their order;
/// the last one that shows the sky is the main one. What lies below a camera runs with each drawn frame.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> running = [];

    float shaking;
    (Vector3 Eye, Quaternion Turned, Vector4 Lens) shown;
    Matrix4x4 view;

    /// <summary>All that are on, the first to draw first.</summary>
    public static IReadOnlyList<Camera> Running => running;

    public static Camera? Main => running.FindLast(camera => camera.HasSky) ?? running.LastOrDefault();

    /// <summary>Degrees from the lower to the upper edge of the window.</summary>
    public float FieldOfView { get; set; } = 40;
    public float Near { get; set; } = 0.5f;
    public float Far { get; set; } = 300;

    /// <summary>The layers it sees.</summary>
    public int Mask { get; set; } = Layers.All;

    /// <summary>Particles and beams.</summary>
    public bool SeesEffects { get; set; } = true;

    /// <summary>Whoever looks down from high above wants to see the ground.</summary>
    public bool SeesMist { get; set; } = true;

    /// <summary>Draws over all canvases and panes of a lower order.</summary>
    public int Order { get; init; } = int.MinValue;

    /// <summary>Fills the window with sky first; without it, the camera draws over what is there.</summary>
    public bool HasSky { get; set; } = true;

    /// <summary>Nobody aims in this picture: on a slow machine it should rather be pretty than quick.</summary>
    public bool IsCalm { get; init; }

    /// <summary>Where the one stands whom the picture is about: what hides the place fades.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Takes the colour out of the picture: 0 none, 1 all.</summary>
    public float Greyness { get; set; }

    /// <summary>Shakes the picture by so many units; it calms down within a second.</summary>
    public void Shake(float strength = 0.3f) => shaking = Math.Max(shaking, strength);

    protected internal override void Created() => Object.DrivesFrames = true;

    protected internal override void Enabled()
    {
        var at = running.FindIndex(other => other.Order > Order);
        running.Insert(at < 0 ? running.Count : at, this);
    }

    protected internal override void Disabled() => running.Remove(this);

    protected internal override void Frame() => shaking = shaking < 0.002f ? 0 : shaking * MathF.Exp(-6 * Clock.RealDelta);

    // ---- between the world and the window

    internal Vector3 Eye => shaking <= 0 ? Transform.Position :
        Transform.Position + Vector3.Transform(new Vector3(MathF.Sin((float)Clock.Real * 71),
            MathF.Sin((float)Clock.Real * 93 + 1), 0) * shaking, Transform.Rotation);

    /// <summary>From the world to the picture: x and y run from -1 to 1, depth from 0 to 1.</summary>
    internal Matrix4x4 View
    {
        get
        {
            // Each unit asks for it in each frame, and the camera moves once.
            var eye = Eye;
            var now = (eye, Transform.Rotation, new Vector4(FieldOfView, Canvas.Window.X / Canvas.Window.Y, Near, Far));
            if (shown == now)
                return view;
            shown = now;
            return view = Matrix4x4.CreateLookAtLeftHanded(eye, eye + Transform.Forward, Transform.Up)
                * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), Canvas.Window.X / Canvas.Window.Y, Near, Far);
        }
    }

    /// <summary>In pixels from the window's lower left corner. The depth is the distance ahead of the camera, below 0 for what lies behind it.</summary>
    public Vector2 ToScreen(Vector3 point, out float depth)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), View);
        depth = seen.W;
        return (new Vector2(seen.X, seen.Y) / MathF.Max(MathF.Abs(seen.W), 0.001f) + Vector2.One) / 2 * Canvas.Window;
    }

    public Vector2 ToScreen(Vector3 point) => ToScreen(point, out _);

    /// <summary>The same as shares of the window, from 0 to 1.</summary>
    public Vector2 ToShare(Vector3 point) => ToScreen(point) / Canvas.Window;

    /// <summary>From the eye through a pixel.</summary>
    public (Vector3 From, Vector3 Way) ScreenRay(Vector2 pixel)
    {
        var high = MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
        var share = pixel / Canvas.Window * 2 - Vector2.One;
        var way = new Vector3(share.X * high * Canvas.Window.X / Canvas.Window.Y, share.Y * high, 1);
        return (Transform.Position, Vector3.Normalize(Vector3.Transform(way, Transform.Rotation)));
    }

    /// <summary>The point behind a pixel that lies so far ahead of the camera.</summary>
    public Vector3 FromScreen(Vector2 pixel, float depth)
    {
        var (from, way) = ScreenRay(pixel);
        return from + way * (depth / Vector3.Dot(way, Transform.Forward));
    }
}
