/*
 * Builds the magician, his cape, cupcake hat and striped cane, and the clips that move them. Model
 * hands Sculpt and Moves to the engine as callbacks, and both read the same build. The Cape joint
 * added in Sculpt is named again under Trails in Moves, so the two strings must match. Skull and
 * Hair both take the custom skull radii, which keeps the hair on the head.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A stage magician whose best tricks are all edible.</summary>
static class Foodini
{
    static readonly Build build = new() { Leg = 0.46f, Stance = 0.14f, Neck = 1.16f, Shoulder = 1.04f, Width = 0.31f, Arm = 0.25f };
    static readonly Vector3 head = new(0, 1.54f, 0.02f), skull = new(0.43f, 0.41f, 0.41f);

    public static Model Model => new("foodini", 2.5f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Joint("Cape", new(0, 1.1f, -0.2f), "Body");
        figure.Legs(build, 0x5A3A5E, 0x43304C, 0.105f).Arms(build, 0xB4347E, 0xB4347E, Doll.Paper, 0.09f);

        figure.On("Body").Colour(0x96286A, 0xC9448E).Blob(new(0, 0.8f, 0), new(0.32f, 0.42f, 0.26f), 0.8f, 14);
        // The shirt front repeats the centre and radii of the waistcoat Blob and stands 0.015
        // proud of it; change one and the other must follow.
        figure.Colour(Doll.Paper).Shell(new(0, 0.8f, 0), new(0.32f, 0.42f, 0.26f), 0.8f, 0.015f, 78, Doll.Oval(26, 50), 14);
        figure.Colour(Paint.Team);
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.11f, 1.1f, 0.26f), roll: side * 14).Blob(default, new(0.12f, 0.08f, 0.05f), 0.75f, 8).Pop();
        // The cape sweeps from 205 to 335 degrees, with 270 straight behind, and v climbs from the
        // hem at height 0.24 to the collar at 1.14. The factor (1 - v) widens the hem from 0.3 to
        // 0.54 and fades the ripple out, so the collar stays smooth. The gold lining is the same
        // sheet 0.02 further in with its normals reversed; its angles and ripple must match or it
        // pokes through.
        figure.On("Cape").Colour(0x6A3FA0, 0x8A5CC4).Surface(10, 4, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(205 + u * 130));
            var wide = 0.3f + (1 - v) * 0.24f + MathF.Sin(u * 24) * 0.03f * (1 - v);
            return (new(cos * wide * 1.1f, 0.24f + v * 0.9f, sin * wide), new(cos, 0.25f, sin));
        }).Colour(0xF2B83C).Surface(10, 4, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(205 + u * 130));
            var wide = 0.28f + (1 - v) * 0.24f + MathF.Sin(u * 24) * 0.03f * (1 - v);
            return (new(cos * wide * 1.1f, 0.24f + v * 0.9f, sin * wide), new(-cos, -0.25f, -sin));
        });

        figure.Skull(head, Doll.Fair, skull, 0.07f).Face(head, 0x4A3040, 20, 0.165f, 0.38f);
        foreach (var side in Doll.Sides)
            figure.Colour(0x4A3040)
                .Rope(5, (head + new Vector3(side * 0.02f, -0.17f, 0.44f), 0.04f), (head + new Vector3(side * 0.14f, -0.2f, 0.43f), 0.04f),
                (head + new Vector3(side * 0.25f, -0.15f, 0.41f), 0.028f), (head + new Vector3(side * 0.27f, -0.06f, 0.42f), 0.016f));
        figure.Hair(head, 0x4A3040, 60, 86, 110, 0.04f, skull);

        // A cupcake makes the better top hat.
        figure.Colour(0x9A5A34, 0xC27E4A).Lathe(16, (0.32f, 1.78f), (0.45f, 2.04f), (0.3f, 2.06f));
        figure.Colour(0x86E0C0, 0xB6F4DC).Ring(new(0, 2.08f, 0), 0.32f, 0.17f, 18).Ring(new(0, 2.25f, 0), 0.2f, 0.14f, 14)
            .Blob(new(0, 2.36f, 0), new(0.17f, 0.16f, 0.17f), 1, 10);
        figure.Colour(0xE2344A).Ball(new(0, 2.53f, 0), 0.115f, 10);

        figure.InHand(build);
        (Vector3 At, float Radius)[] cane = [(new(0, -0.4f, 0), 0.055f), (new(0, -0.12f, 0), 0.055f), (new(0, 0.16f, 0), 0.055f), (new(0, 0.44f, 0), 0.055f),
            (new(0, 0.66f, 0), 0.055f), (new(0.07f, 0.82f, 0), 0.055f), (new(0.22f, 0.87f, 0), 0.055f),
                (new(0.35f, 0.78f, 0), 0.055f), (new(0.37f, 0.62f, 0), 0.055f)];
        // Nine points make eight segments, hence the stop at Length - 1: i + 1 must still be a
        // valid index. Even segments are red and slightly thicker, odd ones cream. The u suffixes
        // are needed because a ?: between two int literals yields an int, which does not convert
        // to uint as a lone constant would.
        for (var i = 0; i < cane.Length - 1; i++)
            figure.Colour(i % 2 == 0 ? 0xE8384Cu : 0xFFF6EAu).Limb(cane[i].At, cane[i + 1].At, i % 2 == 0 ? 0.062f : 0.056f, i % 2 == 0 ? 0.062f : 0.056f, 7);
        figure.Pop();
    }

    static Clip[] Moves()
    {
        // In the Habit the cane winds back 30 degrees, whips past two full turns to 740 and
        // settles on 720, the same pose as 0, so the twirl can repeat without a visible jump.
        var moves = new Moves(build)
        {
            Step = 38, Waddle = 3, Lean = 4, Bounce = 0.09f, Twist = 12,
            Trails = [("Cape", 24)],
            Habit = score => score.Turn("Prop", (0, 0, 0, 0), (0.5f, 0, 0, 0), (0.56f, -30, 0, 0), (0.78f, 740, 0, 0), (0.86f, 720, 0, 0), (1, 720, 0, 0)),
            Stance = new() { ["ArmR"] = new(-16, 0, 24), ["HandR"] = new(-62, 28, 0), ["ArmL"] = new(-6, 0, -22), ["HandL"] = new(-70, 0, 0) },
        };
        return moves.With(moves.Thrust("Strike", 0), moves.Swing("Strike0b", 0, back: true), moves.Raise("Strike1", 1), moves.Throw("Strike2", 2));
    }
}
