using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The general: a nutcracker twice as tall as anybody else, and in command.</summary>
static class MiniBoss
{
    static readonly Build build = new() { Leg = 1.0f, Stance = 0.34f, Neck = 2.42f, Shoulder = 2.2f, Width = 0.86f, Arm = 0.58f };
    static readonly Vector3 head = new(0, 3.0f, 0.04f);

    public static Model Model => new("miniBoss", 4.9f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Joint("Jaw", head + new Vector3(0, -0.16f, 0.2f), "Head");
        figure.Legs(build, 0xF2E8D4, 0x4A4258, 0.26f).Arms(build, 0x3E9470, 0x3E9470, 0xF6EEDF, 0.2f);

        figure.On("Body").Colour(0x2E7A5C, 0x4CA87C).Lathe(18, (0.5f, 0.86f), (0.72f, 0.9f), (0.6f, 1.3f), (0.8f, 2.1f), (0.62f, 2.36f), (0.3f, 2.46f));
        figure.Colour(0xF6EEDF).Push(new(0, 1.6f, 0), roll: 34).Ring(default, 0.8f, 0.075f, 18, 0.1f).Pop();
        figure.Colour(Doll.Gold).Ring(new(0, 1.3f, 0), 0.62f, 0.08f, 18, 0.12f);
        foreach (var side in Doll.Sides)
        {
            for (var row = 0; row < 3; row++)
                figure.Colour(Doll.Gold).Ball(new(side * 0.2f, 1.56f + row * 0.26f, 0.66f + row * 0.04f), 0.07f, 7);
            figure.Colour(Paint.Team).Push(new(side * 0.84f, 2.28f, 0), roll: side * -14).Lathe(14, (0.38f, -0.04f), (0.38f, 0.05f), (0.2f, 0.16f), (0, 0.17f));
            figure.Colour(Doll.Gold).Ring(default, 0.37f, 0.07f, 14).Pop();
        }

        // Both flags of the parks, which called him.
        foreach (var side in Doll.Sides)
        {
            Vector3 foot = new(side * 0.3f, 1.5f, -0.8f), top = new(side * 1.15f, 4.9f, -1.05f);
            figure.Colour(0xB07848, 0xD89C60).Limb(foot, top, 0.07f, 0.06f, 6).Colour(Doll.Gold).Ball(top, 0.13f, 6);
            figure.Colour(Paint.Team).Push(top + new Vector3(side * 0.02f, -0.62f, 0), yaw: side > 0 ? 0 : 180, roll: -12)
                .Slab(default, 0.08f, new(0, -0.5f), new(1.3f, -0.5f), new(0.95f, 0), new(1.3f, 0.5f), new(0, 0.5f))
                    .Colour(0xFBF4E4).Slab(new(0.45f, 0, 0), 0.12f, Doll.Star(0.3f)).Pop();
        }

        // The face is a box with a jaw that cracks whatever it is given.
        figure.On("Head").Colour(Doll.Rosy).Blob(head + new Vector3(0, 0.12f, 0), new(0.56f, 0.5f, 0.52f), 0.7f, 16);
        figure.Colour(0xD98A66).Blob(head + new Vector3(0, 0.02f, 0.58f), new(0.11f, 0.14f, 0.13f), 1, 9);
        figure.Face(head + new Vector3(0, 0.16f, 0), 0xF6EEDF, 16, 0.24f, 0.5f, 1.5f);
        foreach (var side in Doll.Sides)
            figure.Colour(0xF6EEDF).Push(head + new Vector3(side * 0.2f, -0.14f, 0.54f), roll: side * 16).Blob(default, new(0.25f, 0.08f, 0.09f), 1, 9).Pop();
        figure.On("Jaw").Colour(0xF6EEDF).Box(head + new Vector3(0, -0.32f, 0.4f), new(0.5f, 0.16f, 0.22f), 0.04f);
        figure.Blob(head + new Vector3(0, -0.56f, 0.42f), new(0.28f, 0.3f, 0.14f), 0.9f, 11);

        // A cocked hat, broadside on.
        figure.On("Head").Colour(0x3F466A, 0x5C669A).Push(head + new Vector3(0, 0.5f, 0))
            .Slab(default, 0.62f, new(-0.98f, 0.02f), new(-0.9f, 0.34f), new(-0.4f, 0.72f), new(0, 0.86f),
                new(0.4f, 0.72f), new(0.9f, 0.34f), new(0.98f, 0.02f), new(0, -0.1f));
        figure.Colour(Doll.Gold).Push(new(0, 0, 0.32f))
            .Rope(6, (new(-0.94f, 0.2f, 0), 0.05f), (new(-0.4f, 0.72f, 0), 0.05f), (new(0, 0.86f, 0), 0.05f),
                (new(0.4f, 0.72f, 0), 0.05f), (new(0.94f, 0.2f, 0), 0.05f)).Pop();
        figure.Colour(Paint.Team).Push(new(0, 0.36f, 0.34f), pitch: 90).Lathe(14, (0.24f, -0.02f), (0.24f, 0.04f), (0, 0.08f)).Pop();
        figure.Blob(new(0, 1.06f, 0), new(0.16f, 0.34f, 0.16f), 1, 10).Pop();

        figure.InHand(build).Colour(Doll.Wood, 0xC08A58).Limb(new(0, -0.5f, 0), new(0, 1.2f, 0), 0.08f, 0.1f, 8);
        figure.Colour(0xD8A038, 0xF6C858).Lathe(12, (0.1f, 1.1f), (0.34f, 1.3f), (0.42f, 1.6f), (0.34f, 1.9f), (0, 2.0f));
        for (var i = 0; i < 6; i++)
            figure.Push(new(0, 1.6f, 0), yaw: i * 60).Colour(0x6C7690).Limb(new(0.34f, 0, 0), new(0.58f, 0, 0), 0.11f, 0.03f, 6).Pop();
        figure.Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 30, Waddle = 6, Lean = 4, Bounce = 0.1f, Breath = 3,
            Stance = new() { ["ArmR"] = new(-14, 0, 12), ["HandR"] = new(-62, 12, 0), ["ArmL"] = new(0, 0, -8), ["HandL"] = new(-20, 0, 0) },
        };
        return [moves.Idle(), moves.Walk(), moves.Hit(), moves.Die(), moves.Cheer(), moves.Slam("Strike", 0, 0.9f, 0.2f), moves.Swing("Strike0b", 0, 0.85f),
            moves.Spin("Strike1", 1), moves.Leap("Strike2", 2, 1.1f)];
    }
}
