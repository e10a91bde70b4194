using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>On the first page, while the player is on the cup's list: when the call comes, and the way off the list.</summary>
sealed class CupWait : Column
{
    readonly Element clock;

    internal CupWait()
    {
        (Name, Back, Padding, Gap, Align) = ("cup wait", Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 }, (12, 8), 6, Align.Stretch);
        Children =
        [
            new Row
            {
                Gap = 8, Height = 30, Align = Align.Centre, Children =
                [
                    new Image(Pictures.Find("toy_league_12")) { Size = new(28) },
                    new Label { Key = "cup_calls", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
                    new Element().As(out clock),
                ],
            },
            new Button { Name = "cancel cup", Key = "CANCEL", Height = 36, Style = Theme.Quiet, Clicked = ChooseTournamentPanel.Withdraw },
        ];
        Refresh();
    }

    internal void Refresh()
    {
        var waits = TournamentMode.instance.OrNull() is { HasApplied: true } cup ? cup : null;
        SetActive(waits is not null);
        clock.Children = waits is null ? [] : [new Countdown(waits.SecondsLeft)];
    }
}
