using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One place for gear; a plus where nothing is worn.</summary>
public sealed class GearSlot : Button
{
    const float wide = 66;

    static readonly Surface empty = new() { Fill = Theme.Ground.With(0.55f), Corner = 16, Edge = Colour.White.With(0.35f), EdgeWidth = 2 };

    public GearSlot(Iitem? item)
    {
        (Size, Back) = (new(wide), item is null ? empty : Tones.CardOf(item.GetRarity()));
        Children = item is null
            ? [new Image(Icons.Plus) { Dock = Dock.Centre, Size = new(26), Tint = Colour.White.With(0.7f), PassesPointer = true }]
            :
            [
                new Image(Pictures.Find($"toy_{item.GetCardID()}")) { Dock = Dock.Fill, Margin = 4, PassesPointer = true },
                new Label($"{item.GetLevel()}") { Dock = Dock.BottomRight, Position = new(-5, 1), Style = Theme.Number with { Size = 16 } },
            ];
        Add<ButtonPressAnimation>();
    }
}
