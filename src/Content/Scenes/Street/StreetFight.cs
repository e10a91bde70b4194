using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>A lane on a busy day: all that a match shows at once, without its rules. For the eye, and for measuring the picture.</summary>
public static class StreetFight
{
    const int minionsOnSide = 20;
    const float laneHalf = 6;

    public static void Register() => Scenes.Register("street", Build);

    static void Build()
    {
        BuildLane();
        BuildTown();
        BuildSides();
        var camera = new SceneObject("camera").Add(new Camera());
        camera.Object.Add(new StreetCamera());
    }

    static void BuildLane()
    {
        Stand("grass", Lawn(), default);
        for (var x = -60; x <= 60; x += 4)
        {
            for (var z = -4; z <= 4; z += 4)
                Stand("paving", new(x, 0, z));
            foreach (var side in Doll.Sides)
                Stand("kerb", new(x, 0, side * (laneHalf + 0.2f)));
        }
        for (var x = -54; x <= 54; x += 12)
            foreach (var side in Doll.Sides)
                Stand("lamp", new(x + side * 3, 0, side * 7.6f), side * 90);
    }

    static void BuildTown()
    {
        string[] houses = ["house1", "house4", "bakery", "house2", "house7", "toyshop", "house5", "butchery", "house6", "house3"];
        string[] greens = ["tree1", "bush1", "tree4", "tree3", "bush2", "tree5", "tree2", "rock1"];
        for (var i = 0; i < 16; i++)
        {
            Stand(houses[i % houses.Length], new(-60 + i * 8, 0, 15.5f + i % 3), 180);
            Stand(greens[i * 3 % greens.Length], new(-56 + i * 8, 0, 11.5f + i % 2 * 2), i * 40);
            Stand(greens[i * 5 % greens.Length], new(-58 + i * 8, 0, -11 - i % 3 * 2), i * 70);
            Stand(houses[i * 3 % houses.Length], new(-57 + i * 8, 0, 29 + i % 2 * 3), 180);
            Stand(i % 3 == 0 ? "flowers" : "tree4", new(-54 + i * 8, 0, 22), i * 33);
            Stand(i % 2 == 0 ? "hedge" : "flowerbed", new(-60 + i * 8, 0, -16));
        }
        foreach (var side in Doll.Sides)
            foreach (var x in (float[])[15, 42])
            {
                var tower = Stand(x < 20 ? "tower0" : "tower2", new(side * x, 0, 8.5f), side * 90, Colour(side));
                var gun = new SceneObject("gun");
                gun.Transform.Position = tower.Transform.Position + Figures.Get(x < 20 ? "tower0" : "tower2").Mount;
                gun.Transform.Rotation = Turn.Heading(side * -90);
                Move(gun, Figures.Get(x < 20 ? "tower0_gun" : "tower2_gun"), side);
            }
    }

    static void BuildSides()
    {
        // Three skirmishes along the lane.
        foreach (var side in Doll.Sides)
        {
            for (var i = 0; i < minionsOnSide; i++)
                Fighter($"minion{1 + i / 3 % 3}", side, i % 3, -4 + i / 3 % 4 * 2.4f, 3.5f + i / 12 * 2);
            for (var i = 0; i < 5; i++)
                Fighter(Figures.Heroes[i + (side > 0 ? 0 : 7)].Name, side, i % 3, -2.5f + i * 1.3f, 5);
        }
    }

    static void Fighter(string name, int side, int group, float z, float away)
    {
        var home = new Vector3((group - 1) * 10 + side * away, 0, z);
        var unit = new SceneObject(name);
        unit.Transform.Position = home;
        Move(unit, Figures.Get(name), side);
        var isHero = !name.StartsWith("minion");
        if (isHero)
            unit.Add(new GroundMark { Form = MarkForm.Ring, Reach = 0.9f, Line = 0.09f, Colour = Colour(side) });
        var sparks = new SceneObject("sparks");
        sparks.Transform.SetParent(unit.Transform, keepWorld: false);
        sparks.Transform.LocalPosition = new(0, isHero ? 1.3f : 0.8f, 0.4f);
        sparks.Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 5, Duration = 0.1f, Life = 0.45f, Size = 0.16f, Colour = 0xFFD24A, Way = new(0, 1.5f, 0),
            Outward = 2.5f, Gravity = 5, Spin = 300
        });
        unit.Add(new Brawler { Side = side, Home = home, Group = group, IsHero = isHero });
    }

    static void Move(SceneObject item, Model model, int side)
    {
        item.Add(new Figure { Shape = model.Shape, TeamColour = Colour(side) });
        item.Add(new Animator { Machine = model.Machine });
    }

    static SceneObject Stand(string figure, Vector3 at, float heading = 0, uint team = 0x3F8FD9) => Stand(figure, Figures.Get(figure).Shape, at, heading, team);

    static SceneObject Stand(string name, Shape shape, Vector3 at, float heading = 0, uint team = 0x3F8FD9)
    {
        var item = new SceneObject(name);
        item.Transform.Place(at, Turn.Heading(heading));
        item.Add(new Figure { Shape = shape, IsStill = true, CastsShadow = name is not ("grass" or "paving"), TeamColour = team });
        return item;
    }

    static uint Colour(int side) => side < 0 ? 0x3F8FD9u : 0xE2574Cu;

    /// <summary>Grass in greens that flow into each other.</summary>
    static Shape Lawn()
    {
        const int fields = 50;
        const float half = 100;
        var flat = Sculpt.Build("lawn", lawn => lawn.Surface(fields, fields,
            (u, v) => (new Vector3((u * 2 - 1) * half, -0.01f, (v * 2 - 1) * half), Vector3.UnitY)), (0, 1));
        return new()
        {
            Name = flat.Name, Points = flat.Points, Normals = flat.Normals, Corners = flat.Corners,
            Colours = Array.ConvertAll(flat.Points, at =>
            {
                var shade = 1 + 0.08f * MathF.Sin(at.X * 0.31f + MathF.Sin(at.Z * 0.17f) * 2) * MathF.Cos(at.Z * 0.27f);
                return (uint)(0x6F * shade) << 16 | (uint)(0xB0 * shade) << 8 | (uint)(0x4E * shade);
            }),
        };
    }
}
