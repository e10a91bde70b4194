using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter's ribbon. It sticks out of the book above the side where its chapter lies, and a press turns there.</summary>
public sealed class HeroBookFlag : Button
{
    const float wide = 46, tall = 74, shown = 40, apart = 62, first = 96, moves = 0.25f;
    const int most = HeroStory.Quests / HeroStory.ChapterSize;

    static readonly Colour[] colours = [0xE2574C, 0xE9A03C, 0x4F9D55, 0x3F8FD9, 0x8E5AA8];

    /// <param name="chapter">From 1.</param>
    public HeroBookFlag(int chapter, Action<int> clicked)
    {
        var colour = colours[(chapter - 1) % colours.Length];
        myChapter = chapter;
        Name = $"chapter {chapter}";
        Dock = Dock.TopCentre;
        Size = new(wide, tall);
        Clicked = () => clicked(chapter);
        Back = new() { Fill = colour.Lighter(0.1f), FillBelow = colour.Darker(0.15f), Corner = 8 };
        Children = [new Label($"{chapter}") { Dock = Dock.TopCentre, Position = new(0, -6), Style = Theme.Number, PassesPointer = true }];
        Position = Place(isUp: false);
    }

    public int myChapter { get; }
    public bool IsLeft { get; private set; }

    /// <summary>The first page of the chapter, which lies at the right.</summary>
    public int Page => 12 * myChapter - 8;

    /// <summary>Out of the way of a leaf that carries it along.</summary>
    public void Raise() => this.MoveTo(Place(isUp: true), moves);

    /// <summary>On the left are the chapters that have been turned over.</summary>
    public void ChangeSide(bool toLeft)
    {
        if (IsLeft != toLeft)
        {
            IsLeft = toLeft;
            Position = Place(isUp: true);
        }
        this.MoveTo(Place(isUp: false), moves);
    }

    /// <summary>In their order on both sides.</summary>
    System.Numerics.Vector2 Place(bool isUp) =>
        new(IsLeft ? -first - (most - myChapter) * apart : first + (myChapter - 1) * apart, shown + (isUp ? shown / 2 : 0));
}
