using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Cups, by which the earlier town ranked players and clans: a golden one counts three, a silver one two.</summary>
sealed class Cups : Row
{
    static readonly Colour gold = 0xFFD36E, silver = 0xC9D3E6, bronze = 0xD08A55;

    internal Cups(string golden, string silvern, string bronzen)
    {
        Gap = 8;
        Children =
        [
            .. One(gold, golden), .. One(silver, silvern), .. One(bronze, bronzen),
            new Label($"{CupPoints.Of(int.Parse(golden), int.Parse(silvern), int.Parse(bronzen))}")
            {
                Width = 64, Align = Align.End, Style = Theme.Number with { Size = 24 }
            },
        ];
    }

    static Element[] One(Colour colour, string count) =>
        [new Image(Icons.Trophy) { Size = new(24), IsGrey = colour == silver, Tint = colour }, new Label(count) { Width = 36, Style = Theme.Number with { Size = 18 } }];
}
