using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>On the first page, while the player is on the cup's list: when the call comes, and the way off the list.</summary>
sealed class CupWait : Row
{
    readonly Element clock;

    internal CupWait()
    {
        (Name, Back, Padding, Gap, Height, Along) = ("cup wait", Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 }, (10, 4, 4, 4), 6, 46, Align.Centre);
        Children =
        [
            new Image(Pictures.Find("toy_league_12")) { Size = new(28) },
            new Label { Key = "cup", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16, Weight = Weight.Black } },
            new Element().As(out clock),
            new Button { Name = "cancel cup", Key = "CANCEL", Size = new(92, 36), Style = Theme.Quiet, Clicked = ChooseTournamentPanel.Withdraw },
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
