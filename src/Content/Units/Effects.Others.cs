using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Of abilities that only the practice yard offers.</summary>
static partial class Effects
{
    /// <summary>The victim vanishes in a puff, and one sees who has him.</summary>
    static SceneObject Grab()
    {
        var item = Alone(new ThiefGrabEffect { cancelAfterDeath = true });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 18, Duration = 0.1f, Room = new(0.5f, 0.6f, 0.5f), Colour = 0xC9935A, Size = 0.7f, Outward = 2,
            Way = new(0, 1, 0)
        });
        return item;
    }

    static SceneObject Sack()
    {
        var item = Alone(new ThiefSackEffect());
        item.Prop("sack", new(0, 2.4f, 0), 1.4f);
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 3, Room = new(0.5f, 0.4f, 0.5f), Colour = 0xC9935A, Size = 0.6f, Life = 0.5f, Way = new(0, 0.6f, 0)
        });
        return item;
    }

    static SceneObject Umbrella()
    {
        const int links = 5;
        var item = Alone(new HipsterUmbrellaEffectNew { _imageEffect = "lightning" });
        item.Get<HipsterUmbrellaEffectNew>()!.lights = Flashes(item, links, HipsterUmbrellaEffectNew.LightStays);
        return item;
    }

    internal const float OpenUmbrellaLasts = 10;

    static SceneObject OpenUmbrella()
    {
        const int links = 5;
        const float radius = 7;
        var effect = new HipsterUmbrellaEffect { lifetime = OpenUmbrellaLasts, hitEffectNr = EffectTypes.Type.shotLightning };
        var item = Area(effect, radius, isOnGround: true);
        effect.lights = Flashes(item, links, stays: 0.9f);
        item.Prop("umbrella_of_justice", new(0, 2.6f, 0), 1.6f);
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, Rate = 14, FromRing = true, IsAttached = true, Room = new(1.2f, 0.3f, 1.2f), Colour = 0x8CD8FF, Size = 0.35f,
            Glows = true, Life = 0.5f, Way = new(0, 3, 0)
        });
        return item;
    }

    static ChainLightningVFX[] Flashes(SceneObject item, int count, float stays = 0.7f) => [.. Enumerable.Range(0, count).Select(link =>
    {
        var flash = item.Child("flash");
        var light = flash.Add(new ChainLightningVFX
        {
            lifetime = stays, deactivateOnly = true, targetIndex = link, beam = flash.Add(new Beam
            {
                Form = BeamForm.Lightning, Colour = 0x8CD8FF, Width = 0.5f
            }),
        });
        flash.SetActive(false);
        return light;
    })];

    static SceneObject Whip()
    {
        var effect = new ChimneyWhipEffect { _imageEffect = "whip" };
        var item = Alone(effect);
        var lash = item.Child("lash");
        lash.Add(new BoxCollider { IsSensor = true, Size = new(1, 3, 1.6f), Notices = Making.Units, ReportsTo = item });
        (effect.myCollider, effect.visualEffect) = (lash.Transform, item.Add(new Beam { Colour = 0x3F3A4C, Width = 0.4f, Glows = false }));
        return item;
    }

    static SceneObject Duck()
    {
        var effect = new ExploadingDuck { _imageEffect = "duck" };
        var item = Area(effect, 4);
        effect.duck = item.Acting("duck", scale: 1.3f).Object;
        effect.duck.Add<AnimationEvents>();
        effect.explosion = item.Child("explosion", new(0, 1, 0));
        Blast(effect.explosion);
        return item;
    }

    static SceneObject HealingBurst()
    {
        const float radius = 5;
        var item = Area(new FionaHealAndAttackEffect(), radius);
        item.Add(new Particles
        {
            Form = ParticleForm.Heart, Burst = 40, Duration = 0.1f, FromRing = true, Room = new(radius * 0.5f, 0.4f, radius * 0.5f),
            Colour = 0xF27FB0, Size = 0.5f, Outward = 4, Way = new(0, 2, 0), Drag = 0.7f
        });
        return item;
    }

    static SceneObject RainbowFire()
    {
        var effect = new FionaRainbowFireEffect();
        var item = Alone(effect);
        item.Add(new BoxCollider { IsSensor = true, Size = new(5, 3, 1.6f), Centre = new(0, 1, 0), Notices = Making.Units });
        effect.fire = item.Child("fire");
        foreach (var (colour, x) in ((uint, float)[])[(0xE8484A, -2), (0xF5943A, -1.2f), (0xF7D046, -0.4f), (0x6CC95A, 0.4f), (0x48B4EC, 1.2f), (0x9A62D8, 2)])
            effect.fire.Child("band", new Vector3(x, 0.6f, 0)).Add(new Particles
            {
                Form = ParticleForm.Puff, RateByWay = 5, Room = new(0.3f, 0.4f, 0.3f), Colour = colour, Size = 0.6f, Opacity = 0.85f, Life = 0.6f,
                Way = new(0, 1.2f, 0)
            });
        return item;
    }

    static SceneObject Whirlwind()
    {
        const float radius = 4;
        var item = Lasting(new VortexEffect { lifetime = 5, cancelAfterDeath = true, cancelInLongTeleport = true, cancelInQuickTeleport = true }, radius);
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Rate = 34, FromRing = true, IsAttached = true, Room = new(radius * 0.8f, 0.3f, radius * 0.8f),
            Colour = 0xE8DCC6, Size = 0.6f, Opacity = 0.6f, Life = 0.6f, Way = new(0, 1.6f, 0)
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, Rate = 40, FromRing = true, IsAttached = true, Room = new(radius * 0.7f, 0.6f, radius * 0.7f),
            Colour = 0xFFF4D0, Size = 0.3f, Life = 0.35f, Way = new(0, 2.4f, 0)
        });
        return item;
    }

    /// <summary>Goes with its hero: whoever strikes him sees why it hurts.</summary>
    static SceneObject Mirror()
    {
        var item = Alone(new ReflectDamageEffect { projectileSimple = Projectiles.Get("Projectile.Lobby.ReflectDamage") });
        item.Add(new GroundMark { Form = MarkForm.Dashes, Reach = 1.6f, Colour = 0xD9A8FF, Fill = 0.1f });
        item.Child("glints", new(0, 1.2f, 0))
            .Add(new Particles
            {
                Form = ParticleForm.Spark, Rate = 16, FromRing = true, IsAttached = true, Room = new(1.1f, 0.7f, 1.1f), Colour = 0xD9A8FF,
                Size = 0.4f, Glows = true, Life = 0.5f, Way = default
            });
        return item.Heard("shield");
    }
}
