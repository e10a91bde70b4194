using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>On the first page, while the player is on the cup's list: when the call comes, and the way off the list. A press leads to the cup's page.</summary>
sealed class CupWait : Row
{
    readonly Element clock;

    internal CupWait()
    {
        (Name, Back, Padding, Gap, Height, Along) = ("cup wait", Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 }, (10, 4, 4, 4), 6, 46, Align.Centre);
        Clicked = () => GuiOrganize.Open<ChooseTournamentPanel>();
        Children =
        [
            new Image(Pictures.Find("toy_league_12")) { Size = new(28) },
            new Element().As(out clock), new Element { Grow = 1 },
            new Button { Name = "cancel cup", Key = "CANCEL", Size = new(112, 36), Style = Theme.Quiet, Clicked = ChooseTournamentPanel.Withdraw },
        ];
        Refresh();
    }

    [Page("Cup wait")]
    static CupWait Example()
    {
        var wait = new CupWait { Width = QuickPlayBanner.Wide };
        wait.Show(652);
        return wait;
    }

    internal void Refresh() => Show(TournamentMode.instance.OrNull() is { HasApplied: true } cup ? cup.SecondsLeft : null);

    void Show(double? seconds)
    {
        SetActive(seconds is not null);
        clock.Children = seconds is { } left ? [new Countdown(left, null)] : [];
    }
}
