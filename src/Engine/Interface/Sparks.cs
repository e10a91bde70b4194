using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Small things that fly out of an element: glitter on a card, confetti over a reward.</summary>
public class Sparks : Element
{
    struct Spark
    {
        public Vector2 At, Way;
        public float Age, Life, Size, Turn, Spin;
        public Colour Colour;
    }

    readonly List<Spark> sparks = [];
    float due;
    uint chance = 0x9E3779B9;

    public Sparks()
    {
        PassesPointer = true;
        EachFrame(() => Run(Clock.RealDelta));
    }

    /// <summary>What flies; dots of light without it.</summary>
    public Sprite? Sprite { get; set; }
    public IReadOnlyList<Colour> Colours { get; set; } = [Theme.Gold, Colour.White];

    /// <summary>How many come in a second while it is on. Those on their way fly on when it is switched off.</summary>
    public float Rate { get; set; } = 12;
    public bool IsOn { get; set; } = true;

    /// <summary>Units a second, away from the middle.</summary>
    public float Speed { get; set; } = 30;

    /// <summary>Units a second gained upward in each second; below 0 they fall.</summary>
    public float Lift { get; set; }
    public float Life { get; set; } = 0.9f;
    public float SparkSize { get; set; } = 10;

    /// <summary>Many at once.</summary>
    public void Burst(int count)
    {
        for (var i = 0; i < count; i++)
            Start();
    }

    void Start()
    {
        var area = Area;
        var at = area.Min + new Vector2(Next(), Next()) * area.Size;
        var (sin, cos) = MathF.SinCos(Next() * MathF.Tau);
        var way = Vector2.Normalize(at - area.Centre + new Vector2(cos, sin) * 4);
        sparks.Add(new()
        {
            At = at, Way = way * Speed * (0.5f + Next()), Life = Life * (0.6f + 0.8f * Next()), Size = SparkSize * (0.5f + Next()),
            Turn = Next() * 360, Spin = (Next() - 0.5f) * 400, Colour = Colours[(int)(Next() * 0.999f * Colours.Count)],
        });
    }

    // Looks must not use up the chance that decides a match.
    float Next()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / (float)(1 << 24);
    }

    void Run(float seconds)
    {
        due = IsOn ? due + MathF.Min(seconds, 0.05f) * Rate : 0; // after a long picture they would all lie in one place
        for (; due >= 1; due--)
            Start();
        for (var i = sparks.Count - 1; i >= 0; i--)
        {
            var spark = sparks[i];
            spark.Age += seconds;
            spark.Way = spark.Way * MathF.Exp(-1.2f * seconds) + new Vector2(0, Lift * seconds);
            spark.At += spark.Way * seconds;
            spark.Turn += spark.Spin * seconds;
            if (spark.Age < spark.Life)
                sparks[i] = spark;
            else
                sparks.RemoveAt(i);
        }
    }

    protected internal override void Paint(Brush brush)
    {
        base.Paint(brush);
        foreach (var spark in sparks)
        {
            var age = spark.Age / spark.Life;
            var colour = spark.Colour.With(spark.Colour.A * Math.Min(1, 3 * (1 - age))) * Shade;
            var size = spark.Size * Math.Min(1, age * 8);
            if (Sprite is { } sprite && sprite != null)
                brush.Sprite(new(spark.At.X - size / 2, spark.At.Y - size / 2, size, size), sprite, colour, Area.Whole);
            else
            {
                // A twinkle: a long thin shape that turns.
                var (sin, cos) = MathF.SinCos(spark.Turn * MathF.PI / 180);
                Vector2 along = new Vector2(cos, sin) * size / 2, across = new Vector2(-sin, cos) * size / 7;
                brush.Polygon([spark.At - along, spark.At + across, spark.At + along, spark.At - across], colour);
                brush.Polygon([spark.At - across * 3.5f, spark.At + along * 0.28f, spark.At + across * 3.5f, spark.At - along * 0.28f], colour);
            }
        }
    }
}
