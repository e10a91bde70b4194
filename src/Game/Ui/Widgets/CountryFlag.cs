using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where somebody comes from: a country's flag, or its letters when there is none.</summary>
public sealed class CountryFlag : Element
{
    static readonly Surface plate = new() { Fill = 0x5FA8EE, FillBelow = 0x3A78C9, Corner = 6, Edge = 0x2B2440, EdgeWidth = 2 };

    public CountryFlag(string code, float size = 44)
    {
        (Size, PassesPointer) = (new(size, size * 0.74f), true);
        Children = Pictures.Find($"flag_{code.ToLowerInvariant()}") is { } flag
            ? [new Image(flag) { Size = new(size) }]
            : [new Element { Dock = Dock.Fill, Margin = 2, Back = plate, Children = [new Label(code) { Style = Theme.Number with { Size = size * 0.36f } }] }];
    }
}
