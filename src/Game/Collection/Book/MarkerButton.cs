using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A stone on the hero's way: golden behind him, green where he stands, violet ahead. The last one of a chapter is larger.</summary>
public sealed class MarkerButton : Button
{
    static readonly Surface
        done = new() { Fill = 0xFFD86E, FillBelow = 0xEDA63A, Corner = 39, Edge = 0xFFF0B8, EdgeWidth = 4, Lip = 0x9A5A14, LipHeight = 5 },
        next = done with { Fill = 0x86DE6C, FillBelow = 0x48A050, Edge = 0xDCFFC8, Lip = 0x2A6034 },
        far = done with { Fill = 0x6F6797, FillBelow = 0x4E4675, Edge = 0x9A92C4, Lip = 0x2A2447 };

    readonly Image completedImage;
    readonly Label lvlNumber;

    public MarkerButton(int quest, Action<int> clicked)
    {
        ID = quest;
        Name = $"quest {quest}";
        Dock = Dock.BottomLeft;
        Pivot = new(0.5f);
        Position = AdventureLand.At(quest);
        (Size, Clicked) = (new(quest % HeroStory.ChapterSize == 0 ? 78 : 62), () => clicked(quest));
        Children =
        [
            new Image(Icons.Check) { Size = new(26), Tint = Theme.Ink, PassesPointer = true }.As(out completedImage),
            new Label($"{quest}") { PassesPointer = true, Style = Theme.Number }.As(out lvlNumber),
        ];
    }

    public int ID { get; }

    public void SetCompleted(bool completed, bool isCurrent)
    {
        Back = completed ? done : isCurrent ? next : far;
        completedImage.SetActive(completed);
        lvlNumber.SetActive(!completed);
    }
}

/// <summary>The hero on his way.</summary>
public sealed class HeroMapIcon : Image
{
    public HeroMapIcon(GameVars.TypeOfHero hero) : base(Pictures.Find($"big_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}"))
    {
        Name = "hero";
        Dock = Dock.BottomLeft;
        Pivot = new(0.5f, 0);
        Size = new(172);
        PassesPointer = true;
    }

    public void SetPosition(System.Numerics.Vector2 at) => Position = at + new System.Numerics.Vector2(0, 8);

    /// <summary>Goes on to the next quest, step by step as toys do.</summary>
    /// <param name="follow">Hears where he is.</param>
    public void Walk(int from, float seconds, Action<float> follow) => this.Animate(seconds, share =>
    {
        const int steps = 4;
        SetPosition(AdventureLand.At(from + share) + new System.Numerics.Vector2(0, 12 * MathF.Abs(MathF.Sin(share * steps * MathF.PI))));
        Angle = 5 * MathF.Sin(share * steps * MathF.PI);
        follow(from + share);
    }, Ease.InOut);
}
