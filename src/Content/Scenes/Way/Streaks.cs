using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Wind: thin lines that race past whoever flies. Later ones are never slower than earlier ones.</summary>
sealed class Streaks : Component
{
    const float half = 24;

    readonly List<(Beam Line, float Speed, Vector3 At)> lines = [];

    /// <summary>Units a second to the right; below 0 to the left.</summary>
    public float Speed { get; init; } = 20;
    public float High { get; init; } = 2;
    public int Count { get; init; } = 9;

    protected override void Created()
    {
        for (var i = 0; i < Count; i++)
            lines.Add((Object.Child("streak").Add(new Beam
            {
                Width = 0.05f + i % 3 * 0.03f, Colour = 0xFFFFFF, Opacity = 0.55f, Glows = false
            }), Speed * (1 + i * 0.12f), new(i * 37 % 48 - half, (i * 5 % Count / (float)Count - 0.5f) * High * 2, 1.5f + i % 3)));
    }

    protected override void Step()
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var (line, speed, at) = lines[i];
            at.X += speed * Clock.Delta;
            at.X = at.X > half ? -half : at.X < -half ? half : at.X;
            lines[i] = (line, speed, at);
            var from = Transform.Position + at;
            (line.From, line.To) = (from, from - new Vector3(MathF.Sign(speed) * (2.4f + i % 4 * 0.9f), 0, 0));
        }
    }
}
