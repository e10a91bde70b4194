/*
 * Builds two festive effects, a turning fan of rays and a show of fireworks with confetti. Glory
 * and Festival share no state: in each, Created sets up what lasts and Step drives it by
 * Clock.Delta. Glory.Behind hangs the rays on a cast, while Festival's bursts are children that go
 * by themselves.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Rays that turn behind somebody who has earned them. Part of the town, so they stay behind him.</summary>
sealed class Glory : Component
{
    const float far = 11;

    static readonly Shape rays = Sculpt.Build("glory", figure =>
    {
        for (var ray = 0; ray < 12; ray++)
        {
            // A ray fills 0.48 of its twelfth of the circle, about 14 of 30 degrees, so the gaps
            // are slightly wider than the rays.
            var (left, right) = ((ray - 0.24f) * MathF.Tau / 12, (ray + 0.24f) * MathF.Tau / 12);
            figure.Colour(0xFFE9A0).Slab(default, 0.01f, default, new(MathF.Sin(left) * far, MathF.Cos(left) * far),
                new(MathF.Sin(right) * far, MathF.Cos(right) * far));
        }
    }, (0, 1));

    Figure light = null!;
    float age;

    public static SceneObject Behind(SceneObject cast, Vector3 place)
    {
        var glory = cast.Child("glory", place);
        glory.Add<Glory>();
        return glory;
    }

    protected override void Created() => light = Object.Add(new Figure
    {
        Shape = rays, Look = Look.SeeThrough, CastsShadow = false, Tint = new(1.3f, 1.3f, 1.2f, 0)
    });

    protected override void Step()
    {
        age += Clock.Delta;
        Transform.LocalRotation = Turn.Euler(0, 0, age * 9);
        // Fades in from 0 to 0.75 over half a second, then holds.
        light.Tint = light.Tint with { W = 0.75f * Math.Min(1, age * 2) };
    }
}

/// <summary>Fireworks over the roofs, one after the other, and confetti on the square.</summary>
sealed class Festival : Component
{
    static readonly uint[] colours = [0xFFD640, 0xFF7A60, 0x6FD8FF, 0xB98AF0, 0x8FE87A];

    int count;
    float due;

    protected override void Created()
    {
        foreach (var (number, colour) in colours.Index())
            Object.Child("confetti", new(0, 6.2f, 3.4f)).Add(new Particles
            {
                Form = ParticleForm.Ball, Rate = 10, Life = 3.8f, Size = 0.1f, Grows = 1, Colour = colour, Room = new(7, 0.4f, 1.6f),
                Way = new(0.2f - number * 0.1f, -1.5f, 0), Strays = 0.45f, Spin = 260,
            });
    }

    protected override void Step()
    {
        due -= Clock.Delta;
        if (due > 0)
            return;
        // Set anew, not added to, so a long frame brings one burst instead of several. As due
        // begins at 0, the first step fires at once.
        due = 0.42f;
        // Both use the same count, which rises only afterwards. Count 0 gives x -11 and height
        // 7.4, count 1 gives 4.4 and 8.3; x stays within -11 and 11.
        var (place, colour) = (new Vector3(count * 7 % 11 * 2.2f - 11, 7.4f + count * 5 % 4 * 0.9f, 17), colours[count++ % colours.Length]);
        Spread(colour, 30, 6.4f, 0.44f);
        Spread(0xFFF6D8, 10, 3.2f, 0.3f);

        void Spread(uint colour, int burst, float outward, float size) => Object.Child("firework", place).Add(new Particles
        {
            Form = ParticleForm.Star, Burst = burst, Duration = 0.1f, Life = 1.25f, Size = size, Grows = 0.15f, Colour = colour,
            Room = new(0.15f), Way = default, Outward = outward, Gravity = 2.4f, Drag = 0.62f, Strays = 0.7f, Spin = 220,
        }).Object.Destroy(2);
    }
}
