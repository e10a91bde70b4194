using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A picture and a number on a dark pill.</summary>
public sealed class Fact : Row
{
    static readonly Surface back = Theme.Pill with { Fill = new Colour(0.1f, 0.08f, 0.17f, 0.5f) };

    /// <param name="size">Of the picture; the letters follow it.</param>
    public Fact(Sprite? picture, string text, float size = 24)
    {
        (Gap, Padding, Back, PassesPointer) = (4, (size / 5, 2, size * 0.42f, 2), back, true);
        Children =
        [
            new Image(picture) { Size = new(size) },
            new Label(text) { Overflow = Overflow.Run, Style = Theme.Number with { Size = MathF.Round(size * 0.58f) + 3 } }
        ];
    }

    public Fact(string picture, string text, float size = 24) : this(Pictures.Find(picture), text, size) => Name = picture;
}
