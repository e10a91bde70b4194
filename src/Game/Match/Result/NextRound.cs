using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whoever goes on in the cup is fetched into his next match, whatever he does by then: this says how soon.</summary>
public sealed class NextRound : Row
{
    /// <param name="isBusy">In a fight it lies below the score; elsewhere at the upper edge.</param>
    public NextRound(double seconds, Func<bool> isBusy, Action? over = null)
    {
        (Dock, Back, Padding, Gap, PassesPointer) = (Dock.TopCentre, Theme.Plate, (14, 5), 10, true);
        Children = [new Label { Key = "cup_next_round", Style = Theme.Heading with { Size = 20 } }, new Countdown(seconds, over)];
        EachFrame(() => Position = new(0, isBusy() ? -96 : -12));
    }

    [Page("Next round")] static NextRound Example() => new(42, () => false);
}
