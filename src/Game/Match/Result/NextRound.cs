using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whoever goes on in the cup is fetched into his next match, whatever he does by then: this says how soon.</summary>
public sealed class NextRound : Row
{
    /// <param name="at">In a fight it lies below the score, and after it below what has decided the match; elsewhere at the upper edge. Null where there is another clock.</param>
    public NextRound(double seconds, Func<Whereabouts?> at, Action? over = null)
    {
        (Dock, Back, Padding, Gap, PassesPointer) = (Dock.TopCentre, Theme.Plate, (14, 5), 10, true);
        Children = [new Label { Key = "cup_next_round", Style = Theme.Heading with { Size = 20 } }, new Countdown(seconds, over)];
        EachFrame(() => (Position, Alpha) = (new(0, at() switch { Whereabouts.Busy => -96, Whereabouts.Result => -175, _ => -12 }), at() is null ? 0 : 1));
    }

    [Page("Next round")] static NextRound Example() => new(42, () => Whereabouts.Town);
}
