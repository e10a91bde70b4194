using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What remains of a town hall, seen from near, and who learned it all before it. After a victory the mayor, minions and balloons cheer.</summary>
static class VictoryShot
{
    /// <summary>For the town hall of the enemy. The own one lies opposite.</summary>
    static readonly Vector3 eye = new(43, 4.2f, 44.2f), seen = new(53, 2.2f, 53), learner = new(52, 0, 52);

    /// <summary>So far to the right of the hero, and behind him, as the picture shows it.</summary>
    static readonly Vector2 mayor = new(-2.6f, 0.2f);

    static readonly Vector2[]
        minions = [new(2.9f, -1), new(4.3f, 0), new(-4.7f, -0.9f), new(-6.2f, 0.2f)],
        balloons = [new(5.7f, 1.6f), new(-6.4f, 2.4f)];

    public static void Take(HeroInfo hero) => Take(hero, hasWon: true);

    public static void Take(HeroInfo hero, bool hasWon)
    {
        var side = hasWon == (hero.gameTeam == GameVars.GameTeam.TeamA) ? 1 : -1;
        var (view, stands) = (Of(eye), Of(learner));
        if (MapFollow.Instance.OrNull() is { } follow)
        {
            follow.IsOn = false;
            follow._camera.Transform.Place(view, Turn.Toward(Of(seen) - view));
            follow._camera.Transform.Jump();
        }
        foreach (var other in World.FindAll<HeroInfo>().Where(other => other != hero))
            other.Object.SetActive(false);
        ClearTheStage(stands);
        hero.Vkf.Agent?.Warp(stands);
        hero.ResetAllTargetSetup();
        hero.Object.Add(new Looking { To = view });
        TutorialMayor.Instance.OrNull()?.Show(At(mayor), view with { Y = 0 });
        if (World.FindAll<Game.MainBase>().Find(hall => hall.dead) is { } ruin)
            ClearTheTitle(ruin);
        if (!hasWon)
            return;
        hero.Vkf.GetAnimationController.SetStrike("cheer");
        Celebrate();

        Vector3 Of(Vector3 place) => place with { X = side * place.X, Z = side * place.Z };

        Vector3 At(Vector2 place)
        {
            var behind = Vector3.Normalize((stands - view) with { Y = 0 });
            return stands + new Vector3(behind.Z, 0, -behind.X) * place.X + behind * place.Y;
        }

        void Celebrate()
        {
            var party = new SceneObject("party");
            foreach (var (number, place) in minions.Index())
            {
                var guest = party.Acting($"minion{1 + number % 2}", At(place), scale: 1.3f);
                guest.Transform.Rotation = Turn.Heading(Turn.HeadingOf(view - At(place)));
                guest.Object.Add(new Hopping { Begins = number * 0.3f });
            }
            foreach (var place in balloons)
                party.Prop("balloons", At(place), scale: 0.8f);
            party.Child("confetti", stands + new Vector3(0, 6, 0)).Add(new Particles
            {
                Form = ParticleForm.Star, Rate = 40, Room = new(9, 1, 9), Colour = 0xFFD640, Size = 0.24f, Way = new(0, -2.4f, 0), Life = 3, Spin = 200
            });
            MatchMusic.End(isWon: true);
            Soundscape.AfterFanfare();
        }
    }

    /// <summary>What a match has left lying there, or was just pointing at.</summary>
    static void ClearTheStage(Vector3 middle)
    {
        const float large = 3, near = 12;
        foreach (var tower in World.FindAll<ObjectBuilding>())
            if (tower is not Game.MainBase && Vector3.Distance(tower.Transform.Position, middle) < near)
                tower.Object.SetActive(false); // fallen or not, it would stand before the guests
        foreach (var part in (IEnumerable<Component>)
            [.. World.FindAll<PowerupBox>(), .. World.FindAll<Beam>(), .. World.FindAll<TouchDownIndicator>(), .. World.FindAll<GroundMark>().Where(mark => mark.Reach > large)])
            part.Object.SetActive(false);
    }

    /// <summary>The winners' flag stands in the middle of the ruin, where the picture has its hero and its words.</summary>
    static void ClearTheTitle(Game.MainBase ruin)
    {
        const float aside = 4.6f, scale = 0.8f;
        if (ruin.Object.Find("flag bearer/flag") is not { } flag)
            return;
        flag.Transform.LocalPosition += new Vector3(aside, 0, 0);
        flag.Transform.LocalScale = new(scale);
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
