using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Ninja, thief and chimney.</summary>
static partial class Effects
{
    static SceneObject Donut()
    {
        var effect = new DonutEffect { hitEffectNr = EffectTypes.Type.shotGreen };
        var item = Alone(effect);
        effect.ring = item.Child("ring");
        effect.ring.Prop("donut", scale: 3.2f).Transform.LocalRotation = Turn.Euler(new(-78, 0, 12));
        effect.ring.Add(new Particles
        {
            Form = ParticleForm.Flake, Rate = 14, Room = new(0.8f, 0.1f, 0.8f), Colour = 0xF27FB0, Size = 0.2f, Way = default, Gravity = 5, Spin = 200
        });
        return item;
    }

    static SceneObject Cloud()
    {
        var item = Area(new T_500Effect(), 5);
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 34, Duration = 0.2f, FromRing = true, Room = new(3.4f, 0.3f, 3.4f), Colour = 0x9C8CC8, ColourAtEnd = 0x5A5078,
            Size = 1.1f, Grows = 1.5f, Opacity = 0.7f, Life = 1.6f, Way = new(0, 0.5f, 0), Outward = 0.8f, Drag = 0.6f,
        });
        return item;
    }

    static SceneObject FastAttacks()
    {
        var item = Area(new ThiefFastAttacksEffect { lifetime = 20 }, 24);
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, RateByWay = 5, Room = new(0.3f, 0.6f, 0.3f), Colour = 0xFFE9A0, Size = 0.4f, Glows = true, Life = 0.5f,
            Way = default
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 2, Room = new(0.2f, 0.1f, 0.2f), Colour = 0x4A4E64, Size = 0.7f, Life = 0.5f, Way = new(0, 0.4f, 0)
        });
        return item;
    }

    static SceneObject Wheel()
    {
        var effect = new ThiefWheelEffect();
        var item = Area(effect, 1.9f);
        effect.rolling = item.Acting("wheel");
        effect.wheel = effect.rolling.Object;
        effect.weaponSounds = item.Add(new WeaponSounds { clip = "wheel_rolls", loop = true });
        effect.wheel.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 3, Room = new(0.4f, 0.1f, 0.4f), Colour = 0xE8DCC6, Size = 0.6f, Opacity = 0.8f,
            Way = new(0, 0.6f, 0)
        });
        return item;
    }

    static SceneObject Scratch()
    {
        var item = Alone(new ChimneyDamageAndBleed());
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 12, Duration = 0.1f, Room = new(0.4f, 0.6f, 0.4f), Colour = 0x3F3A4C, Size = 0.6f, Outward = 2,
            Way = new(0, 1, 0), Drag = 0.7f
        });
        return item;
    }

    static SceneObject SootyDash()
    {
        var item = Alone(new ChimneyDirection());
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 5, Room = new(0.5f, 0.6f, 0.5f), Colour = 0x3F3A4C, ColourAtEnd = 0x7C7890, Size = 0.9f,
            Grows = 1.4f, Life = 0.7f, Way = new(0, 0.8f, 0)
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, RateByWay = 3, Room = new(0.4f, 0.6f, 0.4f), Colour = 0xFF9A3C, Size = 0.3f, Glows = true, Life = 0.5f,
            Way = new(0, 1, 0)
        });
        return item;
    }
}
