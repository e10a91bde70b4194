using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A pack of the shop: the thing itself, reaching out over its stage, what is in it, and a foot with its name and price.</summary>
public sealed class WareTile : Button
{
    const float stage = 178;

    /// <param name="inside">What is in it, best first.</param>
    /// <param name="isBest">The largest of its kind stands in rays.</param>
    public WareTile(string picture, string key, Colour colour, PriceButton? price, (string Picture, int Count)[] inside, bool isBest)
    {
        // Where tiles are narrow the price stands below the name.
        var isNarrow = HubCanvas.IsNarrow;
        var foot = isNarrow ? 98 : 68;
        Name = key;
        Height = stage + foot;
        Back = Theme.Card;
        IsUsable = price is not null;
        if (price is not null)
            (price.Dock, price.Size, price.Position) = (Dock.BottomRight, new(isNarrow ? 212 : 132, 52), new(-10, 9));
        Children =
        [
            Stage(colour, isBest, foot),
            new Image(Pictures.Find(picture)) { Dock = Dock.BottomLeft, Position = new(6, foot - 10), Size = new(196), PassesPointer = true }.As(out var thing),
            new Column
            {
                Dock = Dock.Right, Position = new(-16, (foot - 8) / 2), Gap = 5, Align = Align.End, PassesPointer = true,
                Children = [.. inside.Select(one => new Fact(one.Picture, (one.Picture.StartsWith("card_") ? "" : "+") + Localization.Number(one.Count), 34))]
            },
            new Label
            {
                Key = key, Dock = Dock.BottomLeft, Position = new(16, isNarrow ? 62 : 9), Size = isNarrow ? new(200, 28) : new(144, 50), Fits = true, PassesPointer = true,
                Style = Theme.OnPaper with { Size = 19, Weight = Weight.Black, LineHeight = 1.1f, Upper = true }
            },
            (Element?)price ?? new Label
            {
                Key = "sold_out", Dock = Dock.BottomRight, Position = new(-16, 16), Style = Theme.OnPaper with { Weight = Weight.Black }
            },
        ];
        Thing = thing;
    }

    /// <summary>What was bought flies from here.</summary>
    public Image Thing { get; }

    static Element Stage(Colour colour, bool isBest, float foot) => new()
    {
        Dock = Dock.Fill, Margin = (8, 8, 8, foot), PassesPointer = true, Clips = true,
        Back = new() { Fill = colour.Lighter(0.18f), FillBelow = colour.Darker(0.2f), Corner = 11 },
        Children =
        [
            new Rays { Size = new(420), Position = new(-46, 0), Colour = Colour.White.With(0.42f), IsActive = isBest },
            new Image(Pictures.Find("glow")) { Size = new(300, 240), Position = new(-46, 0), KeepsShape = false, Tint = Colour.White.With(0.5f) },
            new Element { Dock = Dock.BottomStrip, Height = 34, Back = new() { Fill = colour.Darker(0.3f).With(0.5f), Corner = 11, RoundTop = false } }, // the floor
        ],
    };
}
