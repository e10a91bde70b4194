using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Glitter that runs along both sides of a frame now and then: look here.</summary>
public sealed class FrameParticleController : ElementComponent
{
    const float minWaitTime = 2, maxWaitTime = 4;

    // ---- set with the frame: both ways around it, and the seconds to each of their points; the first one isn't used
    public Vector2[] positions1 = [default], positions2 = [default];
    public float[] times = [0];

    /// <summary>The first two run; the others glitter where they are.</summary>
    public Sparks[] idleParticleSystems1 = [], idleParticleSystems2 = [];

    /// <summary>Acts when its object next comes into play.</summary>
    public bool Active { get; set; }

    protected override void Enabled()
    {
        base.Enabled();
        Switch(false);
        if (Active)
            Run(Glitter());
    }

    IEnumerator<Wait> Glitter()
    {
        while (Active)
        {
            Switch(true);
            Run(MoveWithLerp(idleParticleSystems1[0], positions1));
            yield return Run(MoveWithLerp(idleParticleSystems1[1], positions2));
            Switch(false);
            yield return Wait.Seconds(Whim.Range(minWaitTime, maxWaitTime));
        }
    }

    void Switch(bool isOn)
    {
        foreach (var sparks in (Sparks[])[.. idleParticleSystems1, .. idleParticleSystems2])
            sparks.IsOn = isOn;
    }

    IEnumerator<Wait> MoveWithLerp(Element element, Vector2[] positions)
    {
        element.Position = positions[0];
        for (var next = 1; next < positions.Length; next++)
        {
            var from = element.Position;
            for (var passed = 0f; passed < times[next];)
            {
                yield return Wait.Next;
                passed += Clock.Delta;
                element.Position = Vector2.Lerp(from, positions[next], MathF.Min(1, passed / times[next]));
            }
        }
    }

    public void SetColors(Colour one, Colour other)
    {
        foreach (var sparks in idleParticleSystems1)
            sparks.Colours = [one];
        foreach (var sparks in idleParticleSystems2)
            sparks.Colours = [other];
    }

    /// <summary>Puts it around an element, silent until its player rests.</summary>
    public static void WinkAt(Element button)
    {
        var sparks = (Sparks[])[new Sparks { Rate = 60, SparkSize = 16 }, new Sparks { Rate = 60, SparkSize = 16 }];
        var frame = button.Put(new Element { PassesPointer = true, Children = sparks });
        var wink = frame.Add(new FrameParticleController { idleParticleSystems1 = sparks });
        var rest = frame.Add<UserIdleDetect>();
        rest.EnterIdleState += () => wink.RunAround(button.Size / 2);
        rest.EnterActiveState += () => wink.Switch(wink.Active = false);
    }

    void RunAround(Vector2 half)
    {
        const float perSecond = 520;
        (positions1, positions2) = ([-half, new(-half.X, half.Y), half], [half, new(half.X, -half.Y), -half]);
        (times, Active) = ([0, half.Y * 2 / perSecond, half.X * 2 / perSecond], true);
        Run(Glitter());
    }
}
