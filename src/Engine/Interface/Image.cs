using System.Numerics;

namespace Ruckus.Engine;

public enum FillWay { Right, Left, Up, Down, Clockwise, CounterClockwise }

/// <summary>Shows a sprite.</summary>
public class Image : Element
{
    public Image() { }
    public Image(Sprite? sprite) => Sprite = sprite;

    public Sprite? Sprite { get; set; }

    /// <summary>Shown in place of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? Override { get; set; }

    /// <summary>How much is shown, cut to 0..1.</summary>
    public float Fill { get; set; } = 1;
    public FillWay FillWay { get; set; }

    /// <summary>Keeps the sprite's proportions inside the rectangle.</summary>
    public bool KeepsShape { get; set; } = true;

    /// <summary>The part of the sprite that is shown, from (0, 0) at its lower left to (1, 1); more than that repeats it.</summary>
    public Area Region { get; set; } = Area.Whole;

    /// <summary>Radius of the picture's corners; half the size makes it round.</summary>
    public float Corner { get; set; }

    /// <summary>Width of the sprite's edges that are not stretched, for frames.</summary>
    public Sides Border { get; set; }

    private protected override bool IsSolid => Sprite != null;
}
