using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Goes from shot to shot, breathes a little, and leans after the pointer, so that the town has depth.</summary>
sealed class SquareCamera : Component
{
    const float takes = 0.7f;

    /// <summary>Of the town's camera, in degrees.</summary>
    public const float FieldOfView = 36;

    Shot from = Shot.Hub, to = Shot.Hub;
    Element? room;
    float gone = 1, fromPlace = 0.5f;
    Vector2 leaned;

    /// <param name="room">The part of the window that panels leave free; what the shot is about stands in its middle.</param>
    public void Go(Shot shot, Element? room = null) => (from, fromPlace, to, this.room, gone) = (Now, Place, shot, room, 0);

    /// <summary>Looks at it from the first picture on.</summary>
    public void Begin(Shot shot) => (from, to, gone) = (shot, shot, 1);

    Shot Now => Shot.Between(from, to, Motion.Eased(gone, Ease.InOut));

    /// <summary>As a share of the window's width.</summary>
    float Place =>
        float.Lerp(fromPlace, room.OrNull() is { } free ? free.ToScreen(free.Area.Centre).X / Canvas.Window.X : 0.5f,
            Motion.Eased(gone, Ease.InOut));

    /// <summary>The room's width, as a share of the window's height.</summary>
    float Across => room.OrNull() is { } free ? Math.Max(0.1f, free.Width * free.Canvas!.ScaleFactor / Canvas.Window.Y) : Canvas.Window.X / Canvas.Window.Y;

    protected override void Started() => Frame();

    protected override void Frame()
    {
        gone = Math.Min(1, gone + Clock.RealDelta / takes);
        var pointer = Vector2.Clamp(Input.Pointer / Canvas.Window * 2 - Vector2.One, -Vector2.One, Vector2.One);
        leaned = Vector2.Lerp(leaned, pointer, 1 - MathF.Exp(-3 * Clock.RealDelta));

        var (shot, time) = (Now, (float)Clock.Real);
        var high = 2 * MathF.Tan(float.DegreesToRadians(Get<Camera>()!.FieldOfView) / 2);
        var near = shot.Wide / high / Across;
        shot = shot with { Height = shot.Height * MathF.Max(1, near / shot.Away), Away = MathF.Max(shot.Away, near) };
        var target = shot.Target + new Vector3((0.5f - Place) * shot.Away * high * Canvas.Window.X / Canvas.Window.Y, 0, 0);
        var eye = target + new Vector3(leaned.X * 0.04f + MathF.Sin(time * 0.3f) * 0.015f,
            shot.Height / shot.Away + leaned.Y * 0.015f + MathF.Sin(time * 0.43f) * 0.006f, -1) * shot.Away;
        Transform.Place(eye, Turn.Toward(target - eye));
    }
}
