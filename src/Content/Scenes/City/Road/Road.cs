using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the adventure's map shows and does in its land. Chests of quests are opened here too, where they stand.</summary>
sealed class Road : IRoad, IBoxPlace
{
    const float top = 0.26f, near = 23, beside = 0.14f;

    /// <summary>From the stone to the middle between two chests, and from there to each of them.</summary>
    static readonly Vector3 chestsAt = new(2.7f, 0, -3.2f);
    const float apart = 2.1f, high = 0.16f;

    static readonly Shape floor = Sculpt.Build("chest floor", stone => stone.Colour(0xB88C62, 0xD9A95C).Lathe(40, (5.2f, 0), (5.2f, 0.1f), (5.1f, high - 0.02f), (4.8f, high - 0.02f))
        .Colour(0xE8D8B8).Lathe(40, (4.8f, high - 0.02f), (4.75f, high), (0, high)), (0, 1));

    readonly LongWay land = LongWay.Build();
    readonly RoadCamera view;
    readonly Daylight light;
    readonly List<Animator> chests = [];
    SceneObject? stage;
    Animator hero = null!;
    string figure = "";
    Animator? box;
    Vector3 middle;
    float place;

    public Road()
    {
        Eye = new SceneObject("road camera").Add(new Camera { IsCalm = true });
        view = Eye.Object.Add<RoadCamera>();
        light = new SceneObject("light").Add(new Daylight
        {
            Sun = Vector3.Normalize(new(-0.55f, 0.72f, -0.42f)), SunColour = new(1.1f, 0.93f, 0.72f), Zenith = 0x4E9CE0, Horizon = 0xE4F2EE,
            MistFrom = 45, MistTo = 110,
        });
        IsOn = false;
    }

    public bool IsOn
    {
        set => (Eye.IsOn, light.IsOn) = (value, value);
    }

    public Camera Eye { get; }

    public void Show(IReadOnlyList<AdventureQuestPoint.State> quests)
    {
        land.Show(quests);
        Dress();
    }

    void Dress()
    {
        var chosen = HeroShopPanel.Chosen;
        Wear($"{chosen}_skin_{PrefManager.GetSelectedSkin(chosen)}");
    }

    void Wear(string wanted)
    {
        if (figure == wanted)
            return;
        if (hero != null)
            hero.Object.DestroyNow();
        (figure, hero) = (wanted, new SceneObject("traveller").Acting(wanted, scale: 1.1f));
    }

    public void Place(float quest)
    {
        place = quest;
        var (stands, at) = (quest == MathF.Floor(quest), LongWay.Stone(quest));
        var isOnStone = MathF.Abs(quest - MathF.Round(quest)) < 0.2f;
        hero.Transform.Position = at + new Vector3(0, isOnStone ? top : 0.02f, 0);
        hero.Transform.Rotation = stands ? Turn.Heading(160) : Turn.Toward(LongWay.Stone(quest + 0.05f) - at);
        hero.Set("Speed", stands ? 0f : 1);
    }

    public void Cheer() => hero.Trigger("cheer");

    public void Look(float quest, bool isNear = false, bool atOnce = false) =>
        view.Go(LongWay.Stone(quest), isNear ? near : RoadCamera.Usual, isNear ? beside : 0, atOnce);

    public void Drag(float pixels) => view.Drag(pixels);

    public Vector2? At(float quest, float above = 0)
    {
        var pixel = Eye.ToScreen(LongWay.Stone(quest) + new Vector3(0, top + above, 0), out var depth);
        return depth > 0 ? pixel : null;
    }

    public void ShowChests(float quest)
    {
        Dress();
        TakeChests();
        // Behind the last stone of a chapter stands its own chest.
        var side = quest % IRoad.ChapterSize < 2 ? 1 : -1;
        middle = LongWay.Stone(quest) + chestsAt with { X = side * chestsAt.X };
        foreach (var (number, kind) in ((int, int)[])[(-1, IRoad.FreeChest), (1, IRoad.LargerChest)])
        {
            chests.Add(new SceneObject("box").Acting($"deck_box_{kind}", middle + new Vector3(number * apart, high, 0), number > 0 ? 1.3f : 1));
            chests[^1].Transform.LocalRotation = Turn.Heading(180 - number * 8);
        }
        SetStage();
        // Gold can't wait to be taken out.
        chests[^1].Object.Add(new Particles
        {
            Form = ParticleForm.Star, Rate = 14, Life = 1.4f, Size = 0.2f, Colour = 0xFFE07A, Room = new(1.1f, 0.2f, 0.6f), Way = new(0, 1.7f, 0), Outward = 0.8f, Spin = 200
        });
        stage!.Child("light", new(apart, high + 0.01f, 0.2f)).Add(new GroundMark { Form = MarkForm.Glow, Reach = 2.3f, Colour = 0xFFC93C, Opacity = 0.9f, Fill = 1 });
        // Who has won them stands between them.
        (hero.Transform.Position, hero.Transform.Rotation) = (middle + new Vector3(0, high, -0.5f), Turn.Heading(180));
        Cheer();
        view.Go(middle + new Vector3(0, 0, -1.9f), 11.6f, pitch: 34);
    }

    /// <summary>A round floor, and nothing else near it.</summary>
    void SetStage()
    {
        stage = new SceneObject("stage");
        stage.Transform.Position = middle;
        stage.Add(new Figure { Shape = floor, CastsShadow = false });
        land.Clear(middle);
    }

    public void TakeChests()
    {
        chests.ForEach(chest => chest.Object.Destroy());
        chests.Clear();
        Strike();
    }

    void Strike()
    {
        if (stage is null)
            return;
        stage.Destroy();
        stage = null;
        land.Clear(null);
        Place(place);
    }

    /// <summary>The chest that was chosen stays, and everybody looks at it.</summary>
    public Animator Drop(int kind)
    {
        Clear();
        SetStage();
        (hero.Transform.Position, hero.Transform.Rotation) = (middle + new Vector3(-2.3f, high, 0), Turn.Heading(160));
        box = new SceneObject("box").Acting($"deck_box_{kind}", middle + new Vector3(0, high, 0));
        box.Transform.LocalRotation = Turn.Heading(176);
        view.Go(middle + new Vector3(0, 0.3f, 0), 10);
        return box;
    }

    public void Clear()
    {
        if (box != null)
            box.Object.Destroy();
        box = null;
        Strike();
    }
}
