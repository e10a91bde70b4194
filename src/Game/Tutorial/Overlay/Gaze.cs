using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the camera of a film looks at: the one it is about, in the middle third, and with him all who stand about him.</summary>
sealed class Gaze : Component
{
    const float together = 9, farthest = 2.6f, follows = 4;

    /// <summary>Room above the heads, for what they say.</summary>
    static readonly Vector3 upward = new(0, 0, 1.7f);

    Transform about = null!;
    bool isAlone;

    /// <param name="isAlone">Whoever stands about him would only be seen by half.</param>
    public static Transform On(Transform about, bool isAlone = false)
    {
        var gaze = World.Only<Gaze>() ?? new SceneObject("gaze").Add<Gaze>();
        var comesFromElsewhere = gaze.about == null || UITutorialFilmEffect.instance is not { IsOn: true } || Vector3.Distance(gaze.Transform.Position, about.Position) > together;
        (gaze.about, gaze.isAlone) = (BodyOf(about), isAlone);
        if (comesFromElsewhere)
            gaze.Transform.Position = gaze.Goal;
        return gaze.Transform;
    }

    /// <summary>Both are in the picture, however long the lens is.</summary>
    public static bool Reaches(Transform about, Transform other) => Vector3.Distance(BodyOf(about).Position, BodyOf(other).Position) < together;

    static Transform BodyOf(Transform one) => one.Get<ObjectActor>()?.meshTransform ?? one;

    Vector3 Goal
    {
        get
        {
            if (isAlone)
                return about.Position + upward;
            Vector3[] others =
            [
                .. ObjectActor.All.OfType<HeroInfo>().Where(hero => hero is { dead: false, ghost: false, IsDestroyed: false, Object.IsActiveInScene: true })
                    .Select(hero => hero.meshTransform.Position).Where(place => Vector3.Distance(place, about.Position) < together),
            ];
            var aside = others.Aggregate(Vector3.Zero, (sum, place) => sum + place - about.Position) / Math.Max(1, others.Length);
            return about.Position + upward + (aside.Length() > farthest ? Vector3.Normalize(aside) * farthest : aside);
        }
    }

    protected override void Frame()
    {
        if (about != null)
            Transform.Position = Vector3.Lerp(Transform.Position, Goal, 1 - MathF.Exp(-follows * Clock.RealDelta));
    }
}
