using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Foodini.</summary>
static partial class Effects
{
    static Template Pig => new("pig", () =>
    {
        var item = new SceneObject("pig");
        item.Add(new PigHeroEffect { _animator = item.Acting("pig", scale: 1.2f) });
        item.Add(new Particles { Form = ParticleForm.Star, Burst = 14, Duration = 0.1f, Room = new(0.6f, 0.8f, 0.6f), Colour = 0xC07AF0, Size = 0.45f, Outward = 3, Way = new(0, 2, 0), Drag = 0.7f });
        return item;
    });

    static SceneObject Candy()
    {
        const float radius = 3.5f;
        var item = Area(new FoodiniCandy { hitEffectNr = EffectTypes.Type.shotPurple }, radius);
        (item.Tag, item.Layer) = (Tags.WEAPON, Layers.Of("weapon"));
        item.Add(new SphereCollider { Radius = 0.8f, Centre = new(0, 0.8f, 0) });
        item.Prop("candy", scale: 2);
        item.Add(new GroundMark { Form = MarkForm.Disc, Reach = radius, Colour = 0xF27FB0, Fill = 0.3f });
        item.Add(new Particles { Form = ParticleForm.Ring, Rate = 5, Room = new(radius * 0.7f, 0.1f, radius * 0.7f), Colour = 0xF9A8D4, Size = 0.5f, Way = new(0, 1.2f, 0) });
        item.Add<NetworkView>();
        return item;
    }
}
