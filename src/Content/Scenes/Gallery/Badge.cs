using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A small number on the corner of something that has news.</summary>
sealed class Badge : Element
{
    public Badge(int count)
    {
        (Dock, Position, Height, MinSize) = (Dock.At(1, 1), new(8, 8), 26, new(26, 26));
        (PassesPointer, Back) = (true, new() { Fill = 0xF4694F, FillBelow = 0xD5422F, Corner = 13, Edge = Colour.White, EdgeWidth = 2 });
        Children = [new Label($"{count}") { Dock = Dock.Centre, Margin = (7, 0), Style = Theme.Body with { Size = 15, Weight = Weight.Black } }];
    }
}
