using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The room says nothing. It lies over everything that can't be commanded meanwhile.</summary>
sealed class SilentRoom : Element
{
    public SilentRoom()
    {
        (Dock, Back, PassesPointer) = (Dock.Fill, new() { Fill = Theme.Ground.With(0.62f), Corner = 0 }, true);
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Position = new(0, 90), Padding = (30, 16), Gap = 4, Align = Align.Centre, Back = Theme.Panel,
                Children =
                [
                    new Label { Key = "room_silent", Style = Theme.Heading },
                    new Label { Key = "bot_plays", Style = Theme.Body, IsActive = !GameVars.spectateMode },
                ],
            },
        ];
    }

    public void Refresh() => this.SetActive(ClientRoomCommunicator.IsSilent);
}
