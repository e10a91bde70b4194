using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The place of one battle: a floor to fight on, toy boxes that the foes jump out of, and the chapter around it.</summary>
sealed class BattleYard : Component
{
    public const float Reach = 8.4f;

    /// <summary>Where waves come from, the usual ones first. The last lies behind the player's team.</summary>
    static readonly Vector3[] places = [new(7, 0, 2.6f), new(7.2f, 0, -2.8f), new(1.4f, 0, 7), new(-7.2f, 0, 0.4f)];

    static readonly Vector3 noon = new(1.08f, 0.92f, 0.72f), dusk = new(1.16f, 0.64f, 0.4f), sky = new(0.285f, 0.353f, 0.485f),
        night = new(0.27f, 0.24f, 0.46f);

    /// <summary>How far from the middle somebody lands, as a share of his box's place.</summary>
    const float landing = 0.74f;

    readonly List<Animator> boxes = [];
    Daylight? light;
    float evening;
    bool isEvening, isRaining;

    public BattleLocation Location { get; private set; } = null!;

    public static BattleYard Build(ArenaMap map, Chapter chapter)
    {
        var yard = new SceneObject("yard").Add<BattleYard>();
        map.theGround = BuildGround();
        map.BattleCentralPoint = yard.Object.Child("middle").Transform;
        yard.Location = yard.Object.Add(new BattleLocation { reach = Reach });
        foreach (var place in places)
        {
            // A toy that has jumped out stands before the box, and looks at the middle.
            var arrival = yard.Object.Child("arrival", place * landing);
            arrival.Transform.LocalRotation = Turn.Toward(-place);
            yard.Location.spawnPoints.Add(arrival.Transform);
            yard.boxes.Add(yard.Object.Acting("den_toybox", place, 1.05f));
            yard.boxes[^1].Transform.LocalRotation = Turn.Toward(-place);
        }
        if (!Animation.IsSeen)
            return yard;
        yard.BuildFloor(chapter);
        yard.BuildAround(chapter);
        yard.light = new SceneObject("light").Add(new Daylight
        {
            Sun = Vector3.Normalize(new(-0.5f, 0.74f, -0.42f)), SunColour = noon, MistFrom = 60, MistTo = 150,
        });
        return yard;
    }

    /// <summary>Round, and nothing stands in it: whoever fights here finds his way.</summary>
    static SceneObject BuildGround()
    {
        const float seen = 40;
        var ground = new SceneObject("ground") { Tag = Tags.GROUND, Layer = Layers.Of("ground") };
        ground.Add(new WalkableGround { Outline = GroundPiece.Circle(Reach, corners: 16) });
        ground.Add(new ShapeCollider
        {
            Points = [new(-seen, 0, -seen), new(seen, 0, -seen), new(seen, 0, seen), new(-seen, 0, seen)], Corners = [0, 2, 1, 0, 3, 2],
        });
        var above = ground.Child("walkable", new(0, 0.01f, 0));
        (above.Tag, above.Layer) = (Tags.WALKABLE, Layers.Of("walkable"));
        above.Add<NavMeshManager>();
        return ground;
    }

    /// <summary>Evening falls when the last wave comes, and goes when it is beaten.</summary>
    public void Dusk(bool isOn) => isEvening = isOn;

    /// <summary>Even the sky is sorry.</summary>
    public void Rain()
    {
        isRaining = true;
        Object.Child("rain", new(0, 9, 1)).Add(new Particles
        {
            Form = ParticleForm.Drop, Rate = 90, Life = 0.9f, Size = 0.13f, Grows = 1, Colour = 0xB8D4F0, Opacity = 0.7f,
            Room = new(9, 1, 6), Way = new(0.8f, -11, 0), Strays = 0.4f
        });
    }

    protected override void Step()
    {
        if (light is null)
            return;
        if (isRaining)
        {
            light.SunColour = Vector3.Lerp(light.SunColour, new(0.42f, 0.46f, 0.56f), 0.08f);
            light.FromSky = Vector3.Lerp(light.FromSky, new(0.34f, 0.38f, 0.48f), 0.08f);
            light.Zenith = 0x7C8CA8;
            light.Horizon = 0xB4BECC;
            return;
        }
        evening += ((isEvening ? 1 : 0) - evening) * MathF.Min(1, 1.4f * Clock.Delta);
        (light.SunColour, light.FromSky) = (Vector3.Lerp(noon, dusk, evening), Vector3.Lerp(sky, night, evening));
    }

    public Vector3 NearestBox(Vector3 place) => places.MinBy(box => Vector3.Distance(box, place));

    /// <summary>Something is about to jump out of this box.</summary>
    public void Stir(int box, bool isOn) => boxes[box].Set("stir", isOn);

    void BuildFloor(Chapter chapter)
    {
        var ways = Shapes.Stroke(3.4, -40, 0.4, 0, 0.4).Add(Shapes.Stroke(3.4, 0, 0, 16, 5, 40, 7), Shapes.Stroke(3.4, 0, 0, 2, 14, 0, 40),
            Shapes.Stroke(3, 2, 0, 10, -14));
        var open = Shapes.Disc(0, 0, Reach).Add(ways).Grow(2).Grow(-2);
        List<Floor> floors =
        [
            new(chapter.Mark(0, 0, 4.8), Chapter.Tone(chapter.Sign, 0.02f)),
            new(Shapes.Disc(0, 0, 5), Chapter.Tone(chapter.Floor, 0.02f)),
            new(Shapes.Disc(0, 0, 5.3), Chapter.Tone(0xC08C54, 0.02f)),
            new(open, Chapter.Tone(chapter.Path, 0.05f)),
            new(open.Grow(0.34), Chapter.Tone(0x6C8C3C, 0.05f)),
            new(Shapes.Box(-40, -40, 40, 40), Chapter.Tone(chapter.Grass, 0.09f)),
        ];
        foreach (var (place, shape) in FloorMesh.Build(floors, 40))
            if (place.Z > -20)
                Object.Child("floor", place).Add(new Figure { Shape = shape, IsStill = true, CastsShadow = false });
    }

    void BuildAround(Chapter chapter)
    {
        var great = Object.Prop(chapter.Great, new(-7.4f, 0, 12.6f), 1.15f * chapter.Size, 170);
        if (Figures.Get(chapter.Great).Machine is { } machine)
            great.Add(new Animator { Machine = machine });
        Still(chapter.Gate, new(0.2f, 0, 15), 0);
        foreach (var (x, z, turned) in ((float, float, float)[])[(-9.6f, 7.4f, 40), (9.8f, 7.2f, -40), (-11.4f, -5.4f, 100), (11.4f, -5.8f, 80)])
            Still(chapter.Lamp, new(x, 0, z), turned);
        (float X, float Z)[] trees =
        [
            (-14, 8.4f), (-16.6f, 2), (13.4f, 9.6f), (17, 12.4f), (15.6f, 2.2f), (6.2f, 17.2f), (-2.8f, 18.4f), (11, 16.4f), (-15, 15),
            (-19.6f, 8), (19.6f, 6.4f), (-14.4f, -4.6f), (15.4f, -6.4f)
        ];
        foreach (var (number, (x, z)) in trees.Index())
            Still(chapter.Trees[number % chapter.Trees.Length], new(x, 0, z), number * 50, 0.95f + number % 3 * 0.12f);
        (float X, float Z)[] bits =
        [
            (-10.4f, 3.6f), (10.6f, -0.6f), (4.6f, 10.8f), (8, 12.4f), (-11.6f, -1.8f), (-3.2f, 11.6f), (12.6f, 5), (-12, 11.4f),
            (-4.6f, -9.4f), (5.8f, -9.6f)
        ];
        foreach (var (number, (x, z)) in bits.Index())
            Still(chapter.Bits[number % chapter.Bits.Length], new(x, 0, z), number * 70 + 180, 1);
        string[] houses = ["house2", "house7", "house5", "house1", "toyshop", "house4", "house3"];
        foreach (var (number, house) in houses.Index())
            Still(house, new(-24 + number * 8, 0, 24 + number % 2 * 1.6f), 180);
    }

    void Still(string figure, Vector3 place, float heading = 0, float scale = 1) => Object.Prop(figure, place, scale, heading).Get<Figure>()!.IsStill = true;
}