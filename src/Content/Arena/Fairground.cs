using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What moves for no other reason than that it is a fair, and what haunts the quarter opposite. Nobody bumps into any of it.</summary>
static class Fairground
{
    const int roses = 0, cemetery = 1, fair = 2, pumpkins = 3;

    public static void Build(SceneObject town)
    {
        // Animals look over the hedge to the outer lanes, on both sides of the town.
        foreach (var quarter in (int[])[roses, fair])
        {
            PutGiraffe(At(town, quarter, -71.6f, -12, 90));
            PutElephant(At(town, quarter, -71.8f, 14, 90));
        }
        foreach (var (x, z) in ((float, float)[])[(-42, 3.4f), (-35.6f, -6.2f), (-32.6f, 8.2f), (-28.2f, 0.2f)])
            At(town, fair, x, z).Prop("balloons", scale: 0.9f).Add(new TranslationAnimation { animationDuration = 3.4f + x * 0.02f, amplitude = 0.22f })
                .Object.Add(new RotateAround { angleSpeed = 0.5f });
        At(town, fair, -50.4f, 24.4f, 90).Prop("spiral", new(0, 3.2f, 0), 0.8f).Add(new PlaySpiralRotation { _speed = 120 });
        foreach (var spot in Fair.Halves(-43.6f, 33.2f, 135))
            CookMeatballs(town.Child("kitchen", spot.Place));

        foreach (var quarter in (int[])[cemetery, pumpkins])
            foreach (var (x, z) in ((float, float)[])[(-34, -14), (-38, 18), (-24, 9)])
                foreach (var way in (FogAnimation.Direction[])[FogAnimation.Direction.Left, FogAnimation.Direction.Right])
                    At(town, quarter, x, z).Child("fog", new(way == FogAnimation.Direction.Left ? 3 : -2, 0, 0)).Add(new FogAnimation
                    {
                        startPosition = new(7, 0), endPosition = new(7, 0), speed = 0.5f, direction = way
                    })
                        .Object.Add(new GroundMark { Form = MarkForm.Glow, Reach = 3.6f, Colour = 0xDCE8F4, Fill = 0.35f });
        var moon = At(town, cemetery, -44.6f, -11).Prop("paper_moon");
        moon.Add<FaceToCamera>();
        moon.Add(new emissivePulse { frequency = 1.2f, baseMult = 0.48f });

        foreach (var spot in Fair.Halves(-47.4f, -47.4f, 45))
            PointOut(town.Child("way out", spot.Place), spot.Heading);
    }

    /// <summary>A place in one of the four quarters, told as for the first.</summary>
    static SceneObject At(SceneObject town, int quarter, float x, float z, float heading = 0)
    {
        var spot = Fair.Quarters(x, z, heading).ElementAt(quarter);
        var place = town.Child("at the fair", spot.Place);
        place.Transform.Rotation = Turn.Heading(spot.Heading);
        return place;
    }

    static void PutGiraffe(SceneObject place)
    {
        place.Prop("giraffe");
        var lower = place.Child("neck", new(0, 3, 0.95f));
        lower.Prop("giraffe_neck");
        var middle = lower.Child("neck", new(0, 1, 0));
        middle.Prop("giraffe_neck", scale: 0.94f);
        var upper = middle.Child("neck", new(0, 0.95f, 0));
        upper.Prop("giraffe_neck", scale: 0.88f);
        var head = upper.Prop("giraffe_head", new(0, 0.9f, 0));
        place.Add(new Giraffe { neck2 = middle, neck3 = upper, animator = Act(head, "giraffe_head"), idleTime = 16, idleTimeTolerance = 8 });
    }

    static void PutElephant(SceneObject place)
    {
        place.Prop("elephant", scale: 1.15f);
        var arm = place.Prop("elephant_arm", new(0.85f, 2.3f, 0.5f), 1.15f);
        var rod = place.Prop("elephant_rod", new(1, 2, 1.5f), 1.15f);
        Animator[] ears = [.. Doll.Sides.Select(side =>
        {
            var ear = place.Prop("elephant_ear", new(side * 0.72f, 3.5f, 0.3f), 1.15f, side > 0 ? 0 : 180);
            ear.Add<RandomSpeedAnimator>();
            return Act(ear, "elephant_ear");
        })];
        var elephant = place.Add(new Elephant
        {
            elephantRod = Act(rod, "elephant_rod"), elephantArm = Act(arm, "elephant_arm"), elephantEar = ears, minTimeRange = 6, maxTimeRange = 14
        });
        elephant.Run(elephant.FlapEars());
    }

    static Animator Act(SceneObject item, string figure) => item.Add(new Animator { Machine = Figures.Get(figure).Machine });

    /// <summary>From one pot into the other, all day long.</summary>
    static void CookMeatballs(SceneObject kitchen)
    {
        var (from, to) = (kitchen.Prop("pot", new(-1.1f, 0, 0), 0.8f), kitchen.Prop("pot", new(1.1f, 0, 0), 0.8f));
        from.Get<Figure>()!.IsStill = to.Get<Figure>()!.IsStill = true;
        var ball = kitchen.Prop("meatball", new(-1.1f, 0.9f, 0));
        kitchen.Add(new Cook { ball = ball.Add(new MeatBallBehaviour { target = kitchen.Child("pot", new(1.1f, 0.7f, 0)).Transform, lerpRate = 0.9f }) });
    }

    sealed class Cook : Component
    {
        const float pause = 3;

        public required MeatBallBehaviour ball;

        protected override void Started() => Run(Throw());

        IEnumerator<Wait> Throw()
        {
            while (true)
            {
                yield return Wait.Seconds(pause);
                ball.Object.SetActive(true);
                ball.StartLerping();
            }
        }
    }

    /// <summary>From the square of the town hall to the middle lane.</summary>
    static void PointOut(SceneObject place, float heading)
    {
        place.Transform.Rotation = Turn.Heading(heading);
        place.Add(new LineArrowsAnimations
        {
            arrows = [.. Enumerable.Range(0, 5).Select(i => place.Child("arrow", new(0, 0, i * 1.5f))
                .Add(new GroundMark { Form = MarkForm.Arrow, Reach = 1.1f, Breadth = 0.9f,
                Colour = 0xFFF8E8, Fill = 0.5f, Line = 0.08f }))],
        });
    }
}
