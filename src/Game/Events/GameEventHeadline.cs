using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>While everybody waits for the arena, it says what today's matches are good for. Empty on other days, and in matches that don't count for it.</summary>
public sealed class GameEventHeadline : Element
{
    public GameEventHeadline()
    {
        (Name, PassesPointer) = ("event headline", true);
        if (AccountUserLoginData.IfAny is not { } account || GameEvents.Running is not { } now || now.eventID == TownEvent.Tournament && !account.isTournament
            || now.Title == "contests")
            return;
        Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Padding = (10, 6, 22, 6), Gap = 10, Back = Theme.Plate,
                Children =
                [
                    new Image(Pictures.Find(now.Picture)) { Size = new(46) },
                    new Label { Key = $"matchmaking_event_{now.eventID}_message", Values = now.Figures, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 20 } },
                ],
            },
        ];
    }
}
