using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cards of a quest: those that matches have brought, and the backs of those to come.</summary>
public sealed class BookCards : Element
{
    const float wide = 108, tall = 146;

    static readonly Surface
        front = new() { Fill = 0xFFE7A8, FillBelow = 0xE8B25C, Corner = 12, Edge = 0xFFF6DA, EdgeWidth = 3, Shadow = 5, ShadowDrop = 2 },
        back = new() { Fill = 0xB9A98C, FillBelow = 0x94846A, Corner = 12, Edge = 0xD8CBB0, EdgeWidth = 3 };

    public BookCards(HeroPageContent quest)
    {
        PassesPointer = true;
        var cards = Enumerable.Range(0, quest.toCollect).Select(place => Card(quest, place < quest.collected)).ToArray();
        Children =
        [
            new Label($"{quest.collected}/{quest.toCollect}")
            {
                Dock = Dock.TopStrip, Align = Align.Centre, Style = Theme.OnPaper with { Size = 26, Weight = Weight.Black }
            },
            new Column
            {
                Dock = Dock.Centre, Position = new(0, -14), Gap = 16, Align = Align.Centre,
                Children =
                [
                    new Row { Gap = 14, Children = cards[..Math.Min(3, cards.Length)] },
                    new Row { Gap = 14, Children = cards[Math.Min(3, cards.Length)..] }
                ],
            },
            new Label
            {
                Key = quest.collected < quest.toCollect ? "book_cards_missing" : "book_cards_found", Dock = Dock.BottomStrip, Height = 44,
                    Align = Align.Centre, Fits = true,
                Style = Theme.OnPaper with { Size = 16 },
            },
        ];
    }

    static Element Card(HeroPageContent quest, bool isCollected) => new()
    {
        Size = new(wide, tall), Back = isCollected ? front : back, Children =
        [
            new Image(isCollected ? Pictures.Find(HeroStory.PictureOf(quest.level)) : Icons.Star)
            {
                Dock = Dock.TopCentre, Position = new(0, -8), Size = new(84), IsGrey = !isCollected, Alpha = isCollected ? 1 : 0.25f, PassesPointer = true,
            },
            new Label
            {
                Key = HeroStory.Key(quest.hero, $"card_{quest.level}"), Dock = Dock.BottomStrip, Margin = (7, 0, 7, 6), Height = 42, Align = Align.Centre,
                    Fits = true,
                Style = Theme.OnPaper with { Size = 14, Weight = Weight.Black, LineHeight = 1.1f }, Alpha = isCollected ? 1 : 0.6f,
            },
        ],
    };
}
