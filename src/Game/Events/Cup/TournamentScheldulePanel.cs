using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Eight teams, three rounds, and the cup at the end of the tree.</summary>
public sealed class TournamentScheldulePanel : HubPage
{
    const float apart = 0.25f;

    readonly Element tree;
    readonly Label waitText;
    readonly Element clock;
    TournamentSchelduleTeam[][] rounds = [];
    bool schelduleCreated, isPlaying;

    public TournamentScheldulePanel() : base("cup", Quarter.Contests) => Body.Children =
    [
        new Column
        {
            Dock = Dock.Fill, Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 12, Along = Align.Centre, Height = 32,
                    Children =
                    [
                        new Label { Key = "cup_preparing", Style = Theme.Heading with { Size = 21, Outline = 0.08f } }.As(out waitText),
                        new Element().As(out clock)
                    ],
                },
                new Element { Grow = 1 }.As(out tree),
            ],
        },
    ];

    [Page("Cup")]
    static TournamentScheldulePanel Example()
    {
        var page = Opened(new TournamentScheldulePanel());
        page.SetPlayers(new Json
        {
            ["Scheldule"] = Json.Array(
            [
                .. Enumerable.Range(0, 8).Select(team => Entry(1, team, team % 2 == 0 ? "Win" : "Loose")), Entry(2, 0, "Win"), Entry(2, 2, "Loose"),
                    Entry(2, 4, ""),
                Entry(2, 6, ""), Entry(3, 0, ""),
            ]),
        }.ToString());
        return page;

        static Json Entry(int step, int team, string status) => new()
        {
            ["step"] = step, ["team"] = team, ["status"] = status, ["plays"] = team is 4 or 6,
            ["players"] = team % 4 == 0 ? Json.Array(new Json
            {
                ["id"] = team == 0 ? GameVars.playerID : -1, ["name"] = "Nana Knuckles", ["avatar"] = "avatar_3"
            }) : Json.Array(),
        };
    }

    protected override void Refresh() => ShowWait();

    /// <summary>Whom the player's team meets next, and when.</summary>
    internal void ShowWait()
    {
        clock.Children = TournamentMode.instance.OrNull() is { SecondsLeft: > 0 } mode ? [new Countdown(mode.SecondsLeft, ShowWait)] : [];
        var opponents = SchelduleParser.GetNextOpponents(rounds);
        waitText.Key = isPlaying ? "cup_running" : opponents is null && rounds.Length > 0 ? "cup_others" : clock.Children.Count > 0 ? "cup_next" : "cup_preparing";
        waitText.Values = waitText.Key == "cup_next" ? [opponents?.Name] : null;
    }

    /// <summary>The first time the teams come one after the other.</summary>
    public void SetPlayers(string document)
    {
        (rounds, isPlaying) = (SchelduleParser.GetTeamsFromJSON(document), SchelduleParser.IsOwnPlaying(document));
        var bracket = new Bracket(["cup_round_1", "cup_round_2", "cup_round_3"], rounds) { Dock = Dock.Fill };
        tree.Children = [bracket];
        Refresh();
        if (schelduleCreated)
            return;
        schelduleCreated = true;
        foreach (var (number, box) in bracket.Children.OfType<Row>().Index())
            box.PopIn(number * apart / 3);
    }
}
