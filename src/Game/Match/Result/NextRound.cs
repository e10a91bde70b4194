using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whoever has won a match of the cup is fetched into the next one, whatever he looks at by then: this says how soon.</summary>
public sealed class NextRound : Element
{
    double at = Clock.Real;

    public NextRound()
    {
        (Dock, Position, PassesPointer) = (Dock.BottomLeft, new(16, 14), true);
        EachFrame(() => Show(ClientNetworkManagerNew.Instance.OrNull()?.CupGoesOnAt ?? 0));
    }

    /// <summary>The lobby tells it when the last pair is through.</summary>
    void Show(double goesOnAt)
    {
        if (goesOnAt <= at)
            return;
        at = goesOnAt;
        Children =
        [
            new Row
            {
                Back = Theme.Plate, Padding = (16, 10), Gap = 10, Children =
                [
                    new Label { Key = "cup_next_round", Style = Theme.Heading with { Size = 20 } }, new Countdown(at - Clock.Real, Clear),
                ],
            },
        ];
    }

    [Page("Next round")]
    static NextRound Example()
    {
        var next = new NextRound();
        next.Show(Clock.Real + 42);
        return next;
    }
}
