using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// How heroes enter the arena. Nine wings over the same frame: the hero stands at the figure's own place and holds the bar.
/// </summary>
static class Gliders
{
    const float Top = 3.1f;

    // How far above the wing the pilot's portrait has its middle.
    const float Low = 0.7f, High = 1.5f;

    static readonly (Action<Sculpt> Wing, uint Frame, float Above)[] wings =
    [
        (Delta, 0x8C96AC, Low), (Paper, 0xC8A070, Low), (Bat, 0x5A4A70, Low), (Butterfly, 0x6A4630, Low), (Umbrella, 0xB07848, High),
        (Pizza, 0xD8A050, Low), (Kite, 0x9A6240, Low), (Dragon, 0x4A7A50, Low), (Eagle, 0xF0B840, Low),
    ];

    public static IEnumerable<Model> Models => wings.Select((wing, skin) => new Model($"glider_skin_{skin}", 3.9f, figure =>
    {
        figure.Joint("Root", default).Joint("WingR", new(0, Top, 0), "Root").Joint("WingL", new(0, Top, 0), "Root")
            .Joint("Rotor", new(0, Top, 0), "Root").Joint("Tail", new(0, Top, -1.2f), "Root");
        foreach (var side in Doll.Sides)
            figure.Joint(On("Propeller", side), PropellerAt(side), On("Wing", side)).Joint(On("Balloon", side), BalloonAt(side), On("Wing", side));
        figure.On("Root").Colour(wing.Frame).Limb(new(0, Top - 0.07f, -0.8f), new(0, Top - 0.07f, 1.0f), 0.05f, 0.05f, 7);
        foreach (var side in Doll.Sides)
            figure.Limb(new(0, Top, 0.3f), new(side * 0.62f, 1.5f, 0.5f), 0.035f, 0.035f, 6);
        figure.Limb(new(-0.66f, 1.5f, 0.5f), new(0.66f, 1.5f, 0.5f), 0.045f, 0.045f, 7).Colour(Paint.Team)
            .Limb(new(-0.3f, 1.5f, 0.5f), new(0.3f, 1.5f, 0.5f), 0.065f, 0.065f, 7);
        wing.Wing(figure);
    }, Flaps, Machines.Acts(("fly", "Fly", true), ("stay", "Idle", true))) { Mount = new(0, Top + wing.Above, -0.3f) });

    static string On(string part, float side) => part + (side > 0 ? "R" : "L");
    static Vector3 PropellerAt(float side) => new(side * 1.05f, Top + 0.12f, 0.62f);
    static Vector3 BalloonAt(float side) => new(side * 0.9f, Top, -0.55f);

    static void Propellers(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
        {
            var hub = PropellerAt(side);
            figure.On(On("Wing", side)).Colour(0x5A6478).Limb(hub - new Vector3(0, 0, 0.5f), hub, 0.1f, 0.08f, 8);
            figure.On(On("Propeller", side)).Colour(0xF5C93C).Ball(hub + new Vector3(0, 0, 0.05f), 0.1f, 8)
                .Colour(Doll.Wood).Box(hub, new(0.95f, 0.13f, 0.04f), 0.01f);
        }
    }

    static void Balloons(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
        {
            var knot = BalloonAt(side);
            figure.On(On("Balloon", side)).Colour(Doll.Paper).Limb(knot, knot + new Vector3(0, 0.6f, 0), 0.015f, 0.015f, 4)
                .Colour(side > 0 ? 0xE2574Cu : 0x58B4E8u).Blob(knot + new Vector3(0, 0.95f, 0), new(0.3f, 0.36f, 0.3f), 1, 12);
        }
    }

    static void Pair(Sculpt figure, float rise, Action<float> build)
    {
        foreach (var side in Doll.Sides)
        {
            figure.On(side > 0 ? "WingR" : "WingL").Push(new(0, Top, 0), roll: side * rise).Push(default, pitch: 90);
            build(side);
            figure.Pop().Pop();
        }
    }

    // A wing is drawn from above: x outward, y forward.
    static Vector2[] Outline(float side, params (float X, float Y)[] points) => Array.ConvertAll(points, point => new Vector2(point.X * side, point.Y));

    static void Delta(Sculpt figure)
    {
        Propellers(figure);
        Pair(figure, 6, side =>
        {
            figure.Colour(0xE2574C).Slab(default, 0.05f, Outline(side, (0, 1.3f), (1.0f, 0.44f), (1.0f, -0.62f), (0, -0.5f)));
            figure.Colour(Doll.Paper).Slab(default, 0.05f, Outline(side, (1.0f, 0.44f), (1.75f, -0.2f), (1.75f, -0.78f), (1.0f, -0.62f)));
            figure.Colour(Paint.Team).Slab(default, 0.05f, Outline(side, (1.75f, -0.2f), (2.5f, -0.85f), (2.4f, -1.0f), (1.75f, -0.78f)));
        });
    }

    static void Paper(Sculpt figure)
    {
        Pair(figure, 10, side => figure.Colour(0xF4EEDF).Slab(default, 0.04f, Outline(side, (0, 1.7f), (2.0f, -1.0f), (0.16f, -1.0f)))
            .Colour(0xC8D8EC).Slab(new(0, 0, -0.03f), 0.03f, Outline(side, (0.1f, 1.2f), (0.9f, -0.9f), (0.7f, -0.9f))));
        figure.On("Root").Colour(0xD8D0BE).Push(new(0, Top - 0.04f, 0), yaw: 90)
            .Slab(default, 0.05f, new(-1.7f, 0.04f), new(1.0f, 0.04f), new(1.0f, -0.5f)).Pop();
        figure.Colour(Paint.Team).Push(new(0, Top - 0.26f, -0.8f)).Box(default, new(0.07f, 0.34f, 0.3f), 0).Pop();
    }

    static void Bat(Sculpt figure)
    {
        Pair(figure, 12, side =>
        {
            figure.Colour(0x6E4F9A).Slab(default, 0.05f, Outline(side, (0, 0.7f), (1.0f, 0.95f), (1.2f, -0.25f), (0.6f, -0.5f), (0, -0.9f)));
            figure.Slab(default, 0.05f, Outline(side, (1.0f, 0.95f), (2.4f, 0.3f), (2.3f, -0.6f), (1.85f, -0.15f), (1.2f, -0.25f)));
            figure.Colour(0x453660).Rope(6, (new(0, 0.6f, -0.03f), 0.06f), (new(side * 1.0f, 0.92f, -0.03f), 0.06f), (new(side * 2.4f, 0.28f, -0.03f), 0.035f))
                .Limb(new(side * 1.0f, 0.92f, -0.03f), new(side * 1.2f, -0.25f, -0.03f), 0.04f, 0.02f, 5);
        });
        figure.On("Root").Colour(0x453660).Ball(new(0, Top + 0.08f, 1.0f), 0.32f, 11);
        foreach (var side in Doll.Sides)
            figure.Push(new(side * 0.2f, Top + 0.34f, 0.95f)).Lathe(6, (0.12f, -0.08f), (0, 0.26f)).Pop().Colour(0xFFE070)
                .Ball(new(side * 0.13f, Top + 0.12f, 1.28f), 0.06f, 6)
                .Colour(0x453660);
        figure.Colour(Paint.Team).Ring(new(0, Top, 0.72f), 0.27f, 0.06f, 11);
    }

    static void Butterfly(Sculpt figure)
    {
        Pair(figure, 16, side =>
        {
            figure.Colour(0xE8702A, 0xF8A040).Push(new(side * 1.05f, 0.62f, 0), roll: side * -28).Blob(default, new(1.05f, 0.62f, 0.035f), 0.9f, 14)
                .Colour(0xFFE08A).Blob(default, new(0.6f, 0.34f, 0.055f), 1, 10).Pop();
            figure.Colour(0xD8562A).Push(new(side * 0.78f, -0.48f, 0), roll: side * 32).Blob(default, new(0.74f, 0.5f, 0.035f), 0.9f, 12).Pop()
                .Colour(Paint.Team).Blob(new(side * 0.95f, -0.56f, 0), new(0.3f, 0.24f, 0.055f), 1, 9);
        });
        figure.On("Root").Colour(0x4A3A40).Blob(new(0, Top, 0), new(0.15f, 0.14f, 0.9f), 0.95f, 9).Ball(new(0, Top + 0.04f, 1.0f), 0.2f, 9);
        foreach (var side in Doll.Sides)
            figure.Rope(5, (new(side * 0.08f, Top + 0.16f, 1.1f), 0.02f), (new(side * 0.24f, Top + 0.4f, 1.3f), 0.02f),
                (new(side * 0.4f, Top + 0.42f, 1.45f), 0.04f));
    }

    static void Umbrella(Sculpt figure)
    {
        figure.On("Rotor");
        for (var i = 0; i < 8; i++)
            figure.Colour(i % 2 == 0 ? Paint.Team : 0xF4EBDC).Shell(new(0, Top - 0.35f, 0), new(1.7f, 1.0f, 1.7f), 1, 0.03f, 0, _ => 78, 24, i * 45, 45)
                .Colour(0xD8CDB8).Push(new(0, Top - 0.35f, 0), yaw: i * 45).Limb(new(0, 1.0f, 0), new(0, 0.2f, 1.68f), 0.02f, 0.02f, 4).Pop();
        figure.Colour(0xF0B840).Limb(new(0, Top + 0.6f, 0), new(0, Top + 0.95f, 0), 0.06f, 0.03f, 6).Colour(0x8A5A3C)
            .Limb(new(0, Top + 0.5f, 0), new(0, Top, 0), 0.05f, 0.05f, 6);
    }

    static void Pizza(Sculpt figure)
    {
        Balloons(figure);
        Pair(figure, 4, side =>
        {
            figure.Colour(0xF8C850).Slab(default, 0.08f, Outline(side, (0, 1.8f), (1.5f, -0.85f), (0, -1.0f)));
            figure.Colour(0xC8843C).Rope(8, (new(0, -1.06f, -0.02f), 0.15f), (new(side * 0.8f, -1.02f, -0.02f), 0.15f),
                (new(side * 1.56f, -0.84f, -0.02f), 0.13f));
            foreach (var (x, y, size) in ((float, float, float)[])[(0.26f, 0.75f, 0.2f), (0.34f, -0.3f, 0.25f), (0.98f, -0.45f, 0.2f)])
                figure.Colour(0xC83A30).Push(new(side * x, y, -0.05f), pitch: -90).Lathe(11, (size, -0.03f), (size, 0.03f), (0, 0.05f)).Pop();
            figure.Colour(0x58A048).Blob(new(side * 0.72f, 0.12f, -0.06f), new(0.16f, 0.08f, 0.04f), 1, 7);
        });
        figure.On("Root").Colour(Paint.Team).Limb(new(0, Top, -1.1f), new(0, Top + 0.5f, -1.2f), 0.035f, 0.03f, 5)
            .Slab(new(0, Top + 0.5f, -1.2f), 0.04f, new(0, 0), new(0.5f, -0.14f), new(0, -0.3f));
    }

    static void Kite(Sculpt figure)
    {
        uint[] colours = [0xF5C93C, 0x58B4E8];
        Propellers(figure);
        Pair(figure, 8, side =>
        {
            figure.Colour(colours[side > 0 ? 0 : 1]).Slab(default, 0.05f, Outline(side, (0, 1.3f), (1.7f, 0.3f), (0, 0.3f)));
            figure.Colour(colours[side > 0 ? 1 : 0]).Slab(default, 0.05f, Outline(side, (0, 0.3f), (1.7f, 0.3f), (0, -1.4f)));
            figure.Colour(Doll.Wood).Limb(new(0, 0.3f, -0.03f), new(side * 1.7f, 0.3f, -0.03f), 0.035f, 0.03f, 5);
        });
        figure.On("Tail");
        for (var i = 0; i < 4; i++)
            figure.Colour(i % 2 == 0 ? Paint.Team : 0xE2574C)
                .Push(new(MathF.Sin(i * 1.6f) * 0.14f, Top - 0.05f - i * 0.08f, -1.55f - i * 0.36f), yaw: 90 + i * 25)
                .Box(default, new(0.1f, 0.05f, 0.42f), 0.01f).Pop();
    }

    static void Dragon(Sculpt figure)
    {
        Pair(figure, 14, side =>
        {
            figure.Colour(0x4FA85A, 0x7CCB6A).Slab(default, 0.06f, Outline(side, (0, 0.8f), (1.3f, 0.9f), (1.35f, -0.5f), (0.75f, -0.3f), (0, -0.8f)));
            figure.Slab(default, 0.06f, Outline(side, (1.3f, 0.9f), (2.5f, 0.1f), (2.2f, -0.75f), (1.8f, -0.3f), (1.35f, -0.5f)));
            figure.Colour(0xF0B840).Rope(6, (new(0, 0.74f, -0.04f), 0.08f), (new(side * 1.3f, 0.9f, -0.04f), 0.07f), (new(side * 2.5f, 0.1f, -0.04f), 0.03f));
        });
        figure.On("Root").Colour(0x3E8E4A, 0x6CBF5E).Blob(new(0, Top + 0.06f, 1.2f), new(0.3f, 0.26f, 0.4f), 0.9f, 11)
            .Rope(8, (new(0, Top, 0.9f), 0.2f), (new(0, Top, -0.6f), 0.2f), (new(0.1f, Top, -1.4f), 0.12f), (new(-0.1f, Top + 0.1f, -2.0f), 0.03f));
        foreach (var side in Doll.Sides)
            figure.Colour(0xF0B840).Push(new(side * 0.16f, Top + 0.28f, 1.04f), pitch: -40).Lathe(6, (0.07f, -0.04f), (0, 0.3f)).Pop()
                .Colour(0xFFF4D0).Ball(new(side * 0.19f, Top + 0.18f, 1.42f), 0.075f, 7).Colour(Doll.Ink).Ball(new(side * 0.2f, Top + 0.19f, 1.48f), 0.035f, 5);
        figure.Colour(Paint.Team).Ring(new(0, Top, 0.72f), 0.24f, 0.07f, 11);
    }

    static void Eagle(Sculpt figure)
    {
        Pair(figure, 10, side =>
        {
            for (var i = 0; i < 6; i++)
                figure.Colour(i % 2 == 0 ? 0xF0B840u : 0xFFDC78u).Push(new(side * (0.3f + i * 0.38f), 0.4f - i * i * 0.03f, i * -0.012f), roll: side * i * 9)
                    .Blob(new(0, -0.42f, 0), new(0.24f, 0.62f - i * 0.03f, 0.035f), 0.9f, 9).Pop();
            figure.Colour(0xC88A28).Rope(7, (new(0, 0.5f, -0.02f), 0.14f), (new(side * 1.0f, 0.58f, -0.02f), 0.12f), (new(side * 2.4f, -0.14f, -0.02f), 0.04f));
        });
        figure.On("Root").Colour(Doll.Paper).Blob(new(0, Top + 0.08f, 1.1f), new(0.24f, 0.23f, 0.3f), 1, 11).Colour(0xF0862C)
            .Push(new(0, Top + 0.02f, 1.36f), pitch: 110).Lathe(7, (0.1f, 0), (0, 0.26f)).Pop();
        figure.Colour(Paint.Team).Ring(new(0, Top + 0.02f, 0.84f), 0.2f, 0.06f, 11);
    }

    static Clip[] Flaps()
    {
        Dictionary<string, Vector3> stance = [];
        return
        [
            new Score("Idle", 2, stance, loops: true).Turn("WingR", (0, 0, 0, 0), (0.5f, 0, 0, 4)).Turn("WingL", (0, 0, 0, 0), (0.5f, 0, 0, -4)).End(),
            new Score("Fly", 1.2f, stance, loops: true)
                .Move("Root", (0, new(6, 0, 3), default, 1), (0.5f, new(6, 0, -3), new(0, 0.08f, 0), 1))
                .Turn("WingR", (0, 0, 0, -5), (0.5f, 0, 0, 9)).Turn("WingL", (0, 0, 0, 5), (0.5f, 0, 0, -9)).End(),
        ];
    }
}
