using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where its target lies, seen from a balloon.</summary>
public enum AngleDegrees { Down = 0, RightToDown = 45, Right = 90, RightToUp = 135, Up = 180, LeftToUp = 220, Left = 270, LeftToDown = 315 }

/// <summary>
/// A speech balloon that points at something of the interface, goes where that goes, and is gone with it. A press closes it;
/// one that would close by itself goes with the next press anywhere.
/// </summary>
public class MessageBallonController : Pane
{
    public enum MessageBalloonType { DescOnly, Full }

    const float lowest = 146, edge = 8, corner = 24;

    // ---- of a balloon that is as low as can be
    static readonly Vector2 pivotRight = new(1.078611f, 0.4874291f), pivotTop = new(0.5f, 1.217957f);
    static readonly Vector2 handlePosRight = new(210.22f, -1.97f), handlePosRightDown = new(210.22f, -36.97f), handlePosTop = new(0, 85.9f);

    readonly Element messageBox, handle, target;
    readonly Label messageBoxText, messageBoxTitle, messageFullText;
    readonly Vector2 defaultPivot = new(pivotRight.X, 0.5f);
    Element viewPort;
    Element? aim;
    AngleDegrees side;
    Vector2 offset;
    Movement? shutDownRoutine;
    bool isPassing, isNew;

    public MessageBallonController() : base("balloon")
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll - 2;
        IsActive = false;
        viewPort = this;
        Children =
        [
            new Element { Size = Vector2.Zero }.As(out target),
            new Column
            {
                Name = "close balloon", Width = 400, MinSize = new(400, lowest), Padding = (18, 10), Along = Align.Centre, Back = Theme.Popup,
                Clicked = HideArrow,
                Children =
                [
                    new Image(Icons.Play) { IsFree = true, Size = new(52), Tint = Theme.Popup.Fill, PassesPointer = true }.As(out handle),
                    new Label { Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out messageBoxTitle),
                    new Label().As(out messageBoxText),
                    new Label { Align = Align.Centre }.As(out messageFullText),
                ],
            }.As(out messageBox),
        ];
        EachFrame(Watch);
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
        messageBoxText.Text = message;
        messageBoxTitle.Text = title;
        messageFullText.Text = fullText;
        this.aim = aim;
        this.side = side;
        this.offset = offset;
        isPassing = autoShutDown > 0;
        isNew = true;
        SetActive(true);
        Follow();
        shutDownRoutine?.Stop();
        shutDownRoutine = isPassing ? this.Animate(autoShutDown, _ => { }, Ease.Linear, () => SetActive(false), gameTime: true) : null;
    }

    void Follow()
    {
        var at = viewPort.FromScreen(aim!.ToScreen(aim.Area.Centre)) - viewPort.Area.Centre;
        (target.Position, messageBox.Scale) = (at, Vector2.One);
        messageBox.Position = Place(at, aim.Size / 2) + offset;
        KeepInside();
    }

    /// <summary>At the window's edge it steps aside, and its arrow stays where it points.</summary>
    void KeepInside()
    {
        var (room, size, at) = (Area, messageBox.Size, messageBox.Position - messageBox.Pivot * messageBox.Size);
        var low = room.Min - room.Centre + new Vector2(edge);
        var aside = Vector2.Clamp(at, low, Vector2.Max(low, room.Max - room.Centre - size - new Vector2(edge))) - at;
        messageBox.Position += aside;
        // Along its own side of the balloon, never beyond a corner.
        var most = size / 2 - new Vector2(corner);
        var pointing = handle.Position;
        handle.Position = MathF.Abs(pointing.X) > size.X / 2
            ? pointing with { Y = Math.Clamp(pointing.Y - aside.Y, -most.Y, most.Y) }
            : pointing with { X = Math.Clamp(pointing.X - aside.X, -most.X, most.X) };
    }

    /// <summary>Turns the arrow to its target, and tells where the balloon stands.</summary>
    Vector2 Place(Vector2 at, Vector2 half)
    {
        // What a long text adds to it keeps the arrow as far from its middle, and the balloon as far from its target.
        var (height, taller) = (messageBox.Height, (messageBox.Height - lowest) / 2);
        var (above, aside) = (handlePosTop + new Vector2(0, taller), handlePosRightDown);
        var top = 0.5f + ((pivotTop.Y - 0.5f) * lowest + taller) / height;
        var middle = pivotRight with { Y = 0.5f + (pivotRight.Y - 0.5f) * lowest / height };
        switch (side)
        {
            case AngleDegrees.Down:
                Point(-above, -90, 1, new(pivotTop.X, 1 - top));
                return at + half with { X = 0 };
            case AngleDegrees.Right:
                Point(handlePosRight, 0, 1, middle);
                return at - half with { Y = 0 };
            case AngleDegrees.Up:
                Point(above, 90, 1, new(pivotTop.X, top));
                return at - half with { X = 0 };
            case AngleDegrees.Left:
                Point(Mirrored(handlePosRight), 0, -1, middle with { X = 1 - middle.X });
                return at + half with { Y = 0 };
            case AngleDegrees.RightToDown:
                Point(aside, 0, 1, defaultPivot);
                return at + new Vector2(-half.X, half.Y);
            case AngleDegrees.RightToUp:
                Point(-Mirrored(aside), 0, 1, defaultPivot);
                return at - half;
            case AngleDegrees.LeftToDown:
                Point(Mirrored(aside), 0, -1, defaultPivot with { X = 1 - defaultPivot.X });
                return at + half;
            case AngleDegrees.LeftToUp:
                Point(-aside, 0, -1, defaultPivot with { X = 1 - defaultPivot.X });
                return at + new Vector2(half.X, -half.Y);
            default:
                messageBox.Pivot = defaultPivot;
                return at;
        }

        static Vector2 Mirrored(Vector2 place) => place with { X = -place.X };
    }

    void Point(Vector2 place, float angle, float way, Vector2 pivot) =>
        (handle.Position, handle.Angle, handle.Scale, messageBox.Pivot) = (place, angle, new(way, 1), pivot);

    void Watch()
    {
        // In a slow picture a press and the click that asks for the balloon are one.
        var wasNew = isNew;
        isNew = false;
        if (aim is not { IsDestroyed: false, IsSeen: true })
            SetActive(false);
        else if (isPassing && !wasNew && Presses.Any && !messageBox.Holds(Pointers.Of(0).Position))
            HideArrow();
        else
            Follow();
    }
}
