/*
 * Moves the parts of a tower at turns of its life; Play is called again and again until it calls
 * finished. Two of the animations finish at the first call. TowerDeadAnimation chooses its
 * movements by the seconds since it was constructed, not since the first Play: the gun rocks,
 * turns and drifts apart, while sinking and the flag run on top. Each movement goes by the frame's
 * time, so it keeps its pace at any frame rate.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a tower shows at a turn of its life, played on with each picture.</summary>
public abstract class TowerAnimationBase(TowerView view) : IAnimation
{
    protected readonly TowerView _towerView = view;

    public abstract void Play(Action finished);
}

/// <summary>Nothing is seen of it.</summary>
public sealed class TowerGoToSleepAnimation(TowerView view) : TowerAnimationBase(view)
{
    public override void Play(Action finished) => finished();
}

/// <summary>Nothing is seen of it.</summary>
public sealed class TowerShutDownLaserAnimation(TowerView view) : TowerAnimationBase(view)
{
    public override void Play(Action finished) => finished();
}

/// <summary>
/// A tower that comes apart in ten seconds: its gun rocks, turns and sinks, its parts drift away, and a minion raises a flag. Towers of a match
/// fall in a way of their own.
/// </summary>
public sealed class TowerDeadAnimation : TowerAnimationBase
{
    const int most = 10;
    const float rocks = 0.5f, turns = 1.2f, flagFrom = 1.5f, sinks = 1.7f, flagTo = 5.7f, end = 10;
    const float widest = 30, rockSpeed = 600, turnSpeed = 150, rise = 100, gearsLie = -0.004f, headLies = -0.007f;

    readonly Transform firstHand;
    readonly IReadOnlyList<Transform> gears;
    readonly Transform[] _minionComponents;
    readonly Vector3[] _translations;
    readonly Curve _curve;
    readonly double since = Clock.Now;
    bool isFlagRaised;
    float direction = 1, angle;

    /// <param name="firstHand">Holds the parts that drift away.</param>
    public TowerDeadAnimation(TowerView view, Transform firstHand, IReadOnlyList<Transform> gears, Curve curve) : base(view)
    {
        (this.firstHand, this.gears, _curve) = (firstHand, gears, curve);
        // Copied into an array, because DriftApart takes these parts from their parent and the
        // list of children changes with that. At most ten take part, each with a drift of up to 30
        // units a second sideways and 2 upwards.
        _minionComponents = [.. firstHand.Children.Take(most)];
        _translations = [.. _minionComponents.Select(_ => new Vector3(Chance.Range(-30f, 30f), 2, Chance.Range(-30f, 30f)))];
    }

    public override void Play(Action finished)
    {
        var passed = (float)(Clock.Now - since);
        _towerView.smokeParticle?.SetActive(true);
        if (passed >= end)
        {
            // After DriftApart the parts no longer hang under firstHand and would outlive it, so
            // each is destroyed by itself. The return keeps the movements below from touching what
            // is gone.
            foreach (var part in _minionComponents)
                part.Object.Destroy();
            firstHand.Object.Destroy();
            finished();
            return;
        }
        // One of three phases: rocking to 0.5 seconds, turning to 1.2, then drifting to the end.
        // While it turns, the curve is read from 0.625 to 1.5, as the time is divided by 0.8.
        if (passed < rocks)
            Rock();
        else if (passed < turns)
            firstHand.LocalRotation = Turn.Euler(widest, Turn.HeadingOf(firstHand.Forward) + widest * _curve.At(passed / 0.8f), widest);
        else
            DriftApart();
        // These overlap the phases above: sinking lasts from 1.2 to 1.7 seconds and the flag from
        // 1.5 to 5.7, so for 0.2 seconds the tower drifts, sinks and raises its flag at once.
        if (passed is > turns and < sinks)
            Sink();
        if (passed is > flagFrom and < flagTo)
            RaiseFlag();
    }

    void Rock()
    {
        angle += direction * rockSpeed * Clock.Delta;
        // The angle is set back to exactly 30 before it turns round. After a long frame it might
        // otherwise still be beyond the limit at the next call and turn round again, stuck at the
        // edge. A full swing of 60 degrees takes 0.1 seconds.
        if (MathF.Abs(angle) >= widest)
            (angle, direction) = (MathF.Sign(angle) * widest, -direction);
        firstHand.LocalRotation = Turn.Euler(angle, Turn.HeadingOf(firstHand.Forward) + turnSpeed * Clock.Delta, 0);
    }

    void DriftApart()
    {
        for (var part = 0; part < _minionComponents.Length; part++)
        {
            // Parts are let go before firstHand rises below, so that they follow their own drift
            // and not its climb.
            _minionComponents[part].SetParent(null);
            _minionComponents[part].Position += _translations[part] * Clock.Delta;
        }
        firstHand.Position += new Vector3(0, rise * Clock.Delta, 0);
    }

    void Sink()
    {
        foreach (var gear in gears)
            Approach(gear, gearsLie);
        if (_towerView.head is not { } head)
            return;
        Approach(head, headLies);
        head.LocalRotation = Quaternion.Slerp(head.LocalRotation, Quaternion.Identity, Clock.Delta);
    }

    void RaiseFlag()
    {
        if (_towerView.minionHoldingFlag is not { } flag)
            return;
        flag.SetActive(true);
        // RaiseFlag runs with each Play in its time, but the trigger must be pulled only once.
        if (!isFlagRaised)
            flag.GetInChildren<Animator>()?.Trigger("activate");
        isFlagRaised = true;
        Approach(flag.Transform, 1, speed: 5);
    }

    static void Approach(Transform what, float height, float speed = 1)
    {
        var place = what.LocalPosition;
        // Covers a share of the way that is left, so it slows towards the end: at speed 5 and a
        // frame of 0.02 seconds, a tenth of it. The cap at 1 makes a long frame land on the height
        // instead of beyond it.
        what.LocalPosition = place with { Y = float.Lerp(place.Y, height, MathF.Min(1, speed * Clock.Delta)) };
    }
}
