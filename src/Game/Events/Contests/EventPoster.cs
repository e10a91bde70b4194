using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The contest that runs now, or comes next: its clock, its prize, and three heroes on a podium who have won already.</summary>
sealed class EventPoster : Button
{
    public const float Wide = 392;

    const float foot = 92;

    static readonly Surface
        paper = new()
        {
            Fill = 0xF08A4A, FillBelow = 0xB83A40, Corner = 24, Edge = 0xFFD0A0, EdgeWidth = 3, Lip = 0x6A1E34, LipHeight = 7, Shadow = 14, ShadowDrop = 6
        },
        floor = new() { Fill = 0x8A2C3C, FillBelow = 0x6A1E34, Corner = 20, RoundTop = false };

    /// <param name="key">Of its name.</param>
    /// <param name="call">The key of what the button says.</param>
    /// <param name="prize">In gems; none is told for 0.</param>
    /// <param name="news">So much can be taken behind it.</param>
    public EventPoster(string key, string call, GameEvents.GameEvent? when, int prize, int news, Action open, Action over)
    {
        (Name, Dock, Back, Clicked) = (key, Dock.Fill, paper, open);
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Margin = 3, Clips = true, PassesPointer = true, Children =
                [
                    new Rays { Size = new(900), Position = new(0, 30), Colour = new Colour(1, 0.88f, 0.6f, 0.6f) },
                    .. HeroPodium.Build(foot), new Element { Dock = Dock.BottomStrip, Height = foot + 4, Back = floor },
                ],
            },
            new Label
            {
                Key = key, Dock = Dock.TopStrip, Margin = (16, 14, 16, 0), Height = 52, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                PassesPointer = true, Style = Theme.Title with { Size = 42 }
            },
            new Row
            {
                Dock = Dock.TopCentre, Position = new(0, -70), Gap = 8, PassesPointer = true,
                Children = [.. Clock(when, over), new Fact("hard", Localization.Number(prize)) { IsActive = prize > 0 }]
            },
            new Sparks { Dock = Dock.Fill, Margin = (30, 120, 30, 200), Rate = 5, SparkSize = 16, Colours = [Theme.Gold, Theme.TeamBlue, Colour.White] },
            new Button
            {
                Name = $"to {key}", Key = call, Dock = Dock.BottomStrip, Margin = (18, 0, 18, 14), Height = 72,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 25 } }, Clicked = open
            },
            new NewsBadge(news) { Position = new(4, 6) },
        ];
    }

    static IEnumerable<Element> Clock(GameEvents.GameEvent? when, Action over)
    {
        if (when is null)
            yield break;
        if (!when.IsRunning)
            yield return new Label
            {
                Key = "LeaderboardStarts", Overflow = Overflow.Run, Style = Theme.Body with { Size = 17, Weight = Weight.Black, Outline = 0.1f }
            };
        yield return new Countdown(when.SecondsLeft, over);
    }
}
