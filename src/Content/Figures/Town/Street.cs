using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What stands about in the streets, the market, the park and the cemetery.</summary>
static class Street
{
    const uint Stone = 0xC9BCA4, Light = 0xE8DCC6, Iron = 0x4E546C;

    public static Model[] Models =>
    [
        new("lamp", 3.9f, figure => Lamp(figure, 0xFFEFB0)), new("bench", 1.1f, Bench), new("fence", 1.1f, Fence),
        new("railing", 1.3f, Railing), new("hydrant", 0.9f, Hydrant),
        new("postbox", 1.4f, Postbox), new("bin", 1.1f, Bin), new("sign", 2.4f, Sign), new("barrel", 1.2f, Barrel), new("crate", 1.0f, Crate),
        new("car1", 1.8f, figure => Car(figure, 0xE8584A)),
        new("car2", 1.8f, figure => Car(figure, 0xF5C93C)),
        new("car3", 1.8f, figure => Car(figure, 0x4CB4A0)),
        new("truck", 2.6f, Truck),
        new("stall1", 3.1f, figure => Stall(figure, 0xE8584A, 0xE87A2C)),
        new("stall2", 3.1f, figure => Stall(figure, 0x4FA85A, 0xD8483C)),
        new("stall3", 3.1f, figure => Stall(figure, 0x4C8AD0, 0xF5C93C)),
        new("slide", 2.7f, Slide), new("swing", 2.9f, Swing), new("picnic", 0.9f, Picnic), new("bandstand", 4.8f, Bandstand), new("statue", 4.4f, Statue),
        new("grave1", 1.4f, figure => Grave(figure, 0)),
        new("grave2", 1.7f, figure => Grave(figure, 1)),
        new("grave3", 1.2f, figure => Grave(figure, 2)),
        new("candle", 0.6f, figure => figure.Colour(0xE8D8B8, 0xFFF6E0).Lathe(8, (0.11f, 0), (0.1f, 0.32f), (0, 0.34f))
            .Colour(0xFF9A2C, 0xFFF0A0).Lathe(6, (0, 0.36f), (0.065f, 0.44f), (0, 0.62f))),
        new("crypt", 4.4f, Crypt), new("washing_line", 2.2f, WashingLine),
        new("washing1", 0.8f, figure => Washing(figure, 0xE8584A, 0.52f, 0.7f)), new("washing2", 0.8f, figure => Washing(figure, 0xFFF8EC, 0.85f, 0.8f)),
        new("washing3", 0.8f, figure => Washing(figure, 0x4C8AD0, 0.36f, 0.9f)), new("washing4", 0.8f, figure => Washing(figure, 0xF5C93C, 0.3f, 0.4f)),
        new("gate", 4.2f, Gate),
        new("bridge", 1.9f, Bridge),
        new("wall", 2.2f, figure => Wall(figure, 4)),
        new("wall_post", 3.0f, WallPost),
        new("paving", 0.1f, Paving),
        new("kerb", 0.2f, figure => figure.Colour(0xCABFCB).Box(new(0, 0.1f, 0), new(4, 0.2f, 0.4f), 0.03f)),
        new("crossing", 0.05f, figure => { for (var i = 0; i < 5; i++) figure.Colour(0xF4EEDF).Box(new(-1.6f + i * 0.8f, 0.02f, 0),
            new(0.45f, 0.04f, 2.6f), 0); }),
    ];

    public static void Lamp(Sculpt figure, uint light)
    {
        figure.Colour(Iron).Lathe(8, (0.3f, 0), (0.3f, 0.16f), (0.14f, 0.4f), (0.07f, 0.6f), (0.06f, 3.1f), (0.18f, 3.2f));
        figure.Colour(light).Lathe(8, (0.16f, 3.2f), (0.27f, 3.6f), (0, 3.62f)).Colour(Iron).Lathe(8, (0.38f, 3.56f), (0.12f, 3.82f), (0, 3.95f));
    }

    static void WashingLine(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
            figure.Colour(0xB4764A).Box(new(side * 2, 1.05f, 0), new(0.1f, 2.1f, 0.1f), 0.02f).Box(new(side * 2, 2, 0), new(0.08f, 0.08f, 0.6f), 0);
        figure.Colour(Light).Box(new(0, 2, 0), new(4, 0.03f, 0.03f), 0);
    }

    /// <summary>Washing hangs down from where it is pegged.</summary>
    static void Washing(Sculpt figure, uint colour, float wide, float tall) =>
        figure.Colour(colour).Slab(new(0, 0, 0), 0.05f, new(-wide / 2, -tall), new(wide / 2, -tall), new(wide / 2, 0), new(-wide / 2, 0));

    static void Bench(Sculpt figure)
    {
        figure.Colour(0xB4764A, 0xCB8F60);
        foreach (var z in (float[])[-0.16f, 0.08f, 0.32f])
            figure.Box(new(0, 0.52f, z), new(2, 0.08f, 0.2f), 0.02f);
        foreach (var y in (float[])[0.78f, 1.0f])
            figure.Box(new(0, y, -0.34f), new(2, 0.17f, 0.07f), 0.02f);
        foreach (var side in Doll.Sides)
            figure.Colour(Iron).Box(new(side * 0.8f, 0.26f, 0.06f), new(0.1f, 0.52f, 0.6f), 0.02f)
                .Box(new(side * 0.8f, 0.8f, -0.4f), new(0.1f, 0.6f, 0.06f), 0);
    }

    static void Fence(Sculpt figure)
    {
        figure.Colour(0xF4EBDC);
        foreach (var y in (float[])[0.35f, 0.75f])
            figure.Box(new(0, y, -0.05f), new(4, 0.12f, 0.06f), 0);
        for (var i = 0; i < 8; i++)
            figure.Slab(new(-1.75f + i * 0.5f, 0, 0.02f), 0.08f, new(-0.13f, 0), new(0.13f, 0), new(0.13f, 0.9f), new(0, 1.08f), new(-0.13f, 0.9f));
    }

    static void Railing(Sculpt figure)
    {
        figure.Colour(Iron).Box(new(0, 0.25f, 0), new(4, 0.07f, 0.07f), 0).Box(new(0, 1.0f, 0), new(4, 0.07f, 0.07f), 0);
        for (var i = 0; i < 9; i++)
            figure.Push(new(-2 + i * 0.5f, 0, 0)).Lathe(5, (i % 4 == 0 ? 0.07f : 0.035f, 0),
                (i % 4 == 0 ? 0.07f : 0.035f, 1.1f), (0.07f, 1.12f), (0, 1.32f)).Pop();
    }

    static void Hydrant(Sculpt figure)
    {
        figure.Colour(0xC83A34, 0xF05A4C).Lathe(10, (0.28f, 0), (0.28f, 0.1f), (0.2f, 0.12f), (0.2f, 0.6f), (0.26f, 0.62f), (0.2f, 0.8f), (0, 0.9f));
        figure.Colour(Doll.Gold).Push(new(0, 0.45f, 0), roll: 90).Lathe(8, (0, -0.32f), (0.1f, -0.32f), (0.1f, 0.32f), (0, 0.32f)).Pop();
    }

    static void Postbox(Sculpt figure)
    {
        figure.Colour(0xC83A34, 0xF05A4C).Lathe(12, (0.36f, 0), (0.36f, 0.12f), (0.3f, 0.14f), (0.3f, 1.15f), (0.38f, 1.18f), (0.3f, 1.34f), (0, 1.42f));
        figure.Colour(0x4A2A30).Box(new(0, 1.0f, 0.28f), new(0.34f, 0.06f, 0.08f), 0).Colour(0xF4EBDC).Box(new(0, 0.74f, 0.29f), new(0.26f, 0.2f, 0.06f), 0);
    }

    static void Bin(Sculpt figure)
    {
        figure.Colour(0x5C7A6C, 0x7FA08E).Lathe(10, (0.32f, 0), (0.4f, 0.85f)).Colour(0x8C96AC)
            .Lathe(10, (0.45f, 0.83f), (0.44f, 0.92f), (0.12f, 1.02f), (0.08f, 1.1f), (0, 1.1f));
    }

    static void Sign(Sculpt figure)
    {
        figure.Colour(Doll.Wood).Limb(default, new(0, 2.3f, 0), 0.08f, 0.07f, 6);
        figure.Colour(0xE8C88C).Push(new(0, 1.95f, 0.08f), yaw: 8)
            .Slab(default, 0.08f, new(-0.6f, -0.18f), new(0.7f, -0.18f), new(0.98f, 0), new(0.7f, 0.18f), new(-0.6f, 0.18f)).Pop();
        figure.Colour(0xCFA468).Push(new(0, 1.48f, 0.08f), yaw: -14)
            .Slab(default, 0.08f, new(0.6f, -0.18f), new(-0.7f, -0.18f), new(-0.98f, 0), new(-0.7f, 0.18f), new(0.6f, 0.18f)).Pop();
    }

    static void Barrel(Sculpt figure)
    {
        figure.Colour(0x9A6240, 0xC08A58).Lathe(12, (0.4f, 0), (0.52f, 0.55f), (0.42f, 1.1f)).Colour(0x7A4A30).Lathe(12, (0.42f, 1.1f), (0, 1.06f));
        foreach (var y in (float[])[0.25f, 0.85f])
            figure.Colour(Doll.Steel).Ring(new(0, y, 0), 0.47f, 0.03f, 12, 0.06f);
    }

    static void Crate(Sculpt figure)
    {
        figure.Colour(0xB8844E, 0xD8A468).Box(new(0, 0.48f, 0), new(0.9f, 0.9f, 0.9f), 0);
        figure.Colour(0x8E5E36);
        foreach (var turn in (int[])[0, 90, 180, 270])
            figure.Push(default, yaw: turn).Box(new(0, 0.08f, 0.46f), new(1, 0.16f, 0.08f), 0).Box(new(0, 0.9f, 0.46f), new(1, 0.16f, 0.08f), 0)
                .Box(new(0.46f, 0.49f, 0.46f), new(0.1f, 0.7f, 0.1f), 0).Pop();
    }

    static void Wheels(Sculpt figure, float wide, params float[] places)
    {
        foreach (var z in places)
            foreach (var side in Doll.Sides)
                figure.Push(new(side * wide, 0.34f, z), roll: 90).Colour(0x46425A).Lathe(11, (0, -0.15f), (0.34f, -0.15f), (0.34f, 0.15f), (0, 0.15f))
                    .Colour(0xD0D6E2).Lathe(8, (0, -0.17f), (0.16f, -0.17f), (0.16f, 0.17f), (0, 0.17f)).Pop();
    }

    static void Car(Sculpt figure, uint paint)
    {
        figure.Colour(paint).Box(new(0, 0.72f, 0), new(1.7f, 0.66f, 3.5f), 0.16f).Box(new(0, 1.35f, -0.2f), new(1.5f, 0.74f, 1.9f), 0.12f, 0.78f);
        figure.Colour(0x9AD4EC);
        foreach (var turn in (int[])[0, 180])
            figure.Push(new(0, 1.34f, -0.2f), yaw: turn).Push(new(0, 0, 0.87f), pitch: -16).Panel(default, 1.14f, 0.5f).Pop().Pop();
        foreach (var side in Doll.Sides)
            foreach (var z in (float[])[-0.62f, 0.24f])
                figure.Push(new(side * 0.7f, 1.34f, z), yaw: side * 90).Push(default, pitch: -13).Panel(default, 0.68f, 0.46f).Pop().Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(0xFFF2B8).Push(new(side * 0.55f, 0.78f, 1.74f), pitch: 90).Lathe(9, (0.17f, 0), (0.17f, 0.06f), (0, 0.08f)).Pop()
                .Colour(0xC83A34).Box(new(side * 0.58f, 0.8f, -1.76f), new(0.26f, 0.16f, 0.06f), 0);
        figure.Colour(0xD0D6E2).Box(new(0, 0.46f, 1.74f), new(1.76f, 0.16f, 0.18f), 0.04f).Box(new(0, 0.46f, -1.74f), new(1.76f, 0.16f, 0.18f), 0.04f);
        Wheels(figure, 0.8f, 1.08f, -1.1f);
    }

    static void Truck(Sculpt figure)
    {
        figure.Colour(0xF6EEDF).Box(new(0, 1.55f, -0.6f), new(2.0f, 1.9f, 2.9f), 0.1f)
            .Colour(0xF48FB8).Box(new(0, 0.7f, 0.2f), new(1.9f, 0.5f, 4.4f), 0.1f).Box(new(0, 1.3f, 1.6f), new(1.8f, 1.1f, 1.4f), 0.14f, 0.86f);
        figure.Colour(0x9AD4EC).Push(new(0, 1.42f, 2.23f), pitch: -10).Panel(default, 1.3f, 0.6f).Pop();
        figure.Push(new(1.01f, 1.6f, -0.6f), yaw: 90).Colour(0x6A4A5C).Panel(new(0, 0, 0.02f), 1.6f, 0.8f).Colour(0xF48FB8)
            .Push(new(0, 0.56f, 0.3f), pitch: 20).Box(default, new(1.8f, 0.08f, 0.7f), 0).Pop().Pop();
        figure.Colour(0xE0A45C).Lathe(9, (0, 2.5f), (0.34f, 3.2f)).Colour(0xFFB4CC, 0xFFE4EC).Ball(new(0, 3.3f, 0), 0.42f, 10); // the cone tells what it sells
        Wheels(figure, 0.9f, 1.5f, -1.2f);
    }

    static void Stall(Sculpt figure, uint stripes, uint goods)
    {
        figure.Colour(0x9A6240, 0xC08A58).Box(new(0, 0.5f, 0.35f), new(2.9f, 1.0f, 0.9f), 0.05f);
        foreach (var x in Doll.Sides)
            foreach (var z in (float[])[0.75f, -0.85f])
                figure.Box(new(x * 1.42f, z > 0 ? 1.25f : 1.4f, z), new(0.11f, z > 0 ? 2.5f : 2.8f, 0.11f), 0);
        for (var i = 0; i < 6; i++)
            figure.Colour(i % 2 == 0 ? stripes : 0xF6EEDF).Push(new(-1.42f + i * 0.57f, 2.76f, 0), pitch: 12).Box(default, new(0.57f, 0.09f, 2.3f), 0).Pop();
        for (var i = 0; i < 10; i++)
            figure.Colour(i % 3 == 0 ? 0x6CBF5A : goods).Ball(new(-1.15f + i % 5 * 0.57f, 1.12f, 0.15f + i / 5 * 0.36f), 0.2f, 7);
    }

    static void Slide(Sculpt figure)
    {
        figure.Colour(0xF5C93C).Push(new(0, 0.98f, 0.75f), pitch: 36).Box(default, new(0.9f, 0.09f, 3.0f), 0.02f)
            .Colour(0xE8584A).Box(new(0.46f, 0.12f, 0), new(0.1f, 0.3f, 3.0f), 0.02f).Box(new(-0.46f, 0.12f, 0), new(0.1f, 0.3f, 3.0f), 0.02f).Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(0x58B4E8).Limb(new(side * 0.45f, 0, -1.3f), new(side * 0.45f, 2.6f, -0.6f), 0.06f, 0.06f, 6);
        for (var i = 1; i < 6; i++)
            figure.Box(new(0, i * 0.34f, -1.3f + i * 0.092f), new(0.9f, 0.08f, 0.12f), 0);
    }

    static void Swing(Sculpt figure)
    {
        figure.Colour(0xE8584A);
        foreach (var x in Doll.Sides)
            foreach (var z in Doll.Sides)
                figure.Limb(new(x * 1.6f, 0, z * 0.9f), new(x * 1.4f, 2.8f, 0), 0.08f, 0.08f, 6);
        figure.Limb(new(-1.5f, 2.8f, 0), new(1.5f, 2.8f, 0), 0.08f, 0.08f, 7);
        foreach (var x in (float[])[-0.62f, 0.62f])
        {
            foreach (var side in Doll.Sides)
                figure.Colour(Iron).Limb(new(x + side * 0.28f, 2.75f, 0), new(x + side * 0.28f, 0.66f, 0.12f), 0.02f, 0.02f, 4);
            figure.Colour(0xF5C93C).Box(new(x, 0.64f, 0.12f), new(0.7f, 0.08f, 0.34f), 0.02f);
        }
    }

    static void Picnic(Sculpt figure)
    {
        figure.Colour(0xF4EEDF).Box(new(0, 0.02f, 0), new(2.6f, 0.04f, 2.2f), 0).Colour(0xE8584A);
        for (var i = 0; i < 6; i++)
            figure.Square(new(-1.08f + i % 3 * 1.08f, 0.045f, -0.55f + i / 3 * 1.1f), 0.5f);
        figure.Colour(0xB8844E, 0xD8A468).Box(new(0.5f, 0.24f, 0.3f), new(0.8f, 0.42f, 0.56f), 0.05f);
        figure.Colour(0xE84A50).Ball(new(-0.5f, 0.16f, 0.4f), 0.15f, 7).Ball(new(-0.2f, 0.15f, 0.62f), 0.14f, 7)
            .Colour(0xF5C93C).Lathe(8, (0.4f, 0.05f), (0, 0.07f));
    }

    static Sculpt Square(this Sculpt figure, Vector3 at, float size) => figure.Push(at, pitch: -90).Panel(default, size, size).Pop();

    static void Bandstand(Sculpt figure)
    {
        figure.Colour(Stone, Light).Lathe(8, (2.6f, 0), (2.6f, 0.5f), (0, 0.5f));
        for (var i = 0; i < 8; i++)
            figure.Push(default, yaw: 22.5f + i * 45).Colour(0xF6EEDF).Limb(new(0, 0.5f, 2.25f), new(0, 3.1f, 2.25f), 0.09f, 0.09f, 6).Pop();
        figure.Colour(0x3F8E9A, 0x5CBAC4).Lathe(8, (2.4f, 3.05f), (2.9f, 3.1f), (1.3f, 3.9f), (0.3f, 4.4f), (0, 4.5f))
            .Colour(Doll.Gold).Ball(new(0, 4.6f, 0), 0.17f, 7);
    }

    static void Statue(Sculpt figure)
    {
        figure.Colour(Stone, Light).Box(new(0, 0.25f, 0), new(2.2f, 0.5f, 2.2f), 0.06f).Box(new(0, 1.1f, 0), new(1.5f, 1.3f, 1.5f), 0.06f, 0.9f);
        figure.Colour(Doll.Gold).Box(new(0, 1.1f, 0.74f), new(0.8f, 0.42f, 0.06f), 0.02f);

        // The founder, in bronze, with the first sausage.
        figure.Colour(0x5C8A78, 0x7FB09C).Limb(new(-0.2f, 1.75f, 0), new(-0.17f, 2.3f, 0), 0.17f, 0.17f, 8)
            .Limb(new(0.2f, 1.75f, 0), new(0.17f, 2.3f, 0), 0.17f, 0.17f, 8)
            .Blob(new(0, 2.7f, 0), new(0.44f, 0.54f, 0.36f), 0.85f, 11).Ball(new(0, 3.5f, 0), 0.4f, 11);
        figure.Lathe(11, (0.6f, 3.64f), (0.6f, 3.7f), (0.36f, 3.72f), (0.34f, 4.1f), (0, 4.12f))
            .Limb(new(0.38f, 3.0f, 0), new(0.85f, 3.7f, 0.1f), 0.13f, 0.11f, 7)
            .Limb(new(-0.38f, 3.0f, 0), new(-0.6f, 2.5f, 0.1f), 0.13f, 0.11f, 7);
        figure.Rope(7, (new(0.6f, 3.9f, 0.1f), 0.1f), (new(0.86f, 3.82f, 0.1f), 0.12f), (new(1.14f, 3.95f, 0.1f), 0.1f));
    }

    public static void Grave(Sculpt figure, int kind)
    {
        figure.Colour(0x7A6A5C, 0x8E8070).Blob(new(0, 0, 0.8f), new(0.6f, 0.2f, 0.9f), 0.9f, 9).Colour(0x8E8C98, 0xBCBAC4);
        switch (kind)
        {
            case 0:
                figure.Push(default, roll: 4)
                    .Slab(default, 0.26f, new(-0.45f, 0), new(0.45f, 0), new(0.45f, 0.95f), new(0.3f, 1.24f),
                        new(0, 1.36f), new(-0.3f, 1.24f), new(-0.45f, 0.95f))
                    .Colour(0x7C7A88).Box(new(0, 0.85f, 0.13f), new(0.5f, 0.08f, 0.04f), 0).Box(new(0, 0.66f, 0.13f), new(0.36f, 0.08f, 0.04f), 0).Pop();
                break;
            case 1:
                figure.Push(default, roll: -5).Box(new(0, 0.15f, 0), new(0.9f, 0.3f, 0.5f), 0.04f).Box(new(0, 0.95f, 0), new(0.26f, 1.5f, 0.24f), 0.03f)
                    .Box(new(0, 1.2f, 0), new(0.86f, 0.26f, 0.24f), 0.03f).Pop();
                break;
            default:
                figure.Push(default, pitch: -8).Box(new(0, 0.5f, 0), new(1.1f, 1.0f, 0.3f), 0.08f).Colour(0x5A9A5C)
                    .Blob(new(0.4f, 0.95f, 0), new(0.28f, 0.1f, 0.22f), 1, 7).Pop()
                    .Colour(0xF06A8A).Ball(new(0, 0.26f, 0.7f), 0.13f, 6).Ball(new(0.2f, 0.24f, 0.8f), 0.11f, 6);
                break;
        }
    }

    static void Crypt(Sculpt figure)
    {
        figure.Colour(0x8E8C98, 0xB4B2BE).Box(new(0, 0.2f, 0), new(4.2f, 0.4f, 4.6f), 0.05f).Box(new(0, 1.8f, -0.2f), new(3.3f, 2.9f, 3.4f), 0.05f);
        figure.Colour(0x6C6A7C, 0x8A889C).Slab(new(0, 3.2f, 0), 4.2f, new(-2.0f, 0), new(2.0f, 0), new(2.0f, 0.2f), new(0, 1.2f), new(-2.0f, 0.2f));
        foreach (var side in Doll.Sides)
            figure.Colour(0xC4C2CC).Push(new(side * 1.5f, 0, 1.8f)).Lathe(8, (0.28f, 0.4f), (0.2f, 0.6f), (0.18f, 2.9f), (0.3f, 3.2f)).Pop();
        figure.Colour(0x3F3850).Box(new(0, 1.4f, 1.5f), new(1.2f, 2.1f, 0.14f), 0).Colour(0x8FF0B0)
            .Ball(new(0.16f, 1.7f, 1.58f), 0.05f, 5).Ball(new(-0.16f, 1.7f, 1.58f), 0.05f, 5);
    }

    static void Gate(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0x8E8C98, 0xB4B2BE).Box(new(side * 2.2f, 1.4f, 0), new(0.8f, 2.8f, 0.8f), 0.06f)
                .Box(new(side * 2.2f, 2.9f, 0), new(1.0f, 0.24f, 1.0f), 0.05f);
            figure.Colour(0x6C6A7C).Ball(new(side * 2.2f, 3.26f, 0), 0.3f, 9);

            // Both wings stand open.
            figure.Push(new(side * 1.8f, 0, 0), yaw: side * -66).Colour(Iron);
            for (var i = 0; i < 5; i++)
                figure.Push(new(-side * (0.15f + i * 0.34f), 0, 0)).Lathe(5, (0.045f, 0.1f), (0.045f, 2.2f), (0.08f, 2.24f), (0, 2.5f)).Pop();
            figure.Box(new(-side * 0.84f, 0.4f, 0), new(1.6f, 0.08f, 0.08f), 0).Box(new(-side * 0.84f, 1.9f, 0), new(1.6f, 0.08f, 0.08f), 0).Pop();
        }
        figure.Colour(Iron).Rope(6, (new(-1.9f, 3.0f, 0), 0.07f), (new(-1.0f, 3.7f, 0), 0.07f), (new(0, 3.95f, 0), 0.07f),
            (new(1.0f, 3.7f, 0), 0.07f), (new(1.9f, 3.0f, 0), 0.07f));
        figure.Colour(0x8FC8A0).Lathe(8, (0.1f, 3.1f), (0.2f, 3.3f), (0.1f, 3.5f), (0, 3.6f)).Colour(Iron)
            .Limb(new(0, 3.55f, 0), new(0, 3.9f, 0), 0.03f, 0.03f, 4);
    }

    static void Bridge(Sculpt figure)
    {
        // Seven planks over a low arch, long side forward.
        for (var i = -3; i <= 3; i++)
            figure.Colour(i % 2 == 0 ? 0xC08A58u : 0xAE7A4Cu).Push(new(0, 0.75f - i * i * 0.065f, i * 0.86f), pitch: i * 8.5f)
                .Box(default, new(3.4f, 0.16f, 0.84f), 0.02f).Pop();
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0x9A6240)
                .Rope(6, (new(side * 1.6f, 0.9f, -2.9f), 0.08f), (new(side * 1.6f, 1.4f, -1.5f), 0.08f),
                    (new(side * 1.6f, 1.62f, 0), 0.08f), (new(side * 1.6f, 1.4f, 1.5f), 0.08f),
                (new(side * 1.6f, 0.9f, 2.9f), 0.08f));
            foreach (var z in (float[])[-2.7f, -1.35f, 0, 1.35f, 2.7f])
                figure.Box(new(side * 1.6f, 1.1f - z * z * 0.075f, z), new(0.16f, 1.1f, 0.16f), 0);
        }
    }

    static void Wall(Sculpt figure, float wide)
    {
        figure.Colour(0xA39680, Stone).Box(new(0, 0.9f, 0), new(wide, 1.8f, 0.8f), 0.03f).Colour(Light).Box(new(0, 1.85f, 0), new(wide, 0.16f, 1.0f), 0.03f);
        for (var i = 0; i < 4; i++)
            figure.Colour(Stone, Light).Box(new(-wide / 2 + (i + 0.5f) * wide / 4, 2.1f, 0), new(wide / 7, 0.4f, 0.8f), 0.04f);
        foreach (var (x, y) in ((float, float)[])[(-1.3f, 0.6f), (0.2f, 1.2f), (1.1f, 0.5f)])
            figure.Colour(0xB4A890).Box(new(x, y, 0), new(0.6f, 0.28f, 0.86f), 0.02f);
    }

    static void WallPost(Sculpt figure) =>
        figure.Colour(0xA39680, Light).Lathe(10, (0.85f, 0), (0.75f, 0.4f), (0.7f, 2.0f), (0.88f, 2.2f), (0.88f, 2.5f), (0, 2.5f))
        .Colour(Paint.Team).Lathe(10, (0.98f, 2.46f), (0, 3.4f));

    static void Paving(Sculpt figure)
    {
        // Four courses of slabs, none quite like its neighbour.
        uint[] tones = [0xDDD2BE, 0xD4C8B2, 0xE4DAC8, 0xCFC3AC];
        figure.Colour(0xB4A78F).Push(new(0, 0.02f, 0), pitch: -90).Panel(default, 4, 4).Pop();
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 3; i++)
                figure.Colour(tones[(row * 3 + i * 5) % 4]).Push(new(-1.33f + i * 1.33f, 0.05f, -1.5f + row), pitch: -90)
                    .Panel(new(0, 0, 0), 1.27f, 0.94f).Pop();
    }
}
