/*
 * Lays out one line of the table of players: face, name with hero and dress, four figures, and a
 * place for the friend button. The constructor picks colours and text styles by whose line it is
 * and hands them to Face and Person. Headings builds the line above with the same widths, so a
 * change to the columns has to be made in both.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What one player did in the match. Whoever isn't a friend can be asked to be one.</summary>
sealed class VictoryStatsPlayerTemplate : Row
{
    /// <summary>
    /// Shared by the figures and by the signs over them, which keeps each sign above its column.
    /// </summary>
    const float figure = 40;

    static readonly Colour friend = 0x5CB4FF, foe = 0xFF5340, mine = 0xFFEB04;

    public VictoryStatsPlayerTemplate(StatsData stats, bool isMvp)
    {
        // The own line is known by the player's id and the side by the team, so the own line also
        // counts as a friend's; mine then takes the place of that colour in the frame.
        var (player, isMine) = (stats.playerInfo, stats.playerID == GameVars.playerID);
        var side = stats.gameTeam == GameVars.gameTeam ? friend : foe;
        // The own line lies on a light card and needs the dark text styles; the others lie on a
        // dark one.
        var (strong, weak) = isMine ? (Theme.OnPaper, Theme.OnPaper with { Colour = Theme.Ink.Lighter(0.2f) })
            : (Theme.Body, Theme.Small with { Colour = Theme.Paper });
        Name = player.heroName;
        Height = 92;
        Padding = (10, 0, 12, 0);
        Gap = 4;
        Back = isMine ? Theme.Card with { Edge = mine, EdgeWidth = 4 } : Theme.DarkCard;
        // The order of the figures must match that of the signs in Headings. The last element
        // keeps its width of 44 even when it holds no button, or the figures of that line would
        // move to the right. One of the best gets a darker gold on the own, light card than on a
        // dark one.
        Children =
        [
            Face(player, isMine ? mine : side, isMvp), Person(player, strong, weak, isMvp ? isMine ? 0xA8660C : 0xFFD36E : null),
            .. ((int[])[stats.Kills, stats.Deaths, stats.Assists, stats.Minions]).Select(number =>
                new Label($"{number}") { Width = figure, Align = Align.Centre, Overflow = Overflow.Run,
                    Style = strong with { Weight = Weight.Black, Size = 19 } }),
            new Element { Width = 44, Height = 38, Children = CanBeAsked(stats.playerID) ? [AddFriend(stats.playerID)] : [] },
        ];
    }

    public static Sprite? PictureOf(PlayerInfo player) => Pictures.Find($"face_{player.heroType}_skin_{player.skin}");

    /// <summary>
    /// The crown is there for everybody and only switched on for the best.
    /// </summary>
    static Element Face(PlayerInfo player, Colour frame, bool isMvp) => new()
    {
        Size = new(56), Back = new() { Fill = frame, Corner = 17 },
        Children =
        [
            new Image(PictureOf(player)) { Dock = Dock.Fill, Margin = 3, Corner = 14 },
            new Image(Pictures.Find($"power_{player.lobyAbbility}")) { Dock = Dock.BottomRight, Position = new(7, -5), Size = new(25) },
            new Image(Icons.Crown) { Name = "crown", Dock = Dock.TopLeft, Position = new(-9, 13), Angle = 16, Size = new(33), IsActive = isMvp }
                .Explained("among_best"),
        ],
    };

    /// <param name="honour">The colour of one of the best.</param>
    static Column Person(PlayerInfo player, TextStyle strong, TextStyle weak, Colour? honour)
    {
        // The size is limited and the text shortened, so that a long name doesn't push the figures
        // aside. Tags are off, since the text is a player's name.
        var name = new Label(player.heroName)
        {
            HasTags = false, MaxSize = new(150, 25), Height = 25, Overflow = Overflow.Shorten, Style = strong with { Weight = Weight.Black, Size = 17 }
        };
        return new()
        {
            Grow = 1, Gap = 0, Align = Align.Start, Margin = (10, 0, 0, 0),
            Children =
            [
                new Row { Gap = 7, Children = [new Image(Pictures.Flag(player.country)) { Size = new(23) }, name] },
                new Label(HeroAndDress(player))
                {
                    Height = 20, MaxSize = new(170, 20), Fits = true, Overflow = Overflow.Run,
                    Style = weak with { Size = 15, Weight = honour is null ? Weight.Bold : Weight.Black, Colour = honour ?? weak.Colour },
                },
            ],
        };
    }

    /// <summary>The first dress of a hero has no name.</summary>
    static string HeroAndDress(PlayerInfo player)
    {
        // Localize is taken to give back the key itself where there is no text. If the result
        // equals the key, only the hero is shown; otherwise both are, with a dot between them.
        var dress = $"{player.heroType}Skin{player.skin}";
        var (hero, name) = (Localization.Localize($"hero_{player.heroType}"), Localization.Localize(dress));
        return name == dress ? hero : $"{hero} · {name}";
    }

    /// <summary>What stands in the columns.</summary>
    public static Row Headings(bool isOwn) => new()
    {
        Height = 38, Padding = (12, 0), Gap = 4,
        Children =
        [
            new Element { Size = new(14), Back = new() { Fill = isOwn ? friend : foe, Corner = 7, Edge = Colour.White, EdgeWidth = 2 } },
            new Label
            {
                Key = isOwn ? "own_team" : "other_team", Grow = 1, Margin = (6, 0, 0, 0), Height = 32, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Heading with { Size = 21 }
            },
            Heading(Icons.Sword, "stat_kills"), Heading(Icons.Skull, "stat_deaths"), Heading(Icons.Friends, "stat_assists"),
            Heading(Pictures.AttackMinion, "stat_minions"),
            new Element { Width = 44 },
        ],
    };

    static Element Heading(Sprite? sign, string key) => new Element
    {
        Width = figure, Height = 30, Children = [new Image(sign) { Dock = Dock.Centre, Size = new(26) }]
    }.Explained(key);

    /// <summary>
    /// Asked once, when the line is built: a line already shown doesn't change when a friendship
    /// does. Players of the other team can be asked too.
    /// </summary>
    static bool CanBeAsked(int player) => !AccountUserLoginData.IsOffline && player != GameVars.playerID && !FriendsManager.checkIsAlredyFriend(player);

    static Button AddFriend(int player)
    {
        // Declared before it is made, because the click hands the button itself to AddFriend. By
        // the time of a click it has been assigned.
        Button? button = null;
        return button = new Button
        {
            Name = $"add {player}", Dock = Dock.Right, Icon = Icons.Plus, Size = new(36, 38), Style = Theme.Positive.ForIcon with { IconSize = 15 },
            Clicked = () => FriendsManager.AddFriend(player, button),
        }.Explained("add_friend");
    }
}
