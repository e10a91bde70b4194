using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player of the older room, with his clan and his rank there; the administrator can move, exchange and remove him.</summary>
sealed class CreateGameUserTemplate : Column
{
    internal CreateGameUserTemplate(PlayerInfo player, bool isSelected, Action? move, Action? kick, Action? swap)
    {
        // Both colours are those of clans everywhere.
        var rank = player.member_role == "admin" ? new Colour(0, 0, 1) : new(0.674f, 0.439f, 0.184f);
        Gap = 2;
        Children =
        [
            new Row
            {
                Gap = 6, Children =
                [
                    new CreateTeamPlayerTemplate(player) { Grow = 1, Move = move, Kick = kick },
                    new Button
                    {
                        Name = $"swap {player.heroName}", Icon = Icons.Friends, Size = new(40),
                        Style = (isSelected ? Theme.Positive : Theme.Quiet) with { IconSize = 20 }, Clicked = swap,
                        IsActive = swap is not null,
                    },
                ],
            },
            new Row
            {
                Gap = 10, Padding = (12, 0), Children =
                [
                    new Label(player.clanName) // the card above tells of any other
                    {
                        HasTags = false, Height = 18, Overflow = Overflow.Shorten, Style = Theme.Small,
                        IsActive = player.clanName == "no_clan",
                    },
                    new Label(player.member_role.ToUpperInvariant())
                    {
                        Padding = (8, 1), Back = new() { Fill = rank, Corner = 8 },
                        Style = Theme.Small with { Size = 13, Colour = Colour.White, Weight = Weight.Black },
                        IsActive = player.member_role != "",
                    },
                ],
            },
        ];
    }
}
