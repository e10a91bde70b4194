using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Drifts about the place where it began, as a balloon on its string does.</summary>
public sealed class Balloon : Component
{
    public enum BaloonState { Calculation, ChangePosition }

    const float near = 0.1f;

    Vector2 _startPosition, _finalPosition;
    BaloonState balonState;

    // ---- set with the balloon
    public float speed = 1, radius;

    protected override void Started() => _startPosition = new(Transform.LocalPosition.X, Transform.LocalPosition.Y);

    public void CalculateNewPosition()
    {
        _finalPosition = new(Whim.Range(_startPosition.X, _startPosition.X + radius), Whim.Range(_startPosition.Y, _startPosition.Y + radius));
        balonState = BaloonState.ChangePosition;
    }

    protected override void Frame()
    {
        var at = Transform.LocalPosition;
        var way = new Vector3(_finalPosition, 0) - at;
        if (balonState == BaloonState.Calculation)
            CalculateNewPosition();
        else if (way.Length() < near)
            balonState = BaloonState.Calculation;
        else
            Transform.LocalPosition = (at + way * Math.Min(1, speed * Clock.Delta / way.Length())) with { Z = 0 };
    }
}

/// <summary>A balloon with something written on it.</summary>
public sealed class BallonSimple : Element
{
    readonly Label message;

    public BallonSimple()
    {
        (Back, Padding) = (Theme.Popup, (14, 9));
        Children = [new Label { Style = Theme.Body with { Size = 16 } }.As(out message)];
    }

    public void SetMessage(string text) => message.Text = text;
}
