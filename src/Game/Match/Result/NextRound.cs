using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whoever has won a match of the cup is fetched into the next one, whatever he looks at by then: this says how soon.</summary>
public sealed class NextRound : Element
{
    /// <param name="secondsLeft">The lobby tells it when the last pair is through; 0 until then.</param>
    public NextRound(Func<double> secondsLeft)
    {
        (Dock, Position, PassesPointer) = (Dock.BottomLeft, new(16, 14), true);
        EachFrame(() =>
        {
            if (Children.Count == 0 && secondsLeft() is > 0 and var left)
                Show(left);
        });
    }

    void Show(double left) => Children =
    [
        new Row
        {
            Back = Theme.Plate, Padding = (16, 10), Gap = 10, Children =
            [
                new Label { Key = "cup_next_round", Style = Theme.Heading with { Size = 20 } }, new Countdown(left, Clear),
            ],
        },
    ];

    [Page("Next round")] static NextRound Example() => new(() => 42);
}
