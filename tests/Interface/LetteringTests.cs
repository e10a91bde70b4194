/*
 * Sets texts with Lettering and Label and checks which letters come out, in what colour, order and
 * line, and how large. Lettering.Set replaces the former text, so one object serves several texts
 * in a row. Letters leaves out blanks, which is why the expected strings have none. Labels are
 * used where a box decides the size of the text.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class LetteringTests
{
    static readonly TextStyle style = new() { Size = 20 };
    readonly Lettering lettering = new();

    /// <summary>
    /// The third string has one sign for each letter shown, r for coloured and a dot for plain. A
    /// known tag disappears even if its colour is nonsense or nothing was opened before it;
    /// brackets that make no tag stay as letters.
    /// </summary>
    [Theory]
    [InlineData("<color=#ff0000>red</color> plain", "redplain", "rrr.....")]
    [InlineData("[ff0000]red[-]plain", "redplain", "rrr.....")]
    [InlineData("<Color= red>r<size='30'>e</size>d</Color>p", "redp", "rrr.")]
    [InlineData("<color=nonsense>a</color>b", "ab", "..")]
    [InlineData("1 < 2 > 0, <3 [x] [-", "1<2>0,<3[x][-", ".............")]
    [InlineData("</color></size>[-]ok", "ok", "..")]
    public void Tags_colour_letters_and_the_rest_stays(string text, string shown, string colours)
    {
        lettering.Set(text, style);
        Assert.Equal(shown, string.Concat(lettering.Letters.Select(letter => letter.Code)));
        Assert.Equal(colours, string.Concat(lettering.Letters.Select(letter => letter.Colour is null ? '.' : 'r')));
    }

    /// <summary>Each letter takes the form that its neighbours want, and words of other scripts keep their order.</summary>
    [Theory]
    [InlineData("\u0628\u0628\u0628", "\uFE90\uFE92\uFE91")]
    [InlineData("\u0627\u0628 \u0644\u0627", "\uFEFB\uFE8F\uFE8D")]
    [InlineData("\u0628 MOBA 12", "MOBA12\uFE8F")]
    public void Arabic_runs_from_the_right(string text, string shown)
    {
        lettering.Set(text, style);
        // Sorted by x, so the expected strings read from left to right as on the screen, not in
        // the order of typing. Three times the same letter gives its end form first and its
        // beginning form last; Latin words and numbers keep their own direction.
        Assert.Equal(shown, string.Concat(lettering.Letters.OrderBy(letter => letter.At.X).Select(letter => letter.Code)));
        // A form that the typeface lacks could not be drawn, even if it were the right one.
        Assert.All(lettering.Letters, letter => Assert.True(Typeface.Of(Weight.Bold).Has(letter.Code)));
    }

    [Fact]
    public void Lines_break_between_words_and_in_words_only_when_there_is_no_other_way()
    {
        // Room for two words and a little more, so only "three" moves down.
        lettering.Set("one two three", style, width: Label.WidthOf("one two", style) + 2);
        Assert.Equal(2, lettering.Lines);
        // The empty line between counts as well.
        lettering.Set("one\n\ntwo", style);
        Assert.Equal(3, lettering.Lines);
        lettering.Set("incomprehensibilities", style, width: 60);
        Assert.True(lettering.Lines > 2 && lettering.Size.X <= 60.5f);
        lettering.Set("incomprehensibilities", style, width: 60, overflow: Overflow.Shorten);
        // The same word in the same width, but on one line, with the dots counted within the
        // width.
        Assert.Equal((1, '\u2026'), (lettering.Lines, lettering.Letters[^1].Code));
        Assert.True(lettering.Size.X <= 60.5f);
    }

    /// <summary>The second line takes along what would have had room in the first one.</summary>
    [Theory, InlineData("un deux !", "un deux"), InlineData("un \u00ABdeux \u00BB", "un \u00ABdeux"), InlineData("un \u00AB deux", "un \u00AB")]
    public void French_signs_stay_with_their_word(string text, string first)
    {
        // In "un deux !" the first line has room for "deux" but not for the sign. As the two may
        // not part, both move down and "un" stays alone.
        lettering.Set(text, style, width: Label.WidthOf(first, style) + 2);
        // y grows upwards, so the highest value is the first line.
        var lines = lettering.Letters.GroupBy(letter => letter.At.Y).OrderByDescending(line => line.Key);
        Assert.Equal("un", string.Concat(lines.First().Select(letter => letter.Code)));
    }

    [Fact]
    public void A_text_shrinks_to_its_box_and_tells_its_size()
    {
        var label = new Label("A rather long title for a small box") { Size = new(120, 26), FontSize = 30, Fits = true };
        Assert.InRange(label.ShownSize, 10, 16);
        Assert.True(label.TextSize.X <= 120.5f && label.TextSize.Y <= 26.5f);
        // The size is worked out again from the 30 asked for, so a short text grows back instead
        // of keeping the small size.
        label.Text = "Short";
        Assert.True(label.ShownSize > 18);

        // A name that is a little too long is as high as its neighbours.
        var name = Theme.Body with { Size = 16 };
        label = new("Schornsteinfeger") { Size = new(0.82f * Label.WidthOf("Schornsteinfeger", name), 24), Style = name, Fits = true, Overflow = Overflow.Run };
        // The box has only 82 % of the width needed, yet the size stays 16: the text gets
        // narrower, not lower.
        Assert.Equal(16, label.ShownSize);
        Assert.True(label.TextSize.X <= label.Size.X + 0.5f);

        // Smaller nobody could read it: a long name ends with dots, and not on its neighbour.
        label = new("MAMMUTWOMBATWOLFGANG") { Size = new(100, 24), FontSize = 16, Fits = true, Overflow = Overflow.Run };
        // 10 is the smallest size; what is still too wide then is shortened.
        Assert.Equal(10, label.ShownSize, 0.1f);
        Assert.True(label.TextSize.X <= 100.5f);
    }
}
