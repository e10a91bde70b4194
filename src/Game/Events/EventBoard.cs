using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players who have won most in an event, and what each place brings. The player's own place stays at the foot.</summary>
public sealed class EventBoard : Element
{
    /// <summary>Seconds for which an answer is good enough.</summary>
    const double timeoutForCache = 30;

    readonly string request, points;
    readonly Func<Json, int, (string Picture, int Count)> prizeOf;
    readonly Awaited board;
    (string Json, double At) cached = ("", double.NegativeInfinity);

    /// <param name="points">What the answer calls the victories.</param>
    /// <param name="prizeOf">By the answer's entry and the place.</param>
    public EventBoard(string request, string points, Func<Json, int, (string Picture, int Count)> prizeOf)
    {
        this.request = request;
        this.points = points;
        this.prizeOf = prizeOf;
        Name = "event board";
        Children = [new Awaited { Dock = Dock.Fill }.As(out board)];
    }

    /// <summary>What is known is there at once; the newest comes with the answer.</summary>
    public void RefreshLeaderBoard()
    {
        if (cached.Json != "")
            ParseLeaderBoard(cached.Json, isKnown: false);
        else
            board.Wait();
        if (Clock.Real - cached.At <= timeoutForCache)
            return;
        PHPCommunicator.SendRequestGET(request, [], reply =>
        {
            if (this != null)
                Take(reply);
        }, (_, _) =>
        {
            if (this != null && cached.Json == "")
                board.Fail(RefreshLeaderBoard);
        }, isQuiet: true);
    }

    internal void Take(string reply)
    {
        var known = cached.Json;
        cached = (reply, Clock.Real);
        if (reply != known)
            ParseLeaderBoard(reply, isKnown: known != "");
    }

    /// <param name="isKnown">An older one stands there, and may be being read.</param>
    void ParseLeaderBoard(string json, bool isKnown)
    {
        var document = Json.Parse(json);
        var players = document["players"];
        if (players.Count == 0)
        {
            board.ShowNothing(new("toy_trophy", "ranking_empty"));
            return;
        }
        var list = new RecyclerList { Name = "places", Grow = 1 };
        list.SetupEelementSize(PersonRow.Tall + 8);
        list.Fill(players.Index(), entry => Row(entry.Item, entry.Index + 1));
        Element[] own = document["player"][0] is var mine && mine["position"].Int > 0 ? [Row(mine, mine["position"].Int)] : [];
        var all = new Column { Gap = 8, Children = [list, .. own] };
        if (isKnown)
        {
            board.Renew(all);
            return;
        }
        board.Show(all);
        if (players.ToList().FindLastIndex(entry => entry["userID"].Int == GameVars.playerID) - 3 is >= 3 and var mineAt)
            list.positionContentAt(mineAt);
        foreach (var (number, row) in list.Below<PersonRow>().Take(6).Index())
            row.RiseIn(number);
    }

    PersonRow Row(Json entry, int place)
    {
        var player = LeaderboardEntry.Read(entry, points);
        var (figures, (picture, prize)) = (player.IsOwn ? Theme.OnPaper : Theme.Number, prizeOf(entry, place));
        var row = new PersonRow(player.Avatar, 0, player.Name, new Label
        {
            Key = "event_wins", Values = [player.Points], Style = Theme.Small with { Size = 16, Colour = player.IsOwn ? Theme.Ink : Theme.Soft }
        }, player.IsOwn, new Row
        {
            Width = 110, Gap = 6, IsActive = prize > 0,
            Children =
            [
                new Image(Pictures.Find(picture)) { Size = new(28) },
                new Label($"{prize}") { Style = figures with { Size = 19, Weight = Weight.Black } }
            ],
        }) { Clicked = () => UserProfile.Open(player.PlayerId) };
        row.Put(new PlaceMark(place, 64, figures with { Size = 22, Weight = Weight.Black }), order: 0);
        return row.Striped(place % 2 == 0);
    }
}
