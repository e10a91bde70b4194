/*
 * Shows a text about the hero whose playerID is this program's own, either as this program knows
 * him or as the room answers. StateInfoReportUtil writes the client's report at once; the server's
 * is asked for through the hero and comes back by his event. Both end in PrintReport, which opens
 * the panel. myActor is the hero whose answer is awaited, otherwise null.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Compares what this program and the room know of the own hero. Three quick taps on the figures in the corner open it.</summary>
public sealed class StateInfoReport : BasePanel
{
    const float tapsWithin = 1;
    const int tapsToOpen = 3;

    readonly Label title, statusText;
    ObjectActor? myActor;
    /// <summary>
    /// Lies infinitely far back, so the very first tap starts a count.
    /// </summary>
    double firstTap = double.NegativeInfinity;
    int taps;

    public StateInfoReport() : base("state report")
    {
        (Dock, Position) = (Dock.Right, new(-10, 0));
        Children =
        [
            new Column
            {
                Width = 330, Padding = Theme.Gap, Gap = Theme.GapSmall, Back = Theme.Card, // the colours of the report are dark
                Children =
                [
                    new Label { Style = Theme.Heading with { Colour = Theme.Ink }, Align = Align.Centre }.As(out title),
                    new Label { Style = Theme.OnPaper with { Size = 15 } }.As(out statusText),
                    new Row
                    {
                        Gap = Theme.GapSmall,
                        Children =
                        [
                            new Button { Name = "client", Text = "CLIENT", Grow = 1, Clicked = PrintHeroReportClient },
                            new Button { Name = "server", Text = "SERVER", Grow = 1, Clicked = PrintHeroReportServer },
                            new Button { Name = "close report", Icon = Icons.Close, Size = new(44, 44), Clicked = () => showHide(false) },
                        ],
                    },
                ],
            },
        ];
        SetActive(false);
    }

    [Page]
    static StateInfoReport Example()
    {
        var report = new StateInfoReport();
        report.PrintHeroReportClient();
        return report;
    }

    public void Tap()
    {
        // The second runs from the first tap, not from the last. Taps at 0, 0.3 and 0.6 open the
        // report; at 0, 0.6 and 1.2 the third begins a new count.
        if (Clock.Real - firstTap > tapsWithin)
            (taps, firstTap) = (0, Clock.Real);
        if (++taps == tapsToOpen && Clock.Real - firstTap < tapsWithin)
            PrintHeroReportClient();
    }

    public void PrintHeroReportClient()
    {
        title.Text = "CLIENT";
        PrintReport(StateInfoReportUtil.GetStatus(FindMine()));
    }

    /// <summary>In local play there is nobody to ask.</summary>
    public void PrintHeroReportServer()
    {
        (title.Text, statusText.Text) = ("SERVER", "");
        if (!NetworkUtils.IsClient || FindMine() is not { } mine)
            return;
        // An earlier question is dropped first, so PrintReport never hangs on two heroes.
        // Listening starts before asking, so an answer that comes at once isn't missed.
        StopListening();
        myActor = mine;
        mine.OnStatusReportReceived += PrintReport;
        mine.GetHeroReport();
    }

    void PrintReport(string report)
    {
        // One answer is enough. This also drops a server's answer still awaited when CLIENT is
        // pressed, so it can't replace that text later.
        StopListening();
        statusText.Text = report;
        showHide(true);
    }

    void StopListening()
    {
        if (myActor is not null)
            myActor.OnStatusReportReceived -= PrintReport;
        myActor = null;
    }

    static HeroInfo? FindMine() => GameVars.heroesList.Find(hero => hero.playerID == GameVars.playerID);
}
