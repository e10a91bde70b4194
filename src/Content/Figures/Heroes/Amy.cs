using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The explorer: whatever lies under her lens gets warm.</summary>
static class Amy
{
    static readonly Build build = new() { Leg = 0.4f, Stance = 0.13f, Neck = 1.06f, Shoulder = 0.95f, Width = 0.28f, Arm = 0.23f };
    static readonly Vector3 head = new(0, 1.47f, 0);

    public static Model Model => new("amy", 2.0f, Sculpt, Moves);

    static void Sculpt(Sculpt figure)
    {
        figure.Bones(build).Joint("Tail", head + new Vector3(0, 0.24f, -0.4f), "Head");
        figure.Legs(build, Doll.Fair, 0x8A5430, 0.1f).Arms(build, 0x4FA85A, Doll.Fair, Doll.Fair, 0.082f);

        figure.On("Body").Colour(0x38904A, 0x5CBC68).Blob(new(0, 0.76f, 0), new(0.29f, 0.38f, 0.24f), 0.78f, 14);
        figure.Colour(0xD9BC82).Lathe(14, (0.16f, 0.34f), (0.33f, 0.34f), (0.3f, 0.6f));
        figure.Colour(0x8A5430).Ring(new(0, 0.6f, 0), 0.28f, 0.04f, 14, 0.05f);
        figure.Box(new(0.02f, 0.72f, -0.32f), new(0.4f, 0.42f, 0.2f), 0.06f);
        figure.Colour(0xD9BC82).Push(new(0, 0.98f, -0.32f), roll: 90).Limb(new(0, -0.24f, 0), new(0, 0.24f, 0), 0.1f, 0.1f, 8).Pop();
        figure.Colour(Paint.Team).Ring(new(0, 1.04f, 0), 0.19f, 0.075f).Push(new(0, 0.9f, 0.26f), roll: 45).Box(default, new(0.15f, 0.15f, 0.05f), 0.02f).Pop();

        figure.Skull(head, Doll.Fair, nose: 0.055f).Face(head, 0xC2562A, -8, size: 1.12f).Smile(head + new Vector3(0, -0.2f, 0.41f), 0.12f, 0.05f);
        figure.Hair(head, 0xE86A2C, 50, 100, 122, 0.065f);
        figure.Colour(0xF58A3E).Push(head + new Vector3(-0.14f, 0.25f, 0.37f), roll: 22).Blob(default, new(0.27f, 0.1f, 0.11f), 1, 9).Pop();
        figure.Colour(0x4FA85A).Push(head + new Vector3(0, 0.16f, -0.02f), pitch: -22).Ring(default, 0.49f, 0.035f, 18, 0.055f).Pop();
        figure.On("Tail").Colour(0xD45A22, 0xF58A3E).Push(head + new Vector3(0, 0.12f, -0.66f), pitch: 28)
            .Blob(default, new(0.22f, 0.36f, 0.2f), 0.95f, 12).Pop();
        figure.Colour(0x4FA85A).Ball(head + new Vector3(0, 0.3f, -0.46f), 0.12f, 8);

        figure.InHand(build).Colour(0x8A5430).Limb(new(0, -0.2f, 0), new(0, 0.24f, 0), 0.055f, 0.045f, 8);
        figure.Push(new(0, 0.66f, 0), pitch: 90).Colour(Doll.Gold).Ring(default, 0.4f, 0.055f, 22);
        figure.Colour(0x9ADCF2, 0xC8F0FA).Lathe(18, (0, -0.04f), (0.38f, 0), (0, 0.04f)).Pop().Pop();
    }

    static Clip[] Moves()
    {
        var moves = new Moves(build)
        {
            Step = 44, Bounce = 0.1f, Lean = 9, Breath = 2,
            Trails = [("Tail", 26)],
            Habit = score => score.Reach("ArmR", (0.5f, -18, 0, 28), (0.6f, -50, -20, 10), (0.84f, -50, -20, 10), (0.94f, -18, 0, 28))
                .Turn("Head", (0, 0, 0, 0), (0.2f, 0, -12, 0), (0.5f, 0, 0, 0), (0.62f, 8, 14, 6), (0.72f, 8, -6, -6), (0.84f, 8, 14, 6), (0.95f, 0, 0, 0)),
            Stance = new() { ["ArmR"] = new(-18, 0, 28), ["HandR"] = new(-62, 34, 0), ["Prop"] = new(0, 0, -30), ["HandL"] = new(-24, 0, 0) },
        };
        return moves.With(moves.Swing("Strike", 0), moves.Chop("Strike0b", 0), moves.Drop("Strike1", 1), moves.Aim("Strike2", 2));
    }
}
