using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One day of a series: taken, today's, or still to come.</summary>
public sealed class DayTile : Button
{
    static readonly Surface
        past = new() { Fill = Theme.Ground.With(0.45f), Corner = 18, Edge = Colour.White.With(0.14f), EdgeWidth = 2 },
        today = new()
        {
            Fill = 0xFFD873, FillBelow = 0xEDA038, Corner = 18, Edge = 0xFFF3C4, EdgeWidth = 4, Lip = 0x9A5A14, LipHeight = 6, Shadow = 18,
            ShadowDrop = 4
        },
        later = new()
        {
            Fill = 0x5E568A, FillBelow = 0x463F6C, Corner = 18, Edge = 0x7A70AC, EdgeWidth = 2, Lip = 0x2A2447, LipHeight = 5, Shadow = 8,
            ShadowDrop = 3
        };

    static readonly Surface grand = later with { Fill = 0xA868D8, FillBelow = 0x6A3AA0, Edge = 0xFFD86E, EdgeWidth = 4, Lip = 0x3C2060 };

    readonly Image picture, tick;

    public DayTile(int day, int current, string picture, string text, float high, bool isGrand = false, string? name = null)
    {
        var (isPast, isToday) = (day < current, day == current);
        Name = $"day {day}";
        Height = high;
        Back = isPast ? past : isToday ? today : isGrand ? grand : later;
        Children =
        [
            new Rays { Size = new(isGrand ? high : high * 1.35f), Position = new(0, 6), Colour = Colour.White.With(0.5f), IsActive = isToday || isGrand },
            new Label
            {
                Key = "day", Values = [day], Dock = Dock.TopStrip, Margin = (10, 9, 10, 0), Height = 24, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Body with { Weight = Weight.Black, Colour = isToday ? Theme.Ink : Colour.White.With(isPast ? 0.55f : 1) }
            },
            new Image(Pictures.Find(picture))
            {
                Dock = Dock.Fill, Margin = isGrand ? (-16, 34, -16, 40) : (8, 34, 8, name is null ? 40 : 58), PassesPointer = true,
                Tint = Colour.White.With(isPast ? 0.4f : 1)
            }.As(out this.picture),
            new Label(text)
            {
                Dock = Dock.BottomStrip, Margin = (8, 0, 8, 9), Height = 30, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                PassesPointer = true, Style = Theme.Number with { Size = 23 }, Tint = Colour.White.With(isPast ? 0.55f : 1)
            },
            .. name is null ? (Element[])[] : [new Label
            {
                Key = name, Dock = Dock.BottomStrip, Margin = (8, 0, 8, 38), Height = 20, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                PassesPointer = true, Style = Theme.Body with { Size = 16, Weight = Weight.Black, Colour = isToday ? Theme.Ink : Colour.White.With(isPast ? 0.55f : 1) }
            }],
            new Image(Icons.Check) { Size = new(64), Tint = Tones.Ready, PassesPointer = true, IsActive = isPast }.As(out tick),
        ];
    }

    public bool IsTaken { get; private set; }

    public void Take()
    {
        (Back, IsTaken) = (past, true);
        Below<Rays>().First().SetActive(false);
        picture.Tint = Colour.White.With(0.4f);
        foreach (var label in Below<Label>())
            label.Colour = Colour.White.With(0.55f);
        tick.SetActive(true);
        tick.PopIn();
        Put(new Sparks { Rate = 0, Speed = 300, Life = 1.1f, SparkSize = 20 }).Burst(40);
    }
}
