using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's gold, the camera, and the way out.</summary>
sealed class PurseCorner : Row
{
    readonly Button camera;

    public PurseCorner(Action freeCamera, Action openMenu)
    {
        (Dock, Position, Gap) = (Dock.TopRight, new(-10, -10), Theme.GapSmall);
        Children =
        [
            new GoldPot { IsActive = !GameVars.spectateMode }.As(out var gold),
            new Button
            {
                Name = "camera", Icon = Pictures.CameraLock, Style = Theme.Quiet with { IconSize = 22 }, Size = new(44, 44), Clicked = freeCamera
            }.As(out camera),
            new Button { Name = "open menu", Icon = Pictures.Menu, Style = Theme.Quiet with { IconSize = 22 }, Size = new(44, 44), Clicked = openMenu },
        ];
        Gold = gold;
    }

    public GoldPot Gold { get; }

    public void ShowLock(bool isLocked) => camera.Icon = isLocked ? Pictures.CameraLock : Pictures.CameraFree;

    public void ShowMenuAlone()
    {
        Gold.SetActive(false);
        camera.SetActive(false);
    }
}
