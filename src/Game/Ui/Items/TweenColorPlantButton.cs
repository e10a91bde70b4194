using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a picture blink between its colours and grey as long as a plant can be bought.</summary>
public sealed class TweenColorPlantButton : ElementComponent
{
    const float fades = 0.7f, pause = 0.8f;

    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    bool _tweenEnabled, _directionForward = true;
    Routine? blinking;

    /// <summary>While a plant is in hand, the picture is that plant's and keeps still.</summary>
    public bool PlantInItem { get; set; }

    public void EnableTween(bool enable)
    {
        if (_tweenEnabled == enable)
            return;
        _tweenEnabled = enable;
        if (enable)
        {
            _directionForward = true;
            blinking ??= Run(TweenAction());
        }
        else
            Element.Fade = Colour.White;
    }

    IEnumerator<Wait> TweenAction()
    {
        while (true)
        {
            if (_tweenEnabled)
                Element.FadeTo(_directionForward && !PlantInItem ? grey : Colour.White, fades);
            _directionForward = !_directionForward;
            yield return Wait.Seconds(pause);
        }
    }
}
