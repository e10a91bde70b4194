/*
 * Keeps a tournament plate up to date by asking the services again and again. prepareInfo is the
 * way in: it starts the Refresh routine, sends the request and lets constructAllParameters show
 * the reply. Refresh fills the bar for ten seconds and calls prepareInfo again, which closes the
 * loop. Begun enters the same loop early when the countdown ends. The loop stops once prepareInfo
 * finds that there is no tournament.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's plate beside a tournament of leagues: the player's score and rank, or how long until it begins.</summary>
public sealed class LeagueInfo : Column
{
    /// <summary>Seconds until it asks anew.</summary>
    const int refreshTime = 10;

    /// <summary>
    /// Never shown together: the first is for a tournament still to come, the second for a running
    /// one. Both stay hidden until the first usable reply.
    /// </summary>
    readonly Row startForObject, leagueInfo;
    readonly Element timer;
    readonly Label fisrtDayScore, currentRank;
    readonly Bar vizualTimer;
    /// <summary>
    /// The one running round of Refresh, kept so that prepareInfo can stop it before starting
    /// another.
    /// </summary>
    Routine? refresh;

    public LeagueInfo()
    {
        Name = "older league info";
        Width = 380;
        Padding = 18;
        Gap = 12;
        Align = Align.Stretch;
        Back = Theme.Panel;
        Children =
        [
            new Label { Key = "older_league", Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
            new Row
            {
                Gap = 10, IsActive = false,
                Children = [new Label { Key = "LeaderboardStarts", Style = Theme.Body }, new Element().As(out timer)],
            }.As(out startForObject),
            new Row
            {
                Gap = 10, IsActive = false,
                Children =
                [
                    new Image(Icons.Trophy) { Size = new(26) }, new Label { Width = 90, Style = Theme.Number }.As(out fisrtDayScore),
                    new Label { Key = "your_place", Values = [""], Style = Theme.Body }.As(out currentRank),
                ],
            }.As(out leagueInfo),
            new Bar { Height = 8 }.As(out vizualTimer),
        ];
    }

    [Page("Older league info")]
    static Element Example()
    {
        var (running, coming) = (new LeagueInfo(), new LeagueInfo());
        running.constructAllParameters(new() { ["league_start"] = "true", ["score"] = "530", ["current_rank"] = "12" });
        coming.constructAllParameters(new() { ["league_start"] = "false", ["time"] = "65" });
        return new Column { Dock = Dock.Centre, Gap = 20, Children = [running, coming] };
    }

    /// <summary>Only in a tournament of leagues is there anything to tell.</summary>
    public void prepareInfo()
    {
        SetActive(GameVars.TOURNAMENT);
        // Comes before the check, so that leaving the tournament also ends the loop. Without it, a
        // call from Begun would leave two rounds running, each starting more.
        refresh?.Stop();
        if (!GameVars.TOURNAMENT)
            return;
        // Started before the request and independent of it, so the next question is asked even if
        // no reply comes.
        refresh = Transform.Run(Refresh());
        PHPCommunicator.SendForm("getLeagueInfo", [], reply =>
        {
            Log.Info($"Response:\n{reply}");
            // This opening also means that the list has a first entry for the line below to take.
            if (this != null && reply.StartsWith("[{", StringComparison.Ordinal)) // else what it knew last stays
                constructAllParameters(CityConstructor.parseJSON(reply)[0]!);
        });
    }

    void constructAllParameters(Dictionary<string, string> league)
    {
        var hasBegun = league["league_start"] == "true";
        startForObject.SetActive(!hasBegun);
        leagueInfo.SetActive(hasBegun);
        // Each reply before the start brings a new countdown with the services' time, "65" being
        // 65 seconds. "time" is read only in this case, so a running league may lack it.
        timer.Children = hasBegun ? [] : [new Countdown(int.Parse(league["time"], CultureInfo.InvariantCulture), Begun)];
        // Score and rank are read only once the league runs, because a coming one may be sent
        // without them.
        if (hasBegun)
            (fisrtDayScore.Text, currentRank.Values) = (league["score"], [league["current_rank"]]);
    }

    /// <summary>
    /// Hides the waiting row at once and asks the services, whose reply decides whether the score
    /// is shown.
    /// </summary>
    void Begun()
    {
        startForObject.SetActive(false);
        prepareInfo();
    }

    IEnumerator<Wait> Refresh()
    {
        // The bar goes from 0 to 0.9 in steps of a tenth, one each second. The next round sets it
        // back to 0.
        for (var passed = 0; passed < refreshTime; passed++)
        {
            vizualTimer.Value = (float)passed / refreshTime;
            yield return Wait.Seconds(1);
        }
        prepareInfo();
    }
}
