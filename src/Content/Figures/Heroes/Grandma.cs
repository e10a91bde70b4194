/*
 * Models the grandmother with her glasses, apron and frying pan, and writes her clips. Model
 * passes Sculpt and Moves to the engine, and both take their proportions from build. Face, hair,
 * bun and glasses are offsets from head, while the dress and apron use fixed heights and do not
 * follow changes to build. The pan is drawn in the hand's own frame, so the Prop, HandR and ArmR
 * angles in Moves decide how it is held.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Everybody's grandmother, frying pan included.</summary>
static class Grandma
{
    static readonly Build build = new() { Leg = 0.3f, Stance = 0.15f, Neck = 1.02f, Shoulder = 0.9f, Width = 0.3f, Arm = 0.24f };
    static readonly Vector3 head = new(0, 1.42f, 0.04f);

    public static Model Model => new("grandma", 2.15f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Legs(build, 0xD9A0C0, 0xE58AB0, 0.11f).Arms(build, 0x8E58A8, 0x8E58A8, Doll.Fair, 0.1f);

        figure.On("Body").Colour(0x6E4088, 0xA066BC).Lathe(18, (0.2f, 0.14f), (0.5f, 0.14f), (0.52f, 0.2f),
            (0.46f, 0.46f), (0.36f, 0.72f), (0.27f, 0.94f), (0, 1.04f));
        figure.Colour(Doll.Paper).Push(new(0, 0.48f, 0.35f), pitch: -16).Blob(default, new(0.24f, 0.3f, 0.13f), 0.55f, 14).Pop();
        figure.Colour(0xE58AB0).Box(new(0, 0.42f, 0.515f), new(0.2f, 0.13f, 0.05f), 0.02f);
        figure.Colour(Paint.Team).Lathe(16, (0.42f, 0.74f), (0.43f, 0.8f), (0.33f, 0.97f), (0.2f, 1.05f))
            .Blob(new(0, 0.86f, 0.36f), new(0.09f, 0.09f, 0.05f), 0.7f, 8);

        figure.Skull(head, Doll.Fair, nose: 0.075f).Face(head, 0xB9BCCB, -10).Smile(head + new Vector3(0, -0.21f, 0.405f), 0.1f);
        figure.Hair(head, 0xC4C8D8, 50, 84, 118, 0.07f);
        figure.Colour(0xB0B5C8, 0xD8DBE6).Blob(head + new Vector3(0, 0.52f, -0.1f), new(0.23f, 0.21f, 0.23f), 1, 13);
        figure.Colour(0xE58AB0).Ring(head + new Vector3(0, 0.39f, -0.08f), 0.15f, 0.045f);
        // Rings at 0.17 either side with radius 0.125 leave a gap of 0.09 in the middle, which the
        // 0.1 wide Box after the loop bridges. That Box sets no colour and relies on the gold
        // chosen here.
        foreach (var side in Doll.Sides)
            figure.Colour(Doll.Gold).Push(head + new Vector3(side * 0.17f, 0, 0.435f), pitch: 90).Ring(default, 0.125f, 0.018f, 14).Pop();
        figure.Box(head + new Vector3(0, 0, 0.455f), new(0.1f, 0.03f, 0.03f), 0);

        figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.14f, 0), new(0, 0.3f, 0), 0.045f, 0.04f);
        // The pan's profile runs out along the underside, up over the rim and back along the
        // inside to the centre, which gives the metal its thickness. Pitched upright at height 0.6
        // with radius 0.35, its rim reaches down to 0.25 and overlaps the handle, which ends at
        // 0.3. The first Pop leaves this tilted frame, the second leaves InHand.
        figure.Push(new(0, 0.6f, 0), pitch: 90).Colour(0x4E5468)
            .Lathe(18, (0, -0.05f), (0.27f, -0.05f), (0.35f, 0.07f), (0.31f, 0.07f), (0.26f, 0), (0, 0)).Pop().Pop();
    }

    static Clip[] Moves()
    {
        // The Stance pitches Head by -4 against the Body's 4, so the stoop does not tip the face
        // down; keep the two equal and opposite.
        var moves = new Moves(build)
        {
            Step = 30, Waddle = 9, Lean = 10, Bounce = 0.04f, Breath = 2.8f,
            Habit = score => score.Turn("ArmR", (0.5f, 0, 0, 0), (0.58f, 14, 0, 0), (0.64f, -34, 0, 0), (0.74f, -20, 0, 0), (0.8f, 6, 0, 0), (0.9f, 0, 0, 0))
                .Turn("Head", (0.5f, 0, 0, 0), (0.66f, -24, 8, 0), (0.8f, 8, 8, 0), (0.94f, 0, 0, 0)),
            Stance = new() { ["Body"] = new(4, 0, 0), ["Head"] = new(-4, 0, 0), ["ArmR"] = new(-14, 0, 26),
                ["HandR"] = new(-66, 30, 0), ["Prop"] = new(0, 0, -30),
                ["ArmL"] = new(-12, 0, 0), ["HandL"] = new(-30, 0, 0) },
        };
        return moves.With(moves.Toss("Strike", 0), moves.Swing("Strike0b", 0), moves.Toss("Strike1", 1, 0.9f), moves.Drop("Strike2", 2));
    }
}
