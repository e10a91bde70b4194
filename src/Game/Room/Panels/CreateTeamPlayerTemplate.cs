using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One player of a room: who he is, his clan, with which hero he comes if he is a friend, and whether he is ready.</summary>
sealed class CreateTeamPlayerTemplate : Row
{
    internal const float Tall = 56;
    const float face = 42;

    static readonly Surface
        card = Theme.DarkCard with { Corner = 14 },
        ownCard = card with { Edge = Theme.Gold, EdgeWidth = 2 },
        chosenCard = card with { Edge = 0x74CB74, EdgeWidth = 3 },
        wrapped = new() { Fill = 0x5A5280, Corner = 12 };

    static readonly TextStyle name = Theme.Body with { Weight = Weight.Black, Size = 17 };

    internal CreateTeamPlayerTemplate(PlayerInfo player)
    {
        var isFriend = player.gameTeam == GameVars.gameTeam;
        var hero = isFriend && player.heroType != GameVars.TypeOfHero.undefined ? player.heroType : GameVars.TypeOfHero.undefined;
        string[] about = [.. player.clanName is "" or "null" or ClanInfo.None ? [] : (string[])[player.clanName],
            .. hero == GameVars.TypeOfHero.undefined ? [] : (string[])[Localization.Localize($"hero_{hero}")]]; // his face tells it as well, if there is no room
        Name = player.heroName;
        Height = Tall;
        Padding = (8, 0, 8, 0);
        Gap = 9;
        Back = player == GameVars.playerInfo ? ownCard : card;
        Children =
        [
            hero == GameVars.TypeOfHero.undefined
                ? new Element
                {
                    Size = new(face), Back = wrapped, Children =
                    [
                        isFriend || player.avatar_id is "" or "null" ? new Label("?") { Dock = Dock.Centre, Style = Theme.Heading }
                            : new Image(Pictures.Find(player.avatar_id)) { Dock = Dock.Fill, Corner = 12 },
                    ],
                }
                : new Image(Pictures.Find($"face_{hero}_skin_{player.skin}")) { Size = new(face), Corner = 12 },
            new Column
            {
                Grow = 1, Align = Align.Start, Gap = 0,
                Children =
                [
                    new Label(player.heroName) { HasTags = false, Height = 24, Overflow = Overflow.Shorten, Style = name },
                    new Row
                    {
                        Gap = 6, Children =
                        [
                            new Image(Pictures.Flag(player.country)) { Size = new(22, 15), IsActive = player.country != "" },
                            new Label(string.Join(" - ", about)) { HasTags = false, Height = 19, Overflow = Overflow.Shorten, Style = Theme.Small },
                            new Image(Pictures.Find($"power_{player.lobyAbbility}"))
                            {
                                Size = new(17), IsActive = isFriend && player.lobyAbbility != GameVars.LobbyAbility.none
                            },
                        ],
                    },
                ],
            },
            new Image(Icons.Crown) { Size = new(20), IsActive = player.isAdmin },
            new Image(Icons.Check) { Size = new(20), Tint = 0x74CB74, IsActive = player.isLockedIn },
            Small($"befriend {player.heroName}", Icons.Heart, () => FriendsManager.AddFriend(player.playerID, friend)).As(out friend),
            Small($"swap {player.heroName}", Icons.Swap, () => Swap?.Invoke()).As(out var swap),
            Small($"move {player.heroName}", isFriend ? Icons.Right : Icons.Left, () => Move?.Invoke()).As(out var move),
            Small($"kick {player.heroName}", Icons.Close, () => Kick?.Invoke()).As(out var kick),
        ];
        (this.swap, this.move, this.kick) = (swap, move, kick);
        friend.SetActive(player != GameVars.playerInfo && !AccountUserLoginData.IsOffline && !FriendsManager.checkIsAlredyFriend(player.playerID));
    }

    readonly Button friend, swap, move, kick;

    static Button Small(string name, Icon icon, Action clicked) =>
        new() { Name = name, Icon = icon, Size = new(28), Style = Theme.Quiet with { IconSize = 15 }, Clicked = clicked, IsActive = false };

    /// <summary>For the administrator alone.</summary>
    internal Action? Move
    {
        get;
        init => move.SetActive((field = value) is not null);
    }

    internal Action? Swap
    {
        get;
        init => swap.SetActive((field = value) is not null);
    }

    internal Action? Kick
    {
        get;
        init => kick.SetActive((field = value) is not null);
    }

    internal bool IsChosen
    {
        init => Back = value ? chosenCard : Back;
    }
}
