using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The houses of the toy town. Each stands on its own plot, door to the front.</summary>
static class Houses
{
    const uint Frame = 0xF6EEDF, Glass = 0x8CCBE4, Lit = 0xF8D674, Plinth = 0xB8AC98;

    public static Model[] Models =>
    [
        new("house1", 6.4f, figure => Gabled(figure, new(5.0f, 4.4f, 4.4f), 0xF2C98A, 0xE0563C, 2)),
        new("house2", 6.9f, figure => Hipped(figure, new(4.6f, 5.0f, 4.6f), 0xF2B8A8, 0x8A4FA8, 2)),
        new("house3", 4.6f, figure => Gabled(figure, new(5.6f, 2.6f, 4.2f), 0xCFE0B0, 0xC8803C, 1)),
        new("house4", 9.0f, figure => Flat(figure, new(4.6f, 8.2f, 4.2f), 0xB4CCE4, 0x6E86A8, 4)),
        new("house5", 8.3f, figure => Gabled(figure, new(3.6f, 6.0f, 4.0f), 0xE8DCA8, 0x3F8E9A, 3)),
        new("house6", 6.6f, figure => Flat(figure, new(5.4f, 5.8f, 4.8f), 0xE4A890, 0xA85C4C, 3)),
        new("house7", 9.2f, figure => Round(figure, 0xF4E4C0, 0xD8503E)),
        new("house8", 5.6f, figure => Hipped(figure, new(6.4f, 3.4f, 5.0f), 0xE6D4F0, 0x5A8A4C, 1)),
        new("cottage1", 4.4f, figure => Hipped(figure, new(5.2f, 2.5f, 4.0f), 0xF2C98A, 0xD8603E, 1)),
        new("cottage2", 4.4f, figure => Hipped(figure, new(5.2f, 2.5f, 4.0f), 0xC4DCE0, 0x3F7FB0, 1)),
        new("cottage3", 4.4f, figure => Hipped(figure, new(5.2f, 2.5f, 4.0f), 0xF0C4B4, 0x8A5AA0, 1)),
        new("bakery", 5.9f, figure => Shop(figure, 0xF6D8B0, 0xC8703C, 0xE8843C, Loaf)),
        new("butchery", 5.9f, figure => Shop(figure, 0xF0C8B8, 0xA8403C, 0xD8483C, Sausage)),
        new("toyshop", 5.9f, figure => Shop(figure, 0xC8E4E0, 0x3F7FB0, 0x4CB4A0, Block)),
        new("chapel", 10.6f, Chapel),
    ];

    static void Walls(Sculpt figure, Vector3 size, uint colour, int floors, bool door = true)
    {
        figure.Colour(Plinth).Box(new(0, 0.2f, 0), new(size.X + 0.3f, 0.4f, size.Z + 0.3f), 0.05f);
        figure.Colour(Shade(colour, 0.88f), colour).Box(new(0, 0.3f + size.Y / 2, 0), size, 0.06f);

        var storey = size.Y / floors;
        foreach (var turn in (int[])[0, 90, 180, 270])
        {
            var (wide, deep) = turn % 180 == 0 ? (size.X, size.Z) : (size.Z, size.X);
            var across = Math.Max((int)(wide / 1.55f), 1);
            figure.Push(default, yaw: turn);
            for (var floor = 0; floor < floors; floor++)
                for (var i = 0; i < across; i++)
                    if (turn != 0 || floor != 0 || (door && i != across / 2)) // a door or a shop front stands there
                        Window(figure, new((i - (across - 1) / 2f) * wide / across, 0.3f + storey * (floor + 0.54f), deep / 2),
                            (turn / 90 + floor * 3 + i * 5) % 4 == 0);
            figure.Pop();
        }
        if (!door)
            return;
        var doors = Math.Max((int)(size.X / 1.55f), 1);
        var at = (doors / 2 - (doors - 1) / 2f) * size.X / doors;
        figure.Colour(Frame).Box(new(at, 1.2f, size.Z / 2), new(1.16f, 1.9f, 0.14f), 0.03f).Colour(0x8A5238)
            .Box(new(at, 1.15f, size.Z / 2 + 0.05f), new(0.88f, 1.7f, 0.12f), 0.02f);
        figure.Colour(Plinth).Box(new(at, 0.14f, size.Z / 2 + 0.45f), new(1.5f, 0.28f, 0.7f), 0.04f);
    }

    static void Window(Sculpt figure, Vector3 at, bool lit)
    {
        figure.Colour(Frame).Panel(at + new Vector3(0, 0, 0.03f), 0.92f, 1.08f).Colour(lit ? Lit : Glass).Panel(at + new Vector3(0, 0, 0.06f), 0.68f, 0.84f);
        if (!figure.IsCoarse)
            figure.Colour(Frame).Panel(at + new Vector3(0, 0, 0.08f), 0.06f, 0.84f).Box(at + new Vector3(0, -0.58f, 0.08f), new(1.06f, 0.1f, 0.22f), 0);
    }

    static void Gabled(Sculpt figure, Vector3 size, uint wall, uint roof, int floors)
    {
        Walls(figure, size, wall, floors);
        float top = size.Y + 0.3f, half = size.X / 2, rise = size.X * 0.36f;
        figure.Colour(wall).Slab(new(0, top, 0), size.Z, new(-half, -0.02f), new(half, -0.02f), new(0, rise));
        foreach (var side in Doll.Sides)
        {
            var slope = float.RadiansToDegrees(MathF.Atan2(rise, half));
            figure.Colour(Shade(roof, 0.85f), roof).Push(new(side * half / 2, top + rise / 2 + 0.1f, 0), roll: -side * slope)
                .Box(default, new(MathF.Sqrt(half * half + rise * rise) + 0.6f, 0.24f, size.Z + 0.7f), 0.06f).Pop();
        }
        figure.Colour(Shade(roof, 0.8f)).Limb(new(0, top + rise + 0.14f, -size.Z / 2 - 0.3f), new(0, top + rise + 0.14f, size.Z / 2 + 0.3f), 0.16f, 0.16f, 7);
        Chimney(figure, new(half * 0.5f, top + rise * 0.75f, -size.Z * 0.2f));
    }

    static void Hipped(Sculpt figure, Vector3 size, uint wall, uint roof, int floors)
    {
        Walls(figure, size, wall, floors);
        var top = size.Y + 0.3f;
        figure.Colour(Shade(roof, 0.8f), roof).Box(new(0, top + 0.08f, 0), new(size.X + 0.8f, 0.2f, size.Z + 0.8f), 0.05f)
            .Box(new(0, top + 0.9f, 0), new(size.X + 0.6f, 1.5f, size.Z + 0.6f), 0.08f, 0.34f);
        Chimney(figure, new(size.X * 0.27f, top + 0.9f, -size.Z * 0.1f));
    }

    static void Flat(Sculpt figure, Vector3 size, uint wall, uint trim, int floors)
    {
        Walls(figure, size, wall, floors);
        var top = size.Y + 0.3f;
        figure.Colour(trim).Box(new(0, top + 0.14f, 0), new(size.X + 0.4f, 0.34f, size.Z + 0.4f), 0.06f)
            .Colour(Shade(trim, 1.25f)).Box(new(0, top + 0.24f, 0), new(size.X - 0.2f, 0.2f, size.Z - 0.2f), 0);

        // A water tank on legs.
        figure.Colour(Doll.Wood, 0xB88458).Push(new(size.X * 0.2f, top + 0.3f, -size.Z * 0.14f)).Lathe(10, (0.55f, 0.25f), (0.6f, 1.0f))
            .Colour(trim).Lathe(10, (0.68f, 0.95f), (0, 1.35f)).Pop();
    }

    static void Round(Sculpt figure, uint wall, uint roof)
    {
        figure.Colour(Plinth).Lathe(14, (2.3f, 0), (2.3f, 0.36f), (0, 0.4f));
        figure.Colour(Shade(wall, 0.88f), wall).Lathe(16, (2.05f, 0.3f), (1.9f, 5.2f), (2.15f, 5.5f));
        figure.Colour(Shade(roof, 0.82f), roof).Lathe(16, (2.0f, 5.3f), (2.7f, 5.35f), (1.5f, 7.0f), (0.5f, 8.5f), (0, 9.0f));
        figure.Colour(Doll.Gold).Ball(new(0, 9.05f, 0), 0.17f, 7);
        for (var floor = 0; floor < 2; floor++)
            for (var i = 0; i < 5; i++)
                figure.Push(default, yaw: 36 + i * 72 + floor * 36).Push(new(0, 1.9f + floor * 2.1f, 1.99f - floor * 0.06f), pitch: -2)
                    .Colour(Frame).Box(default, new(0.86f, 1.1f, 0.16f), 0.02f).Colour(i % 2 == floor ? Lit : Glass)
                        .Panel(new(0, 0, 0.1f), 0.62f, 0.86f).Pop().Pop();
        figure.Colour(0x8A5238).Box(new(0, 1.15f, 2.05f), new(0.95f, 1.7f, 0.2f), 0.04f);
    }

    static void Shop(Sculpt figure, uint wall, uint roof, uint awning, Action<Sculpt> sign)
    {
        Vector3 size = new(5.2f, 4.2f, 4.2f);
        Walls(figure, size, wall, 2, door: false);
        figure.Colour(roof).Box(new(0, 4.65f, 0), new(5.6f, 0.36f, 4.6f), 0.06f).Colour(Shade(roof, 0.85f), roof)
            .Box(new(0, 5.15f, 0), new(5.2f, 0.8f, 4.2f), 0.08f, 0.7f);

        // Shop window, door and a striped awning.
        figure.Colour(Frame).Box(new(-0.75f, 1.35f, 2.1f), new(3.1f, 1.7f, 0.16f), 0.03f).Colour(Lit).Panel(new(-0.75f, 1.35f, 2.2f), 2.8f, 1.4f);
        figure.Colour(0x8A5238).Box(new(1.65f, 1.25f, 2.12f), new(1.0f, 1.8f, 0.18f), 0.03f);
        for (var i = 0; i < 8; i++)
            figure.Colour(i % 2 == 0 ? awning : Frame).Push(new(-2.27f + i * 0.65f, 2.45f, 2.62f), pitch: 24).Box(default, new(0.65f, 0.1f, 1.2f), 0).Pop();
        figure.Push(new(0, 3.62f, 2.35f));
        figure.Colour(0x6A4630).Box(new(0, -0.05f, -0.12f), new(2.4f, 1.15f, 0.12f), 0.04f);
        sign(figure);
        figure.Pop();
    }

    static void Loaf(Sculpt figure)
    {
        figure.Colour(0xC87A30, 0xF0B060).Blob(new(0, -0.05f, 0.05f), new(0.85f, 0.36f, 0.22f), 0.9f, 12);
        foreach (var x in (float[])[-0.4f, 0, 0.4f])
            figure.Colour(0xFFDCA0).Push(new(x, 0.02f, 0.25f), roll: -24).Blob(default, new(0.06f, 0.24f, 0.05f), 1, 6).Pop();
    }

    static void Sausage(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
            figure.Colour(0xB8443A, 0xE87860).Push(new(side * 0.4f, -0.05f, 0.05f), roll: side * 18)
                .Limb(new(-0.3f, 0, 0), new(0.3f, 0, 0), 0.21f, 0.21f, 9).Pop();
        figure.Colour(Frame).Ball(new(0, -0.14f, 0.08f), 0.1f, 6);
    }

    static void Block(Sculpt figure)
    {
        uint[] colours = [0xE8584A, 0xF5C93C, 0x58B4E8];
        for (var i = 0; i < 3; i++)
            figure.Colour(colours[i]).Push(new(-0.65f + i * 0.65f, -0.02f, 0.06f), roll: 8 - i * 8).Box(default, new(0.52f, 0.52f, 0.4f), 0.06f).Pop();
    }

    static void Chapel(Sculpt figure)
    {
        const uint wall = 0xDAD4C8, roof = 0x6C6A8C;
        figure.Colour(Plinth).Box(new(0, 0.2f, 0), new(4.4f, 0.4f, 7.4f), 0.05f);
        figure.Colour(Shade(wall, 0.85f), wall).Box(new(0, 2.0f, -0.6f), new(4.0f, 3.6f, 5.8f), 0.06f)
            .Slab(new(0, 3.78f, -0.6f), 5.8f, new(-2.0f, 0), new(2.0f, 0), new(0, 2.1f));
        foreach (var side in Doll.Sides)
        {
            figure.Colour(Shade(roof, 0.85f), roof).Push(new(side * 1.02f, 4.95f, -0.6f), roll: -side * 46.4f)
                .Box(default, new(3.3f, 0.22f, 6.3f), 0.06f).Pop();
            for (var i = 0; i < 3; i++)
                figure.Push(new(side * 2.0f, 2.1f, -2.5f + i * 1.9f), yaw: side * 90).Colour(Frame).Slab(new(0, 0, 0.02f), 0.08f, Arch(0.46f, 1.7f))
                    .Colour(i == 1 ? 0xE8789Cu : 0x6CB8E8u).Slab(new(0, 0.02f, 0.05f), 0.08f, Arch(0.32f, 1.5f)).Pop();
        }
        figure.Colour(Shade(wall, 0.85f), wall).Box(new(0, 3.2f, 2.7f), new(2.2f, 6.0f, 2.0f), 0.06f);
        figure.Colour(Shade(roof, 0.85f), roof).Box(new(0, 7.7f, 2.7f), new(2.8f, 3.2f, 2.6f), 0.06f, 0.04f);
        figure.Colour(Doll.Gold).Limb(new(0, 9.2f, 2.7f), new(0, 9.9f, 2.7f), 0.06f, 0.05f, 5).Ball(new(0, 10.1f, 2.7f), 0.24f, 8);
        figure.Colour(0x4A4458).Slab(new(0, 5.0f, 3.72f), 0.08f, Arch(0.5f, 1.3f));
        figure.Colour(0x6A4432).Slab(new(0, 1.1f, 3.74f), 0.14f, Arch(0.62f, 1.8f));
    }

    static Vector2[] Arch(float half, float tall) =>
        [new(-half, -tall / 2), new(half, -tall / 2), new(half, tall / 2 - half), new(half * 0.7f, tall / 2 - half * 0.3f),
        new(0, tall / 2), new(-half * 0.7f, tall / 2 - half * 0.3f), new(-half, tall / 2 - half)];

    static void Chimney(Sculpt figure, Vector3 at) =>
        figure.Colour(0xB46A50).Box(at + new Vector3(0, 0.3f, 0), new(0.6f, 1.5f, 0.6f), 0.04f).Colour(0x7A4A3C)
            .Box(at + new Vector3(0, 1.1f, 0), new(0.76f, 0.18f, 0.76f), 0.03f);

    static uint Shade(uint colour, float by)
    {
        uint Channel(int shift) => (uint)Math.Min((colour >> shift & 255) * by, 255) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}
