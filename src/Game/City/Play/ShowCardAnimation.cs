using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card that flies in from the right, and has a frame while it is chosen.</summary>
public sealed class ShowCardAnimation : ElementComponent
{
    const float time = 0.5f, positionOffsetStart = 2200;

    TweenPosition2D? _tweenPosition;
    Vector2 _startPosition;

    // ---- set with the card
    public Element? frame;
    public string cardName = "";

    /// <summary>When all of it is over, as seconds after the card set out.</summary>
    public float waitTime { get; private set; }

    /// <param name="x">Where it comes to rest.</param>
    public void ShowCard(float x, float delay)
    {
        _tweenPosition ??= Element.Add(new TweenPosition2D { wAnchorPosition = true, time = time });
        _startPosition = Element.Position with { X = x };
        (waitTime, Element.Angle) = (_tweenPosition.time + delay, 0);
        (_tweenPosition.from, _tweenPosition.to) = (_startPosition with { X = positionOffsetStart }, _startPosition);
        _tweenPosition.Reset();
        Element.SetActive(true);
        _tweenPosition.Play();
    }

    public void SetOnStarPosition() => Element.Position = _startPosition;

    public void SetFrame(bool selected) => frame?.SetActive(selected);
}
