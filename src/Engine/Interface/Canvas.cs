using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The root of interface elements: covers the window. What lies below runs with each drawn frame.</summary>
public class Canvas : Pane
{
    static Vector2 window = new(1280, 720);

    Vector2 reference = new(1280, 720);
    float? fixedScale;

    public Canvas(string name = "Canvas") : base(name, rooted: true)
    {
        DrivesFrames = true;
        Order = 0;
    }

    /// <summary>Size of the window in pixels. Whoever owns the window sets it.</summary>
    public static Vector2 Window
    {
        get => window;
        set
        {
            if (window == value)
                return;
            window = value;
            foreach (var root in World.Roots)
                (root as Canvas)?.Relayout();
            Resized?.Invoke();
        }
    }

    /// <summary>The window has another size, and reading any element's place gives the new one.</summary>
    public static event Action? Resized;

    /// <summary>So many units always fit into the window; the scale factor follows from it.</summary>
    public Vector2 Reference { get => reference; set { reference = value; Relayout(); } }

    /// <summary>Keeps the scale factor whatever size the window has; null lets it follow again.</summary>
    public float? FixedScale { get => fixedScale; set { fixedScale = value; Relayout(); } }

    /// <summary>Pixels for one unit.</summary>
    public float ScaleFactor => fixedScale ?? Math.Max(0.01f, Math.Min(window.X / reference.X, window.Y / reference.Y));

    /// <summary>Distance of the eye in pixels, for elements turned out of the plane; 0 draws them flat.</summary>
    public float EyeDistance { get; set; }

    /// <summary>Nothing of the scene can be seen behind it, so nobody has to draw that. Cameras stay on.</summary>
    public bool HidesScene { get; set; }

    /// <summary>Some canvas does so now.</summary>
    public static bool IsSceneHidden => Stage.Panes().Exists(pane => pane is Canvas { HidesScene: true });

    private protected override void ArrangeAsRoot()
    {
        Transform.LocalScale = new(ScaleFactor);
        PlaceAt(window / 2, window / ScaleFactor);
    }

    /// <summary>Where the line from the eye through a pixel meets an element's plane, in the element's units.</summary>
    internal Vector2 Reach(Vector2 pixels, Matrix4x4 world)
    {
        var eye = new Vector3(window / 2, -EyeDistance);
        var way = new Vector3(pixels, 0) - eye;
        Vector3 across = new(world.M11, world.M12, world.M13), up = new(world.M21, world.M22, world.M23);
        var normal = Vector3.Cross(across, up);
        var steep = Vector3.Dot(normal, way);
        if (steep == 0)
            return new(float.PositiveInfinity);
        var at = eye + way * (Vector3.Dot(normal, world.Translation - eye) / steep) - world.Translation;
        return new(Vector3.Dot(at, across) / across.LengthSquared(), Vector3.Dot(at, up) / up.LengthSquared());
    }

    internal Vector2 Project(Vector3 point)
    {
        var middle = window / 2;
        return middle + (new Vector2(point.X, point.Y) - middle) * (EyeDistance / Math.Max(1, EyeDistance + point.Z));
    }
}
