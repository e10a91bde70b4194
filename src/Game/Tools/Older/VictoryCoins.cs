/*
 * Slides a row with a coin and a number in from the right, then counts the number up to value.
 * showCoins clears the last showing and runs startShow, whose tween starts Count when it ends. The
 * field counting holds whichever of the two routines was started last, so that the next call can
 * stop it.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Coins that slide in from the right, and then are counted.</summary>
public sealed class VictoryCoins : Element
{
    const int steps = 20;
    const float time = 1, slides = 0.5f;

    readonly Row coins;
    readonly Label valueText;
    readonly TweenPosition2D tween;
    Routine? counting;

    public int value = 2600;

    public VictoryCoins()
    {
        (Size, PassesPointer) = (new(240, 70), true);
        Children =
        [
            new Row
            {
                Gap = 10, Align = Align.Centre, IsActive = false,
                Children = [new Image(Pictures.Coin) { Size = new(54) }, new Label { Width = 150, Style = Theme.Title with { Size = 34 } }.As(out valueText)],
            }.As(out coins),
        ];
        tween = coins.Add(new TweenPosition2D { wAnchorPosition = true, time = slides });
    }

    public void showCoins(float delay)
    {
        counting?.Stop();
        valueText.Text = "";
        coins.SetActive(false);
        counting = Transform.Run(startShow(delay));
    }

    IEnumerator<Wait> startShow(float delay)
    {
        yield return Wait.Seconds(delay);
        coins.SetActive(true);
        (tween.from, tween.to) = (new(Canvas!.Width + coins.Width, 0), Vector2.Zero);
        tween.Reset();
        tween.Play(() => counting = Transform.Run(Count()));
    }

    IEnumerator<Wait> Count()
    {
        for (var step = 1; step <= steps; step++)
        {
            // Whole-number division: 2600 gives steps of 130, each shown for 0.05 seconds.
            valueText.Text = $"+{step * (value / steps)}";
            yield return Wait.Seconds(time / steps);
        }
        // Makes up for what the division drops: 2610 counts only to 2600 before this line.
        valueText.Text = $"+{value}";
    }
}
