using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something for sale, on paper: its picture on a colour, what it is, and what it costs. A click beside the price tells more about it.</summary>
public sealed class OfferTile : Button
{
    public const float Tall = 262;

    const float foot = 104;

    static readonly Surface stamp = new() { Fill = Theme.Rust, Corner = 9, Edge = Theme.Paper, EdgeWidth = 3 };

    readonly Label name;
    readonly Label? gone;

    /// <param name="price">Usually a <see cref="PriceButton"/>; null when it is sold out.</param>
    /// <param name="extras">A ribbon, a countdown, a bar: whatever lies over it.</param>
    public OfferTile(string picture, string key, Colour colour, Element? price, params Element[] extras)
    {
        Name = key;
        Height = Tall;
        Back = Theme.Card;
        IsUsable = price is not null;
        if (price is not null)
            (price.Dock, price.Margin) = (Dock.BottomStrip, (12, 0, 12, 11));
        if (price is null)
            gone = new()
            {
                Key = "sold_out", Dock = Dock.Centre, Position = new(0, foot / 2), Padding = (14, 4), Angle = -8, Back = stamp,
                PassesPointer = true, Style = Theme.Heading with { Size = 22, Upper = true }
            };
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Margin = (9, 9, 9, foot), PassesPointer = true, Back = new()
                {
                    Fill = colour.Lighter(0.2f), FillBelow = colour.Darker(0.1f), Corner = 11
                },
                Children =
                [
                    new Image(Pictures.Find("glow")) { Dock = Dock.Fill, KeepsShape = false, Tint = Colour.White.With(0.55f) },
                    new Image(Pictures.Find(picture)) { Position = new(0, 3), Size = new(148) }.As(out var thing)
                ],
            },
            new Label
            {
                Key = key, Dock = Dock.BottomStrip, Height = 28, Margin = (12, 0, 12, 69), Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true, Style = Theme.OnPaper with { Weight = Weight.Black }
            }.As(out name),
            price ?? gone!,
            .. extras,
        ];
        Thing = thing;
    }

    /// <summary>Why it has no price, if it isn't sold out.</summary>
    public string Gone { init => gone?.Key = value; }

    /// <summary>Its name in capitals.</summary>
    public bool IsUpper { init => name.Style = name.Style with { Upper = value }; }

    /// <summary>What was bought flies from here.</summary>
    public Image Thing { get; }
}
