/*
 * Lets a search last a given number of seconds and then calls the action it was given. The plate
 * itself asks no lobby: Tick compares the clock with the moment of building in each frame. It ends
 * in one of two ways, through Cancel, which never calls the action, or through Tick once the time
 * is over. Start, cancelling and the end of the time are each reported as an event.
 */
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Stands in the place of the way on while a match is being looked for: how long it takes about, how long it has taken, and the way out.</summary>
public sealed class SearchPlate : BasePanel
{
    readonly NumberLabel clock;
    /// <summary>
    /// Set when the plate is built, so the time counts from there and not from the first frame.
    /// </summary>
    readonly double begin = Clock.Real;

    /// <param name="found">Called when the time is over, unless the player has turned away.</param>
    public SearchPlate(int seconds, Action found) : base("search")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        Children =
        [
            new Column
            {
                Dock = Dock.BottomRight, Position = new(-16, 14), Width = 254, Back = Theme.Panel with { Edge = Theme.Gold, EdgeWidth = 3 },
                Padding = (14, 10, 14, 12), Gap = 1, Align = Align.Centre,
                Children =
                [
                    new Label($"{Localization.Localize("search_time")}  {GameInfo.calculateFormatTime(seconds)}")
                    {
                        Style = Theme.Small with { Colour = Theme.Paper }, Overflow = Overflow.Run
                    },
                    new Label
                    {
                        Key = "search_title", Height = 26, Width = 222, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Weight = Weight.Black }
                    },
                    new NumberLabel
                    {
                        Written = passed => GameInfo.calculateFormatTime(passed),
                        Style = Theme.Title with { Size = 40, LineHeight = 1.05f, Colour = 0xFFD36E }
                    }.As(out clock),
                    new Button
                    {
                        Name = "cancel", Key = "CANCEL", Style = Theme.Quiet, Size = new(222, 46), Margin = (0, 4, 0, 0), Clicked = Cancel
                    }.As(out var cancel),
                ],
            },
        ];
        cancel.Add<PressedByEscape>();
        // Only this closure holds the length and the action; no field keeps them.
        EachFrame(() => Tick(seconds, found));
        SetEvent(GAMESEARCH, GAMESEARCHSTART);
    }

    [Page] static SearchPlate Example() => new(5, () => { });

    void Cancel()
    {
        Dismiss();
        SetEvent(GAMESEARCH, GAMESEARCHCANCEL);
    }

    void Tick(int seconds, Action found)
    {
        clock.Value = (int)(Clock.Real - begin);
        // With 5 seconds, 4.9 still returns here and 5.0 goes on. With 0 the first frame already
        // ends the search.
        if (Clock.Real - begin < seconds)
            return;
        // Stands before the action, so that the plate is already dismissed when the action brings
        // up whatever follows.
        Dismiss();
        found();
        SetEvent(GAMESEARCH, GAMESEARCHACCEPTOPEN);
    }
}
