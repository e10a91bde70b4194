using System.Numerics;

namespace Ruckus.Engine;

public enum Look { Solid, SeeThrough, Grey, Ice, Ghost }

/// <summary>Shows a <see cref="Shape"/> at its object's place. Data only: a window draws it, a room ignores it.</summary>
public sealed class Figure : Component
{
    /// <summary>All that can be seen now.</summary>
    internal static readonly List<Figure> Shown = [];

    Shape shape = null!;
    int place;

    public Shape Shape
    {
        get => shape;
        set
        {
            shape = value;
            Pose = new Matrix4x4[value.Joints.Length];
            Array.Fill(Pose, Matrix4x4.Identity);
        }
    }

    /// <summary>Where each joint has moved from its rest, relative to the figure; written by the animation.</summary>
    public Matrix4x4[] Pose { get; private set; } = [];

    public uint TeamColour { get; set; } = 0x3F8FD9;
    public uint Accent { get; set; } = 0xE9B44C;

    /// <summary>Multiplies the colours; the fourth value is the opacity.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;
    public Look Look { get; set; }

    /// <summary>Colour of the line around a selected unit; none for null.</summary>
    public uint? Outline { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>Never moves, so that it can be drawn as one with all others of its kind.</summary>
    public bool IsStill { get; set; }

    protected internal override void Enabled()
    {
        place = Shown.Count;
        Shown.Add(this);
    }

    protected internal override void Disabled()
    {
        Shown[place] = Shown[^1];
        Shown[place].place = place;
        Shown.RemoveAt(Shown.Count - 1);
    }
}
