/*
 * Assembles the round ninja, with headband, sword and a donut for a weapon, and his clips. Model
 * gives Sculpt and Moves to the engine, and the two share build. The Tails joint behind the head
 * carries the ends of the headband and is named again in Trails, so both strings must match. Push
 * and Pop must balance throughout, since the donut's sprinkles nest frames inside the hand's.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Silent, invisible, and betrayed only by the crumbs.</summary>
static class Ninja
{
    static readonly Build build = new() { Leg = 0.36f, Stance = 0.17f, Neck = 1.06f, Shoulder = 0.94f, Width = 0.36f, Arm = 0.24f };
    static readonly Vector3 head = new(0, 1.46f, 0.02f), skull = new(0.47f, 0.43f, 0.43f);

    public static Model Model => new("ninja", 1.98f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Joint("Tails", head + new Vector3(0, 0.12f, -0.46f), "Head");
        figure.Legs(build, 0x544890, 0x43396E, 0.14f).Arms(build, 0x5F52A2, 0x5F52A2, 0x43396E, 0.11f);

        figure.On("Body").Colour(0x4A3F82, 0x6A5CB4).Blob(new(0, 0.72f, 0), new(0.43f, 0.44f, 0.38f), 0.88f, 16);
        figure.Colour(0xF27FB0).Ring(new(0, 0.6f, 0), 0.41f, 0.055f, 16, 0.07f);

        // With no Skull call, the Head joint must be selected here, or the hood would stay on
        // Body. The hood is the skull grown by 0.04 on each axis, and the skin Shell uses the same
        // grown radii to lie just above it. The Face is moved 0.05 forward to clear that extra
        // thickness.
        figure.On("Head").Colour(0x51458C, 0x7264BE).Blob(head, skull + new Vector3(0.04f), 0.92f, 20);
        figure.Colour(Doll.Fair).Shell(head, skull + new Vector3(0.04f), 0.92f, 0.015f, 88, Doll.Oval(48, 19, 3.5f), 20);
        figure.Face(head + new Vector3(0, 0.01f, 0.05f), 0x4A3026, 18, 0.17f, 0.405f, 0.95f, 0);
        figure.Colour(Paint.Team).Push(head + new Vector3(0, 0.19f, 0), pitch: -4).Ring(new(0, 0.02f, 0), 0.5f, 0.045f, 20, 0.06f).Pop();
        // The two ribbons set no colour, so they keep the team colour of the band they hang from.
        figure.On("Tails");
        foreach (var side in Doll.Sides)
            figure.Push(head + new Vector3(side * 0.1f, 0.02f, -0.68f), yaw: side * -16, pitch: 28).Box(default, new(0.13f, 0.05f, 0.5f), 0.02f).Pop();

        figure.On("Body").Push(new(0, 0.86f, -0.44f), roll: 40).Colour(0x3F3760).Limb(new(0, -0.5f, 0), new(0, 0.36f, 0), 0.06f, 0.06f, 7);
        figure.Colour(Doll.Gold).Ring(new(0, 0.42f, 0), 0.08f, 0.035f, 9).Colour(0xE2483A).Limb(new(0, 0.44f, 0), new(0, 0.7f, 0), 0.05f, 0.05f, 7).Pop();

        // The donut stands on its rim, held through the hole.
        figure.InHand(build).Push(new(0, 0.3f, 0), pitch: 90).Colour(0xD89A54).Ring(default, 0.27f, 0.15f, 18);
        // The icing is a slightly thinner ring raised by 0.035: it stands 0.03 above the dough on
        // one face and leaves the other bare.
        figure.Colour(0xF27FB0).Ring(new(0, 0.035f, 0), 0.27f, 0.145f, 18);
        uint[] sprinkles = [0xF5C93C, 0x6FD3F0, 0xFFFFFF, 0x8FDC6A];
        // Nine sprinkles 40 degrees apart fill the circle, at radii cycling through 0.2, 0.26 and
        // 0.32. For i = 4 that is 160 degrees round at radius 0.26, in the first colour again. The
        // outer Push picks the place on the ring and the inner one twists the sprinkle, so each
        // pass needs two Pops. A coarse figure skips the loop entirely and the frames still
        // balance.
        for (var i = 0; i < 9 && !figure.IsCoarse; i++)
            figure.Colour(sprinkles[i % 4]).Push(default, yaw: i * 40).Push(new(0.2f + i % 3 * 0.06f, 0.17f, 0), yaw: i * 70)
                .Box(default, new(0.07f, 0.03f, 0.03f), 0).Pop().Pop();
        figure.Pop().Pop();
    }

    static Clip[] Moves()
    {
        // The Habit spins the donut from 40 to 1040 degrees and eases to 1080, three whole turns,
        // so it ends as it began. In the Stance, Head pitches -6 against the Body's 6 to keep his
        // gaze level.
        var moves = new Moves(build)
        {
            Step = 48, Waddle = 2, Lean = 20, Bounce = 0.05f,
            Trails = [("Tails", 30)],
            Habit = score => score.Turn("Prop", (0, 0, 0, 0), (0.5f, 0, 0, 0), (0.6f, 0, 40, 0), (0.84f, 0, 1040, 0), (0.94f, 0, 1080, 0), (1, 0, 1080, 0)),
            Stance = new() { ["Body"] = new(6, 0, 0), ["Head"] = new(-6, 0, 0), ["ArmR"] = new(-22, 0, 24),
                ["HandR"] = new(-58, 28, 0), ["Prop"] = new(0, 0, -28),
                ["ArmL"] = new(20, 0, -16), ["HandL"] = new(-30, 0, 0) },
        };
        return moves.With(moves.Throw("Strike", 0, 0.65f, lets: true), moves.Kick("Strike0b", 0),
            moves.Throw("Strike1", 1, 0.8f, lets: true), moves.Drop("Strike2", 2, 0.6f),
            moves.Spin("StrikeSuper", 0, 0.7f, 2, 0.4f));
    }
}
