using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something to be proud of, over everything else: what it is, what it brings, and the way on.</summary>
public sealed class Celebration : BasePanel
{
    static readonly Surface medal = new()
    {
        Fill = 0xFFE07A, FillBelow = 0xE89A2C, Corner = 80, Edge = 0xFFF6D0, EdgeWidth = 6, Lip = 0x9A5A14, LipHeight = 8, Shadow = 22,
        ShadowDrop = 8
    };

    public Celebration(string key, int number, params (string Picture, int Count, string? Key)[] rewards) : base("celebration")
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll - 1;
        Back = new() { Fill = Theme.Ground.With(0.86f), Corner = 0 };
        Children =
        [
            new Rays { Size = new(1300), Position = new(0, 150), Colour = new Colour(1, 0.85f, 0.45f, 0.55f) },
            new Column
            {
                Gap = 14, Align = Align.Centre, Children =
                [
                    new Element
                    {
                        Size = new(150), Back = medal,
                        Children =
                        [
                            new Label($"{number}") { Dock = Dock.Centre, Style = Theme.Title with { Size = 78, LineHeight = 1 } },
                            new Sparks { Dock = Dock.Fill, Rate = 9, SparkSize = 16 }
                        ]
                    }.As(out var badge),
                    new Label { Key = key, Style = Theme.Title with { Size = 46, Colour = 0xFFD36E } }.As(out var title),
                    new Row
                    {
                        Gap = 26, Margin = (0, 8),
                        Children = [.. rewards.Select(reward => new RewardPop(reward.Picture, reward.Count, reward.Key))]
                    }.As(out var row),
                    new Button
                    {
                        Name = "continue", Key = "continue", MinSize = new(260, 68),
                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = Close
                    }.As(out var next),
                ],
            },
        ];
        next.Add<PressedByEscape>();
        foreach (var (index, part) in ((Element[])[badge, title, .. row.Children, next]).Index())
            part.PopIn(index * 0.13f);
        badge.Put(new Sparks
        {
            Rate = 0, Speed = 420, Lift = -260, Life = 2.2f, SparkSize = 22,
            Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Theme.Green, Theme.Violet]
        }).Burst(90);
    }

    /// <summary>The player has seen it.</summary>
    public Action? Closed { get; set; }

    void Close()
    {
        showHide(false);
        Closed?.Invoke();
        Destroy();
    }
}
