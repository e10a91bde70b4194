/*
 * Shows matches as rows: the result, kills, deaths and assists, then minions or medals, and the
 * time taken. Read fetches a player's review and passes its match list to SetHistory, which can
 * also be given entries directly, as the example does; SetMatch turns each entry into a row.
 * Nothing is sorted here, so the rows stand in the order in which the entries come.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player's last matches, the newest first: how each ended, what he did there and how long it took.</summary>
public sealed class MatchHistory : Element
{
    const float tall = 46;

    static readonly Colour won = 0x5FD04B, lost = 0xFF8A78;

    readonly Awaited matches;

    public MatchHistory()
    {
        Height = 330;
        Children = [new Awaited { Dock = Dock.Fill }.As(out matches)];
    }

    /// <summary>The earlier town told of medals; now it is the minions.</summary>
    public bool HasMedals { get; init; }

    [Page("Last matches")]
    static MatchHistory Example()
    {
        var history = new MatchHistory { Dock = Dock.Centre, Width = 540 };
        history.SetHistory([Match("win", 7, 2, 11, 48, 1312), Match("lose", 1, 6, 3, 20, 905), Match("unfinished", 0, 1, 0, 4, 125)]);
        return history;

        static Dictionary<string, string> Match(string status, int kills, int deaths, int assists, int minions, int seconds) => new()
        {
            ["status"] = status, ["kills"] = $"{kills}", ["deaths"] = $"{deaths}", ["assist"] = $"{assists}", ["minion_kills"] = $"{minions}",
            ["battleTime"] = $"{seconds}",
        };
    }

    public void Read(int player)
    {
        matches.Wait();
        PHPCommunicator.Send(new ReadReview { player_ID = player }, reply =>
        {
            if (this == null)
                return;
            // SetHistory is inside the try because it builds its rows at once: an entry that lacks
            // a key throws there, and the whole list then turns into a failure with another try
            // instead of a half-filled page.
            try
            {
                // The first object of the reply holds the history, which is either the word
                // "no_match_history" or a list that requireBuilding takes apart in a second step.
                var review = CityConstructor.parseJSON(reply)[0]!["matchHistory"];
                SetHistory(review == "no_match_history" ? [] : [.. CityConstructor.requireBuilding(review)]);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                matches.Fail(() => Read(player));
            }
        });
    }

    public void SetHistory(Dictionary<string, string>[] entries)
    {
        // No matches is a proper answer, so it gets a notice and no retry.
        if (entries.Length == 0)
            matches.ShowNothing(new("toy_sword", "history_none"));
        else
            matches.Show(new Scroll
            {
                Content = new Column { Gap = 6, Padding = (0, 0, 16, 4), Align = Align.Stretch, Children = [.. entries.Select(SetMatch)] }
            });
    }

    /// <summary>
    /// Each entry must have status, kills, deaths, assist and battleTime, and also medalCount if
    /// HasMedals is set or minion_kills if it isn't. HasMedals picks both the picture and the key,
    /// so it has to suit the source of the entries.
    /// </summary>
    Row SetMatch(Dictionary<string, string> match)
    {
        // Any status other than "win" and "lose", such as "unfinished", gets the soft colour. The
        // switch for the text below divides them in the same way, so a new status has to be added
        // to both.
        var colour = match["status"] switch { "win" => won, "lose" => lost, _ => Theme.Soft };
        return new()
        {
            Height = tall, Padding = (14, 0, 16, 0), Gap = 14, Back = Theme.DarkCard, Children =
            [
                new Label
                {
                    Key = match["status"] switch { "win" => "VICTORY", "lose" => "DEFEAT", _ => "history_unfinished" }, Grow = 1, Height = 26, Fits = true,
                    Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black, Colour = colour }
                },
                new Label($"{match["kills"]} / {match["deaths"]} / {match["assist"]}")
                {
                    Width = 110, Align = Align.Centre, Style = Theme.Number with { Size = 18 }
                }.Explained("history_figures"),
                HasMedals ? new Image(Icons.Star) { Size = new(22) } : new Image(Pictures.AttackMinion) { Size = new(22) },
                new Label(match[HasMedals ? "medalCount" : "minion_kills"]) { Width = 36, Style = Theme.Number with { Size = 18 } },
                new Label(new TimeFormater(TimeFormater.TimeFormat.dotsFormat).formatTime(match["battleTime"]))
                {
                    Width = 64, Align = Align.End, Style = Theme.Number with { Size = 18 }
                },
            ],
        };
    }
}
