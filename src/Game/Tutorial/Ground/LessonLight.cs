using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where one ability is taught, the lane goes dim and only those stay in the light who matter.</summary>
public sealed class LessonLight : Component
{
    const float turns = 2.5f;

    static readonly Daylight day = new(), dim = new()
    {
        SunColour = new(0.36f, 0.34f, 0.42f), FromSky = new(0.2f, 0.24f, 0.4f), FromGround = new(0.12f, 0.11f, 0.14f)
    };

    readonly List<(Transform Of, GroundMark Pool)> pools = [];
    Daylight light = null!;
    float share;
    bool isDim;

    public static LessonLight? Instance => World.Only<LessonLight>();

    protected override void Created() => light = Object.Add(new Daylight());

    public void Dim(params (Transform Of, float Reach)[] lit)
    {
        Forget();
        isDim = true;
        foreach (var (of, reach) in lit)
        {
            var pool = new SceneObject("pool of light").Add(new GroundMark { Form = MarkForm.Glow, Reach = reach, Colour = 0xFFE9A8, Fill = 0.8f });
            pools.Add((of, pool));
        }
    }

    public void Day() => isDim = false;

    protected override void Frame()
    {
        var goal = isDim ? 1f : 0f;
        share += Math.Clamp(goal - share, -turns * Clock.Delta, turns * Clock.Delta);
        light.SunColour = Vector3.Lerp(day.SunColour, dim.SunColour, share);
        light.FromSky = Vector3.Lerp(day.FromSky, dim.FromSky, share);
        light.FromGround = Vector3.Lerp(day.FromGround, dim.FromGround, share);
        foreach (var (of, pool) in pools)
        {
            pool.Opacity = share;
            if (of != null)
                pool.Transform.Position = of.Position with { Y = 0 };
        }
        if (share == 0 && pools.Count > 0)
            Forget();
    }

    void Forget()
    {
        pools.ForEach(pool => pool.Pool.Object.Destroy());
        pools.Clear();
    }
}
