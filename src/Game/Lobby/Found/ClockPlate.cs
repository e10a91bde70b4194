/*
 * Draws a framed plate at the top centre with one number in it; it counts nothing itself, for its
 * owner writes each new second through Value.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Seconds, in the place where a match has its clock.</summary>
sealed class ClockPlate : Element
{
    readonly NumberLabel seconds;

    public ClockPlate()
    {
        Dock = Dock.TopCentre;
        Position = new(0, -10);
        Size = new(118, 78);
        Back = Theme.Plate with { Corner = 24, Edge = Theme.Gold, EdgeWidth = 4 };
        Children = [new NumberLabel { Dock = Dock.Centre, Style = Theme.Title with { Size = 52, LineHeight = 1 } }.As(out seconds)];
    }

    public int Value { set => seconds.Value = value; }
}
