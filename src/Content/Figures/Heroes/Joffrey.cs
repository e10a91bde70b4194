/*
 * Makes the schoolboy with his satchel, striped cap and slingshot, and the clips that animate him.
 * Model hands the engine Sculpt and Moves, both based on build. The Propeller joint is a child of
 * Head, so it follows the cap while Moves spins it on its own through Extra. Its name has to be
 * the same in both methods.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A schoolboy with a slingshot, and a propeller on his cap that never stands still.</summary>
static class Joffrey
{
    static readonly Build build = new() { Leg = 0.36f, Stance = 0.14f, Neck = 1.0f, Shoulder = 0.9f, Width = 0.29f, Arm = 0.22f };
    static readonly Vector3 head = new(0, 1.4f, 0);

    public static Model Model => new("joffrey", 2.05f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        // The pivot is an absolute height, as are the spindle and blades drawn on it later, while
        // the cap follows head; move the head and these need moving as well.
        figure.Bones(build).Joint("Propeller", new(0, 2.0f, 0), "Head");
        figure.Legs(build, Doll.Fair, 0xE2574C, 0.105f).Arms(build, 0x9CCB3C, Doll.Fair, Doll.Fair, 0.085f);

        figure.On("Body").Colour(0x86B62E, 0xA8D648).Blob(new(0, 0.7f, 0), new(0.3f, 0.36f, 0.25f), 0.8f, 14);
        figure.Colour(0x7A5A3A).Blob(new(0, 0.44f, 0), new(0.29f, 0.16f, 0.24f), 0.7f, 12);
        figure.Colour(Paint.Team).Lathe(12, (0.3f, 0.9f), (0.24f, 1.02f), (0.16f, 1.06f));
        figure.Colour(0xD9772E, 0xF29A3E).Box(new(0, 0.76f, -0.33f), new(0.5f, 0.56f, 0.26f), 0.07f, 0.9f);
        figure.Colour(0xB85E22).Box(new(0, 0.66f, -0.48f), new(0.34f, 0.24f, 0.08f), 0.03f);

        figure.Skull(head, Doll.Fair, nose: 0.06f).Face(head, 0xB5562A, 12, size: 1.05f).Smile(head + new Vector3(0.03f, -0.2f, 0.41f), 0.13f, 0.05f);
        figure.Hair(head, 0xD4622A, 62, 92, 105);
        foreach (var side in Doll.Sides)
            figure.Colour(0xD4622A).Push(head + new Vector3(side * 0.36f, 0.02f, 0.2f), roll: side * -30).Blob(default, new(0.09f, 0.16f, 0.1f), 1, 7).Pop();

        // Six wedges of 60 degrees start at 30, 90 and so on up to 330 and close the circle. The
        // count must stay even, or two wedges of one colour would meet at the seam; as it is, the
        // yellow sixth meets the red first. The u suffixes make the ?: result a uint.
        for (var slice = 0; slice < 6; slice++)
            figure.Colour(slice % 2 == 0 ? 0xE2574Cu : 0xF5C93Cu)
                .Shell(head + new Vector3(0, 0.1f, 0), Doll.Head, 0.92f, 0.06f, 0, _ => 82, 24, 30 + slice * 60, 60);
        figure.Colour(0xF5C93C).Blob(head + new Vector3(0, 0.2f, 0.46f), new(0.24f, 0.035f, 0.16f), 0.9f, 10);

        figure.On("Propeller").Colour(Doll.Iron).Limb(new(0, 1.9f, 0), new(0, 2.06f, 0), 0.03f, 0.03f, 6);
        // The blades reach from the spindle out to 0.48, and side flips their pitch so that they
        // tilt opposite ways like a real propeller.
        foreach (var side in Doll.Sides)
            figure.Colour(side > 0 ? 0x6FC7E8u : 0xF5C93Cu).Push(new(side * 0.24f, 2.05f, 0), pitch: side * 18)
                .Blob(default, new(0.24f, 0.025f, 0.1f), 0.9f, 9).Pop();

        figure.InHand(build).Colour(Doll.Wood, 0xB87C50).Limb(new(0, -0.14f, 0), new(0, 0.16f, 0), 0.045f, 0.045f);
        foreach (var side in Doll.Sides)
            figure.Limb(new(0, 0.15f, 0), new(side * 0.17f, 0.42f, 0), 0.045f, 0.04f);
        // The elastic runs from one fork tip back to the pouch at depth -0.14 and out to the other
        // tip, so its ends must follow the forks.
        figure.Colour(0xE2574C).Rope(5, (new(0.17f, 0.4f, 0), 0.018f), (new(0.05f, 0.36f, -0.14f), 0.018f),
            (new(-0.05f, 0.36f, -0.14f), 0.018f), (new(-0.17f, 0.4f, 0), 0.018f)).Pop();
    }

    static Clip[] Moves()
    {
        // Extra ignores the clip name and gives whatever score it receives the same full turn of
        // the propeller. The keys are fractions of the clip, so the speed depends on the clip's
        // length, and ending on 360 matches the start, so a looping clip shows no jerk.
        var moves = new Moves(build)
        {
            Step = 44, Bounce = 0.11f, Lean = 12, Breath = 1.8f,
            Habit = score => score.Turn("Head", (0, 0, 0, 0), (0.15f, 0, 14, 4), (0.4f, 0, -10, -3), (0.58f, -26, 0, 8), (0.8f, -28, 0, -8), (0.92f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-24, 0, 18), ["HandR"] = new(-60, 24, 0), ["HandL"] = new(-20, 0, 0) },
            Extra = (score, name) => score.Turn("Propeller", (0, 0, 0, 0), (1 / 3f, 0, 120, 0), (2 / 3f, 0, 240, 0), (1, 0, 360, 0)),
        };
        return moves.With(moves.Sling("Strike", 0), moves.Throw("Strike0b", 0), moves.Throw("Strike1", 1, 0.75f), moves.Drop("Strike2", 2));
    }
}
