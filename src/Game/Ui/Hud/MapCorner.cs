using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The minimap, with calls to the team above it, and beside it what the hero strikes at.</summary>
sealed class MapCorner : Column
{
    public MapCorner(TalkCorner talk)
    {
        (Gap, Align) = (Theme.GapSmall, Align.Start);
        Children =
        [
            new HealthBarControllerMinimapUI { IsFree = true }.As(out var attacked),
            new Row
            {
                Gap = 5, Padding = (4, 0), IsActive = !GameVars.spectateMode,
                Children =
                [
                    .. Enum.GetValues<AlertType>().Select(Signal),
                    new Button
                    {
                        Name = "talk", Icon = Icons.Chat, Style = Theme.Quiet with { IconSize = 18 }, Size = new(36, 32), Clicked = talk.Write
                    },
                    new Button
                    {
                        Name = "choose sticker", Style = Theme.Quiet, Size = new(36, 32), Clicked = talk.ChooseSticker,
                        Children = [new Image(Pictures.Sticker(0)) { Dock = Dock.Centre, Size = new(22), PassesPointer = true }],
                    },
                ],
            },
            new Minimap().As(out var minimap),
        ];
        (Minimap, Attacked) = (minimap, attacked);
    }

    public Minimap Minimap { get; }
    public HealthBarControllerMinimapUI Attacked { get; }

    /// <summary>Calls the team to where the camera looks.</summary>
    Button Signal(AlertType type) => new()
    {
        Name = $"signal {type.ToString().ToLowerInvariant()}", Icon = ActionAlertsMinimap.PictureOf(type),
        Style = Theme.Quiet with { IconSize = 18 }, Size = new(36, 32), Clicked = () => Minimap.SignalOnMinimap(type),
    };

    /// <summary>The thumb's corner is the lower left one; otherwise the minimap is least in the way there, where the own base lies.</summary>
    public void MakeRoom(bool forStick)
    {
        (Dock, Position) = forStick ? (Dock.TopLeft, new(10, -10)) : (Dock.BottomLeft, new Vector2(10, 10));
        (Attacked.Dock, Attacked.Position) =
            forStick ? (new(Anchor.At(1, 1), new(0, 1)), new(8, -60)) : (new Dock(Anchor.At(0, 1), default), new Vector2(4, 6));
    }
}
