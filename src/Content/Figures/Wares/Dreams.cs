/*
 * Builds the figures of five dreams by adding coloured shapes to a Sculpt, one after another.
 * Models ties each name and number to the method that draws it, and that method is handed the
 * figure to fill. A colour holds until the next one is set, and a Push moves, turns or scales what
 * follows until its Pop, so the order of calls matters and the pairs must match. Places are given
 * with y upwards and +z to the front.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What some heroes want most, as they see it in their books. What others want stands in the town already.</summary>
static class Dreams
{
    /// <summary>
    /// The list is built anew at each read, so keep the result where it is needed more than once.
    /// </summary>
    public static Model[] Models =>
    [
        new("dream_butcher", 1.6f, Sausages), new("dream_grandma", 1.4f, Plates), new("dream_chimney", 1.4f, Handshake), new("dream_invalidos", 2.4f, ParkingPlace),
        new("dream_fisherman", 1.4f, Fish),
    ];

    /// <summary>They come home by themselves, the smallest one last.</summary>
    static void Sausages(Sculpt figure)
    {
        // Each sausage is 0.18 smaller than the one before it, and the middle one stands 0.2
        // further back than its neighbours.
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.9f, 0.1f, 1), (0.1f, -0.1f, 0.82f), (0.92f, 0.1f, 0.64f)])
        {
            figure.Push(new(x, 0, z), yaw: -30, scale: size);
            Sausage(figure);
            figure.Pop();
        }
    }

    /// <summary>A bent frankfurter with a stripe of mustard, a knot on its head, and good shoes.</summary>
    static void Sausage(Sculpt figure)
    {
        // Fifteen points run up the spine from At(0) to At(1). The fifth power keeps the body
        // nearly even and rounds it only near the tips: the radius is 0.36 at i = 7, about 0.27 at
        // i = 1 and 0.023 at both ends, where Max keeps the root above zero. The mustard goes two
        // points left and two right in turn, at z 0.345, so that it lies on the skin.
        figure.Colour(0xB4502E, 0xF09058).Rope(24, [.. Enumerable.Range(0, 15).Select(i => (At(i / 14f),
                0.34f * MathF.Sqrt(MathF.Max(0.0001f, 1 - MathF.Pow(MathF.Abs(i / 7f - 1), 5))) + 0.02f))])
            .Colour(0xFFD23C).Rope(8, [.. Enumerable.Range(0, 13)
                .Select(i => (At(0.14f + i * 0.034f) + new Vector3(i % 4 < 2 ? -0.13f : 0.13f, 0, 0.345f), 0.045f))])
            .Colour(0x7A3020).Ball(At(1) + new Vector3(0, 0.03f, 0), 0.07f, 9);
        // The sign mirrors x but also splits the pose: with 1 the foot steps forward and the hand
        // is up at 1.08, with -1 the foot goes back and the hand is down at 0.66. The pupils sit
        // further forward than the eyes, or the white would swallow them.
        foreach (var side in Doll.Sides)
            figure.Colour(0x8A4028).Limb(new(side * 0.14f, 0.4f, 0), new(side * 0.16f, 0.14f, side * 0.14f), 0.06f, 0.055f, 8)
                .Limb(new(side * 0.32f + 0.06f, 0.92f, 0), new(side * 0.56f + 0.06f, 0.86f + side * 0.2f, 0.12f), 0.05f, 0.06f, 8)
                .Colour(0x2F78D0, 0x58A8F4).Blob(new(side * 0.16f, 0.09f, side * 0.14f + 0.07f), new(0.11f, 0.09f, 0.18f), 0.9f, 12)
                .Colour(0xFFF6E8).Ball(new(side * 0.58f + 0.06f, 0.87f + side * 0.21f, 0.13f), 0.085f, 9)
                .Ball(new(side * 0.13f + 0.07f, 1.24f, 0.27f), 0.115f, 13).Colour(Doll.Ink).Ball(new(side * 0.115f + 0.07f, 1.24f, 0.355f), 0.062f, 10);
        figure.Smile(new(0.07f, 1.06f, 0.37f), 0.12f, 0.06f, 0x5A1A1A);

        // For up from 0 to 1, y goes from 0.36 to 1.52, while x bends from about -0.16 at the foot
        // through 0.1 in the middle to 0.01 at the head. Body, mustard and knot follow a change
        // here; limbs and face have fixed places and must be moved by hand.
        static Vector3 At(float up) => new(MathF.Sin((up - 0.5f) * 2.1f) * 0.1f - (up - 0.5f) * (up - 0.5f) * 0.7f + 0.1f, 0.36f + up * 1.16f, 0);
    }

    /// <summary>A stack as high as grandma can reach, and one that shines.</summary>
    static void Plates(Sculpt figure)
    {
        // A plate is 0.19 high but the step is only 0.13, so each one sits inside the one below.
        // The small shifts repeat after six plates.
        for (var i = 0; i < 9; i++)
            Plate(new(i % 3 * 0.03f - 0.03f, i * 0.13f, i % 2 * 0.03f), 0);
        Plate(new(1.02f, 0.74f, 0.5f), -76);

        // The profile runs from the middle of the foot out to the rim and back over the top to the
        // middle, which closes the plate. A lean of -76 becomes a pitch of 76 and turns the top to
        // the front.
        void Plate(Vector3 at, float lean) => figure.Push(at, yaw: lean == 0 ? 0 : 20, pitch: -lean).Colour(0xD8E4F2, 0xFFFFFF)
            .Lathe(30, (0, 0), (0.42f, 0), (0.46f, 0.05f), (0.88f, 0.15f), (0.9f, 0.19f), (0.84f, 0.19f), (0.44f, 0.1f), (0, 0.09f))
            .Colour(0x4A9BE8).Ring(new(0, 0.18f, 0), 0.8f, 0.025f, 30).Pop();
    }

    /// <summary>One hand is black with soot, and the other one takes it all the same.</summary>
    static void Handshake(Sculpt figure)
    {
        foreach (var (side, sleeve, cuff, hand) in ((int, uint, uint, uint)[])[(-1, 0x3A3F58, 0x5A6484, 0x33283C), (1, 0x4A9BE8, 0xFFFFFF, Doll.Fair)])
        {
            figure.Colour(sleeve).Limb(new(side * 1.5f, 0.5f, 0), new(side * 0.72f, 0.8f, 0), 0.3f, 0.27f, 18)
                .Colour(cuff).Limb(new(side * 0.76f, 0.78f, 0), new(side * 0.6f, 0.84f, 0), 0.3f, 0.3f, 18)
                .Colour(hand).Blob(new(side * 0.2f, 0.9f, side * 0.08f), new(0.4f, 0.24f, 0.17f), 0.85f, 18)
                .Limb(new(side * 0.26f, 1.04f, 0), new(side * -0.04f, 1.22f, side * 0.05f), 0.1f, 0.09f, 12);
            // The fingers reach past the middle to the other arm's side, and the sign in z puts
            // one hand's fingers in front and the other's behind. They keep the colour of the
            // hand, the last one set.
            for (var finger = 0; finger < 4; finger++)
                figure.Limb(new(side * -0.04f, 1.04f - finger * 0.1f, side * 0.16f), new(side * -0.34f, 0.98f - finger * 0.1f, side * 0.2f), 0.075f, 0.065f, 10);
        }
    }

    /// <summary>A blue sign on a post, and the lines on the ground that go with it.</summary>
    static void ParkingPlace(Sculpt figure) => figure.Colour(0x6A7088, 0x8A90A8).Box(new(0, 0.06f, 0.3f), new(2.2f, 0.12f, 1.7f), 0.04f)
        .Colour(0xFFFFFF).Box(new(-0.96f, 0.13f, 0.3f), new(0.1f, 0.02f, 1.5f), 0).Box(new(0.96f, 0.13f, 0.3f), new(0.1f, 0.02f, 1.5f), 0)
        .Box(new(0, 0.13f, -0.42f), new(2.0f, 0.02f, 0.1f), 0).Colour(Doll.Steel).Limb(new(0, 0.1f, -0.3f), new(0, 1.5f, -0.3f), 0.07f, 0.07f, 12)
        .Colour(0xFFFFFF).Box(new(0, 1.86f, -0.3f), new(1.16f, 1.16f, 0.1f), 0.04f)
        .Colour(0x2A64BA, 0x4A90E8).Box(new(0, 1.86f, -0.26f), new(1.02f, 1.02f, 0.1f), 0.03f)
        .Colour(0xFFFFFF).Box(new(0.17f, 1.86f, -0.2f), new(0.15f, 0.74f, 0.06f), 0.01f)
        .Push(new(-0.02f, 2.03f, -0.2f), pitch: 90).Ring(default, 0.17f, 0.07f, 20).Pop();

    /// <summary>As long as he says, and nobody saw it.</summary>
    static void Fish(Sculpt figure)
    {
        // The pale belly is a smaller body set 0.18 lower, so it shows only where it comes out of
        // the blue one. The head is at +x and the tail at -x. Each slab outline runs
        // counter-clockwise as seen from the front.
        figure.Colour(0x2A7EC0, 0x6CC4F4).Blob(new(0.1f, 0.8f, 0), new(1.24f, 0.56f, 0.4f), 0.95f, 26)
            .Colour(0xF4EBDC).Blob(new(0.2f, 0.62f, 0.02f), new(1.02f, 0.4f, 0.4f), 0.95f, 22)
            .Colour(0xF0883C, 0xFFC060).Slab(new(-1.3f, 0.8f, 0), 0.14f, new(0.2f, 0), new(-0.34f, 0.56f), new(-0.2f, 0), new(-0.34f, -0.56f))
            .Slab(new(0, 1.3f, 0), 0.12f, new(-0.5f, -0.06f), new(0.5f, -0.06f), new(0.1f, 0.3f), new(-0.34f, 0.34f))
            .Slab(new(0.05f, 0.7f, 0.42f), 0.08f, new(0.16f, 0.06f), new(-0.3f, 0.14f), new(-0.34f, -0.2f), new(0.1f, -0.1f));
        foreach (var side in Doll.Sides)
            figure.Colour(0xFFFFFF).Ball(new(0.86f, 0.94f, side * 0.27f), 0.15f, 14).Colour(Doll.Ink).Ball(new(0.94f, 0.95f, side * 0.35f), 0.08f, 10);
        figure.Colour(0x8A3A34).Ring(new(1.3f, 0.72f, 0), 0.09f, 0.04f, 14)
            .Colour(Treasure.Gold, Treasure.GoldLight).Lathe(14, (0.2f, 1.32f), (0.24f, 1.42f)); // it has been measured
    }
}
