/*
 * Holds the shared look of the interface as static values that controls such as Slider, Tabs and
 * Toggle hand to the brush. Static fields are set from top to bottom, and later ones build on
 * earlier ones: text styles and shades use the colours, Plate copies Panel, and the buttons use
 * caption and Body. Moving a field above one that it reads would give it an empty value or stop
 * the class from loading. The records can't be changed once built, so a variant is made using
 * "with", which copies the rest and leaves the shared one alone.
 */
namespace Ruckus.Engine;

/// <summary>Colours, type, surfaces, spacing and motion of the whole interface.</summary>
public static class Theme
{
    // ---- colours

    public static readonly Colour
        Ground = 0x26223A, Paper = 0xF5ECD6, Ink = 0x3A3150, Gold = 0xE9B44C,
        Violet = 0x8E5AA8, Rust = 0xC8553D, Blue = 0x3F6FB5, Green = 0x4F9D55,
        TeamBlue = 0x3F8FD9, TeamRed = 0xE2574C,
        Soft = 0xB9B2D0, Selection = new Colour(0.25f, 0.56f, 0.85f, 0.55f), TrackOff = 0x4A4468;

    // ---- type

    public static readonly TextStyle
        Title = new() { Size = 40, Weight = Weight.Black, Outline = 0.09f, Drop = 0.06f, Upper = true },
        Heading = new() { Size = 25, Weight = Weight.Black },
        Body = new() { Size = 18 },
        Small = new() { Size = 15, Colour = Soft },
        Number = new() { Size = 20, Weight = Weight.Black, Outline = 0.1f },
        OnPaper = new() { Size = 18, Colour = Ink },
        Typed = new() { Size = 18 },
        Tab = new() { Size = 19, Weight = Weight.Black };

    // ---- spacing and motion

    public const float GapSmall = 8, Gap = 16, GapLarge = 24;
    /// <summary>
    /// Slide is in seconds: Toggle divides the time of a frame by it, so a frame of 0.016 seconds
    /// gives a step of 0.1 on a way from 0 to 1.
    /// </summary>
    public const float Hover = 0.12f, Slide = 0.16f, Pop = 0.28f;

    /// <summary>Order of lists and hints that open over everything.</summary>
    public const int OverAll = 1000;

    // ---- surfaces

    public static readonly Surface
        Panel = new() { Fill = 0x3A3457, FillBelow = 0x2C2745, Corner = 22, Edge = 0x4F4875, EdgeWidth = 2, Shadow = 26, ShadowDrop = 10 },
        // Always there and drawn in each frame, so its shadow is small.
        Plate = Panel with { Corner = 18, Shadow = 8, ShadowDrop = 3 },
        Header = new() { Fill = 0x9A64B6, FillBelow = 0x7C4A97, Corner = 22, RoundBottom = false, Shine = 0.25f },
        Card = new() { Fill = 0xFBF4E2, FillBelow = 0xEFE3C8, Corner = 16, Lip = 0xC9B894, LipHeight = 5, Shadow = 10, ShadowDrop = 4 },
        DarkCard = new() { Fill = 0x4B446D, FillBelow = 0x403A60, Corner = 16, Lip = 0x2A2543, LipHeight = 4, Shadow = 8, ShadowDrop = 3 },
        Well = new() { Fill = new Colour(0.08f, 0.06f, 0.14f, 0.45f), Corner = 14 },
        Popup = new() { Fill = 0x4B446D, FillBelow = 0x433C63, Corner = 14, Edge = 0x635B8C, EdgeWidth = 2, Shadow = 20, ShadowDrop = 8 },
        Field = new() { Fill = 0x1F1B31, FillBelow = 0x272240, Corner = 12, Edge = 0x5A527F, EdgeWidth = 2 },
        FieldActive = new() { Fill = 0x1F1B31, FillBelow = 0x272240, Corner = 12, Edge = 0xE9B44C, EdgeWidth = 2.5f },
        Pill = new() { Fill = new Colour(0.1f, 0.08f, 0.17f, 0.72f), Corner = 100 },
        Track = new() { Fill = Colour.White, FillBelow = 0xE8E6F2, Corner = 100 },
        BarFill = new() { Fill = Colour.White, FillBelow = 0xDDD6E6, Corner = 100, Shine = 0.3f },
        Knob = new() { Fill = 0xFFFFFF, FillBelow = 0xE6E0F0, Corner = 100, Shadow = 6, ShadowDrop = 2 },
        TabMark = new() { Fill = 0xFFD36E, FillBelow = 0xEDA63A, Corner = 11, Shine = 0.35f, Shadow = 5, ShadowDrop = 2 },
        ShadeDown = new() { Fill = Ground.With(0.55f), FillBelow = Ground.With(0), Corner = 0 },
        ShadeUp = new() { Fill = Ground.With(0), FillBelow = Ground.With(0.55f), Corner = 0 },
        ShadeRight = new() { Fill = Ground.With(0.55f), FillBelow = Ground.With(0), Corner = 0, IsSideways = true },
        ShadeLeft = new() { Fill = Ground.With(0), FillBelow = Ground.With(0.55f), Corner = 0, IsSideways = true },
        Thumb = new() { Fill = Colour.White.With(0.35f), Corner = 100 };

    // ---- buttons

    static readonly TextStyle caption = new() { Size = 21, Weight = Weight.Black, Outline = 0.07f, Drop = 0.05f };

    /// <summary>
    /// The first five differ only in the four colours given to Piece: upper fill, lower fill, lip,
    /// and the line around the letters. Option has a clear face, so it shows no box of its own
    /// until Over, a faint white, takes its place. OptionChosen copies Option and replaces just the
    /// face, so its text and its Over stay the same as those of Option, and a change to either
    /// reaches both.
    /// </summary>
    public static readonly ButtonStyle
        Key = Piece(0xFFCB57, 0xF0A22E, 0xB26A12, 0x7A4508),
        Cool = Piece(0x5FA8EE, 0x3A78C9, 0x25508F, 0x16325E),
        Quiet = Piece(0x6F6797, 0x5A5280, 0x3B3459, 0x26203C),
        Positive = Piece(0x74CB74, 0x479E50, 0x2E6E38, 0x1B4524),
        Danger = Piece(0xF07A62, 0xCE4B36, 0x8C2C1C, 0x5A190E),
        Option = new(new() { Fill = Colour.Clear, Corner = 9 }, Body) { Over = new() { Fill = Colour.White.With(0.12f), Corner = 9 } },
        OptionChosen = Option with { Face = new() { Fill = 0x7D74A8, Corner = 9 } };

    /// <summary>
    /// Keeps corner, lip, shine and shadow the same for the buttons made here, so a change of shape
    /// belongs in this method and a change of colour in the lists above. The caption is copied with
    /// another outline colour; its size and weight are shared.
    /// </summary>
    static ButtonStyle Piece(Colour top, Colour bottom, Colour lip, Colour line) => new(
        new() { Fill = top, FillBelow = bottom, Corner = 16, Lip = lip, LipHeight = 6, Shine = 0.45f, Shadow = 8, ShadowDrop = 4 },
        caption with { OutlineColour = line });
}
