using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A team mate of the older hero choice: whom and what he has taken, and whether he is sure.</summary>
sealed class ChooseHeroTemplate : Row
{
    internal ChooseHeroTemplate(PlayerInfo player)
    {
        var hasHero = player.heroType != GameVars.TypeOfHero.undefined;
        Height = 66;
        Padding = (8, 0, 10, 0);
        Gap = 9;
        Back = Theme.DarkCard;
        Children =
        [
            new Element
            {
                Size = new(48),
                Children = [new Image(hasHero ? Pictures.Hero(player.heroType) : null) { Dock = Dock.Fill, Corner = 11 }],
            },
            new Column
            {
                Grow = 1, Gap = 0, Align = Align.Start, Children =
                [
                    new Label(player.heroName)
                    {
                        HasTags = false, Width = 130, Height = 24, Overflow = Overflow.Shorten,
                        Style = Theme.Body with { Weight = Weight.Black, Size = 17 },
                    },
                    new Label(player.isLockedIn ? $"[ff6600]{Localization.Localize("older_locked")}"
                        : Localization.Localize("older_picking")) { Height = 20, Style = Theme.Small },
                ],
            },
            new Image(Pictures.Find($"power_{player.lobyAbbility}")) { Size = new(30) },
            new Button
            {
                Name = $"ask {player.heroName}", Icon = Icons.Heart, Size = new(36), Style = Theme.Quiet with { IconSize = 18 },
                Clicked = () => FriendsManager.AddFriend(player.playerID, buttonAddFriend),
            }.As(out buttonAddFriend),
        ];
        buttonAddFriend.SetActive(player.playerID != GameVars.playerID && !FriendsManager.checkIsAlredyFriend(player.playerID));
    }

    readonly Button buttonAddFriend;
}
