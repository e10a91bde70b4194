using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Of the power-ups that lie in boxes.</summary>
static partial class Effects
{
    public const float EggsReach = 4;

    public static readonly Template Tomahawk = new("tomahawk", MakeTomahawk);

    static IEnumerable<Template> OfPowerUps =>
    [
        ForAll("Effect.Powerup.AreaHealthRegeneration", HealingRing),
        ForAll("Effect.Powerup.SpeedIncrease", Hurry),
        ForAll("Effect.Powerup.Invisibility", Veil),
        ForAll("Effect.Powerup.AirStrike", Eggs),
        ForAll("Effect.Powerup.Slow", () => Alone(new SlowEnemyEffect { cancelInLongTeleport = true }).Heard("slows_down")),
        ForAll("Effect.Powerup.Swap", () => Alone(new SwapPlaceEffect()).Heard("manhole")),
        new("Effect.Powerup.Mines", () => Alone(new MinesEffect { minePrefab = Get("Effect.Powerup.SingleMine") })), ForAll("Effect.Powerup.SingleMine", Mine),
        ForAll("Effect.Powerup.Tomachawk", Hunt),
        ForAll("Effect.StunArea", Sparkle),
    ];

    static SceneObject Hurry()
    {
        var item = Alone(new SpeedIncreaseEffect { cancelAfterDeath = true });
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 4, Room = new(0.3f, 0.05f, 0.3f), Colour = 0xFFF4D0, Size = 0.5f, Opacity = 0.7f,
            Way = new(0, 0.6f, 0)
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Spark, IsAttached = true, Rate = 26, FromRing = true, Room = new(0.8f, 0.3f, 0.8f), Colour = 0x7CE0FF, Size = 0.45f,
            Life = 0.6f, Way = new(0, 2.8f, 0)
        });
        return item.Heard("hurry");
    }

    static SceneObject Veil()
    {
        const float radius = 5;
        var item = Area(new Invisibility(), radius, isOnGround: true);
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Rate = 16, Room = new(radius * 0.7f, 0.2f, radius * 0.7f), Colour = 0xE4DCFF, Size = 0.9f, Opacity = 0.35f,
            Way = new(0, 0.8f, 0)
        });
        return item.Heard("veil");
    }

    static SceneObject Eggs()
    {
        const float fallsFrom = 11, falls = 0.5f;
        var item = Area(new AirStrikeEffect { hitEffectNr = EffectTypes.Type.shotYellow, _imageEffect = "duck" }, EggsReach, isOnGround: true);
        item.Child("sky", new(0, fallsFrom, 0)).Add(new Particles
        {
            Form = ParticleForm.Drop, Rate = 26, Room = new(EggsReach * 0.65f, 0.5f, EggsReach * 0.65f), Colour = 0xFFF6DC, Size = 0.6f, Life = falls,
            Way = new(0, -fallsFrom / falls, 0), Strays = 0
        });
        item.Add(new Particles
        {
            Form = ParticleForm.Drop, Rate = 40, Room = new(EggsReach * 0.65f, 0.1f, EggsReach * 0.65f), Colour = 0xFFD23F, Size = 0.35f, Outward = 2,
            Way = new(0, 3.5f, 0), Gravity = 12
        });
        return item.Heard("eggs_rain", goesOn: true);
    }

    static SceneObject Sparkle()
    {
        const float radius = 4;
        var item = Area(new StunAreaEffect { lifetime = 2 }, radius, isOnGround: true);
        item.Add(new Particles
        {
            Form = ParticleForm.Star, Rate = 24, Room = new(radius * 0.7f, 0.2f, radius * 0.7f), Colour = 0xFFD84C, Size = 0.35f,
            Way = new(0, 1.6f, 0), Spin = 200
        });
        return item.Heard("veil");
    }

    static SceneObject Mine()
    {
        var effect = new SingleMineEffect { hitEffectNr = EffectTypes.Type.shotTower };
        var item = Area(effect, 1.3f);
        effect.animator = item.Acting("mine");
        effect.mySounds = item.Add(new WeaponSounds { clip = "mine_clicks", volume = 0.6f });
        item.Add(new GroundMark { Form = MarkForm.Dashes, Reach = 1.3f, Fill = 0.1f });
        effect.visualEffect = item.Child("burst");
        Blast(effect.visualEffect);
        effect.visualEffect.SetActive(false);
        return item;
    }

    static SceneObject Hunt()
    {
        var effect = new TomachawkMainEffect { _tomachawkWeapon = Tomahawk };
        var item = Alone(effect);
        var ring = GroundMarks.Ripple(item, 0x9A62D8, 1, 25, 0.8f, line: 0.4f);
        ring.Get<GroundMark>()!.Fill = 0;
        effect.effectRangeIndicator = ring.Get<Ripple>()!;
        return item;
    }

    static SceneObject MakeTomahawk()
    {
        var weapon = new TomachawkWeapon();
        var item = new SceneObject("tomahawk");
        item.Add<NetworkView>();
        weapon.model = item.Child("flight");
        weapon.model.Prop("rocket", scale: 2.2f);
        weapon.model.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 4, Room = new(0.15f), Colour = 0xFFB040, ColourAtEnd = 0x8C86A0, Size = 0.6f, Grows = 1.6f,
            Life = 0.7f, Way = default
        });
        weapon._explosionEffect = item.Child("burst");
        Blast(weapon._explosionEffect);
        weapon._explosionEffect.SetActive(false);
        weapon._targetImage = GroundMarks.Hidden(item, new() { Form = MarkForm.Disc, Reach = 1.8f, Colour = SideColours.Foe, Fill = 0.2f, Line = 0.16f });
        weapon._targetImage.Add(new MarkOnBar(() => Icons.Flame));
        item.Add(new SphereCollider { IsSensor = true, Radius = 0.9f, Notices = Making.Units });
        item.Add(weapon);
        return item;
    }
}
