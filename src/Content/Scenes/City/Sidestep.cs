using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Somebody makes room with one hop, and hops back later.</summary>
sealed class Sidestep : Component
{
    const float takes = 0.45f, high = 0.55f;

    Vector3 home, from, to;
    Quaternion homeTurn, fromTurn, toTurn;
    float homeHeading, gone;

    /// <param name="waits">Seconds until the hop.</param>
    public static Sidestep Begin(SceneObject who, Vector3 place, float heading, float waits)
    {
        // Who was still on his way back has his home already.
        var step = who.Get<Sidestep>() ?? who.Add(new Sidestep
        {
            home = who.Transform.LocalPosition, homeTurn = who.Transform.LocalRotation, homeHeading = who.Get<Toy>()?.Heading ?? 0
        });
        step.Go(place, Turn.Heading(heading), heading, waits);
        return step;
    }

    public void Return() => Go(home, homeTurn, homeHeading, 0);

    public void Cheer()
    {
        Get<Toy>()?.Do("cheer");
        Get<Animator>()?.Trigger("cheer");
    }

    void Go(Vector3 place, Quaternion turn, float heading, float waits)
    {
        (from, to, fromTurn, toTurn, gone) = (Transform.LocalPosition, place, Transform.LocalRotation, turn, -waits);
        if (Get<Toy>() is { } toy)
            toy.Heading = heading; // and turns by himself
        if (!Object.IsActiveInScene)
            Stand(1);
    }

    protected override void Step()
    {
        if (gone >= takes)
            return;
        gone += Clock.Delta;
        Stand(Math.Clamp(gone / takes, 0, 1));
    }

    void Stand(float share)
    {
        if (share == 1)
            gone = takes;
        Transform.LocalPosition = Vector3.Lerp(from, to, Motion.Eased(share, Ease.InOut)) + new Vector3(0, high * MathF.Sin(share * MathF.PI), 0);
        if (Get<Toy>() is null)
            Transform.LocalRotation = Quaternion.Slerp(fromTurn, toTurn, share);
    }
}
