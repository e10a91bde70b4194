using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The layer of the minimap that shows the team's signals, and the buttons that send them from where the camera looks.</summary>
public sealed class ActionAlertsMinimap : Element
{
    static readonly Colour green = new(0.35f, 0.9f, 0.3f), blue = new(0.3f, 0.6f, 1), red = new(1, 0.3f, 0.25f);

    public ActionAlertsMinimap()
    {
        PassesPointer = true;
        if (MinimapAlertGate.instance is { } gate)
            gate.onAlertRecieved = ShowActionAlert;
    }

    public static Sprite PictureOf(AlertType type) => type switch { AlertType.MOVE => Icons.Flag, AlertType.DEFEND => Icons.Shield, _ => Icons.Sword };
    public static Colour ColourOf(AlertType type) => type switch { AlertType.MOVE => green, AlertType.DEFEND => blue, _ => red };

    public void ShowActionAlert(AlertType type, Vector2 onMap)
    {
        // It stands upright on a turned map.
        Put(new AlertMinimap(type) { Position = onMap, Angle = InGameUtils.GetMapAngleForTeam(GameVars.gameTeam) });
        SoundManager.PlayOneOf("ui_alert");
    }
}

/// <summary>One signal: its picture, and rings that close in on it.</summary>
sealed class AlertMinimap : Element
{
    const float scaleDuration = 0.5f, scaleDelay = 0.1f, shownFor = 3, reach = 30;
    const int rings = 4;

    readonly AlertType type;
    readonly double since = Clock.Real;

    public AlertMinimap(AlertType type)
    {
        (this.type, PassesPointer) = (type, true);
        Children = [new Image(ActionAlertsMinimap.PictureOf(type)) { Size = new(22) }.As(out var picture)];
        picture.PopIn();
        this.Animate(shownFor, t => picture.Alpha = Math.Min(1, 4 * (1 - t)), Ease.Linear, Destroy);
    }

    protected override void Paint(Brush brush)
    {
        for (var ring = 0; ring < 2 * rings; ring++)
            if ((float)(Clock.Real - since - ring * 2 * scaleDelay) / scaleDuration is > 0 and < 1 and var closed)
                brush.Arc(Vector2.Zero, reach * (1 - closed), 2.5f, 0, 360, ActionAlertsMinimap.ColourOf(type));
    }
}
