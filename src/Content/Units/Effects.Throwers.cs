using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Joffrey, Bo Ban and the fisherman.</summary>
static partial class Effects
{
    static SceneObject Plane()
    {
        var effect = new PaperPlane();
        var item = Area(effect, 1.4f);
        effect.model = item.Child("flight");
        effect.model.Prop("paper_plane", scale: 1.5f);
        effect.model.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 2, Room = new(0.15f), Colour = 0xFFFFFF, Size = 0.4f, Opacity = 0.7f, Life = 0.6f, Way = default
        });
        return item;
    }

    static SceneObject Jar()
    {
        var effect = new JarEffect { lifetime = 40, _imageEffect = "jar" };
        var item = Area(effect, 1.3f);
        effect.mySounds = item.Add(new WeaponSounds { clip = "splat" });
        effect.jar = item.Child("jar");
        effect.jar.Prop("jar");
        effect.jar.Add(new GroundMark { Form = MarkForm.Dashes, Reach = 1.3f, Colour = SideColours.Friend, Fill = 0.1f });
        effect.spill = item.Child("spill");
        Thin(effect.spill.Prop("slime", new(0, 0.03f, 0), 1.4f), 0.6f);
        effect.spill.Add(new Particles
        {
            Form = ParticleForm.Drop, Burst = 24, Rate = 8, Duration = 3, Room = new(0.6f, 0.4f, 0.6f), Colour = 0x7CCB4A, Size = 0.35f, Outward = 2,
            Way = new(0, 3, 0), Gravity = 9
        });
        return item;
    }

    static SceneObject Rockets()
    {
        var salvo = new RocketX3 { lifetime = 3 };
        var item = Alone(salvo);
        salvo.rockets = [.. ((float[])[-20, 0, 20]).Select(heading =>
        {
            var child = item.Child("rocket");
            child.Transform.LocalRotation = Turn.Heading(heading);
            child.Add(new SphereCollider { IsSensor = true, Radius = 0.9f, Notices = Making.Units });
            var rocket = child.Add(new RocketX1 { model = child.Child("flight"), burst = child.Child("burst") });
            rocket.model.Prop("rocket", scale: 1.3f);
            rocket.model.Add(new Particles
            {
                Form = ParticleForm.Puff, RateByWay = 4, Room = new(0.1f), Colour = 0xFFB040, ColourAtEnd = 0x8C86A0, Size = 0.4f, Grows = 1.6f,
                Life = 0.6f, Way = default
            });
            Blast(rocket.burst);
            child.SetActive(false);
            return rocket;
        })];
        return item;
    }

    public static void Blast(SceneObject item)
    {
        item.Heard("explosion");
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, Burst = 30, Duration = 0.1f, Colour = 0xFFD04A, Size = 0.5f, Glows = true, Outward = 8, Way = new(0, 1, 0),
            Drag = 0.8f
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 10, Duration = 0.1f, Colour = 0xFF7A30, ColourAtEnd = 0x6C6480, Size = 1, Grows = 1.5f, Outward = 2,
            Way = new(0, 1.2f, 0), Drag = 0.7f
        });
    }

    static SceneObject Fireworks()
    {
        const int tokens = 10;
        var effect = new Firework { lifetime = 10, rocket = null! };
        var item = Alone(effect);
        effect.rocket = item.Child("rocket");
        effect.rocket.Prop("firework");
        effect.rocket.Add(new Particles
        {
            Form = ParticleForm.Spark, RateByWay = 6, Room = new(0.1f), Colour = 0xFFD04A, Size = 0.35f, Glows = true, Way = default, Gravity = 3
        });
        effect.fireworkVFX = item.Child("burst", new(0, 6, 0));
        foreach (var colour in (uint[])[0xFF5A6A, 0x58D0F0, 0xFFD84C])
            effect.fireworkVFX.Add(new Particles
            {
                Form = ParticleForm.Spark, Burst = 36, Duration = 0.1f, Colour = colour, Size = 0.55f, Glows = true, Life = 1, Outward = 11,
                Way = default, Drag = 0.8f, Gravity = 3
            });
        effect.jinJangs = [.. Enumerable.Range(0, tokens).Select(_ => Token(item))];
        return item;
    }

    static JinJang Token(SceneObject parent)
    {
        var item = parent.Child("token");
        var area = item.Add(new SphereCollider { IsSensor = true, Radius = 0.7f, Notices = Making.Units });
        var token = item.Add(new JinJang
        {
            area = area, model = item.Prop("jinjang", scale: 1.4f), positiveEffect = item.Child("good"), negativeEffect = item.Child("bad")
        });
        token.positiveEffect.Add(new Particles
        {
            Form = ParticleForm.Heart, Burst = 8, Duration = 0.1f, Colour = 0x7BE36A, Size = 0.4f, Room = new(0.4f), Way = new(0, 2.5f, 0)
        });
        token.negativeEffect.Add(new Particles
        {
            Form = ParticleForm.Spark, Burst = 22, Duration = 0.1f, Colour = 0xE8484A, Size = 0.45f, Outward = 5, Way = new(0, 2, 0), Drag = 0.7f
        });
        item.SetActive(false);
        return token;
    }

    static SceneObject Hook()
    {
        var effect = new HookUpEffect();
        var item = Alone(effect);
        effect._hook = item.Child("hook");
        effect._hook.Prop("hook", scale: 1.4f);
        // Boxes have no body, only a sensor.
        effect._hook.Add(new SphereCollider { IsSensor = true, Radius = 0.9f, Notices = Making.Units, NoticesSensors = true });
        effect._hook.Add(new FishingHook { effect = effect });
        effect.fishingString = effect._hook.Add(new Beam { Colour = 0xF4F8FF, Width = 0.06f, Glows = false });
        return item.Heard("hook_flies");
    }

    static SceneObject Octopus()
    {
        const float radius = 3.5f;
        var item = Area(new OctopusEffect(), radius, isOnGround: true);
        AsWall(item.Acting("octopus", scale: 1.3f).Object);
        item.Add(GroundMarks.Stain(radius, 0xB06CE0));
        item.Add(new Particles
        {
            Form = ParticleForm.Drop, Burst = 50, Duration = 0.1f, FromRing = true, Room = new(1.4f, 0.2f, 1.4f), Colour = 0x6CC8F4, Size = 0.5f,
            Outward = 3, Way = new(0, 6, 0), Gravity = 14
        });
        return item.Heard("octopus_grabs");
    }
}
