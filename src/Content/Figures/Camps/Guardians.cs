using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The creatures that guard a camp, each looking like what it gives to those who beat it.</summary>
static class Guardians
{
    public static Model[] Models => [PiggyBank, Doorman, Robot, Pepper, Matryoshka, Treant, Bulldog, Mole];

    /// <summary>Gold guardian: a bank on four legs, two of which it uses.</summary>
    static Model PiggyBank
    {
        get
        {
            var build = new Build { Leg = 0.44f, Stance = 0.36f, Neck = 1.5f, Shoulder = 1.1f, Width = 0.82f, Arm = 0.24f };
            var body = new Vector3(0.92f, 0.84f, 1.02f);
            return new("goldGuardian", 2.5f, figure =>
            {
                figure.Bones(build).Legs(build, 0xE0A02C, 0xB87C20, 0.2f).Arms(build, 0xE8AC34, 0xE8AC34, 0xB87C20, 0.17f);
                figure.On("Body").Colour(0xDE9A28, 0xFFD75E).Blob(new(0, 1.26f, 0), body, 0.95f, 18);
                figure.Colour(0x6A4424).Box(new(0, 2.1f, -0.05f), new(0.14f, 0.1f, 0.66f), 0.02f);
                figure.Colour(0xFFF0A0, 0xFFD040).Push(new(0.02f, 2.2f, -0.02f), yaw: 90, pitch: 90)
                    .Lathe(14, (0, -0.05f), (0.3f, -0.05f), (0.3f, 0.05f), (0, 0.05f)).Pop();
                figure.Colour(0xE8AC34).Rope(6, (new(0, 1.4f, -0.98f), 0.06f), (new(0.12f, 1.56f, -1.14f), 0.055f),
                    (new(0, 1.66f, -1.2f), 0.05f), (new(-0.1f, 1.56f, -1.24f), 0.04f));

                figure.Colour(0xF0B440, 0xFFE07A).Blob(new(0, 1.24f, 1.04f), new(0.33f, 0.26f, 0.18f), 0.8f, 12);
                foreach (var side in Doll.Sides)
                {
                    figure.Colour(0x8A5A1C).Blob(new(side * 0.12f, 1.25f, 1.22f), new(0.05f, 0.09f, 0.03f), 1, 7);
                    figure.Colour(0xF0B440).Push(new(side * 0.52f, 2.02f, 0.36f), roll: side * -24, pitch: 16)
                        .Lathe(8, (0.24f, -0.16f), (0.16f, 0.12f), (0, 0.4f)).Pop();
                }
                figure.Face(new(0, 1.62f, 0.42f), 0x8A5A1C, 18, 0.34f, 0.44f, 1.3f, 0xF08C5C);
            }, () => Heavy(build));
        }
    }

    /// <summary>Portal guardian: the porter, a stone idol with the gate's light behind its eyes.</summary>
    static Model Doorman
    {
        get
        {
            var build = new Build { Leg = 0.5f, Stance = 0.34f, Neck = 1.9f, Shoulder = 1.62f, Width = 0.82f, Arm = 0.44f };
            return new("portalGuardian", 3.0f, figure =>
            {
                figure.Bones(build);
                foreach (var side in Doll.Sides)
                {
                    figure.On(side > 0 ? "LegR" : "LegL").Colour(0x6F7F94, 0x92A4B8).Box(new(side * 0.34f, 0.26f, 0.04f), new(0.46f, 0.52f, 0.56f), 0.06f);
                    figure.On(side > 0 ? "ArmR" : "ArmL").Box(build.ShoulderAt(side) + new Vector3(side * 0.1f, -0.2f, 0), new(0.42f, 0.6f, 0.46f), 0.06f);
                    figure.On(side > 0 ? "HandR" : "HandL").Box(build.HandAt(side) + new Vector3(0, 0.06f, 0), new(0.5f, 0.62f, 0.54f), 0.07f);
                    figure.Colour(0x58E0F0).Box(build.HandAt(side) + new Vector3(0, 0.1f, 0), new(0.52f, 0.1f, 0.56f), 0);
                }
                figure.On("Body").Colour(0x66768C, 0x9CAEC2).Box(new(0, 1.2f, 0), new(1.3f, 1.4f, 0.96f), 0.09f, 1.16f);
                figure.Colour(0x5A8A54, 0x86B86A).Box(new(0, 1.94f, 0), new(1.56f, 0.12f, 1.14f), 0.04f); // moss
                figure.Colour(0x58E0F0).Push(new(0, 1.3f, 0.52f), pitch: 90).Ring(default, 0.3f, 0.06f, 14).Ball(default, 0.12f, 8).Pop();

                figure.On("Head").Colour(0x74869C, 0xA6B8CC).Box(new(0, 2.34f, 0.08f), new(1.0f, 0.84f, 0.86f), 0.08f, 0.9f);
                figure.Colour(0x52627A).Box(new(0, 2.54f, 0.5f), new(0.9f, 0.14f, 0.16f), 0.03f).Box(new(0, 2.2f, 0.53f), new(0.2f, 0.42f, 0.16f), 0.04f);
                foreach (var side in Doll.Sides)
                    figure.Colour(0x58E0F0).Box(new(side * 0.25f, 2.38f, 0.5f), new(0.24f, 0.16f, 0.08f), 0.02f);
                figure.Colour(0x5A8A54, 0x86B86A).Blob(new(0.1f, 2.8f, 0.02f), new(0.44f, 0.14f, 0.4f), 0.8f, 10);
                figure.Colour(0xF5C93C).Ball(new(0.3f, 2.94f, 0.16f), 0.08f, 6);
            }, () => Heavy(build));
        }
    }

    /// <summary>Power-up guardian: a wind-up robot that holds back one more gift.</summary>
    static Model Robot
    {
        get
        {
            var build = new Build { Leg = 0.5f, Stance = 0.26f, Neck = 1.62f, Shoulder = 1.4f, Width = 0.64f, Arm = 0.34f };
            return new("powerupGuardian", 2.9f, figure =>
            {
                figure.Bones(build).Joint("Key", new(0, 1.16f, -0.56f), "Body").Legs(build, 0x8C98B0, 0xE8584A, 0.15f)
                    .Arms(build, 0x8C98B0, 0xB4C0D4, 0xE8584A, 0.13f);
                figure.On("Body").Colour(0x2C9C9C, 0x4CCCC4).Box(new(0, 1.08f, 0), new(1.1f, 1.1f, 0.8f), 0.1f);
                figure.Colour(0xE8E0CC).Box(new(0, 1.12f, 0.4f), new(0.72f, 0.56f, 0.08f), 0.03f);
                figure.Colour(0xF5C93C)
                    .Slab(new(0, 1.12f, 0.46f), 0.06f, new(-0.08f, 0.22f), new(0.12f, 0.22f), new(0.04f, 0.05f),
                        new(0.15f, 0.05f), new(-0.06f, -0.24f), new(0, -0.03f),
                    new(-0.13f, -0.03f));
                figure.On("Key").Colour(Doll.Gold).Limb(new(0, 1.16f, -0.38f), new(0, 1.16f, -0.64f), 0.06f, 0.06f, 6);
                foreach (var side in Doll.Sides)
                    figure.Push(new(side * 0.2f, 1.16f, -0.7f), pitch: 90).Ring(default, 0.15f, 0.055f, 10).Pop();

                figure.On("Head").Colour(0x2C9C9C, 0x5AD8D0).Box(new(0, 2.06f, 0.02f), new(0.96f, 0.78f, 0.74f), 0.12f);
                foreach (var side in Doll.Sides)
                {
                    figure.Colour(0xF8F4E4).Push(new(side * 0.22f, 2.12f, 0.4f), pitch: 90).Lathe(12, (0.18f, -0.04f), (0.18f, 0.05f), (0, 0.06f)).Pop();
                    figure.Colour(Doll.Ink).Ball(new(side * 0.2f, 2.11f, 0.45f), 0.08f, 8);
                    figure.Colour(0xE8584A).Push(new(side * 0.52f, 2.06f, 0.02f), roll: 90)
                        .Lathe(10, (0, -0.08f), (0.17f, -0.08f), (0.17f, 0.08f), (0, 0.08f)).Pop();
                }
                figure.Colour(0x26303C).Box(new(0, 1.84f, 0.39f), new(0.46f, 0.09f, 0.06f), 0.02f);
                figure.Colour(0x8C98B0).Limb(new(0, 2.42f, 0), new(0, 2.72f, 0), 0.04f, 0.03f, 6).Colour(0xF5C93C).Ball(new(0, 2.8f, 0), 0.13f, 9);
            }, () => Heavy(build, (score, name) => score.Turn("Key", (0, 0, 0, 0), (1 / 3f, 0, 0, 120), (2 / 3f, 0, 0, 240), (1, 0, 0, 360))));
        }
    }

    static Model Pepper
    {
        get
        {
            var build = new Build { Leg = 0.42f, Stance = 0.22f, Neck = 1.0f, Shoulder = 1.1f, Width = 0.52f, Arm = 0.3f };
            return new("pepperGuardian", 2.9f, figure =>
            {
                figure.Bones(build).Legs(build, 0x3E8C4A, 0xC8862C, 0.12f).Arms(build, 0x3E8C4A, 0x3E8C4A, 0xF4E8D0, 0.1f);
                figure.On("Body").Colour(0xC0241E, 0xF04A34)
                    .Rope(16, (new(0.05f, 0.32f, 0.1f), 0.12f), (new(0, 0.5f, 0.04f), 0.34f), (new(0, 0.85f, 0), 0.52f),
                        (new(0, 1.35f, 0), 0.64f), (new(0, 1.8f, 0), 0.62f),
                    (new(0, 2.08f, 0), 0.46f), (new(0, 2.18f, 0), 0.2f));
                figure.Colour(0x3E8C4A, 0x64B45A).Lathe(8, (0.52f, 2.02f), (0.36f, 2.26f), (0.12f, 2.34f))
                    .Rope(7, (new(0, 2.24f, 0), 0.13f), (new(0.02f, 2.5f, -0.04f), 0.1f), (new(0.14f, 2.72f, -0.1f), 0.09f), (new(0.32f, 2.82f, -0.12f), 0.1f));
                figure.Face(new(0, 1.6f, 0.06f), 0x5A1418, 24, 0.24f, 0.57f, 1.4f, 0);
                figure.Colour(0xFFF4E4).Push(new(0, 1.24f, 0.62f), pitch: 6).Box(default, new(0.42f, 0.13f, 0.07f), 0.03f).Pop();
                foreach (var side in Doll.Sides)
                    figure.Colour(0x5A1418).Push(new(side * 0.2f, 1.38f, 0.66f), roll: side * 12).Blob(default, new(0.24f, 0.06f, 0.06f), 1, 9).Pop();
            }, () => Heavy(build));
        }
    }

    /// <summary>Minions guardian: there is always a smaller one inside.</summary>
    static Model Matryoshka
    {
        get
        {
            var build = new Build { Leg = 0.3f, Stance = 0.3f, Neck = 1.3f, Shoulder = 1.12f, Width = 0.74f, Arm = 0.26f };
            return new("minionsGuardian", 2.6f, figure => Nested(figure, build, 1), () => Heavy(build));
        }
    }

    public static void Nested(Sculpt figure, Build build, float size)
    {
        figure.Bones(build);
        foreach (var side in Doll.Sides)
        {
            figure.On(side > 0 ? "LegR" : "LegL").Colour(0x8A3A4C)
                .Blob(new(side * build.Stance, 0.12f * size, 0.06f), new Vector3(0.22f, 0.12f, 0.3f) * size, 0.8f, 9);
            figure.On(side > 0 ? "ArmR" : "ArmL").Colour(0xC83A56).Limb(build.ShoulderAt(side), build.ElbowAt(side), 0.14f * size, 0.13f * size, 8);
            figure.On(side > 0 ? "HandR" : "HandL").Limb(build.ElbowAt(side), build.HandAt(side), 0.12f * size, 0.1f * size, 8)
                .Colour(Doll.Fair).Ball(build.HandAt(side), 0.13f * size, 8);
        }
        figure.On("Body").Push(default, scale: size).Colour(0xC83A56, 0xE85C70)
            .Lathe(18, (0.5f, 0.14f), (0.72f, 0.3f), (0.84f, 0.66f), (0.76f, 1.06f), (0.56f, 1.36f), (0, 1.4f));
        figure.Colour(Doll.Gold).Ring(new(0, 0.7f, 0), 0.83f, 0.045f, 20);
        figure.Colour(0xFBF0DC).Shell(new(0, 0.74f, 0), new(0.84f, 0.7f, 0.84f), 0.95f, 0.03f, 88, Doll.Oval(40, 42), 14);
        figure.Colour(0x3F8FD9);
        for (var i = 0; i < 5 && !(figure.IsCoarse && size < 1); i++)
            figure.Push(new(0, 0.74f, 0.89f), roll: i * 72).Blob(new(0, 0.17f, 0), new(0.09f, 0.13f, 0.04f), 1, 7).Pop();
        figure.Colour(0xF5C93C).Ball(new(0, 0.74f, 0.9f), 0.08f, 7).Pop();

        Vector3 head = new Vector3(0, 1.86f, 0.02f) * size, skull = new Vector3(0.6f, 0.58f, 0.56f) * size;
        figure.On("Head").Colour(0xD8A030, 0xF6C850).Blob(head, skull, 0.95f, 16);
        figure.Colour(Doll.Fair).Shell(head, skull, 0.95f, 0.03f * size, 92, Doll.Oval(48, 48), 16);
        figure.Colour(0x7A4630).Shell(head, skull, 0.95f, 0.05f * size, 54, heading => heading is > 90 and < 270 ? 14 : 30, 14);
        figure.Push(head, scale: size).Face(new(0, -0.02f, 0), 0x7A4630, 6, 0.2f, 0.53f, 1.25f, 0xF07070)
            .Smile(new(0, -0.24f, 0.55f), 0.1f, 0.05f, 0xC83A48).Pop();
    }

    /// <summary>Grove guardian: older than the park, and not fond of picnics.</summary>
    static Model Treant
    {
        get
        {
            var build = new Build { Leg = 0.62f, Stance = 0.34f, Neck = 1.86f, Shoulder = 1.7f, Width = 0.62f, Arm = 0.5f };
            return new("npc_grove", 3.7f, figure =>
            {
                figure.Bones(build).Arms(build, 0x8A5E3E, 0x7A5034, 0x5FA84C, 0.16f);
                foreach (var side in Doll.Sides)
                    figure.On(side > 0 ? "LegR" : "LegL").Colour(0x6A4630, 0x8A5E3E)
                        .Limb(new(side * 0.3f, 0.66f, 0), new(side * 0.36f, 0.16f, 0.02f), 0.24f, 0.24f)
                        .Blob(new(side * 0.38f, 0.1f, 0.14f), new(0.28f, 0.12f, 0.34f), 0.9f, 9);
                figure.On("Body").Colour(0x6E4A32, 0x9A6C48).Lathe(12, (0.4f, 0.5f), (0.62f, 0.7f), (0.54f, 1.3f), (0.6f, 1.9f), (0.7f, 2.3f), (0, 2.4f));
                figure.Face(new(0, 1.62f, 0.02f), 0x4A3020, 18, 0.22f, 0.54f, 1.35f, 0);
                figure.Colour(0x5A3C28).Blob(new(0, 1.44f, 0.6f), new(0.11f, 0.16f, 0.12f), 0.9f, 8)
                    .Blob(new(0, 1.14f, 0.54f), new(0.22f, 0.07f, 0.06f), 0.9f, 9);
                figure.On("Head").Colour(0x3E8E46, 0x7CC45A);
                foreach (var (x, y, z, r) in ((float, float, float, float)[])[(0, 2.95f, 0, 0.78f), (0.66f, 2.62f, 0.1f, 0.5f), (-0.66f, 2.66f, 0, 0.52f),
                    (0.1f, 2.6f, -0.6f, 0.52f), (-0.1f, 2.72f, 0.5f, 0.42f)])
                    figure.Ball(new(x, y, z), r, 12);
                foreach (var (x, y, z) in ((float, float, float)[])[(0.4f, 3.3f, 0.5f), (-0.56f, 2.96f, 0.42f), (0.86f, 2.8f, 0.4f), (-0.2f, 3.6f, -0.1f)])
                    figure.Colour(0xE8484A).Ball(new(x, y, z), 0.12f, 7);
            }, () => Heavy(build));
        }
    }

    /// <summary>Flag protector: if your name is not on the list, you are not coming in.</summary>
    static Model Bulldog
    {
        get
        {
            var build = new Build { Leg = 0.46f, Stance = 0.3f, Neck = 1.66f, Shoulder = 1.5f, Width = 0.78f, Arm = 0.4f };
            var head = new Vector3(0, 2.1f, 0.14f);
            return new("flagProtector", 2.8f, figure =>
            {
                figure.Bones(build).Legs(build, 0x4A5270, 0x3A3648, 0.2f).Arms(build, 0xC89468, 0xC89468, 0xE8C49C, 0.21f);
                figure.On("Body").Colour(0x42496A, 0x5E6892).Blob(new(0, 1.16f, 0), new(0.8f, 0.66f, 0.58f), 0.78f, 16);
                figure.Colour(0xF5C93C).Box(new(0, 1.3f, 0.56f), new(0.62f, 0.16f, 0.05f), 0.02f);
                figure.Colour(0xD23C42).Ring(new(0, 1.74f, 0.04f), 0.44f, 0.1f, 16, 0.12f);
                for (var i = 0; i < 8; i++)
                    figure.Colour(0xD0D6E2).Push(new(0, 1.74f, 0.04f), yaw: i * 45).Push(new(0, 0, 0.5f), pitch: 90)
                        .Lathe(5, (0.07f, 0), (0, 0.18f)).Pop().Pop();

                figure.On("Head").Colour(0xC08A5E, 0xDBAA7C).Blob(head, new(0.58f, 0.5f, 0.5f), 0.85f, 16);
                foreach (var side in Doll.Sides)
                {
                    figure.Colour(0xF0D2AC).Blob(head + new Vector3(side * 0.2f, -0.2f, 0.42f), new(0.26f, 0.24f, 0.22f), 0.95f, 11);
                    figure.Colour(0xFFF8EA).Push(head + new Vector3(side * 0.24f, -0.3f, 0.6f)).Lathe(5, (0.06f, -0.04f), (0, 0.16f)).Pop();
                    figure.Colour(0x9A6A48).Push(head + new Vector3(side * 0.5f, 0.4f, -0.04f), roll: side * -50)
                        .Blob(default, new(0.14f, 0.26f, 0.08f), 0.9f, 8).Pop();
                    figure.Colour(0x2F2A3C).Blob(head + new Vector3(side * 0.22f, 0.1f, 0.47f), new(0.19f, 0.12f, 0.07f), 0.7f, 10);
                }
                figure.Colour(0x2F2A3C).Box(head + new Vector3(0, 0.15f, 0.5f), new(0.9f, 0.05f, 0.05f), 0.01f)
                    .Blob(head + new Vector3(0, -0.04f, 0.62f), new(0.13f, 0.09f, 0.08f), 0.9f, 8);
            }, () => Heavy(build));
        }
    }

    /// <summary>The bomber: digs, delivers, and leaves in a hurry.</summary>
    static Model Mole
    {
        get
        {
            var build = new Build { Leg = 0.28f, Stance = 0.22f, Neck = 0.95f, Shoulder = 0.9f, Width = 0.5f, Arm = 0.22f };
            var head = new Vector3(0, 1.36f, 0.12f);
            return new("detonator", 2.1f, figure =>
            {
                figure.Bones(build).Legs(build, 0x5E5266, 0xF0B4A8, 0.15f).Arms(build, 0x6C5F78, 0x6C5F78, 0xF0B4A8, 0.12f);
                figure.On("Body").Colour(0x5C5068, 0x7E7090).Blob(new(0, 0.72f, 0), new(0.52f, 0.56f, 0.46f), 0.95f, 14);
                figure.Colour(0xE87A2C).Shell(new(0, 0.72f, 0), new(0.52f, 0.56f, 0.46f), 0.95f, 0.03f, 0, heading => heading is < 22 or > 338 ? 24 : 94, 20);
                figure.Colour(0xFFE88A).Ring(new(0, 0.66f, 0), 0.53f, 0.03f, 16, 0.05f);

                figure.On("Head").Colour(0x62566E, 0x867898).Blob(head, new(0.48f, 0.42f, 0.44f), 0.95f, 14);
                figure.Colour(0xF0B4A8).Blob(head + new Vector3(0, -0.1f, 0.42f), new(0.2f, 0.15f, 0.24f), 1, 10)
                    .Colour(0xE8607A).Ball(head + new Vector3(0, -0.06f, 0.66f), 0.09f, 8);
                figure.Colour(0xFFF8EA).Box(head + new Vector3(0, -0.26f, 0.5f), new(0.14f, 0.12f, 0.05f), 0.01f);
                figure.Face(head, 0, 0, 0.19f, 0.4f, 0.8f, 0);
                foreach (var side in Doll.Sides)
                    figure.Colour(Doll.Steel).Push(head + new Vector3(side * 0.19f, 0.02f, 0.43f), pitch: 90).Ring(default, 0.12f, 0.025f, 11).Pop();
                figure.Colour(0xE0A81E, 0xFFD648).Lathe(15, (0.54f, 1.56f), (0.56f, 1.6f), (0.46f, 1.64f), (0.42f, 1.84f), (0.2f, 1.99f), (0, 2.02f));
                figure.Colour(0xFFF6C8).Push(new(0, 1.76f, 0.46f), pitch: 80).Lathe(10, (0.13f, -0.04f), (0.15f, 0.08f), (0, 0.1f)).Pop();
            }, () => new Moves(build)
            {
                Step = 46, Waddle = 10, Bounce = 0.08f, Lean = 12,
                // Both hands hold up what he carries.
                Stance = new() { ["ArmR"] = new(-168, 0, 16), ["HandR"] = new(-12, 0, 0), ["ArmL"] = new(-168, 0, -16), ["HandL"] = new(-12, 0, 0) },
            }.Common());
        }
    }

    static Clip[] Heavy(Build build, Action<Score, string>? extra = null) => new Moves(build)
    {
        Step = 32, Waddle = 9, Lean = 5, Bounce = 0.07f, Breath = 3, Extra = extra,
        Stance = new() { ["ArmR"] = new(-16, 0, 10), ["HandR"] = new(-36, 0, 0), ["ArmL"] = new(-16, 0, -10), ["HandL"] = new(-36, 0, 0) },
    }.Common();
}
