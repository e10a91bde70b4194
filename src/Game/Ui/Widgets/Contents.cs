using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What is inside: a small plate for each kind, with its picture and how many. A hint tells its name.</summary>
public sealed class Contents : Row
{
    public const float High = 82;

    internal static readonly Surface Plate = new() { Fill = Theme.Ground.With(0.86f), Corner = 12 };

    public Contents(params (string Picture, string Amount)[] things)
    {
        Gap = 8;
        Children = [.. things.Select(thing => new Element
        {
            Size = new(74, High), Back = Plate, Children =
            [
                new Image(Pictures.Find(thing.Picture)) { Dock = Dock.TopCentre, Position = new(0, -3), Size = new(54), PassesPointer = true },
                new Label(thing.Amount)
                {
                    Dock = Dock.BottomStrip, Margin = (4, 0, 4, 3), Height = 24, Fits = true, Overflow = Overflow.Run, Align = Align.Centre,
                    Style = Theme.Number with { Size = 18 }
                },
            ],
        })];
    }
}
