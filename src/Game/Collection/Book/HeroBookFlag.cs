using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter's ribbon. It sticks out at the side of the book where its chapter lies, and a press turns there.</summary>
public sealed class HeroBookFlag : Button
{
    const float wide = 96, tall = 54, shown = 52, apart = 66, first = 60, moves = 0.25f, inside = 17;

    static readonly Colour[] colours = [0xE2574C, 0xE9A03C, 0x4F9D55, 0x3F8FD9, 0x8E5AA8];

    readonly Label number;

    /// <param name="chapter">From 1.</param>
    public HeroBookFlag(int chapter, Action<int> clicked)
    {
        var colour = colours[(chapter - 1) % colours.Length];
        myChapter = chapter;
        Name = $"chapter {chapter}";
        Dock = Dock.TopCentre;
        Size = new(wide, tall);
        Clicked = () => clicked(chapter);
        Back = new()
        {
            Fill = colour.Lighter(0.1f), FillBelow = colour.Darker(0.15f), Corner = 12, Edge = colour.Lighter(0.45f), EdgeWidth = 2,
            Lip = colour.Darker(0.4f), LipHeight = 4
        };
        Children = [new Label($"{chapter}") { Style = Theme.Number with { Size = 26 }, PassesPointer = true }.As(out number)];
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

    /// <summary>One below the other, at both sides.</summary>
    System.Numerics.Vector2 Place(bool isUp)
    {
        (number.Dock, number.Position) = (IsLeft ? Dock.Left : Dock.Right, new(IsLeft ? inside : -inside, 0));
        var away = HeroBookPage.Wide + HeroBookController.Leather + shown * (isUp ? 0.5f : 1) - wide / 2;
        return new(IsLeft ? -away : away, -first - (myChapter - 1) * apart);
    }
}
