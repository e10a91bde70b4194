/*
 * Describes one hero: Sculpt builds his body, Moves his clips, and Model hands both on to be run
 * when shape or clips are first asked for. Both work from the same build, so the joints that the
 * clips turn sit where the limbs were made. The sack has a joint of its own, which Sculpt adds and
 * Moves names again.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Stripes, a mask, and a sack that is always a little too full.</summary>
static class Thief
{
    static readonly Build build = new() { Leg = 0.44f, Stance = 0.15f, Neck = 1.12f, Shoulder = 1.0f, Width = 0.31f, Arm = 0.26f };
    static readonly Vector3 head = new(0, 1.5f, 0.06f), skull = new(0.43f, 0.41f, 0.41f);

    /// <summary>
    /// Makes a new Model at each reading, and that one builds its own shape and clips; whoever
    /// wants them built once keeps the instance.
    /// </summary>
    public static Model Model => new("thief", 2.08f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        // The joint has to be there before On("Sack") below, and its name has to match the one in
        // Trails.
        figure.Bones(build).Joint("Sack", new(0, 1.1f, -0.22f), "Body");
        figure.Legs(build, 0x4A4664, 0x393650, 0.105f).Arms(build, 0xF0E6D2, 0x4A4664, Doll.Fair, 0.09f);

        // Stripe i runs from ring i to ring i + 1, so there must be one ring more than stripes:
        // five and six. The second stripe goes from radius 0.31 at 0.54 to 0.33 at 0.68.
        // Neighbours share a ring, which leaves no gap.
        uint[] stripes = [0x4A4664, 0xF0E6D2, 0x4A4664, 0xF0E6D2, 0x4A4664];
        (float Radius, float Height)[] rings = [(0.22f, 0.4f), (0.31f, 0.54f), (0.33f, 0.68f), (0.32f, 0.82f), (0.29f, 0.96f), (0.18f, 1.12f)];
        figure.On("Body");
        for (var i = 0; i < stripes.Length; i++)
            figure.Colour(stripes[i]).Lathe(14, rings[i], rings[i + 1]);
        // The scarf also covers the open end of the top stripe, which stops at radius 0.18.
        figure.Colour(Paint.Team).Ring(new(0, 1.11f, 0.01f), 0.2f, 0.09f).Blob(new(0, 0.99f, 0.28f), new(0.11f, 0.13f, 0.05f), 0.7f, 7);

        figure.Skull(head, Doll.Fair, skull, 0.085f);
        figure.Colour(0x3F3B58).Shell(head, skull, 0.92f, 0.025f, 90, Doll.Oval(66, 17, 3), 18);
        // The whites reach 0.44 forward, just past skull and mask, which end at 0.41 + 0.025 =
        // 0.435.
        foreach (var side in Doll.Sides)
            figure.Colour(0xF8F2E6).Blob(head + new Vector3(side * 0.165f, 0.01f, 0.40f), new(0.1f, 0.085f, 0.04f), 1, 10);
        figure.Face(head, 0, 0, 0.15f, 0.435f, 0.72f, 0).Smile(head + new Vector3(-0.05f, -0.22f, 0.395f), 0.13f, 0.05f);
        // Stubble, mask and cap are coats over the same skull, 0.008, 0.025 and 0.07 thick, so
        // where they meet the thicker one is seen.
        figure.Colour(0x7A6450).Shell(head, skull, 0.92f, 0.008f, 118, Doll.Oval(40, 18), 10);
        figure.Colour(0x3D5A6E, 0x567C94).Shell(head, skull, 0.92f, 0.07f, -6, _ => 66, 18);
        // Tilted by the same -6 as the cap, so that the band follows its edge.
        figure.Colour(0x34505F).Push(head + new Vector3(0, 0.17f, -0.01f), pitch: -6).Ring(default, 0.43f, 0.065f, 18, 0.09f).Pop();

        figure.On("Sack").Colour(0xA8743E, 0xC9935A).Blob(new(0, 0.8f, -0.58f), new(0.46f, 0.44f, 0.4f), 0.95f, 16);
        figure.Lathe(10, (0.2f, 1.16f), (0.11f, 1.28f), (0.2f, 1.42f), (0, 1.36f));
        // The back of the sack is at -0.58 - 0.4 = -0.98, and the gold disc is laid flat against
        // it.
        figure.Colour(Doll.Gold).Push(new(0, 0.84f, -0.975f), pitch: 90).Lathe(12, (0.17f, -0.02f), (0.17f, 0.03f), (0, 0.03f)).Pop();

        // InHand opens a frame at the hand, and the Pop at the end closes it.
        figure.InHand(build).Colour(0xD8503E, 0xF0705A)
            .Rope(7, (new(0, -0.2f, 0), 0.04f), (new(0, 0.5f, 0), 0.04f), (new(0, 0.64f, 0.05f), 0.04f),
                (new(0, 0.68f, 0.16f), 0.04f), (new(0, 0.6f, 0.24f), 0.03f)).Pop();
    }

    static Clip[] Moves()
    {
        // The head's -8 answers the body's 8, so he stoops but looks ahead. The habit starts and
        // ends at zero, which lets the clip repeat without a jerk.
        var moves = new Moves(build)
        {
            Step = 46, Waddle = 3, Lean = 16, Bounce = 0.06f,
            Trails = [("Sack", 9)],
            Habit = score => score.Turn("Head", (0, 0, 0, 0), (0.1f, 0, 48, 0), (0.3f, 0, 50, 0), (0.38f, 0, -46, 0),
                (0.62f, 0, -50, 0), (0.7f, 0, 20, 0), (0.9f, 0, 0, 0)),
            Stance = new() { ["Body"] = new(8, 0, 0), ["Head"] = new(-8, 0, 0), ["ArmR"] = new(-20, 0, 24),
                ["HandR"] = new(-64, 34, 0), ["ArmL"] = new(-20, 0, -14),
                ["HandL"] = new(-70, 0, 0) },
        };
        // The names steer Machines.Unit: "Strike" and "Strike0b" share slot 0, follow
        // BasicAttackSpeed and can be left for running; the other two are triggered by name and
        // play to their end.
        return moves.With(moves.Swing("Strike", 0, 0.6f), moves.Chop("Strike0b", 0, 0.6f), moves.Dash("Strike1", 1), moves.Spin("Strike2", 2, 0.7f, 2));
    }
}
