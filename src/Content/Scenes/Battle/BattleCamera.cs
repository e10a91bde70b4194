using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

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

    /// <param name="share">Of the usual distance, as far as nobody comes to fight behind the tiles at the window's sides.</param>
    /// <param name="isLast">The battle is over, and so are the tiles.</param>
    public void Lean(Vector3 toward, float share, float seconds, bool isLast = false)
    {
        // At the right edge lie the tiles of those who wait: what it is about stands in the middle of the rest.
        const float tiles = 0.08f;
        near = usual * share;
        goal = Vector3.Lerp(middle, toward, 0.6f) + new Vector3(tiles * near, 0, 0);
        leans = seconds;
        if (!isLast)
            near = Math.Clamp(Farthest(goal) / FreeShare(), near, usual);
    }

    /// <summary>To the left or right.</summary>
    static float Farthest(Vector3 from)
    {
        const float room = 1.5f;
        return room + World.FindAll<HeroInfo>().Where(hero => !hero.dead).Select(hero => MathF.Abs(hero.meshTransform.Position.X - from.X)).DefaultIfEmpty().Max();
    }

    /// <summary>So much is seen to either side between the tiles, for each step that the camera stands away.</summary>
    static float FreeShare()
    {
        const float tiles = 0.3f; // of half the window's height
        return MathF.Tan(field / 2 * MathF.PI / 180) * (Aspect - tiles) * Widened;
    }

    static float Aspect => Canvas.Window.X / Canvas.Window.Y;

    /// <summary>Narrow windows must show both sides.</summary>
    static float Widened => MathF.Max(1, 1.5f / Aspect);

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
        Get<Camera>()!.FieldOfView = field;
        Transform.Place(at - Vector3.Transform(Vector3.UnitZ, turned) * away * Widened, turned);
    }

    protected override void Disabled() => Clock.Scale = 1;
}
