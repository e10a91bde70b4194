namespace Ruckus.Engine;

/// <summary>A picture of a model, as if photographed on a coloured card. A window takes it when it is first shown, and keeps it.</summary>
public sealed class Portrait(Func<Shape> shape, int width = 256, int height = 256) : Picture(width, height)
{
    public Shape Shape => field ??= IsAlone ? Part(shape()) : shape();

    /// <summary>The card behind the model; null leaves it clear.</summary>
    public uint? Card { get; init; }

    /// <summary>How far the model turns away from the eye, how high the eye is above it, and how far the picture leans; in degrees.</summary>
    public float Heading { get; init; } = 20;
    public float Pitch { get; init; } = 8;
    public float Roll { get; init; }

    /// <summary>Greater than 1 comes nearer.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>Only what is fixed to these joints has to fit in; none for all.</summary>
    public string[] Joints { get; init; } = [];

    /// <summary>Shows nothing but what is fixed to those joints.</summary>
    public bool IsAlone { get; init; }

    /// <summary>More room below, as a share of what has to fit in: for the shoulders under a head.</summary>
    public float Below { get; init; }

    /// <summary>The moment of a clip that it is caught in.</summary>
    public Clip? Clip { get; init; }
    public float At { get; init; }

    /// <summary>So much of the world's height is in the picture, whatever the model's size: for those who stand side by side.</summary>
    public float? Sees { get; init; }

    public uint TeamColour { get; init; } = 0x3F8FD9;
    public uint Accent { get; init; } = 0xB4BDD0;

    Shape Part(Shape whole)
    {
        var bones = Array.ConvertAll(Joints, whole.JointOf);
        return new()
        {
            Name = whole.Name, Points = whole.Points, Normals = whole.Normals, Colours = whole.Colours, Bones = whole.Bones, Joints = whole.Joints,
            Corners = [.. whole.Corners.Chunk(3).Where(triangle => bones.Contains(whole.Bones[triangle[0]])).SelectMany(triangle => triangle)],
        };
    }
}
