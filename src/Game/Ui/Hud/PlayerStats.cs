using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One player's line in the table of a match.</summary>
public sealed class PlayerStats : Row
{
    const float face = 34, name = 168, number = 56, fade = 0.4f;

    static readonly Surface line = new() { Fill = Colour.White.With(0.05f), Corner = 9 }, mark = new() { Fill = Colour.White.With(0.1f), Corner = 9 },
        markMyHero = new() { Fill = Theme.Gold.With(0.22f), Edge = Theme.Gold, EdgeWidth = 2, Corner = 9 };

    static readonly Colour grey = new(0.4f, 0.4f, 0.4f);

    readonly StatsData stats;
    readonly Image playerIcon, playerDisconnected;
    readonly Label level, clanName;
    readonly NumberLabel heroDeathsTime, kills, deaths, assists, minions;
    readonly Surface plain;

    public PlayerStats(StatsData stats, bool isMarked)
    {
        this.stats = stats;
        var player = stats.playerInfo;
        var isMine = stats.playerID == GameVars.playerID && !GameVars.spectateMode;
        Padding = (8, 3);
        Gap = 8;
        plain = isMarked ? mark : line;
        Back = isMine ? markMyHero : plain;
        Children =
        [
            new Element
            {
                Size = new(face), Back = new() { Fill = InGameUtils.GetIconColor(stats.gameTeam, own: false), Corner = 9 },
                Children =
                [
                    new Image(Pictures.Hero(player.heroType)) { Dock = Dock.Fill, Margin = 2, Corner = 8 }.As(out playerIcon),
                    new NumberLabel
                    {
                        Dock = Dock.Fill, Align = Align.Centre, Style = Theme.Number with { Size = 19 },
                        Written = seconds => seconds < 1 ? "" : seconds.ToString(),
                    }.As(out heroDeathsTime),
                    new Image(Icons.Close)
                    {
                        Dock = Dock.BottomRight, Position = new(6, -5), Size = new(18), Padding = 4, Back = new() { Fill = Theme.TeamRed, Corner = 9 },
                    }.As(out playerDisconnected),
                ],
            },
            new Column
            {
                Width = name, Gap = 0, Along = Align.Centre,
                Children =
                [
                    new Label(InGameUtils.NameOf(player.heroName, player.heroType, isMine))
                    {
                        HasTags = false, Width = name, Overflow = Overflow.Shorten, Style = Theme.Body with { Size = 16 },
                    },
                    new Row
                    {
                        Gap = 8,
                        Children =
                        [
                            new Label { Overflow = Overflow.Run, Style = Theme.Small with { Size = 12, Colour = Theme.Gold } }.As(out level),
                            new Label { HasTags = false, Grow = 1, Height = 15, Overflow = Overflow.Shorten, Style = Theme.Small with { Size = 12 } }.As(out clanName),
                        ],
                    },
                ],
            },
            Figure(out kills), Figure(out deaths), Figure(out assists), Figure(out minions),
        ];
    }

    /// <summary>Towers that each side has felled.</summary>
    internal static (int A, int B) Score => GameStateController.Instance.OrNull()?.Score ?? default;

    /// <summary>What stands in the columns, and how many towers that side has felled.</summary>
    public static Row Headings(GameVars.GameTeam team)
    {
        var (a, b) = Score;
        return new()
        {
            Padding = (8, 2), Gap = 8, Back = new() { Fill = InGameUtils.GetIconColor(team, own: false).With(0.22f), Corner = 9 },
            Children =
            [
                new Image(Pictures.AttackTower) { Size = new(20), OwnAlign = Align.Centre, IsDrawn = GameStateController.Instance != null },
                new NumberLabel
                {
                    Width = face + name - 20, Value = team == GameVars.GameTeam.TeamB ? b : a, IsDrawn = GameStateController.Instance != null,
                    Style = Theme.Heading with { Size = 20, Colour = InGameUtils.GetIconColor(team, own: false) },
                },
                Heading("stat_kills"), Heading("stat_deaths"), Heading("stat_assists"), Heading("stat_minions"),
            ],
        };
    }

    /// <param name="watched">Whom a watcher looks at. A player's own line stays as it is.</param>
    public void Refresh(HeroInfo? watched)
    {
        if (GameVars.spectateMode)
            Back = watched?.playerID == stats.playerID ? markMyHero : plain;
        level.Text = $"{Localization.Localize("stat_level")}: {stats.Level}";
        kills.Value = stats.Kills;
        deaths.Value = stats.Deaths;
        assists.Value = stats.Assists;
        minions.Value = stats.Minions;
        if (stats.HeroDeathsTime > 0 != heroDeathsTime.Value > 0)
            playerIcon.FadeTo(stats.HeroDeathsTime > 0 ? grey : Colour.White, fade);
        heroDeathsTime.Value = stats.HeroDeathsTime;
        playerDisconnected.SetActive(!stats.playerInfo.connected);
        var clan = !stats.playerInfo.connected ? Localization.Localize("run_away") : stats.playerInfo.clanName is ClanInfo.None or "null" ? "" : stats.playerInfo.clanName;
        clanName.Text = clan;
        clanName.SetActive(clan is not ("" or ClanInfo.None));
    }

    static Label Heading(string key) => new()
    {
        Key = key, Width = number, Align = Align.Centre, OwnAlign = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Small with { Size = 13 },
    };

    static NumberLabel Figure(out NumberLabel figure) => figure = new()
    {
        Width = number, Align = Align.Centre, OwnAlign = Align.Centre, Style = Theme.Number with { Size = 18, Outline = 0 },
    };
}
