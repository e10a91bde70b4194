using System.Numerics;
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
        }).Rains(0xFFF4B0)),
        Return = new("return", () => Make(0xFFFFFF, 0.7f, new()
        {
            Form = ParticleForm.Spark, Burst = 26, Duration = 0.1f, FromRing = true, Room = new(0.8f, 0.1f, 0.8f),
            Colour = 0xD8F0FF, Size = 0.4f, Glows = true, Way = new(0, 5, 0), Life = 0.8f,
        }).Rains(0xD8F0FF).Heard("returns"));

    extension(SceneObject moment)
    {
        /// <summary>Glitter goes on falling for a moment.</summary>
        SceneObject Rains(uint colour)
        {
            moment.Child("glitter", new(0, 2.6f, 0)).Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 34, Room = new(0.7f, 0.2f, 0.7f), Colour = colour, Size = 0.26f, Glows = true, Way = new(0, -1.6f, 0),
                Life = 0.9f,
            }).Object.Add(new ParticleSystemSetup { particleDuration = 0.9f });
            return moment;
        }
    }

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

    /// <summary>Dust, when somebody drops from the sky.</summary>
    public static SceneObject Landing(SceneObject parent)
    {
        var item = GroundMarks.Ripple(parent, 0xFFF4D0, 0.5f, 2.6f, 0.5f);
        item.Add(new ParentEffect { delayToReturn = 0.45f });
        item.Heard("lands");
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 12, Duration = 0.1f, FromRing = true, Room = new(0.6f, 0.05f, 0.6f),
            Colour = 0xE8DCC6, Size = 0.7f, Grows = 1.5f, Outward = 4, Way = new(0, 0.8f, 0), Drag = 0.8f, Life = 0.6f,
        });
        return item;
    }

    /// <summary>A blow draws a bow before the hero, a throw a puff at the hand.</summary>
    public static VFXHit Strikes(SceneObject body, float height, bool throws)
    {
        var mark = body.Child("strike", new(0, height * 0.45f, throws ? 0.7f : 0.1f));
        mark.Tag = Tags.VFX;
        mark.SetActive(false);
        if (throws)
            mark.Add(new Particles
            {
                Form = ParticleForm.Puff, Burst = 5, Duration = 0.05f, Life = 0.25f, Room = new(0.1f),
                Colour = 0xFFFBEE, Size = 0.34f, Grows = 1.6f, Outward = 2, Way = new(0, 0.4f, 2), Opacity = 0.8f,
            });
        else
        {
            var bow = mark.Prop("swish");
            bow.Tag = Tags.VFX;
            bow.Get<Figure>()!.CastsShadow = false;
            mark.Add(new Swish { figure = bow.Get<Figure>()! });
        }
        return body.Add(new VFXHit { effects = [mark] });
    }

    /// <summary>While an ability is being cast, its power gathers in the hand.</summary>
    public static VFX Casts(SceneObject body, float height, GameVars.TypeOfHero hero)
    {
        SceneObject Gathering(uint colour)
        {
            var item = body.Child("cast", new(0.35f, height * 0.6f, 0.55f));
            item.Tag = Tags.VFX;
            item.SetActive(false);
            item.Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 36, IsAttached = true, FromRing = true, Room = new(0.6f, 0.3f, 0.6f),
                Colour = colour, Size = 0.3f, Glows = true, Outward = -2.4f, Way = default, Life = 0.28f,
            });
            return item;
        }
        SceneObject?[] effects = [null, Gathering(0xFFD98A), Gathering(0xA8D8FF)];
        return hero == GameVars.TypeOfHero.butcher ? body.Add(new VFX_Butcher { effects = effects }) : body.Add(new VFX { effects = effects });
    }

    /// <summary>One pepper for each level circles the hero, and the highest make it glow.</summary>
    public static readonly Template Peppers = new("peppers", () =>
    {
        var item = new SceneObject("peppers");
        var circle = item.Child("circle", new(0, 0.6f, 0));
        circle.Add(new CircularVFX { speed = 130 });
        var peppers = Enumerable.Range(0, 5).Select(place => Pepper(circle, place * 72)).ToArray();
        return item.Add(new PaprikaController
        {
            peppers = peppers, paprike = circle, efekat = Fire(item, 0xFFA02C, 0), effect2 = Fire(item, 0xFF7A28, 10).Object,
            effect3 = Fire(item, 0xE8362C, 16).Object,
        }).Object;
    });

    static SceneObject Pepper(SceneObject circle, float heading)
    {
        var pepper = circle.Prop("pepper", Vector3.Transform(new(0, 0, 1.15f), Turn.Heading(heading)), 1.5f, heading);
        pepper.Tag = Tags.VFX;
        pepper.Get<Figure>()!.CastsShadow = false;
        return pepper;
    }

    static Particles Fire(SceneObject parent, uint colour, float rate) => parent.Child("fire").Add(new Particles
    {
        Form = ParticleForm.Spark, Rate = rate, FromRing = true, Room = new(0.9f, 0.1f, 0.9f),
        Colour = colour, Size = 0.3f, Glows = true, Way = new(0, 2, 0), Life = 0.6f,
    });

    /// <summary>The sparks take their colour from whose hero it is.</summary>
    public static Particles Sparks(SceneObject parent) => parent.Child("sparks").Add(new Particles
    {
        IsEmitting = false, Form = ParticleForm.Spark, Burst = 7, Duration = 0.05f, Life = 0.28f,
        Size = 0.6f, Room = new(0.25f, 0.4f, 0.25f), Outward = 6, Way = new(0, 1, 0), Drag = 0.8f,
    });

    /// <summary>What feet stir up in a pond and on hot ground.</summary>
    public static void Steps(SceneObject body)
    {
        body.Child("splash", new(0, 0.15f, 0)).Add(new Particles
        {
            IsEmitting = false, Form = ParticleForm.Drop, RateByWay = 16, Rate = 3, FromRing = true, Room = new(0.7f, 0.05f, 0.7f),
            Colour = 0xFFFFFF, Size = 0.45f, Outward = 3, Way = new(0, 3.6f, 0), Gravity = 11, Life = 0.65f,
        }).Object.Add<WaterSplash>();
        body.Child("hot soles", new(0, 0.1f, 0)).Add(new Particles
        {
            IsEmitting = false, Form = ParticleForm.Puff, Rate = 9, FromRing = true, Room = new(1, 0.05f, 1),
            Colour = 0x3A3038, ColourAtEnd = 0x8A7E84, Size = 0.7f, Grows = 2, Way = new(0, 2.2f, 0), Life = 1,
        }).Object.Add<SmokeLava>();
    }

    static SceneObject Make(uint colour, float seconds, Particles particles)
    {
        var item = new SceneObject("moment");
        item.Add(particles);
        var mark = item.Add(new GroundMark { Form = MarkForm.Disc, Colour = colour, Fill = 0.3f, Line = 0.2f });
        item.Add(new Ripple { mark = mark, from = 0.6f, to = 3, seconds = seconds });
        return item;
    }
}
