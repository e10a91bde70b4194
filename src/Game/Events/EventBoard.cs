using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players who have won most in an event, and what each place brings. The player's own place stays at the foot.</summary>
public sealed class EventBoard : Element
{
    /// <summary>Seconds for which an answer is good enough.</summary>
    const double timeoutForCache = 30;

    /// <summary>A player, and what his place brings him.</summary>
    public sealed record Entry(int Place, LeaderboardEntry Player, string Picture, int Prize);

    readonly Action<Action<Entry[], Entry?>, Action> ask;
    readonly Awaited board;
    (Entry[] Places, Entry? Own, double At) cached = ([], null, double.NegativeInfinity);

    /// <param name="ask">Asks the services, and gives all places and the player's own one, or tells that there was no answer.</param>
    public EventBoard(Action<Action<Entry[], Entry?>, Action> ask)
    {
        this.ask = ask;
        Name = "event board";
        Children = [new Awaited { Dock = Dock.Fill }.As(out board)];
    }

    /// <summary>What is known is there at once; the newest comes with the answer.</summary>
    public void RefreshLeaderBoard()
    {
        if (cached.At > 0)
            Show(isKnown: false);
        else
            board.Wait();
        if (Clock.Real - cached.At <= timeoutForCache)
            return;
        ask((places, own) =>
        {
            if (this != null)
                Take(places, own);
        }, () =>
        {
            if (this != null && cached.At < 0)
                board.Fail(RefreshLeaderBoard);
        });
    }

    internal void Take(Entry[] places, Entry? own)
    {
        var (known, wasOwn, at) = cached;
        cached = (places, own, Clock.Real);
        if (at < 0 || own != wasOwn || !places.SequenceEqual(known))
            Show(isKnown: at > 0);
    }

    /// <param name="isKnown">An older one stands there, and may be being read.</param>
    void Show(bool isKnown)
    {
        var (players, mine, _) = cached;
        if (players.Length == 0)
        {
            board.ShowNothing(new("toy_trophy", "ranking_empty"));
            return;
        }
        var list = new RecyclerList { Name = "places", Grow = 1 };
        list.SetupEelementSize(PersonRow.Tall + 8);
        list.Fill(players, Row);
        Element[] own = mine is null ? [] : [Row(mine)];
        var all = new Column { Gap = 8, Children = [list, .. own] };
        if (isKnown)
        {
            board.Renew(all);
            return;
        }
        board.Show(all);
        if (Array.FindLastIndex(players, entry => entry.Player.IsOwn) - 3 is >= 3 and var mineAt)
            list.positionContentAt(mineAt);
        foreach (var (number, row) in list.Below<PersonRow>().Take(6).Index())
            row.RiseIn(number);
    }

    static PersonRow Row(Entry entry)
    {
        var (place, player, picture, prize) = entry;
        var figures = player.IsOwn ? Theme.OnPaper : Theme.Number;
        var row = new PersonRow(player.Avatar, 0, player.Name, new Label
        {
            Key = "event_wins", Values = [player.Points], Style = Theme.Small with { Size = 16, Colour = player.IsOwn ? Theme.Ink : Theme.Soft }
        }, player.IsOwn, new Row
        {
            Width = 110, Gap = 6, IsActive = prize > 0,
            Children =
            [
                new Image(Pictures.Find(picture)) { Size = new(28) },
                new Label(Localization.Number(prize)) { Style = figures with { Size = 19, Weight = Weight.Black } }
            ],
        }) { Clicked = () => UserProfile.Open(player.PlayerId) };
        row.Put(new PlaceMark(place, 64, figures with { Size = 22, Weight = Weight.Black }), order: 0);
        return row.Striped(place % 2 == 0);
    }
}
