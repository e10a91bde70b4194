using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Runs after somebody on its own feet: its steps carry it, so that it never slides.</summary>
public sealed class Follow : Component
{
    const float paceVaries = 0.4f, turnsBy = 150;

    /// <summary>How long it takes to change pace and way.</summary>
    const float SpeedDampTime = 0.25f, DirectionDampTime = 0.25f;

    Animator avatar = null!;
    float speed, turn;

    // ---- set with the thing, and how near it comes
    public required Transform TargetObj;
    public float distance = 4;

    protected override void Started()
    {
        avatar = Get<Animator>()!;
        avatar.Speed = 1 + Whim.Range(-paceVaries, paceVaries);
    }

    protected override void Step()
    {
        if (TargetObj == null)
            return;
        var way = (TargetObj.Position - Transform.Position) with { Y = 0 };
        var isFar = way.Length() > distance;
        speed = Damped(speed, isFar ? 1 : 0, SpeedDampTime);
        if (isFar)
            turn = Damped(turn, TurnTo(Vector3.Normalize(way)), DirectionDampTime);
        avatar.Set("Speed", speed);
        Transform.Rotation *= Turn.Heading(turn * speed * turnsBy * Clock.Delta);
    }

    protected override void LateStep() => Transform.Position += avatar.RootMotion * Transform.Scale.X;

    /// <summary>From -1, sharply to the left, to 1.</summary>
    float TurnTo(Vector3 way)
    {
        var side = Vector3.Cross(Transform.Forward, way).Y;
        return Vector3.Dot(Transform.Forward, way) > 0 ? side : side > 0 ? 1 : -1;
    }

    static float Damped(float from, float to, float seconds) => from + (to - from) * (1 - MathF.Exp(-Clock.Delta / seconds));
}
