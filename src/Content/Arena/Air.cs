using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What rises, sprays and drifts in the arena.</summary>
static class Air
{
    /// <summary>Here one gets well.</summary>
    public static Particles Hearts(float reach, float rate) => new()
    {
        Form = ParticleForm.Heart, Rate = rate, Life = 2.2f, Size = 0.36f, Colour = 0x8CF0B0,
        Room = new(reach * 0.7f, 0.1f, reach * 0.7f), Way = new(0, 1.2f, 0), Strays = 0.3f,
    };

    public static Particles Spray() => new()
    {
        Form = ParticleForm.Drop, Rate = 14, Life = 0.9f, Size = 0.16f, Colour = 0xC8F4FF, Room = new(0.15f),
        Way = new(0, 2.4f, 0), Outward = 1.2f, Gravity = 6,
    };

    /// <summary>Somebody has jumped in, or come out.</summary>
    public static Particles Splash() => new()
    {
        IsEmitting = false, Burst = 30, Duration = 0.5f, Form = ParticleForm.Drop, Life = 0.9f, Size = 0.4f, Colour = 0xC8F4FF,
        Room = new(0.8f, 0.05f, 0.8f), Way = new(0, 6, 0), Outward = 2.4f, Gravity = 14,
    };

    public static Particles Embers() => new()
    {
        Rate = 16, Life = 1.3f, Size = 0.2f, Colour = 0xFFD060, ColourAtEnd = 0xFF5A20, Glows = true,
        Room = new(2.4f, 0.05f, 2.4f), Way = new(0, 2.2f, 0), Strays = 0.8f,
    };

    public static Particles Smoke() => new()
    {
        Form = ParticleForm.Puff, Rate = 4, Life = 2.4f, Size = 0.7f, Grows = 2.4f, Colour = 0x5A4A50, Opacity = 0.35f,
        Room = new(2, 0.05f, 2), Way = new(0.3f, 1.6f, 0), Strays = 0.3f,
    };

    public static Particles Mist() => new()
    {
        Form = ParticleForm.Puff, Rate = 1, Life = 9, Size = 3.6f, Grows = 1.4f, Colour = 0xC8DCF0, Opacity = 0.08f,
        Room = new(9, 0.2f, 6), Way = new(0.35f, 0.04f, 0.1f), Strays = 0.1f,
    };

    /// <summary>From the trees of a park.</summary>
    public static Particles Petals() => new()
    {
        Form = ParticleForm.Drop, Rate = 1.4f, Life = 5, Size = 0.16f, Grows = 1, Colour = 0xFF9CC0, Room = new(9, 0.6f, 9),
        Way = new(0.6f, -0.7f, 0.2f), Strays = 0.4f, Spin = 120,
    };
}
