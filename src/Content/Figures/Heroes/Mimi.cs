/*
 * Creates the small girl with pigtails and an oversized hammer, together with her clips. Model
 * passes Sculpt and Moves to the engine, and build sets the proportions for both. Each pigtail
 * gets its own joint under Head, made at the start of Sculpt, drawn on later and named again in
 * Trails. The hammer lives in the hand's frame, so arm, hand and Prop poses carry it whole.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The smallest of the cast, with the biggest hammer.</summary>
static class Mimi
{
    static readonly Build build = new() { Leg = 0.32f, Stance = 0.13f, Neck = 0.92f, Shoulder = 0.82f, Width = 0.27f, Arm = 0.21f };
    static readonly Vector3 head = new(0, 1.33f, 0);

    public static Model Model => new("mimi", 1.82f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build);
        // The pivots sit where the pigtails leave the head, 0.2 further in than the hair's centre,
        // so the hair swings from its root. A positive side means the right, and the drawing loop
        // below must choose names the same way.
        foreach (var side in Doll.Sides)
            figure.Joint(side > 0 ? "TailR" : "TailL", head + new Vector3(side * 0.42f, 0.2f, -0.06f), "Head");
        figure.Legs(build, Doll.Paper, 0xD8407E, 0.1f).Arms(build, Doll.Paper, Doll.Fair, Doll.Fair, 0.08f);

        figure.On("Body").Colour(0xE85C98, 0xFF92BE).Lathe(18, (0.2f, 0.28f), (0.43f, 0.28f), (0.43f, 0.34f), (0.32f, 0.58f), (0.25f, 0.82f), (0, 0.94f));
        figure.Colour(Doll.Paper).Ring(new(0, 0.3f, 0), 0.41f, 0.05f, 18);
        figure.Colour(Paint.Team).Ring(new(0, 0.9f, 0), 0.19f, 0.075f);
        // No colour is set here: the bow takes the team colour from the collar ring.
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.12f, 0.84f, 0.25f), roll: side * 20).Blob(default, new(0.11f, 0.08f, 0.05f), 0.8f, 7).Pop();

        figure.Skull(head, Doll.Fair, nose: 0.045f).Face(head, 0xD8A23A, -14, size: 1.18f).Smile(head + new Vector3(0, -0.2f, 0.41f), 0.1f, 0.05f);
        figure.Hair(head, 0xF2C04A, 50, 92, 116, 0.06f);
        figure.Colour(0xFFD766).Push(head + new Vector3(0.1f, 0.26f, 0.36f), roll: -24).Blob(default, new(0.24f, 0.09f, 0.1f), 1, 9).Pop();
        foreach (var side in Doll.Sides)
        {
            figure.On(side > 0 ? "TailR" : "TailL").Colour(0xE0A434, 0xFFD766);
            figure.Push(head + new Vector3(side * 0.62f, 0.06f, -0.1f), roll: side * 24).Blob(default, new(0.2f, 0.33f, 0.2f), 0.95f, 11).Pop();
            // Doll.Sides serves here as front and back, placing two bow loops 0.12 either side of
            // the knot. They are drawn on the tail's joint and so swing with the hair.
            foreach (var wing in Doll.Sides)
                figure.Colour(0xE2487E).Push(head + new Vector3(side * 0.45f, 0.32f, -0.04f + wing * 0.12f), pitch: wing * -20)
                    .Blob(default, new(0.09f, 0.12f, 0.13f), 0.8f, 8).Pop();
        }

        figure.InHand(build).Colour(0xF5C93C).Limb(new(0, -0.3f, 0), new(0, 0.86f, 0), 0.05f, 0.05f, 7);
        // Pitch 90 lays the hammer head across the handle. Its waist radius of 0.24 at height 0.95
        // reaches down to 0.71, so the handle, which ends at 0.86, is buried in it. The yellow
        // caps begin at 0.34, inside the head's end at 0.36, so no gap shows.
        figure.Push(new(0, 0.95f, 0), pitch: 90).Colour(0xE2483A)
            .Lathe(16, (0, -0.36f), (0.26f, -0.36f), (0.3f, -0.3f), (0.24f, -0.14f), (0.24f, 0.14f), (0.3f, 0.3f), (0.26f, 0.36f), (0, 0.36f));
        figure.Colour(0xF5C93C).Lathe(14, (0.19f, 0.34f), (0.19f, 0.4f), (0, 0.4f)).Lathe(14, (0, -0.4f), (0.19f, -0.4f), (0.19f, -0.34f))
            .Ring(default, 0.24f, 0.03f, 14).Pop().Pop();
    }

    static Clip[] Moves()
    {
        // The Habit is two hops on the spot. Each Root key holds a time, a turn, a shift and a
        // stretch: she squashes to 0.92, rises 0.16 at 1.05, lands at 0.93 and hops again, then is
        // back at 1 by 0.87 so that her size does not jump when the habit ends.
        var moves = new Moves(build)
        {
            Step = 46, Bounce = 0.12f, Lean = 8, Breath = 1.9f,
            Trails = [("TailR", 20), ("TailL", 20)],
            Habit = score => score
                .Move("Root", (0.5f, default, default, 1), (0.56f, default, default, 0.92f),
                    (0.62f, default, new(0, 0.16f, 0), 1.05f), (0.68f, default, default, 0.93f),
                (0.74f, default, new(0, 0.16f, 0), 1.05f), (0.8f, default, default, 0.94f), (0.87f, default, default, 1)),
            Stance = new() { ["ArmR"] = new(-18, 0, 26), ["HandR"] = new(-62, 30, 0), ["HandL"] = new(-20, 0, -10) },
        };
        return moves.With(moves.Slam("Strike", 0, 0.8f, 0.2f), moves.Swing("Strike0b", 0),
            moves.Slam("Strike1", 1, 0.95f, 0.6f), moves.Spin("Strike2", 2, 0.9f, 1, 0.5f));
    }
}
