/*
 * Scatters thirteen clouds by fixed arithmetic, so the sky looks the same each time, and lets them
 * drift to the left. Created stores each with its own pace, which Step multiplies by Speed.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Clouds of the sky that gliders cross. They drift past, and come back from the other side.</summary>
sealed class SkyPuffs : Component
{
    const float half = 30;

    static readonly Shape puff = Sculpt.Build("sky puff",
        figure => figure.Colour(0xE6F0FC, 0xFFFFFF).Blob(default, new(1.7f, 1.15f, 1.1f), 1, 22)
        .Blob(new(-1.6f, -0.3f, 0.1f), new(1.3f, 0.8f, 0.9f), 1, 20).Blob(new(1.7f, -0.25f, 0), new(1.4f, 0.85f, 1), 1, 20)
        .Blob(new(0.8f, 0.45f, 0.3f), new(1.1f, 0.9f, 0.8f), 1, 18), (0, 1), (30, 0.6f));

    readonly List<(SceneObject Puff, float Speed)> puffs = [];

    public float Speed { get; set; } = 2.6f;

    protected override void Created()
    {
        for (var i = 0; i < 13; i++)
        {
            var (deep, side) = (6 + i * 11 % 17, i % 2 == 0 ? -1 : 1);
            // Heights start at 2.6 * 1.27, about 3.3 above or below the middle, which leaves the
            // way free for those who fly.
            var one = Object.Child("puff", new(i * 23 % 60 - half, side * (2.6f + i * 7 % 5 * 1.1f) * (1 + deep * 0.045f), deep));
            one.Transform.LocalScale = new(0.8f + i % 4 * 0.35f);
            one.Add(new Figure { Shape = puff, CastsShadow = false, Tint = new(1.3f, 1.3f, 1.34f, 1) });
            // Nearer clouds pass faster: 1.6 at depth 6, about 0.87 at depth 22.
            puffs.Add((one, 0.6f + 6f / deep));
        }
    }

    protected override void Step()
    {
        foreach (var (one, near) in puffs)
        {
            var at = one.Transform.LocalPosition;
            at.X -= Speed * near * Clock.Delta;
            // Only the left edge is checked, so Speed has to be positive for clouds to return.
            if (at.X < -half)
            {
                one.Transform.LocalPosition = at with { X = half };
                one.Transform.Jump();
            }
            else
                one.Transform.LocalPosition = at;
        }
    }
}
