using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero before his own door, on the first page of his book.</summary>
public sealed class BookScene : Element
{
    static readonly Surface
        sky = new() { Fill = 0x6CBCF0, FillBelow = 0xE4F6F4, Corner = 14, Edge = 0xFFF6DA, EdgeWidth = 4 },
        cloud = new() { Fill = Colour.White.With(0.85f), Corner = 10 },
        hill = new() { Fill = 0xA8DC7C, FillBelow = 0x86C862, Corner = 60 }, lawn = new() { Fill = 0x8ED066, FillBelow = 0x58A850, Corner = 12, RoundTop = false },
        way = new() { Fill = 0xFFE9B8, FillBelow = 0xE8C888, Corner = 19 };

    public BookScene(GameVars.TypeOfHero hero)
    {
        (PassesPointer, Clips) = (true, true);
        Children =
        [
            Thing("toy_tree3", -150, 84, 130), Thing("toy_tree1", 166, 78, 140), Thing($"left_{HeroStory.HomeOf(hero)}", 44, 30, 226),
            Thing("toy_bush1", -160, 40, 84),
            Thing("toy_postbox", 168, 34, 64), new Shade(130, new Colour(0.1f, 0.25f, 0.1f, 0.7f)) { Dock = Dock.BottomCentre, Position = new(-86, 10) },
            Thing($"big_{hero}_skin_0", -86, 4, 212), Thing("toy_flowers", 92, 6, 64),
        ];
    }

    static Image Thing(string picture, float x, float y, float size) => new(Pictures.Find(picture))
    {
        Dock = Dock.BottomCentre, Position = new(x, y), Size = new(size)
    };

    protected override void Paint(Brush brush)
    {
        var area = Area;
        brush.Surface(area, sky, Tint);
        foreach (var (x, y, wide) in ((float, float, float)[])[(0.1f, 0.86f, 70), (0.2f, 0.78f, 54), (0.74f, 0.9f, 64)])
            brush.Surface(new(area.X + x * area.Width, area.Y + y * area.Height, wide, 20), cloud, Tint);
        brush.Surface(new(area.X + 4, area.Y + 30, area.Width * 0.6f, 120), hill, Tint);
        brush.Surface(new(area.X + area.Width * 0.42f, area.Y + 30, area.Width * 0.58f - 4, 100), hill, Tint);
        brush.Surface(new(area.X + 4, area.Y + 4, area.Width - 8, 84), lawn, Tint);
        brush.Surface(new(area.X + area.Width * 0.2f, area.Y + 14, area.Width * 0.62f, 38), way, Tint);
    }
}
