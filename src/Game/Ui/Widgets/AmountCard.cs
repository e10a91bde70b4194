using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Money, dust or tiles as a card, among the others of a box.</summary>
public sealed class AmountCard : Element
{
    static readonly Surface foot = new() { Fill = Theme.Ground.With(0.62f), Corner = 11 };

    public AmountCard(string picture, int count, Colour colour)
    {
        (Size, PassesPointer) = (new(CardFace.Wide, CardFace.Tall), true);
        Back = new()
        {
            Fill = colour.Lighter(0.25f), FillBelow = colour.Darker(0.2f), Corner = 16, Edge = colour.Lighter(0.55f), EdgeWidth = 2,
            Lip = colour.Darker(0.5f), LipHeight = 5, Shadow = 9, ShadowDrop = 4
        };
        Children =
        [
            new Image(Pictures.Find("glow")) { Dock = Dock.TopCentre, Position = new(0, 4), Size = new(126), Tint = Colour.White.With(0.6f) },
            new Image(Pictures.Find(picture)) { Dock = Dock.TopCentre, Position = new(0, -18), Size = new(88) },
            new Label($"+{Localization.Number(count)}")
            {
                Dock = Dock.BottomStrip, Margin = 6, Height = 46, Back = foot, Align = Align.Centre, Style = Theme.Number with { Size = 25 }
            },
        ];
    }
}
