using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Flies in a high arc.</summary>
public sealed class BombProjectileMotion : Component
{
    const float G = 139.81f, alpha = MathF.PI / 4;

    Vector3 start, target;
    float speed, flightTime;
    double since;
    Action? landed;

    public bool Activated => landed is not null;
    public Vector3 Target => target;

    public void Fire(Vector3 target, Action landed)
    {
        start = Transform.Position;
        this.target = target;
        this.landed = landed;
        since = Clock.Now;
        speed = MathF.Sqrt(Vector3.Distance(start, target) * G);
        var up = speed * MathF.Sin(alpha);
        flightTime = MathF.Max(0.01f, (up + MathF.Sqrt(up * up + 2 * G * MathF.Max(0, start.Y))) / G);
    }

    /// <summary>Somebody has caught it.</summary>
    public void Stop() => landed = null;

    protected override void Step()
    {
        if (landed is null)
            return;
        var passed = (float)(Clock.Now - since);
        if (passed < flightTime)
        {
            Transform.Position = Vector3.Lerp(start, target, passed / flightTime) with
            {
                Y = start.Y + speed * MathF.Sin(alpha) * passed - 0.5f * G * passed * passed
            };
            return;
        }
        Transform.Position = target;
        var then = landed;
        landed = null;
        then();
    }
}
