/*
 * Simulates particles on the processor and draws them, with beams, as quads facing the eye. Move
 * adds new sparks from each shown source, then ages and moves them and removes those whose life is
 * over. Draw goes over the list twice, first for plain sparks, then for glowing ones and beams,
 * whose light is added up. Both rounds fill the same corners array and the same buffer, so each
 * must be drawn before the next begins.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Makes particles fly and beams shine.</summary>
sealed unsafe class Sparks
{
    /// <summary>
    /// Limits living sparks as well as quads in a round. Four corners each make 16384, which fits
    /// the 16-bit corner numbers.
    /// </summary>
    const int most = 4096;

    /// <summary>
    /// Offsets 12 and 20 in the constructor follow from this order of three floats, two floats and
    /// a packed colour.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector3 At, Vector2 In, uint Colour);

    struct Spark
    {
        public Particles Of;
        public Vector3 At, Way;
        public float Age, Life;
    }

    readonly List<Spark> sparks = [];
    /// <summary>
    /// For each source the Begun last seen, and the part of a particle still owed from earlier
    /// pictures.
    /// </summary>
    readonly Dictionary<Particles, (int begun, float owed)> sources = [];
    readonly Corner[] corners = new Corner[most * 4];
    readonly Random random = new(7);
    readonly Program program = new(SceneShaders.SparkVertex, SceneShaders.SparkFragment);
    readonly uint array, buffer;

    public Sparks()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Corner), true);
        Rlgl.SetVertexAttribute(0, 3, 0x1406, false, sizeof(Corner), 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(1, 2, 0x1406, false, sizeof(Corner), 12);
        Rlgl.EnableVertexAttribute(1);
        Rlgl.SetVertexAttribute(2, 4, 0x1401, true, sizeof(Corner), 20);
        Rlgl.EnableVertexAttribute(2);
        var order = new ushort[most * 6];
        // Two triangles for each quad, sharing the diagonal: quad 1 gets 4, 5, 6 and 4, 6, 7. This
        // never changes, so it is uploaded once.
        for (var i = 0; i < most; i++)
            (order[i * 6], order[i * 6 + 1], order[i * 6 + 2], order[i * 6 + 3], order[i * 6 + 4], order[i * 6 + 5]) =
                ((ushort)(i * 4), (ushort)(i * 4 + 1), (ushort)(i * 4 + 2), (ushort)(i * 4), (ushort)(i * 4 + 2), (ushort)(i * 4 + 3));
        fixed (ushort* data = order)
            Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public void Move(float seconds)
    {
        foreach (var source in Particles.Shown)
        {
            var (begun, owed) = sources.GetValueOrDefault(source);
            // The burst comes once for each change of Begun.
            var due = begun != source.Begun ? source.Burst : 0;
            // Carrying the fraction keeps slow sources going: 24 a second at 60 pictures owes 0.4
            // each time, so the third picture reaches 1.2, sends one spark and keeps 0.2.
            owed += source.Rate * seconds;
            due += (int)owed;
            // Whole particles count as paid even when the list is full, so they don't pile up and
            // burst out later.
            sources[source] = (source.Begun, owed - (int)owed);
            for (; due > 0 && sparks.Count < most; due--)
                sparks.Add(new()
                {
                    Of = source, At = source.Transform.Position + Anywhere() * source.Radius * source.Transform.Scale.X,
                    Way = Vector3.Transform(source.Way, source.Transform.Rotation) + Anywhere() * source.Strays, Life = source.Life * (0.7f + 0.6f * random.NextSingle()),
                });
        }
        // Survivors move to the front: if the second of three dies, the third takes its slot and
        // kept ends at 2. Writing through the span matters, because setting a list item by index
        // would make the running foreach throw.
        var kept = 0;
        foreach (var one in sparks)
        {
            var spark = one;
            spark.Age += seconds;
            spark.Way.Y -= spark.Of.Falls * seconds;
            spark.At += spark.Way * seconds;
            if (spark.Age < spark.Life)
                CollectionsMarshal.AsSpan(sparks)[kept++] = spark;
        }
        sparks.RemoveRange(kept, sparks.Count - kept);
        // Sources are cleared out only once there are many. ToArray finishes the walk over the
        // keys before any is removed.
        if (sources.Count > 256)
            foreach (var source in sources.Keys.Where(source => source.IsDestroyed).ToArray())
                sources.Remove(source);
    }

    /// <summary>
    /// Right and up must be the camera's, as they span the quads. Depth is still tested but not
    /// written, so that sparks don't cut holes into each other.
    /// </summary>
    public void Draw(ReadOnlySpan<Vector4> view, Vector3 right, Vector3 up, Vector3 eye)
    {
        program.Use();
        program.SetAll("view", view);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Draw(glows: false, right, up, eye);
        Draw(glows: true, right, up, eye);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableDepthMask();
    }

    void Draw(bool glows, Vector3 right, Vector3 up, Vector3 eye)
    {
        var count = 0;
        foreach (var spark in sparks)
        {
            if (spark.Of.Glows != glows || count == most)
                continue;
            // Runs from 0 to just under 1, as Move has removed whatever reached its Life.
            var t = spark.Age / spark.Life;
            var size = spark.Of.Size * (1 + (spark.Of.Grows - 1) * t);
            // Full opacity for three quarters of the life, then a straight fade: at t = 0.9 the
            // factor is 0.4.
            Quad(count++, spark.At, right * size, up * size, Mix(spark.Of.Colour, spark.Of.ColourAtEnd, t), spark.Of.Opacity * MathF.Min(1, 4 * (1 - t)));
        }
        if (glows)
            foreach (var beam in Beam.Shown)
                if (count < most)
                {
                    var way = beam.To - beam.From;
                    // At right angles to both the beam and the line to the eye, so the flat quad
                    // turns its broad side to the viewer.
                    var across = Vector3.Normalize(Vector3.Cross(way, eye - beam.From)) * beam.Width * 2;
                    Quad(count++, (beam.From + beam.To) / 2, across, way * 0.5f, beam.Colour, beam.Opacity, isLong: true);
                }
        if (count == 0)
            return;
        Rlgl.SetBlendMode(glows ? BlendMode.Additive : BlendMode.Alpha);
        Rlgl.EnableVertexArray(array);
        fixed (Corner* data = corners)
            Rlgl.UpdateVertexBuffer(buffer, data, count * 4 * sizeof(Corner), 0);
        Rlgl.DrawVertexArrayElements(0, count * 6, null);
    }

    void Quad(int index, Vector3 at, Vector3 right, Vector3 up, uint colour, float opacity, bool isLong = false)
    {
        // A beam has 0 along its whole length here, so the spark shader fades it only towards its
        // sides and not at its ends.
        var end = isLong ? 0 : 1;
        var packed = colour >> 16 & 255 | colour & 0xFF00 | (colour & 255) << 16 | (uint)(Math.Clamp(opacity, 0, 1) * 255) << 24;
        corners[index * 4] = new(at - right - up, new(-1, -end), packed);
        corners[index * 4 + 1] = new(at + right - up, new(1, -end), packed);
        corners[index * 4 + 2] = new(at + right + up, new(1, end), packed);
        corners[index * 4 + 3] = new(at - right + up, new(-1, end), packed);
    }

    static uint Mix(uint from, uint to, float share)
    {
        // Taken as int because an unsigned difference would wrap when a channel gets darker: 200
        // to 100 at 0.25 gives 175.
        uint Channel(int shift) => (uint)((from >> shift & 255) + ((int)(to >> shift & 255) - (int)(from >> shift & 255)) * share) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    Vector3 Anywhere() => new(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
}
