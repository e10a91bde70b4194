/*
 * Builds the plate of one player wholly in its constructor: flag and name, hero, skin if he has
 * one, and his power in the corner. Loading_UI gives it its size and slides the row it stands in.
 * The player is read just once, so later changes to him don't show.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>One of the ten who are about to meet: where he comes from, who he is, and which power he brings. The own plate is golden.</summary>
sealed class Loading_Player_UI : Element
{
    static readonly Colour mine = 0xFFD640, friend = 0x5CB4FF, foe = 0xFF5340;

    public Loading_Player_UI(PlayerInfo player, bool isOwn, Vector2 size)
    {
        // isOwn means the player's side, isMine the very player at this screen. His edge and
        // hero's name turn golden, but the fill keeps the colour of the side.
        var (isMine, colour) = (player.playerID == GameVars.playerID, isOwn ? friend : foe);
        var deep = colour.Mix(Theme.Ground, 0.62f);
        (Name, Size) = (player.heroName, size);
        Back = new()
        {
            Fill = deep.Lighter(0.08f), FillBelow = deep.Darker(0.2f), Corner = 16, Edge = isMine ? mine : colour, EdgeWidth = isMine ? 4 : 2,
            Shadow = 8, ShadowDrop = 3
        };
        // The lower labels leave 60 of the width to the power's picture: on a plate 184 wide they
        // end at 11 + 124 = 135, and the picture begins at 184 - 8 - 38 = 138.
        Children =
        [
            new Column
            {
                // A plate 92 high has 78 between these margins. With a skin the lines take 25 + 28
                // + 17 = 70, without one 25 + 32 = 57.
                Dock = Dock.Fill, Margin = (11, 7, 11, 7), Gap = 0, Along = Align.Centre,
                Children =
                [
                    new Row
                    {
                        Gap = 7,
                        Children =
                        [
                            new Image(Pictures.Flag(player.country)) { Size = new(24) },
                            new Label(player.heroName)
                            {
                                HasTags = false, Grow = 1, Height = 25, Overflow = Overflow.Shorten,
                                Style = Theme.Body with { Weight = Weight.Black, Size = 17 }
                            },
                        ],
                    },
                    new Label
                    {
                        Key = $"hero_{player.heroType}", Height = player.skin > 0 ? 28 : 32, Width = size.X - 60, OwnAlign = Align.Start, Fits = true,
                        Overflow = Overflow.Run,
                        Style = Theme.Heading with { Size = 21, Upper = true, Colour = isMine ? 0xFFD36E : Colour.White },
                    },
                    new Label
                    {
                        Key = $"{player.heroType}Skin{player.skin}", IsActive = player.skin > 0, Height = 17, Width = size.X - 60, OwnAlign = Align.Start,
                        Fits = true, Overflow = Overflow.Run, Style = Theme.Small
                    },
                ],
            },
            new Image(Pictures.Find($"power_{player.lobyAbbility}")) { Dock = Dock.BottomRight, Position = new(-8, 9), Size = new(38) },
        ];
    }
}
