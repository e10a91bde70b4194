using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gears that mesh: something is being worked on.</summary>
public sealed class GearsUIAnimationController : ElementComponent
{
    public enum GearOrentation { left, right }
    public readonly record struct RotatingGear(Element gear, GearOrentation orientation);

    readonly record struct Pace(float turnTime, float deltaAngle, float waitTime);

    static readonly Pace speed1 = new(0.25f, 22.5f, 0.5f), speed2 = new(0.1f, 22.5f, 0.1f);

    Pace pace = speed1;

    // ---- set with the gears
    public IReadOnlyList<RotatingGear> gears = [];
    public bool animate = true;

    public void SetSpeedNormal() => pace = speed1;
    public void SetSpeedFast() => pace = speed2;

    protected override void Frame()
    {
        if (!animate)
            return;
        var angle = pace.deltaAngle * Clock.Delta / pace.turnTime;
        foreach (var (gear, orientation) in gears)
            gear.Angle += orientation == GearOrentation.left ? angle : -angle;
    }
}
