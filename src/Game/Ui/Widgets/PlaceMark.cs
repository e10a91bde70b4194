using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place in a list. The first three stand on gold, silver and bronze.</summary>
public sealed class PlaceMark : Element
{
    static readonly Colour[] metals = [0xF2B63C, 0xA9B6CE, 0xC98358];

    /// <summary>What a whole row stands on: metal for the first three, and every second one of the others is paler.</summary>
    internal static Surface Ground(int place) => place is > 0 and <= 3
        ? Theme.DarkCard with { Fill = metals[place - 1].Darker(0.35f), FillBelow = metals[place - 1].Darker(0.55f) }
        : place % 2 == 0 ? PersonRow.Pale : Theme.DarkCard;

    /// <param name="place">From 1; 0 for none.</param>
    public PlaceMark(int place, float width, TextStyle text)
    {
        (Width, Height, PassesPointer) = (width, 40, true);
        var metal = place is > 0 and <= 3 ? metals[place - 1] : (Colour?)null;
        Children =
        [
            new Label(place > 0 ? $"{place}" : "")
            {
                Dock = Dock.Centre, MinSize = new(40), Align = Align.Centre, Along = Align.Centre,
                Style = metal is null ? text : Theme.Number with { Size = text.Size },
                Back = metal is { } colour ? new() { Fill = colour.Lighter(0.1f), FillBelow = colour.Darker(0.25f), Corner = 20 } : null,
            },
        ];
    }
}
