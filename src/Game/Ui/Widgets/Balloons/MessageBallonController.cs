using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where its target lies, seen from a balloon.</summary>
public enum AngleDegrees { Down = 0, RightToDown = 45, Right = 90, RightToUp = 135, Up = 180, LeftToUp = 220, Left = 270, LeftToDown = 315 }

/// <summary>A speech balloon that points at something of the interface. A press closes it.</summary>
public class MessageBallonController : Pane
{
    public enum MessageBalloonType { DescOnly, Full }

    static readonly Vector2 pivotRight = new(1.078611f, 0.4874291f), pivotTop = new(0.5f, 1.217957f);
    static readonly Vector2 handlePosRight = new(210.22f, -1.97f), handlePosRightDown = new(210.22f, -36.97f), handlePosTop = new(0, 85.9f);

    readonly Element messageBox, handle, target;
    readonly Label messageBoxText, messageBoxTitle, messageFullText;
    Element viewPort;
    Vector2? defaultPivot;
    Movement? shutDownRoutine;

    public MessageBallonController() : base("balloon")
    {
        (Dock, Order, IsActive, viewPort) = (Dock.Fill, Theme.OverAll - 2, false, this);
        Children =
        [
            new Element { Size = Vector2.Zero }.As(out target),
            new Element
            {
                Name = "close balloon", Size = new(400, 146), Pivot = new(pivotRight.X, 0.5f), Back = Theme.Popup, Clicked = HideArrow,
                Children =
                [
                    new Image(Icons.Play) { Size = new(52), Tint = Theme.Popup.Fill, PassesPointer = true }.As(out handle),
                    new Column
                    {
                        Dock = Dock.Fill, Margin = (18, 10), Along = Align.Centre, PassesPointer = true,
                        Children =
                        [
                            new Label { Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out messageBoxTitle),
                            new Label { Height = 88, Fits = true }.As(out messageBoxText),
                        ],
                    },
                    new Label
                    {
                        Dock = Dock.Fill, Margin = (18, 10), Align = Align.Centre, Fits = true, PassesPointer = true,
                    }.As(out messageFullText),
                ],
            }.As(out messageBox),
        ];
    }

    /// <param name="autoShutDown">Seconds until it closes by itself; at 0 it stays.</param>
    /// <param name="dedicatedViewPort">What it lies in, from now on.</param>
    public virtual void ShowMessage(Element target, AngleDegrees side, string title, string message, float autoShutDown = 0,
        Element? dedicatedViewPort = null, MessageBalloonType messageType = MessageBalloonType.Full) =>
        Show(target, side, title, message, default, messageType, autoShutDown, dedicatedViewPort, message);

    /// <param name="offset">Further away from the target.</param>
    public virtual void ShowMessage(Element target, AngleDegrees side, string title, string message, Vector2 offset,
        MessageBalloonType messageType, float autoShutDown = 0, Element? dedicatedViewPort = null) =>
        Show(target, side, title, message, offset, messageType, autoShutDown, dedicatedViewPort, message);

    public void ShowMessage(Element target, AngleDegrees side, string title, string message, Vector2 offset, float autoShutDown = 0,
        Element? dedicatedViewPort = null) =>
        Show(target, side, title, message, offset, MessageBalloonType.Full, autoShutDown, dedicatedViewPort, messageFullText.Text);

    public virtual void HideArrow() => SetActive(false);

    void Show(Element aim, AngleDegrees side, string title, string message, Vector2 offset, MessageBalloonType type, float autoShutDown,
        Element? dedicatedViewPort, string fullText)
    {
        var isFull = type == MessageBalloonType.Full;
        messageFullText.SetActive(!isFull);
        messageBoxText.SetActive(isFull);
        messageBoxTitle.SetActive(isFull);
        if (dedicatedViewPort != null)
            viewPort = dedicatedViewPort;
        var anchor = viewPort.FromScreen(aim.ToScreen(aim.Area.Centre)) - viewPort.Area.Centre;
        (messageBox.Scale, messageBox.Position) = (Vector2.One, Place(anchor, aim.Size / 2, side) + offset);
        (messageBoxText.Text, messageBoxTitle.Text, messageFullText.Text) = (message, title, fullText);
        SetActive(true);
        target.Position = anchor;
        KeepInside();
        shutDownRoutine?.Stop();
        shutDownRoutine = autoShutDown > 0 ? this.Animate(autoShutDown, _ => { }, Ease.Linear, () => SetActive(false), gameTime: true) : null;
    }

    /// <summary>At the window's edge it steps aside, and its arrow stays where it points.</summary>
    void KeepInside()
    {
        const float edge = 8;
        var (room, size, at) = (Area, messageBox.Size, messageBox.Position - messageBox.Pivot * messageBox.Size);
        var low = room.Min - room.Centre + new Vector2(edge);
        var aside = Vector2.Clamp(at, low, Vector2.Max(low, room.Max - room.Centre - size - new Vector2(edge))) - at;
        messageBox.Position += aside;
        handle.Position -= aside;
    }

    /// <summary>Turns the arrow to its target, and tells where the balloon stands.</summary>
    Vector2 Place(Vector2 at, Vector2 half, AngleDegrees side)
    {
        var own = defaultPivot ??= messageBox.Pivot;
        (handle.Angle, messageBox.Pivot) = (0, own);
        switch (side)
        {
            case AngleDegrees.Down:
                Point(-handlePosTop, -90, 1, new(pivotTop.X, 1 - pivotTop.Y));
                return at + half with { X = 0 };
            case AngleDegrees.Right:
                Point(handlePosRight, 0, 1, pivotRight);
                return at - half with { Y = 0 };
            case AngleDegrees.Up:
                Point(handlePosTop, 90, 1, pivotTop);
                return at - half with { X = 0 };
            case AngleDegrees.Left:
                Point(handlePosRight with { X = -handlePosRight.X }, 0, -1, pivotRight with { X = 1 - pivotRight.X });
                return at + half with { Y = 0 };
            case AngleDegrees.RightToDown:
                handle.Position = handlePosRightDown;
                return at + new Vector2(-half.X, half.Y);
            case AngleDegrees.RightToUp:
                handle.Position = handlePosRightDown with { Y = -handlePosRightDown.Y };
                return at - half;
            case AngleDegrees.LeftToUp:
                return at + new Vector2(half.X, -half.Y);
            case AngleDegrees.LeftToDown:
                return at + half;
            default:
                return at;
        }
    }

    void Point(Vector2 place, float angle, float way, Vector2 pivot) =>
        (handle.Position, handle.Angle, handle.Scale, messageBox.Pivot) = (place, angle, new(way, 1), pivot);
}
