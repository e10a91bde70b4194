using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>After the key comes the click: an arrow over the one who is meant, and the words for it, until it has been done.</summary>
public sealed class ClickMark : Column
{
    const float above = 2.4f, hops = 9, margin = 12, belowTip = 70;

    readonly Label words;
    readonly Image mouse, fromBelow, fromAbove;
    Transform? target;

    public ClickMark()
    {
        Name = "click mark";
        (Anchor, Pivot) = (Anchor.At(0, 0), new(0.5f, 0));
        (PassesPointer, IsActive) = (true, false);
        (Gap, Align) = (2, Align.Centre);
        Children =
        [
            new Image(Icons.Up) { Size = new(38), Tint = 0xFFC93C }.As(out fromBelow),
            new Row
            {
                Back = Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 }, Padding = (10, 4, 16, 4), Gap = 8, Children =
                [
                    new Image(Icons.RightButton) { Size = new(28), Scale = new(-1, 1) }.As(out mouse), // mirrored it is the left one
                    new Label { Style = Theme.Heading with { Size = 19 }, Overflow = Overflow.Run }.As(out words),
                ],
            },
            new Image(Icons.Down) { Size = new(38), Tint = 0xFFC93C }.As(out fromAbove),
        ];
        EachFrame(Place);
    }

    public void Show(Transform target, string key)
    {
        this.target = target;
        words.Key = key;
        mouse.SetActive(!GameVars.PlayerUseJoystick);
        if (IsActive)
            return;
        TextCursorMessage.instance.OrNull()?.GiveWay();
        SetActive(true);
        Place();
        this.PopIn();
    }

    public void Hide() => SetActive(false);

    /// <summary>Over his head; below his feet where there is no room for it, or somebody's words.</summary>
    void Place()
    {
        if (target == null || Camera.Main is not { } camera || Parent is not { } room)
            return;
        var (head, feet) = (OnPage(above), OnPage(0));
        var half = Width / 2 + margin;
        var x = Math.Clamp(head.X, half, Math.Max(half, room.Width - half));
        var hop = hops * MathF.Abs(MathF.Sin((float)Clock.Real * 4));
        var hasRoom = head.Y + hops + Height < room.Height - belowTip && !Covers(UITutorialControl.instance!.Conversation);
        fromAbove.SetActive(hasRoom);
        fromBelow.SetActive(!hasRoom);
        Position = new(x, Math.Clamp(hasRoom ? head.Y + hop : feet.Y - Height - hop, margin, Math.Max(margin, room.Height - Height - margin)));

        Vector2 OnPage(float high) => InRoom(camera.ToScreen(target.Position + new Vector3(0, high, 0)));
        Vector2 InRoom(Vector2 pixel) => room.FromScreen(pixel) - room.Area.Min;

        bool Covers(Element words)
        {
            var (least, most) = (InRoom(words.ToScreen(words.Area.Min)), InRoom(words.ToScreen(words.Area.Max)));
            return words.IsActive && MathF.Max(least.X - x, x - most.X) < Width / 2 && least.Y < head.Y + hops + Height && most.Y > head.Y;
        }
    }
}
