/*
 * Shows the options as a row of labels with a mark that glides behind the chosen one. A click goes
 * through Choose to Selected; ShowSelected tints the words and wakes the motion, Live then moves
 * the mark towards its new place and Paint draws it. A frame hook rebuilds the labels when the
 * language has changed.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A few options side by side, one of which is chosen.</summary>
public class Tabs : Choice
{
    readonly Row row;
    /// <summary>
    /// X is the left edge of the mark and Y its width; a width of 0 means that it has no place yet.
    /// </summary>
    Vector2 marked;
    int language;

    public Tabs() : base(0)
    {
        EachFrame(Translate);
        Back = Theme.Well;
        row = PutPart(new Row { Dock = Dock.Fill, Margin = 5, Gap = 4 });
    }

    private protected override void ShowOptions()
    {
        // Noted here so that Translate rebuilds once for each change and not in every frame.
        language = Texts.Language;
        row.Children = [.. options.Select(Word).Select((option, index) => new Label(option)
        {
            // Long words get more of the room than short ones.
            Name = option, Style = Theme.Tab, Align = Align.Centre, Grow = Label.WidthOf(option, Theme.Tab) + 36, Padding = (18, 7),
            Overflow = Overflow.Run, Fits = true, Clicked = () => Choose(index),
        })];
    }

    private protected override void ShowSelected()
    {
        for (var i = 0; i < row.Children.Count; i++)
            row.Children[i].Tint = i == selected ? Theme.Ink : Colour.White;
        Motion.Enliven(this);
    }

    void Choose(int index)
    {
        if (!IsReady)
            return;
        Note = index;
        Sounds();
        Selected = index;
    }

    // The options give way, not the whole.
    internal override Matrix3x2? Bend => null;

    Vector2 Mark
    {
        get
        {
            if (selected < 0 || selected >= row.Children.Count)
                return default;
            var chosen = row.Children[selected];
            return new(row.Transform.LocalPosition.X + chosen.Transform.LocalPosition.X + chosen.Area.X, chosen.Width);
        }
    }

    internal override bool Live(float seconds)
    {
        var to = Mark;
        // The first place is taken at once, without a glide. After that the share of the way
        // depends on the time passed, about 31% in a sixtieth of a second, so the pace is the same
        // at any frame rate.
        marked = marked.Y == 0 ? to : Vector2.Lerp(marked, to, 1 - MathF.Exp(-22 * seconds));
        // The glide only ever comes nearer, so the last fraction of a unit is skipped to let the
        // motion end.
        if (Vector2.DistanceSquared(marked, to) < 0.05f)
            marked = to;
        return base.Live(seconds) | marked != to;
    }

    protected internal override void Paint(Brush brush)
    {
        base.Paint(brush);
        var (area, at) = (Area, marked.Y == 0 ? Mark : marked);
        if (at.Y > 0)
            brush.Surface(new(at.X, area.Y + 4, at.Y, area.Height - 8), Theme.TabMark, Light);
    }

    /// <summary>In another language the words have other lengths.</summary>
    void Translate()
    {
        if (!HasKeys || language == Texts.Language)
            return;
        // The new labels have no tint for the chosen one, so ShowSelected has to follow.
        ShowOptions();
        ShowSelected();
    }
}
