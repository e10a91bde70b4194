using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Flies along the road. The player pulls the land; whatever is to be looked at comes into the free room by itself.</summary>
sealed class RoadCamera : Component
{
    public const float Usual = 32;
    const float slope = 36, field = 36;

    Vector3 at, goal;
    float away = Usual, near = Usual, aside, asideGoal, pitch = slope, pitchGoal = slope;

    /// <param name="aside">How far to the left of the middle it stands, as a share of the window's width.</param>
    /// <param name="pitch">Degrees by which it looks down.</param>
    public void Go(Vector3 place, float near = Usual, float aside = 0, bool atOnce = false, float pitch = slope)
    {
        pitchGoal = pitch;
        goal = place;
        this.near = near;
        asideGoal = aside;
        if (atOnce)
            (at, away, this.aside, this.pitch) = (Within(goal), near, aside, pitch);
    }

    /// <summary>The land follows the pointer, by so many pixels.</summary>
    public void Drag(float pixels)
    {
        goal.X = goal.X - pixels / Canvas.Window.Y * High(away);
        near = Usual;
        asideGoal = 0;
        at.X = Within(goal).X;
        goal.X = at.X;
    }

    static float High(float away) => 2 * away * MathF.Tan(float.DegreesToRadians(field) / 2);

    /// <summary>The road's ends stay near the window's edges: there is nothing to see behind them.</summary>
    Vector3 Within(Vector3 place)
    {
        const float rest = 8.5f;
        if (near < Usual)
            return place;
        var most = MathF.Max(0, MathF.Abs(LongWay.Stone(0).X) + rest - High(Usual) * Canvas.Window.X / Canvas.Window.Y / 2);
        return place with { X = Math.Clamp(place.X, -most, most) };
    }

    protected override void Started() => Frame();

    protected override void Frame()
    {
        var share = 1 - MathF.Exp(-5 * Clock.RealDelta);
        at = Vector3.Lerp(at, Within(goal), share);
        away = float.Lerp(away, near, share);
        aside = float.Lerp(aside, asideGoal, share);
        pitch = float.Lerp(pitch, pitchGoal, share);
        var turned = Turn.Euler(pitch, 0, 0);
        var across = High(away) * Canvas.Window.X / Canvas.Window.Y;
        Get<Camera>()!.FieldOfView = field;
        Transform.Place(at + new Vector3(aside * across, 0, 1.4f) - Vector3.Transform(Vector3.UnitZ, turned) * away, turned);
    }
}
