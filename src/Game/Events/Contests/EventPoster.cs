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
        floor = new() { Fill = 0x8A2C3C, FillBelow = 0x6A1E34, Corner = 20, RoundTop = false },
        block = new() { Fill = 0xFFD36E, FillBelow = 0xC8702C, Corner = 10, RoundBottom = false },
        top = block with { Fill = 0xFFF0B8, FillBelow = 0xFFE08A };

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
                    .. Podium(), new Element { Dock = Dock.BottomStrip, Height = foot + 4, Back = floor },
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

    /// <summary>The player's hero stands on top, two others of his beside him.</summary>
    static IEnumerable<Element> Podium()
    {
        var first = HeroShopPanel.Chosen;
        GameVars.TypeOfHero[] others = [.. GameVars.AllHeroes.Where(hero => hero != first).OrderBy(hero => PlayerHeroList.CanPlay(hero) ? 0 : 1).Take(2)];
        (GameVars.TypeOfHero Hero, float X, float Tall, float Size)[] places = [(others[0], -122, 84, 190), (others[1], 122, 62, 190), (first, 0, 132, 250)];
        foreach (var (place, (_, x, tall, _)) in places.Index())
            yield return Block(x, tall, (place + 1) % 3 + 1);
        foreach (var (hero, x, tall, size) in places)
            yield return new Image(Pictures.Find($"glad_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}"))
            {
                Dock = Dock.BottomCentre, Position = new(x, foot - 8 + tall - size * 0.07f), Size = new(size)
            };
    }

    static Element Block(float x, float tall, int place) => new()
    {
        Dock = Dock.BottomCentre, Position = new(x, foot), Size = new(122, tall), Back = block, Children =
        [
            new Element { Dock = Dock.TopStrip, Height = 14, Back = top },
            new Label($"{place}")
            {
                Dock = Dock.TopCentre, Position = new(0, -14),
                Style = Theme.Title with { Size = 42, Outline = 0, Drop = 0, Colour = new Colour(0.55f, 0.25f, 0.08f, 0.6f) }
            },
        ],
    };
}
