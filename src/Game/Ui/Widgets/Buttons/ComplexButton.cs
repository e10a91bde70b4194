using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Slides its button in and out, between a place where it is hidden and one where it is seen.</summary>
public sealed class ComplexButton : ElementComponent
{
    const float time = 0.25f;

    public enum AnimationDirection { vertical, horizontal, all }

    // ---- set with the button
    public required Element buttonPositionUP, buttonPositionDOWN;

    TweenPosition2D? buttonTween;
    Vector2? originalPos;
    Action? buttonCallback;
    bool isInit;

    public Button GetButton => (Button)Element;

    Vector2 Shown => buttonPositionUP.Position;
    Vector2 Hidden => buttonPositionDOWN.Position;

    /// <summary>The button begins at the hidden height.</summary>
    /// <param name="newPosition">Stands above where the button is to slide, if not where it has always been.</param>
    public void SetButton(Action callback, Element? newPosition = null)
    {
        originalPos ??= Element.Position;
        Element.Position = new(newPosition?.Position.X ?? originalPos.Value.X, Hidden.Y);
        Element.Clicked -= OnClick;
        Element.Clicked += OnClick;
        (buttonCallback, isInit) = (callback, true);
    }

    void OnClick() => buttonCallback?.Invoke();

    public void SetButtonState(bool active) => Element.SetActive(active);

    /// <summary>A button that is seen leaves first, and comes back if it is to be shown.</summary>
    public void AnimateButton(bool show, AnimationDirection direction)
    {
        if (!isInit)
            return;
        if (Element.IsActiveInScene)
            moveButtonDown(direction, () =>
            {
                if (show)
                    moveButtonUp(direction);
                else
                    SetButtonState(false);
            });
        else
        {
            SetButtonState(show);
            if (show)
                moveButtonUp(direction);
        }
    }

    public void moveButtonDown(AnimationDirection direction, Action? done = null) => Move(Element.Position, At(direction, Hidden), done);
    public void moveButtonUp(AnimationDirection direction, Action? done = null) => Move(At(direction, Hidden), At(direction, Shown), done);

    void Move(Vector2 from, Vector2 to, Action? done)
    {
        buttonTween ??= Element.Add(new TweenPosition2D { wAnchorPosition = true, time = time });
        (buttonTween.from, buttonTween.to) = (from, to);
        buttonTween.Reset();
        buttonTween.Play(done);
    }

    /// <summary>The marker's place, as far as the button goes that way.</summary>
    Vector2 At(AnimationDirection direction, Vector2 marker) => direction switch
    {
        AnimationDirection.vertical => Element.Position with { Y = marker.Y },
        AnimationDirection.horizontal => Element.Position with { X = marker.X },
        _ => marker,
    };
}
