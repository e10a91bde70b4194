using System.Numerics;

namespace Ruckus.Engine;

/// <summary>One of several options, chosen from a list that opens over everything else.</summary>
public class DropDown : Choice
{
    const int mostInView = 7;

    readonly Label caption;
    readonly Image arrow;
    Pane? list;

    public DropDown() : base(-1)
    {
        Padding = (16, 8);
        caption = PutPart(new Label { Dock = Dock.Fill, Margin = (0, 0, 26, 0), Overflow = Overflow.Shorten });
        arrow = PutPart(new Image(Icons.Down) { Dock = Dock.Right, Size = new(18), Tint = Theme.Soft });
    }

    private protected override void ShowSelected() => caption.Text = selected >= 0 && selected < options.Count ? options[selected] : Otherwise;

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
            if (value && Canvas is { } canvas)
                Open(canvas);
            else if (list != null)
                list.Destroy();
            arrow.Sprite = value ? Icons.Up : Icons.Down;
            if (!value)
                list = null;
        }
    }

    private protected override void Use(Pointer pointer) => IsOpen = !IsOpen;

    /// <summary>The player has chosen from the list, perhaps what was chosen before.</summary>
    protected virtual void Pick(int index) => Selected = index;

    void Open(Canvas canvas)
    {
        var scale = Transform.Scale.X / canvas.ScaleFactor;
        var (area, room) = (Area, canvas.Size);
        var below = canvas.FromScreen(ToScreen(area.Min));
        var above = canvas.FromScreen(ToScreen(new(area.X, area.Y + area.Height)));
        var isBelow = below.Y + room.Y / 2 > 240 * scale;

        list = canvas.Put(new Pane("options") { Dock = Dock.Fill, Order = Theme.OverAll, CatchesPointer = true, Clicked = () => IsOpen = false });
        var rows = new Column { Gap = 2 };
        for (var i = 0; i < options.Count; i++)
        {
            var index = i;
            rows.Put(new Button
            {
                Name = options[i],
                Style = i == selected ? Theme.OptionChosen : Theme.Option,
                Children = [new Label(options[i]) { Dock = Dock.Left, Margin = (14, 9), Style = Theme.Body, Overflow = Overflow.Shorten }],
                Clicked = () =>
                {
                    IsOpen = false;
                    Pick(index);
                },
            });
        }
        var box = list.Put(new Element
        {
            Back = Theme.Popup,
            Padding = 6,
            Anchor = Anchor.Centre,
            Pivot = new(0, isBelow ? 1 : 0),
            Position = isBelow ? below - new Vector2(0, 6 * scale) : above + new Vector2(0, 6 * scale),
            Width = area.Width,
            Scale = new(scale),
            CatchesPointer = true,
            Children = [new Scroll { Dock = Dock.Fill, Content = rows, Height = Math.Min(options.Count, mostInView + 0.5f) * 42 }],
        });
        box.Scale = new(scale, scale * 0.8f);
        box.Animate(Theme.Hover, share => (box.Scale, box.Alpha) = (new(scale, scale * (0.8f + 0.2f * share)), share));
    }

    private protected override Vector2 Measure(float room) => Vector2.Max(new(Math.Min(200, room), 28), Vector2.Min(base.Measure(room), new(room, 1000)));

    protected internal override void Paint(Brush brush) => brush.Surface(Area, Back ?? Theme.Field, Light);

    internal override bool Live(float seconds)
    {
        if (!IsActiveInScene)
            IsOpen = false;
        return base.Live(seconds) | IsOpen;
    }
}
