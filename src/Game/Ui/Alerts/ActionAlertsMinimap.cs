using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The layer of the minimap that shows the team's signals, and the buttons that send them from where the camera looks.</summary>
public sealed class ActionAlertsMinimap : Element
{
    static readonly Colour green = new(0, 1, 0), blue = new(0, 0, 1), red = new(1, 0, 0);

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

    [Page]
    static Element Example()
    {
        var map = new ActionAlertsMinimap { Dock = Dock.Centre };
        return new Element
        {
            Dock = Dock.Fill,
            Children =
            [
                map,
                new Row
                {
                    Dock = Dock.BottomCentre, Position = new(0, 20), Gap = 8,
                    Children =
                    [
                        .. Enum.GetValues<AlertType>().Select(type => new Button
                        {
                            Name = $"{type}", Icon = PictureOf(type), Size = new(60), Clicked = () => map.ShowActionAlert(type, default)
                        }),
                        new Button { Name = "transmit", Icon = Icons.Plus, Size = new(60), Clicked = () => map.Put(new AlertMinimap(AlertType.MOVE, transmits: true)) },
                    ],
                },
            ],
        };
    }
}

/// <summary>One signal: its picture, and rings that close in on it, or go out from it.</summary>
sealed class AlertMinimap : Element
{
    readonly AlertType type;
    readonly bool transmits;
    readonly double since = Clock.Real;

    public AlertMinimap(AlertType type, bool transmits = false)
    {
        (this.type, this.transmits, PassesPointer) = (type, transmits, true);
        Children = [new Image(ActionAlertsMinimap.PictureOf(type)) { Size = new(22) }.As(out var picture)];
        picture.PopIn();
        this.Animate(ClosingRings.Seconds, t => picture.Alpha = Math.Min(1, 4 * (1 - t)), Ease.Linear, Destroy);
    }

    protected override void Paint(Brush brush) => ClosingRings.Paint(brush, Clock.Real - since, ActionAlertsMinimap.ColourOf(type), transmits);
}
