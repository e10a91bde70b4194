using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far the player's team came in the cup: its five, and what it brings. The services tell it once.</summary>
public sealed class TournamentResultPanel : FullPanel
{
    const int winners = 4;

    static readonly Surface sky = new() { Fill = 0x2C2A78, FillBelow = 0xB0643C, Corner = 0 };

    /// <summary>By step: a cup of wood, bronze, silver or gold.</summary>
    static readonly string[] trophies = ["toy_league_1", "toy_league_4", "toy_league_7", "toy_league_12"];
    static readonly Icon?[] medals = [null, Icons.BronzeMedal, Icons.SilverMedal, Icons.Medal];

    readonly string pack;

    /// <param name="pack">The cards that the team has won, as the services tell them; empty without any.</param>
    /// <param name="hasLostLine">The player wasn't there when it was decided.</param>
    TournamentResultPanel(int reward, int step, IEnumerable<(int Id, string Name, string Face)> team, string pack = "", bool hasLostLine = false) : base("cup result", sky)
    {
        this.pack = pack;
        step = Math.Clamp(step, 1, winners);
        Children =
        [
            new Rays { Size = new(1400), Position = new(0, 90), Colour = new Colour(1, 0.85f, 0.45f, step == winners ? 0.5f : 0.2f) },
            new Column
            {
                Gap = 8, Align = Align.Centre,
                Children =
                [
                    new Label { Key = $"cup_result_{step}", Style = Theme.Title with { Size = 46, Colour = 0xFFD36E } },
                    new Label { Key = hasLostLine && step < winners ? "cup_out" : $"cup_result_{step}_desc", Style = Theme.Heading with { Size = 22, Outline = 0.1f } },
                    new Image(Pictures.Find(trophies[step - 1])) { Size = new(280), Margin = (0, -14, 0, -20) }.As(out var cup),
                    new Row
                    {
                        Gap = 6, IsActive = reward > 0,
                        Children =
                        [
                            new Image(Pictures.Find("soft")) { Size = new(40) },
                            new Label($"+ {reward}") { Style = Theme.Number with { Size = 34, Colour = 0xFFE07A } },
                            new Image(Pictures.Find(UICoinHandler.PictureOf(CardsParamsCalculator.DeckType.tournamentDeck1)))
                            {
                                Size = new(52), Margin = (18, 0, 0, 0), IsActive = pack != ""
                            },
                        ],
                    },
                    new Row
                    {
                        Gap = 14, Align = Align.Start, Margin = (0, 6),
                        Children = [.. team.Take(5).Select(player => Player(player.Id, player.Name, player.Face, step))]
                    }.As(out var players),
                    new Button { Name = "continue", Key = "continue", MinSize = new(250, 64), Style = Theme.Key, Clicked = OnClickOK }.As(out var next),
                ],
            },
        ];
        next.Add<PressedByEscape>();
        cup.PopIn(0.2f);
        foreach (var (number, player) in players.Children.Index())
            player.PopIn(0.5f + number * 0.08f);
        if (step == winners)
            cup.Put(new Sparks
            {
                Rate = 0, Size = new(160), Speed = 460, Lift = -260, Life = 2.2f, SparkSize = 24, Colours =
                [
                    Theme.Gold, Colour.White, Theme.TeamBlue, Theme.TeamRed
                ],
            }).Burst(110);
    }

    [Page("Cup result", IsWindow = true)]
    static TournamentResultPanel Example() => new(500, winners,
        [(GameVars.playerID, "Zed the Bold", "avatar_1"), (7, "Hammertime", "avatar_2"), (8, "донат_ниндзя", "avatar_3"), (9, "Nana Knuckles", "avatar_4"), (10, "MAMMUTWOMBATWOLFGANG", "avatar_5")],
        "[]");

    public static void ShowTournamentResult(bool hasLostLine = false) =>
        PHPCommunicator.Read(new ReadCupResult { userID = GameVars.playerID }, result =>
        {
            if (result.step == 0)
                return;
            var pack = result.items.Count > 0 ? Json.Array(new Json { ["items"] = result.items }).ToString() : "";
            GuiOrganize.instance.OrNull()?.Put(new TournamentResultPanel(result.reward, result.step,
                result.team.Select(player => (player.id, player.name, player.avatar is { Length: > 0 } face ? face : "avatar_1")), pack, hasLostLine));
        });

    /// <summary>Players who aren't friends yet can become some.</summary>
    static Column Player(int id, string name, string face, int step)
    {
        var add = new Button
        {
            Name = $"add {id}", Icon = Icons.Plus, Size = new(46, 40), Style = Theme.Cool, IsActive = id != GameVars.playerID && id > 0
                && !FriendsManager.checkIsAlredyFriend(id),
        };
        add.Clicked = () => FriendsManager.AddFriend(id, add);
        return new()
        {
            Width = 150, Gap = 4, Align = Align.Centre,
            Children =
            [
                new Element
                {
                    Size = new(74),
                    Children =
                    [
                        new FacePicture(face, 0, 70, id == GameVars.playerID ? Colour.White : null) { Dock = Dock.Centre },
                        new Image(medals[step - 1]) { Dock = Dock.BottomRight, Position = new(8, -8), Size = new(34), IsActive = step > 1 },
                    ],
                },
                new Label(name)
                {
                    HasTags = false, Width = 146, Height = 22, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                    Style = Theme.Body with { Size = 16, Weight = Weight.Black, Outline = 0.08f },
                },
                add,
            ],
        };
    }

    void OnClickOK()
    {
        AccountUserLoginData.Instance.Record.cup_reward = 0;
        Dismiss();
        if (pack != "")
            BoxOpenPanel.Open(pack, CardsParamsCalculator.DeckType.tournamentDeck1);
    }
}
