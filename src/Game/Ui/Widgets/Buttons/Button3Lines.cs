using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A button that tells in three lines what it waits for.</summary>
public sealed class Button3Lines : Button
{
    readonly Label line1, line2, line3;

    /// <param name="small">Size of what stands beside the large line.</param>
    /// <param name="endsLarge">The last line is the large one, not the middle one.</param>
    public Button3Lines(float small = 16, bool endsLarge = false)
    {
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Margin = (12, 8), Align = Align.Stretch, Along = Align.Centre, PassesPointer = true,
                Children = [Line(small).As(out line1), Line(endsLarge ? small : 2 * small).As(out line2), Line(endsLarge ? 2 * small : small).As(out line3)],
            },
        ];
    }

    public void SetLine1(string text) => Write(line1, text);
    public void SetLine2(string text) => Write(line2, text);
    public void SetLine3(string text) => Write(line3, text);

    static void Write(Label line, string text)
    {
        line.Text = text;
        line.SetActive(text != "");
    }

    static Label Line(float size) => new()
    {
        Height = size * 1.3f, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, IsActive = false,
        Style = Theme.Body with { Size = size, Weight = Weight.Black, Outline = 0.08f },
    };
}
