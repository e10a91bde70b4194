using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lines that a test scene draws into the world, anew in each picture.</summary>
sealed class SceneLines : Component
{
    public const uint Red = 0xE03030, Yellow = 0xF0D020, Green = 0x30C040, Cyan = 0x30D0E0, Blue = 0x3060E0, Black = 0x101010;

    readonly List<Beam> beams = [];
    int used;

    /// <summary>Of the object that a test lies on; the first call makes them.</summary>
    public static SceneLines Of(Component test) => test.Get<SceneLines>() ?? test.Add<SceneLines>();

    public void Begin() => used = 0;

    public void Draw(Vector3 from, Vector3 to, uint colour)
    {
        if (used == beams.Count)
        {
            var line = new SceneObject("line");
            line.Transform.SetParent(Transform);
            beams.Add(line.Add(new Beam { Glows = false, Width = 0.08f }));
        }
        var beam = beams[used++];
        beam.Object.SetActive(true);
        beam.Colour = colour;
        beam.From = from;
        beam.To = to;
    }

    /// <summary>Lines of the picture before that aren't drawn any more go.</summary>
    public void End()
    {
        foreach (var beam in beams.Skip(used))
            beam.Object.SetActive(false);
    }

    public void Ring(Vector3 centre, float radius, Vector3 right, Vector3 up, uint colour)
    {
        const int parts = 24;
        Vector3 At(int part) => centre + (right * MathF.Cos(part * MathF.Tau / parts) + up * MathF.Sin(part * MathF.Tau / parts)) * radius;
        for (var part = 0; part < parts; part++)
            Draw(At(part), At(part + 1), colour);
    }
}
