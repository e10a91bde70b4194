using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Children side by side, from left to right.</summary>
public class Row : Element
{
    public float Gap { get; set; }

    /// <summary>Where the children stand across the row, and where the whole stands along it.</summary>
    public Align Align { get; set; } = Align.Centre;
    public Align Along { get; set; } = Align.Start;
}

/// <summary>Children one below the other.</summary>
public class Column : Element
{
    public float Gap { get; set; }
    public Align Align { get; set; } = Align.Stretch;
    public Align Along { get; set; } = Align.Start;
}

/// <summary>Children in lines of cells, filled from the upper left.</summary>
public class Grid : Element
{
    public int Columns { get; set; }
    public float Gap { get; set; }

    /// <summary>Between the lines, where it differs from <see cref="Gap"/>.</summary>
    public float? LineGap { get; set; }

    /// <summary>Fixed size of a cell. Without one the columns share the width and a line is as high as its highest child.</summary>
    public Vector2 Cell { get; set; }
}
