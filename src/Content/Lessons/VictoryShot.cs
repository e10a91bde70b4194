using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The winners before the ruin, seen from near: the hero turns round, the mayor and four minions cheer.</summary>
static class VictoryShot
{
    static readonly Vector3 eye = new(43, 4.2f, 44.2f), seen = new(53, 2.2f, 53), winner = new(52, 0, 52);

    public static void Take(HeroInfo hero)
    {
        if (MapFollow.Instance.OrNull() is { } follow)
        {
            follow.IsOn = false;
            follow._camera.Transform.Place(eye, Turn.Toward(seen - eye));
            follow._camera.Transform.Jump();
        }
        hero.Vkf.Agent?.Warp(winner);
        hero.ResetAllTargetSetup();
        hero.Object.Add(new Looking { To = eye });
        hero.Vkf.GetAnimationController.SetStrike("cheer");
        TutorialMayor.Instance.OrNull()?.Show(winner + new Vector3(-1.9f, 0, 1.9f), eye with { Y = 0 });
        foreach (var other in World.FindAll<HeroInfo>().Where(other => other != hero))
            other.Object.SetActive(false);
        var guests = new SceneObject("guests");
        foreach (var (number, place) in ((Vector2[])[new(1.8f, -1.2f), new(3.1f, -0.2f), new(-0.8f, 3), new(-2.6f, 3.4f)]).Index())
        {
            var guest = guests.Acting($"minion{1 + number % 2}", winner + new Vector3(place.X, 0, place.Y));
            guest.Transform.Rotation = Turn.Heading(225);
            guest.Object.Add(new Hopping { Begins = number * 0.3f });
        }
        guests.Child("confetti", winner + new Vector3(0, 6, 0)).Add(new Particles
        {
            Form = ParticleForm.Star, Rate = 40, Room = new(9, 1, 9), Colour = 0xFFD640, Size = 0.24f, Way = new(0, -2.4f, 0), Life = 3, Spin = 200
        });
        SoundManager.PlayOneOf("fanfare_victory");
    }

    /// <summary>Until the picture is over.</summary>
    sealed class Looking : Component
    {
        public Vector3 To { get; init; }

        protected override void Frame()
        {
            var body = Get<HeroInfo>()!.meshTransform;
            body.LookAt(To with { Y = body.Position.Y });
        }
    }

    /// <summary>What small people do when they have won.</summary>
    sealed class Hopping : Component
    {
        const float high = 0.55f, often = 5;

        public float Begins { get; init; }

        protected override void Frame() =>
            Transform.Position = Transform.Position with { Y = high * MathF.Abs(MathF.Sin(((float)Clock.Real + Begins) * often)) };
    }
}
