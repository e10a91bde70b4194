using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Wind: thin lines that race past whoever flies. Later ones are never slower than earlier ones.</summary>
sealed class SpeedLineAnimator : Component
{
    const int count = 9;

    /// <summary>Units: from the middle to where a line comes in again, and what the lines fill above and below it.</summary>
    const float half = 24, high = 2.1f;

    /// <summary>Units a second that spread the lines' speeds at first.</summary>
    const float lineAnimationSpeed = 24;

    readonly List<(Beam Line, float Speed, Vector3 At)> lines = [];

    /// <summary>1 to the right, -1 to the left.</summary>
    public int direction { get; init; } = -1;

    protected override void Created()
    {
        var (least, randomSpeedRange) = (0f, lineAnimationSpeed);
        for (var i = 0; i < count; i++)
        {
            var speed = Chance.Range(least, randomSpeedRange);
            least = speed < randomSpeedRange / 2 ? speed + randomSpeedRange / 3 : speed;
            randomSpeedRange += randomSpeedRange / count;
            lines.Add((Object.Child("streak").Add(new Beam
            {
                Width = 0.05f + i % 3 * 0.03f, Colour = 0xFFFFFF, Opacity = 0.55f, Glows = false
            }), speed, new(i * 37 % 48 - half, (i * 5 % count / (float)count - 0.5f) * high * 2, 1.5f + i % 3)));
        }
    }

    protected override void Step()
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var (line, speed, at) = lines[i];
            at.X += speed * direction * Clock.Delta;
            at.X = at.X > half ? -half : at.X < -half ? half : at.X;
            lines[i] = (line, speed, at);
            var from = Transform.Position + at;
            (line.From, line.To) = (from, from - new Vector3(direction * (2.4f + i % 4 * 0.9f), 0, 0));
        }
    }
}
