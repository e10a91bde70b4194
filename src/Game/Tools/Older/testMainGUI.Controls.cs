/*
 * Turns presses on the match interface into events, and places faces and the camera's frame on the
 * map. Weapon and plant buttons act on a click, while holding them for a second opens a
 * description that the release closes. A press on the map only sets a flag; Watch, which runs each
 * frame, sees it and reports the pointer for as long as it is held. Arena and map share their
 * centre as origin, so conversion between them is only scaling.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

// What is pressed: the weapons with their descriptions, and the map.
sealed partial class testMainGUI
{
    public enum ButtonDescriptionType { Weapon, Plant }

    /// <summary>Units of the arena, and as many of the map: for faces, and for the frame around what the camera sees.</summary>
    const float groundSize = 166, minimapSize = 250, groundOfCamera = 170, cameraFrameSize = 45;

    /// <summary>Seconds after which a press asks what a thing does.</summary>
    const float longPress = 1;

    static readonly Vector2 mapOfCamera = new(249, 247);

    /// <summary>
    /// The one wait for a long press, shared by the weapon and plant buttons; a new press replaces
    /// it.
    /// </summary>
    Routine? clickStartedCorutine;
    bool clickOnMiniMapPressed;

    /// <summary>
    /// Numbers start at 1, as slot 0 is the basic attack, so weapon n has its button at
    /// attackControls[n - 1].
    /// </summary>
    Button Weapon(int n) => new()
    {
        Name = $"older weapon {n}", Icon = Icons.Bolt, Size = new(52), Style = forPicture, Clicked = () => weaponActivate(n),
        Pressed = _ => displayWeaponInfo(n), Released = _ => hideWeaponInfo(),
    };

    public void weaponActivate(int n) => OnWeaponActivate?.Invoke(n);
    public void itemActivate() => OnItemActivate?.Invoke();
    public void BombThrowActivate() => OnBombThrowActivate?.Invoke();
    public void onCameraButtonClick() => OnCameraButton?.Invoke();

    /// <summary>The button of this weapon stands out; 0 is the basic attack, which has none.</summary>
    public void setActivated(int weaponIndex)
    {
        // For weapon 2 the button at 1 grows and the others go back to 1. For 0 the sought place
        // is -1, which no button has, so all go back.
        foreach (var (at, button) in attackControls.Index())
            button.Scale = new(at == weaponIndex - 1 ? 1.12f : 1);
    }

    public void setPlantOutline(bool outlined) => plantButton.Scale = new(outlined ? 1.12f : 1);

    // ---- what a thing does

    Weapon? WeaponIn(int slot) => mainHeroInfo is { } hero ? hero.weapons.ElementAtOrDefault(slot).OrNull() : null;

    public void displayWeaponInfo(int weaponID) => Await(ButtonDescriptionType.Weapon, weaponID);
    public void displayPlantInfo() => Await(ButtonDescriptionType.Plant, 0);

    void Await(ButtonDescriptionType type, int weaponID)
    {
        clickStartedCorutine?.Stop();
        clickStartedCorutine = Transform.Run(Describe(type, weaponID));
    }

    IEnumerator<Wait> Describe(ButtonDescriptionType type, int weaponID)
    {
        yield return Wait.Seconds(longPress);
        if (type == ButtonDescriptionType.Weapon)
            displayWeaponInfo2(weaponID);
        else
            displayPlantInfo2();
    }

    /// <summary>
    /// Runs on every release: it cancels a wait that is not yet over, or closes the description
    /// that has already opened.
    /// </summary>
    public void hideWeaponInfo()
    {
        clickStartedCorutine?.Stop();
        clickStartedCorutine = null;
        weaponInfoPanel.SetActive(false);
    }

    void displayWeaponInfo2(int weaponID)
    {
        // Nothing opens without an own hero or with an empty slot. A weaponID of 0 must not come
        // here, as it would index the buttons at -1.
        if (WeaponIn(weaponID) is { } weapon)
            weaponInfoPanel.Show(attackControls[weaponID - 1], mainHeroInfo, weapon, null);
    }

    void displayPlantInfo2()
    {
        if (mainHeroInfo?.plantActivator.GetPlantFromActivator() is { } plant)
            weaponInfoPanel.ShowThing(plantButton, $"{plant.Name}", $"{plant.Name}Description");
    }

    // ---- the map

    public void pressOnMiniMap() => clickOnMiniMapPressed = true;

    public void releaseOnMiniMap()
    {
        clickOnMiniMapPressed = false;
        OnReleaseOnMiniMap?.Invoke();
    }

    /// <summary>With both buttons only the camera moves.</summary>
    void clickOnMiniMap()
    {
        // Left is tested first, so it wins when both are held. The camera event carries a place on
        // the map, but the hero event carries the raw screen position, which its listener has to
        // convert.
        if (Input.IsDown(MouseButton.Left))
            OnMoveCameraOnMiniMap?.Invoke(OnMap(Input.Pointer));
        else if (Input.IsDown(MouseButton.Right))
            OnMoveHeroFromMiniMap?.Invoke(Input.Pointer);
    }

    public Vector2 OnMap(Vector2 pixel) => minimap.FromScreen(pixel);
    /// <summary>
    /// The reverse of SetActorIconPosition: the map's corner (125, 125) becomes (83, 0, 83) on the
    /// ground. Height is lost on the map and comes back as 0.
    /// </summary>
    public static Vector3 GroundAt(Vector2 place) => new Vector3(place.X, 0, place.Y) / minimapSize * groundSize;

    public static void SetActorIconPosition(Element icon, Vector3 position) =>
        icon.Position = new Vector2(position.X, position.Z) / groundSize * minimapSize;

    /// <summary>The frame never leaves the map.</summary>
    public void SetCameraFrame(Vector3 position)
    {
        var (frame, place) = FrameAt(position, Canvas.Window.X / Canvas.Window.Y);
        (cameraView.Size, cameraView.Position) = (frame, place);
    }

    /// <summary>
    /// Gives the frame the shape of the window and keeps it inside the map. At 16:9 it is 80 by 45,
    /// which leaves 85 sideways and 102.5 up and down. A camera at (40, 0, 90) maps to about (58.6,
    /// 130.8) and is held at (58.6, 102.5).
    /// </summary>
    public static (Vector2 Size, Vector2 Place) FrameAt(Vector3 position, float shapeOfWindow)
    {
        var frame = new Vector2(cameraFrameSize * shapeOfWindow, cameraFrameSize);
        // A window wider than about 5.5 times its height makes the frame wider than the map; the
        // zero keeps the lower bound of the clamp from passing the upper one.
        var room = Vector2.Max(Vector2.Zero, (new Vector2(minimapSize) - frame) / 2);
        return (frame, Vector2.Clamp(new Vector2(position.X, position.Z) / groundOfCamera * mapOfCamera, -room, room));
    }

    /// <summary>Keys, the held map and everybody's place on it.</summary>
    void Watch()
    {
        foreach (var (hero, icon) in icons)
            if (hero != null)
                SetActorIconPosition(icon, hero.meshTransform.Position);
        mainHealthUI.Refresh();
        if (statistic.IsActive)
            figures.Refresh(mainHeroInfo);
        // Faces, health and open statistics go on being refreshed while the game is blocked; only
        // keys and the held map are ignored.
        if (GameVars.GameBlocked)
            return;
        if (Input.WentDown(Key.Tab))
            onShowInfo();
        if (Input.WentUp(Key.Tab))
            onHideInfo();
        if (clickOnMiniMapPressed)
            clickOnMiniMap();
    }
}
