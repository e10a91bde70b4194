using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What plants shoot and throw.</summary>
static partial class Effects
{
    static IEnumerable<Template> OfPlants =>
    [
        new("Effect.Plant.Range", () => Alone(new PlantRangeDirectWeapon { hitEffectNr = EffectTypes.Type.shotPurple })),
        ForAll("Effect.Plant.Cannonball", Pumpkin), ForAll("Effect.Lava", Lava),
    ];

    static SceneObject Pumpkin()
    {
        const float radius = 2.6f;
        var effect = new PlantCannon { lifetime = 6, hitEffectNr = EffectTypes.Type.shotYellow };
        var item = Thrown(effect, radius, "pumpkin", 0.8f, 0xFFB040);
        effect.hitVFX = item.Child("burst");
        Blast(effect.hitVFX);
        effect.hitVFX.SetActive(false);
        effect.trail = effect.bullet.Get<Particles>()!;
        return item;
    }

    static SceneObject Lava()
    {
        const float radius = 1.5f;
        var effect = new PlantLava { hitEffectNr = EffectTypes.Type.shotYellow };
        var item = Thrown(effect, radius, "cannonball", 0.7f, 0xFF7A28);
        effect.lavaGround = item.Child("pool");
        effect.lavaGround.Add(new GroundMark { Reach = radius, Colour = 0xFF6A20, Fill = 0.75f, Line = 0.12f });
        effect.dedicatedTeamIndicator = effect.lavaGround.Add(new GroundMark { Form = MarkForm.Ring, Reach = radius + 0.1f, Line = 0.09f });
        effect.lavaGround.Add(new Particles
        {
            Form = ParticleForm.Puff, IsAttached = true, Rate = 14, Room = new(radius * 0.6f, 0.1f, radius * 0.6f), Colour = 0xFFC040,
            ColourAtEnd = 0xE2483A, Size = 0.45f, Glows = true, Way = new(0, 1.6f, 0)
        });
        effect.lavaGround.Heard("tar_bubbles", goesOn: true);
        return item;
    }

    static SceneObject Thrown(ThrownEffect effect, float radius, string figure, float scale, uint trail)
    {
        var item = Area(effect, radius, isOnGround: true);
        effect.attackCollider = item.Get<SphereCollider>()!;
        effect.bullet = item.Child("flight");
        effect.bullet.Prop(figure, scale: scale);
        effect.bullet.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 3, Room = new(0.15f), Colour = trail, ColourAtEnd = 0x8C86A0, Size = 0.45f, Grows = 1.4f,
            Life = 0.6f, Way = default
        });
        return item;
    }
}
