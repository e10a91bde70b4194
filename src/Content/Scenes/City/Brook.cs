using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Comes down from the town hall, and falls over the wall of the terrace into a pool among stones.</summary>
static class Brook
{
    const float wide = 0.62f, wall = 28, pool = 26.9f;

    /// <summary>The brook's middle line, downstream.</summary>
    static readonly Vector3[] way =
    [
        new(6.6f, 1.64f, 41), new(5.9f, 1.64f, 38.6f), new(4.6f, 1.64f, 36), new(4.9f, 1.64f, 33.4f), new(4.2f, 1.64f, 31), new(4.3f, 1.64f, 28.6f),
        new(4.3f, 1.58f, 28.1f), new(4.3f, 1.3f, 27.94f), new(4.3f, 0.06f, 27.8f),
    ];

    public static void Build(SceneObject town)
    {
        Flow(town.Child("brook"), "brook", water => water.Colour(0x6CC8E8, 0xA8E8F4).Surface(2, way.Length - 1, (u, v) =>
        {
            var at = (int)MathF.Round(v * (way.Length - 1));
            return (way[at] + new Vector3((u - 0.5f) * 2 * wide * (at == 0 ? 0.5f : 1), 0, 0), Vector3.UnitY);
        }), new(0, -0.7f), new(0, -1.8f));
        Flow(town.Child("pool"), "brook pool", water => water.Colour(0x58BCE0, 0x9CE0F0).Surface(16, 1, (u, v) =>
        {
            var edge = Edge(-u, 1.5f * (1 - v));
            return (new(4.3f + edge.X, 0.05f, pool + edge.Y), Vector3.UnitY);
        }), new(0, -0.2f), new(0, -0.5f));
        town.Child("foam", new(4.3f, 0.15f, wall - 0.45f)).Add(new Particles
        {
            Form = ParticleForm.Puff, Rate = 7, Room = new(wide, 0.05f, 0.1f), Colour = 0xFFFFFF, Opacity = 0.7f, Size = 0.4f, Grows = 1.6f,
            Way = new(0, 0.4f, -0.5f), Life = 0.8f,
        });
        town.Child("stones").Add(new Figure { Shape = Sculpt.Build("brook stones", Stones, (0, 1)), IsStill = true });
    }

    static void Flow(SceneObject place, string name, Action<Sculpt> water, Vector2 bands, Vector2 shine)
    {
        place.Add(new Figure { Shape = Sculpt.Build(name, water, (0, 1)), Look = Look.Water, CastsShadow = false });
        place.Add(new ScrollUVS { textureNames = [ScrollUVS.Bands, ScrollUVS.Shine], uvAnimationRates = [bands, shine] });
    }

    static Vector2 Edge(float around, float reach)
    {
        var (sin, cos) = MathF.SinCos(around * MathF.Tau);
        return new Vector2(cos * 1.15f, sin * 0.62f) * reach;
    }

    static void Stones(Sculpt figure)
    {
        figure.Colour(0x58BCE0).Blob(new(4.3f, 0, pool), new(1.72f, 0.035f, 0.93f), 1, 16); // the pool's ground, which hides the lawn's seams
        for (var i = 0; i < 11; i++)
        {
            var edge = Edge(i / 11f, 1.56f);
            Stone(figure, new(4.3f + edge.X, 0, pool + edge.Y), i);
        }
        for (var i = 0; i < way.Length - 3; i++)
            foreach (var side in (int[])[-1, 1])
                if ((i + side) % 3 != 0)
                    Stone(figure, way[i] + new Vector3(side * (wide + 0.1f), -0.04f, 0.3f), i + side);
    }

    static void Stone(Sculpt figure, Vector3 place, int number) => figure.Colour(0xA8A094, 0xDAD2C4).Push(place, yaw: number * 61)
        .Blob(default, new(0.32f, 0.16f + (number & 1) * 0.05f, 0.24f), 0.8f, 6).Pop();
}
