using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The arena from above. A press looks there, the right button walks there.</summary>
public sealed class Minimap : Element
{
    /// <summary>Units of the arena for as many of the minimap.</summary>
    public const float groundSize = 166, mapFactorSize = 210;
    const float cameraFrameSize = 45;

    readonly Element content, cameraView;

    public Minimap()
    {
        Name = "minimap";
        Size = new(mapFactorSize + 10, mapFactorSize + 10);
        Back = Theme.Plate;
        Clips = true;
        Children =
        [
            new Element { Size = new(mapFactorSize, mapFactorSize) }.As(out content),
        ];
        content.Children =
        [
            new Image(Pictures.ArenaMap) { Dock = Dock.Fill, Corner = 12, PassesPointer = true },
            new Element { PassesPointer = true }.As(out var heals),
            new Element { PassesPointer = true }.As(out var towers),
            new Element { PassesPointer = true }.As(out var minions),
            new Element { PassesPointer = true }.As(out var heroes),
            new Element { PassesPointer = true }.As(out var bombs),
            new Element { PassesPointer = true }.As(out var own),
            new ActionAlertsMinimap(),
            new Element { PassesPointer = true, Back = new() { Fill = Colour.Clear, Edge = Colour.White, EdgeWidth = 1.5f, Corner = 3 } }.As(out cameraView),
        ];
        HealIconsHolder = heals;
        ActorIconsHolder4Tower = towers;
        ActorIconsHolder4Minion = minions;
        ActorIconsHolder4Heroes = heroes;
        ActorIconsHolder4Bomber = bombs;
        OwnIconHolder = own;
        Pressed = Dragged = Look;
        Released = pointer =>
        {
            OverUI.IsTouchOverMinimap = false;
            OnReleaseOnMiniMap?.Invoke();
        };
    }

    public Element HealIconsHolder { get; }
    public Element ActorIconsHolder4Tower { get; }
    public Element ActorIconsHolder4Minion { get; }
    public Element ActorIconsHolder4Heroes { get; }
    public Element ActorIconsHolder4Bomber { get; }

    /// <summary>The own face lies on all others: it is looked for most.</summary>
    public Element OwnIconHolder { get; }

    public event Action<Vector3>? OnMoveCameraOnMiniMap, OnMoveHeroFromMiniMap;
    public event Action? OnReleaseOnMiniMap;

    public void setMinimapRotation(GameVars.GameTeam team) => content.Angle = -InGameUtils.GetMapAngleForTeam(team);

    public static Vector2 ToMap(Vector3 world) => new Vector2(world.X, world.Z) / groundSize * mapFactorSize;
    public static Vector3 ToWorld(Vector2 onMap) => new Vector3(onMap.X, 0, onMap.Y) / mapFactorSize * groundSize;

    /// <summary>Where the camera looks. The frame's middle may lie further in.</summary>
    Vector2 seen;

    /// <summary>Calls the team to where the camera looks.</summary>
    public void SignalOnMinimap(AlertType type) => MinimapAlertGate.instance.OrNull()?.SendActionAlert(type, GameVars.gameTeam, seen);

    /// <summary>The frame around what the camera sees never leaves the map.</summary>
    public void SetCameraFrame(Vector3 world)
    {
        var frame = new Vector2(cameraFrameSize * Canvas.Window.X / Canvas.Window.Y, cameraFrameSize);
        var room = Vector2.Max(Vector2.Zero, (new Vector2(mapFactorSize) - frame) / 2);
        seen = Vector2.Clamp(ToMap(world), new(-mapFactorSize / 2), new(mapFactorSize / 2));
        (cameraView.Size, cameraView.Position) = (frame, Vector2.Clamp(seen, -room, room));
    }

    /// <summary>As long as somebody carries bombs through the town, the map glows at its edge.</summary>
    public bool WarnsOfBombs { get; set; }

    /// <summary>The same as long as the own town hall is being struck.</summary>
    public bool WarnsOfHall { get; set; }

    /// <summary>The frame lies over the map, whose corners aren't round.</summary>
    protected override void PaintOver(Brush brush)
    {
        brush.Surface(Area, frame, Colour.White);
        if (WarnsOfBombs || WarnsOfHall)
            brush.Surface(Area, warning, Colour.White.With(0.55f + 0.45f * MathF.Sin((float)Clock.Real * 5)));
    }

    static readonly Surface frame = new() { Fill = Colour.Clear, Edge = Theme.Ground, EdgeWidth = 6, Corner = 18 };
    static readonly Surface warning = new() { Fill = Colour.Clear, Edge = Theme.TeamRed, EdgeWidth = 5, Corner = 18 };

    void Look(Pointer pointer)
    {
        OverUI.IsTouchOverMinimap = true;
        var world = ToWorld(content.FromScreen(pointer.Position));
        if (pointer.Id >= 0)
            OnMoveCameraOnMiniMap?.Invoke(world);
        else if (pointer.Id == Pointer.RightButton)
            OnMoveHeroFromMiniMap?.Invoke(world);
    }
}
