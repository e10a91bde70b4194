using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A golden arrow from the hero's feet along the way that he can walk, and a ring where it ends.</summary>
public sealed class LookAtArrow : Component
{
    /// <summary>Away from the viewer, it begins behind the hero's health bar, which would hide it.</summary>
    const float behindBar = 2.6f, startsToHide = 0.65f, hides = 0.8f;

    const float begins = 1.6f, longest = 5, shortest = 1.2f, askedEvery = 0.3f, endsBefore = 2;

    readonly List<Vector3> corners = [];
    GroundMark arrow = null!, ring = null!;
    HeroInfo? hero;
    double askAgain;

    public Transform? transformTarget { get; private set; }

    /// <summary>From the hero to where it leads.</summary>
    public Vector3 Way => hero == null || transformTarget == null ? default : transformTarget.Position - hero.meshTransform.Position;

    public static LookAtArrow? Instance => World.Only<LookAtArrow>();

    protected override void Created()
    {
        arrow = Object.Add(new GroundMark { Form = MarkForm.Arrow, Reach = longest, Breadth = 1.3f, Colour = 0xFFC93C, Fill = 0.4f, Flow = 3, IsOn = false });
        ring = new SceneObject("goal").Add(new GroundMark { Form = MarkForm.Ring, Reach = 1.8f, Colour = 0xFFC93C, Line = 0.16f, Fill = 0.16f, IsOn = false });
    }

    public void Show(HeroInfo from, Transform to) => (hero, transformTarget, askAgain) = (from, to, 0);

    /// <summary>At once: the last picture of a lesson switches this off, and the ring would stay.</summary>
    public void Hide()
    {
        transformTarget = null;
        arrow.IsOn = ring.IsOn = false;
    }

    protected override void Frame()
    {
        if (hero == null || transformTarget == null)
        {
            arrow.IsOn = ring.IsOn = false;
            return;
        }
        var (from, to) = (hero.meshTransform.Position with { Y = 0 }, transformTarget.Position with { Y = 0 });
        if (Clock.Now >= askAgain)
        {
            askAgain = Clock.Now + askedEvery;
            Walking.FindPath(from, to, corners);
        }
        ring.IsOn = true;
        ring.Transform.Position = to;
        ring.Transform.LocalScale = new(1 + 0.08f * MathF.Sin((float)Clock.Real * 5));
        var away = Vector3.Distance(from, to);
        var corner = corners.Find(corner => Vector3.Distance(corner with { Y = 0 }, from) > begins);
        var ahead = Vector3.Normalize(((corner == default ? to : corner) - from) with { Y = 0 } + new Vector3(0, 0, 1e-4f));
        var start = begins + behindBar * Math.Clamp((Vector3.Dot(ahead, Depth()) - startsToHide) / (hides - startsToHide), 0, 1);
        arrow.IsOn = away > start + shortest + endsBefore;
        if (!arrow.IsOn)
            return;
        arrow.Reach = Math.Min(longest, away - start - endsBefore);
        Transform.Place(from + ahead * start, Turn.Heading(Turn.HeadingOf(ahead)));
    }

    /// <summary>Along the ground, away from the viewer.</summary>
    static Vector3 Depth() => Camera.Main is { } camera ? Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) : default;
}
