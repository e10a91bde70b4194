using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Foodini, Amy and Zedu.</summary>
static partial class Effects
{
    static Template Pig => new("pig", () =>
    {
        var item = new SceneObject("pig");
        item.Add(new PigHeroEffect { _animator = item.Acting("pig", scale: 1.2f) });
        item.Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 14, Duration = 0.1f, Room = new(0.6f, 0.8f, 0.6f), Colour = 0xC07AF0, Size = 0.45f, Outward = 3,
            Way = new(0, 2, 0), Drag = 0.7f
        });
        return item;
    });

    static SceneObject Candy()
    {
        const float radius = 3.5f;
        var item = Lasting(new FoodiniCandy { hitEffectNr = EffectTypes.Type.shotPurple }, radius);
        (item.Tag, item.Layer) = (Tags.WEAPON, Layers.Of("weapon"));
        item.Add(new SphereCollider { Radius = 0.8f, Centre = new(0, 0.8f, 0) });
        item.Prop("candy", scale: 2);
        item.Add(GroundMarks.Stain(radius, 0xF27FB0));
        item.Add(new Particles
        {
            Form = ParticleForm.Ring, Rate = 5, Room = new(radius * 0.7f, 0.1f, radius * 0.7f), Colour = 0xF9A8D4, Size = 0.5f, Way = new(0, 1.2f, 0)
        });
        return item.Heard("candy_turns", goesOn: true);
    }

    static SceneObject Tar()
    {
        const float radius = 3.5f;
        var item = Lasting(new AmyTar(), radius);
        Thin(item.Prop("tar", new(0, 0.04f, 0), radius), 0.55f);
        item.Add(new Particles
        {
            Form = ParticleForm.Ball, Rate = 9, Room = new(radius * 0.65f, 0.05f, radius * 0.65f), Colour = 0x4A4458, ColourAtEnd = 0x7C7094,
            Size = 0.3f, Grows = 2, Life = 0.7f, Way = new(0, 0.5f, 0)
        });
        return item.Heard("tar_bubbles", goesOn: true);
    }

    static SceneObject BurningGlass()
    {
        const float length = 20, width = 1.8f, height = 1.2f;
        var effect = new AmyMagnifyingGlass();
        var item = Alone(effect);
        item.Add(new BoxCollider { IsSensor = true, Size = new(width, 3, length), Centre = new(0, 1, length / 2), Notices = Making.Units });
        effect.ray = item.Child("ray");
        effect.ray.Add(new GroundMark { Form = MarkForm.Strip, Reach = length, Breadth = width, Colour = 0xFFC040, Fill = 0.18f, Line = 0 });
        (effect.weaponEffectTeamIndicator, effect.effectRange) = (GroundMarks.Strips(effect.ray, length, width), WeaponEffectTeamIndicator.RangeAsItIs);
        effect.ray.Add(new AmyRayLengthController
        {
            Beam = effect.ray.Add(new Beam { Colour = 0xFFD860, Width = 0.7f }), From = new(0, height, 0.8f), To = new(0, 0.4f, length)
        });
        effect.ray.Child("embers", new(0, 0.3f, length / 2))
            .Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 60, Room = new(width / 2, 0.1f, length / 2), Colour = 0xFFA030, Size = 0.3f, Glows = true,
                Life = 0.6f, Way = new(0, 2.5f, 0), IsAttached = true
            });
        effect.ray.Heard("glass_burns", goesOn: true);
        return item;
    }

    static SceneObject Paint()
    {
        var item = Alone(new ZeduPaint());
        Thin(item.Prop("paint", new(0, 0.04f, 0), 1.6f), 0.55f);
        item.Add(new GroundMark { Form = MarkForm.Dashes, Reach = 1.9f, Fill = 0 });
        item.Add(new Particles
        {
            Form = ParticleForm.Drop, Burst = 20, Rate = 4, Room = new(0.9f, 0.1f, 0.9f), Colour = 0xA45CE0, Size = 0.3f, Way = new(0, 3, 0),
            Gravity = 9
        });
        return item.Heard("paint_splats");
    }

    static SceneObject Rainbow()
    {
        const float length = 8, width = 5;
        var effect = new MariRainbow();
        var item = Alone(effect);
        item.Add(new BoxCollider { IsSensor = true, Size = new(width, 4, length + 2), Centre = new(0, 1, length / 2), Notices = Making.Units });
        effect.visualPart = item.Child("rainbow");
        foreach (var place in (float[])[1.5f, length / 2 + 0.5f, length - 0.5f])
            effect.visualPart.Prop("rainbow", new(0, 0, place), scale: 0.9f);
        effect.visualPart.Add(new GroundMark
        {
            Form = MarkForm.Strip, Reach = length + 1, Breadth = width, Colour = GroundMarks.Good, Fill = 0.05f, Opacity = 0.7f
        });
        effect.visualPart.SetActive(false);
        effect.visualPart.Heard("rainbow_sings", goesOn: true);
        return item;
    }
}
