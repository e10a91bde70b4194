using System.Numerics;

namespace Ruckus.Content;

/// <summary>One thing that stands in the town. A cemetery may have something else in the same place.</summary>
readonly record struct Prop(string Figure, float X, float Z, float Heading = 0, string? InCemetery = null, float Scale = 1);

/// <summary>
/// What stands where between the lanes, for one quarter. Both teams look over the town from their own side, so whatever is
/// higher than a hedge keeps as far from the lanes as it is high.
/// </summary>
static class TownPlan
{
    /// <summary>One walks through leaves and past a post; everything else is in the way.</summary>
    public static bool IsInTheWay(string figure) =>
        figure is not ("flowers" or "bush1" or "bush2" or "picnic" or "lamp" or "sign" or "bin" or "hydrant" or "postbox");

    public static readonly Prop[] Things =
    [
        // Low houses along the outer lane, facing it.
        new("cottage1", -51.4f, -32, 270), new("cottage2", -51.4f, -17.6f, 270), new("cottage3", -51.4f, -11.3f, 270), new("cottage1", -51.4f, -5, 270),
        new("cottage2", -51.4f, 16.5f, 270), new("cottage3", -51.4f, 34, 270), new("cottage1", -51.4f, 40.5f, 270),

        // Along the middle lane: hedges in the parks, walls in the cemeteries.
        new("hedge", -45.6f, -34.4f, 135, "old_wall"), new("hedge", -42.7f, -31.5f, 135, "old_wall"),
        new("hedge", -34, -22.8f, 135, "old_wall"), new("hedge", -31.1f, -19.9f, 135, "old_wall"),
        new("hedge", -22.8f, -11.6f, 135, "old_wall"), new("hedge", -19.9f, -8.7f, 135, "old_wall"),

        // Between the near camp and the heart.
        new("tree1", -40.8f, -13.6f, 0, "tree_crooked"), new("hedge", -38, -12.7f, 25, "old_wall"), new("tree3", -36.4f, -9.4f, 40, "grave2"),
        new("hedge", -42.6f, -4.2f, 90, "old_wall"),

        // Between the heart and the plinth.
        new("bandstand", -39.6f, 15.6f, 0, "crypt", 0.85f), new("tree2", -41.6f, 9.4f, 0, "tree_crooked"), new("hedge", -36.6f, 10.6f, 100, "old_wall"),

        // Between the heart and the far camp.
        new("hedge", -28.4f, -2.9f, 75, "old_wall", 0.8f), new("tree5", -30, -4.6f, 0, "tree_crooked"), new("tree3", -30.4f, 11.2f, 0, "grave3"),

        // Toward the street of heroes.
        new("tree1", -20.6f, 10.9f, 70, "tree_crooked"),

        // The market.
        new("stall1", -45.2f, 36, 135), new("stall2", -36.4f, 29.2f, 135, "stall3"),
        new("crate", -47.4f, 37.8f, 20), new("crate", -47.2f, 34.4f, 50), new("barrel", -46.8f, 33.2f), new("sign", -28.6f, 23.4f, 45),

        // On the pavements.
        new("bench", -56.3f, -18, 270), new("bench", -56.3f, 12.6f, 270), new("bench", -67.4f, 8, 90), new("bench", -67.4f, -20, 90),
        new("postbox", -56.2f, -3.4f, 270), new("bin", -56.2f, -20.4f), new("hydrant", -56.4f, 23),

        // Front gardens.
        new("flowers", -54.6f, -14.8f), new("bush1", -54.6f, -8.6f, 30), new("flowers", -54.6f, -2.2f, 60),
        new("bush1", -54.6f, 20.6f, 10), new("flowers", -54.6f, 37.2f, 90),
        new("bush2", -51.5f, -38.6f, 20), new("flowerbed", -48.6f, -36.4f), new("bush1", -46.4f, -33.4f, 50),

        // In the green.
        new("flowerbed", -23.6f, -8.9f, 45, "graveyard", 0.66f), new("flowerbed", -37.4f, 18, 20, "graveyard", 0.6f),
        new("flowers", -40.6f, -16.4f, 0, "grave1"), new("flowers", -39.2f, -6.6f, 40, "grave3"),
        new("bush1", -34.2f, -18.2f, 0, "grave1"), new("picnic", -37.6f, -23.4f, 20, "grave2"),
        new("flowers", -29, -16.6f, 0, "grave3"), new("flowers", -27.2f, -11.9f, 70, "grave1"), new("bush1", -18.2f, -6.4f, 0, "grave2"),
        new("flowers", -41.2f, 19, 0, "grave1"), new("flowers", -18.8f, 8.6f, 0, "grave1"),
        new("bench", -40, -2.8f, 52), new("lamp", -41, 4.4f), new("lamp", -29.8f, -3.4f), new("lamp", -27.6f, 18.6f),
    ];

    /// <summary>Lamps along the outer lane, at its inner and its outer kerb, and along the middle lane.</summary>
    public static readonly float[] InnerLamps = [-42.4f, -34, -22, -10.5f, -1, 5, 14, 24, 30, 41],
        OuterLamps = [-36.5f, -24, -13, -1, 11, 24, 35, 46], MiddleLamps = [-40, -31, -24, -17.6f];

    /// <summary>Before which cottages the washing hangs.</summary>
    public static readonly float[] WashingDays = [-11.4f, 37.2f];

    /// <summary>Where paths leave the outer lane.</summary>
    public static readonly float[] Entries = [-25, 2, 27];

    /// <summary>Outside, where nobody goes: a first row of houses with gardens, high ones behind, then woods and hills.</summary>
    public static readonly string[] Verge = ["bush1", "tree3", "flowers", "bush2", "tree1", "flowers", "bush1", "tree5", "rock1", "bush2", "tree2", "flowers"],
        FirstRow = ["house1", "tree1", "house3", "bakery", "tree3", "house8", "house2", "tree2", "toyshop", "house1", "tree5", "butchery"],
        SecondRow = ["house5", "house4", "tree4", "house7", "house6", "tree1", "house2", "house4", "tree5", "house7"],
        Woods = ["tree4", "tree1", "tree4", "tree2", "tree5", "tree4"], Hills = ["hill"];

    /// <summary>Tall leaves to hide in, beside the paths between the lanes.</summary>
    public static readonly Vector2[] Thickets = [new(-41.2f, -9), new(-28.2f, 7.6f), new(-36.8f, -21.2f)];

    /// <summary>Between the outer lane and the houses.</summary>
    public static readonly Vector2 LaneThicket = new(-53.4f, 8.6f);
}
