/*
 * Sculpts the hall, the gun on its clock tower, the ruin it leaves and five rock heaps that tumble
 * away one by one. Models pairs each sculpting method with its clips where it has any; joint names
 * and clip names are plain strings that have to agree between the two. Hall and Ruins both begin
 * with Foot, so the ruin keeps the hall's footprint. The heaps share one table of angles, from
 * which come their places, their joints and the number of Explosion clips.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The town hall, which is what the whole ruckus is about.</summary>
static class MainBase
{
    const uint Stone = 0xC9BCA4, Light = 0xEFE2CA, Dark = 0xA39680;

    /// <summary>
    /// This has to remain a property: static fields are initialised in the order they are written,
    /// so as a field up here it would meet heaps while that is still null. The gun's mount at 7.45
    /// is a little under the top of the clock tower's slab, 7.55, which sinks the gun's foot into
    /// it.
    /// </summary>
    public static Model[] Models =>
    [
        new("mainbase", 11.6f, Hall) { Mount = new(0, 7.45f, 0) },
        new("mainbase_gun", 3.4f, Gun, GunMoves, Towers.GunWays),
        new("mainbase_ruins", 3.6f, Ruins),
        new("mainbase_rocks", 1.6f, Rocks, RocksTumble, Machines.Acts([.. heaps.Select((_, heap) => ($"Explosion{heap}", $"Explosion{heap}", true))])),
    ];

    /// <summary>Around the foot, but for the porch.</summary>
    static readonly float[] heaps = [70, 290, 125, 235, 180];

    /// <summary>
    /// Turns a point 5 out in front of the hall about the upright axis. Heap 4, at 180, comes to
    /// about (0, 0.3, -5), opposite the porch. An index outside heaps throws.
    /// </summary>
    internal static Vector3 HeapAt(int heap) => Vector3.Transform(new(0, 0.3f, 5), Turn.Heading(heaps[heap]));

    static void Rocks(Sculpt figure)
    {
        for (var heap = 0; heap < heaps.Length; heap++)
        {
            // The joint stands at the heap's own middle and has no parent, so a heap rolls about
            // itself and leaves the others alone.
            figure.Joint($"Heap{heap}", HeapAt(heap)).On($"Heap{heap}");
            Greens.Rock(figure.Push(HeapAt(heap), yaw: heaps[heap]), new(0.9f, 1.0f, 0.6f), 2 + heap);
            // Pushed on top of the big rock's frame, so 0.95 is measured from that rock. The next
            // line pops this one first to put the third rock on the other side.
            Greens.Rock(figure.Push(new(0.95f, -0.1f, 0.05f)), new(0.55f, 0.55f, 0.5f), 5 + heap);
            Greens.Rock(figure.Pop().Push(new(-0.95f, -0.1f, 0.05f)), new(0.6f, 0.7f, 0.5f), 7 + heap);
            figure.Pop().Pop();
        }
    }

    /// <summary>One heap after the other rolls away; those before it are gone.</summary>
    static Clip[] RocksTumble()
    {
        // One clip for each entry in heaps, named as in Models, after a still Idle.
        return [new Score("Idle", 1, heapStance, loops: true).End(), .. Enumerable.Range(0, heaps.Length).Select(Tumble)];

        static Clip Tumble(int last)
        {
            Vector3 gone = new(0, -2, 0);
            var score = new Score($"Explosion{last}", 0.9f, heapStance);
            // Heaps before this one are held 2 below their place from the first key on, or they
            // would be back while this one rolls. For last = 2 that is Heap0 and Heap1, while
            // Heap3 and Heap4 get no keys.
            for (var heap = 0; heap < last; heap++)
                score.Move($"Heap{heap}", (0, default, gone, 1));
            // A short hop, then a roll outward by a quarter of the heap's distance, 5 * 0.25 =
            // 1.25, with the height left out so that only -0.4 lowers it. It ends at gone, where
            // later clips hold it.
            return score.Move($"Heap{last}", (0, default, default, 1), (0.15f, new(0, 0, 8), new(0, 0.3f, 0), 1.1f),
                (0.55f, new(0, 0, -20), new Vector3(0, -0.4f, 0) + HeapAt(last) with { Y = 0 } * 0.25f, 0.9f), (1, new(0, 0, -30), gone, 0.6f)).End();
        }
    }

    /// <summary>
    /// Idle and the Explosion clips are all handed this one dictionary, so an entry added here
    /// reaches every one of them.
    /// </summary>
    static readonly Dictionary<string, Vector3> heapStance = [];

    static void Foot(Sculpt figure)
    {
        // Points are radius and height: steps of 5.2 and 4.7 under a top at 0.82. What stands on
        // it starts at about 0.8, slightly sunk, so that no gap shows.
        figure.Colour(Dark, Stone).Lathe(12, (5.2f, 0), (5.2f, 0.4f), (4.7f, 0.42f), (4.7f, 0.8f), (4.2f, 0.82f), (0, 0.82f));
        figure.Colour(Light).Box(new(0, 0.45f, 4.7f), new(2.6f, 0.5f, 1.2f), 0.06f).Box(new(0, 0.2f, 5.4f), new(3.0f, 0.4f, 1.2f), 0.06f);
    }

    public static void Hall(Sculpt figure)
    {
        Foot(figure);
        figure.Colour(0xE4C99C, 0xF8E4BC).Box(new(0, 2.9f, 0), new(6.2f, 4.3f, 5.0f), 0.12f);
        figure.Colour(Light).Box(new(0, 5.1f, 0), new(6.7f, 0.35f, 5.5f), 0.08f);
        figure.Colour(Paint.Team).Box(new(0, 5.9f, 0), new(6.5f, 1.3f, 5.3f), 0.1f, 0.42f);

        // A porch on four columns.
        figure.Colour(Light);
        foreach (var x in (float[])[-1.9f, -0.7f, 0.7f, 1.9f])
            figure.Push(new(x, 0, 3.3f)).Lathe(9, (0.34f, 0.8f), (0.34f, 1.0f), (0.24f, 1.1f), (0.21f, 3.5f), (0.32f, 3.7f), (0, 3.7f)).Pop();
        figure.Box(new(0, 3.85f, 3.2f), new(4.7f, 0.3f, 1.5f), 0.06f);
        figure.Colour(Paint.Team).Slab(new(0, 4.0f, 3.2f), 1.5f, new(-2.45f, 0), new(2.45f, 0), new(0, 1.15f));
        figure.Colour(Doll.Gold).Push(new(0, 4.45f, 4.0f), pitch: 90).Lathe(12, (0.3f, -0.04f), (0.3f, 0.04f), (0, 0.08f)).Pop();
        figure.Colour(0x7A4C36).Box(new(0, 1.85f, 2.55f), new(1.5f, 2.1f, 0.2f), 0.05f);
        figure.Colour(Doll.Gold).Ball(new(0.14f, 1.8f, 2.72f), 0.08f, 6).Ball(new(-0.14f, 1.8f, 2.72f), 0.08f, 6);

        foreach (var turn in (int[])[0, 90, 180, 270])
        {
            // Half the depth of the walls (5.0) for front and back, half their width (6.2) for the
            // sides. The front gets the lower floor only, because the porch's gable covers the
            // place of the upper one: 2 windows there and 4 on each other face.
            var (out_, wide) = turn % 180 == 0 ? (2.5f, 2.3f) : (3.1f, 1.5f);
            foreach (var side in Doll.Sides)
                foreach (var floor in turn == 0 ? (float[])[2.2f] : [2.2f, 4.0f])
                    figure.Push(default, yaw: turn).Colour(Light).Box(new(side * wide, floor, out_), new(0.86f, 1.15f, 0.16f), 0.03f)
                        .Colour(0xF8D674).Box(new(side * wide, floor, out_ + 0.06f), new(0.6f, 0.88f, 0.12f), 0).Pop();
        }

        // Round towers at the corners, and the clock tower that carries the gun.
        foreach (var x in Doll.Sides)
            foreach (var z in Doll.Sides)
                figure.Push(new(x * 3.2f, 0, z * 2.6f)).Colour(Stone, Light)
                    .Lathe(10, (0.85f, 0.8f), (0.72f, 1.3f), (0.72f, 5.4f), (0.92f, 5.7f), (0.92f, 6.0f), (0, 6.0f))
                    .Colour(Paint.Team).Lathe(10, (1.08f, 5.95f), (0.5f, 7.2f), (0, 8.1f)).Colour(Doll.Gold).Ball(new(0, 8.15f, 0), 0.14f, 7).Pop();
        figure.Colour(0xE4C99C, 0xF8E4BC).Box(new(0, 6.5f, 0), new(2.3f, 1.8f, 2.3f), 0.08f);
        figure.Colour(Light).Box(new(0, 7.42f, 0), new(2.8f, 0.26f, 2.8f), 0.06f);
        foreach (var turn in (int[])[0, 90, 180, 270])
        {
            // The outer frame faces one side of the tower, the inner one tips the dial upright.
            // Only the inner one is popped before the hands, which are drawn standing in the outer
            // frame.
            figure.Push(new Vector3(0, 6.6f, 0), yaw: turn).Push(new(0, 0, 1.16f), pitch: 90).Colour(Doll.Gold).Ring(default, 0.72f, 0.08f, 16)
                .Colour(0xFBF4E2).Lathe(14, (0.7f, 0.02f), (0, 0.04f)).Pop();
            figure.Colour(0x4A4258).Box(new(0, 0.22f, 1.24f), new(0.08f, 0.44f, 0.05f), 0).Box(new(0.16f, 0, 1.24f), new(0.32f, 0.08f, 0.05f), 0).Pop();
        }
    }

    static void Gun(Sculpt figure)
    {
        figure.Joint("Head", default).Joint("Gun", new(0, 1.3f, 0), "Head");
        figure.On("Head").Colour(Doll.Iron).Lathe(12, (1.2f, 0), (1.2f, 0.25f), (0.7f, 0.5f), (0, 0.5f));
        foreach (var side in Doll.Sides)
            figure.Colour(Doll.Wood, 0xB47C52).Box(new(side * 0.62f, 0.95f, 0), new(0.22f, 1.2f, 0.9f), 0.05f, 0.75f).Colour(Doll.Gold)
                .Push(new(side * 0.78f, 1.3f, 0), roll: 90).Lathe(10, (0, -0.1f), (0.4f, -0.1f), (0.4f, 0.1f), (0, 0.1f)).Pop();

        // Three barrels in a bundle.
        figure.On("Gun").Push(new(0, 1.3f, 0), pitch: 90).Colour(0xC88A34, 0xF0BC58);
        // The barrels already lie along z, so this yaw goes round the bundle's axis: 0, 120 and
        // 240. Each outline turns back inside from 1.8 to 1.4, which hollows the muzzle.
        for (var i = 0; i < 3; i++)
            figure.Push(default, yaw: i * 120).Push(new(0, 0, 0.24f))
                .Lathe(10, (0.2f, -0.7f), (0.26f, -0.3f), (0.2f, 1.5f), (0.28f, 1.55f), (0.28f, 1.8f), (0.17f, 1.8f), (0.15f, 1.4f)).Pop().Pop();
        figure.Colour(Paint.Team).Ring(new(0, 0.1f, 0), 0.46f, 0.1f, 14, 0.16f).Ring(new(0, 1.2f, 0), 0.42f, 0.08f, 14, 0.12f).Pop();
        figure.Push(new(0, 1.3f, 0)).Colour(Doll.Wood).Limb(new(0, 0.4f, -0.3f), new(0, 2.2f, -0.3f), 0.05f, 0.04f, 6)
            .Colour(Paint.Team).Slab(new(0, 2.1f, -0.3f), 0.05f, new(0, 0), new(1.1f, -0.3f), new(0, -0.65f)).Pop();
    }

    /// <summary>
    /// Towers.GunWays asks for Strike and Die by name, so both must be here. Strike moves Gun
    /// alone; Die moves Head, and Gun follows as its child. The fall of 7 from the mount at 7.45
    /// ends just above the ground.
    /// </summary>
    static Clip[] GunMoves()
    {
        Dictionary<string, Vector3> stance = [];
        return
        [
            new Score("Idle", 4, stance, loops: true).Turn("Gun", (0, 0, 0, 0), (0.5f, -4, 0, 0)).End(),
            new Score("Strike", 0.5f, stance)
                .Move("Gun", (0, default, default, 1), (0.12f, new(-8, 0, 0), new(0, 0, -0.5f), 1),
                    (0.55f, new(3, 0, 0), new(0, 0, 0.05f), 1), (1, default, default, 1)).End(),
            new Score("Die", 1.2f, stance)
                .Move("Head", (0, default, default, 1), (0.2f, new(0, 30, 14), new(0, 0.1f, 0), 1), (0.4f, new(0, 60, -16), new(0, 0.3f, 0), 1),
                (1, new(80, 170, 30), new(1.5f, -7, 3.6f), 1)).End(),
        ];
    }

    static void Ruins(Sculpt figure)
    {
        Foot(figure);
        figure.Colour(0x6A5C50).Lathe(11, (3.6f, 0.8f), (2.4f, 1.3f), (0, 1.6f));
        for (var i = 0; i < 14; i++)
        {
            // Looks random but is the same each time: i * 5 % 7 gives 0, 5, 3, 1, 6, 4, 2 and
            // starts over, so heights run from 0.8 to 3.08 and neighbours differ.
            var height = 0.8f + (i * 5 % 7) * 0.38f;
            figure.Colour(i % 2 == 0 ? 0xE4C99Cu : Stone, Light).Push(default, yaw: i * 360 / 14f)
                .Box(new(0, 0.8f + height / 2, 3.3f), new(1.25f, height, 0.6f), 0.08f, 0.94f).Pop();
        }
        for (var i = 0; i < 12; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep the rubble from falling into rows.
            // It spreads from 1.0 to 4.52 and sinks from 1.3 to 0.86 on the way, down to the top
            // of the foot.
            var reach = 1.0f + i * 0.32f;
            figure.Colour(i % 3 == 0 ? Paint.Team : i % 3 == 1 ? Stone : Light)
                .Push(new(MathF.Sin(i * 2.4f) * reach, 1.3f - i * 0.04f, MathF.Cos(i * 2.4f) * reach), yaw: i * 50, pitch: i * 23)
                    .Box(default, new(0.9f, 0.6f, 0.8f), 0.06f).Pop();
        }
    }
}
