using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// One thing over its page: in large at the left, what there is to know about it at the right, and below that what can be done.
/// A click beside it, or Escape, closes it.
/// </summary>
public sealed class Sheet : BasePanel
{
    const float wide = 900, most = 590;

    static readonly Surface shade = new() { Fill = Colour.Black.With(0.55f), Corner = 0 };

    /// <param name="stand">Usually a <see cref="Stand"/>.</param>
    /// <param name="money">Stays in sight, where the page has it.</param>
    /// <param name="deeds">At most one of them is golden.</param>
    public Sheet(string key, Element stand, Element facts, Element? money = null, params Element[] deeds) : base(key)
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll - 4;
        stand.OwnAlign = Align.Stretch;
        Children =
        [
            new Element { Name = "beside", Dock = Dock.Fill, Back = shade, Clicked = Leave },
            new Element
            {
                Dock = Dock.TopStrip, Margin = (HubPage.Edge, 20, HubPage.Edge, 0), Height = 44, PassesPointer = money is null,
                Children = money is null ? [] : [new Row { Dock = Dock.Right, Children = [money] }],
            },
            new Row
            {
                Position = new(0, -20), Width = wide, MaxSize = new(wide, most), Back = Theme.Panel, Padding = (14, 14, 26, 16), Gap = 26,
                CatchesPointer = true, Children = [stand, Beside(key, facts, deeds), CloseButton()],
            }.As(out var box),
        ];
        box.PopIn();
        EachFrame(HearBackKey);
        if (money is not null)
            Add(new OnlyPurse());
    }

    static Column Beside(string key, Element facts, Element[] deeds)
    {
        var title = new Label
        {
            Key = key, Height = 44, Margin = (0, 0, 44, 0), Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 32 }
        };
        return new()
        {
            Grow = 1, Gap = 14, OwnAlign = Align.Stretch, Along = Align.Between,
            Children = [new Column { Gap = 12, Children = [title, facts] }, new Row { Gap = 12, Along = Align.End, Children = deeds, IsActive = deeds.Length > 0 }],
        };
    }

    Button CloseButton() => new()
    {
        Name = "close", IsFree = true, Dock = Dock.TopRight, Position = new(36, 24), Size = new(54, 52), Icon = Icons.Close,
        Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
    };

    public void Close() => Dismiss();

    void Leave()
    {
        SoundManager.Press(SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        Close();
    }

    void HearBackKey()
    {
        // A question or a celebration that lies over the sheet goes first.
        if (Input.WentDown(Key.Escape) && (Pointers.Top(ToScreen(Area.Centre)) is not { } top || top.Above<Sheet>() == this))
            Leave();
    }
}

/// <summary>Where the thing stands that a sheet is about: light on a colour, and the picture reaching out over the edge.</summary>
public sealed class Stand : Element
{
    /// <param name="extras">Lie at its foot, one below the other: stars, a name, a bar. Without a picture they stand in the middle.</param>
    public Stand(string? picture, Colour colour, params Element[] extras)
    {
        Width = 280;
        Back = new() { Fill = colour.Lighter(0.22f), FillBelow = colour.Darker(0.25f), Corner = 14 };
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Clips = true, PassesPointer = true,
                Children = [new Element { Size = new(0), Position = new(0, 30), Children = [new Rays { Size = new(620), Colour = Colour.White.With(0.3f) }] }]
            },
            new Image(picture is null ? null : Pictures.Find(picture))
            {
                Dock = Dock.Fill, Margin = (-8, 0, -8, 20 + extras.Length * 36), PassesPointer = true
            },
            new Column
            {
                Dock = picture is null ? Dock.MiddleStrip : Dock.BottomStrip, Margin = (14, 0, 14, 16), Gap = 10, Align = Align.Centre,
                Children = extras
            },
        ];
    }
}
