using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Meadows, hills and a path through them, with a stone for each quest and something of the town beside it.</summary>
public sealed class AdventureLand : Element
{
    const float apart = 168, path = 280, sway = 40, horizon = 470, begin = 120, between = 196;

    static readonly string[]
        above =
        [
            "tree1", "cottage1", "tree3", "bakery", "tree2", "house3", "tree4", "bandstand", "tree1", "chapel", "tree5", "toyshop", "tree2", "cottage3",
            "tree3", "crypt", "tree_crooked", "old_wall", "tree4", "portal", "tree5", "rainbow",
        ],
        below =
        [
            "bush1", "picnic", "flowers", "rock1", "bench", "bush2", "stump", "flowerbed", "stall1", "rock2", "bush1", "fountain", "reeds", "bush2", "grave1",
            "grave2", "rock3", "bush1", "minion1", "flowers", "bush2", "powerup_box",
        ];

    static readonly Surface
        meadow = new() { Fill = 0xB4E886, FillBelow = 0x56A860, Corner = 0 }, sky = new() { Fill = 0x58B0EC, FillBelow = 0xDDF4F0, Corner = 0 },
        mound = new() { Fill = 0xB4E886, FillBelow = 0xA2DE7C, Corner = 130 };

    static readonly Colour shade = new(0.12f, 0.34f, 0.14f, 0.6f);

    readonly int reached;

    public AdventureLand(int reached, Element[] markers)
    {
        this.reached = reached;
        Width = HeroStory.Quests * apart + begin;
        PassesPointer = false;
        foreach (var (number, sight) in above.Index())
        {
            var x = 60 + number * between;
            Stand(sight, new(x, Rise(x) + 34 + number % 3 * 8), number % 2 == 0 ? 182 : 214);
        }
        foreach (var marker in markers)
            Put(marker);
        foreach (var (number, sight) in below.Index())
        {
            var x = 140 + number * between;
            Stand(sight, new(x, Math.Max(MarkerInfoPanel.Tall + 2, Rise(x) - 112)), 84);
        }
    }

    /// <summary>Where a quest lies, from 1, or the path between two of them. From the lower left corner.</summary>
    public static Vector2 At(float quest) => new(begin + (quest - 1) * apart, Rise(begin + (quest - 1) * apart));

    static float Rise(float x) => path + sway * MathF.Sin((x - begin) / apart * 1.25f);

    void Stand(string figure, Vector2 at, float size)
    {
        // Small things are often low, and their pictures empty below them.
        var ground = size * (size < 100 ? 0.25f : 0.1f);
        Put(new Shade(size * 1.05f, shade) { Dock = Dock.BottomLeft, Pivot = new(0.5f), Position = at + new Vector2(0, ground) });
        Put(new Image(Pictures.Find($"toy_{figure}")) { Dock = Dock.BottomLeft, Pivot = new(0.5f, 0), Position = at, Size = new(size), PassesPointer = true });
    }

    protected override void Paint(Brush brush)
    {
        var area = Area;
        brush.Surface(area, sky, Colour.White);
        brush.Surface(area with { Height = horizon }, meadow, Colour.White);
        for (var hill = 0; hill < 24; hill++)
            brush.Surface(new(area.X + hill * 190 - 60, area.Y + horizon - 90, 300, 130 + hill * 7 % 4 * 12), mound, Colour.White);
        const int parts = 8;
        for (var part = 0; part < (HeroStory.Quests - 1) * parts; part++)
        {
            var (from, to) = (At(1 + (float)part / parts), At(1 + (part + 1f) / parts));
            brush.Line(area.Min + from, area.Min + to, 34, 0xC8A870);
            brush.Line(area.Min + from + new Vector2(0, 3), area.Min + to + new Vector2(0, 3), 26, part / parts < reached - 1 ? 0xFFE9B0 : 0xE4D2A0);
        }
    }
}
