using System.Diagnostics.CodeAnalysis;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One achievement in the cabinet: its medal on the board, its stars on the board's edge, and what the next one brings.</summary>
public sealed class AchievementIndividual : Element
{
    const float foot = Cabinet.Board;

    static readonly Surface lit = new() { Fill = 0x3E8A52, FillBelow = 0x5CB85A, Corner = 16, RoundBottom = false, Edge = 0xA8F08C, EdgeWidth = 2 };

    readonly string picture;
    Row rewards;
    Image check;

    public AchievementIndividual(AchievementDataClass entry, string picture)
    {
        this.picture = picture;
        (Name, Height) = ($"{entry.achievemnt_id}Description", Cabinet.Tall);
        Show(entry);
    }

    public Action<AchievementIndividual>? Claimed { get; set; }

    public AchievementDataClass Entry { get; private set; }

    /// <summary>Where the coins fly from.</summary>
    public Button Source { get; private set; }
    public Stars Stars { get; private set; }

    [MemberNotNull(nameof(Entry), nameof(rewards), nameof(check), nameof(Source), nameof(Stars))]
    public void Show(AchievementDataClass entry)
    {
        Entry = entry;
        var (isOpen, isDone) = (entry.HasClaim(), entry.IsCompleted);
        Stars = new(entry.current_stars, entry.max_stars, ranks: 1, size: 24) { Dock = Dock.BottomLeft, Position = new(12, 9) };
        Children =
        [
            .. isOpen ? Light() : [Lamp()],
            new Medal(picture, isDone ? 1 : entry.ShownProgress / (float)entry.MaxProgress, MetalOf(entry)) { Dock = Dock.BottomLeft, Position = new(8, foot - 4) },
            Progress(),
            new Column
            {
                Dock = Dock.Fill, Margin = (146, 10, 2, foot + 6), Gap = 3, Along = Align.End,
                Children =
                [
                    Words("Name", 42, Align.End, Theme.Body with
                    {
                        Size = 19, Weight = Weight.Black, LineHeight = 1.08f, Outline = 0.08f, Colour = isOpen || isDone ? 0xFFE07A : Colour.White
                    }),
                    Words("Description", 36, Align.Start, Theme.Body with { Size = 15, LineHeight = 1.15f, Colour = 0xD8E2FF }),
                    new Element
                    {
                        Height = 46, Children =
                        [
                            Rewards(isShown: !isOpen && !isDone).As(out rewards), Claim(isOpen).As(out var claim),
                            new Image(Icons.Check) { Dock = Dock.Left, Size = new(34), Tint = Tones.Ready, IsActive = isDone, PassesPointer = true }.As(out check),
                        ],
                    },
                ],
            },
            Stars,
        ];
        Source = claim;
    }

    /// <summary>It has been taken.</summary>
    public void Close()
    {
        Source.SetActive(false);
        rewards.SetActive(false);
        check.SetActive(true);
        check.PopIn();
    }

    static Medal.Metal MetalOf(AchievementDataClass entry) => entry.current_stars == 0 ? Medal.Metal.None : entry.IsCompleted ? Medal.Metal.Gold
        : entry.current_stars * 5 < entry.max_stars * 3 ? Medal.Metal.Bronze : Medal.Metal.Silver;

    /// <summary>What can be taken stands in the light.</summary>
    static Element[] Light() =>
    [
        new() { Dock = Dock.Fill, Margin = (-4, 0, -4, foot - 6), Back = lit, PassesPointer = true },
        new()
        {
            Dock = Dock.Fill, Margin = (-2, 2, -2, foot), Clips = true, PassesPointer = true,
            Children = [new Rays { Dock = Dock.BottomLeft, Position = new(-88, -96), Size = new(320), Colour = new Colour(1, 1, 0.75f, 0.6f) }]
        },
    ];

    static Image Lamp() => new(Pictures.Find("glow"))
    {
        Dock = Dock.BottomLeft, Position = new(-24, foot - 36), Size = new(192), Tint = new Colour(0.85f, 0.82f, 1, 0.4f), PassesPointer = true
    };

    Label Progress() => new($"{Localization.Number(Entry.ShownProgress)}/{Localization.Number(Entry.MaxProgress)}")
    {
        Dock = Dock.BottomLeft, Position = new(72, foot - 5), Pivot = new(0.5f, 0), Padding = (10, 1), Back = Theme.Pill with { Fill = 0x1C1930 },
        IsActive = !Entry.IsCompleted, Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Number with { Size = 16 }
    };

    Label Words(string what, float tall, Align along, TextStyle style) => new()
    {
        Key = $"{Entry.achievemnt_id}{what}", Values = [Localization.Number(Entry.MaxProgress)], Height = tall, Fits = true, Along = along, Style = style
    };

    Row Rewards(bool isShown) => new()
    {
        Dock = Dock.Left, Gap = 10, IsActive = isShown, PassesPointer = true,
        Children = [Reward("hard", Entry.CurretRewardHard), Reward("xp", Entry.CurrentRewardXP)]
    };

    Button Claim(bool isOpen)
    {
        var brings = Rewards(isShown: true);
        brings.Dock = Dock.Centre;
        return new()
        {
            Name = $"claim {Entry.achievemnt_id}Description", Dock = Dock.Fill, Margin = (-4, 0, 4, 0), Style = Theme.Positive, IsActive = isOpen,
            Clicked = () => Claimed?.Invoke(this), Children = [brings]
        };
    }

    static Row Reward(string picture, int count) => new()
    {
        Gap = 2, Children =
        [
            new Image(Pictures.Find(picture)) { Size = new(27) },
            new Label(Localization.Number(count)) { Overflow = Overflow.Run, Style = Theme.Number with { Size = 18 } }
        ]
    };
}
