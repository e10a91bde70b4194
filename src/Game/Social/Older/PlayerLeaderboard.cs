/*
 * Shows the global ranking of players page by page. Opening it and both arrow buttons lead to
 * Read, which sends the request and takes the answer apart; constructAllParameters then fills a
 * list whose rows addPlayerToLeaderboard builds. currentStart is the offset of the page and counts
 * from 0, while the places on screen count from 1. isReadingInAction keeps a second request from
 * starting while one is under way, and isThereMorePlayers, from the last good answer, says whether
 * the next button may act.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Players by their cups, a hundred on a page.</summary>
public sealed class PlayerLeaderboard : Column
{
    const int lengthPlayer = 100;

    readonly Awaited panel;
    readonly Label showingLabel;
    int currentStart;
    bool isThereMorePlayers, isReadingInAction;

    public PlayerLeaderboard()
    {
        Size = new(820, 600);
        Dock = Dock.Centre;
        Back = Theme.Panel;
        Padding = 18;
        Gap = 12;
        Align = Align.Stretch;
        Children =
        [
            new Row
            {
                Gap = 12, Children =
                [
                    new Button { Name = "previous players", Icon = Icons.Back, Size = new(60, 48), Style = Theme.Quiet.ForIcon, Clicked = readPrevPlayers },
                    new Label { Grow = 1, Align = Align.Centre, Style = Theme.Heading }.As(out showingLabel),
                    new Button { Name = "next players", Icon = Icons.Right, Size = new(60, 48), Style = Theme.Quiet.ForIcon, Clicked = readNextPlayers },
                ],
            },
            new Awaited { Grow = 1 }.As(out panel),
        ];
    }

    [Page("Older leaderboard")]
    static PlayerLeaderboard Example()
    {
        var board = new PlayerLeaderboard();
        board.constructAllParameters([.. Enumerable.Range(0, 37).Select(place => new Dictionary<string, string>
        {
            ["name"] = $"Player {place + 1}", ["goldCup"] = $"{40 - place}", ["silverCup"] = "1", ["bronzeCup"] = "4", ["ID"] = $"{(place == 4 ? GameVars.playerID : 1000 + place)}",
            ["clanName"] = place % 3 == 0 ? "null" : "Löwenherz",
        })]);
        return board;
    }

    public void showPlayerLeaderboard() => Read(0);

    void readNextPlayers()
    {
        if (isThereMorePlayers)
            Read(currentStart + lengthPlayer);
    }

    void readPrevPlayers()
    {
        // Steps are whole pages, so the offset stays a multiple of 100 and can't fall below 0: 200
        // leads to 100, and 0 leads nowhere.
        if (currentStart >= lengthPlayer)
            Read(currentStart - lengthPlayer);
    }

    void Read(int start)
    {
        // Stands before currentStart is changed: a click that is turned away must not move the
        // offset that the running request will number its rows by.
        if (isReadingInAction)
            return;
        (currentStart, isReadingInAction) = (start, true);
        // Assumes a full page while waiting, such as "101 - 200" for a start of 100;
        // constructAllParameters puts in the real count.
        showingLabel.Text = $"{start + 1} - {start + lengthPlayer}";
        panel.Wait();
        PHPCommunicator.SendForm("getPlayerLeaderboard", new() { ["type"] = "global", ["start_from"] = start, ["length"] = lengthPlayer }, reply =>
        {
            // Released before the early returns, or else an answer that is no list would block the
            // retry, which comes through Read as well.
            isReadingInAction = false;
            if (this == null)
                return;
            if (!reply.StartsWith("[{", StringComparison.Ordinal))
            {
                panel.Fail(() => Read(start));
                return;
            }
            // The answer is an array whose first object carries the flag for more players and,
            // under "leaderboard", the rows, which requireBuilding takes apart in a second step.
            var page = CityConstructor.parseJSON(reply)[0]!;
            isThereMorePlayers = page["more"] == "true";
            constructAllParameters([.. CityConstructor.requireBuilding(page["leaderboard"])]);
        });
    }

    void constructAllParameters(Dictionary<string, string>[] players)
    {
        showingLabel.Text = $"{currentStart + 1} - {currentStart + players.Length}";
        var list = new RecyclerList();
        list.SetupEelementSize(PersonRow.Tall + 8);
        // The index starts at 0 on each page, so with currentStart at 100 the first row gets place
        // 101.
        list.Fill(players.Index(), player => addPlayerToLeaderboard(player.Item, currentStart + player.Index + 1));
        panel.Show(list);
    }

    static PersonRow addPlayerToLeaderboard(Dictionary<string, string> player, int place)
    {
        var id = int.Parse(player["ID"]);
        var isOwn = id == GameVars.playerID;
        // Inactive for the player himself and for friends. The element of fixed size around it,
        // further down, keeps its space, so the cups stay in line from row to row.
        var add = new Button
        {
            Name = $"add {player["name"]}", Icon = Icons.Plus, Size = new(54, 46), Style = Theme.Positive.ForIcon,
            IsActive = !isOwn && !FriendsManager.checkIsAlredyFriend(id)
        };
        // Set after the button is made, because the handler passes the button itself on.
        add.Clicked = () => FriendsManager.AddFriend(id, add);
        var clan = player["clanName"] == "null" ? Localization.Localize("no_clan") : player["clanName"].ToUpperInvariant();
        // Ids are spread over thirty avatars as in OlderPage.FaceOf: 1004 % 30 + 1 gives
        // "avatar_15".
        var row = new PersonRow($"avatar_{id % 30 + 1}", 0, player["name"], new Label(clan)
        {
            HasTags = false, Style = isOwn ? Theme.OnPaper with { Size = 15 } : Theme.Small
        }, isOwn, rest:
            [new Cups(player["goldCup"], player["silverCup"], player["bronzeCup"]), new Element { Size = new(54, 46), Children = [add] }]);
        row.Put(new PlaceMark(place, 54, (isOwn ? Theme.OnPaper : Theme.Number) with { Size = 22 }), order: 0);
        return row;
    }
}
