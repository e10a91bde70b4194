using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Sees the whole fight from one place. For the moments that turn it, it leans in and lets time slow down.</summary>
sealed class BattleCamera : Component
{
    const float pitch = 40, field = 40, usual = 26, arrivesFrom = 1.5f;

    /// <summary>So near to the next one a moment has to do without slow motion.</summary>
    const double apart = 5;

    static readonly Vector3 middle = new(0, 0, 0.6f);

    Vector3 at = middle, goal = middle;
    float away = usual * arrivesFrom, near = usual, tilt = pitch;
    float leans, slow;
    double slowedAt = -apart;
    bool isProud;

    protected override void Started() => Frame();

    /// <param name="share">Of the usual distance.</param>
    public void Lean(Vector3 toward, float share, float seconds)
    {
        // At the right edge lie the tiles of those who wait: what it is about stands in the middle of the rest.
        const float tiles = 0.08f;
        near = usual * share;
        goal = Vector3.Lerp(middle, toward, 0.6f) + new Vector3(tiles * near, 0, 0);
        leans = seconds;
    }

    /// <summary>Goes down to the team, to look it in the eyes.</summary>
    public void Admire()
    {
        const float narrow = 1.58f;
        var isNarrow = Canvas.Window.X < narrow * Canvas.Window.Y;
        (isProud, leans) = (true, 0);
        (goal, near) = (new(isNarrow ? 1.9f : 1.1f, 1.6f, -1), 12);
    }

    /// <summary>Time runs at this pace for so many real seconds. The last blow always does.</summary>
    public void Slow(float pace, float seconds, bool isLast = false)
    {
        if (Clock.Scale == 0 || !isLast && Clock.Real - slowedAt < apart)
            return;
        (Clock.Scale, slow) = (pace, seconds);
        slowedAt = Clock.Real;
    }

    protected override void Frame()
    {
        var passed = Clock.RealDelta;
        if (!isProud && leans > 0 && (leans -= passed) <= 0)
            (goal, near) = (middle, usual);
        // A lesson may hold time meanwhile.
        if (slow > 0 && (slow -= passed) <= 0 && Clock.Scale > 0)
            Clock.Scale = 1;
        var share = 1 - MathF.Exp(-(leans > 0 ? 6 : 2.6f) * passed);
        (at, away) = (Vector3.Lerp(at, goal, share), float.Lerp(away, near, share));
        tilt = float.Lerp(tilt, isProud ? 11 : pitch, share);
        var turned = Turn.Euler(tilt, 0, 0);
        // Narrow windows must show both sides.
        var far = away * MathF.Max(1, 1.5f / (Canvas.Window.X / Canvas.Window.Y));
        Get<Camera>()!.FieldOfView = field;
        Transform.Place(at - Vector3.Transform(Vector3.UnitZ, turned) * far, turned);
    }

    protected override void Disabled() => Clock.Scale = 1;
}
