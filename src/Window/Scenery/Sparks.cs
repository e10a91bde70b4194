using System.Numerics;
using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Makes particles fly, and draws them and all beams in one go.</summary>
sealed partial class Sparks
{
    const int most = 6000;

    struct Spark
    {
        public Particles Of;
        public Vector3 At, Way;
        public float Age, Life, Size, Angle, Spin;
    }

    readonly List<Spark> sparks = [];
    readonly Random random = new(7); // what only the eye sees must not change the course of a match

    public int Count => sparks.Count;

    /// <summary>Lets so much time pass.</summary>
    public void Move(float seconds)
    {
        foreach (var source in Particles.Shown)
            Emit(source, seconds);
        var all = CollectionsMarshal.AsSpan(sparks);
        var kept = 0;
        foreach (ref var spark in all)
        {
            spark.Age += seconds;
            if (spark.Age >= spark.Life)
                continue;
            spark.Way.Y -= spark.Of.Gravity * seconds;
            spark.Way *= MathF.Max(0, 1 - spark.Of.Drag * seconds);
            spark.At += spark.Way * seconds;
            spark.Angle += spark.Spin * seconds;
            all[kept++] = spark;
        }
        sparks.RemoveRange(kept, sparks.Count - kept);
    }

    void Emit(Particles source, float seconds)
    {
        var place = Smooth.PositionOf(source.Transform);
        var isFresh = source.Drawn.Starts != source.Starts;
        var moved = isFresh ? 0 : Vector3.Distance(place, source.Drawn.Place);
        var due = isFresh && float.IsFinite(source.Age) ? source.Burst : 0;
        var owed = isFresh ? 0 : source.Drawn.Owed;
        if (source.IsPlaying)
            owed += source.Rate * seconds + source.RateByWay * moved;
        else if (!source.IsEmitting)
            due = 0;
        due += (int)owed;
        for (var i = 0; i < due && sparks.Count < most; i++)
            sparks.Add(Make(source, Vector3.Lerp(source.Drawn.Place, place, isFresh ? 1 : (i + 1f) / due)));
        source.Drawn = (source.Starts, owed - (int)owed, place);
    }

    Spark Make(Particles source, Vector3 place)
    {
        var (turned, scale) = (source.Transform.Rotation, source.Transform.Scale.X);
        var start = Anywhere();
        if (source.FromRing)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            start = new(sin, 0, cos);
        }
        start = Vector3.Transform(start * source.Room, turned) * scale;
        var outward = start.LengthSquared() > 1e-6f ? Vector3.Normalize(start) : Anywhere();
        return new()
        {
            Of = source, At = source.IsAttached ? start : place + start,
            Way = (Vector3.Transform(source.Way, turned) + outward * source.Outward + Anywhere() * source.Strays) * scale,
            Life = source.Life * Around(1), Size = source.Size * scale * Around(1),
            Angle = source.Spin == 0 ? 0 : random.NextSingle() * MathF.Tau, Spin = float.DegreesToRadians(source.Spin) * (random.Next(2) * 2 - 1),
        };
    }

    float Around(float middle) => middle * (0.7f + 0.6f * random.NextSingle());

    /// <summary>A point in a ball of radius 1.</summary>
    Vector3 Anywhere()
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
