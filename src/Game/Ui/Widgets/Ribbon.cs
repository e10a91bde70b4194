using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A word stuck on the corner of a tile: new, less, daily.</summary>
public sealed class Ribbon : Element
{
    public static readonly Colour New = 0xF4694F, Less = 0x45A84E, Best = 0x8E5AC8;

    public Ribbon(string key, Colour colour, params object?[] values)
    {
        Dock = Dock.TopLeft;
        IsFree = true;
        PassesPointer = true;
        Angle = 4;
        Position = new(-7, 7);
        Back = new() { Fill = colour.Lighter(0.12f), FillBelow = colour.Darker(0.12f), Corner = 8, Shadow = 4, ShadowDrop = 2 };
        Children =
        [
            new Label { Key = key, Values = values.Length > 0 ? values : null, Margin = (11, 3), Style = Theme.Body with { Size = 16, Weight = Weight.Black } }
        ];
    }
}
