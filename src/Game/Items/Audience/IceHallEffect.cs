using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero on ice: slow to start and to turn, and it slides on when it stops. Where the match is decided.</summary>
public sealed class IceHallEffect : Component
{
    const float startPush = 12, turnPush = 5, newTarget = 0.1f, straight = 0.99f;
    const int stepsPerUnit = 3, slideSteps = 30;

    /// <summary>A goal beyond it holds him back no longer, or he would slide away from where he is sent.</summary>
    const int far = 4;

    HeroInfo _heroInfo = null!;
    Vector3 _currentPosition, course;
    Routine? _activeForce;
    bool isWalking;

    public bool IceEffectActive
    {
        get;
        set => (field, isWalking) = (value, value && isWalking); // the next ice finds him on firm ground
    }

    public void InitializeHero(HeroInfo hero) => _heroInfo = hero;

    public void ChangeState(ObjectActor.ObjectState state, Vector3 position)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        if (state == ObjectActor.ObjectState.walk && (!isWalking || IsTurning(position)))
            Push(isWalking ? turnPush : startPush, position);
        else if (state == ObjectActor.ObjectState.stay && isWalking)
        {
            isWalking = false;
            Start(Slide());
        }
        else if (state == ObjectActor.ObjectState.strike)
            _activeForce?.Stop();
    }

    /// <summary>Who holds the stick has a new goal in every step, and walks straight on all the same.</summary>
    bool IsTurning(Vector3 goal)
    {
        var way = goal - _heroInfo.meshTransform.Position;
        return Vector3.Distance(goal, _currentPosition) > newTarget && Vector3.Dot(way, course) < straight * way.Length() * course.Length();
    }

    void Push(float speed, Vector3 goal)
    {
        (isWalking, _currentPosition, course) = (true, goal, goal - _heroInfo.meshTransform.Position);
        Start(Hold(speed, stepsPerUnit * Math.Min(far, (int)Vector3.Distance(_heroInfo.meshTransform.Position, goal))));
    }

    void Start(IEnumerator<Wait> force)
    {
        _activeForce?.Stop();
        _activeForce = Run(force);
    }

    IEnumerator<Wait> Hold(float speed, int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            yield return Wait.EndOfStep;
            Shift(-_heroInfo.meshTransform.Forward * speed * Clock.Delta);
        }
    }

    IEnumerator<Wait> Slide()
    {
        var way = _heroInfo.meshTransform.Forward;
        for (var step = 0; step < slideSteps; step++)
        {
            yield return Wait.EndOfStep;
            Shift(way * Clock.Delta * (slideSteps - step / 1.5f) / 5);
        }
    }

    /// <summary>Never off the ground that one can walk on.</summary>
    void Shift(Vector3 by)
    {
        const float near = 0.5f;
        var goal = _heroInfo.meshTransform.Position + by;
        if (!_heroInfo.dead && !_heroInfo.IsHeroOnGlider && Walking.Nearest(goal, near, out var ground))
            _heroInfo.meshTransform.Position = ground with { Y = goal.Y };
    }
}
