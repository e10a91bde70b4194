using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What shows when a hero rises a level, falls, comes back, or is struck.</summary>
static class Moments
{
    public static readonly Template
        LevelUp = new("level up", () => Make(SideColours.Own, 0.8f, new()
        {
            Form = ParticleForm.Star, Burst = 14, Duration = 0.1f, FromRing = true, Room = new(0.9f, 0.1f, 0.9f),
            Colour = 0xFFE268, Size = 0.45f, Way = new(0, 4.5f, 0), Gravity = 3, Life = 1,
        })),
        Return = new("return", () => Make(0xFFFFFF, 0.7f, new()
        {
            Form = ParticleForm.Spark, Burst = 26, Duration = 0.1f, FromRing = true, Room = new(0.8f, 0.1f, 0.8f),
            Colour = 0xD8F0FF, Size = 0.4f, Glows = true, Way = new(0, 5, 0), Life = 0.8f,
        }));

    public static SceneObject Fall(SceneObject parent)
    {
        var item = parent.Child("fall");
        item.SetActive(false);
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 14, Duration = 0.1f, Room = new(0.5f, 0.2f, 0.5f),
            Colour = 0xF4F0FF, ColourAtEnd = 0x9A92B4, Size = 0.9f, Grows = 1.5f, Outward = 2.5f, Way = new(0, 1.2f, 0), Drag = 0.7f,
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 6, Duration = 0.1f, Room = new(0.3f),
            Colour = 0xFFD84C, Size = 0.4f, Outward = 3, Way = new(0, 4, 0), Gravity = 9, Spin = 200,
        });
        return item;
    }

    /// <summary>They take their colour from whose hero it is.</summary>
    public static Particles Sparks(SceneObject parent) => parent.Child("sparks").Add(new Particles
    {
        IsEmitting = false, Form = ParticleForm.Spark, Burst = 7, Duration = 0.05f, Life = 0.28f,
        Size = 0.6f, Room = new(0.25f, 0.4f, 0.25f), Outward = 6, Way = new(0, 1, 0), Drag = 0.8f,
    });

    static SceneObject Make(uint colour, float seconds, Particles particles)
    {
        var item = new SceneObject("moment");
        item.Add(particles);
        var mark = item.Add(new GroundMark { Form = MarkForm.Disc, Colour = colour, Fill = 0.3f, Line = 0.2f });
        item.Add(new Ripple { mark = mark, from = 0.6f, to = 3, seconds = seconds });
        return item;
    }
}
