/*
 * Shows the chosen option in a caption and, while open, a list of its options on a pane that fills
 * the canvas. Setting IsOpen drives it all: opening builds the pane, its box and one button per
 * option anew, and closing destroys them. A click on a row closes the list and then passes its
 * index through Pick to Selected, while Live closes a list that can no longer stay.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>One of several options, chosen from a list that opens over everything else.</summary>
public class DropDown : Choice
{
    const float most = 327, gap = 6;

    readonly Label caption;
    readonly Image arrow;
    Pane? list;
    Vector2 openedIn;

    public DropDown() : base(-1)
    {
        Padding = (16, 8);
        // The right margin of 26 keeps the text clear of the arrow, which is 18 wide, with 8
        // between them.
        caption = PutPart(new Label { Dock = Dock.Fill, Margin = (0, 0, 26, 0), Overflow = Overflow.Run, Fits = true });
        arrow = PutPart(new Image(Icons.Down) { Dock = Dock.Right, Size = new(18), Tint = Theme.Soft });
    }

    /// <summary>
    /// Rows are made only on opening, so an open list would go on showing the old options.
    /// </summary>
    private protected override void ShowOptions() => IsOpen = false;
    private protected override void ShowSelected()
    {
        if (selected < 0 || selected >= options.Count)
            caption.Text = Otherwise;
        else
            Write(caption, options[selected]);
    }

    Label Write(Label label, string option)
    {
        if (HasKeys)
            label.Key = option;
        else
            label.Text = option;
        return label;
    }

    /// <summary>What holds while none of the options does.</summary>
    public string Otherwise
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowSelected();
        }
    } = "";

    public bool IsOpen
    {
        get => list != null;
        set
        {
            if (value == IsOpen)
                return;
            // Without options or a canvas, opening falls through to the other branch and the list
            // stays closed.
            if (value && options.Count > 0 && Canvas is { } canvas)
                Open(canvas);
            else
            {
                list.OrNull()?.Destroy();
                list = null;
            }
            arrow.Sprite = IsOpen ? Icons.Up : Icons.Down;
        }
    }

    private protected override void Use(Pointer pointer) => IsOpen = !IsOpen;

    /// <summary>The player has chosen from the list, perhaps what was chosen before.</summary>
    protected virtual void Pick(int index) => Selected = index;

    void Open(Canvas canvas)
    {
        var rows = new Column { Gap = 2, Children = [.. options.Select(Row)] };
        // The list hangs under the canvas, not under this control, so it has to take over the
        // control's scale itself.
        var scale = Transform.Scale.X / canvas.ScaleFactor;
        var (area, room) = (Area, canvas.Size);
        var below = canvas.FromScreen(ToScreen(area.Min)) - new Vector2(0, gap * scale);
        var above = canvas.FromScreen(ToScreen(new(area.X, area.Y + area.Height))) + new Vector2(0, gap * scale);

        // On the side where all of it fits, or else where more does.
        var (roomBelow, roomAbove) = (room.Y / 2 + below.Y - gap, room.Y / 2 - above.Y - gap);
        var height = Math.Min(rows.PreferredSize.Y + 2 * gap, most);
        // As wide as its longest option, and never out of the window.
        var width = Math.Max(area.Width, rows.PreferredSize.X + 2 * gap);
        // Canvas points count from the middle: with a room 1000 wide and a list of 300 at scale 1,
        // the left edge stays between -494 and 194.
        below.X = above.X = Math.Max(gap - room.X / 2, Math.Min(below.X, room.X / 2 - gap - width * scale));
        // If 300 is wanted, with 250 below and 200 above, it opens below and is cut to 250; with
        // 400 above, it opens above.
        var isBelow = roomBelow >= Math.Min(height * scale, roomAbove);

        openedIn = Canvas.Window;
        Motion.Enliven(this);
        list = canvas.Put(new Pane("options") { Dock = Dock.Fill, Order = Theme.OverAll, CatchesPointer = true, Clicked = () => IsOpen = false });
        var box = list.Put(new Element
        {
            Back = Theme.Popup,
            Padding = gap,
            Anchor = Anchor.Centre,
            Pivot = new(0, isBelow ? 1 : 0),
            Position = isBelow ? below : above,
            Size = new(width, Math.Min(height, (isBelow ? roomBelow : roomAbove) / scale)),
            CatchesPointer = true,
            Children = [new Scroll { Dock = Dock.Fill, Content = rows }.As(out var view)],
        });
        if (selected >= 0 && selected < options.Count)
            view.Show(rows.Children[selected], atOnce: true);
        // The box grows from 80% of its height, away from the control, because its pivot lies on
        // the edge facing it.
        box.Animate(Theme.Hover, share => (box.Scale, box.Alpha) = (new(scale, scale * (0.8f + 0.2f * share)), share));
    }

    Button Row(string option, int index) => new()
    {
        Name = Word(option),
        Style = index == selected ? Theme.OptionChosen : Theme.Option,
        Children = [Write(new() { Dock = Dock.Left, Margin = (14, 9), Style = Theme.Body, Overflow = Overflow.Shorten }, option)],
        Clicked = () =>
        {
            // Closed first, so an override of Pick already finds the list gone.
            IsOpen = false;
            Pick(index);
        },
    };

    private protected override Vector2 Measure(float room) => Vector2.Max(new(Math.Min(200, room), 28), Vector2.Min(base.Measure(room), new(room, 1000)));

    protected internal override void Paint(Brush brush) => brush.Surface(Area, Back ?? Theme.Field, Light);

    internal override bool Live(float seconds)
    {
        // Place and room were worked out for the window as it was on opening. Escape is taken only
        // while the list is open, so a closed one leaves the key to others.
        if (IsOpen && (!IsSeen || Canvas.Window != openedIn || Input.Take(Key.Escape)))
            IsOpen = false;
        return base.Live(seconds) | IsOpen;
    }
}
