using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>While everybody waits for the arena, it says what today's matches are good for. Empty on other days, and in matches that don't count for it.</summary>
public sealed class GameEventHeadline : Element
{
    public GameEventHeadline()
    {
        (Name, PassesPointer) = ("event headline", true);
        Transform.After(0, Tell); // whoever begins the match is still saying what it is for
    }

    /// <summary>Watchers get nothing of the day, and neither do training, practice and matches among friends.</summary>
    static bool Counts(TownDay today) => !GameVars.spectateMode && today.Counts switch
    {
        DayCounts.Own => AccountUserLoginData.IfAny is { isTournament: true },
        DayCounts.WithOthers => GameVars.gameMode is GameModeType.competitive or GameModeType.casual,
        _ => GameVars.gameMode is GameModeType.competitive or GameModeType.casual or GameModeType.fakeCasual or GameModeType.tournament,
    };

    void Tell()
    {
        if (GameEvents.Running is not { Day: { } day } now || !Counts(day))
            return;
        Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Padding = (10, 6, 22, 6), Gap = 10, Back = Theme.Plate,
                Children =
                [
                    new Image(Pictures.Find(now.Picture)) { Size = new(46) },
                    new Label { Key = day.Headline, Values = now.Figures, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 20 } },
                ],
            },
        ];
    }
}
