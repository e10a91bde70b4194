using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something to do, how far it is, and what it brings. Green when it can be taken, pale when it has been.</summary>
public sealed class GoalRow : Row
{
    static readonly Surface
        full = Theme.DarkCard with { Fill = 0x5C9E5E, FillBelow = 0x437A50, Lip = 0x2A4A34 },
        taken = new() { Fill = Theme.Ground.With(0.4f), Corner = 16 };

    readonly Row rewards;
    readonly Button claim;
    readonly GainBar bar;

    /// <param name="rewards">None for a goal that counts toward something larger.</param>
    /// <param name="title">For goals that have a name beside what is to be done.</param>
    /// <param name="isTaken">Done, and its reward has been taken.</param>
    public GoalRow(string picture, string key, float done, float most, (string Picture, int Count)[] rewards, bool isTaken = false, Stars? stars = null,
        bool isNarrow = false, string? title = null)
    {
        var isFull = done >= most;
        (Name, MinSize, Padding, Gap, Back) = (key, new(0, title is not null ? 96 : 84), (12, 7, 14, 7), 12, isTaken ? taken : isFull
            && rewards.Length > 0 ? full : Theme.DarkCard);
        Children =
        [
            new Image(Pictures.Find(picture)) { Size = new(isNarrow ? 56 : 62), Tint = Colour.White.With(isTaken ? 0.5f : 1), PassesPointer = true },
            new Column
            {
                Grow = 1, Gap = 5, Children =
                [
                    Title(title, stars),
                    new Label
                    {
                        Key = key, Values = [(int)most], Height = isNarrow ? 42 : 24, Fits = true,
                        Style = Theme.Body with { Size = 17, Weight = Weight.Black, LineHeight = 1.1f, Colour = Colour.White.With(isTaken ? 0.6f : 1) }
                    },
                    new GainBar(Math.Min(done, most), most) { IsActive = !isTaken }.As(out bar),
                ],
            },
            new Row
            {
                Gap = 8, Children = [.. rewards.Select(reward => Reward(reward.Picture, reward.Count))], IsActive = !isTaken && !isFull
            }.As(out this.rewards),
            new Button
            {
                Name = $"claim {key}", MinSize = new(isNarrow ? 96 : 150, 62), Style = Theme.Positive, IsActive = isFull && !isTaken && rewards.Length > 0,
                    Clicked = () => Claimed?.Invoke(this),
                Children =
                [
                    new Row
                    {
                        Gap = 8, Margin = (10, 2, 10, 0), PassesPointer = true,
                        Children = [.. rewards.Select(reward => Reward(reward.Picture, reward.Count))]
                    }
                ],
            }.As(out claim),
            new Image(Icons.Check) { Size = new(34), Tint = Tones.Ready, IsActive = isTaken || isFull && rewards.Length == 0 },
        ];
    }

    static Row Title(string? key, Stars? stars) => new()
    {
        Gap = 12, IsActive = key is not null,
        Children =
        [
            new Label
            {
                Key = key, Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Body with { Size = 19, Weight = Weight.Black, Colour = 0xFFE07A }
            },
            .. stars is null ? (Element[])[] : [stars]
        ],
    };

    /// <summary>The player takes what it brings.</summary>
    public Action<GoalRow>? Claimed { get; set; }

    /// <summary>Where the coins fly from.</summary>
    public Element Source => claim;

    /// <summary>The reward has been taken.</summary>
    public void Close()
    {
        Back = taken;
        claim.SetActive(false);
        rewards.SetActive(false);
        bar.SetActive(false);
        Children[^1].SetActive(true);
        Children[^1].PopIn();
    }

    static Column Reward(string picture, int count) => new()
    {
        Gap = 0, Align = Align.Centre, PassesPointer = true,
        Children = [new Image(Pictures.Find(picture)) { Size = new(30) }, new Label(Localization.Number(count)) { Style = Theme.Number with { Size = 16 } }],
    };
}
