namespace Ruckus.Engine;

/// <summary>Colours, type sizes, surfaces, spacing and motion of the whole interface.</summary>
public static partial class Theme
{
    // ---- colours
    public static readonly Colour
        Ground = 0x26223A, Paper = 0xF5ECD6, Gold = 0xE9B44C, Ink = 0x3A3150,
        Violet = 0x8E5AA8, Red = 0xC8553D, Blue = 0x3F6FB5, Green = 0x4F9D55,
        TeamBlue = 0x3F8FD9, TeamRed = 0xE2574C;

    // ---- type
    public static readonly TextStyle
        Title = new() { Size = 40, Weight = Weight.Black, Outline = 0.07f, Drop = 0.05f, Upper = true },
        Heading = new() { Size = 26, Weight = Weight.Black },
        Body = new() { Size = 18 },
        Small = new() { Size = 14 },
        Number = new() { Size = 20, Weight = Weight.Black, Outline = 0.07f };

    // ---- spacing
    public const float GapSmall = 8, Gap = 16, GapLarge = 24;

    // ---- surfaces
    public static readonly Surface
        Panel = new() { Fill = Ground, Corner = 20 },
        Card = new() { Fill = Paper, Corner = 14 },
        Well = new() { Fill = Colour.Black.With(0.25f), Corner = 12 };

    public static readonly ButtonStyle
        Key = new(new() { Fill = Gold }, Heading),
        Quiet = new(new() { Fill = Violet }, Heading),
        Danger = new(new() { Fill = Red }, Heading);
}
