/*
 * Shows the text styles of the theme on one page, so that fonts, markup, alignment and overflow
 * can be judged by eye. The constructor sets out the samples from top to bottom, and Boxed puts
 * those that depend on the width of a box into equal wells. Nothing changes after construction.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Type")]
sealed class TypePage : Column
{
    public TypePage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Padding = 28;
        Gap = 14;
        Back = Theme.Panel;
        // The with expressions make copies, so colours and sizes tried here leave the theme alone.
        // The last row runs through seven sizes from 11 to 44, each label naming its own.
        Children =
        [
            new Row
            {
                Gap = 32,
                Children =
                [
                    new Label("Victory! Победа!") { Style = Theme.Title },
                    new Label("Level up") { Style = Theme.Title with { Colour = Theme.Gold, Size = 30 } },
                    new Label("-245") { Style = Theme.Number with { Colour = Theme.TeamRed, Size = 36 } },
                    new Label("+80") { Style = Theme.Number with { Colour = 0x7BDB6B, Size = 30 } },
                ],
            },
            new Label("A heading stands over a group of things") { Style = Theme.Heading },
            new Label("Zwyciężyliście · ¡Habéis ganado! · Größe · Побједа · Ђурђевак · Où êtes-vous ? · Você não está só") { Style = Theme.Body },
            new Label("Body text is for everything that is read. It breaks into lines where its box ends, keeps <color=#E9B44C>words in colour</color>, [7BDB6B]also the older way[-], <b>heavy ones</b>, <u>underlined ones</u> and <size=26>large</size> or <size=13>small</size> ones, and what only looks like a tag, such as 1 < 2 or <3, stays as it is.") { Style = Theme.Body },
            new Label("Small text stays readable: 1,234 gold, 15 % faster, level 11 (12:45)") { Style = Theme.Small },
            new Row
            {
                Gap = 16,
                Children =
                [
                    Boxed(new Label("Left") { Align = Align.Start }),
                    Boxed(new Label("Centre") { Align = Align.Centre }),
                    Boxed(new Label("Right") { Align = Align.End }),
                    Boxed(new Label("This one shrinks until it fits") { Fits = true, Overflow = Overflow.Run, Align = Align.Centre }),
                    Boxed(new Label("This one is cut off at its end") { Overflow = Overflow.Shorten }),
                ],
            },
            new Row
            {
                Gap = 18,
                Children = [.. new[] { 11f, 13, 16, 20, 26, 34, 44 }.Select(size => new Label($"{size:0} Ruckus") { FontSize = size })],
            },
        ];
    }

    /// <summary>
    /// Changes the label it is given: it fills the box but for a margin, so that its alignment and
    /// overflow show against the edges. Align, Fits and Overflow stay as the caller set them. Equal
    /// Grow lets the boxes share the row evenly.
    /// </summary>
    static Element Boxed(Label label)
    {
        (label.Dock, label.Margin) = (Dock.Fill, (12, 6));
        return new Element { Back = Theme.Well, Height = 44, Grow = 1, Children = [label] };
    }
}
