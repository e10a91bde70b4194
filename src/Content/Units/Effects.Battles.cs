using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Of the powers in automatic battles, which are for the whole field.</summary>
static partial class Effects
{
    public const float PowerReach = 3.6f;

    const float cometFalls = 0.3f;

    static readonly Template comet = new("battle comet", Comet);

    static IEnumerable<Template> OfBattles =>
    [
        new("Effect.Powerup.Comets", () =>
        {
            var mark = new GroundMark { Form = MarkForm.Disc, Reach = PowerReach, Colour = 0xFFD640, Fill = 0.2f, Line = 0.14f };
            var effect = new CometsEffect
            {
                mark = mark, comet = comet, falls = cometFalls, thrown = victim => Entrance.Of(victim, default, 0.55f, 2.2f),
                    hitEffectNr = EffectTypes.Type.shotYellow,
            };
            var item = Area(effect, PowerReach + 1);
            item.Add(mark);
            return item;
        }),
        new("Effect.Powerup.SlowField", () =>
        {
            var item = Area(new SlowFieldEffect(), PowerReach, isOnGround: true);
            item.Add(new Particles
            {
                Form = ParticleForm.Puff, Rate = 14, Room = new(PowerReach * 0.7f, 0.1f, PowerReach * 0.7f), Colour = 0xA8D86A, Size = 0.7f, Opacity = 0.5f,
                Way = new(0, 0.5f, 0),
            });
            return item.Heard("veil");
        }),
    ];

    static SceneObject Comet()
    {
        Vector3 from = new(-3, 11, 2);
        var item = new SceneObject("comet");
        var flight = item.Prop("comet", from, 1.3f);
        flight.Transform.LocalRotation = Turn.Toward(-from);
        flight.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 2, Life = 0.5f, Size = 0.7f, Colour = 0xFFC04A, ColourAtEnd = 0x6A5A64, Opacity = 0.7f, Way = default,
        });
        var burst = item.Child("burst");
        Blast(burst);
        burst.SetActive(false);
        item.Add(new FallingComet { Flight = flight, Burst = burst, From = from });
        return item;
    }

    sealed class FallingComet : Component
    {
        const float stays = 1.2f;

        float passed;

        public required SceneObject Flight { get; init; }
        public required SceneObject Burst { get; init; }
        public required Vector3 From { get; init; }

        protected override void Step()
        {
            passed += Clock.Delta / cometFalls;
            Flight.Transform.LocalPosition = From * Math.Max(0, 1 - passed);
            if (passed < 1)
                return;
            Flight.SetActive(false);
            Burst.SetActive(true);
            Object.Destroy(stays);
            IsOn = false;
        }
    }
}
