using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The players just above and below this one. His own row slides to its place: from below after a gain, from above after a loss.</summary>
public sealed class ArenaLeaderboard : HubPage
{
    const int around = 4, usualGain = 20;
    const float step = PersonRow.Tall + 8, delay = 0.2f, seconds = 0.7f, largest = 1.08f;

    readonly Awaited board;
    readonly Image leagueImage;

    public ArenaLeaderboard() : base("board_around", Quarter.People)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 24, Align = Align.Stretch,
                Children = [new Image { Size = new(250), OwnAlign = Align.Centre }.As(out leagueImage), new Awaited { Grow = 1 }.As(out board)]
            },
        ];
    }

    [Page("Around the player")]
    static ArenaLeaderboard Example()
    {
        var page = new ArenaLeaderboard { IsActive = true };
        page.leagueImage.Sprite = Pictures.Find("toy_league_3");
        page.Show(new()
        {
            players = [.. Enumerable.Range(1, 20).Select(place => new BoardRow
            {
                player_nickname = $"Player {place}", userID = place == 9 ? GameVars.playerID : 1000 + place, league_points = 900 - place * 11,
                avatar = $"avatar_{place}",
            })],
            position = 1283,
        }, isGain: true);
        return page;
    }

    protected override void Refresh()
    {
        var points = AccountUserLoginData.Instance.leaguePoints;
        ShowArenaLeaderboard(points - usualGain, points);
    }

    public void ShowArenaLeaderboard(int lastPoints, int currentPoints)
    {
        PrefManager.SetLastLeaguePoints(currentPoints);
        leagueImage.Sprite = Pictures.Find($"toy_league_{AccountUserLoginData.Instance.leagueLevel + 1}");
        board.Wait();
        PHPCommunicator.Read(new ReadNeighbours(), told =>
        {
            if (this != null)
                Show(told, currentPoints >= lastPoints);
        }, (_, _) =>
        {
            if (this != null)
                board.Fail(() => ShowArenaLeaderboard(lastPoints, currentPoints));
        }, isQuiet: true);
    }

    void Show(Neighbours told, bool isGain)
    {
        var players = told.players.ConvertAll(LeaderboardEntry.Of);
        if (players.Count == 0)
        {
            board.ShowNothing(new("toy_trophy", "ranking_empty"));
            return;
        }
        var own = Math.Max(0, players.FindIndex(player => player.IsOwn));
        var isAtAnEnd = own <= around || players.Count - own < around + 2;
        var (first, end) = isAtAnEnd ? (0, players.Count) : (own - around, own + around + 1);
        var rows = new Element { Height = (end - first) * step };
        var view = new Scroll { Name = "places", Content = rows };
        for (var place = first; place < end; place++)
            if (place != own)
                Put(place);
        var mine = Put(own);
        board.Show(view);
        view.Place = new(0, 1 - (own - first) / Math.Max(1f, end - first - 1));
        if (players[own].IsOwn)
            Slide(mine, [.. rows.Children.Where(row => row.Position.Y < mine.Position.Y)], isGain ? -around * step : around * step);

        Element Put(int place)
        {
            var row = rows.Put(players[place].Row(told.position + place - own));
            (row.Dock, row.Margin) = (Dock.TopStrip, (30, 0, 44, 0));
            row.Position = new(0, -(place - first) * step);
            return row;
        }
    }

    /// <summary>The rows below make room for the own one.</summary>
    static void Slide(Element own, Element[] below, float from)
    {
        var (goal, goals) = (own.Position, below.Select(row => row.Position).ToArray());
        Move(0);
        own.Animate(delay + seconds, passed => Move(Motion.Eased(Math.Max(0, passed * (delay + seconds) - delay) / seconds, Ease.Out)), Ease.Linear);

        void Move(float share)
        {
            own.Position = goal + new System.Numerics.Vector2(0, from * (1 - share));
            own.Scale = new(largest + (1 - largest) * share);
            foreach (var (row, place) in below.Zip(goals))
                row.Position = place + new System.Numerics.Vector2(0, step * (1 - share));
        }
    }
}
