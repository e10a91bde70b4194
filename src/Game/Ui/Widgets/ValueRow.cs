using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A value now, and what it will be: how two cards, two levels or two heroes differ.</summary>
public sealed class ValueRow : Row
{
    static readonly Colour more = 0x8CE878;

    /// <param name="opensAt">The level before which there is none of it: that stands in place of the figures. 0 for what is open.</param>
    public ValueRow(string picture, string key, float now, float next, float most, Colour colour, string format = "0.#", int opensAt = 0)
    {
        (Height, Gap) = (32, 10);
        var by = MathF.Round(next - now, 2);
        Children =
        [
            new Image(Pictures.Find(picture)) { Size = new(28) },
            new Label { Key = key, Width = 132, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 17 } },
            new Bar { Grow = 1, Height = 14, Value = Math.Min(now, next) / most, Trail = Math.Max(now, next) / most, Colour = by < 0 ? Tones.Short : colour },
            .. opensAt > 0 ? (Element[])
            [
                new Image(Icons.Lock) { Size = new(20), Tint = Theme.Soft },
                new Label { Key = "card_level", Values = [opensAt], Width = 96, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 17, Colour = Theme.Soft } },
            ]
            :
            [
                new Label(Localization.Number(now, format)) { Width = 58, Align = Align.End, Style = Theme.Number with { Size = 18 } },
                new Label(by == 0 ? "" : Localization.Number(by, $"+{format};−{format}")) { Width = 58, Style = Theme.Number with { Size = 18, Colour = by < 0 ? Tones.Short : more } },
            ],
        ];
    }
}
