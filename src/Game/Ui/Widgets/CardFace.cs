using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a card shows. <paramref name="Needed"/> copies lift it to the next level; 0 at the highest one.</summary>
public sealed record CardFacts(string Picture, string Key, CardsParamsCalculator.ItemRarity Rarity, int Level = 0, int Copies = 0, int Needed = 0)
{
    public bool IsNew { get; init; }
    public bool IsWorn { get; init; }

    /// <summary>The card is found from this arena on, and the player hasn't come so far; 0 for all others.</summary>
    public int Arena { get; init; }
}

/// <summary>Something to collect: its picture on the colour of its rarity, its name and level, and how many copies there are.</summary>
public sealed class CardFace : Button
{
    public const float Wide = 130, Tall = 176;

    static readonly Surface
        foot = new() { Fill = Theme.Ground.With(0.62f), Corner = 11 },
        frame = new() { Fill = Colour.Clear, Corner = 18, Edge = 0xFFE07A, EdgeWidth = 4 }, marked = frame with { Corner = 21, Edge = Colour.White };

    readonly GainBar bar;

    public CardFace(CardFacts facts)
    {
        Facts = facts;
        var isOwned = facts.Level > 0;
        Name = facts.Key;
        Size = new(Wide, Tall);
        Back = Tones.CardOf(facts.Rarity);
        Children =
        [
            new Image(Pictures.Find(facts.Picture)) { Dock = Dock.TopCentre, Position = new(0, -4), Size = new(98), IsGrey = !isOwned, PassesPointer = true },
            new Column
            {
                Dock = Dock.BottomStrip, Margin = 6, Padding = (5, 4, 5, 5), Gap = 3, Back = foot, PassesPointer = true,
                Children =
                [
                    new Label
                    {
                        Key = facts.Key, Height = 34, Align = Align.Centre, Fits = true,
                        Style = Theme.Body with { Size = 16, Weight = Weight.Black, LineHeight = 1.05f }
                    },
                    new GainBar(facts.Copies, facts.Needed) { IsActive = isOwned && facts.Needed > 0 }.As(out bar),
                    new Label
                    {
                        Key = isOwned ? "max_level" : facts.Arena > 0 ? "arena" : "not_found", Values = [facts.Arena], Height = 20, Align = Align.Centre,
                            Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Small, IsActive = !isOwned || facts.Needed == 0
                    },
                ],
            },
            new LevelTag(facts.Level) { IsActive = isOwned },
            new Image(Icons.Check)
            {
                // The mark for news has the corner.
                Dock = Dock.TopRight, Position = new(-8, facts.IsNew ? -24 : -8), Size = new(26), Tint = 0xFFE07A, PassesPointer = true,
                IsActive = facts.IsWorn
            },
            new Image(Icons.Lock) { Dock = Dock.TopRight, Position = new(-8, -8), Size = new(24), PassesPointer = true, IsActive = facts.Arena > 0 },
            NewsBadge.Hint(facts.IsNew),
        ];
    }

    public CardFacts Facts { get; }

    /// <summary>It is the one that is told about.</summary>
    internal bool IsMarked { get; set; }

    /// <summary>It has just come from the level below.</summary>
    internal void RiseFrom(CardFacts before)
    {
        bar.Set(before.Copies, before.Needed);
        bar.Spend(Facts.Copies, Facts.Needed);
    }

    protected override void Paint(Brush brush)
    {
        base.Paint(brush);
        var area = Area;
        if (Pictures.Find("glow") is { } glow)
            brush.Sprite(new(area.X + 6, area.Max.Y - 118, area.Width - 12, 116), glow, Colour.White.With(0.55f), Area.Whole);
    }

    protected override void PaintOver(Brush brush)
    {
        const float around = 4;
        if (IsMarked)
            brush.Surface(new(Area.X - around, Area.Y - around, Area.Width + 2 * around, Area.Height + 2 * around), marked, Tint);
        if (Facts.IsWorn)
            brush.Surface(Area, frame, Tint);
    }
}
