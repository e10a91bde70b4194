using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter of a hero's story as a picture: he among the things that it is about, from Monday morning to Sunday.</summary>
public sealed class ChapterPicture : Element
{
    static readonly (Colour Above, Colour Below, Colour Ground)[] days =
    [
        (0x7CC4F0, 0xE8F4E4, 0x8CCB62), (0x5AA6E6, 0xCFEAF2, 0x6FB85A), (0x1F2350, 0x4B4A8C, 0x3A5A52), (0xF0A67C, 0xFCE3B8, 0xA8B85A),
            (0x8A5AB8, 0xFFC88A, 0x7CBF6A),
    ];

    readonly Surface sky, ground;

    /// <param name="chapter">From 1.</param>
    public ChapterPicture(GameVars.TypeOfHero hero, int chapter)
    {
        var day = days[Math.Clamp(chapter, 1, days.Length) - 1];
        (sky, ground) = (new() { Fill = day.Above, FillBelow = day.Below, Corner = 12, Edge = 0xFFF6DA, EdgeWidth = 4 },
            new() { Fill = day.Ground.Lighter(0.1f), FillBelow = day.Ground.Darker(0.1f), Corner = 10, RoundTop = false });
        (PassesPointer, Clips) = (true, true);
        var first = (chapter - 1) * HeroStory.ChapterSize + 1;
        (float X, float Y, float Size)[] places =
        [
            (0.2f, 0.56f, 0.36f), (0.8f, 0.58f, 0.36f), (0.17f, 0.21f, 0.36f), (0.83f, 0.21f, 0.36f), (0.5f, 0.84f, 0.27f)
        ];
        Children =
        [
            .. places.Take(2).Select((place, number) => Thing(HeroStory.PictureOf(first + number), place)),
            Thing(HeroStory.PictureOf(first + 4), places[4]),
            Thing($"toy_{hero}_skin_0", (0.5f, 0.39f, 0.7f)),
            Thing(HeroStory.PictureOf(first + 2), places[2]), Thing(HeroStory.PictureOf(first + 3), places[3]),
        ];
    }

    /// <summary>In shares of the picture.</summary>
    static Image Thing(string picture, (float X, float Y, float Size) place) => new(Pictures.Find(picture))
    {
        Anchor = Anchor.Between(place.X - place.Size / 2, place.Y - place.Size / 2, place.X + place.Size / 2, place.Y + place.Size / 2), PassesPointer = true,
    };

    protected override void Paint(Brush brush)
    {
        var area = Area;
        brush.Surface(area, sky, Tint);
        brush.Surface(new(area.X + 4, area.Y + 4, area.Width - 8, area.Height * 0.34f), ground, Tint);
    }
}
