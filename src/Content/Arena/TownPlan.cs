using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>One thing that stands in the town. A cemetery may have something else in the same place.</summary>
readonly record struct Prop(string Figure, float X, float Z, float Heading = 0, string? InCemetery = null, float Scale = 1);

/// <summary>What stands where between the lanes, for one quarter.</summary>
static class TownPlan
{
    /// <summary>Nobody walks through these.</summary>
    public static readonly Prop[] Solid =
    [
        // Houses along the upper lane, facing it.
        new("house1", -50.5f, -37, 270), new("house3", -50.5f, -29, 270), new("bakery", -50.5f, -21, 270),
        new("house6", -50.5f, -4, 270), new("house2", -50.5f, 4, 270),
        new("house4", -50.5f, 21, 270), new("toyshop", -50.5f, 29, 270), new("house5", -50.5f, 37, 270),

        // Houses along the middle, facing it.
        new("house7", -44, -29.5f, 135), new("butchery", -36.5f, -22, 135), new("house8", -23.5f, -9, 135), new("house3", -17, -2.5f, 135),

        // Between the camps.
        new("hedge", -41, -13, 20, "wall"), new("hedge", -37.2f, -14.4f, 20, "wall"), new("tree1", -44, -9, 0, "tree_crooked"),
        new("bandstand", -42.5f, 12, 0, "crypt", 0.9f), new("hedge", -36, 3.5f, 90, "wall"), new("hedge", -36, 7.5f, 90, "wall"),
        new("tree4", -33, -6, 0, "tree_crooked"), new("hedge", -29.5f, -2.5f, 45, "wall"), new("hedge", -26.7f, 0.3f, 45, "wall"),
        new("statue", -29, 12, 135, "statue"), new("tree2", -36.5f, 18, 0, "tree5"), new("rock2", -24.5f, 9, 30, "grave2", 1.1f),
        new("tree3", -43.5f, 22.5f, 0, "tree_crooked"), new("slide", -38, 25.5f, 90, "grave1"), new("swing", -32.5f, 20, 45, "grave3"),

        // The market on the way between the lanes.
        new("stall1", -37, 31, 0), new("stall2", -31, 25, 90), new("stall3", -43, 35, 45), new("hydrant", -16, 12),
    ];

    /// <summary>These are in nobody's way.</summary>
    public static readonly Prop[] Loose =
    [
        new("lamp", -55, -33, 270), new("lamp", -55, -12, 270), new("lamp", -55, 12, 270), new("lamp", -55, 33, 270),
        new("bench", -54.6f, -25, 270), new("postbox", -54.6f, 0, 270), new("bin", -54.6f, 25, 270),
        new("lamp", -30, -19, 135), new("lamp", -14, -3, 135),
        new("flowerbed", -46, -16, 0, "grave1"), new("flowers", -40, -5, 0, "grave2"), new("flowers", -31, 5, 40, "grave1"), new("bush1", -46, 8, 0, "bush2"),
        new("bush2", -40, 18, 60, "bush1"), new("picnic", -45, 17, 20, "grave3"), new("flowers", -28, 17, 80, "flowers"), new("bush1", -21, 4, 0), new("flowers", -25, 3),
        new("crate", -39.4f, 32.6f, 20), new("barrel", -33.4f, 24, 0), new("sign", -18, 14.5f, 45),
    ];

    /// <summary>Outside, where nobody goes: the rest of the town.</summary>
    public static readonly string[] Suburb = ["house1", "tree1", "house5", "tree4", "house2", "tree2", "house7", "house3", "tree3", "house4", "tree5", "house6"];

    /// <summary>Tall leaves to hide in, beside the paths between the lanes.</summary>
    public static readonly Vector2[] Thickets = [new(-45.5f, -1), new(-31, -11), new(-29.5f, 6.5f)];

    /// <summary>At the outer kerb of the upper lane.</summary>
    public static readonly Vector2 LaneThicket = new(-67.5f, 14);
}
