using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How much less a hero costs today, on the corner of his tile.</summary>
public sealed class SaleTag : Label
{
    public SaleTag()
    {
        Dock = Dock.TopLeft;
        Position = new(-5, 5);
        Padding = (6, 1);
        PassesPointer = true;
        Overflow = Overflow.Run;
        IsActive = false;
        Back = new() { Fill = Ribbon.Less.Lighter(0.12f), FillBelow = Ribbon.Less.Darker(0.12f), Corner = 7 };
        Style = Theme.Number with { Size = 14 };
    }

    public void Show(float sale)
    {
        Text = $"-{sale.ToString(CultureInfo.InvariantCulture)}%";
        SetActive(sale != 0);
    }
}
