using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What shows on a unit for a while.</summary>
static class VisualEffects
{
    /// <summary>For what lasts until the ability that shows it lets go, however late that is.</summary>
    const float untilTaken = float.PositiveInfinity;

    public static IEnumerable<Template> All =>
    [
        Show("VFX.Healling", 1.2f, item =>
        {
            item.Add(new Particles
            {
                Form = ParticleForm.Heart, Burst = 5, Duration = 0.1f, Colour = 0x7BE36A, Size = 0.4f, Room = new(0.6f, 0.8f, 0.6f),
                Way = new(0, 2, 0)
            });
            item.Heard("heal");
        }),
        Show("VFX.LevelUp", 1.5f, item => item.Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 12, Duration = 0.1f, Colour = 0xFFD84C, Size = 0.45f, Outward = 3, Way = new(0, 4, 0), Gravity = 6
        }), "mark_walk"),
        Show("VFX.Speed", 1, Dust), Show("VFX.Sensitivity", 10, Dust), Show("VFX.RangedHeal", 1, _ => { }, "mark_walk"),
        Show("VFX.Spurt", untilTaken, item =>
        {
            Dust(item);
            item.Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 14, Room = new(0.5f, 0.8f, 0.5f), Colour = 0x9CF0FF, Size = 0.35f, Glows = true, Life = 0.5f,
                    Way = new(0, 0.4f, 0)
            });
        }),
        Show("VFX.RangeHeal", 1, _ => { }, "mark_walk"),
        Show("VFX.LongTeleport", 5, item =>
        {
            GroundMarks.Ripple(item, 0xD8F0FF, 2.4f, 0.3f, 5).SetActive(true);
            item.Heard("way_home", goesOn: true);
        }),
        Show("VFX.QuickTeleport", 1, _ => { }, "mark_area"),
        Show("VFX.Spin", 1.1f, item =>
        {
            item.Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 50, FromRing = true, Room = new(2.6f, 0.5f, 2.6f),
                Colour = 0xFFF4D0, Size = 0.3f, Life = 0.3f, Way = default,
            });
            item.Add(new SideMark { mark = item.Add(new GroundMark { Reach = 3.4f, Fill = 0.2f, Line = 0.14f }) });
        }),
        Show("VFX.Passive", 0.8f, item => item.Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 6, Duration = 0.1f, Colour = 0xC07AF0, Size = 0.35f, Room = new(0.4f, 0.8f, 0.4f), Outward = 2,
            Way = new(0, 1.5f, 0)
        })),
        Show("VFX.Jump", 0.8f, item =>
        {
            var shock = GroundMarks.Ripple(item, 0xFFF4D0, 1, 8, 0.6f, line: 0.3f);
            shock.Add(new SideMark { mark = shock.Get<GroundMark>()! });
            shock.SetActive(true);
            item.Add(new Particles
            {
                Form = ParticleForm.Puff, Burst = 26, Duration = 0.1f, FromRing = true, Room = new(1.4f, 0.1f, 1.4f), Colour = 0xE8DCC6, Size = 0.8f,
                Grows = 1.5f, Outward = 8, Way = new(0, 0.8f, 0), Drag = 0.85f
            });
        }),
        Show("VFX.Bomb", 1.6f, item =>
        {
            GroundMarks.Ripple(item, 0xFFC848, 1, 9, 0.7f, line: 0.5f).SetActive(true);
            item.Add(new Particles
            {
                Form = ParticleForm.Puff, Burst = 40, Duration = 0.1f, Room = new(2.4f, 2, 2.4f), Colour = 0x6A6488, Size = 1.6f, Grows = 2,
                Outward = 9, Way = new(0, 4, 0), Drag = 0.8f
            });
            item.Child("sparks").Add(new Particles
            {
                Form = ParticleForm.Spark, Burst = 40, Duration = 0.1f, Colour = 0xFFB040, Size = 0.6f, Outward = 14, Way = new(0, 9, 0), Gravity = 16
            });
            item.Heard("building_falls");
        }),
        Show("VFX.Jar", 1, item => item.Add(new Particles
        {
            Form = ParticleForm.Drop, Burst = 14, Duration = 0.1f, Room = new(0.5f, 0.2f, 0.5f), Colour = 0x7CCB4A, Size = 0.3f, Outward = 1, Gravity = 9
        })),
        Show("VFX.Cleanse", 1, item =>
        {
            GroundMarks.Ripple(item, GroundMarks.Good, 0.5f, 3.2f, 0.7f, line: 0.25f).SetActive(true);
            item.Add(new Particles
            {
                Form = ParticleForm.Star, Burst = 26, Duration = 0.1f, FromRing = true, Room = new(0.8f, 1, 0.8f), Colour = 0xB8F48C, Size = 0.42f,
                Outward = 4, Way = new(0, 3, 0), Drag = 0.7f, Spin = 200
            });
        }),

        Show("stunned", untilTaken, item => item.Child("sparkle", new(0, 2.8f, 0))
            .Add(new Particles { Form = ParticleForm.Star, IsAttached = true, Rate = 7, FromRing = true, Room = new(0.6f, 0.1f, 0.6f),
                Way = new(0, 0.3f, 0), Colour = 0xFFD84C, Size = 0.35f, Life = 0.7f, Spin = 200 }), "mark_stars"),
        Show("stunned_minion", untilTaken, _ => { }, "mark_stars_small"),
        Show("VFX.Slow", untilTaken, item =>
        {
            item.Add(new GroundMark { Form = MarkForm.Dashes, Reach = 1.1f, Colour = 0x7CB8FF, Fill = 0.2f });
            item.Add(new Particles
            {
                Form = ParticleForm.Drop, Rate = 8, FromRing = true, Room = new(0.7f, 0.2f, 0.7f), Colour = 0x8CC8FF, Size = 0.22f,
                Way = new(0, 1, 0), Gravity = 4
            });
        }),
        Show("VFX.Root", untilTaken, item =>
        {
            item.Add(new GroundMark { Form = MarkForm.Disc, Reach = 1.1f, Colour = 0x66D060, Fill = 0.35f });
            item.Add(new Particles
            {
                Form = ParticleForm.Flake, Rate = 10, FromRing = true, Room = new(0.9f, 0.2f, 0.9f), Colour = 0x6CC95A, Size = 0.3f,
                Way = new(0, 0.8f, 0), Spin = 160
            });
        }),
        Show("VFX.Power", untilTaken, item => item.Add(new Particles
        {
            Form = ParticleForm.Spark, Rate = 24, Glows = true, FromRing = true, Room = new(0.8f, 0.3f, 0.8f), Colour = 0xFFB030, Size = 0.3f,
            Way = new(0, 3, 0)
        })),
        Show("VFX.Bleed", untilTaken, item => item.Add(new Particles
        {
            Form = ParticleForm.Drop, Rate = 12, Room = new(0.4f, 0.5f, 0.4f), Colour = 0xE8343C, Size = 0.28f, Way = new(0, 1, 0), Gravity = 9
        })),
        Show("VFX.Burn", 1, item => item.Add(new Particles
        {
            Form = ParticleForm.Puff, Rate = 22, Room = new(0.4f, 0.3f, 0.4f), Colour = 0xFFC040, ColourAtEnd = 0xE2483A, Size = 0.45f, Glows = true,
            Way = new(0, 2.4f, 0)
        })),
        Show("VFX.Burst", 0.9f, item =>
        {
            item.Add(new Particles
            {
                Form = ParticleForm.Spark, Burst = 40, Duration = 0.1f, Colour = 0xFFE45C, Size = 0.5f, Glows = true, Outward = 9, Drag = 0.8f,
                Way = new(0, 1, 0)
            });
            item.Add(new Particles
            {
                Form = ParticleForm.Ring, Burst = 2, Duration = 0.1f, Colour = 0xFFF4D0, Size = 1.5f, Grows = 4, Life = 0.5f, Way = default,
                Strays = 0
            });
        }),
        Show("VFX.Marked", untilTaken, item => item.Add(new MarkOnBar(() => Icons.Bolt))),
        Show("VFX.Silence", untilTaken, item => item.Child("hush", new(0, 2.6f, 0))
            .Add(new Particles { Form = ParticleForm.Ring, IsAttached = true, Rate = 3, Room = new(0.1f), Colour = 0xB06CE0,
                Size = 0.7f, Grows = 1.6f, Life = 0.6f, Way = default, Strays = 0 })),
        Show("VFX.Paint", 1, item => item.Add(new Particles
        {
            Form = ParticleForm.Drop, Burst = 40, Duration = 0.1f, Colour = 0xA45CE0, ColourAtEnd = 0xD0A4F4, Size = 0.45f, Outward = 4,
            Way = new(0, 5, 0), Gravity = 12
        })),
        Show("VFX.Rainbow", untilTaken, item =>
        {
            foreach (var (colour, way) in ((uint, float)[])[(0xE8484A, 1), (0xF7D046, 1.6f), (0x6CC95A, 2.2f), (0x48B4EC, 2.8f)])
                item.Add(new Particles
                {
                    Form = ParticleForm.Star, Rate = 4, FromRing = true, Room = new(0.7f, 0.2f, 0.7f), Colour = colour, Size = 0.3f,
                    Way = new(0, way, 0), Spin = 120
                });
        }),
    ];

    static void Dust(SceneObject item) => item.Add(new Particles
    {
        Form = ParticleForm.Puff, RateByWay = 3, Room = new(0.3f, 0.05f, 0.3f), Colour = 0xFFF4D0, Size = 0.4f, Opacity = 0.7f, Way = new(0, 0.6f, 0)
    });

    static Template Show(string name, float seconds, Action<SceneObject> dress, string figure = "") => new(name, () =>
    {
        var item = new SceneObject(name);
        item.Add(new VisualEffect { lifetime = seconds });
        if (figure.StartsWith("mark_stars"))
            item.Prop(figure);
        else if (figure != "")
        {
            var colour = figure == "mark_walk" ? 0x9CF070u : 0xFFF4D0;
            item.Add(new GroundMark { Form = MarkForm.Disc, Reach = 1.3f, Colour = colour, Fill = 0.2f, Line = 0.1f });
        }
        dress(item);
        return item;
    });
}
