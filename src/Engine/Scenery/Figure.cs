using System.Numerics;

namespace Ruckus.Engine;

/// <summary>What a figure seems to be made of. Water and lava are for flat surfaces, which then flow.</summary>
public enum Look { Solid, SeeThrough, Grey, Ice, Ghost, Water, Lava }

/// <summary>Shows a <see cref="Shape"/> at its object's place. Data only: a window draws it, a room ignores it.</summary>
public sealed class Figure : Component
{
    static readonly List<Figure> shown = [];

    Shape? shape;
    Func<Shape>? maker;
    int place;

    /// <summary>All that are in play, in no order.</summary>
    internal static IReadOnlyList<Figure> Shown => shown;

    /// <summary>Grows whenever something that stands still comes or goes.</summary>
    internal static int StillChanges { get; private set; }

    public Shape Shape
    {
        get
        {
            if (shape is null && maker is not null)
                Shape = maker();
            return shape!;
        }
        set
        {
            shape = value;
            (Pose, LastPose) = (new Matrix4x4[value.Joints.Length], new Matrix4x4[value.Joints.Length]);
            Array.Fill(Pose, Matrix4x4.Identity);
            Array.Fill(LastPose, Matrix4x4.Identity);
        }
    }

    /// <summary>Makes the shape when somebody asks for it: where nothing is drawn, hardly anybody does.</summary>
    public Func<Shape> Maker
    {
        init
        {
            maker = value;
            if (Animation.IsSeen)
                Shape = value();
        }
    }

    /// <summary>Where each joint has moved from its rest, relative to the figure; written by the animation.</summary>
    public Matrix4x4[] Pose { get; private set; } = [];

    /// <summary>The pose before the present step.</summary>
    internal Matrix4x4[] LastPose { get; private set; } = [];

    public uint TeamColour { get; set; } = 0x3F8FD9;
    public uint Accent { get; set; } = 0xB4BDD0;

    /// <summary>Multiplies the colours; the fourth value is the opacity.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;
    public Look Look { get; set; }

    /// <summary>How far the two patterns of a surface that flows have run: its broad bands, and on water the fine lines that shine.</summary>
    public Vector2 Bands { get; set; }
    public Vector2 Shine { get; set; }

    /// <summary>Among what can be seen through, the highest comes last: a bubble after who stands in it.</summary>
    public int Queue { get; set; }

    /// <summary>Colour of the line around a selected unit; none for null.</summary>
    public uint? Outline { get; set; }

    /// <summary>Colour in which it shows through walls and towers; null leaves it hidden.</summary>
    public uint? Beacon { get; set; }

    /// <summary>Somebody whose face is known: he keeps it also in a crowd.</summary>
    public bool HasFace { get; set; }

    /// <summary>The figure's beacon shows through everybody else as well.</summary>
    public bool IsForemost { get; set; }

    /// <summary>Large enough to hide others; it fades, with all that hangs on the same object, before the camera's subject.</summary>
    public bool IsWall { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Spilt on the ground and seen through: signs and rings lie on it, not under it.</summary>
    public bool IsSpilt { get; set; }

    /// <summary>Never moves nor changes, so that it can be drawn as one with all others of its kind.</summary>
    public bool IsStill
    {
        get;
        set
        {
            field = value;
            StillChanges++;
        }
    }

    protected internal override void Enabled()
    {
        place = shown.Count;
        shown.Add(this);
        if (IsStill)
            StillChanges++;
    }

    protected internal override void Disabled()
    {
        shown[place] = shown[^1];
        shown[place].place = place;
        shown.RemoveAt(shown.Count - 1);
        if (IsStill)
            StillChanges++;
    }

    /// <summary>Where a ray meets what is seen of it, as it stands now, if nearer than <paramref name="distance"/>.</summary>
    public bool Meets(Vector3 from, Vector3 way, ref float distance)
    {
        const float stretched = 1.2f; // arms are raised, and heads turned
        // Distances along the ray are the same in the figure's own space.
        var start = Transform.ToLocal(from);
        var along = Transform.ToLocal(from + way) - start;
        if (Shape.Points.Length == 0 || Vector3.Cross(Shape.Ball.Middle - start, Vector3.Normalize(along)).Length() > Shape.Ball.Radius * stretched)
            return false;
        var isMet = false;
        for (var joint = 0; joint < Shape.Parts.Length; joint++)
        {
            var back = Matrix4x4.Identity;
            if (Pose.Length == 0 || Matrix4x4.Invert(Pose[joint], out back))
                isMet |= Shape.Parts[joint].Meets(Vector3.Transform(start, back), Vector3.TransformNormal(along, back), ref distance, out _);
        }
        return isMet;
    }

    internal static void Remember()
    {
        if (!Animation.IsSeen)
            return;
        foreach (var figure in shown)
            figure.Pose.CopyTo(figure.LastPose, 0);
    }
}
