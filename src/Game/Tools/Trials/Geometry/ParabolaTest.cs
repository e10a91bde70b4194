/*
 * Shows three small geometry checks while a scene runs. The two components with a Frame method
 * read transforms set from outside, keep their results in public properties and leave them as they
 * are while a transform is missing. The third moves its own transform in Step, starting from the
 * place and time that it noted in Started.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The middle between two places, and an arc over it.</summary>
public sealed class ParabolaTest : Component
{
    const int parts = 20;

    public Transform? Ta, Tb, Ttop;

    public Vector3 a { get; private set; }
    public Vector3 b { get; private set; }
    public Vector3 midPoint { get; private set; }

    protected override void Frame()
    {
        if (Ta is null || Tb is null || Ttop is null)
            return;
        a = Ta.Position;
        b = Tb.Position;
        midPoint = (a + b) / 2;
        Ttop.Position = midPoint;

        var lines = SceneLines.Of(this);
        lines.Begin();
        lines.Draw(a, b, SceneLines.Red);
        var last = a;
        for (var i = 0; i <= parts; i++)
        {
            // The cast keeps i / parts from being a whole-number division, which would give 0 up
            // to the last step. With 20 parts, i = 5 lies a quarter of the way from a to b, at the
            // height of the midpoint.
            var next = Vector3.Lerp(a, b, (float)i / parts) with { Y = midPoint.Y };
            lines.Draw(last, next, i % 2 == 1 ? SceneLines.Green : SceneLines.Blue);
            last = next;
        }
        lines.End();
    }
}

/// <summary>The heading from one thing to another, in degrees.</summary>
public sealed class testAngle : Component
{
    public Transform? mainObject, targetObject;

    public float angle { get; private set; }

    protected override void Frame()
    {
        if (mainObject is not null && targetObject is not null)
            angle = MathUtils.AngleZXZeroToPlusZ(mainObject.Position, targetObject.Position);
    }
}

/// <summary>Flies to its target again and again.</summary>
public sealed class TestProjectile : Component
{
    public Transform? target;
    public float lifetime = 3, slider;

    public float result { get; private set; }

    Vector3 origin;
    double time;

    protected override void Started()
    {
        time = Clock.Now;
        origin = Transform.Position;
    }

    protected override void Step()
    {
        // With a lifetime of 3, 1.5 seconds give t = 0.5, which is halfway.
        var t = (float)(Clock.Now - time) / lifetime;
        if (target is not null)
            Transform.Position = Vector3.Lerp(origin, target.Position, Math.Clamp(t, 0, 1));
        // Clock and place start over together; with the old time, t would stay at 1 or above.
        if (t >= 1)
        {
            time = Clock.Now;
            Transform.Jump(origin);
        }
        result = 10 * Math.Clamp(slider, 0, 1);
    }
}
