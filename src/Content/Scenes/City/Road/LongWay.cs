using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;
using Ruckus.Game;
using State = Ruckus.Game.AdventureQuestPoint.State;

namespace Ruckus.Content;

/// <summary>The land of the adventure: one road through all chapters, a stone for each quest, and clouds over what lies far ahead.</summary>
sealed class LongWay : Component
{
    const float apart = 4.5f, wide = apart * IRoad.ChapterSize;

    /// <summary>Behind the town's hills, where neither sees the other.</summary>
    static readonly Vector3 place = new(0, 0, 700);

    static readonly Dictionary<(bool, State), Shape> looks = [];

    static readonly Shape[] clouds =
    [
        Sculpt.Build("cloud0", cloud => cloud.Colour(0xF2F7FF, 0xFFFFFF).Blob(default, new(2.1f, 0.8f, 1.1f), 1, 12)
            .Blob(new(-1.3f, 0.1f, 0.2f), new(1.1f, 0.7f, 0.9f), 1, 10).Blob(new(0.5f, 0.65f, 0.1f), new(1.1f, 0.85f, 0.9f), 1, 10)
            .Blob(new(1.6f, 0.15f, -0.1f), new(1, 0.6f, 0.8f), 1, 10), (0, 1)),
        Sculpt.Build("cloud1", cloud => cloud.Colour(0xF2F7FF, 0xFFFFFF).Blob(default, new(1.7f, 0.7f, 1), 1, 12)
            .Blob(new(-0.7f, 0.55f, 0), new(0.9f, 0.75f, 0.8f), 1, 10).Blob(new(0.8f, 0.35f, 0.1f), new(1, 0.65f, 0.8f), 1, 10), (0, 1)),
    ];

    readonly Figure[] stones = new Figure[IRoad.Stones];
    readonly List<SceneObject> walkers = [], things = [];
    SceneObject? mist;

    public static LongWay Build()
    {
        var land = new SceneObject("land").Add<LongWay>();
        land.Transform.Position = place;
        if (Animation.IsSeen)
            land.BuildFloor();
        foreach (var (number, chapter) in Chapter.All.Index())
            land.BuildChapter(number, chapter);
        for (var quest = 0; quest < IRoad.Stones; quest++)
            land.stones[quest] = land.Object.Child("stone", On(quest)).Add(new Figure { Shape = StoneOf(quest, State.coming) });
        return land;
    }

    /// <summary>Where a quest's stone lies in the world.</summary>
    public static Vector3 Stone(float quest) => place + On(quest);

    /// <summary>The same in the land, whose middle is that of the road.</summary>
    static Vector3 On(float quest) =>
        new((quest - (IRoad.Stones - 1) / 2f) * apart, 0, MathF.Sin(quest * 1.25f) * 2.7f + MathF.Sin(quest * 0.53f) * 0.9f);

    /// <summary>Whoever lives here, and all that stands near a place, makes room for what is to be seen there. Null brings everything back.</summary>
    public void Clear(Vector3? around)
    {
        const float reach = 9;
        walkers.ForEach(walker => walker.IsActive = around is null);
        foreach (var thing in things.Concat(stones.Select(stone => stone.Object)))
            thing.IsActive = around is not { } middle || Vector3.Distance(thing.Transform.Position, middle) > reach;
    }

    public void Show(IReadOnlyList<State> quests)
    {
        var reached = 0;
        for (var quest = 0; quest < IRoad.Stones; quest++)
        {
            var state = quest < quests.Count ? quests[quest] : State.coming;
            stones[quest].Shape = StoneOf(quest, state);
            if (state != State.coming)
                reached = quest;
        }
        mist?.DestroyNow();
        mist = Object.Child("mist");
        Cover(mist, reached / IRoad.ChapterSize);
    }

    static Shape StoneOf(int quest, State state)
    {
        var isFirst = quest % IRoad.ChapterSize == 0;
        if (looks.TryGetValue((isFirst, state), out var known))
            return known;
        var (reach, paint) = (isFirst ? 1.3f : 1, state switch { State.complete => 0x6CD058u, State.current => 0xFFD640u, _ => 0xE4DCCCu });
        return looks[(isFirst, state)] = Sculpt.Build($"stone{isFirst}{state}", stone => stone
            .Colour(0xB8A88C, 0xD8CAB0).Lathe(20, (reach + 0.1f, 0), (reach + 0.1f, 0.14f), (reach, 0.2f))
            .Colour(paint).Lathe(20, (reach, 0.2f), (reach - 0.06f, 0.26f), (0, 0.26f)), (0, 1));
    }

    static float Border(int chapter, float z) =>
        (chapter * IRoad.ChapterSize - 0.5f - (IRoad.Stones - 1) / 2f) * apart + MathF.Sin(z * 0.35f + chapter * 2) * 1.6f + MathF.Sin(z * 1.2f + chapter) * 0.4f;

    void BuildFloor()
    {
        List<Floor> floors = [];
        foreach (var (number, chapter) in Chapter.All.Index())
        {
            List<double> way = [];
            for (var quest = number * IRoad.ChapterSize - 0.5f; quest <= (number + 1) * IRoad.ChapterSize - 0.4f; quest += 0.25f)
                way.AddRange([On(quest).X, On(quest).Z]);
            floors.Add(new(Shapes.Stroke(2.1, [.. way]), Chapter.Tone(chapter.Path, 0.05f)));
        }
        PathsD roads = [.. floors.SelectMany(floor => floor.Area)];
        floors.Add(new(roads.Grow(0.3), Chapter.Tone(0x7A8C48, 0.05f)));
        foreach (var (number, chapter) in Chapter.All.Index())
        {
            PathD land = [];
            for (var z = -24f; z <= 44; z += 0.5f)
                land.Add(new(number == 0 ? -80 : Border(number, z), z));
            for (var z = 44f; z >= -24; z -= 0.5f)
                land.Add(new(number == Chapter.All.Length - 1 ? 80 : Border(number + 1, z), z));
            floors.Add(new([land], Chapter.Tone(chapter.Grass, 0.1f)));
        }
        foreach (var (at, shape) in FloorMesh.Build(floors, 80))
            if (at.Z is > -20 and < 45)
                Object.Child("floor", at).Add(new Figure { Shape = shape, IsStill = true, CastsShadow = false });
    }

    void BuildChapter(int number, Chapter chapter)
    {
        var first = number * IRoad.ChapterSize;
        var middle = On(first + 2) with { Z = 0 };
        var isLast = number == Chapter.All.Length - 1;
        var great = Object.Prop(chapter.Great, middle + new Vector3(0.6f, 0, isLast ? 10 : 7.6f), 1.05f * chapter.Size, 176);
        if (Figures.Get(chapter.Great).Machine is { } machine)
            great.Add(new Animator { Machine = machine });
        else
            great.Get<Figure>()!.IsStill = true;
        var gate = On(first - 0.5f);
        if (number > 0)
            Still(chapter.Gate, gate, Turn.HeadingOf(On(first) - On(first - 1)), 0.8f);
        Plant(chapter, gate.X, middle.X, new Random(number * 7 + 3), first);
        BuildLife(number, On(first + 2.5f).X);

        string[] houses = ["house2", "cottage1", "house7", "bakery", "house5", "cottage2", "house1", "toyshop", "house4", "cottage3"];
        for (var i = 0; i < 3; i++)
            Still(houses[(number * 3 + i) % houses.Length], new(gate.X + 4 + i * 7.4f, 0, 21 + i % 2 * 2), 180, 0.95f);
        Still("hill", new(gate.X + 8, 0, 40 + number % 2 * 4), number * 70, 1.2f);

        // The chapter's own chest waits behind its last stone.
        Still($"deck_box_{Math.Min(4, number + 1)}", On(first + IRoad.ChapterSize - 1) + new Vector3(-0.9f, 0, 2), 176, 0.85f);
    }

    /// <summary>Trees around the great building, and small things along the road.</summary>
    void Plant(Chapter chapter, float begin, float middle, Random chance, int first)
    {
        // Chests stand between the road and whoever looks at them.
        const float beforeChests = 6.4f;
        for (var i = 0; i < 17; i++)
        {
            var x = begin + 1.2f + (i + (float)chance.NextDouble() * 0.7f) * wide / 17;
            var z = i % 3 == 0 ? -5.8f - (float)chance.NextDouble() * 2.4f : 5.4f + (float)chance.NextDouble() * 12;
            if (z < 0)
                z = MathF.Min(z, On(x / apart + (IRoad.Stones - 1) / 2f).Z - beforeChests);
            if (z > 0 && MathF.Abs(x - middle - 0.6f) < 4.4f && z < 13)
                z = 14 + i % 4;
            if (i % 3 == 0 || i % 4 == 3)
                Still(z < 0 ? i % 2 == 0 ? "bush1" : "rock2" : chapter.Bits[i % chapter.Bits.Length], new(x, 0, z), i * 70, 0.9f);
            else
                Still(chapter.Trees[i % chapter.Trees.Length], new(x, 0, z), i * 50, 0.72f + (float)chance.NextDouble() * 0.3f);
        }
        string[] small = [chapter.Bits[0], "flowers", "rock1", "bush1", chapter.Bits[0]];
        float[] sizes = [0.9f, 0.9f, 0.45f, 0.55f, 0.9f];
        for (var i = 0; i < 26; i++)
        {
            var (isBefore, kind) = (i % 2 == 0, i % 5);
            if (isBefore)
                kind = 1 + i / 2 % 3;
            Still(small[kind], On(first - 0.4f + i * 0.19f) + new Vector3(0, 0, (isBefore ? -1 : 1) * (2.1f + (float)chance.NextDouble() * 2.6f)),
                i * 77, sizes[kind]);
        }
    }

    void BuildLife(int number, float x)
    {
        string[] people = ["npc_park_1", "npc_park_2", "npc_cemetery_1", "npc_cemetery_2", "mayor"];
        var z = place.Z;
        walkers.Add(Object.Acting(people[number]).Object);
        walkers[^1].Add(new Stroller
        {
            Way = [new(x - 7, z + 3.2f), new(x, z + 4.6f), new(x + 6, z + 3.4f), new(x + 2, z + 4.8f)], Speed = 1.1f, Start = number * 0.2f,
        });
    }

    /// <summary>The further a chapter is, the less is seen of it.</summary>
    static void Cover(SceneObject mist, int reached)
    {
        var chance = new Random(5);
        for (var chapter = reached + 1; chapter < Chapter.All.Length; chapter++)
        {
            var thick = (chapter - reached) * 4 + 1;
            for (var i = 0; i < thick; i++)
            {
                var x = Border(chapter, 0) + 1 + (i + (float)chance.NextDouble() * 0.5f) * (wide - 3) / thick;
                var cloud = mist.Child("cloud", new(x, 3 + (float)chance.NextDouble() * 1.6f, 4 + i * 5 % 11));
                cloud.Transform.LocalScale = new(1.35f + (float)chance.NextDouble() * 0.7f);
                cloud.Add(new Figure { Shape = clouds[i % 2], CastsShadow = false });
                cloud.Add(new Drifting { Phase = i * 1.7f + chapter });
            }
        }
    }

    void Still(string figure, Vector3 at, float heading = 0, float scale = 1)
    {
        things.Add(Object.Prop(figure, at, scale, heading));
        things[^1].Get<Figure>()!.IsStill = true;
    }

    sealed class Drifting : Component
    {
        Vector3 home;

        public float Phase { get; init; }

        protected override void Started() => home = Transform.LocalPosition;

        protected override void Step() =>
            Transform.LocalPosition = home + new Vector3(MathF.Sin(Clock.Time * 0.25f + Phase) * 0.8f, MathF.Sin(Clock.Time * 0.4f + Phase) * 0.15f, 0);
    }
}
